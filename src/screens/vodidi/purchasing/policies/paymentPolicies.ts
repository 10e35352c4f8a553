import { isKnown } from '@/core/unit/money';
import { isYes } from '@/core/flags';
import { type Call, call, prepared } from '@/api/endpoint';
import type { PolicyEntry, SalePolicy } from '@/api/records/marketing/salePolicies';
import { vodidiSale } from '@/api/vodidiSale';
import { periodField } from '@/components/form/periodField';
import { switchPoints } from '@/components/page/permissions';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { dialog, type Question } from '@/documents/ask';
import { companyOwner } from '@/documents/owners';
import { tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, cancelling, editing } from '@/documents/usual';
import { payTermMap } from '@/vocabulary/orders';
import { policyApproval, policyStates } from '@/vocabulary/policies';
import { readPolicy } from '../../marketing/policies/policyEntry';
import { approvalResults } from '../../marketing/policies/salePolicies';
import { policyBody, type PaymentPolicyForm, toForm } from './paymentPolicy';
import { PaymentPolicyDialog } from './PaymentPolicyDialog';

const { draft = '', waiting, valid, expired } = policyStates.Payment;
const payments = { policyType: 'Payment', source: 'Purchase' } as const;

/** Adds a policy if the supplier has none yet. If that cannot be checked, it isn't added. */
const addOnce = (policy: PolicyEntry): Call =>
  prepared(async () => {
    const { isAllCustomer, customer, customerGroup } = policy;
    const isTaken = (): Promise<boolean | undefined> => vodidiSale.isValidAdd({ ...payments, isAllCustomer, customer, customerGroup });
    if (!isYes(isAllCustomer) && (await isTaken())) throw '当前客户已存在,请更换添加';
    return call(vodidiSale.basePolicyAdd, policy);
  });

const enter = (policy?: SalePolicy): Question<PaymentPolicyForm> => dialog(PaymentPolicyDialog, { given: policy && toForm(policy) });

const add = adding({
  needed: 'never',
  ask: () => enter(),
  send: (values, { pageId }) => addOnce({ ...policyBody(values), moduleId: pageId, systemId: 1 }),
});

/** Whether a policy can be changed here. Those that were entered elsewhere can only be approved. */
const isFor = ({ addType }: SalePolicy): boolean => addType !== 1;

const edit = editing({
  isFor,
  ask: (policy: SalePolicy) => enter(policy),
  send: ({ policyId }, values) => call(vodidiSale.basePolicyModify, { ...policyBody(values), policyId }),
});

const putOutOfUse = operation({
  ...cancelling,
  isFor,
  send: ({ policyId }: SalePolicy) => call(vodidiSale.payUseModifyByIds, { policyPaydCreditDTO: [{ policyId, status: '1' }] }),
});

const conditionOf = ({ payTerms, delayDays }: SalePolicy): string | undefined =>
  payTerms && `${payTermMap[payTerms]}${isKnown(delayDays) ? `，${delayDays}天内` : ''}`;

const inState = (title: string, state: string) =>
  tab({
    title,
    value: state,
    list: call(vodidiSale.queryBasePolicyPage, { ...payments, authorizationStatus: state }),
    detail: (policy) => readPolicy('Payment', policy, policy.tabValue),
    search: () => [{ type: 'input', title: '供应商名称', name: 'customerName' }, periodField],
    owner: ({ customerInfoName, createDate }) => companyOwner(customerInfoName, createDate),
    facts: (policy) => [{ label: '政策单号', value: policy.approveNo, type: 'orderName' }, ['付款条件', conditionOf(policy)]],
    showsRow: true,
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: policyApproval('Payment') }),
  });

/** The terms on which suppliers are paid. Approved ones are proposed for the next purchase. */
export const paymentPolicies = approvedKind({
  title: '付款条件政策',
  pageId: 784,
  detailTitle: '详情',
  tabs: [inState('待提交', draft), inState('待审批', waiting), inState('已批准', valid), inState('已失效', expired)],
  stateName: 'authorizationStatus',
  states: { entered: [draft], waiting, passed: valid, failed: expired },
  steps: {
    submit: { isFor, ask: '您确认要提交吗？' },
    cancel: { isFor },
    approve: { point: switchPoints },
    remove: { isFor, ...onceSigned },
  },
  add,
  edit,
  submit: ({ approveNo }, { pageId }) => call(vodidiSale.submitPay, { ...payments, approveNos: [approveNo], moduleId: pageId }),
  cancel: ({ policyId }) => call(vodidiSale.cancel, { policyId }),
  approve: ({ policyId }, { result, remark }) =>
    call(vodidiSale.approve, { ...payments, policyId: [policyId], approvalResult: approvalResults[result], approvalRemark: remark }),
  remove: ({ policyId }) => call(vodidiSale.delBasePolicyList, { policyIds: [policyId] }),
  operations: () => ({ [valid]: [putOutOfUse] }),
});

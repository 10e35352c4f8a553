import { call } from '@/api/endpoint';
import type { SalePolicy } from '@/api/records/marketing/salePolicies';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvalState } from '@/documents/approvalState';
import { approval } from '@/documents/ask';
import { companyOwner } from '@/documents/owners';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, deleting, submitting } from '@/documents/usual';
import { policyApproval, policyStates, type PolicyType } from '@/vocabulary/policies';
import { products } from './sides';
import { commission, fullDiscount, type PolicyEntering, readPolicy } from './policyEntry';
import { customersOf, grantsOf, productsOf } from './policyFacts';

// The pages of policies grant no points of their own for what moves them on.

const submitAs = (policyType: PolicyType) =>
  operation({
    ...submitting,
    point: '修改',
    title: '提交',
    ask: '您确认要提交吗?',
    send: ({ approveNo }: SalePolicy, _answer, { pageId }) =>
      call(vodidiSale.submitPay, { policyType, approveNos: [approveNo], moduleId: pageId, source: 'Sale' }),
  });

/** What the server calls the decisions on a policy. */
export const approvalResults = { Already_Ratify: '0', Already_Fail: '1', ALREADY_REJECT: '2' } as const;

const approveAs = (policyType: PolicyType) =>
  operation({
    ...approving,
    point: '修改',
    title: '审批',
    ask: (_policy: SalePolicy) => approval({ canReject: Boolean(policyStates[policyType].draft) }),
    send: ({ policyId }, { result, remark }) =>
      call(vodidiSale.approvalBasePolicy, {
        policyId: [policyId],
        policyType,
        approvalResult: approvalResults[result],
        approvalRemark: remark,
      }),
  });

const remove = operation({
  ...deleting,
  type: 'white',
  send: ({ policyId }: SalePolicy) => call(vodidiSale.delBasePolicyList, { policyIds: [policyId] }),
});

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

/** The policies of one kind. Some are entered here, all are approved. */
function policyKind(title: string, policyType: PolicyType, { add, editIn }: Partial<PolicyEntering> = {}): Kind<SalePolicy> {
  const { draft, waiting, valid, expired } = policyStates[policyType];
  const changing = (state: string) => (editIn ? [editIn(state)] : []);
  const inState = (name: string, state: string, operations: Operation<SalePolicy>[]) =>
    tab({
      ...{ title: name, value: state, operations },
      list: call(vodidiSale.queryBasePolicyPage, { policyType, authorizationStatus: state }),
      detail: (policy) => readPolicy(policyType, policy, policy.tabValue),
      search: () => search,
      owner: (policy) => companyOwner(customersOf(policy), policy.createDate),
      facts: (policy) => [['政策名称', policy.basePolicyName], ...grantsOf(policyType, policy), ['商品', productsOf(policy)]],
      showsRow: true,
      onDetail: {
        lines: ({ productList }) =>
          (productList ?? []).map((product) => ({ productName: products.nameOf(product), picture: unit.getUploadUrl(product.pic1) })),
        facts: (policy) => [['政策名称', policy.basePolicyName], ...grantsOf(policyType, policy)],
      },
      approvals: ({ approveNo }) => ({ billNo: approveNo ?? undefined, approvalType: policyApproval(policyType) }),
    });
  return {
    title,
    detailTitle: '详情',
    add,
    stateOf: ({ authorizationStatus }, route) => approvalState({ waiting, passed: valid, failed: expired }, authorizationStatus, route),
    tabs: [
      ...(draft ? [inState('待提交', draft, [remove, ...changing(draft), submitAs(policyType)])] : []),
      inState('审批中', waiting, [approveAs(policyType)]),
      inState('已审批', valid, changing(valid)),
      inState('已失效', expired, [remove, ...changing(expired)]),
    ],
  };
}

export const baseAuthorizations = policyKind('基础授权', 'Base_Authorization');
export const basePolicies = policyKind('基础政策', 'Base');
export const tyingDiscounts = policyKind('搭售优惠', 'Tying');
export const quantityDiscounts = policyKind('数量优惠', 'Quantity');
export const fullDiscounts = policyKind('满折优惠', 'Full_Discount', fullDiscount);
export const paymentDiscounts = policyKind('来款优惠', 'Come_Account');
export const commissions = policyKind('佣金政策', 'Commission', commission);
export const checkInPromotions = policyKind('签到促销', 'Check_In');
export const flashSalePolicies = policyKind('秒杀团购政策', 'Sec_Kill_Group_Purchase');

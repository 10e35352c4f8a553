import { call } from '@/api/endpoint';
import type { SalePolicy } from '@/api/records/marketing/salePolicies';
import { vodidiSale } from '@/api/vodidiSale';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { companyOwner } from '@/documents/owners';
import { type Kind, tab } from '@/documents/kind';
import { policyApproval, policyStates, type PolicyType } from '@/vocabulary/policies';
import { products } from './sides';
import { commission, fullDiscount, type PolicyEntering, readPolicy } from './policyEntry';
import { customersInShort, customersOf, grantsOf, productsOf } from './policyFacts';

/** The server's names for the decisions on a policy. */
export const approvalResults = { Already_Ratify: '0', Already_Fail: '1', ALREADY_REJECT: '2' } as const;

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

/** The policies of one kind. Some are entered here, all are approved. */
function policyKind(title: string, policyType: PolicyType, { add, editIn }: Partial<PolicyEntering> = {}): Kind<SalePolicy> {
  const { draft, waiting, valid, expired } = policyStates[policyType];
  const inState = (name: string, state: string) =>
    tab({
      title: name,
      value: state,
      list: call(vodidiSale.queryBasePolicyPage, { policyType, authorizationStatus: state }),
      detail: (policy) => readPolicy(policyType, policy, policy.tabValue),
      search: () => search,
      owner: (policy) => companyOwner(customersInShort(policy), policy.createDate),
      facts: (policy) => [['政策名称', policy.basePolicyName], ...grantsOf(policyType, policy), ['商品', productsOf(policy)]],
      showsRow: true,
      onDetail: {
        owner: (policy) => companyOwner(customersOf(policy), policy.createDate),
        lines: ({ productList }) =>
          (productList ?? []).map((product) => ({ productName: products.nameOf(product), picture: unit.getUploadUrl(product.pic1) })),
        facts: (policy) => [['政策名称', policy.basePolicyName], ...grantsOf(policyType, policy)],
      },
      approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: policyApproval(policyType) }),
    });
  return approvedKind<SalePolicy, 'authorizationStatus', string>({
    title,
    detailTitle: '详情',
    tabs: [...(draft ? [inState('待提交', draft)] : []), inState('审批中', waiting), inState('已审批', valid), inState('已失效', expired)],
    stateName: 'authorizationStatus',
    states: { waiting, passed: valid, failed: expired },
    canReject: Boolean(draft),
    // The pages of policies have no permissions for these steps, so they need the one to change.
    steps: { submit: { point: '修改', ask: '您确认要提交吗?' }, approve: { point: '修改' }, remove: { type: 'white' } },
    add,
    submit: ({ approveNo }, { pageId }) =>
      call(vodidiSale.submitPay, { policyType, approveNos: [approveNo], moduleId: pageId, source: 'Sale' }),
    approve: ({ policyId }, { result, remark }) =>
      call(vodidiSale.approvalBasePolicy, {
        policyId: [policyId],
        policyType,
        approvalResult: approvalResults[result],
        approvalRemark: remark,
      }),
    remove: ({ policyId }) => call(vodidiSale.delBasePolicyList, { policyIds: [policyId] }),
    operations: ({ remove, submit }) => ({
      ...(draft && { [draft]: [remove, editIn?.(draft), submit] }),
      [valid]: [editIn?.(valid)],
      [expired]: [remove, editIn?.(expired)],
    }),
  });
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

import { call, type Call } from '@/api/endpoint';
import type { PolicyEntry, SalePolicy } from '@/api/records/marketing/salePolicies';
import { vodidiSale } from '@/api/vodidiSale';
import { dialog, type Question } from '@/documents/ask';
import type { Operation, Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { policyStates, type PolicyType } from '@/vocabulary/policies';
import { commissionBody, toCommission } from './commission';
import { CommissionDialog } from './CommissionDialog';
import { fullDiscountBody, toFullDiscount } from './fullDiscount';
import { FullDiscountDialog } from './FullDiscountDialog';
import { everything } from './sides';

/** Reads a policy. Until its approval it is found by the number of that, afterwards by its name. A notice only has the number. */
export function readPolicy(
  policyType: PolicyType,
  { approveNo, dispatchNo, basePolicyName }: SalePolicy,
  state?: string,
): Call<SalePolicy | undefined> {
  const { draft, waiting } = policyStates[policyType];
  const isNumbered = !state || state === draft || state === waiting;
  return call(vodidiSale.queryBasePolicyDetail, {
    basePolicyDTO: {
      authorizationStatus: state,
      policyType,
      ...(isNumbered ? { approveNo: approveNo ?? dispatchNo } : { basePolicyName }),
    },
    basePolicyCustomerInfo: {},
    basePolicyProductInfo: {},
  });
}

/** The operations to enter and change policies of one kind. */
export interface PolicyEntering {
  add: Operation<undefined>;
  /** Changes a policy in this state. */
  editIn: (state: string) => Operation<SalePolicy>;
}

/** The operations for a kind. `question` opens the dialog, for an existing policy or a new one. `body` makes the record that is sent. */
const enteredBy = <Answer>(
  question: (page: Page, policy?: SalePolicy, state?: string) => Question<Answer> | Promise<Question<Answer>>,
  body: (answer: Answer) => PolicyEntry,
): PolicyEntering => ({
  add: adding({
    ask: (page) => question(page),
    send: (answer, { pageId }) => call(vodidiSale.basePolicyAdd, { ...body(answer), moduleId: pageId, systemId: 1 }),
  }),
  editIn: (state) =>
    editing({
      ask: (policy: SalePolicy, page) => question(page, policy, state),
      send: ({ policyId }, answer) => call(vodidiSale.basePolicyModify, { ...body(answer), policyId }),
    }),
});

/**
 * Throws if the customers are unknown: saved without them, a policy would hold for all customers. The details may leave them out. Then
 * they are taken from the row of the list, unless the details have changed since.
 */
export function checkCustomers(
  { customerInfoId, companyInfoDtos }: SalePolicy,
  { isDetail, routeParams }: Pick<Page, 'isDetail' | 'routeParams'>,
): void {
  if (!isDetail || companyInfoDtos || (customerInfoId && customerInfoId !== everything)) return;
  if (!customerInfoId || (routeParams as SalePolicy).companyInfoDtos) throw '没有读到适用的客户，请在列表中修改';
}

export const fullDiscount = enteredBy((page, policy, state) => {
  if (policy) checkCustomers(policy, page);
  return dialog(FullDiscountDialog, { given: policy && toFullDiscount(policy, state) });
}, fullDiscountBody);

export const commission = enteredBy(
  ({ permissions: { perSearchRel: rel } }, policy) => dialog(CommissionDialog, { given: policy && toCommission(policy), rel }),
  commissionBody,
);

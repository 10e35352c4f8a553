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

/** Reads a policy: by the number of its approval until it has one, afterwards by its name. A notice knows only the number. */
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

/** How policies of a kind are entered here. */
export interface PolicyEntering {
  add: Operation<undefined>;
  /** Changes one that stands in this state. */
  editIn: (state: string) => Operation<SalePolicy>;
}

/** `question` opens the dialog, for a policy in a state or for a new one; `body` makes the server's record of its answer. */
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
 * Saved without customers, a policy would give the discount to everybody. Its details may leave them out: then its row in the list says
 * them, but no longer once the details have changed.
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

import type { PolicyEntry, PolicyParty, PolicyProduct, SalePolicy } from '@/api/records/marketing/salePolicies';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { unit } from '@/core/unit';
import { policyStates } from '@/vocabulary/policies';
import { isNumber } from '@/vocabulary/quantities';
import { everything, parties, products } from './sides';

export interface StepForm {
  money?: Choice;
  /** The part of the price that is paid, in percent. */
  rate?: Choice;
}

/** The values of the dialog. A step is a text with the amount of an order, and the part that is then paid: "1000,0.95". */
export interface FullDiscount {
  steps: string[];
  products: PolicyProduct[];
  customers: PolicyParty[];
}

const mostSteps = 10;

const numbersOf = (step: string): number[] => step.split(',').map(Number);

/** A step as the user reads it. */
export function shownStep(step: string): { money: string; rate: string } {
  const [money, part] = numbersOf(step);
  return { money: unit.currency(money), rate: `${unit.math.multiply(part, 100)}%` };
}

export const stepsOf = ({ rebate }: SalePolicy): string[] =>
  String(rebate ?? '')
    .split(';')
    .filter(Boolean);

/** The steps with one more, in the order of their amounts. Throws what is wrong with it. */
export function addStep(steps: string[], values: StepForm): string[] {
  const [money, rate] = [textOf(values.money), textOf(values.rate)];
  if (!isNumber(money, { decimals: 2 }) || money.split('.')[0]!.length > 10) throw '金额保留两位小数且小于11位数(保留两位小数)';
  if (steps.length >= mostSteps) throw `满折最多添加${mostSteps}条数据`;
  const part = unit.math.divide(rate, 100);
  const fits = (step: string): boolean => {
    const [amount = 0, paid = 0] = numbersOf(step);
    return amount < Number(money) ? paid > part : amount > Number(money) && paid < part;
  };
  if (!steps.every(fits)) throw '下单金额递增,折扣递减';
  const amountOf = (step: string): number => numbersOf(step)[0]!;
  return [...steps, `${money},${part}`].sort((one, other) => amountOf(one) - amountOf(other));
}

/** The customers of a policy. For approved and expired ones, a single party is a customer; before that, it is a group. */
function customersOf({ customerInfoId, customerInfoName, companyId, companyInfoDtos }: SalePolicy, state?: string): PolicyParty[] {
  if (customerInfoId && customerInfoId !== everything) {
    const { valid, expired } = policyStates.Full_Discount;
    const isCustomer = state === valid || state === expired;
    return [{ customerInfoId, customerInfoName, ...(isCustomer && { isCustomer, companyId }) }];
  }
  return (companyInfoDtos ?? []).map(({ customerId, companyName, ...customer }) => ({
    ...customer,
    customerInfoId: customerId,
    customerInfoName: companyName,
    isCustomer: true,
  }));
}

/** An existing policy, as the dialog holds it. If it holds for all products or customers, none are listed. */
export function toFullDiscount(policy: SalePolicy, state?: string): FullDiscount {
  const named = (policy.productList ?? []).filter(({ productId }) => String(productId) !== everything);
  const group = named.find(products.isGroup);
  return { steps: stepsOf(policy), products: group ? [group] : named, customers: customersOf(policy, state) };
}

/** The policy as the server takes it. */
export function fullDiscountBody({ steps, products: chosen, customers }: FullDiscount): PolicyEntry {
  const group = chosen.find(products.isGroup);
  const party = customers.find(parties.isGroup);
  return {
    policyType: 'Full_Discount',
    rebate: steps.join(';'),
    productList: group ? [{ productGroupId: group.productGroupId }] : chosen,
    customerDTOList: party
      ? [{ customerGroupId: party.customerInfoId, customerGroupName: party.customerInfoName }]
      : customers.map(({ customerInfoId, companyId, customerInfoName }) => ({
          customerId: customerInfoId,
          customerEnterpriseId: companyId,
          customerName: customerInfoName,
        })),
  };
}

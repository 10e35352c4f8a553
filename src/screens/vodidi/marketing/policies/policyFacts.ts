import type { SalePolicy } from '@/api/records/marketing/salePolicies';
import { labelOf } from '@/components/form/entries';
import type { Fact } from '@/documents/kind';
import type { PolicyType } from '@/vocabulary/policies';
import { withUnitName } from '@/vocabulary/quantities';
import { products } from './sides';
import { payments } from './commission';
import { shownStep, stepsOf } from './fullDiscount';
import { periodOf } from './period';

const shownAtOnce = 3;

/** Names in short: if there are many, or they are long together, the first ones and their number. */
function inShort(names: (string | undefined)[], unitName: string, longest = Infinity): string {
  const isShort = (count: number): boolean => count <= shownAtOnce && names.slice(0, count).join('、').length <= longest;
  const shown = names.filter((_name, place) => place === 0 || isShort(place + 1));
  return `${shown.join('、')}${shown.length < names.length ? `等${names.length}${unitName}` : ''}`;
}

const customerNames = ({ customerInfoName, companyInfoDtos }: SalePolicy): (string | undefined)[] =>
  customerInfoName ? [customerInfoName] : (companyInfoDtos ?? []).map(({ companyName }) => companyName);

/** The customers of a policy, all of them or so short that their number isn't cut from the head of a card. */
export const customersOf = (policy: SalePolicy): string => customerNames(policy).join('、') || '-';
export const customersInShort = (policy: SalePolicy): string => inShort(customerNames(policy), '家', 20) || '-';

/** The products of a policy in short. */
export const productsOf = ({ productList }: SalePolicy): string => inShort((productList ?? []).map(products.nameOf), '种');

const ladder = (policy: SalePolicy): string =>
  stepsOf(policy)
    .map(shownStep)
    .map(({ money, rate }) => `满${money}，按${rate}付款`)
    .join('\n');

/** The discount or commission of a policy, and its period. Full discounts have no end. */
export function grantsOf(policyType: PolicyType, policy: SalePolicy): Fact[] {
  const { rebate, policyDesc, profitCustomerName, cashEnum } = policy;
  if (policyType === 'Full_Discount') return [['满折', ladder(policy)]];
  if (policyType !== 'Commission')
    return [
      ['政策内容', policyDesc],
      ['有效期', periodOf(policy)],
    ];
  return [
    ['佣金比例', withUnitName(rebate, '%')],
    ['受益客户', profitCustomerName],
    ['兑现方式', labelOf(payments, cashEnum)],
    ['有效期', periodOf(policy)],
  ];
}

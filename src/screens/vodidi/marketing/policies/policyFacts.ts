import type { SalePolicy } from '@/api/records/marketing/salePolicies';
import { labelOf } from '@/components/form/entries';
import type { Fact } from '@/documents/kind';
import type { PolicyType } from '@/vocabulary/policies';
import { withUnitName } from '@/vocabulary/quantities';
import { products } from './sides';
import { payments } from './commission';
import { shownStep, stepsOf } from './fullDiscount';
import { periodOf } from './period';

/** The customers of a policy. */
export const customersOf = ({ customerInfoName, companyInfoDtos }: SalePolicy): string =>
  customerInfoName || (companyInfoDtos ?? []).map(({ companyName }) => companyName).join('、') || '-';

const shownAtOnce = 3;

/** The products of a policy. If there are many, the first ones and their number. */
export function productsOf({ productList }: SalePolicy): string {
  const names = (productList ?? []).map(products.nameOf);
  const text = names.slice(0, shownAtOnce).join('、');
  return names.length > shownAtOnce ? `${text}等${names.length}种` : text;
}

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
    ['收益客户', profitCustomerName],
    ['兑现方式', labelOf(payments, cashEnum)],
    ['有效期', periodOf(policy)],
  ];
}

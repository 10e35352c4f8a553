import { isYes } from '@/core/flags';
import type { GroupProductQuery, PolicyEntry, PolicyParty, PolicyProduct, SalePolicy } from '@/api/records/marketing/salePolicies';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Chosen, DateRange, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { daysOf } from './period';
import { GROUP, products, SEVERAL } from './sides';

export interface CommissionForm {
  /** A customer, or a group of customers. */
  customerName?: Chosen<PolicyParty>;
  type?: Choice;
  /** One group, or several products. */
  product?: Choice;
  /** The commission in percent. */
  rate?: Choice;
  /** The person or company that gets the commission. */
  revenueCustomer?: Choice;
  cashEnum?: Choice;
  date?: DateRange;
}

/** The ways to pay a commission. */
export const payments = [
  { label: '现金', value: 'CASH' },
  { label: '抵扣货款', value: 'DEDUCTION' },
];

/** The name of a customer or a group. They are in the same list. */
export const partyLabel = ({ customerInfoName, isCustomer }: PolicyParty): string =>
  isYes(isCustomer) ? (customerInfoName ?? '') : `${customerInfoName ?? ''}（群组）`;

/** The query for the products of the chosen group that the customer, or the group of customers, can buy. */
export function groupQuery({ customerName, product }: CommissionForm): GroupProductQuery {
  const { customerInfoId } = customerName ?? {};
  const isCustomer = isYes(customerName?.isCustomer);
  const id = customerInfoId;
  return {
    isCustomer,
    isAllCustomer: false,
    isAllProduct: false,
    productGroupId: product?.value,
    ...(isCustomer ? { customer: { customerId: id } } : { customerGroup: { customerGroupId: id } }),
  };
}

/** The policy as the server takes it. */
export function commissionBody({ customerName, type, product, rate, revenueCustomer, cashEnum, date }: CommissionForm): PolicyEntry {
  const [startDate, endDate] = (date?.value ?? []) as string[];
  return {
    policyType: 'Commission',
    isAllCustomer: false,
    isAllProduct: false,
    rebate: textOf(rate),
    profitCustomerId: revenueCustomer?.value,
    cashEnum: cashEnum?.value,
    startDate,
    endDate,
    ...(customerName && isYes(customerName.isCustomer)
      ? { customer: { customerId: customerName.value, customerName: customerName.label } }
      : { customerGroup: { customerGroupId: customerName?.value } }),
    ...(type?.value === GROUP
      ? { productGroupList: [{ productGroupId: product?.value }] }
      : { productList: ((product?.value ?? []) as Chosen<PolicyProduct>[]).map(products.ofRecord) }),
  };
}

/** An existing policy, as the dialog holds it. */
export function toCommission(policy: SalePolicy): GivenValues<CommissionForm> {
  const { customerInfoId, isCustomer, profitCustomerId, profitCustomerName } = policy;
  const sold = policy.productList ?? [];
  const group = sold.find(products.isGroup);
  return {
    customerName: { label: partyLabel(policy), value: customerInfoId, customerInfoId, isCustomer },
    type: group ? GROUP : SEVERAL,
    product: group
      ? namedChoice(group.productGroupName, group.productGroupId)
      : sold.map((product) => ({ ...product, label: products.nameOf(product), value: product.productId })),
    rate: policy.rebate,
    revenueCustomer: namedChoice(profitCustomerName, profitCustomerId),
    cashEnum: policy.cashEnum,
    date: daysOf(policy),
  };
}

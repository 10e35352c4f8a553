import { isYes } from '@/core/flags';
import type { PolicyEntry, PolicyParty, SalePolicy } from '@/api/records/marketing/salePolicies';
import { vodidiSale } from '@/api/vodidiSale';
import type { Chosen, FormField, GivenValues } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { textOf } from '@/components/form/entries';
import { choices } from '@/components/form/lookup';
import { type PayTerm, payTermMap } from '@/vocabulary/orders';
import { pagedAs } from '@/api/endpoint';
import { partyLabel } from '../../marketing/policies/commission';
import { everything } from '../../marketing/policies/sides';

export interface PaymentPolicyForm {
  /** A supplier, a group of them, or all. */
  customerName?: Chosen<PolicyParty>;
  payment?: Choice;
  /** The number of days after the delivery. */
  time?: Choice;
}

/** The terms of payment with the numbers of these policies. Everywhere else, "0" and "1" have the opposite meaning. */
const conditions: { value: string; payTerms: PayTerm }[] = [
  { value: '0', payTerms: 'CashShip' },
  { value: '1', payTerms: 'CashPay' },
  { value: '2', payTerms: 'CashOnDelivery' },
  { value: '4', payTerms: 'Installment' },
];

const onDelivery = '2';

export const getPayTerms = (payment: unknown): PayTerm | undefined => conditions.find(({ value }) => value === payment)?.payTerms;

const allSuppliers: Choice = { label: '全部供应商', value: everything };

const suppliers = (): ChoiceLoader =>
  pagedAs(vodidiSale.getPolicySupplierPage, async (params) => {
    const load = choices(vodidiSale.getPolicySupplierPage, partyLabel, 'customerInfoId');
    const answer = (await load(params)) as { itemList: Choice[]; currentPage?: number };
    const isWhole = (answer.currentPage ?? 1) === 1 && !params['customerName'];
    return { ...answer, itemList: isWhole ? [allSuppliers, ...answer.itemList] : answer.itemList };
  });

/** The rows for a policy with this condition. */
export const policyFields = (payment: unknown): FormField<PaymentPolicyForm>[] => [
  {
    type: 'select',
    title: '供应商名称',
    name: 'customerName',
    required: true,
    attr: { placeholder: '请选择供应商名称', searchName: 'customerName', list: suppliers() },
  },
  {
    type: 'picker',
    title: '付款条件',
    name: 'payment',
    required: true,
    attr: { items: conditions.map(({ value, payTerms }) => ({ label: payTermMap[payTerms], value })), placeholder: '请选择付款条件' },
  },
  ...(payment === onDelivery
    ? ([
        {
          type: 'input',
          title: '货到付款时间',
          name: 'time',
          required: true,
          number: { decimals: 0, from0: true, fault: '时间请输入正整数' },
          attr: { suffix: '天' },
        },
      ] satisfies FormField<PaymentPolicyForm>[])
    : []),
];

function partyOf({ customerInfoId, customerInfoName, companyId, isCustomer }: Chosen<PolicyParty>): Partial<PolicyEntry> {
  const name = customerInfoName;
  return isYes(isCustomer)
    ? { customer: { customerId: companyId, customerName: name } }
    : { customerGroup: { customerGroupId: customerInfoId, customerGroupName: name } };
}

/** The policy as the server takes it. Throws what is wrong. */
export function policyBody({ customerName = {}, payment, time }: PaymentPolicyForm): PolicyEntry {
  const isAllCustomer = customerName.value === everything;
  return {
    policyType: 'Payment',
    source: 'Purchase',
    isAllCustomer,
    ...(!isAllCustomer && partyOf(customerName)),
    payTerms: getPayTerms(payment?.value),
    delayDays: payment?.value === onDelivery ? Number(textOf(time)) : null,
  };
}

/** An existing policy, as the dialog holds it. */
export function toForm(policy: SalePolicy): GivenValues<PaymentPolicyForm> {
  const { customerInfoId, customerInfoName, companyId, isCustomer, payTerms, delayDays } = policy;
  return {
    customerName:
      String(customerInfoId) === everything
        ? allSuppliers
        : { customerInfoId, customerInfoName, companyId, isCustomer, label: partyLabel(policy), value: customerInfoId },
    payment: conditions.find((condition) => condition.payTerms === payTerms)?.value,
    time: delayDays,
  };
}

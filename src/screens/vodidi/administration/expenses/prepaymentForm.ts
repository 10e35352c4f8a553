import { call } from '@/api/endpoint';
import type { PrepaymentApplication, PrepaymentEntry } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiFinance } from '@/api/vodidiFinance';
import { lastLevel, namedChoice, knownText, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { givenLinked, linkedEntry, linkedFields, type LinkedRows } from '../kit/linkedRows';
import { payment } from '../kit/money';
import { type Counterparty, counterpartyField, partyChoice, partyEntry } from './counterparty';

export interface PrepaymentForm extends LinkedRows {
  customerName: Counterparty;
  prePayState: Choice;
  costCategory: Choice;
  money: Choice;
  remark?: Choice;
  /** The choices that depend on the counterparty. */
  terms?: PartyTerms;
  /** Undefined for yuan. */
  currency?: Choice;
  balance?: number;
}

interface PartyTerms {
  /** The possible kinds of payments in advance. */
  kinds: Choice[];
  /** The currencies of a foreign counterparty. */
  currencies: Choice[];
}

const noTerms: PartyTerms = { kinds: [], currencies: [] };

const payable = 148;

export async function termsOf({ value: unitId, customerType }: Counterparty, { read }: Page): Promise<PartyTerms> {
  const isAbroad = customerType === 'INTERNATIONAL';
  const [kinds, currencies] = await Promise.all([
    read(call(vodidiFinance.paymentTypeListSearchByUnit, { unitId })),
    isAbroad ? read(call(vodidiFinance.currencyTypeListSearch, { currencyType: 'Abroad', unitId })) : undefined,
  ]);
  return {
    kinds: readPage(kinds).rows,
    currencies: (currencies?.itemList ?? []).map(({ currency, currencyAttributesId }) => ({
      label: currency,
      value: currencyAttributesId,
    })),
  };
}

/** The company's debt to a counterparty. */
export const balanceOf = async ({ value: businessId }: Counterparty, { read }: Page): Promise<number | undefined> =>
  await read(call(vodidiFinance.getCustomerSubjectBalnace, { businessId, subjectId: payable }));

export const balanceText = (balance: number): string => `应付账款余额：${unit.currency(balance, { prefix: '', format: true })}元`;

export const isForTrip = (kind?: Choice): boolean => kind?.label === '差旅费';

/** The field for the category. Costs are chosen by the counterparty's names for them, all other payments from the company's categories. */
function categoryField(kind: Choice | undefined): FormField<PrepaymentForm> {
  const named = { title: '费用类别', name: 'costCategory', required: true } as const;
  if (kind?.value !== 'CostMoney')
    return { ...named, type: 'cascader', attr: { data: async ({ rel }) => (await vodidiFinance.getCostCategoryCascade({ rel })) ?? [] } };
  const names = choices(vodidiControl.costNameListByUnit, 'label', 'value');
  return { ...choiceField('费用类别', 'costCategory', 'costName', names), ...named, within: { row: 'customerName', as: 'unitId' } };
}

/** The fields for a prepayment. Their choices depend on the counterparty. `suffix` stands behind the amount. */
export function prepaymentFields(
  held: Partial<PrepaymentForm>,
  page: Page,
  suffix: React.ReactElement | string,
): FormField<PrepaymentForm>[] {
  const { customerName, prePayState, type, terms = noTerms, currency: paidIn } = held;
  const refusal = (): string | undefined => (customerName?.value ? undefined : '请先选择往来单位');
  return [
    {
      ...counterpartyField('customerName'),
      required: true,
      // An amount in yuan stays for whoever is paid in yuan, too.
      empties: ['prePayState', 'orderNo', 'terms', 'currency', 'balance', ...(paidIn ? ['money'] : [])],
      follow: async ({ customerName: party, currency }) => {
        const found = party?.value && (await termsOf(party, page));
        if (!found) return undefined;
        const [usual] = found.currencies;
        // A currency that stands here was chosen for this counterparty, who has come back.
        return currency || !usual ? { terms: found, currency } : { terms: found, currency: usual, money: undefined };
      },
      propose: async ({ customerName: party }) => (party?.value ? { balance: await balanceOf(party, page) } : undefined),
    },
    {
      type: 'picker',
      title: '付款类别',
      name: 'prePayState',
      required: true,
      attr: { items: terms.kinds, refusal },
      empties: ['costCategory'],
      // Only travel costs can be linked to a trip.
      follow: (entered) =>
        entered.type?.value === 'BUSINESSTRIPNO' && !isForTrip(entered.prePayState) ? { type: undefined, orderNo: undefined } : undefined,
    },
    categoryField(prePayState),
    ...linkedFields({ type: type?.value, unitId: customerName?.value, isForTrip: isForTrip(prePayState) }),
    { type: 'input', title: '金额', name: 'money', required: true, number: payment('金额'), attr: { suffix } },
    { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 200 } },
  ];
}

export function prepaymentEntry(values: PrepaymentForm, { pageId }: Page): PrepaymentEntry {
  const { customerName, prePayState, costCategory, money, currency, remark } = values;
  const category = lastLevel(costCategory);
  return {
    ...partyEntry(customerName),
    prePayState: prePayState.value,
    costCategory: String(category?.value ?? ''),
    costCategoryName: category?.label ?? '',
    ...linkedEntry(values),
    money: textOf(money),
    currencyId: currency?.value ?? '',
    currencyUnit: currency?.label ?? '',
    remark: textOf(remark),
    moduleId: pageId,
  };
}

/** The values of the form for an application that is changed. */
export function givenPrepayment(prepayment: PrepaymentApplication): Partial<PrepaymentForm> {
  const { customerName, customerId, customerType, prePayState, prePayStateName, costCategory, costCategoryName, money, remark } =
    prepayment;
  return {
    customerName: partyChoice({ label: customerName, value: customerId, customerType }),
    prePayState: namedChoice(prePayStateName, prePayState),
    costCategory: namedChoice(costCategoryName, costCategory),
    ...givenLinked(prepayment),
    money: knownText(money),
    remark: knownText(remark),
  };
}

import { call } from '@/api/endpoint';
import type { PrepaymentApplication, PrepaymentEntry } from '@/api/records/administration/expenses';
import { vodidiControl } from '@/api/vodidiControl';
import { vodidiFinance } from '@/api/vodidiFinance';
import { lastLevel, namedChoice, textOf } from '@/components/form/entries';
import type { Choice, FormField } from '@/components/form/formField';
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
}

/** What a counterparty leaves to choose, and what the company owes it. */
export interface PartyTerms {
  /** In which ways it can be paid in advance. */
  kinds: Choice[];
  /** Of one abroad. */
  currencies: Choice[];
  balance?: number;
}

export const noTerms: PartyTerms = { kinds: [], currencies: [] };

const payable = 148;

/** What cannot be found out is told, and left open. */
export async function termsOf({ value: unitId, customerType }: Counterparty, { read }: Page): Promise<PartyTerms> {
  const orNothing = <Answer>(answer: Promise<Answer>): Promise<Answer | undefined> =>
    answer.catch((message: unknown) => {
      unit.Toast.show(message);
      return undefined;
    });
  const isAbroad = customerType === 'INTERNATIONAL';
  const [kinds, currencies, balance] = await Promise.all([
    orNothing(read(call(vodidiFinance.paymentTypeListSearchByUnit, { unitId }))),
    isAbroad ? orNothing(read(call(vodidiFinance.currencyTypeListSearch, { currencyType: 'Abroad', unitId }))) : undefined,
    orNothing(read(call(vodidiFinance.getCustomerSubjectBalnace, { businessId: unitId, subjectId: payable }))),
  ]);
  return {
    kinds: readPage(kinds).rows,
    currencies: (currencies?.itemList ?? []).map(({ currency, currencyAttributesId }) => ({
      label: currency,
      value: currencyAttributesId,
    })),
    balance: balance ?? undefined,
  };
}

export const balanceText = (balance: number): string => `应付账款余额：${unit.currency(balance, { prefix: '', format: true })}元`;

export const isForTrip = (kind?: Choice): boolean => kind?.label === '差旅费';

/** Plain costs are chosen by the name that the counterparty has for them, all others among those of the company. */
function categoryField(kind: Choice | undefined): FormField<PrepaymentForm> {
  const named = { title: '费用类别', name: 'costCategory', required: true } as const;
  if (kind?.value !== 'CostMoney')
    return { ...named, type: 'cascader', attr: { data: async ({ rel }) => (await vodidiFinance.getCostCategoryCascade({ rel })) ?? [] } };
  const names = choices(vodidiControl.costNameListByUnit, 'label', 'value');
  return { ...choiceField('费用类别', 'costCategory', 'costName', names), ...named, within: { row: 'customerName', as: 'unitId' } };
}

export function prepaymentFields(
  { customerName, prePayState, type }: Partial<PrepaymentForm>,
  kinds: Choice[],
  suffix: React.ReactElement | string,
): FormField<PrepaymentForm>[] {
  const refusal = (): string | undefined => (customerName?.value ? undefined : '请先选择往来单位');
  return [
    { ...counterpartyField('customerName'), required: true },
    { type: 'picker', title: '付款类别', name: 'prePayState', required: true, attr: { items: kinds, refusal } },
    categoryField(prePayState),
    ...linkedFields({ type: type?.value, unitId: customerName?.value, isForTrip: isForTrip(prePayState) }),
    { type: 'input', title: '金额', name: 'money', required: true, number: payment('金额'), attr: { suffix } },
    { type: 'input', title: '备注', name: 'remark', attr: { numberOfLines: 3, maxLen: 200 } },
  ];
}

export interface EnteredPrepayment {
  values: PrepaymentForm;
  /** Nothing: yuan. */
  currency?: Choice;
}

export function prepaymentEntry({ values, currency }: EnteredPrepayment, { pageId }: Page): PrepaymentEntry {
  const { customerName, prePayState, costCategory, money, remark } = values;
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

/** An application that is to be changed. */
export function givenPrepayment(prepayment: PrepaymentApplication): Partial<PrepaymentForm> {
  const { customerName, customerId, customerType, prePayState, prePayStateName, costCategory, costCategoryName, money, remark } =
    prepayment;
  return {
    customerName: partyChoice({ label: customerName, value: customerId, customerType }),
    prePayState: namedChoice(prePayStateName, prePayState),
    costCategory: namedChoice(costCategoryName, costCategory),
    ...givenLinked(prepayment),
    money: namedChoice(money),
    remark: namedChoice(remark),
  };
}

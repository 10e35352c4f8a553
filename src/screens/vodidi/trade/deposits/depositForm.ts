import type { DepositEntry, DepositState, DepositType, TradeDeposit, TradeParty } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import { labelOf, textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { offeredFirst } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { isKnown, knownCurrency } from '@/core/unit/money';
import type { Fact } from '@/documents/kind';
import { checkedAmount, type CostAmount } from '../kit/costs';
import { isLocal, rateText } from '../kit/exchangeRates';
import { currencies } from '../kit/tradeLookups';
import type { TradeSide } from '../kit/tradeSide';

export interface DepositForm {
  customer?: Chosen<TradeParty>;
  orderNo?: Choice;
  type?: Choice;
  money?: CostAmount;
  recoveryTime?: Choice;
  remark?: Choice;
}

export const depositTypes: { label: string; value: DepositType }[] = [
  { label: '订金', value: 'Deposit' },
  { label: '押金', value: 'Cash_Pledge' },
];

/** An application as it is sent. Throws what is wrong. */
export function depositEntry(side: TradeSide, values: DepositForm): DepositEntry {
  const { customer, orderNo, type, recoveryTime } = values;
  const { money, exchangeRate, ...currency } = checkedAmount(values.money);
  return {
    customerId: side.party.idOf(customer),
    customerName: customer?.label ?? '',
    documentId: orderNo?.value ?? '',
    saleNo: orderNo?.value ?? '',
    documentNo: orderNo?.label ?? '',
    type: type?.value,
    ...(type?.value === 'Cash_Pledge' ? side.pledge : { billTypeId: 51, billName: '订金申请单' }),
    ...currency,
    internationalType: side.internationalType,
    staffId: '',
    staffName: '',
    contractTime: `${unit.formatDate(recoveryTime?.value)} 00:00:00`,
    remark: textOf(values.remark),
    rate: rateText(exchangeRate),
    [isLocal(currency) ? 'localAmount' : 'foreignAmount']: Number(money),
  };
}

/** The customer or supplier of an application. Exports know a customer by another id than the other look-ups. */
async function partyOf(
  { party }: TradeSide,
  { customerId, customerName }: TradeDeposit,
  rel: PermissionRecord,
): Promise<Chosen<TradeParty>> {
  const asked = { currentPage: 1, pageSize: 20, companyType: party.type, customerName: customerName ?? '' };
  const { rows } = readPage<TradeParty>(await vodidiInternational.internationalCustomerPullDown(withRel(asked, rel)));
  const found = rows.find((row) => String(party.idOf(row)) === String(customerId)) ?? { customerId, sourceId: customerId };
  return { ...found, label: customerName ?? '', value: found.customerId };
}

/** The amount without its currency, if the chosen customer or supplier doesn't trade in that one. */
export async function tradedAmount({ customer, money }: Partial<DepositForm>, rel: PermissionRecord): Promise<Partial<DepositForm>> {
  if (!customer?.value || !money?.currency) return {};
  const offered: Choice[] = await offeredFirst(currencies(customer), rel, {}, 100);
  const isOffered = offered.some(({ value }) => isSame(value, money.currency?.value));
  return isOffered ? {} : { money: { ...money, currency: undefined, exchangeRate: '' } };
}

/** The application that is changed, as the form holds it. A currency that is no longer offered has to be chosen again. */
export async function toForm(side: TradeSide, deposit: TradeDeposit, rel: PermissionRecord): Promise<DepositForm> {
  const { documentId, documentNo, type, money, rate, contractTime, remark, currencyUnit } = deposit;
  const customer = await partyOf(side, deposit, rel);
  const offered: Choice[] = await offeredFirst(currencies(customer), rel, {}, 100);
  const currency = offered.find(({ label }) => label === currencyUnit);
  return {
    customer,
    orderNo: documentNo ? { label: documentNo, value: documentId } : undefined,
    type: depositTypes.find(({ value }) => value === type),
    money: { value: String(money ?? ''), currency, exchangeRate: currency ? String(rate ?? '') : '' },
    recoveryTime: { label: unit.formatDate(contractTime), value: unit.formatDate(contractTime) },
    remark: { label: remark ?? '', value: remark ?? '' },
  };
}

/** The amount of an application. If it was taken back, it may only be known in the local currency. */
const amountOf = ({ money, foreignAmount, localAmount }: TradeDeposit, state: DepositState): TradeDeposit['money'] =>
  state === 'Tack_Back' ? (Number(foreignAmount) ? foreignAmount : localAmount) : money;

const numbersOf = ({ billNo, documentNo, receivableNo }: TradeDeposit, state: DepositState): Fact[] => {
  if (state === 'Already_Receivable')
    return [
      ['单据号', documentNo],
      ['关系来源单号', billNo],
    ];
  if (state === 'Tack_Back')
    return [
      ['付款单号', receivableNo],
      ['来源单号', billNo],
    ];
  return [
    ['申请单号', billNo],
    ['单据号', documentNo],
  ];
};

export function depositFacts({ contractTitle }: TradeSide, state: DepositState, deposit: TradeDeposit, isDetail = false): Fact[] {
  const { contractTime, currencyMark, type, rate, remark } = deposit;
  const amount: Fact = ['金额', knownCurrency(amountOf(deposit, state), { prefix: currencyMark ?? '', fixed: 2 })];
  return [
    ...numbersOf(deposit, state),
    [contractTitle, unit.formatDate(contractTime)],
    ...(isDetail ? [['类别', labelOf(depositTypes, type)] as Fact] : []),
    amount,
    ...(isDetail
      ? ([
          ['汇率', isKnown(rate) ? rateText(rate) : undefined],
          ['备注', remark],
        ] as Fact[])
      : []),
  ];
}

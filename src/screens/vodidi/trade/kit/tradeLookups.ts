import { account } from '@/api/account';
import type { Page } from '@/api/endpoint';
import type { PartyType, TradeParty, TradeTerms } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader, FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';

/** Companies that are paid for freight and forwarding, or for insurance. */
export const feeUnits = (kind: 'carriers' | 'insurers' = 'carriers'): ChoiceLoader =>
  choices(kind === 'carriers' ? account.getFeeUnitList : account.getFeeUnitLists, 'unitName', ({ unitId }) => unitId ?? '');

const paged = { currentPageName: 'currentPage', params: { pageSize: 20 } } as const;

/** How orders, and what is found in them, are asked for in pages. */
export const orderPaging = { currentPageName: 'pageIndex', params: { pageIndex: 1, pageSize: 20 } } as const;

export const partyPicker = (companyType: PartyType): FieldSettings => ({
  ...paged,
  searchName: 'customerName',
  list: choices(vodidiInternational.internationalCustomerPullDown, 'customerName', ({ customerId }) => customerId ?? '', { companyType }),
});

/** The currencies in which one trades with a party. */
export const currencies = (party: Pick<TradeParty, 'customerId'> | undefined): ChoiceLoader =>
  choices(vodidiInternational.internationalTransactionCurrencyPullDown, 'currencyUnit', ({ currencyId }) => String(currencyId ?? ''), {
    customerId: party?.customerId,
  });

/** What the form knows how to divide freight and insurance by. */
const knownTerms = ['C&F', 'FOB', 'CIF'];

export function termsPicker(): FieldSettings {
  const load = choices(
    vodidiInternational.internationalTransactionConditionPullDown,
    'transactionTerms',
    ({ transactionId }) => transactionId ?? '',
  );
  return {
    placeholder: '请选择交易条件',
    showSearchBar: false,
    currentPageName: 'pageIndex',
    params: { pageIndex: 1, pageSize: 20, status: 'USE' },
    list: async (params) => {
      const page = (await load(params)) as Page<TradeTerms>;
      return { ...page, itemList: page.itemList?.filter(({ clinchName }) => clinchName && knownTerms.includes(clinchName)) };
    },
  };
}

export const payWayPicker = (): FieldSettings => ({
  ...paged,
  searchName: 'paymentName',
  list: choices(vodidiInternational.internationalPayWayPullDown, 'paymentName', ({ paymentId }) => paymentId ?? ''),
});

export const payConditionPicker = (): FieldSettings => ({
  ...paged,
  searchName: 'paymentTypeName',
  list: choices(vodidiInternational.internationalPayConditionPullDown, 'paymentTypeName', ({ paymentTypeId }) => paymentTypeId ?? ''),
});

import { account } from '@/api/account';
import type { Page } from '@/api/endpoint';
import type { PartyType, TradeParty, TradeTerms } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { ChoiceLoader, FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';

/** Companies that are paid for freight and forwarding, or for insurance. */
export const feeUnits = (rel: PermissionRecord, kind: 'carriers' | 'insurers' = 'carriers'): ChoiceLoader =>
  choices(
    kind === 'carriers' ? account.getFeeUnitList : account.getFeeUnitLists,
    'unitName',
    ({ unitId }) => unitId ?? '',
    () => withRel({}, rel),
  );

const paged = { currentPageName: 'currentPage', params: { pageSize: 20 } } as const;

/** How orders, and what is found in them, are asked for in pages. */
export const orderPaging = { currentPageName: 'pageIndex', params: { pageIndex: 1, pageSize: 20 } } as const;

export const partyPicker = (companyType: PartyType, rel: PermissionRecord): FieldSettings => ({
  ...paged,
  searchName: 'customerName',
  list: choices(
    vodidiInternational.internationalCustomerPullDown,
    'customerName',
    ({ customerId }) => customerId ?? '',
    () => withRel({ companyType }, rel),
  ),
});

/** The currencies in which one trades with a party. */
export const currencies = (party: Pick<TradeParty, 'customerId'> | undefined, rel: PermissionRecord): ChoiceLoader =>
  choices(
    vodidiInternational.internationalTransactionCurrencyPullDown,
    'currencyUnit',
    ({ currencyId }) => String(currencyId ?? ''),
    () => withRel({ customerId: party?.customerId }, rel),
  );

/** What the form knows how to divide freight and insurance by. */
const knownTerms = ['C&F', 'FOB', 'CIF'];

export function termsPicker(rel: PermissionRecord): FieldSettings {
  const load = choices(
    vodidiInternational.internationalTransactionConditionPullDown,
    'transactionTerms',
    ({ transactionId }) => transactionId ?? '',
    () => withRel({}, rel),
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

export const payWayPicker = (rel: PermissionRecord): FieldSettings => ({
  ...paged,
  searchName: 'paymentName',
  list: choices(
    vodidiInternational.internationalPayWayPullDown,
    'paymentName',
    ({ paymentId }) => paymentId ?? '',
    () => withRel({}, rel),
  ),
});

export const payConditionPicker = (rel: PermissionRecord): FieldSettings => ({
  ...paged,
  searchName: 'paymentTypeName',
  list: choices(
    vodidiInternational.internationalPayConditionPullDown,
    'paymentTypeName',
    ({ paymentTypeId }) => paymentTypeId ?? '',
    () => withRel({}, rel),
  ),
});

import { account } from '@/api/account';
import { type PageOf, pagedAs, type Params } from '@/api/endpoint';
import type { PartyType, TradeParty, TradeTerms } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { FieldSettings } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';

/** Companies that are paid for freight and forwarding, or for insurance. */
export const feeUnits = (kind: 'carriers' | 'insurers' = 'carriers'): ChoiceLoader =>
  choices(kind === 'carriers' ? account.getFeeUnitList : account.getFeeUnitLists, 'unitName', ({ unitId }) => unitId ?? '');

export const partyPicker = (companyType: PartyType): FieldSettings => ({
  searchName: 'customerName',
  list: choices(vodidiInternational.internationalCustomerPullDown, 'customerName', ({ customerId }) => customerId ?? '', { companyType }),
});

/** The currencies in which a customer or supplier trades. */
export const currencies = (party: Pick<TradeParty, 'customerId'> | undefined): ChoiceLoader =>
  choices(vodidiInternational.internationalTransactionCurrencyPullDown, 'currencyUnit', ({ currencyId }) => String(currencyId ?? ''), {
    customerId: party?.customerId,
  });

/** The terms by which the form can divide freight and insurance between buyer and seller. */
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
    params: { status: 'USE' },
    list: pagedAs(load, async (params: Params) => {
      const page = (await load(params)) as PageOf<TradeTerms>;
      return { ...page, itemList: page.itemList?.filter(({ clinchName }) => clinchName && knownTerms.includes(clinchName)) };
    }),
  };
}

export const payWayPicker = (): FieldSettings => ({
  searchName: 'paymentName',
  list: choices(vodidiInternational.internationalPayWayPullDown, 'paymentName', ({ paymentId }) => paymentId ?? ''),
});

export const payConditionPicker = (): FieldSettings => ({
  searchName: 'paymentTypeName',
  list: choices(vodidiInternational.internationalPayConditionPullDown, 'paymentTypeName', ({ paymentTypeId }) => paymentTypeId ?? ''),
});

import { vodidiSale } from '@/api/vodidiSale';
import type { FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { productPicker } from '@/orders/tradeFields';
import { groupNames, groupPicker } from '../groups/saleGroups';
import { partyLabel } from './commission';
import { GROUP, SEVERAL, type Side } from './sides';

export const partyPicker = { searchName: 'customerName' } as const;

/** The company's customers, by what `id` names them. */
export const customerPicker = (id: 'customerInfoId' | 'companyId' = 'customerInfoId'): FieldSettings => ({
  ...partyPicker,
  placeholder: '请选择客户',
  list: choices(vodidiSale.getBasePolicyCustomerInfoStaff, 'customerInfoName', id),
});

/** Customers and their groups. */
export const customerOrGroupPicker = (): FieldSettings => ({
  ...partyPicker,
  placeholder: '请选择客户或客户群组',
  list: choices(vodidiSale.getBasePolicyCustomerInfo, partyLabel, 'customerInfoId'),
});

/** One group, or several products or customers. */
export function chosenPicker(noun: Side<never>['noun'], kind: unknown): FieldSettings {
  const isProduct = noun === '商品';
  if (kind !== GROUP) return { ...(isProduct ? productPicker() : customerPicker()), placeholder: `请选择${noun}`, multiple: true };
  const asked = isProduct
    ? ({ groupCategory: 'Merchandise' } as const)
    : ({ groupCategory: 'Customer', groupApplicationModule: 'sale_customer' } as const);
  return {
    ...groupPicker,
    placeholder: `请选择${noun}群组`,
    list: groupNames(vodidiSale.queryAllGroupName, { ...asked, pageTabQueryType: 'ENABLE' }),
  };
}

export const kindItems = (noun: Side<never>['noun']) => [
  { label: `${noun}群组`, value: GROUP },
  { label: noun, value: SEVERAL },
];

import { vodidiSale } from '@/api/vodidiSale';
import type { FieldSettings } from '@/components/form/formField';
import { choices } from '@/components/form/lookup';
import { productPicker } from '@/orders/tradeFields';
import { groupNames, groupPicker } from '../groups/saleGroups';
import { partyLabel } from './commission';
import { GROUP, SEVERAL, type Side } from './sides';

export const partyPicker = { searchName: 'customerName' } as const;

/** The picker for the company's customers. `id` is the field by which they are known. */
export const customerPicker = (id: 'customerInfoId' | 'companyId' = 'customerInfoId'): FieldSettings => ({
  ...partyPicker,
  placeholder: '请选择客户',
  list: choices(vodidiSale.getBasePolicyCustomerInfoStaff, 'customerInfoName', id),
});

/** The picker for customers and groups of customers. */
export const customerOrGroupPicker = (): FieldSettings => ({
  ...partyPicker,
  placeholder: '请选择客户或客户群组',
  list: choices(vodidiSale.getBasePolicyCustomerInfo, partyLabel, 'customerInfoId'),
});

/** The picker for one group, or for several products or customers. */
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

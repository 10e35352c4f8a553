import type { InstallAddress } from '@/api/records/specialSales/customOrders';
import { textOf } from '@/components/form/entries';
import type { FormField, GivenValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { phoneField } from '@/components/form/phoneField';

/** The values of the form for the place where the goods are installed. */
export interface InstallValues {
  contactPerson?: Choice;
  contactPhone?: Choice;
  /** Province, city and district. */
  region?: { value?: Choice[] };
  address?: Choice;
}

export const installFields: FormField<InstallValues>[] = [
  { type: 'input', title: '联系人', name: 'contactPerson' },
  phoneField('联系电话', 'contactPhone'),
  { type: 'city', title: '所在地区', name: 'region', attr: { placeholder: '请选择所在地区' } },
  { type: 'input', title: '详细地址', name: 'address', attr: { maxLen: 100 } },
];

export function installValues(install: InstallAddress): GivenValues<InstallValues> {
  const { contactPerson, contactPhone, provinceCode, cityCode, areaCode, address } = install;
  const region = [provinceCode, cityCode, areaCode].filter(Boolean);
  return { contactPerson, contactPhone, address, ...(region.length && { region }) };
}

export function installOf({ contactPerson, contactPhone, region, address }: InstallValues, before: InstallAddress): InstallAddress {
  const [province, city, area] = region?.value ?? [];
  return {
    ...before,
    contactPerson: textOf(contactPerson),
    contactPhone: textOf(contactPhone),
    address: textOf(address),
    province: province?.label ?? '',
    provinceCode: textOf(province),
    city: city?.label ?? '',
    cityCode: textOf(city),
    area: area?.label ?? '',
    areaCode: textOf(area),
  };
}

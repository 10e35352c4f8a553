import type { CustomerEntry, CustomerType, SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { phoneField } from '@/components/form/phoneField';
import { regexp } from '@/core/regexp';

/** The values of the forms for companies and persons. */
export interface CustomerForm {
  logo?: UploadEntry[];
  companyName?: Chosen<SaleCustomer>;
  concatName?: Choice;
  phone?: Choice;
  /** Province, city and district. */
  region?: { value?: Choice[] };
  address?: Choice;
}

/** Fields for a customer's phone and address. */
export const contactFields: FormField<CustomerForm>[] = [
  { ...phoneField('联系电话', 'phone'), required: true },
  { type: 'city', title: '所在地区', name: 'region', required: true, attr: { placeholder: '请选择所在地区' } },
  { type: 'input', title: '详细地址', name: 'address', required: true, attr: { maxLen: 100 } },
];

/** An existing customer, as the forms hold it. */
export const toForm = ({ logoUrl, companyName, concatName, phone, province, city, area, address }: SaleCustomer) => ({
  logo: logoUrl ? [logoUrl] : [],
  companyName,
  concatName,
  phone,
  region: [province, city, area].filter(Boolean),
  address,
});

/** The stored path of an uploaded logo. */
export const getLogoUrl = (files?: UploadEntry[]): string => filePaths(files)[0] ?? '';

/** A customer as the server takes it. Throws what is wrong. */
export function customerBody(customerType: CustomerType, values: CustomerForm): CustomerEntry {
  const phone = textOf(values.phone);
  if (!regexp.phone.test(phone)) throw '请输入正确的电话格式';
  const [province = '', city = '', area = ''] = (values.region?.value ?? []).map(({ value }) => String(value));
  const { companyName } = values;
  const name = (companyName?.label ?? textOf(companyName)).trim();
  return {
    customerType,
    companyName: name,
    concatName: textOf(values.concatName) || name,
    phone,
    province,
    city,
    area,
    address: textOf(values.address),
    logoUrl: getLogoUrl(values.logo),
    ...(companyName?.companyId && { companyId: companyName.companyId }),
  };
}

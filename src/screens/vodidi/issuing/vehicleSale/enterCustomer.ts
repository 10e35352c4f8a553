import { call } from '@/api/endpoint';
import { account } from '@/api/account';
import type { CustomerEntry } from '@/api/records/saleProjects/saleCustomers';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { phoneField } from '@/components/form/phoneField';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { regexp } from '@/core/regexp';
import { form } from '@/documents/ask';
import { askAndSend } from '@/documents/sendOnce';

interface CustomerForm {
  customerName: Choice;
  concatPeople: Choice;
  phone: Choice;
  /** Province, city and district. */
  address: { value: Choice[] };
  detailAddress: Choice;
}

const rows: FormField<CustomerForm>[] = [
  { type: 'input', title: '客户名称', name: 'customerName', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '联系人', name: 'concatPeople', required: true, attr: { maxLen: 20 } },
  { ...phoneField('联系电话', 'phone'), required: true },
  { type: 'city', title: '所在地区', name: 'address', required: true },
  { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { maxLen: 100 } },
];

function toRecord({ customerName, concatPeople, phone, address, detailAddress }: CustomerForm): CustomerEntry {
  const [province = '', city = '', area = ''] = address.value.map(({ value }) => String(value));
  const [companyName, concatName] = [customerName.value, concatPeople.value];
  return { companyName, concatName, phone: phone.value, province, city, area, address: detailAddress.value };
}

/** Asks for a customer whom the company does not know yet. */
export const enterCustomer = (rel: PermissionRecord): Promise<boolean> =>
  askAndSend(form('新增', rows), (values) => {
    if (!regexp.phone.test(values.phone.value)) throw '请输入正确的电话格式';
    return call(account.crmCompanyAddForCustomer, withRel(toRecord(values), rel));
  });

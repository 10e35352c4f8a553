import { account } from '@/api/account';
import type { CustomerEntry } from '@/api/records/saleProjects/saleCustomers';
import type { Choice, FormField } from '@/components/form/formField';
import { phoneField } from '@/components/form/phoneField';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { regexp } from '@/core/regexp';
import { ask, form } from '@/documents/ask';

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
  if (!regexp.phone.test(phone.value)) throw '请输入正确的电话格式';
  const [province = '', city = '', area = ''] = address.value.map(({ value }) => String(value));
  const [companyName, concatName] = [customerName.value, concatPeople.value];
  return { companyName, concatName, phone: phone.value, province, city, area, address: detailAddress.value };
}

/** Asks for a customer whom the company does not know yet. True once it is saved. */
export const enterCustomer = (rel: PermissionRecord): Promise<boolean> =>
  ask(form('新增', rows), (entered) =>
    waitFor('正在提交中...', async () => account.crmCompanyAddForCustomer(withRel(toRecord(entered), rel))),
  );

import type { TaskLeadEntry } from '@/api/records/crm/taskEntries';
import type { StaffRecord } from '@/api/records/people/staff';
import { staffField } from '@/components/business/staffFields';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { phoneField } from '@/components/form/phoneField';
import { filePaths } from '@/components/form/uploads';
import { regexp } from '@/core/regexp';
import { companyCategory, customerCategories } from '../../customers/kit/categories';
import { industryField, marketField, recommenderField, sourceField } from '../../customers/kit/customerFields';

export interface LeadForm {
  customerName?: Choice;
  customerType?: Choice;
  creditCode?: Choice;
  concatPeople?: Choice;
  phone?: Choice;
  telephone?: Choice;
  source?: Choice;
  recommendPerson?: Choice;
  business?: Choice;
  supermarket?: Choice;
  providerName?: Chosen<StaffRecord>;
  /** Province, city and district. */
  address?: { value?: Choice[] };
  detailAddress?: Choice;
  image?: UploadEntry[];
}

/** The rows for a lead from a task. In some tasks, the user also enters which colleague has recommended the lead. */
export const leadFields =
  (hasProvider: boolean) =>
  ({ customerType }: Partial<LeadForm>): FormField<LeadForm>[] => {
    const isCompany = customerType?.value === companyCategory;
    return [
      { type: 'input', title: '客户名称', name: 'customerName', required: true, attr: { maxLen: 50 } },
      {
        type: 'picker',
        title: '客户类别',
        name: 'customerType',
        required: true,
        attr: { items: customerCategories, placeholder: '请选择客户类别' },
        empties: ['creditCode'],
      },
      {
        type: 'input',
        title: '统一社会信用代码',
        name: 'creditCode',
        isMarked: isCompany,
        disabled: !isCompany,
        attr: { placeholder: isCompany ? '请填写18位代码' : '企业客户填写', maxLen: 18 },
      },
      { type: 'input', title: '联系人', name: 'concatPeople', required: true, attr: { maxLen: 20 } },
      { ...phoneField('手机号', 'phone'), required: true },
      phoneField('公司电话', 'telephone', { placeholder: '例如 0571-88886666' }),
      sourceField(),
      recommenderField(),
      { ...industryField(), required: false },
      marketField(),
      ...(hasProvider ? [{ ...staffField('线索推荐人', 'providerName', { placeholder: '请选择线索推荐人' }), required: false }] : []),
      { type: 'city', title: '地址信息', name: 'address', required: true, attr: { placeholder: '请选择所在地区' } },
      { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { maxLen: 100 } },
      { type: 'upload', title: '公司标志', name: 'image', attr: { fileType: 'image', num: 1 } },
    ];
  };

/** The telephone number. Throws if it is invalid. */
function checkedPhone(entry?: Choice): string {
  const phone = textOf(entry);
  if (!regexp.phone.test(phone)) throw '请输入正确的电话格式';
  return phone;
}

function checkedCode(entry?: Choice): string {
  const code = textOf(entry).toUpperCase();
  if (!code) throw '统一社会信用代码不能为空';
  if (!regexp.creditCode.test(code)) throw '请输入正确的信用代码';
  return code;
}

/** The lead as the server takes it, without the task. Throws what is wrong. */
export function leadEntry(entered: LeadForm): TaskLeadEntry {
  const { customerType, source, business, supermarket, recommendPerson, providerName: provider, address, image } = entered;
  const phone = checkedPhone(entered.phone);
  const isCompany = customerType?.value === companyCategory;
  const socalCode = isCompany && checkedCode(entered.creditCode);
  const companyMobile = textOf(entered.telephone) && checkedPhone(entered.telephone);
  const [province = '', city = '', area = ''] = (address?.value ?? []).map(({ value }) => String(value ?? ''));
  const [logoUrl] = filePaths(image);
  return {
    companyName: textOf(entered.customerName),
    customerType: textOf(customerType),
    source: source?.label ?? '',
    ...(socalCode && { socalCode }),
    concatName: textOf(entered.concatPeople),
    phone,
    ...(companyMobile && { companyMobile }),
    province,
    city,
    area,
    address: textOf(entered.detailAddress),
    industrySubdivision: textOf(business),
    market: textOf(supermarket),
    ...(recommendPerson?.value && { recommendPerson: textOf(recommendPerson) }),
    ...(logoUrl && { logoUrl }),
    ...(provider?.value && {
      providerId: provider.staffId,
      providerName: provider.staffName,
      providerNo: provider.staffNo,
      providerDepartId: provider.departmentId,
      providerDepartName: provider.departmentName,
    }),
  };
}

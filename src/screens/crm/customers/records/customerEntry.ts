import type { CrmCustomerEntry } from '@/api/records/crm/customerRecords';
import type { StaffRecord } from '@/api/records/people/staff';
import { crmCustomer } from '@/api/crmCustomer';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { filePaths } from '@/components/form/uploads';
import { phoneField } from '@/components/form/phoneField';
import { regexp } from '@/core/regexp';
import { introduced } from '@/vocabulary/customerSources';
import { industryField, marketField, recommenderField, sellerField, sourceField } from '../kit/customerFields';

/** The values of the dialogs for new customers. */
export interface CustomerValues {
  /** The name of the category, which is not a code here. */
  category?: Choice;
  customerType?: Choice;
  creditCode?: Choice;
  customerName?: Choice;
  concatPeople?: Choice;
  phone?: Choice;
  supermarket?: Choice;
  business?: Choice;
  source?: Choice;
  recommendPerson?: Choice;
  manager?: Chosen<StaffRecord>;
  /** Province, city and district. */
  address?: { value?: Choice[] };
  detailAddress?: Choice;
  image?: UploadEntry[];
}

const company = '企业客户';
const categories = [company, '个人客户'].map(textChoice);

/** The rows about the customer's identity, which differ between companies and persons. */
const categoryFields = (held: Partial<CustomerValues>): FormField<CustomerValues>[] => {
  const isCompany = held.category?.value === company;
  return [
    {
      type: 'picker',
      title: '客户类别',
      name: 'category',
      required: true,
      attr: { items: categories, placeholder: '请选择客户类别' },
      empties: ['creditCode'],
    },
    {
      ...select(
        '客户身份',
        'customerType',
        'customerIdentityType',
        choices(
          crmCustomer.getIdentityByCustomerType,
          (identity) => identity,
          (identity) => identity,
        ),
      ),
      required: true,
      within: { row: 'category', as: 'crmCustomerType', isNeeded: true },
    },
    {
      type: 'input',
      title: '信用代码',
      name: 'creditCode',
      required: isCompany,
      disabled: !isCompany,
      attr: { placeholder: isCompany ? '请输入' : '企业客户填写', maxLen: 18 },
    },
  ];
};

/** The rows about the customer's place, business and supervisor. */
const commonFields = (held: Partial<CustomerValues>): FormField<CustomerValues>[] => {
  const isIntroduced = held.source?.value === introduced;
  const recommender = recommenderField();
  return [
    { type: 'input', title: '客户名称', name: 'customerName', required: true, attr: { placeholder: '请输入', maxLen: 50 } },
    { type: 'input', title: '联系人', name: 'concatPeople', required: true, attr: { placeholder: '请输入', maxLen: 20 } },
    { ...phoneField('联系方式', 'phone', { placeholder: '请输入' }), required: true },
    marketField(),
    industryField(),
    { ...sourceField(), empties: ['recommendPerson'] },
    {
      ...recommender,
      disabled: !isIntroduced,
      attr: { ...recommender.attr, placeholder: isIntroduced ? '请选择推荐人' : '来源为客户介绍时选择' },
    },
    { ...sellerField(), required: false },
    { type: 'city', title: '所在地区', name: 'address', required: true, attr: { placeholder: '请选择所在地区' } },
    { type: 'input', title: '详细地址', name: 'detailAddress', required: true, attr: { placeholder: '请输入', maxLen: 100 } },
    { type: 'upload', title: '图片', name: 'image', attr: { fileType: 'image', num: 1 } },
  ];
};

/** The fields for a new company. */
export const companyFields =
  () =>
  (held: Partial<CustomerValues>): FormField<CustomerValues>[] =>
    commonFields(held);

/** The fields for a new customer, company or person. */
export const customerFields =
  () =>
  (held: Partial<CustomerValues>): FormField<CustomerValues>[] => [...categoryFields(held), ...commonFields(held)];

/** A new customer as the server takes it. Throws what is wrong. */
export function customerEntry(values: CustomerValues): CrmCustomerEntry {
  const { category, customerType, manager } = values;
  const phone = textOf(values.phone);
  if (!regexp.phone.test(phone)) throw '请输入正确的电话格式';
  const creditCode = textOf(values.creditCode).toUpperCase();
  if (creditCode && !regexp.creditCode.test(creditCode)) throw '请输入正确的信用代码';
  const [province = '', city = '', area = ''] = (values.address?.value ?? []).map(({ value }) => String(value ?? ''));
  return {
    ...(category && { customerType: category.value === company ? 'COMPANY_CUSTOMER' : 'SELF_CUSTOMER' }),
    ...(customerType && { customerIdentityType: textOf(customerType) }),
    ...(creditCode && { creditCode }),
    companyName: textOf(values.customerName),
    concatName: textOf(values.concatPeople),
    phone,
    province,
    city,
    area,
    address: textOf(values.detailAddress),
    logoUrl: filePaths(values.image)[0] ?? '',
    industrySubdivision: textOf(values.business),
    market: textOf(values.supermarket),
    source: textOf(values.source),
    ...(values.recommendPerson?.value && { recommendPerson: textOf(values.recommendPerson) }),
    saleSupervisor: manager?.staffName ?? '',
    saleSupervisorCode: manager?.staffNo ?? '',
    saleSupervisorId: manager?.staffId ?? '',
    saleSupervisorDepartId: manager?.departmentId ?? '',
    saleSupervisorDepartName: manager?.departmentName ?? '',
    saleSupervisorPhone: manager?.phone ?? '',
  };
}

import React from 'react';
import { crmCustomer } from '@/api/crmCustomer';
import type { CrmCustomer } from '@/api/records/crm/customers';
import type { LeadEntry, SentSupervisor } from '@/api/records/crm/leads';
import { textOf } from '@/components/form/entries';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { phoneField } from '@/components/form/phoneField';
import { KtDialog } from '@/components/form/KtDialog';
import { regexp } from '@/core/regexp';
import type { Asked, Question } from '@/documents/ask';
import { introduced } from '@/vocabulary/customerSources';
import { companyCategory as company, customerCategories } from '../kit/categories';
import { EnteredPlace } from '../kit/CustomerCard';
import { industryField, marketField, recommenderField, sellerField, sourceField } from '../kit/customerFields';

/** A person of the sales departments, as the look-up gives them. */
export type Seller = Chosen<{ staffId: string; staffName: string | null; staffNo: string | null; phone: string | null }>;

export const supervisorOf = ({ staffName, staffId, staffNo, phone }: Seller = {}): SentSupervisor =>
  staffId
    ? { saleSupervisor: staffName ?? '', saleSupervisorId: staffId, saleSupervisorCode: staffNo ?? '', saleSupervisorPhone: phone ?? '' }
    : {};

export interface LeadForm {
  customerType?: Choice;
  clientType?: Choice;
  companyName?: Choice;
  creditCode?: Choice;
  concatName?: Choice;
  phone?: Choice;
  source?: Choice;
  recommendPerson?: Choice;
  business?: Choice;
  supermarket?: Choice;
  manager?: Seller;
  /** Province, city and district. */
  region?: { value?: Choice[] };
  address?: Choice;
}

/** The rows for a lead. Some only belong to one category or to one source. */
export function leadFields({ customerType, source }: Partial<LeadForm>): FormField<LeadForm>[] {
  const isCompany = customerType?.value === company;
  const identities = choices(
    crmCustomer.getIdentityByCustomerType,
    (name) => name,
    (name) => name,
    { crmCustomerType: customerType?.label },
  );
  const recommender = recommenderField();
  return [
    {
      type: 'picker',
      title: '客户类别',
      name: 'customerType',
      required: true,
      attr: { items: customerCategories },
      empties: ['clientType', 'creditCode'],
    },
    {
      ...select('客户类型', 'clientType', 'customerIdentityType', identities),
      required: true,
      waitsFor: !customerType?.value && '客户类别',
    },
    { type: 'input', title: '客户名称', name: 'companyName', required: true, attr: { maxLen: 50 } },
    {
      type: 'input',
      title: '统一社会信用代码',
      name: 'creditCode',
      required: isCompany,
      disabled: !isCompany,
      attr: { placeholder: isCompany ? '请填写统一社会信用代码' : '企业客户填写', maxLen: 18 },
    },
    { type: 'input', title: '联系人', name: 'concatName', required: true, attr: { maxLen: 20 } },
    { ...phoneField('联系电话', 'phone'), required: true },
    { ...sourceField(), empties: ['recommendPerson'] },
    source?.value === introduced ? recommender : { ...recommender, disabled: true, attr: { placeholder: '来源为客户介绍时选择' } },
    industryField(),
    marketField(),
    { ...sellerField(), required: false },
    { type: 'city', title: '所在地区', name: 'region', required: true, attr: { placeholder: '请选择所在地区' } },
    { type: 'input', title: '详细地址', name: 'address', required: true, attr: { maxLen: 100 } },
  ];
}

const codesOf = ({ region }: Partial<LeadForm>): string[] => (region?.value ?? []).map(({ value }) => String(value));

const placeOf = (held: Partial<LeadForm>): CrmCustomer => {
  const [province, city, area] = codesOf(held);
  return { province, city, area, address: textOf(held.address) };
};

/** Asks for a new lead. */
export const askForLead = (): Question<LeadForm> => (asked: Asked<LeadForm>) => (
  <KtDialog<LeadForm>
    {...asked}
    title="新增线索"
    list={(held) => leadFields(held)}
    below={(held) => <EnteredPlace customer={placeOf(held)} />}
  />
);

/** A lead as the server takes it. Throws what is wrong. */
export function leadOf(entered: LeadForm): LeadEntry {
  const { customerType, clientType, companyName, creditCode, concatName, source, recommendPerson, business, supermarket, manager } =
    entered;
  const phone = textOf(entered.phone);
  if (!regexp.phone.test(phone)) throw '请输入正确的电话格式';
  const isCompany = customerType?.value === company;
  const code = textOf(creditCode).toUpperCase();
  if (isCompany && !regexp.creditCode.test(code)) throw '请输入正确的统一社会信用代码';
  const [province = '', city = '', area = ''] = codesOf(entered);
  return {
    customerType: customerType?.value,
    clientType: clientType?.value,
    companyName: textOf(companyName),
    ...(isCompany && { creditCode: code }),
    concatName: textOf(concatName),
    phone,
    province,
    city,
    area,
    address: textOf(entered.address),
    industrySubdivision: business?.value,
    market: supermarket?.value ?? '',
    source: source?.value,
    ...(recommendPerson?.value && { recommendPerson: recommendPerson.value }),
    ...supervisorOf(manager),
  };
}

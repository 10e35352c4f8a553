import React from 'react';
import { account } from '@/api/account';
import { crmCustomer } from '@/api/crmCustomer';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import type { CustomerStaffRole, DefinedCustomer } from '@/api/records/crm/customerRecords';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtTextList } from '@/components/card/KtTextList';
import { knownText, textChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, select } from '@/components/form/lookup';
import { loadRegions } from '@/core/regions';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { type BodyProps, type Fact, type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { adding } from '@/documents/usual';
import { categoryOf, CustomerCard, EnteredPlace, phoneText, sourceText } from '../kit/CustomerCard';
import { supervisorFact } from '../kit/saleManager';
import { Classification, customerDetail, type CustomerDetail } from './customerDetail';
import { companyFields, customerEntry, customerFields, type CustomerValues } from './customerEntry';

const customerSearch = (look: typeof crmCustomer.getCustomerPageDown): FormField[] => [
  select('客户名称', 'companyId', 'companyName', choices(look, 'companyName', 'companyId')),
];

const basicFacts = (customer: DefinedCustomer): Fact[] => [
  ['客户类别', categoryOf(customer)],
  ['联系人', customer.concatName],
  ['联系方式', phoneText(customer.phone)],
  ['来源', sourceText(customer)],
  ['推荐人', customer.recommendPerson],
  supervisorFact(customer, { hasFormer: true }),
  ['行业细分', customer.industrySubdivision],
  ['所在市场', customer.market],
  ['添加日期', unit.formatDate(customer.createDate, 'YYYY.MM.DD')],
];

const owner = ({ companyName, logoUrl, createDate }: DefinedCustomer) => ({
  company: { name: companyName, avatar: logoUrl, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
});

const contactFacts = ({ concatName, phone }: DefinedCustomer): Fact[] => [
  ['联系人', concatName],
  ['联系方式', phoneText(phone)],
];

// Customers of both categories

const placeOf = ({ address, detailAddress }: Partial<CustomerValues>): DefinedCustomer => {
  const [province, city, area] = (address?.value ?? []).map(({ value }: Choice) => String(value));
  return { province, city, area, address: detailAddress?.value };
};

const addCustomer = adding({
  needed: 'never',
  ask: () => form<CustomerValues>('新增客户', customerFields(), undefined, (held) => <EnteredPlace customer={placeOf(held)} />),
  send: (values) => call(account.crmCompanyAddForCustomer, customerEntry(values)),
});

const CustomerBody = ({ doc }: BodyProps<CustomerDetail>): React.ReactNode => (
  <>
    <CustomerCard customer={doc} facts={basicFacts(doc)} />
    <Classification customer={doc} />
  </>
);

/** 客户基本信息 */
export const basicInfo: Kind = {
  title: '客户基本信息',
  detailTitle: '详情',
  add: addCustomer,
  prepare: () => loadRegions(),
  tabs: [
    tab<CustomerDetail>({
      title: '客户基本信息',
      list: call(crmCustomerVisit.getCrmCompanyPage, {}),
      search: () => customerSearch(crmCustomer.getCustomerPageDown),
      detail: customerDetail,
      owner,
      facts: (customer) => [['客户类别', categoryOf(customer)], ...contactFacts(customer)],
      Body: CustomerBody,
    }),
  ],
};

// Companies, with their classification and the people who serve them

const addCompany = adding({
  needed: 'never',
  ask: () => form<CustomerValues>('新增企业客户', companyFields()),
  send: (values) => call(account.crmCompanyAddForCustomer, { ...customerEntry(values), customerType: 'COMPANY_CUSTOMER' }),
});

interface Definition {
  crmCustomerType?: Choice;
  customerIdentityType?: Choice;
}

const define = operation({
  point: '新增',
  needed: 'never',
  title: '定义',
  stays: true,
  overwrites: true,
  ask: ({ crmCustomerType, customerIdentityType }: CustomerDetail) => {
    const identities = choices(
      crmCustomerVisit.getCustomerIdentityTypeAll,
      (identity) => identity,
      (identity) => identity,
    );
    return form<Definition>(
      '定义',
      [
        {
          ...select(
            '客户类型',
            'crmCustomerType',
            'crmCustomerType',
            choices(crmCustomerVisit.getCustomerType, 'crmCustomerType', 'crmCustomerType'),
          ),
          required: true,
        },
        {
          ...select('客户身份', 'customerIdentityType', 'customerIdentityType', identities),
          required: true,
          within: { row: 'crmCustomerType', as: 'crmCustomerType', isNeeded: true },
        },
      ],
      { crmCustomerType: knownText(crmCustomerType), customerIdentityType: knownText(customerIdentityType) },
    );
  },
  send: ({ crmCompanyId }, { crmCustomerType, customerIdentityType }) =>
    call(crmCustomerVisit.updateCrmCompanyByCrmid, {
      crmCompanyId,
      crmCustomerType: crmCustomerType?.value,
      customerIdentityType: customerIdentityType?.value,
      definitionFlag: 'DEFINITION',
    }),
});

const roles = ['销售', '客服', '技术支持', '项目负责人'].map(textChoice);

const changeRole = operation({
  point: '新增',
  needed: 'never',
  title: '修改',
  stays: true,
  ask: ({ businessRoleType }: CustomerStaffRole) =>
    form<{ role?: Choice }>('修改', [{ type: 'picker', title: '业务角色', name: 'role', required: true, attr: { items: roles } }], {
      role: knownText(businessRoleType),
    }),
  send: ({ staffId, staffRoleId }, { role }) =>
    call(crmCustomerVisit.updateCustomerStaffRoleByid, { staffId, staffRoleId, businessRoleType: role?.value }),
});

function CompanyBody({ doc, page }: BodyProps<CustomerDetail>): React.ReactNode {
  const { companyName, logoUrl, phone, staff } = doc;
  const serving = staff?.[0]?.customerStaffRoleDTOS ?? [];
  return (
    <>
      <KtDetailHeader type="company" staff={{ com: { name: companyName, avatar: logoUrl, tel: phone } }} />
      <KtTextList title="基本信息" list={basicFacts(doc).map(toRow)} />
      <Classification customer={doc} />
      {serving.length > 0 && (
        <KtTextList
          title="服务人员"
          list={serving.map((person) =>
            toRow({ label: person.staffName ?? '-', value: person.businessRoleType, ...changedBy(changeRole, person, page) }),
          )}
        />
      )}
    </>
  );
}

/** 企业客户 */
export const companies: Kind = {
  title: '企业客户',
  detailTitle: '详情',
  add: addCompany,
  tabs: [
    tab<CustomerDetail>({
      title: '企业客户',
      list: call(crmCustomerVisit.getCrmCompanyPage, { customerType: 'COMPANY_CUSTOMER' }),
      search: () => customerSearch(crmCustomer.getCrmCustomerListDown),
      detail: customerDetail,
      owner,
      facts: (customer) => [['客户类型', customer.crmCustomerType], ['客户身份', customer.customerIdentityType], ...contactFacts(customer)],
      operations: [define],
      Body: CompanyBody,
    }),
  ],
};

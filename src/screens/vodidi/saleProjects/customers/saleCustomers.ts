import { account } from '@/api/account';
import { call } from '@/api/endpoint';
import type { CustomerState, CustomerType, SaleCustomer } from '@/api/records/saleProjects/saleCustomers';
import type { FormField } from '@/components/form/formField';
import { phoneField } from '@/components/form/phoneField';
import type { Choice } from '@/components/picker/choice';
import { regionNames, loadRegions } from '@/core/regions';
import { unit } from '@/core/unit';
import { dialog, form, type Question } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation, type Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { CompanyDialog } from './CompanyDialog';
import { contactFields, customerBody, type CustomerForm, toForm } from './customerForm';
import { strangerPicker } from './strangerPicker';

/** The settings in which companies and persons differ. */
interface Buyers {
  customerType: CustomerType;
  subject: string;
  title: string;
  /** Asks for a new customer, or for changes to an existing one. */
  enter: (page: Page, customer?: SaleCustomer) => Question<CustomerForm>;
  others?: Kind['others'];
}

const switching = (point: '停用' | '启用', status: CustomerState) =>
  operation({
    point,
    type: status === 'DISABLE' ? 'white' : undefined,
    ask: `您确认要${point}吗?`,
    send: ({ companyId }: SaleCustomer) => call(account.crmCompanySwitchForCustomer, { companyIds: [companyId], status }),
  });

const search: FormField[] = [{ type: 'input', title: '名称', name: 'companyName' }, phoneField('联系电话', 'phone')];

const place = ({ province, city, area, address }: SaleCustomer): string => [...regionNames(province, city, area), address].join('');

function buyers({ customerType, subject, title, enter, others }: Buyers): Kind<SaleCustomer> {
  const isCompany = customerType === 'COMPANY_CUSTOMER';

  const add = adding({
    ask: (page) => enter(page),
    send: (values) => call(account.crmCompanyAddForCustomer, customerBody(customerType, values)),
  });

  const edit = editing({
    point: ['修改', '编辑'],
    ask: (customer: SaleCustomer, page) => enter(page, customer),
    send: ({ companyId }, values) => call(account.crmCompanyUpdateForCustomer, { ...customerBody(customerType, values), companyId }),
  });

  const inState = (name: string, status: CustomerState, operations: Operation<SaleCustomer>[]) =>
    tab({
      title: name,
      value: status,
      list: call(account.crmCompanyPageForCustomer, { customerType, status }),
      detail: ({ companyId }) => call(account.crmCompanyDetailForCustomer, { companyId }),
      search: () => search,
      owner: ({ companyName, logoUrl, createDate }) => ({
        company: { name: companyName, avatar: logoUrl, date: unit.formatDate(createDate) },
      }),
      facts: (customer) => [
        ...(isCompany ? [['联系人', customer.concatName] as [string, typeof customer.concatName]] : []),
        ['联系电话', customer.phone],
        ['地址', place(customer)],
      ],
      onDetail: {
        owner: ({ companyName, logoUrl, createDate, phone }) => ({
          company: { name: companyName, avatar: logoUrl, date: unit.formatDate(createDate), tel: phone },
        }),
      },
      showsRow: true,
      operations,
    });

  return {
    title,
    detailTitle: `${title}详情`,
    subject: { value: subject },
    add,
    others,
    prepare: () => loadRegions(),
    stateName: 'status',
    tabs: [inState('已启用', 'ENABLE', [switching('停用', 'DISABLE'), edit]), inState('已停用', 'DISABLE', [switching('启用', 'ENABLE')])],
  };
}

const importFields = (): FormField<{ companies?: { value: Choice[] } }>[] => [
  {
    type: 'select',
    title: '公司名称',
    name: 'companies',
    required: true,
    attr: { ...strangerPicker(), placeholder: '请选择公司名称', multiple: true },
  },
];

/** Takes over companies that are on the platform, several at once. */
const importCompanies = adding({
  point: '导入',
  ask: () => form('导入', importFields()),
  send: ({ companies }) => call(account.crmCompanyImportForCustomer, { companyIds: (companies?.value ?? []).map(({ value }) => value) }),
});

const personFields: FormField<CustomerForm>[] = [
  { type: 'input', title: '姓名', name: 'companyName', required: true, attr: { maxLen: 20 } },
  ...contactFields,
];

export const saleCustomers: Kind<SaleCustomer>[] = [
  buyers({
    customerType: 'COMPANY_CUSTOMER',
    subject: 'company',
    title: '客户公司',
    enter: ({ permissions }, company) => dialog(CompanyDialog, { company, rel: permissions.perSearchRel }),
    others: [{ ...importCompanies, icon: 'download' }],
  }),
  buyers({
    customerType: 'SELF_CUSTOMER',
    subject: 'person',
    title: '客户个人',
    enter: (_page, person) => form(person ? '修改' : '新增', personFields, person && toForm(person)),
  }),
];

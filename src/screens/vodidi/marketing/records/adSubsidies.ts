import { call } from '@/api/endpoint';
import type { AdSubsidy, AdSubsidyEntry, SubsidyState } from '@/api/records/marketing/subsidies';
import { vodidiSale } from '@/api/vodidiSale';
import { labelOf, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { knownCurrency } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { form } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import {
  customerField,
  type CustomerForm,
  customerOf,
  getBasePolicyCustomerInfo,
  moneyField,
  namedCustomer,
  recordTab,
} from './customerRecords';

interface SubsidyForm extends CustomerForm {
  type?: Choice;
  subsidy?: Choice;
  money?: Choice;
}

const categories = [
  { label: '广告费-户外广告费', value: 'AFHWGGF' },
  { label: '广告费-店面装修费', value: 'AFDMZXF' },
  { label: '广告费-门头制造费', value: 'AFMTZZF' },
  { label: '其它', value: 'OTHER' },
];
const ways = [{ label: '割账', value: 'GZ' }];

const editList = (): FormField<SubsidyForm>[] => [
  customerField(getBasePolicyCustomerInfo()),
  { type: 'picker', title: '类别', name: 'type', required: true, attr: { items: categories } },
  { type: 'picker', title: '补贴方式', name: 'subsidy', required: true, attr: { items: ways } },
  moneyField('金额', 'money'),
];

const subsidyBody = ({ type, subsidy, money, ...values }: SubsidyForm): AdSubsidyEntry => ({
  ...customerOf(values),
  type: type?.value as string,
  subsidy: subsidy?.value as string,
  money: textOf(money),
});

const add = adding({ ask: () => form('新增', editList()), send: (values) => call(vodidiSale.saveAdSubsidy, subsidyBody(values)) });

const edit = editing({
  ask: (subsidy: AdSubsidy) => form('修改', editList(), { ...subsidy, customerName: namedCustomer(subsidy) }),
  send: ({ id }, values) => call(vodidiSale.updateAdSubsidy, { ...subsidyBody(values), id }),
});

const inState = (title: string, state: SubsidyState) =>
  tab({
    title,
    value: state,
    list: call(vodidiSale.getAdSubsidyPage, { tabValue: state }),
    detail: ({ billNo, dispatchNo }) => call(vodidiSale.getAdSubsidyDetail, { billNo: billNo ?? dispatchNo }),
    ...recordTab,
    facts: ({ billNo, type, subsidy, money }) => [
      { label: '单号', value: billNo, type: 'orderName' },
      ['类别', labelOf(categories, type)],
      ['补贴方式', labelOf(ways, subsidy)],
      ['金额', knownCurrency(money)],
    ],
    approvals: ({ billNo }) => ({ billNo, approvalType: 'AD_SUBSIDY_APPROVE' }),
  });

/** Subsidies that customers get for advertising. */
export const adSubsidies = approvedKind({
  title: '广告补贴',
  detailTitle: '详情',
  tabs: [
    inState('待提交', 'Wait_Submit'),
    inState('待审批', 'Wait_Audit'),
    inState('已批准', 'Already_Ratify'),
    inState('已失效', 'Already_Fail'),
  ],
  stateName: 'tabValue',
  states: { entered: ['Wait_Submit'], waiting: 'Wait_Audit', passed: 'Already_Ratify', failed: 'Already_Fail' },
  canReject: true,
  steps: { submit: { ask: '您确认要提交吗？' } },
  add,
  edit,
  submit: ({ id }, { pageId }) => call(vodidiSale.submitAdSubsidy, { id, moduleId: pageId }),
  cancel: ({ id }) => call(vodidiSale.cancelAdSubsidy, { id }),
  approve: ({ id }, { result, remark }) => call(vodidiSale.approveAdSubsidy, { id, auditState: result, approvalRemark: remark }),
  remove: ({ id }) => call(vodidiSale.deleteAdSubsidy, { id }),
});

import { call } from '@/api/endpoint';
import type { AdSubsidy, AdSubsidyEntry, SubsidyState } from '@/api/records/marketing/subsidies';
import { vodidiSale } from '@/api/vodidiSale';
import { labelOf } from '@/components/form/entries';
import type { Choice, FormField } from '@/components/form/formField';
import { getBtnBusAuth, type PermissionRecord } from '@/components/page/permissions';
import { approval, form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { moneyOf } from '../moneyOf';
import {
  customerField,
  type CustomerForm,
  customerOf,
  getBasePolicyCustomerInfo,
  inYuan,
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

const editList = (rel: PermissionRecord): FormField<SubsidyForm>[] => [
  customerField(getBasePolicyCustomerInfo(rel)),
  { type: 'picker', title: '类别', name: 'type', required: true, attr: { placeholder: '请选择', items: categories } },
  { type: 'picker', title: '补贴方式', name: 'subsidy', required: true, attr: { placeholder: '请选择', items: ways } },
  moneyField('金额', 'money'),
];

const subsidyBody = ({ type, subsidy, money, ...values }: SubsidyForm): AdSubsidyEntry => ({
  ...customerOf(values),
  ...{ type: type?.value as string, subsidy: subsidy?.value as string, money: moneyOf('金额', money) },
});

const add = operation({
  point: '新增',
  ask: (_nothing: undefined, { permissions }) => form('新增', editList(permissions.perSearchRel)),
  send: (_nothing, values) => call(vodidiSale.saveAdSubsidy, subsidyBody(values)),
});

const edit = operation({
  point: '修改',
  stays: true,
  ask: (subsidy: AdSubsidy, { permissions }) =>
    form('修改', editList(permissions.perSearchRel), { ...subsidy, customerName: namedCustomer(subsidy) }),
  send: ({ id }, values) => call(vodidiSale.updateAdSubsidy, { ...subsidyBody(values), id }),
});

const submit = operation({
  ...submitting,
  ask: '您确认要提交吗？',
  send: ({ id }: AdSubsidy, _answer, { pageId }) => call(vodidiSale.submitAdSubsidy, { id, moduleId: pageId }),
});

const approve = operation({
  ...approving,
  allows: (subsidy: AdSubsidy) => !getBtnBusAuth(subsidy).approvalDisabled,
  ask: () => approval({ canReject: true }),
  send: ({ id }, { result, remark }) => call(vodidiSale.approveAdSubsidy, { id, auditState: result, approvalRemark: remark }),
});

const cancel = operation({
  ...cancelling,
  allows: (subsidy: AdSubsidy) => !getBtnBusAuth(subsidy).cancelDisabled,
  send: ({ id }) => call(vodidiSale.cancelAdSubsidy, { id }),
});

const remove = operation({ ...deleting, send: ({ id }: AdSubsidy) => call(vodidiSale.deleteAdSubsidy, { id }) });

const inState = (title: string, state: SubsidyState, operations: Operation<AdSubsidy>[]) =>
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
      ['金额', inYuan(money)],
    ],
    approvals: ({ billNo }) => ({ billNo, approvalType: 'AD_SUBSIDY_APPROVE' }),
    operations,
  });

/** What customers get for advertising. */
export const adSubsidies: Kind<AdSubsidy> = {
  title: '广告补贴',
  detailTitle: '详情',
  add,
  stateOf: ({ tabValue }, route) => tabValue ?? route.tabValue ?? route.auditState,
  tabs: [
    inState('待提交', 'Wait_Submit', [cancel, edit, submit]),
    inState('待审批', 'Wait_Audit', [cancel, approve]),
    inState('已批准', 'Already_Ratify', []),
    inState('已失效', 'Already_Fail', [remove]),
  ],
};

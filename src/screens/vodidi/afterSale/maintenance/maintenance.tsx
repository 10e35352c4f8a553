import React from 'react';
import type { Repair, RepairEntry, RepairState } from '@/api/records/afterSale/afterSale';
import { call } from '@/api/endpoint';
import { vodidiOrder } from '@/api/vodidiOrder';
import { namedChoice, knownText, textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { LinesTable } from '@/components/form/LinesTable';
import { periodField } from '@/components/form/periodField';
import { REJECT } from '@/components/page/approvalRows';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind, onceSigned } from '@/documents/approvedKind';
import { dialog, form } from '@/documents/ask';
import { customerOwner } from '@/documents/owners';
import { type Fact, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { productPicker } from '@/orders/tradeFields';
import { companyField } from '../../saleProjects/project/choiceFields';
import { checkPlan, defining, listedPlan, termsFact } from '../kit/instalments';
import { dispatchedColumns, partColumns } from '../kit/serviceTables';
import { DispatchDialog } from './DispatchDialog';

type RepairForm = { [Name in 'customerName' | 'productName' | 'faultName' | 'urgency' | 'faultDescribe']?: Choice };

const faults = ['无法启动', '异常响声', '漏水漏油', '部件损坏', '运行不稳定'].map(textChoice);
const urgencies = ['一般', '紧急', '非常紧急'].map(textChoice);

const fields = (): FormField<RepairForm>[] => [
  { ...companyField('customerName'), required: true },
  { type: 'select', title: '产品名称', name: 'productName', required: true, attr: { ...productPicker(), placeholder: '请选择产品' } },
  {
    type: 'select',
    title: '故障名称',
    name: 'faultName',
    required: true,
    attr: { list: faults, showAdd: true, placeholder: '请选择或输入故障' },
  },
  { type: 'picker', title: '紧急程度', name: 'urgency', required: true, attr: { items: urgencies } },
  { type: 'input', title: '故障描述', name: 'faultDescribe', required: true, attr: { numberOfLines: 3 } },
];

const repairBody = ({ customerName, productName, faultName, urgency, faultDescribe }: RepairForm, moduleId: number): RepairEntry => ({
  customerId: customerName?.value,
  customerName: customerName?.label ?? '',
  productId: productName?.value,
  productName: productName?.label ?? '',
  faultName: faultName?.label ?? '',
  urgency: urgency?.value ?? '',
  faultDescribe: textOf(faultDescribe),
  moduleId,
});

const add = adding({
  needed: 'never',
  ask: () => form('新增', fields()),
  send: (values, { pageId }) => call(vodidiOrder.maintenanceSave, repairBody(values, pageId)),
});

const edit = editing({
  type: 'white',
  ask: ({ customerName, customerId, productName, productId, faultName, urgency, faultDescribe }: Repair) =>
    form('修改', fields(), {
      customerName: namedChoice(customerName, customerId),
      productName: namedChoice(productName, productId),
      faultName: knownText(faultName),
      urgency: knownText(urgency),
      faultDescribe,
    }),
  send: ({ id }, values, { pageId }) => call(vodidiOrder.maintenanceUpdate, { ...repairBody(values, pageId), id }),
});

const numbersOf = ({ approveNo }: Repair) => ({ approveNoList: [approveNo] });

const dispatch = operation({
  point: switchPoints,
  title: '派工',
  ask: () => dialog(DispatchDialog, {}),
  send: ({ approveNo }: Repair, entered) => call(vodidiOrder.maintenanceDispatch, { ...entered, approveNo }),
});

const define = defining(listedPlan, '修改');

const search: FormField[] = [{ type: 'input', title: '客户名称', name: 'customerName' }, periodField];

const productFacts = ({ approveNo, productName, faultName }: Repair): Fact[] => [
  ['申请单号', approveNo],
  ['产品名称', productName],
  ['故障名称', faultName],
];

const faultFacts = (repair: Repair): Fact[] => [...productFacts(repair), ['紧急程度', repair.urgency], ['故障描述', repair.faultDescribe]];

const timeFacts = ({ startDate, endDate }: Repair): Fact[] =>
  startDate ? [['计划服务时间', `${unit.formatDate(startDate)} ~ ${unit.formatDate(endDate)}`]] : [];

/** Once somebody is sent, it counts when they come, and who. */
const visitFacts = (repair: Repair): Fact[] => [
  ...productFacts(repair),
  ...timeFacts(repair),
  ['维修人员', (repair.maintenanceDispatchList ?? []).map(({ staffName }) => staffName).join('、')],
];

/** The people who do the repair, and their parts. */
const Dispatch = ({ doc: { maintenanceDispatchList, sparePartsList } }: { doc: Repair }): React.ReactNode => (
  <>
    <LinesTable title="派工信息" columns={dispatchedColumns} lines={maintenanceDispatchList ?? []} />
    <LinesTable title="零配件信息" columns={partColumns} lines={sparePartsList ?? []} />
  </>
);

const inState = (title: string, state: RepairState) =>
  tab({
    title,
    value: state,
    list: call(vodidiOrder.maintenancePage, { businessStatus: state }),
    detail: ({ approveNo, dispatchNo }) => call(vodidiOrder.maintenanceDetail, { approveNo: approveNo ?? dispatchNo }),
    search: () => search,
    owner: ({ customerName, createDate }) => customerOwner(customerName, createDate),
    facts: faultFacts,
    onDetail: {
      headFacts: faultFacts,
      Extra: Dispatch,
      facts: (repair, page) => [...timeFacts(repair), ...(repair.payTerm ? [termsFact(repair, page, define)] : [])],
    },
    approvals: ({ approveNo }) => ({ billNo: approveNo, approvalType: 'AFTER_SALE_MAINTENANCE' }),
    showsRow: true,
  });

/** Repairs of products at customers, until somebody is sent. */
export const repairs = approvedKind({
  title: '售后维修服务',
  detailTitle: '详情',
  subject: { value: 'AFTER_SALE_MAINTENANCE', approvalType: 'AFTER_SALE_MAINTENANCE' },
  tabs: [
    inState('待提交', 'Wait_Submit'),
    { ...inState('待修改', 'Wait_Edit'), holds: ['Wait_Edit', REJECT] },
    inState('待审批', 'Wait_Approval'),
    inState('待派工', 'Approved'),
    { ...inState('已派工', 'DISPATCHED'), facts: visitFacts },
    inState('已失效', 'Already_Fail'),
  ],
  stateName: 'businessStatus',
  states: { entered: ['Wait_Submit', 'Wait_Edit'], waiting: 'Wait_Approval', passed: 'Approved', failed: 'Already_Fail' },
  canReject: true,
  steps: {
    submit: { ask: '您确认要提交吗？' },
    cancel: { point: switchPoints },
    approve: { point: switchPoints, done: '审批成功' },
    remove: onceSigned,
  },
  add,
  edit,
  submit: (repair, { pageId }) => {
    checkPlan(repair);
    return call(vodidiOrder.maintenanceSubmit, { ...numbersOf(repair), moduleId: pageId });
  },
  // The server expects the tab in which the user has seen the report, and not the report's own state.
  cancel: ({ approveNo }, { tab: seen }) =>
    call(vodidiOrder.maintenanceCancel, { approveNo, businessStatus: seen?.value as RepairState | undefined }),
  approve: (repair, { next, remark }) =>
    call(vodidiOrder.maintenanceApproval, { ...numbersOf(repair), businessStatus: next, approvalRemark: remark }),
  remove: (repair) => call(vodidiOrder.maintenanceCancel, numbersOf(repair)),
  operations: ({ cancel }) => ({ Approved: [cancel, dispatch], DISPATCHED: [cancel] }),
});

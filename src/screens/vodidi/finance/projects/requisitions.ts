import { call } from '@/api/endpoint';
import type { ProjectRequisition, RequisitionRecord, RequisitionState } from '@/api/records/finance/projectRequisitions';
import { vodidiFixedAssets } from '@/api/vodidiFixedAssets';
import { departmentField } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { getDistinctProductName, getUnitName } from '@/core/productTexts';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { foundBy } from '@/documents/tabsByState';
import { adding, editing } from '@/documents/usual';
import { materialLine, RequisitionDialog } from './RequisitionDialog';
import { toBody } from './requisitionLines';

const { collar: api } = vodidiFixedAssets;

const search = (receiveStatus: RequisitionState) => (): FormField[] => {
  const materials = choices(api.goodsMessageDownShowPage, getDistinctProductName, 'productId', { receiveStatus });
  return [
    choiceField('物料信息', 'materielName', 'selectName', materials, { placeholder: '请选择' }),
    departmentField('部门', 'departmentName'),
    periodField,
  ];
};

/** Adds the head of each requisition, which names its author and its state. */
const withHead = (found: RequisitionRecord[]): Promise<ProjectRequisition[]> =>
  withMakers(found.map((record) => ({ ...record, ...record.receiveInfo })));

const inState = (title: string, receiveStatus: RequisitionState) =>
  tab<ProjectRequisition>({
    title,
    value: receiveStatus,
    list: call(api.findReceivePage, { receiveStatus }),
    complete: withHead,
    search: search(receiveStatus),
    searchNames: { materielName: 'productId', departmentName: 'departmentId' },
    detail: foundBy<ProjectRequisition>((named) => call(api.findReceivePage, named), 'receiveId', 'receiveNo'),
    approvals: ({ receiveNo }) => ({ billNo: receiveNo, approvalType: 'projectReceive' }),
    owner: makerOf,
    lines: ({ goodsList }) =>
      (goodsList ?? []).map((line) => ({ ...materialLine(line), quantity: `${line.planNum ?? '--'}${getUnitName(line)}` })),
    facts: ({ receiveNo, comeNo, departmentName, userName }) => [
      ['领料单号', receiveNo],
      ['项目单号', comeNo],
      ['领用部门', departmentName],
      ['领用人', userName],
    ],
  });

const key = ({ receiveId }: ProjectRequisition, { pageId }: Page) => ({ receiveId, pageId });

/** Material that is drawn for projects. */
export const requisitions = approvedKind({
  title: '工程领料',
  pageId: 1773,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('已驳回', 'ALREADY_REJECT'),
    inState('待审批', 'WAIT'),
    inState('已领料', 'CONFIRM'),
    inState('已取消', 'CANCEL'),
  ],
  stateName: 'receiveStatus',
  states: { waiting: 'WAIT', passed: 'CONFIRM', failed: 'CANCEL' },
  canReject: true,
  steps: bySwitch,
  add: adding({ ask: () => dialog(RequisitionDialog, {}), send: (entered, { pageId }) => call(api.add, toBody(entered, pageId)) }),
  edit: editing({
    type: 'white',
    ask: (requisition: ProjectRequisition) => dialog(RequisitionDialog, { requisition }),
    send: ({ receiveId }, entered, { pageId }) => call(api.update, { ...toBody(entered, pageId), receiveId }),
  }),
  submit: ({ receiveId }, { pageId }) => call(api.batchSubmit, { ids: [receiveId], pageId }),
  cancel: (requisition, page) => call(api.cancel, key(requisition, page)),
  approve: (requisition, { next, remark }, page) =>
    call(api.batchApprove, { ...key(requisition, page), receiveStatus: next, approvalRemark: remark }),
  remove: (requisition, page) => call(api.delete, key(requisition, page)),
});

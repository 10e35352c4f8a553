import { call } from '@/api/endpoint';
import type { TeamReceipt, TeamReceiptState } from '@/api/records/production/teams';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { FormField } from '@/components/form/formField';
import { periodField } from '@/components/form/periodField';
import { approvedKind, confirmedBySwitch } from '@/documents/approvedKind';
import { approvalResult, dialog } from '@/documents/ask';
import { type Fact, tab } from '@/documents/kind';
import { makerOf, withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { shownGoods } from '../rework/workGoods';
import { receiptBody } from './receipt';
import { ReceiptDialog } from './ReceiptDialog';

const idOf = ({ processIngredientsReceiveId }: TeamReceipt) => ({ processIngredientsReceiveId });

const add = adding({
  needed: 'never',
  ask: () => dialog(ReceiptDialog, {}),
  send: (entry, { pageId }) => call(vodidiProduction.receiveAdd, { ...receiptBody(entry), moduleId: pageId }),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: (receipt: TeamReceipt) => dialog(ReceiptDialog, { receipt }),
  send: (receipt, entry, { pageId }) =>
    call(vodidiProduction.receiveEdit, { ...receiptBody(entry, receipt), ...idOf(receipt), moduleId: pageId }),
});

const search: FormField[] = [
  { type: 'input', title: '领用单号', name: 'billNo' },
  { type: 'input', title: '班组名称', name: 'groupName' },
  periodField,
];

const facts = ({ lineDTOList, departmentName, groupName }: TeamReceipt, { isDetail }: Page): Fact[] => {
  const names = (lineDTOList ?? []).map(({ prodLineName }) => prodLineName ?? '');
  // A card only has room for the first line.
  const isShort = !isDetail && names.length > 1;
  return [
    ['领用产线', isShort ? `${names[0]} 等${names.length}条` : names.join('、')],
    ['领用部门', departmentName],
    ['领用班组', groupName],
  ];
};

const inState = (title: string, status: TeamReceiptState) =>
  tab<TeamReceipt>({
    title,
    value: status,
    list: call(vodidiProduction.receivePage, { status }),
    complete: withMakers,
    detail: ({ processIngredientsReceiveId, billNo, dispatchNo }) =>
      call(vodidiProduction.receiveDetail, { processIngredientsReceiveId, billNo: billNo ?? dispatchNo }),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'PROCESS_INGREDIENTS_RECEIVE' }),
    search: () => search,
    owner: makerOf,
    caption: ({ billNo }) => ({ left: `领用单号：${billNo ?? ''}` }),
    lines: ({ productDTOList }) => (productDTOList ?? []).map((line) => shownGoods(line, line.quantity)),
    facts,

    showsRow: true,
  });

/** Auxiliary materials that teams and their production lines get for each shift. */
export const receipts = approvedKind({
  title: '班组辅料领用',
  detailTitle: '详情',
  listRoute: 'VodidiProdTeamReceive',
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'WAIT_APPROVE'), inState('已审批', 'APPROVED'), inState('已失效', 'EXPIRED')],
  stateName: 'status',
  states: { waiting: 'WAIT_APPROVE', above: 'WAIT_APPROVE', passed: 'APPROVED', failed: 'EXPIRED' },
  canReject: true,
  steps: { ...confirmedBySwitch, all: { needed: 'never' } },
  add,
  edit,
  submit: ({ processIngredientsReceiveId }, { pageId }) =>
    call(vodidiProduction.receiveSubmit, { idList: [processIngredientsReceiveId], moduleId: pageId }),
  cancel: (receipt) => call(vodidiProduction.receiveCancel, idOf(receipt)),
  approve: ({ processIngredientsReceiveId }, { result, remark }) =>
    call(vodidiProduction.receiveApprove, {
      approveOpinionEnum: approvalResult[result],
      approvalRemark: remark,
      processIngredientsReceiveIdList: [processIngredientsReceiveId],
    }),
  remove: (receipt) => call(vodidiProduction.receiveDelete, idOf(receipt)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});

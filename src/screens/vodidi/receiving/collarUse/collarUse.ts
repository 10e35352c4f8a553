import type { CollarUse, CollarUseState } from '@/api/records/receiving/collarUse';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import type { RouteParams } from '@/components/page/pageProps';
import { switchPoints } from '@/components/page/permissions';
import { readPage } from '@/components/list/readPage';
import { unit } from '@/core/unit';
import { approval, dialog } from '@/documents/ask';
import { type Kind, type Owner, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { CollarUseDialog } from './CollarUseDialog';
import { collarUseBody, shownLine, toEntry } from './collarUseLines';

const needed = 'listed';
const idsOf = ({ collarUseId }: CollarUse) => ({ idList: [collarUseId] });

const add = operation({
  point: '新增',
  needed,
  ask: () => dialog(CollarUseDialog, { title: '新增' }),
  send: (_nothing: undefined, entry, { pageId }) => call(vodidiStorage.collarUseAdd, { ...collarUseBody(entry), moduleId: pageId }),
});

const submit = operation({
  ...submitting,
  point: switchPoints,
  title: '提交',
  needed,
  send: (requisition: CollarUse, _answer, { pageId }) => call(vodidiStorage.collarUseSubmit, { ...idsOf(requisition), moduleId: pageId }),
});

const edit = operation({
  point: '修改',
  type: 'white',
  needed,
  ask: async (requisition: CollarUse, { read }) => {
    const sourceProductIds = (requisition.items ?? []).map(({ productId }) => productId);
    const query = { current: 1, size: sourceProductIds.length || 20, sourceProductIds };
    const { rows } = readPage(await read(call(vodidiStorage.getProductSelect, query)));
    return dialog(CollarUseDialog, { title: '修改', entry: toEntry(requisition, rows) });
  },
  send: ({ collarUseId }, entry) => call(vodidiStorage.collarUseUpdate, { ...collarUseBody(entry), collarUseId }),
  stays: true,
});

const cancel = operation({
  ...cancelling,
  point: switchPoints,
  title: '取消',
  needed,
  send: (requisition: CollarUse) => call(vodidiStorage.collarUseCancel, idsOf(requisition)),
});

const approve = operation({
  ...approving,
  point: switchPoints,
  title: '审批',
  needed,
  ask: (_requisition: CollarUse) => approval({ canReject: true }),
  send: ({ collarUseId }, { result, remark }) =>
    call(vodidiStorage.batchUpdateState, {
      state: 'TWAIT_AUDIT',
      approvalResult: ({ Already_Ratify: 'AGREE', Already_Fail: 'DISAGREE', ALREADY_REJECT: 'REJECT' } as const)[result],
      approvalRemark: remark,
      collarUseIdList: [collarUseId],
    }),
});

const remove = operation({
  ...deleting,
  needed,
  send: (requisition: CollarUse) => call(vodidiStorage.collarUseDelete, idsOf(requisition)),
});

const search: FormField[] = [
  { type: 'input', title: '领用人', name: 'staffName' },
  { type: 'daterange', title: '日期', name: 'date', showTime: true },
];

const recipient =
  (format: string) =>
  ({ staffName, departmentName, createDate }: CollarUse): Owner => ({
    person: { staffName, departmentName, date: createDate && unit.formatDate(createDate, format) },
  });

const inState = (title: string, state: CollarUseState, operations?: Operation<CollarUse>[]) =>
  tab({
    title,
    value: state,
    list: call(vodidiStorage.collarUseList, { state }),
    detail: ({ collarUseId, dispatchNo }) => call(vodidiStorage.collarUseDetail, { collarUseId, billNo: dispatchNo }),
    search: () => search,
    owner: recipient('YYYY-MM-DD'),
    lines: ({ items }) => (items ?? []).map(shownLine),
    onDetail: {
      owner: recipient('YYYY-MM-DD HH:mm'),
      facts: ({ billNo, sourceNum }) => [
        ['领用单号', billNo],
        ['来源单号', sourceNum],
        ['状态', title],
      ],
    },
    showsRow: true,
    operations,
  });

const stateOfAudit: Record<string, CollarUseState | undefined> = {
  Wait_Audit: 'TWAIT_AUDIT',
  WAIT_SUBMIT: 'WAIT_SUBMIT',
  Already_Ratify: 'ALREADY_RATIFY',
  Already_Fail: 'ALREADY_FAIL',
  Wait_Up_Audit: 'ALREADY_RATIFY',
};

/** Approvals and work tasks say how far the user's own part in a waiting requisition is, which may be over before the requisition is. */
export function stateOf({ status }: CollarUse, route: RouteParams & Pick<CollarUse, 'status'>): CollarUseState | undefined {
  const { _sourceType, auditState } = route;
  const isWaiting = !status || status === 'TWAIT_AUDIT';
  const isApproval = _sourceType === 'approval';
  if (!isWaiting || !auditState || !(isApproval || _sourceType === 'workTasks')) return status ?? route.tabValue ?? route.status;
  if (isApproval && auditState !== 'Wait_Audit' && auditState !== 'Already_Fail') return route.status ?? 'ALREADY_RATIFY';
  return stateOfAudit[auditState] ?? 'TWAIT_AUDIT';
}

/** Goods that are handed to members of staff. */
export const collarUse: Kind<CollarUse> = {
  title: '领用申请',
  detailTitle: '领用申请详情',
  stateOf,
  add,
  tabs: [
    inState('待提交', 'WAIT_SUBMIT', [submit, edit, cancel]),
    inState('待审批', 'TWAIT_AUDIT', [approve, cancel]),
    inState('已通过', 'ALREADY_RATIFY'),
    inState('未通过', 'ALREADY_FAIL', [remove]),
  ],
};

import type { CollarUse, CollarUseState } from '@/api/records/receiving/collarUse';
import { call } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField } from '@/components/form/formField';
import { readPage } from '@/components/list/readPage';
import { ungranted } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { approvalResult, askedUnder, dialog } from '@/documents/ask';
import { type Owner, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { CollarUseDialog } from './CollarUseDialog';
import { collarUseBody, shownLine, toEntry } from './collarUseLines';

const needed = 'never';
const idsOf = ({ collarUseId }: CollarUse) => ({ idList: [collarUseId] });

const add = adding({
  needed,
  ask: () => askedUnder(ungranted, dialog(CollarUseDialog, { title: '新增' })),
  send: (entry, { pageId }) => call(vodidiStorage.collarUseAdd, { ...collarUseBody(entry), moduleId: pageId }),
});

const edit = editing({
  type: 'white',
  needed,
  ask: async (requisition: CollarUse, { read }) => {
    const sourceProductIds = (requisition.items ?? []).map(({ productId }) => productId);
    const query = { current: 1, size: sourceProductIds.length || 20, sourceProductIds };
    const { rows } = readPage(await read(call(vodidiStorage.getProductSelect, query)));
    return askedUnder(ungranted, dialog(CollarUseDialog, { title: '修改', entry: toEntry(requisition, rows) }));
  },
  send: ({ collarUseId }, entry) => call(vodidiStorage.collarUseUpdate, { ...collarUseBody(entry), collarUseId }),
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

const inState = (title: string, state: CollarUseState) =>
  tab({
    title,
    value: state,
    list: call(vodidiStorage.collarUseList, { state }),
    detail: ({ collarUseId, dispatchNo }) => call(vodidiStorage.collarUseDetail, { collarUseId, billNo: dispatchNo }),
    search: () => search,
    approvals: ({ billNo }) => ({ billNo, approvalType: 'COLLAR_USE' }),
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
  });

/** Requests for goods that are handed to members of staff. */
export const collarUse = approvedKind({
  title: '领用申请',
  detailTitle: '领用申请详情',
  tabs: [
    inState('待提交', 'WAIT_SUBMIT'),
    inState('待审批', 'TWAIT_AUDIT'),
    inState('已通过', 'ALREADY_RATIFY'),
    inState('未通过', 'ALREADY_FAIL'),
  ],
  stateName: 'status',
  states: { waiting: 'TWAIT_AUDIT', above: 'TWAIT_AUDIT', passed: 'ALREADY_RATIFY', failed: 'ALREADY_FAIL' },
  canReject: true,
  steps: { ...bySwitch, approve: { point: '审批' }, all: { needed } },
  add,
  edit,
  submit: (requisition, { pageId }) => call(vodidiStorage.collarUseSubmit, { ...idsOf(requisition), moduleId: pageId }),
  cancel: (requisition) => call(vodidiStorage.collarUseCancel, idsOf(requisition)),
  approve: ({ collarUseId }, { result, remark }) =>
    call(vodidiStorage.batchUpdateState, {
      state: 'TWAIT_AUDIT',
      collarUseIdList: [collarUseId],
      approvalResult: approvalResult[result],
      approvalRemark: remark,
    }),
  remove: (requisition) => call(vodidiStorage.collarUseDelete, idsOf(requisition)),
});

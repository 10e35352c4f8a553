import { call } from '@/api/endpoint';
import type { WelfareGrant } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { approvalTabs, byRecord, recordTabs } from '../kit/staffRecords';
import { GrantDialog } from './GrantDialog';
import { sentLines, shownGrant } from './grantLines';

const add = adding({
  ask: () => dialog(GrantDialog, { title: '新增' }),
  send: (lines, { pageId }) => call(vodidiHuman.staffWealListAdd, { wealProductList: lines, pageId }),
});

const edit = editing({
  ask: ({ wealProductList }: WelfareGrant) =>
    dialog(GrantDialog, { title: '修改', lines: (wealProductList ?? []).map((line) => ({ ...line, unitConversionJson: '' })) }),
  send: ({ staffWealId }, lines, { pageId }) =>
    call(vodidiHuman.staffWealListUpdate, { wealProductList: sentLines(lines), staffWealId, pageId }),
});

const publish = operation({
  point: '发放',
  ask: '您确认要发放吗?',
  send: ({ staffWealId }: WelfareGrant) => call(vodidiHuman.staffWealPublish, { staffWealId }),
});

/** Whether a grant is approved. To cancel it then, the server first has to cancel the warehouse's plan. */
const isPlanned = ({ status }: WelfareGrant): boolean => status === 'ADOPT' || status === 'INSTOCK';

/** Goods that departments give to their staff. */
export const grants = approvedKind({
  title: '福利发放',
  tabs: recordTabs<WelfareGrant, 'staffWealId'>({
    list: vodidiHuman.staffWealList,
    id: 'staffWealId',
    approvalType: 'StaffWealApproval',
    isOfMaker: true,
    tabs: approvalTabs('ADOPT', { 待发放: 'INSTOCK', 已发放: 'PUBLISHED' }),
    facts: () => [],
    lines: ({ wealProductList }) => (wealProductList ?? []).map(shownGrant),
  }),
  stateName: 'status',
  states: { waiting: 'CONDUCT', passed: 'ADOPT', failed: 'ABATE' },
  canReject: true,
  add,
  edit,
  submit: ({ staffWealId }, { pageId }) => call(vodidiHuman.staffWealBatchSubmit, { ids: [staffWealId], pageId }),
  cancel: (grant) => {
    const { staffWealId } = grant;
    if (isPlanned(grant)) return call(vodidiHuman.updateStatusById, { staffWealId, status: 'PENDING' });
    return call(vodidiHuman.staffWealGeneralCancel, { staffWealId });
  },
  approve: ({ staffWealId }, { next, remark }) =>
    call(vodidiHuman.staffWealUpdateStatus, { staffWealId, status: next, approvalRemark: remark }),
  remove: ({ staffWealId }) => call(vodidiHuman.staffWealDelete, { staffWealId }),
  operations: ({ cancel, approve }) => ({ CONDUCT: [byRecord(cancel), byRecord(approve)], ADOPT: [cancel], INSTOCK: [publish] }),
});

import { call, prepared } from '@/api/endpoint';
import type { InstallReceipt } from '@/api/records/production/installation';
import { vodidiProduction } from '@/api/vodidiProduction';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { firstOf } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { withDepartment } from '@/documents/withDepartment';
import { staffLabel } from '@/vocabulary/staff';
import { productLabel } from '@/stock/productLabel';
import { shownQuantity } from '@/vocabulary/quantities';
import { billStates, billTabs, installRules, billFacts, submission, verdictBody } from './installBills';
import { receiptBody, receiptEntry } from './materials';
import { ReceiptDialog } from './ReceiptDialog';

const idOf = ({ installReceiveId }: InstallReceipt) => ({ installReceiveId });
const idsOf = ({ installReceiveId }: InstallReceipt) => ({ installReceiveIdList: [installReceiveId] });

const add = adding({
  needed: 'never',
  ask: () => dialog(ReceiptDialog, { title: '新增' }),
  send: (entry, { read }) =>
    prepared(async () => call(vodidiProduction.installManageReceiveAdd, await withDepartment(receiptBody(entry), read))),
});

const edit = editing({
  needed: 'never',
  type: 'white',
  ask: async (receipt: InstallReceipt, { read }) => {
    const { projectNo, projectBatch } = receipt;
    const sites = call(vodidiProduction.installManageReceiveProjectPull, { projectNo, projectBatch });
    const site = await read(firstOf(sites, { projectBatch: ['projectBatch'] }));
    return dialog(ReceiptDialog, { title: '修改', given: receiptEntry(receipt, site) });
  },
  send: (receipt, entry, { read }) =>
    prepared(async () => {
      const body = await withDepartment(receiptBody(entry), read);
      return call(vodidiProduction.installManageReceiveEdit, { ...body, ...idOf(receipt), status: receipt.status });
    }),
});

const stateNames = { WAIT_SUBMIT: '待提交', PENDING_APPROVAL: '审批中', APPROVED: '已通过', WAIT_RECEIVE: '待领用', EXPIRED: '已失效' };

/** Materials that are fetched from the warehouse for customers' projects. */
export const receipts = approvedKind({
  ...installRules,
  title: '安装领料单',
  tabs: billTabs(
    {
      approvalType: 'INSTALL_RECEIVE',
      list: vodidiProduction.installManageReceivePage,
      idOf,
      lines: ({ productList }) =>
        (productList ?? []).map((line) => ({
          productName: productLabel(line),
          picture: unit.getUploadUrl(line.picturePath),
          quantity: shownQuantity(line.planQuantity, getUnitName(line)),
        })),
      facts: (receipt) => [...billFacts(receipt), ['领料人', staffLabel(receipt)], ['部门', receipt.departmentName]],
    },
    stateNames,
  ),
  stateName: 'status',
  states: billStates,
  add,
  edit,
  submit: ({ installReceiveId }, { pageId }) => call(vodidiProduction.installManageReceiveSubmit, submission(installReceiveId, pageId)),
  cancel: (receipt) => call(vodidiProduction.installManageReceiveCancel, idOf(receipt)),
  approve: (receipt, verdict) => call(vodidiProduction.installManageReceiveApprove, { ...verdictBody(verdict), ...idsOf(receipt) }),
  remove: (receipt) => call(vodidiProduction.installManageReceiveDelete, idsOf(receipt)),
  operations: ({ cancel }) => ({ APPROVED: [cancel], WAIT_RECEIVE: [cancel] }),
});

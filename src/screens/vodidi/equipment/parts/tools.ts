import { call } from '@/api/endpoint';
import type { ToolReceipt, ToolReceiptEntry, ToolScrap, ToolScrapEntry } from '@/api/records/equipment/tools';
import { vodidiProduction } from '@/api/vodidiProduction';
import { lastLevel, textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { isKnown } from '@/core/unit/money';
import { type ApprovalRules, approvedKind, bySwitch } from '@/documents/approvedKind';
import { type Approval, approvalOperate, dialog } from '@/documents/ask';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { staffLabel } from '@/vocabulary/staff';
import { denied } from '../../administration/kit/denied';
import { byName, stateTabs } from '../kit/stateTabs';
import { ToolReceiptDialog, type ToolReceiptValues } from './ToolReceiptDialog';
import { ToolScrapDialog, type ToolScrapValues } from './ToolScrapDialog';

const rules: ApprovalRules & { detailTitle: string } = {
  detailTitle: '详情',
  canReject: true,
  steps: { ...bySwitch, submit: { point: '新增' } },
};
const tabs = { 待提交: 'WAIT_SUBMIT', 待审批: 'WAIT_APPROVED', 已通过: 'APPROVED', 已失效: 'EXPIRED' };
const states = { waiting: 'WAIT_APPROVED', above: 'WAIT_APPROVED', passed: 'APPROVED', failed: 'EXPIRED' } as const;

const verdictOf = ({ result, remark }: Approval) => ({ approvalOperate: approvalOperate[result], approvalRemark: remark });

const placeOf = (depart?: Choice) => {
  const department = lastLevel(depart);
  return { departmentId: department?.value, departmentName: department?.label };
};

// Tools for a department

const receiptIds = ({ toolReceiveId }: ToolReceipt) => ({ ids: [toolReceiveId] });

export const receiptBody = ({ depart, productName, quantity, staffName: person }: ToolReceiptValues): ToolReceiptEntry => ({
  planQuantity: Number(textOf(quantity)),
  staffId: person?.value,
  staffName: person?.staffName ?? '',
  staffNo: person?.staffNo ?? '',
  ...placeOf(depart),
  toolId: productName?.value,
  toolName: productName?.label,
});

const addReceipt = adding({
  needed: 'never',
  title: '申请',
  ask: () => dialog(ToolReceiptDialog, {}),
  send: (values, { pageId: moduleId }) => call(vodidiProduction.toolReceiveAdd, { moduleId, ...receiptBody(values) }),
});

const editReceipt = editing({
  ask: (receipt: ToolReceipt) => dialog(ToolReceiptDialog, { receipt }),
  send: ({ toolReceiveId }, values, { pageId: moduleId }) =>
    call(vodidiProduction.toolReceiveEdit, { moduleId, ...receiptBody(values), toolReceiveId }),
});

export const toolReceipts = approvedKind({
  ...rules,
  title: '工具领用',
  tabs: stateTabs({
    states: tabs,
    list: vodidiProduction.toolReceivePage,
    id: 'toolReceiveId',
    number: 'receiveNo',
    approvalType: 'TOOL_RECEIVE',
    search: byName('工具名称', 'toolName'),
    facts: ({ receiveNo, toolName, planQuantity, unitName, departmentName, ...person }) => [
      ['领用单号', receiveNo],
      ['工具名称', toolName],
      ['计划量', withUnitName(planQuantity, unitName)],
      ['领用部门', departmentName],
      ['领用人', staffLabel(person)],
    ],
  }),
  stateName: 'status',
  states,
  add: addReceipt,
  edit: editReceipt,
  submit: (receipt, { pageId: moduleId }) => call(vodidiProduction.toolReceiveSubmit, { ...receiptIds(receipt), moduleId }),
  cancel: (receipt) => call(vodidiProduction.toolReceiveCancel, receiptIds(receipt)),
  approve: (receipt, verdict) => call(vodidiProduction.toolReceiveApprove, { ...receiptIds(receipt), ...verdictOf(verdict) }),
  remove: (receipt) => call(vodidiProduction.toolReceiveDelete, receiptIds(receipt)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});

// Tools that a department writes off

const scrapIds = ({ toolScrapId }: ToolScrap) => ({ ids: [toolScrapId] });

/** The document as the server takes it. Throws if more is written off than is left of the receipt, as far as that is known. */
export function scrapBody({ depart, productName, receiveNo, quantity }: ToolScrapValues): ToolScrapEntry {
  const count = Number(textOf(quantity));
  if (isKnown(receiveNo?.scrapableQuantity) && count > Number(receiveNo?.scrapableQuantity)) throw '数量不能大于领用库存数量';
  return { ...placeOf(depart), receiveNo: receiveNo?.label, toolId: productName?.value, toolName: productName?.label, quantity: count };
}

const addScrap = adding({
  denied,
  ask: () => dialog(ToolScrapDialog, {}),
  send: (values, { pageId: moduleId }) => call(vodidiProduction.toolScrapAdd, { moduleId, ...scrapBody(values) }),
});

const editScrap = editing({
  ask: (scrap: ToolScrap) => dialog(ToolScrapDialog, { scrap }),
  send: ({ toolScrapId }, values, { pageId: moduleId }) =>
    call(vodidiProduction.toolScrapEdit, { moduleId, ...scrapBody(values), toolScrapId }),
});

export const toolScraps = approvedKind({
  ...rules,
  title: '工具报废',
  tabs: stateTabs({
    states: tabs,
    list: vodidiProduction.toolScrapPage,
    id: 'toolScrapId',
    number: 'scrapNo',
    approvalType: 'TOOL_SCRAP',
    search: byName('工具名称', 'toolName'),
    facts: ({ scrapNo, receiveNo, toolName, quantity, unitName, departmentName }) => [
      ['报废单号', scrapNo],
      ['领用单号', receiveNo],
      ['工具名称', toolName],
      ['报废数量', withUnitName(quantity, unitName)],
      ['部门名称', departmentName],
    ],
  }),
  stateName: 'status',
  states,
  add: addScrap,
  edit: editScrap,
  submit: (scrap, { pageId: moduleId }) => call(vodidiProduction.toolScrapSubmit, { ...scrapIds(scrap), moduleId }),
  cancel: (scrap) => call(vodidiProduction.toolScrapCancel, scrapIds(scrap)),
  approve: (scrap, verdict) => call(vodidiProduction.toolScrapApprove, { ...scrapIds(scrap), ...verdictOf(verdict) }),
  remove: (scrap) => call(vodidiProduction.toolScrapDelete, scrapIds(scrap)),
  operations: ({ cancel }) => ({ APPROVED: [cancel] }),
});

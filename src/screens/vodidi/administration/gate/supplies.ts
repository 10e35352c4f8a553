import { call } from '@/api/endpoint';
import type { SupplyRequest } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import { approvedKind } from '@/documents/approvedKind';
import { askedUnder, dialog } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { recordTabs } from '../../people/kit/staffRecords';
import { free, gateRules, gateVerdicts } from './gateRules';
import { SupplyDialog } from './SupplyDialog';
import { shownSupply, supplyBody } from './supplyLines';

const named = ({ safeUseId }: SupplyRequest) => ({ safeUseId });
const moduleOf = ({ pageId }: Page) => ({ moduleId: pageId || 1889 });

/** Helmets, gloves and the like, which departments ask for. */
export const supplies = approvedKind({
  ...gateRules,
  title: '安全用品领用',
  tabs: recordTabs({
    list: tarvixSafe.safeUseList,
    id: 'safeUseId',
    approvalType: 'SafeUse',
    facts: () => [],
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已批准: 'APPROVED', 已领用: 'RECEIVE', 已结案: 'CLOSED', 已失效: 'EXPIRED' },
    lines: (request: SupplyRequest) => (request.items ?? []).map(shownSupply(request)),
  }),
  state: ({ status }: SupplyRequest) => status,
  states: { waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  add: operation({
    ...free,
    point: '新增',
    ask: (_nothing: undefined, { permissions }) => askedUnder(permissions.perAddRel, dialog(SupplyDialog, {})),
    send: (_nothing, entered, page) => call(tarvixSafe.getUseSafetyAdd, { ...supplyBody(entered), ...moduleOf(page) }),
  }),
  edit: operation({
    ...free,
    point: '修改',
    stays: true,
    ask: (request: SupplyRequest, { permissions }) => askedUnder(permissions.perAddRel, dialog(SupplyDialog, { request })),
    send: (request, entered, page) => call(tarvixSafe.getUseSafetyUpdate, { ...supplyBody(entered), ...named(request), ...moduleOf(page) }),
  }),
  submit: ({ safeUseId }, page) => call(tarvixSafe.getUseSafetySubmit, { ids: [safeUseId], ...moduleOf(page) }),
  cancel: (request) => call(tarvixSafe.getUseSafetyCancel, named(request)),
  approve: ({ safeUseId }, { result, remark }) =>
    call(tarvixSafe.updateSafeUseApproval, { ids: [safeUseId!], approval: gateVerdicts[result], approvalRemark: remark }),
  remove: (request) => call(tarvixSafe.getUseSafetyDel, named(request)),
});

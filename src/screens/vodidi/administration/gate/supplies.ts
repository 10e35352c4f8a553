import { call } from '@/api/endpoint';
import type { SupplyRequest } from '@/api/records/administration/gate';
import { tarvixSafe } from '@/api/tarvixSafe';
import { vodidiStorage } from '@/api/vodidiStorage';
import { readPage } from '@/components/list/readPage';
import { approvedKind } from '@/documents/approvedKind';
import { askedUnder, dialog } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { recordTabs } from '../../people/kit/staffRecords';
import { gateRules, gateVerdicts } from './gateRules';
import { SupplyDialog } from './SupplyDialog';
import { shownSupply, supplyBody, toEntered } from './supplyLines';

const named = ({ safeUseId }: SupplyRequest) => ({ safeUseId });

/** Whether operations are offered. A request that was opened from the approvals can only be decided on. */
const isOffered = ({ status }: SupplyRequest, { routeParams }: Page): boolean =>
  routeParams._sourceType !== 'approval' || status === 'PENDING';

/** Safety supplies, such as helmets and gloves, for which departments ask. */
export const supplies = approvedKind({
  ...gateRules,
  steps: { ...gateRules.steps, all: { ...gateRules.steps?.all, isFor: isOffered } },
  title: '安全用品领用',
  pageId: 1889,
  tabs: recordTabs({
    list: tarvixSafe.safeUseList,
    id: 'safeUseId',
    approvalType: 'SafeUse',
    facts: () => [],
    tabs: { 待提交: 'WAIT_SUBMIT', 待审批: 'PENDING', 已批准: 'APPROVED', 已领用: 'RECEIVE', 已结案: 'CLOSED', 已失效: 'EXPIRED' },
    lines: (request: SupplyRequest) => (request.items ?? []).map(shownSupply(request)),
  }),
  stateName: 'status',
  states: { waiting: 'PENDING', passed: 'APPROVED', failed: 'EXPIRED' },
  add: adding({
    needed: 'never',
    ask: ({ permissions }) => askedUnder(permissions.perAddRel, dialog(SupplyDialog, {})),
    send: (entered, { pageId }) => call(tarvixSafe.getUseSafetyAdd, { ...supplyBody(entered), moduleId: pageId }),
  }),
  edit: editing({
    needed: 'never',
    isFor: isOffered,
    ask: async (request: SupplyRequest, { permissions, read }) => {
      const sourceProductIds = (request.items ?? []).map(({ sourceProductId }) => sourceProductId);
      const query = { current: 1, size: sourceProductIds.length || 20, sourceProductIds };
      const { rows } = readPage(await read(call(vodidiStorage.getProductSelect, query)));
      return askedUnder(permissions.perAddRel, dialog(SupplyDialog, { given: toEntered(request, rows) }));
    },
    send: (request, entered, { pageId }) =>
      call(tarvixSafe.getUseSafetyUpdate, { ...supplyBody(entered), ...named(request), moduleId: pageId }),
  }),
  submit: ({ safeUseId }, { pageId }) => call(tarvixSafe.getUseSafetySubmit, { ids: [safeUseId], moduleId: pageId }),
  cancel: (request) => call(tarvixSafe.getUseSafetyCancel, named(request)),
  approve: ({ safeUseId }, { result, remark }) =>
    call(tarvixSafe.updateSafeUseApproval, { ids: [safeUseId!], approval: gateVerdicts[result], approvalRemark: remark }),
  remove: (request) => call(tarvixSafe.getUseSafetyDel, named(request)),
});

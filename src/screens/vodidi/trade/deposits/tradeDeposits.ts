import { call } from '@/api/endpoint';
import type { DepositState, TradeDeposit } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { RouteParams } from '@/components/page/pageProps';
import { getBtnBusAuth, switchPoints } from '@/components/page/permissions';
import { approval, dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { approving, cancelling, deleting, submitting } from '@/documents/usual';
import { partyOwner } from '../kit/partyOwner';
import type { TradeSide } from '../kit/tradeSide';
import { DepositDialog } from './DepositDialog';
import { depositEntry, depositFacts, toForm } from './depositForm';

const cancel = operation({
  ...cancelling,
  ...{ point: switchPoints, title: '取消' },
  allows: (deposit: TradeDeposit) => deposit.status !== 'Wait_Audit' || !getBtnBusAuth(deposit).cancelDisabled,
  send: ({ depositId }) => call(vodidiInternational.depositSaleCancel, { depositIds: [depositId] }),
});

const remove = operation({
  ...deleting,
  send: ({ depositId }: TradeDeposit) => call(vodidiInternational.depositSaleDelete, { depositIds: [depositId] }),
});

const results = { Already_Ratify: 'Already_Audit', Already_Fail: 'Invalid', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

const approve = operation({
  ...approving,
  ...{ point: switchPoints, title: '审批' },
  allows: (deposit: TradeDeposit) => !getBtnBusAuth(deposit).approvalDisabled,
  ask: () => approval({ canReject: true }),
  send: ({ depositId }, { result, remark }) =>
    call(vodidiInternational.depositSaleAuditBatch, { state: results[result], approvalRemark: remark, depositIds: [depositId] }),
});

/** Money that secures orders abroad: paid in advance, or as security. */
export function tradeDeposits(side: TradeSide): Kind<TradeDeposit> {
  const { internationalType, depositTitle: title, depositPageId } = side;

  const edit = operation({
    ...{ point: '修改', type: 'white', stays: true },
    ask: async (deposit: TradeDeposit, { permissions: { perSearchRel: rel } }) =>
      dialog(DepositDialog, { side, rel, given: await toForm(side, deposit, rel) }),
    send: ({ depositId }, values) => call(vodidiInternational.updateDepositSale, { ...depositEntry(side, values), depositId }),
  });

  const submit = operation({
    ...submitting,
    ...{ point: switchPoints, title: '提交', ask: '您确定提交吗?' },
    send: ({ depositId }: TradeDeposit, _answer, { pageId }) =>
      call(vodidiInternational.updateDepositSaleBatchSubmit, { depositIds: [depositId], moduleId: pageId || depositPageId }),
  });

  const inState = (name: string, status: DepositState, operations: Operation<TradeDeposit>[] = []) =>
    tab<TradeDeposit>({
      ...{ title: name, value: status, operations },
      list: call(vodidiInternational.depositSalePage, { internationalType, status }),
      detail: ({ depositId, dispatchNo }: TradeDeposit & RouteParams) =>
        call(vodidiInternational.getDepositSaleById, depositId ? { depositId } : { billNo: dispatchNo }),
      owner: partyOwner,
      facts: (deposit) => depositFacts(side, status, deposit),
      onDetail: { facts: (deposit) => depositFacts(side, status, deposit, true) },
      // One that was sent back says why.
      approvals: ({ billNo }) => ({ billNo: billNo ?? undefined, approvalType: `${internationalType}_DEPOSIT_APPROVAL` }),
    });

  return {
    title,
    add: operation({
      point: '新增',
      ask: (_nothing: undefined, { permissions }) => dialog(DepositDialog, { side, rel: permissions.perSearchRel }),
      send: (_nothing, values) => call(vodidiInternational.saveDepositSale, depositEntry(side, values)),
    }),
    stateOf: ({ status }, { tabValue }) => status ?? tabValue,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT', [cancel, edit, submit]),
      inState('待审批', 'Wait_Audit', [cancel, approve]),
      inState('已审批', 'Already_Audit', [cancel]),
      inState('已收款', 'Already_Receivable'),
      inState('已收回', 'Tack_Back'),
      inState('已失效', 'Invalid', [remove]),
    ],
  };
}

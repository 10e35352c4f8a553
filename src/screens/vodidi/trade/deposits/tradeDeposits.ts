import { call } from '@/api/endpoint';
import type { DepositState, TradeDeposit } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { RouteParams } from '@/components/page/pageProps';
import { approvedKind, bySwitch } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { partyOwner } from '../kit/partyOwner';
import type { TradeSide } from '../kit/tradeSide';
import { DepositDialog } from './DepositDialog';
import { depositEntry, depositFacts, toForm } from './depositForm';

const idsOf = ({ depositId }: TradeDeposit) => ({ depositIds: [depositId] });

/** Deposits for orders abroad: payments in advance, or securities. */
export function tradeDeposits(side: TradeSide): Kind<TradeDeposit> {
  const { internationalType, depositTitle: title, depositPageId } = side;

  const edit = editing({
    needed: 'never',
    type: 'white',
    ask: async (deposit: TradeDeposit, { permissions: { perSearchRel: rel } }) =>
      dialog(DepositDialog, { side, rel, given: await toForm(side, deposit, rel) }),
    send: ({ depositId }, values) => call(vodidiInternational.updateDepositSale, { ...depositEntry(side, values), depositId }),
  });

  const inState = (name: string, status: DepositState) =>
    tab<TradeDeposit>({
      title: name,
      value: status,
      list: call(vodidiInternational.depositSalePage, { internationalType, status }),
      detail: ({ depositId, dispatchNo }: TradeDeposit & RouteParams) =>
        call(vodidiInternational.getDepositSaleById, depositId ? { depositId } : { billNo: dispatchNo }),
      owner: partyOwner,
      facts: (deposit) => depositFacts(side, status, deposit),
      onDetail: { facts: (deposit) => depositFacts(side, status, deposit, true) },
      approvals: ({ billNo }) => ({ billNo, approvalType: `${internationalType}_DEPOSIT_APPROVAL` }),
    });

  return approvedKind({
    title,
    pageId: depositPageId,
    tabs: [
      inState('待提交', 'WAIT_SUBMIT'),
      inState('待审批', 'Wait_Audit'),
      inState('已审批', 'Already_Audit'),
      inState('已收款', 'Already_Receivable'),
      inState('已收回', 'Tack_Back'),
      inState('已失效', 'Invalid'),
    ],
    stateName: 'status',
    states: { waiting: 'Wait_Audit', passed: 'Already_Audit', failed: 'Invalid' },
    canReject: true,
    steps: { ...bySwitch, all: { needed: 'never' } },
    add: adding({
      needed: 'never',
      ask: ({ permissions }) => dialog(DepositDialog, { side, rel: permissions.perSearchRel }),
      send: (values) => call(vodidiInternational.saveDepositSale, depositEntry(side, values)),
    }),
    edit,
    submit: (deposit, { pageId }) => call(vodidiInternational.updateDepositSaleBatchSubmit, { ...idsOf(deposit), moduleId: pageId }),
    cancel: (deposit) => call(vodidiInternational.depositSaleCancel, idsOf(deposit)),
    approve: (deposit, { next, remark }) =>
      call(vodidiInternational.depositSaleAuditBatch, { ...idsOf(deposit), state: next, approvalRemark: remark }),
    remove: (deposit) => call(vodidiInternational.depositSaleDelete, idsOf(deposit)),
    operations: ({ cancel }) => ({ Already_Audit: [cancel] }),
  });
}

/*
 * Defines the screen for utility costs, from entry through submission to approval. The dialog
 * collects the entries, and `costBody` checks them and works out a missing amount before the
 * request is sent. Most requests identify a cost by `elecCostingId`, but approval goes by the
 * document number. An approved cost can still be cancelled, through an endpoint of its own.
 */
import { call } from '@/api/endpoint';
import type { ElectricityCost, ElectricityState } from '@/api/records/finance/electricityCosts';
import { vodidiFinance } from '@/api/vodidiFinance';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import { adding, editing } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { financeRules, remarkOf } from '../kit/financeRules';
import { costBody, costEntered, unitOf } from './electricityCost';
import { ElectricityCostDialog } from './ElectricityCostDialog';
import { financeSearch, financeTabs } from './financeTabs';

const idOf = ({ elecCostingId }: ElectricityCost) => ({ elecCostingId });

const inState = financeTabs<ElectricityCost, ElectricityState>({
  id: 'elecCostingId',
  // The endpoint knows the state as `status`. Without a state the key is omitted rather than sent
  // as undefined.
  list: ({ state, ...asked }) => call(vodidiFinance.elecCostingPage, { ...asked, ...(state && { status: state }) }),
  search: financeSearch(vodidiFinance.elecCostingNoGet),
  approvalType: 'ELEC_COSTING',
  // Price and quantity take their unit from the kind of cost: for 电费 they are shown in 元/度 and 度.
  // A kind that `unitOf` doesn't know gets 单位.
  facts: ({ billNo, costingType, receCompanyName, price, useQuantity, money, createDate }): Fact[] => [
    ['单据号', billNo],
    ['费用类型', costingType],
    ['收款单位', receCompanyName],
    ['单价', withUnitName(price, `元/${unitOf(costingType)}`)],
    ['使用量', withUnitName(useQuantity, unitOf(costingType))],
    ['金额', yuan(money)],
    ['创建时间', unit.formatDate(createDate)],
  ],
});

/** The costs of electricity, water, gas and steam. */
export const electricityCosts = approvedKind({
  ...financeRules,
  title: '电费核算',
  pageId: 393,
  tabs: [inState('待提交', 'WAIT_SUBMIT'), inState('待审批', 'WAITING'), inState('已审批', 'APPROVED'), inState('已失效', 'INVALIDED')],
  stateName: 'status',
  states: { waiting: 'WAITING', passed: 'APPROVED', failed: 'INVALIDED' },
  canReject: true,
  add: adding({
    ask: () => dialog(ElectricityCostDialog, { title: '新增' }),
    // An amount that was typed in is kept. If it is empty, `costBody` multiplies: a price of 0.5
    // and a usage of 120 give 60.
    send: (entered, { pageId }) => call(vodidiFinance.elecCostingAdd, { ...costBody(entered), pageId }),
  }),
  edit: editing({
    ask: (cost: ElectricityCost) => dialog(ElectricityCostDialog, { title: '修改', given: costEntered(cost) }),
    // The id is taken from the saved cost, as the entries don't contain it.
    send: (cost, entered, { pageId }) => call(vodidiFinance.elecCostingUpdate, { ...costBody(entered), ...idOf(cost), pageId }),
  }),
  submit: ({ elecCostingId }, { pageId }) => call(vodidiFinance.batchSubmit, { idList: [elecCostingId], pageId }),
  cancel: (cost) => call(vodidiFinance.elecCostingCancel, idOf(cost)),
  // Sends `billNo` instead of the id, so `idOf` can't be used here.
  approve: ({ billNo }, { next, remark }) =>
    call(vodidiFinance.elecCostingCheck, { billNoList: [billNo], status: next, ...remarkOf(remark) }),
  remove: (cost) => call(vodidiFinance.elecCostingDelete, idOf(cost)),
  // Reuses the usual cancel operation with another `send`, which has to come after the spread to
  // replace the original. If there is no cancel operation, the entry is falsy and nothing is built
  // from it.
  operations: ({ cancel }) => ({
    APPROVED: [
      cancel && { ...cancel, type: undefined, send: (cost: ElectricityCost) => call(vodidiFinance.elecCostingCancelApproved, idOf(cost)) },
    ],
  }),
});

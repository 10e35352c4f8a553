/*
 * Lists, shows and decides export requests, scrap requests and overdue orders. The two kinds of
 * requests go through courses from approvedBills, which get the field names and state words of
 * their records. Held orders have no course here and are decided one by one. Lists are narrowed by
 * isWithin and search before page cuts them.
 */
import type { OverdueOrder } from '@/api/records/administration/approvals';
import { math } from '@/core/unit/money';
import { requireAsked } from '../../world/approvals';
import { heldOrders, type Held, releaseOrRefuse } from '../../world/administration/heldOrders';
import { exportRequests, scrapRequests } from '../../world/administration/approvals';
import { approvedBills } from '../approvedBills';
import { collection, isWithin, search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

/**
 * The keys of states are the stages that courses share, the values are the words in these records.
 * What is RATIFY here is SCRAP for a scrap request.
 */
const exportCourse = approvedBills({
  rows: exportRequests,
  id: 'id',
  billNo: 'exportNo',
  state: 'status',
  states: { entered: '', waiting: 'CONDUCT', passed: 'RATIFY', failed: 'ABATE' },
  kind: { type: 'ExportApproval', name: '导出审批', path: 'VodidiControlApprovalExport' },
});
const scrapCourse = approvedBills({
  rows: scrapRequests,
  id: 'id',
  billNo: 'scrapNo',
  state: 'status',
  states: { entered: '', waiting: 'PENDING', passed: 'SCRAP', failed: 'EXPIRED' },
  kind: { type: 'ScrapApproval', name: '废品审批', path: 'VodidiControlScrapApproval' },
});

/**
 * The first call fixes the array, the second is the handler. Filtering happens at each request, so
 * records added later are found.
 */
const listed =
  <Row extends Body & { createDate: string }>(rows: Row[]) =>
  (asked: Body) =>
    page(search(rows.filter(isWithin(asked)), asked), asked);

/** Finds one record by its id or by its number. */
const oneOf =
  <Row extends Body>(rows: Row[], number: keyof Row & string) =>
  (asked: Body): Row =>
    collection(rows, asked[number] ? number : 'id').one(asked);

function heldOrder({ order, overdueStatus, more }: Held): OverdueOrder {
  // Each unit counts as 0.02, so quantities of 10 and 5 give 0.2 + 0.1 = 0.3.
  const volumes = order.orderMerchandiseDTO.map(({ businessQuantity }) => math.multiply(businessQuantity, 0.02));
  const known = { discountTotalPrice: order['orderDealTotalPrice'], businessTotalVolume: math.add(...volumes), isPayed: 'NOT_PAYED' };
  // FH replaces the first two characters: XX123 becomes FH123.
  const dispatchNo = `FH${order.orderNo.slice(2)}`;
  // Later spreads win: more can override the computed fields, but not dispatchNo or overdueStatus.
  return { ...(order as unknown as OverdueOrder), ...known, ...more, dispatchNo, overdueStatus };
}

/** Requests that are entered on a computer, and orders that the server holds back. Both are approved on phones. */
export const officeApprovals = {
  vodidiControl: {
    exportApprovalList: listed(exportRequests),
    exportApprovalDetail: oneOf(exportRequests, 'exportNo'),
    exportBatchApproval: ({ ids, status, approvalRemark }, userName) => exportCourse.decide(ids, status, userName, approvalRemark),
    scrapApprovalList: listed(scrapRequests),
    scrapApprovalDetail: oneOf(scrapRequests, 'scrapNo'),
    scrapBatchApproval: ({ ids, status, approvalRemark }, userName) => scrapCourse.decide(ids, status, userName, approvalRemark),
  },
  vodidiOrder: {
    // Orders are converted before the search, since fields such as dispatchNo exist only in the
    // converted record.
    getOverdueOrderForPage: (asked: Body) => page(search(heldOrders.map(heldOrder).filter(isWithin(asked)), asked), asked),
    queryDetail: ({ businessNo }) => heldOrders.filter(({ order }) => order.orderNo === businessNo).map(heldOrder)[0],
    overdueApprovalOrder: ({ orderDTOList, approvalEnum, approvalRemark }, userName) => {
      for (const { orderNo } of orderDTOList) {
        const held = heldOrders.find(({ order }) => order.orderNo === orderNo) ?? refuse('订单不存在');
        // An order that has already left the pending state can't be decided again.
        if (held.overdueStatus !== 'PENDING_REVIEW_ORDER_STATUS') throw '订单状态已变更，请刷新后重试';
        // Comes before the decision, so that an error here leaves the order as it was.
        requireAsked(held.order);
        releaseOrRefuse(held, userName, approvalEnum, approvalRemark);
      }
    },
  },
} satisfies Handlers;

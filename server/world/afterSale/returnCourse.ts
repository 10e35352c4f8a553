import type { GoodsReturn, ReturnState } from '@/api/records/afterSale/returns';
import { math } from '@/core/unit/money';
import { approver, decide, requireAsked } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { complaints, conclude } from './complaints';
import { deliveries, type Delivery } from './deliveries';
import { expectGoods, planReturn } from '../issuing/exchange';
import { findPartner } from '../partners';
import { addReturn, findReturn, isPending, type ReturnContent, returns, type StoredReturn } from './returns';
import { failedOf } from '../quality/goods';
import { isUninspected, type StockInDocument } from '../receiving/stockIn';
import { planLine, type StockOutPlan } from '../issuing/stockOut';

/** The progress of returns: after the approval, the warehouse receives or issues the goods. */

type Plan = StockInDocument | StockOutPlan;

const plans = new Map<StoredReturn, Plan>();

/** Plans the receipt or the issue of the returned goods in the warehouse. */
function plan(stored: StoredReturn): Plan {
  const partner = findPartner(stored.partnerId)!;
  const party = { customerId: partner.companyId, customerName: partner.companyName };
  const stock = stored.method === 'Exchange_Goods' ? 'EXCHANGE_WAREHOUSE' : 'RETURN_WAREHOUSE';
  const lines = stored.lines.map(({ product, quantity }) => planLine(product['materialId'], quantity));
  return stored.orderType === 'Sale'
    ? expectGoods('Sale', stock, lines, { ...party, sourceRelationOrderSn: stored.returnNo })
    : planReturn('PURCHASE_ORDER', stock, lines, { ...party, sourceFromNumber: stored.returnNo });
}

/** Ends a refused or cancelled return. Its complaint has to be handled in another way. */
function giveUp(found: StoredReturn, state: ReturnState): void {
  found.state = state;
  const complaint = complaints.find(({ id }) => id === String(found.sourceComplaintBillId));
  if (complaint) conclude(complaint);
}

export function approveReturn(returnNo: string | undefined, userName: string, result: string, remark?: string): void {
  const found = requireAsked(findReturn({ returnNo }, isPending));
  decide(found.returnNo, userName, result, new Date(), remark);
  if (result !== 'Already_Ratify') giveUp(found, `${found.orderType}_Return_Expired`);
  else if (found.method === 'Cut_Account_Return_Of_Goods') settle(found);
  else {
    found.state = found.orderType === 'Sale' ? 'Sale_Return_Waiting_Return' : 'Purchase_Return_Out_Of_The_Library';
    plans.set(found, plan(found));
  }
}

/** Books the money of a return to the partner's account. */
function settle(stored: StoredReturn): void {
  stored.state = `${stored.orderType}_Return_Cuttered`;
  stored.cutNo = billNumber('GZ', stored.id.slice(-4), new Date(stored.createDate));
}

const isOut = (goods: Plan): goods is StockOutPlan => 'storageOutPlanItemList' in goods;

/** Updates a return by the progress of the warehouse and the inspection. */
function follow(goods: Plan, stored: StoredReturn): void {
  if (isOut(goods)) {
    if (goods.storageOutPlanItemList.every(({ remainingStockOutCount }) => remainingStockOutCount <= 0))
      stored.state = 'Purchase_Out_Of_Stock';
    return;
  }
  if (goods.status === 'INTEND') return;
  const isIn = goods.items.some((item) => item['inboundQuantity'] > 0);
  if (!isIn && isUninspected(goods)) {
    stored.state = 'Sale_Return_It_Has_Arrived';
    stored.lines.forEach((line) => void (line.counted = { newToGoodsNum: line.quantity }));
    return;
  }
  // Scrapped goods, and those that were sent back, never get into stock.
  stored.state = isIn || goods.status === 'CLOSED' ? 'Sale_Return_Warehousing' : 'Sale_Return_Tested';
  stored.lines.forEach((line, index) => {
    const { quantity } = line;
    const { storageInputPlanItemId, inboundQuantity: actualStorageQuantity } = goods.items[index] ?? {};
    const newFailedQuantity = failedOf(storageInputPlanItemId);
    const newQualifiedQuantity = math.subtract(quantity, newFailedQuantity);
    line.counted = { newTheActuaQuantity: quantity, newQualifiedQuantity, newFailedQuantity, actualStorageQuantity };
  });
}

/** All returns in their present state. */
export function currentReturns(): StoredReturn[] {
  plans.forEach(follow);
  return returns;
}

/** Cancels a return that waits for approval, or deletes one that has failed. */
export function moveReturn(id: string, state: ReturnState): void {
  const isRemoved = state.endsWith('_Remove');
  const found = findReturn({ id }, (current) => (isRemoved ? current.endsWith('_Expired') : isPending(current)));
  if (isRemoved) found.state = state;
  else giveUp(found, state);
}

/** A return as the client gets it. */
export function toRecord(stored: StoredReturn): GoodsReturn {
  const { orderType, kind: returnOfGoodsType, orderNo, invoiceNo, cutNo, createDate, partnerId } = stored;
  const { sourceComplaintBillId, sourceComplaintBillNo, complaintItem, issueDescription, issuePic } = stored;
  const { shortname, companyId } = findPartner(partnerId)!;
  const isSale = orderType === 'Sale';
  return {
    id: stored.id,
    returnOfGoodsBillNo: stored.returnNo,
    returnOfGoodsType,
    returnGoodsWorkflowFlag: stored.state,
    cutTheBillNo: cutNo,
    orderNo,
    invoiceNo,
    createDate,
    isAudit: stored.isAudit,
    sourceComplaintBillId,
    sourceComplaintBillNo,
    complaintItem,
    issueDescription,
    issuePic,
    ...(isSale
      ? { customer: shortname, customerName: shortname, purchaseEnterpriseId: companyId }
      : { supplierName: shortname, saleEnterpriseName: shortname, saleEnterpriseId: companyId }),
    returnOfGoodsBillDetailDTOList: stored.lines.map(({ id, product, price, quantity, orderNo: order, counted }) => {
      const { materialId, materialCode, productName, brandName, picturePath, smallestUnitName, unitType, packageValueList } = product;
      return {
        id,
        materialId,
        materialCode,
        productName,
        brandName,
        picturePath,
        smallestUnitName,
        unitType,
        packageValueList,
        returnOfGoodsType,
        returnPrice: price,
        plannedReturnQuantity: quantity,
        newSaleTheFailureOf: quantity,
        orderNo: order,
        ...(isSale ? { saleOrderNo: order, saleProductId: materialId } : { purchaseOrderNo: order, purchaseProductId: materialId }),
        ...counted,
      };
    }),
  };
}

// The first returns

type More = Partial<
  Pick<ReturnContent, 'method' | 'sourceComplaintBillId' | 'sourceComplaintBillNo' | 'complaintItem' | 'issueDescription' | 'issuePic'>
>;

/** Returns a quantity from the first delivered line of a product. */
function enter(
  orderType: Delivery['orderType'],
  partner: string,
  productId: string,
  quantity: number,
  days: number,
  more: More = {},
): StoredReturn {
  const found = deliveries().find(
    (delivery) =>
      delivery.orderType === orderType && delivery.partnerId === partner && String(delivery.product['materialId']) === productId,
  )!;
  const { orderNo, partnerId, invoiceNo, price, product } = found;
  const invoice = invoiceNo && ({ invoiceNo, invoiceStatus: 'Certified_Invoice_Return_Goods' } as const);
  const lines = [{ materialCode: String(product['materialCode']), price, quantity }];
  return addReturn(
    { orderType, partnerId, orderNo, method: 'Return_Goods', ...invoice, lines, ...more },
    'linjianjun',
    daysAgo(days, '10:20'),
  );
}

/** Moves a return on to the given state. */
function moved(stored: StoredReturn, state: ReturnState, counted?: StoredReturn['lines'][number]['counted']): void {
  stored.state = state;
  stored.lines.forEach((line) => void (line.counted = counted));
  decide(
    stored.returnNo,
    approver,
    state.endsWith('_Expired') ? 'Already_Fail' : 'Already_Ratify',
    new Date(stored.createDate + 3_600_000),
  );
}

function fill(): void {
  moved(enter('Sale', '2108', '7005', 4, 30), 'Sale_Return_Expired');
  const cut = enter('Sale', '2108', '7001', 40, 28);
  moved(cut, 'Sale_Return_Cuttered');
  Object.assign(cut, { kind: 'Cut_Account_Return_Of_Goods', cutNo: billNumber('GZ', '0117', daysAgo(20)) });
  moved(enter('Sale', '2108', '7002', 6, 24), 'Sale_Return_Warehousing', { actualStorageQuantity: 6 });
  // The quantity of faulty goods is unknown.
  moved(enter('Sale', '2108', '7003', 40.5, 16), 'Sale_Return_Tested', {
    newTheActuaQuantity: 40,
    newQualifiedQuantity: 40,
    newFailedQuantity: undefined,
  });
  moved(enter('Sale', '2108', '7001', 24, 12, { method: 'Exchange_Goods' }), 'Sale_Return_It_Has_Arrived', { newToGoodsNum: 23 });
  enter('Sale', '2108', '7002', 3, 6, { sourceComplaintBillId: '9', sourceComplaintBillNo: billNumber('TS', '0009', daysAgo(8)) });
  enter('Sale', '2108', '7005', 5, 3, { method: 'Exchange_Goods' });
  const reason = { complaintItem: '外观', issueDescription: '刀柄开裂，三把无法使用', issuePic: 'goods/tools.png;goods/boards.png' };
  enter('Sale', '2108', '7004', 3, 2, reason);

  moved(enter('Purchase', '2006', '7005', 12, 26), 'Purchase_Return_Expired');
  moved(enter('Purchase', '2006', '7001', 60, 22), 'Purchase_Out_Of_Stock');
  approveReturn(enter('Purchase', '2006', '7001', 30, 18, { method: 'Cut_Account_Return_Of_Goods' }).returnNo, approver, 'Already_Ratify');
  approveReturn(enter('Purchase', '2006', '7005', 20, 9).returnNo, approver, 'Already_Ratify');
  enter('Purchase', '2006', '7005', 10, 5, { method: 'Exchange_Goods' });
  enter('Purchase', '2006', '7002', 8, 2);
}

fill();

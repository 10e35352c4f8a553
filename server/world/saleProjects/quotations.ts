import type { PastDeal, Quotation, QuotationEntry, QuotationState } from '@/api/records/saleProjects/quotations';
import { approver, askFor, decide, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { inStock } from '../ordering/consignments';
import { findOrder, orders, placeOrder } from '../ordering/orders';
import { customers, findPartner } from '../partners';
import { idsAfter, refuse } from '../record';

/** Quotations: the prices that customers want, and those that they are offered. */

export const quotations: Quotation[] = [];

/** All quotations. If an order was cancelled before any shipment, its quotation is open again. */
export function currentQuotations(): Quotation[] {
  for (const quotation of quotations) {
    const order = quotation.state === 'Transfer_Order' && findOrder({ orderNo: quotation.orderNo });
    const isGone = order && order.orderStatus === 'INVALID_ORDER_STATUS' && inStock(order) === order;
    if (isGone) Object.assign(quotation, { state: 'HAS_QUOTED_PRICE', orderNo: undefined });
  }
  return quotations;
}

const nextId = idsAfter(64_000);

/** The content of a quotation, with the names for its ids. */
function toContent({ purchaseEnterpriseId, materialId, priceAnalysis, unitPrice, orderQuantity }: Partial<QuotationEntry>): Quotation {
  const customer = findPartner(purchaseEnterpriseId) ?? refuse('客户不存在，请重新选择');
  const goods = findGoods(materialId) ?? refuse('商品不存在或已下架，请重新选择');
  const { productName, className, brandName, pic1, baseUnitName: unitName } = goods;
  return {
    purchaseEnterpriseId: customer.companyId,
    purchaseEnterpriseName: customer.shortname,
    materialId: goods.productId,
    productName,
    className,
    brandName,
    pic1,
    unitName,
    priceAnalysis,
    unitPrice,
    orderQuantity,
  };
}

export function requestQuotation(entry: Partial<QuotationEntry>, date = new Date()): Quotation {
  const content = toContent(entry);
  const id = nextId();
  const quotation: Quotation = {
    ...content,
    id,
    orderPriceNo: billNumber('BJ', id.slice(-4), date),
    state: 'Submit_Wait',
    createDate: date.getTime(),
  };
  withhold(quotation.orderPriceNo!);
  quotations.unshift(tellAsked(quotation, quotation.orderPriceNo!));
  return quotation;
}

/** Finds a quotation by its number. It must be in one of the given states. */
export function findQuotation(orderPriceNo: unknown, ...states: QuotationState[]): Quotation {
  const found = currentQuotations().find((quotation) => quotation.orderPriceNo === orderPriceNo) ?? refuse('报价单不存在或已被删除');
  if (states.length && !states.includes(found.state!)) throw '报价单的状态已变更，请刷新后重试';
  return found;
}

export const changeQuotation = (entry: QuotationEntry): void =>
  void Object.assign(findQuotation(entry.orderPriceNo, 'Submit_Wait'), toContent(entry));

/** Makes a sales order from an approved quotation, at the quoted price. */
export function orderQuotation(orderPriceNo: unknown, createUser: string, date = new Date()): void {
  const quotation = findQuotation(orderPriceNo, 'HAS_QUOTED_PRICE');
  const { purchaseEnterpriseId, materialId, orderQuantity, unitPrice } = quotation;
  const line = { materialId, orderQuantity, unitPrice, warehouseType: 'LOCAL_WAREHOUSE' };
  const body = { customerId: findPartner(purchaseEnterpriseId)?.relationId, orderMerchandiseDTO: [line] };
  const { orderNo } = placeOrder(body, 'Sale', { createUser, createDate: date.getTime(), pricing: 'offered' });
  Object.assign(quotation, { state: 'Transfer_Order', orderNo });
}

/** The former selling prices of a product, the latest first. */
export const pastDeals = (materialId: unknown): PastDeal[] =>
  orders
    .filter(({ orderType, orderStatus }) => orderType === 'Sale' && orderStatus !== 'INVALID_ORDER_STATUS')
    .flatMap((order) => {
      const { orderNo, createDate, customerName } = order as PastDeal;
      return order.orderMerchandiseDTO
        .filter((line) => String(line['materialId']) === String(materialId))
        .map(({ dealPrice, businessQuantity, baseUnitName }) => ({
          orderNo,
          createDate,
          customerName,
          unitPrice: dealPrice,
          orderQuantity: businessQuantity,
          unitName: baseUnitName,
        }));
    })
    .sort((one, other) => Number(other.createDate) - Number(one.createDate));

function enter(
  state: QuotationState,
  customer: number,
  materialId: string,
  figures: [string, string],
  days: number,
  more?: Quotation,
): void {
  const [unitPrice, orderQuantity] = figures;
  const date = daysAgo(days, '10:40');
  const quotation = requestQuotation(
    {
      purchaseEnterpriseId: customers[customer]!.companyId,
      materialId,
      priceAnalysis: '同行报价低5%，客户希望长期合作',
      unitPrice,
      orderQuantity,
    },
    date,
  );
  const { orderPriceNo } = quotation;
  const isDecided = state === 'HAS_QUOTED_PRICE' || state === 'Transfer_Order';
  if (state === 'Approval_Wait') askFor(orderPriceNo!);
  if (isDecided) decide(orderPriceNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  if (state === 'Transfer_Order') {
    quotation.state = 'HAS_QUOTED_PRICE';
    orderQuotation(orderPriceNo, 'wangfang', daysAgo(days - 1, '15:10'));
  }
  Object.assign(quotation, { state }, more);
}

enter('Already_Fail', 8, '7004', ['30', '20'], 21, { deleteSign: true });
// This one is still in use, so it can't be deleted.
enter('Already_Fail', 9, '7001', ['17', '400'], 20, { deleteSign: false });
enter('Transfer_Order', 5, '7003', ['11.9', '200'], 12);
enter('HAS_QUOTED_PRICE', 1, '7001', ['17.8', '1200'], 6);
enter('HAS_QUOTED_PRICE', 5, '7003', ['12.25', '160.5'], 5);
enter('Approval_Wait', 7, '7002', ['40.5', '300'], 3);
// A record that another user has to approve
enter('Approval_Wait', 10, '7005', ['13.8', '60'], 3, { isAudit: false });
enter('Cost_Accounting', 5, '7005', ['12', '500'], 2);
enter('Cost_Accounting', 6, '7003', ['12.2', '12.5'], 2);
// The customer has not named a quantity.
enter('Cost_Accounting', 0, '7003', ['12.5', ''], 2, { orderQuantity: undefined });
enter('Submit_Wait', 2, '7002', ['39', '600'], 1);
// The platform leaves out empty fields.
enter('Submit_Wait', 3, '7004', ['33', '40'], 1, {
  purchaseEnterpriseName: undefined,
  priceAnalysis: undefined,
  unitPrice: undefined,
  orderQuantity: undefined,
  unitName: undefined,
  brandName: undefined,
});

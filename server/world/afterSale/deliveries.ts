import type { OrderType } from '@/api/records/ordering/orders';
import { servedUser } from '../approvals';
import { isDelivered, travel } from '../ordering/consignments';
import { daysAgo } from '../dates';
import { createOrder, setState } from '../ordering/orders';
import { listedFor } from '../ordering/orderSides';
import { findPartner } from '../partners';
import type { Body } from '../record';
import { tradingPartner } from '../zezeva/accounts';

/** Goods that were delivered to customers or by suppliers. Each record is a line of an order with its price and invoice. */

export interface Delivery {
  id: string;
  orderType: OrderType;
  orderNo: string;
  /** The id of the customer or supplier. */
  partnerId: string;
  /** The product as in the line of the order. */
  product: Body;
  price: number;
  quantity: number;
  /** Undefined if there is no invoice yet. Two combined invoices are joined by "/". */
  invoiceNo?: string;
}

/** The invoices that were certified this month. */
export const freshInvoices = ['04471207/04471208', '31820455'];

/** The company's deliveries of earlier months, whose orders are in no list any more. */
const earlier: Delivery[] = [];

const partnerOf = ({ orderType, purchaseEnterpriseId, supplierEnterpriseId }: Body): string =>
  String(orderType === 'Purchase' ? supplierEnterpriseId : purchaseEnterpriseId);

/** Whether the goods were paid for. Gifts can't be returned. */
const isPaid = ({ price }: Delivery): boolean => price > 0;

/** All deliveries so far to and from the current user's company. */
export function deliveries(): Delivery[] {
  const userName = servedUser();
  const arrived = listedFor(userName, travel().filter(isDelivered), {}).flatMap((consignment) =>
    consignment.orderMerchandiseDTOS.map((line): Delivery => ({
      id: `T${line['orderConsignmentBillId']}`,
      orderType: consignment.orderType,
      orderNo: line['orderNo'],
      partnerId: partnerOf(consignment),
      product: line,
      price: Number(line['dealPrice']),
      quantity: line['businessQuantity'],
    })),
  );
  return [...(tradingPartner(userName) ? [] : earlier), ...arrived].filter(isPaid);
}

/** Adds an old delivery. `goods` is "product quantity price invoice", with commas between the lines. */
function deliver(orderType: OrderType, partner: string, days: number, goods: string): void {
  const given = goods.split(', ').map((line) => line.split(' '));
  const orderMerchandiseDTO = given.map(([materialId, orderQuantity, unitPrice]) => ({ materialId, orderQuantity, unitPrice }));
  const body = { customerId: findPartner(partner)!.relationId, orderMerchandiseDTO };
  const order = createOrder(body, orderType, { createUser: 'wangfang', createDate: daysAgo(days).getTime(), pricing: 'typed' });
  setState(order, 'STORAGE_ORDER_STATUS');
  order.orderMerchandiseDTO.forEach((product, index) => {
    const { itemId, dealPrice, businessQuantity } = product;
    earlier.push({
      id: itemId,
      orderType,
      orderNo: order.orderNo,
      partnerId: findPartner(partner)!.companyId,
      product,
      price: dealPrice,
      quantity: businessQuantity,
      invoiceNo: given[index]?.[3],
    });
  });
}

// One product with two prices, and one that is weighed
deliver('Sale', '2106', 45, '7001 40 18.5, 7001 20 17.8, 7003 60.5 12.8');
deliver('Sale', '2106', 52, '7002 30 42 04471201, 7004 10 36 04471201');
deliver('Sale', '2106', 40, '7005 24 15 04471207/04471208, 7001 80 18.2 04471207/04471208');
// An order that has an invoice only for one part, and an order with two invoices
deliver('Sale', '2109', 48, '7002 12 41.5 04471215, 7004 6 36');
deliver('Sale', '2109', 61, '7003 120 12.6 04471190, 7001 60 18.5 04471191');

// Large parts of these orders were already returned.
deliver('Sale', '2108', 70, '7001 400 18.2, 7002 90 42, 7003 300.5 12.6, 7005 60 15');
deliver('Sale', '2108', 66, '7004 40 36 04471166');
deliver('Purchase', '2006', 71, '7001 900 11.2, 7005 240 8.8');
deliver('Purchase', '2006', 68, '7002 120 26 31820399');

deliver('Purchase', '2002', 44, '7004 50 21.5, 7004 20 20.8, 7005 100 8.6');
deliver('Purchase', '2002', 58, '7005 60 8.8 31820417');
deliver('Purchase', '2003', 47, '7003 200.5 8.2');
deliver('Purchase', '2006', 50, '7001 400 11.2 31820455, 7002 90 26 31820456');

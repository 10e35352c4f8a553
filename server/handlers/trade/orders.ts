import type { ImportOrder, ImportQuery } from '@/api/records/trade/foreignTrade';
import { checkPacks, tradeTerms } from '../../world/trade/parties';
import {
  approveImport,
  findImport,
  importOrders as orders,
  inState,
  placeImport,
  shipImport,
  submitImport,
} from '../../world/trade/orders';
import { exportDocument, findExport, packingDocument } from '../../world/trade/exports';
import { addShippingCosts } from '../../world/trade/costs';
import { paidUnits } from '../../world/people/trips';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const ordersFor = ({ status, billNo, customerId, productId }: ImportQuery): ImportOrder[] =>
  search(orders, { billNo })
    .flatMap((order) => inState(order, status) ?? [])
    .filter((order) => !customerId || order.customerId === customerId)
    .filter(({ items }) => !productId || items?.some(({ productOutDTO }) => productOutDTO?.productId === productId));

/** Companies that are paid for freight, forwarding or insurance. */
const carriers = ['远帆航运', '东海船务', '通洋货代', '捷达国际货代'].map((unitName, index) => ({ unitId: '9401' + index, unitName }));
const insurers = ['安航保险', '平川财险'].map((unitName, index) => ({ unitId: '9421' + index, unitName }));

/** Imports. */
export const importOrders = {
  account: {
    getFeeUnitList: ({ unitName, cost, ...body }: Body) => page(search(cost ? paidUnits(cost) : carriers, { unitName }), body),
    getFeeUnitLists: ({ unitName, ...body }: Body) => page(search(insurers, { unitName }), body),
  },
  vodidiInternational: {
    importOrderPage: (body) => page(ordersFor(body), body),
    importOrderGetCustomers: ({ status, supplierName, ...body }: Body) => {
      const suppliers = ordersFor({ status }).map(({ customerId, customerName }) => ({
        supplierId: customerId,
        supplierName: customerName,
      }));
      return page(search(unique(suppliers, 'supplierId'), { supplierName }), body);
    },
    importOrderGetProducts: ({ status, productName, ...body }: Body) => {
      const products = ordersFor({ status }).flatMap(({ items }) => (items ?? []).flatMap(({ productOutDTO }) => productOutDTO ?? []));
      return page(search(unique(products, 'productId'), { productName }), body);
    },
    orderInDetailsAppAll: ({ orderId }) => inState(findImport(orderId)),
    orderDetailsApp: (asked) => {
      if (asked.orderType === 'EXPORT') {
        const { batch, orderId, orderNo, choiceType, exportOrderStatus } = asked;
        // With the choice "Multiple", the client gets the whole order instead of one state.
        return batch
          ? packingDocument(batch)
          : exportDocument(orderId ?? orderNo, choiceType === 'Multiple' ? undefined : exportOrderStatus);
      }
      return inState(findImport(asked.orderId ?? asked.orderNo), asked.importOrderStatus);
    },
    getImportOrderByJump: ({ orderNo }) => inState(findImport(orderNo)),

    importOrderCreate: (entry, userName) => {
      checkPacks(entry.items);
      placeImport(entry, userName);
    },
    updateImportOrderBatchSubmit: ({ orderIds }) => orderIds.forEach(submitImport),
    importOrderApprove: ({ orderIds, approve, approvalRemark }, userName) =>
      orderIds.forEach((id) => approveImport(id, userName, approve, approvalRemark)),
    importOrderConfirmShip: (shipment, userName) => addShippingCosts(shipImport(shipment), shipment, userName),

    importOrderTradeWay: ({ internationalType, orderId, transactionTermsId }) =>
      void Object.assign(
        internationalType === 'EXPORTTYPE' ? findExport(orderId) : findImport(orderId),
        tradeTerms.find(({ transactionId }) => transactionId === transactionTermsId),
      ),
    importOrderAddBillFLadingNo: ({ logisticsNo, billFLadingNo: billOfLadingNumber }) =>
      void Object.assign(findImport(logisticsNo), { billOfLadingNumber }),
    importOrderSchedule: ({ logisticsNo, date: schedule }) => void Object.assign(findImport(logisticsNo), { schedule }),
  },
} satisfies Handlers;

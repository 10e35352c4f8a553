import { deliveries, freshInvoices } from '../../world/afterSale/deliveries';
import { invoiceStatuses, leftOf, returnables } from '../../world/afterSale/returns';
import { unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** What was delivered, and how much of it can still go back. */
export const returnable = {
  vodidiOrder: {
    pageQueryDeliveredOrder: ({ purchaserId, supplierId = purchaserId, orderType, condition = '', ...asked }) =>
      page(
        unique(
          leftOf({ orderType, partnerId: supplierId }).map(({ orderNo }) => ({ orderNo })),
          'orderNo',
        ).filter(({ orderNo }) => orderNo.includes(condition)),
        asked,
      ),
    pageQueryDeliveredProduct: ({
      purchaserId,
      supplierId = purchaserId,
      orderType,
      orderNo,
      invoice,
      invoiceNo,
      condition = '',
      ...asked
    }) => {
      // Whoever returns goods of an order without a word of its invoices means those that are on none.
      const isUninvoiced = invoice !== undefined && invoiceNo === undefined && orderNo;
      const products = leftOf({ orderType, partnerId: supplierId, orderNo, invoiceNo })
        .filter((delivery) => !isUninvoiced || !delivery.invoiceNo)
        .map(({ product }) => ({
          ...product,
          purchaseProductId: product['materialId'],
          materialCode: String(product['materialCode']),
          productName: String(product['productName']),
        }));
      return page(
        unique(products, 'materialCode').filter(({ productName, materialCode }) => `${productName}${materialCode}`.includes(condition)),
        asked,
      );
    },
    queryCanAfterSaleMerchandiseQuantity: returnables,
    getTaxType: ({ orderNo, orderOn = orderNo, saleOrderNo = orderOn }) => invoiceStatuses(saleOrderNo),
    getTaxNo: ({ customerId, orderOn }) =>
      unique(
        deliveries()
          .filter((delivery) => delivery.orderNo === orderOn && (!customerId || delivery.partnerId === String(customerId)))
          .flatMap(({ invoiceNo }) => (invoiceNo ? [{ label: invoiceNo, value: invoiceNo }] : [])),
        'value',
      ),
    isStepMonth: ({ invoiceNo = '' }) => (freshInvoices.includes(invoiceNo) ? 'CurrentMonth' : 'CrossMonth'),
  },
} satisfies Handlers;

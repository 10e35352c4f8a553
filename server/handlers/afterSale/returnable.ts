import { deliveries, freshInvoices } from '../../world/afterSale/deliveries';
import { invoiceStatuses, leftOf, returnables } from '../../world/afterSale/returns';
import { unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Delivered goods, and the quantities that can still be returned. */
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
      // If an order's goods are returned and the invoice is empty, only goods without an invoice are meant.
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

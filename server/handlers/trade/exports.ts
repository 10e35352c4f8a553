import type { ExportDocument, ExportQuery, PackingChoiceQuery } from '@/api/records/trade/exportOrders';
import { math } from '@/core/unit/money';
import { findGoods } from '../../world/goods';
import {
  approveExport,
  approvePacking,
  correctPacking,
  exportDocument,
  ordersWith,
  packExport,
  packingDocument,
  packingsWith,
  placeExport,
  shipExport,
  transportsWith,
} from '../../world/trade/exports';
import { addShippingCosts } from '../../world/trade/costs';
import { checkPacks } from '../../world/trade/parties';
import { search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const fitting = (documents: ExportDocument[], { billNo, customerId, productId }: ExportQuery): ExportDocument[] =>
  search(documents, { billNo }).filter(
    (each) =>
      (!customerId || each.customerId === customerId) && (!productId || each.orderItems?.some((item) => item.productId === productId)),
  );

const documentsIn = ({ exportOrderStatus, transportStatus }: ExportQuery): ExportDocument[] =>
  transportStatus ? transportsWith(transportStatus) : ordersWith(exportOrderStatus);

const customers = (documents: ExportDocument[], { customerName, ...asked }: Body) =>
  page(search(unique(documents, 'customerId'), { customerName }), asked);

/** The different products of some documents. */
const products = (documents: ExportDocument[], { productName, ...asked }: Body) =>
  page(
    search(
      unique(
        documents.flatMap(({ orderItems }) => orderItems ?? []),
        'productId',
      ),
      { productName },
    ),
    asked,
  );

const findCustomers = (asked: ExportQuery) => customers(documentsIn(asked), asked);
const findProducts = (asked: ExportQuery) => products(documentsIn(asked), asked);
const packedCustomers = (asked: PackingChoiceQuery) => customers(packingsWith(asked.status), asked);

/** Exports, from the order to the container. */
export const exportOrders = {
  vodidiInternational: {
    exportOrderPage: (asked) => page(fitting(ordersWith(asked.exportOrderStatus), asked), asked),
    exportTransportPage: (asked) => page(fitting(transportsWith(asked.transportStatus), asked), asked),
    internationalEncasementPage: (asked) => page(fitting(packingsWith(asked.status), asked), asked),
    exportOrderFindCustomer: findCustomers,
    exportOrderFindCustomerAll: findCustomers,
    exportOrderFindCustomerFix: packedCustomers,
    exportOrderFindProduct: findProducts,
    exportOrderFindProductAll: findProducts,
    exportTransportFindProduct: findProducts,
    productPull: (asked) => products(packingsWith(asked.status), asked),
    getExportOrderByJump: ({ orderNo }) => exportDocument(orderNo),
    getInternationalEncasementItem: ({ internationalEncasementId }) => packingDocument(internationalEncasementId),
    getWeightAndVolume: (goods) =>
      goods.map(({ productId, quantity }) => {
        const { weight = 0, volume = 0 } = findGoods(productId) ?? {};
        return { weight: math.multiply(weight, quantity), volume: math.multiply(volume, quantity) };
      }),

    exportOrderCreate: (entry, userName) => {
      checkPacks(entry.items);
      placeExport(entry, userName);
    },
    exportOrderApprove: ({ ids, flag, approvalRemark }, userName) => ids.forEach((id) => approveExport(id, userName, flag, approvalRemark)),
    exportOrderConfirmShip: (shipment, userName) => {
      const { exportOrderId: orderId, billNo } = shipExport(shipment);
      addShippingCosts({ orderId, billNo }, shipment, userName, 'EXPORTTYPE');
    },
    internationalEncasementCreate: (packing) => void packExport(packing),
    preApproval: ({ internationalEncasementIdList, approvalFlag }) =>
      internationalEncasementIdList.forEach((id) => approvePacking(id, approvalFlag)),
    exportTransportMarineTransportationShip: correctPacking,
  },
} satisfies Handlers;

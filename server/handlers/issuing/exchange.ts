import { arrange, sendBack } from '../../world/issuing/exchange';
import { addressesOf } from '../../world/ordering/logistics';
import { findWarehouse, holding } from '../../world/stock';
import { findDocument } from '../../world/receiving/stockIn';
import { findRecord, records } from '../../world/issuing/stockOut';
import type { Body, Handlers } from '../handler';
import { stock } from '../stock';

/** Finds a return by its plan, or an exchange by its own id. */
const findIssue = ({ storageOutId, storageOutPlanId, outType }: Body) =>
  findRecord(
    storageOutId ??
      records.find((record) => record['storageOutPlanId'] === String(storageOutPlanId) && record.outType === outType)?.storageOutId,
  );

/** Goods that are returned to suppliers, or by customers. */
export const exchanges = {
  account: { supplierDeliveryAddressListSearchCondition: ({ supplierId }: Body) => addressesOf(supplierId) },
  vodidiStorage: {
    stockByTopWarehouse: ({ items, ...body }: Body) =>
      stock.vodidiStorage.getStockAll({
        ...body,
        isTop: true,
        stockByRelationList: (items as Body[]).map(({ sourceProductId: productId }) => ({ productId })),
      }),
    stockByWarehouse: ({ sourceProductId, warehouseTopId }: Body) => {
      const warehouse = findWarehouse(warehouseTopId);
      return warehouse ? holding([warehouse], [String(sourceProductId)]) : [];
    },
    stockOutAndProductListSearchByCompanyIdDetail: findIssue,
    returnInspectionListDetail: ({ storageInspectionId }: Body) => findDocument('inspection', 'storageInspectionId', storageInspectionId),
    assistReturning: sendBack,
    outPlanByConsign: arrange,
    updatePlanByConsign: arrange,
    addSaleLogisticsAndAddress: arrange,
    updateLogistics: arrange,
  },
} satisfies Handlers;

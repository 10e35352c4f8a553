import type { Order } from '@/api/records/ordering/orders';
import { resourceTypeOf } from '@/vocabulary/orders';
import type { Partner } from '../goods/orderRecords';
import type { OrderSide, Warehouse } from './orderSide';

/** The partner as an order of its names it: the supplier of a purchase, the customer of a sale. */
export function partnerOfOrder(order: Order, orderType: OrderSide['orderType']): Partner {
  const isPurchase = orderType === 'Purchase';
  const companyId = isPurchase ? order.supplierEnterpriseId : order.purchaseEnterpriseId;
  return {
    label:
      (isPurchase ? order.supplierEnterpriseShortName || order.supplierName : order.purchaseEnterpriseShortName || order.customerName) ??
      '',
    value: companyId,
    companyId,
    relationId: isPurchase ? order.supplierId : (order.customerId ?? order.relationId),
    connectionFlag: order.zezevaDemandConnection,
    zezevaFlag: order.zezevaFlag,
    resourceType: resourceTypeOf(order.orderCategory),
  };
}

/** The warehouse that serves an order: its first line's. */
export function warehouseOfOrder({ orderMerchandiseDTO }: Order): Warehouse {
  const line = orderMerchandiseDTO?.[0];
  return { label: line?.warehouseName ?? '本仓', value: String(line?.warehouseId || 0) };
}

import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';

/** Whether the goods on the weighbridge come into the warehouses or leave them. */
export type WeighType = 'INPUT' | 'OUT';

/** A load waits for its first weight, then for the others, and is then finished. */
export type WeighStage = 'WAIT_WEIGHT' | 'WEIGHING' | 'WEIGHED';

/** The weights of the loaded vehicle, of the empty vehicle, and of the goods. */
export interface Weights {
  grossWeight?: Amount;
  tare?: Amount;
  netWeight?: Amount;
}

/** The vehicle, the customer and the consignment of a delivery. */
export interface Delivery {
  carNo?: string;
  customerId?: Id;
  customerName?: string;
  consignmentNo?: string;
}

/** Goods of a consignment, with the plan that they belong to. */
export interface DeliveredGoods {
  productId?: Id;
  productName?: string;
  unitName?: string;
  planCount?: number;
  sourceId?: Id;
  planId?: Id;
  /** Only set if the goods are inspected before they leave. */
  inspectionItemId?: Id;
  inspectionId?: Id;
}

/** A vehicle's load on the weighbridge. */
export interface Weighing extends Delivery, Weights, Pick<DeliveredGoods, 'inspectionItemId' | 'inspectionId'> {
  id?: Id;
  productId?: Id;
  productInfoDTO?: DeliveredGoods;
  warehouseId?: Id;
  warehouseName?: string;
}

/** Asks for the missing data of a delivery. `putType` says which: cars, customers or consignments. */
export interface DeliveryQuery extends Omit<Delivery, 'customerName'> {
  type: WeighType;
  putType?: 1 | 2 | 3;
}

/** A load as it is entered. */
export interface DeliveryEntry extends Delivery, Omit<DeliveredGoods, 'productName' | 'unitName'> {
  type: WeighType;
}

/** The weights of a load. The warehouse is only known when the goods are known. */
export interface WeighedLoad extends Weights, Pick<Weighing, 'id' | 'warehouseId' | 'warehouseName'> {
  type: WeighType;
  status: WeighStage;
}

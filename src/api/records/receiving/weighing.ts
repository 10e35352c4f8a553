import type { Amount } from '@/core/unit/money';
import type { Id } from '../../endpoint';

/** Which way goods go over the weighbridge: into the warehouses, or out of them. */
export type WeighType = 'INPUT' | 'OUT';

/** A load waits for its first weight, then for the others, then it is done with. */
export type WeighStage = 'WAIT_WEIGHT' | 'WEIGHING' | 'WEIGHED';

/** The loaded vehicle, the empty one, and the goods between them. */
export interface Weights {
  grossWeight?: Amount;
  tare?: Amount;
  netWeight?: Amount;
}

/** Which vehicle carries goods, for whom and by which consignment. */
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
  /** Set where the goods are inspected before they leave. */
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

/** What is known of a delivery when the rest of it is asked for. `putType` says what: cars, customers or consignments. */
export interface DeliveryQuery extends Omit<Delivery, 'customerName'> {
  type: WeighType;
  putType?: 1 | 2 | 3;
}

/** A load as it is entered. */
export interface DeliveryEntry extends Delivery, Omit<DeliveredGoods, 'productName' | 'unitName'> {
  type: WeighType;
}

/** What was weighed. The warehouse is only known once the goods are. */
export interface WeighedLoad extends Weights, Pick<Weighing, 'id' | 'warehouseId' | 'warehouseName'> {
  type: WeighType;
  status: WeighStage;
}

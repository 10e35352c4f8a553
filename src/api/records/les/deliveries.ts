import type { DeliveryTarget, Urgency } from './plans';

/** What was called, and how far its delivery is. */

export type WorkState = 'IN_CALL' | 'RECEIVED_ORDER' | 'DELIVERY_IN_PROGRESS' | 'ALREADY_DELIVERED';

export interface WorkLine {
  wishMaterialItemId?: string;
  materialId?: string;
  productId?: string;
  productName?: string | null;
  materialDetailsId?: string;
  unitName?: string | null;
  /** "Quantity_Unit": counted. */
  unitType?: string | null;
  callType?: string | null;
  urgent?: Urgency | null;
  /** Milliseconds, as is `reachDate`. */
  requiredArrivalTime?: number | null;
  reachDate?: number | null;
  demandQuantity?: number | null;
  /** Taken: of a call by all orders so far. */
  orderQuantity?: number | null;
  /** The same, once it is on its way. */
  deliverQuantity?: number | null;
  alreadyDeliverQuantity?: number | null;
}

/** A call, an order that was taken of it, or its delivery: each is known by another id, and has its lines under another name. */
export interface DeliveryWork {
  wishMaterialId?: string;
  distributionReceiveId?: string;
  sortingDeliverId?: string;
  takeOverId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string | null;
  productName?: string | null;
  productionLineName?: string | null;
  processName?: string | null;
  deliveryPeopleName?: string | null;
  deliveryPeopleNo?: string | null;
  deliveryNo?: string | null;
  createDate?: string | null;
  wishMaterialItems?: WorkLine[] | null;
  ordersItems?: WorkLine[] | null;
  deliveryItem?: WorkLine[] | null;
}

/** What somebody takes of a call. */
export interface TakenOrder {
  manufactureInformationId?: string;
  wishMaterialId?: string;
  type: DeliveryTarget;
  itemDTOList: (Pick<WorkLine, 'wishMaterialItemId' | 'productId' | 'productName' | 'materialDetailsId' | 'unitName' | 'unitType'> & {
    orderQuantity: number;
    /** For processes. */
    materialName?: string | null;
  })[];
}

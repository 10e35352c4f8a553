import type { WrittenDate } from '@/core/unit/dates';
import type { DeliveryTarget, Urgency } from './plans';

/** What was called, and how far its delivery is. */

export type WorkState = 'IN_CALL' | 'RECEIVED_ORDER' | 'DELIVERY_IN_PROGRESS' | 'ALREADY_DELIVERED';

export interface WorkLine {
  wishMaterialItemId?: string;
  materialId?: string;
  productId?: string;
  productName?: string;
  materialDetailsId?: string;
  unitName?: string;
  /** "Quantity_Unit": counted. */
  unitType?: string;
  callType?: string;
  urgent?: Urgency;
  /** Milliseconds, as is `reachDate`. */
  requiredArrivalTime?: number;
  reachDate?: number;
  demandQuantity?: number;
  /** Taken: of a call by all orders so far. */
  orderQuantity?: number;
  /** The same, once it is on its way. */
  deliverQuantity?: number;
  alreadyDeliverQuantity?: number;
}

/** A call, an order that was taken of it, or its delivery: each is known by another id, and has its lines under another name. */
export interface DeliveryWork {
  wishMaterialId?: string;
  distributionReceiveId?: string;
  sortingDeliverId?: string;
  takeOverId?: string;
  manufactureInformationId?: string;
  manufactureSn?: string;
  productName?: string;
  productionLineName?: string;
  processName?: string;
  deliveryPeopleName?: string;
  deliveryPeopleNo?: string;
  deliveryNo?: string;
  createDate?: WrittenDate;
  wishMaterialItems?: WorkLine[];
  ordersItems?: WorkLine[];
  deliveryItem?: WorkLine[];
}

/** What somebody takes of a call. */
export interface TakenOrder {
  manufactureInformationId?: string;
  wishMaterialId?: string;
  type: DeliveryTarget;
  itemDTOList: (Pick<WorkLine, 'wishMaterialItemId' | 'productId' | 'productName' | 'materialDetailsId' | 'unitName' | 'unitType'> & {
    orderQuantity: number;
    /** For processes. */
    materialName?: string;
  })[];
}

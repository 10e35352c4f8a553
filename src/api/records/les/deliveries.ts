import type { WrittenDate } from '@/core/unit/dates';
import type { DeliveryTarget, Urgency } from './plans';

/** The state of a requested delivery. */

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
  /** In milliseconds, like `reachDate`. */
  requiredArrivalTime?: number;
  reachDate?: number;
  demandQuantity?: number;
  /** The quantity that all orders have taken from a call so far. */
  orderQuantity?: number;
  /** The quantity on its way. `alreadyDeliverQuantity` is the delivered quantity. */
  deliverQuantity?: number;
  alreadyDeliverQuantity?: number;
}

/** A call, an order that was taken from it, or its delivery. Each has its own fields for the id and the lines. */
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

/** The quantities that an employee takes from a call. */
export interface TakenOrder {
  manufactureInformationId?: string;
  wishMaterialId?: string;
  type: DeliveryTarget;
  itemDTOList: (Pick<WorkLine, 'wishMaterialItemId' | 'productId' | 'productName' | 'materialDetailsId' | 'unitName' | 'unitType'> & {
    orderQuantity: number;
    /** Only for processes. */
    materialName?: string;
  })[];
}

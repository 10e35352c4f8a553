import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Urgency } from './plans';

export type ToolingPlanState = 'PENGING_START' | 'DELIVERY_DOING' | 'PENGING_START_RETURN' | 'RETURN_DOING' | 'RETURN_FINISHED';
/** Returns to the store have `PENDING_RETURN` instead of `PENGING_START_RETURN`. */
export type StoreReturnState = 'PENGING_START' | 'PENDING_RETURN' | 'RETURN_DOING' | 'RETURN_FINISHED';
/** The state of tools on their way to production or back. */
export type ToolingWorkState = 'PENDING_DELIVERY' | 'RECEIVE_ORDER' | 'DELIVERY_DOING' | 'FINISH_DELIVERY';

interface Tool {
  id?: Id;
  frockProductId?: Id;
  frockProductName?: string;
  baseUnitName?: string;
  /** "Quantity_Unit": counted. */
  unitType?: string;
  /** The quantity that was called, but is not on its way yet. For a return, the quantity that goes back. */
  pendingDeliveryQuantity?: number;
}

export interface ToolingLine extends Tool {
  planQuantity?: number;
  finishDeliveryQuantity?: number;
  deliveryDoingQuantity?: number;
}

export interface ToolingReturnLine extends Tool {
  deliveryQuantity?: number;
}

/** The tools and fixtures that production needs for an order, and gives back afterwards. */
export interface ToolingPlan {
  id?: Id;
  planNo?: string;
  manufactureSn?: string;
  productionLineName?: string;
  createDate?: WrittenDate;
  prodFrockDeliveryPlanDetailEntities?: ToolingLine[];
  prodFrockDeliveryReturnPlanDetailEntities?: ToolingReturnLine[];
  prodFrockDeliveryPlanStaffEntityList?: { staffName?: string; staffNo?: string }[];
}

/** A tool in a call. */
export interface CalledTool {
  id?: Id;
  frockProductId?: Id;
  frockProductName?: string;
  unitName?: string;
  unitType?: string;
  callDeliveryQuantity: number;
}

export interface ToolingCall {
  id?: Id;
  urgent: Urgency;
  /** Minutes. */
  requiredArrivalDuration: number;
  prodFrockDeliveryPlanDetailEntities: CalledTool[];
}

export interface ToolingReturnCall {
  id?: Id;
  prodFrockDeliveryReturnPlanDetailEntities: CalledTool[];
}

/** A delivery or a return that was started by a call. */
export interface ToolingWork {
  id?: Id;
  taskNo?: string;
  planNo?: string;
  productionLineName?: string;
  createDate?: WrittenDate;
  /** Missing in returns, like `requiredArrivalDuration`. */
  urgent?: Urgency;
  requiredArrivalDuration?: number;
  prodFrockDeliveryTaskDetailEntities?: CalledTool[];
}

export interface ToolingQuery {
  planNo?: string;
  productionLineName?: string;
}

import type { Id } from '../../endpoint';
import type { Urgency } from './plans';

type Text = string | null;

export type ToolingPlanState = 'PENGING_START' | 'DELIVERY_DOING' | 'PENGING_START_RETURN' | 'RETURN_DOING' | 'RETURN_FINISHED';
/** Return to store has its own word for the third. */
export type StoreReturnState = 'PENGING_START' | 'PENDING_RETURN' | 'RETURN_DOING' | 'RETURN_FINISHED';
/** Of what is on its way, there or back. */
export type ToolingWorkState = 'PENDING_DELIVERY' | 'RECEIVE_ORDER' | 'DELIVERY_DOING' | 'FINISH_DELIVERY';

interface Tool {
  id?: Id;
  frockProductId?: Id;
  frockProductName?: Text;
  baseUnitName?: Text;
  /** "Quantity_Unit": counted. */
  unitType?: Text;
  /** Called, and not on its way yet. Of a return: what goes back. */
  pendingDeliveryQuantity?: number | null;
}

export interface ToolingLine extends Tool {
  planQuantity?: number | null;
  finishDeliveryQuantity?: number | null;
  deliveryDoingQuantity?: number | null;
}

export interface ToolingReturnLine extends Tool {
  deliveryQuantity?: number | null;
}

/** The tools and fixtures that production needs for an order, and gives back afterwards. */
export interface ToolingPlan {
  id?: Id;
  planNo?: Text;
  manufactureSn?: Text;
  productionLineName?: Text;
  createDate?: Text;
  prodFrockDeliveryPlanDetailEntities?: ToolingLine[] | null;
  prodFrockDeliveryReturnPlanDetailEntities?: ToolingReturnLine[] | null;
  prodFrockDeliveryPlanStaffEntityList?: { staffName?: Text; staffNo?: Text }[] | null;
}

/** A tool as it is called. */
export interface CalledTool {
  id?: Id;
  frockProductId?: Id;
  frockProductName?: Text;
  unitName?: Text;
  unitType?: Text;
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

/** What a call has set going. */
export interface ToolingWork {
  id?: Id;
  taskNo?: Text;
  planNo?: Text;
  productionLineName?: Text;
  createDate?: Text;
  /** A return has neither. */
  urgent?: Urgency | null;
  requiredArrivalDuration?: number | null;
  prodFrockDeliveryTaskDetailEntities?: CalledTool[] | null;
}

export interface ToolingQuery {
  planNo?: string;
  productionLineName?: string;
}

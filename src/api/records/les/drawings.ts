import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { Urgency } from './plans';

export type DrawingPlanState = 'PENGING_DELIVERY' | 'DELIVERY_DOING' | 'FINISH_DELIVERY' | 'FINISH_RETURN';
export type DrawingWorkState = 'PENDING_DELIVERY' | 'RECEIVE_ORDER' | 'DELIVERY_DOING' | 'FINISH_DELIVERY';
export type DrawingReturnState = 'PENDING_DELIVERY' | 'PENDING_CONSIGN' | 'FINISH_CONSIGN';
export type DrawingConsignState = 'PENDING_CONSIGN' | 'FINISH_CONSIGN' | 'PENGING_RETURN' | 'FINISH_RETURN';

export interface Drawing {
  id?: Id;
  drawingName?: string;
}

/** The line, the team and the process that need drawings. */
export interface DrawingPlace {
  lineId?: Id;
  lineName?: string;
  teamId?: Id;
  teamName?: string;
  processId?: Id;
  processName?: string;
}

/** Requested drawings and files. Only those in the state that was asked for are included. */
export interface DrawingPlan extends DrawingPlace {
  blueprintDeliveryPlanId?: Id;
  planNo?: string;
  urgent?: Urgency;
  /** Minutes. */
  requiredArrivalTime?: string;
  createDate?: WrittenDate;
  blueprintDeliveryPlanDrawingEntities?: Drawing[];
  blueprintDeliveryTaskEntity?: { blueprintDeliveryTaskId?: Id };
}

export interface DrawingCall extends DrawingPlace {
  blueprintDeliveryPlanDrawingEntities: { drawingName?: string }[];
  urgent: Urgency;
  requiredArrivalTime: string;
}

export interface DrawingReturn {
  blueprintDeliveryPlanId?: Id;
  blueprintDeliveryPlanDrawingEntities: { blueprintDeliveryPlanDrawingId?: Id }[];
}

export interface DrawingQuery {
  lineId?: Id;
  processId?: Id;
}

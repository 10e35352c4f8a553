import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type ConsignState = 'PENDING_CONSIGN' | 'FINISH_CONSIGN' | 'FINISHED';
export type TakeOverState = 'WAIT_RECEIVE' | 'ALREADY_RECEIVE' | 'ALREADY_CLOSED';

/** Parts that one process passes on to the next. */
interface CirculationPart {
  processName?: string;
  nextProcessName?: string;
  quantity?: number;
  unitName?: string;
  createDate?: WrittenDate;
}

/** Parts that are planned, delivered or handed over to the next process. */
export interface CirculationTask extends CirculationPart {
  taskId?: Id;
  taskNo?: string;
  lineId?: Id;
  lineName?: string;
  circulationPartsProductId?: Id;
  circulationPartsProductName?: string;
}

/** Parts that have arrived at the next process. */
export interface TakeOver extends CirculationPart {
  takeOverId?: Id;
  takeOverNo?: string;
  productionLineId?: Id;
  productionLineName?: string;
  productName?: string;
  /** The person who has delivered the parts. */
  deliveryName?: string;
}

export interface CirculationQuery {
  lineId?: Id;
  circulationPartsProductId?: Id;
}

import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';

export type ConsignState = 'PENDING_CONSIGN' | 'FINISH_CONSIGN' | 'FINISHED';
export type TakeOverState = 'WAIT_RECEIVE' | 'ALREADY_RECEIVE' | 'ALREADY_CLOSED';

/** Parts that one process hands on to the next. */
interface CirculationPart {
  processName?: string;
  nextProcessName?: string;
  quantity?: number;
  unitName?: string;
  createDate?: WrittenDate;
}

/** The same as they are planned, delivered and handed over. */
export interface CirculationTask extends CirculationPart {
  taskId?: Id;
  taskNo?: string;
  lineId?: Id;
  lineName?: string;
  circulationPartsProductId?: Id;
  circulationPartsProductName?: string;
}

/** What has arrived at the next process. */
export interface TakeOver extends CirculationPart {
  takeOverId?: Id;
  takeOverNo?: string;
  productionLineId?: Id;
  productionLineName?: string;
  productName?: string;
  /** Who has brought it. */
  deliveryName?: string;
}

export interface CirculationQuery {
  lineId?: Id;
  circulationPartsProductId?: Id;
}

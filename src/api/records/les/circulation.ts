import type { Id } from '../../endpoint';

type Text = string | null;

export type ConsignState = 'PENDING_CONSIGN' | 'FINISH_CONSIGN' | 'FINISHED';
export type TakeOverState = 'WAIT_RECEIVE' | 'ALREADY_RECEIVE' | 'ALREADY_CLOSED';

/** Parts that one process hands on to the next. */
interface CirculationPart {
  processName?: Text;
  nextProcessName?: Text;
  quantity?: number | null;
  unitName?: Text;
  createDate?: Text;
}

/** The same as they are planned, delivered and handed over. */
export interface CirculationTask extends CirculationPart {
  taskId?: Id;
  taskNo?: Text;
  lineId?: Id;
  lineName?: Text;
  circulationPartsProductId?: Id;
  circulationPartsProductName?: Text;
}

/** What has arrived at the next process. */
export interface TakeOver extends CirculationPart {
  takeOverId?: Id;
  takeOverNo?: Text;
  productionLineId?: Id;
  productionLineName?: Text;
  productName?: Text;
  /** Who has brought it. */
  deliveryName?: Text;
}

export interface CirculationQuery {
  lineId?: Id;
  circulationPartsProductId?: Id;
}

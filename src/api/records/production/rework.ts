import type { Id, Typed } from '../../endpoint';
import type { ReworkDispatch } from '@/api/records/afterSale/repairs';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** Goods that are reworked, taken apart, or come out of that. */
export interface WorkProduct extends ProductNames {
  productId?: Id;
  /** The product's own id, where the other one is that of a stock record. */
  sourceProductId?: Id;
  productName?: string;
  /** Stored path of its picture. */
  productImg?: string;
  pic?: string;
  unitType?: string;
  unitId?: Id;
  /** Its class. */
  goodsId?: Id;
  brandId?: Id;
  gradeId?: Id;
  modelId?: Id;
  specificationId?: Id;
  colorId?: Id;
  subjectId?: Id;
  subjectName?: string;
  /** How much of it is in stock. */
  stock?: Amount;
  planNum?: Amount;
}

export interface DefectiveProduct extends WorkProduct {
  defectiveProductId?: Id;
}

/** Waits for a group, has one, is being worked on, is done, or was cancelled. */
export type ReworkProgress = 'WAIT_DISPATCHED' | 'DISPATCHED' | 'PRODUCE' | 'CLOSED' | 'INVALID';

interface Entered {
  createUser?: string;
  createDate?: string;
}

/** Defective goods that are to be made good. */
export interface DefectiveOrder extends ReworkDispatch, Entered {
  defectiveId?: Id;
  defectiveNo?: string;
  tabValue?: ReworkProgress;
  products?: DefectiveProduct[];
}

/** Scrap that is taken apart, and how far that is. */
export interface DismantlingProduct extends WorkProduct {
  dismantlingProductId?: Id;
  dismantlingManufactureId?: Id;
  /** So much has left the warehouse for it, and so much was taken apart. */
  receiveNum?: Amount;
  produceNum?: Amount;
}

export interface DismantlingTask extends ReworkDispatch, Entered {
  dismantlingId?: Id;
  dismantlingNo?: string;
  tabValue?: ReworkProgress;
  /** Whether it can still be cancelled, and whether it can be deleted. */
  isStart?: boolean;
  deleteSign?: boolean;
  /** What was entered. */
  productBOS?: DismantlingProduct[];
  /** The same once a group has it. */
  product?: DismantlingProduct[];
}

/** What came out of scrap that was taken apart. */
export interface Dismantled {
  dismantlingId?: Id;
  manufactureId?: Id;
  dismantlingProductId?: Id;
  produceNum: Typed;
  isContinue: false;
  dtos: WorkProduct[];
}

/** Defective goods, or goods that came back for repair, once a group has them. */
export interface FloorTask extends ReworkDispatch, Entered {
  id?: Id;
  billNo?: string;
  workType?: 'DEFECTIVE' | 'REPAIR';
  customerName?: string;
  products?: WorkProduct[];
}

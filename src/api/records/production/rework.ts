import type { Id } from '../../endpoint';
import type { ReworkDispatch } from '@/api/records/afterSale/repairs';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

type Text = string | null;

/** Goods that are reworked, taken apart, or come out of that. */
export interface WorkProduct extends ProductNames {
  productId?: Id;
  /** The product's own id, where the other one is that of a stock record. */
  sourceProductId?: Id;
  productName?: Text;
  productImg?: Text;
  unitType?: Text;
  unitId?: Id | null;
  /** Its class. */
  goodsId?: Id | null;
  brandId?: Id | null;
  gradeId?: Id | null;
  modelId?: Id | null;
  specificationId?: Id | null;
  colorId?: Id | null;
  subjectId?: Id | null;
  subjectName?: Text;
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
  createUser?: Text;
  createDate?: string | null;
}

/** Defective goods that are to be made good. */
export interface DefectiveOrder extends ReworkDispatch, Entered {
  defectiveId?: Id;
  defectiveNo?: Text;
  tabValue?: ReworkProgress;
  products?: DefectiveProduct[] | null;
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
  dismantlingNo?: Text;
  tabValue?: ReworkProgress;
  /** Whether it can still be cancelled, and whether it can be deleted. */
  isStart?: boolean;
  deleteSign?: boolean;
  /** What was entered. */
  productBOS?: DismantlingProduct[] | null;
  /** The same once a group has it. */
  product?: DismantlingProduct[] | null;
}

/** What came out of scrap that was taken apart. */
export interface Dismantled {
  dismantlingId?: Id;
  manufactureId?: Id;
  dismantlingProductId?: Id;
  produceNum: string;
  isContinue: false;
  dtos: WorkProduct[];
}

/** Defective goods, or goods that came back for repair, once a group has them. */
export interface FloorTask extends ReworkDispatch, Entered {
  id?: Id;
  billNo?: Text;
  workType?: 'DEFECTIVE' | 'REPAIR' | null;
  customerName?: Text;
  products?: WorkProduct[] | null;
}

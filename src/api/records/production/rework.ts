import type { Id, Typed } from '../../endpoint';
import type { ReworkDispatch } from '@/api/records/afterSale/repairs';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';

/** Goods that are reworked or dismantled, or that result from this. */
export interface WorkProduct extends ProductNames {
  productId?: Id;
  /** The id of the product itself, if `productId` is that of a stock record. */
  sourceProductId?: Id;
  productName?: string;
  /** The stored path of the picture. */
  productImg?: string;
  pic?: string;
  unitType?: string;
  unitId?: Id;
  /** The id of the product's class. */
  goodsId?: Id;
  brandId?: Id;
  gradeId?: Id;
  modelId?: Id;
  specificationId?: Id;
  colorId?: Id;
  subjectId?: Id;
  subjectName?: string;
  /** The quantity in stock. */
  stock?: Amount;
  planNum?: Amount;
}

export interface DefectiveProduct extends WorkProduct {
  defectiveProductId?: Id;
}

/** The order waits for a group, has a group, is in progress, is finished, or was cancelled. */
export type ReworkProgress = 'WAIT_DISPATCHED' | 'DISPATCHED' | 'PRODUCE' | 'CLOSED' | 'INVALID';

interface Entered {
  createUser?: string;
  createDate?: string;
}

/** An order to rework defective goods. */
export interface DefectiveOrder extends ReworkDispatch, Entered {
  defectiveId?: Id;
  defectiveNo?: string;
  tabValue?: ReworkProgress;
  products?: DefectiveProduct[];
}

/** Scrap that is dismantled, and the progress. */
export interface DismantlingProduct extends WorkProduct {
  dismantlingProductId?: Id;
  dismantlingManufactureId?: Id;
  /** The quantity that has left the warehouse for it. `produceNum` is the quantity that was dismantled. */
  receiveNum?: Amount;
  produceNum?: Amount;
}

export interface DismantlingTask extends ReworkDispatch, Entered {
  dismantlingId?: Id;
  dismantlingNo?: string;
  tabValue?: ReworkProgress;
  /** Whether the task can still be cancelled. `deleteSign`: whether it can be deleted. */
  isStart?: boolean;
  deleteSign?: boolean;
  /** The products that were entered. */
  productBOS?: DismantlingProduct[];
  /** The products, once a group has the task. */
  product?: DismantlingProduct[];
}

/** A product that was gained from dismantled scrap. */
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

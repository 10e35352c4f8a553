import type { WrittenDate } from '@/core/unit/dates';
import type { CheckItem, InspectedProcedure, InspectionRecord, Verdict } from './inspections';

/** An inspection, planned or done: of a single piece, or of the pieces that went through a procedure in a shift. */
export interface InspectionWork extends InspectedProcedure {
  departmentId?: string;
  /** The id by which the check before an inspection is found. It is saved with `lineNodeId` and `prodLineNodeId`. */
  nowProcedureAttributeId?: string;
  lineNodeId?: string;
  prodLineNodeId?: string;
  prodLineNodeName?: string;
  prodLineName?: string;
  equiName?: string;
  equiNo?: string;
  procedureName?: string;
  procedureNo?: string;
  procedureEnum?: string;
  positionId?: string;
  positionName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;

  manufactureId?: string;
  manufactureSn?: string;
  supportingOrderSn?: string;
  orderSn?: string;
  productName?: string;
  outputProductId?: string;
  outputProductName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  prodTaskProductSwitchId?: string;
  unitName?: string;

  quantityNotInspected?: number;
  amountOfInspected?: number;
  /** `amountOfInspected` as it is called if one procedure inspects another. */
  amountOfInspection?: number;
}

/** A piece that was inspected. The server spells `lineSchdulingId` like this. */
export interface InspectedPieceRecord extends InspectionWork {
  qualityDiscreteProcessInspectionId?: string;
  lineSchdulingId?: string;
}

/** A product that is inspected against a standard of its own. */
export interface ProductWork extends InspectionWork {
  bomProductId?: string;
  lineManufactureOrderId?: string;
  qualityBomCheckStandId?: string;
  /** The ids of the inspections of this product. */
  ids?: string[];
}

/** An inspector's result for the pieces that went through a procedure. */
export interface FlowInspection extends InspectionWork {
  inspectResult: string;
  inspectionResult: string;
  dtos: CheckItem[];
}

export type ProductItem = CheckItem & { qualityBomCheckStandardItemId?: string };

export interface ProductInspection extends Pick<
  ProductWork,
  'id' | 'productId' | 'productName' | 'lineManufactureOrderId' | 'qualityBomCheckStandId'
> {
  determineResult: string;
  bomProductCheckItemDtoList: ProductItem[];
}

export interface ProductRecord extends Pick<InspectionRecord, 'billNo' | 'createDate'> {
  determineResult?: string;
  bomProductCheckItemDtoList?: ProductItem[];
}

/** An inspection during a patrol through the halls. */
export interface PatrolInspection {
  id?: string;
  billNo?: string;
  prodLineId?: string;
  prodLineName?: string;
  procedureName?: string;
  productName?: string;
  staffName?: string;
  createDate?: WrittenDate;
  /** Only set after the inspection. */
  inspectionResult?: Verdict;
}

export type PatrolItem = Omit<CheckItem, 'inspectionResult'> & { inspectionResult?: Verdict; flag?: string | boolean };

export interface PatrolResult {
  id?: string;
  inspectionResult: Verdict;
  prodPatrolInspectionItemDtoList: PatrolItem[];
}

/** The inspection of the first or the last piece that a procedure makes. */
export interface ArticleInspection {
  id?: string;
  billNo?: string;
  procedureName?: string;
  prodLineNodeId?: string;
  prodLineNodeName?: string;
  productionLineId?: string;
  productionLineName?: string;
  productId?: string;
  productName?: string;
  staffName?: string;
  inspectionStaffName?: string;
  createDate?: WrittenDate;
  /** Only set after the inspection. */
  inspectionResult?: Verdict;
}

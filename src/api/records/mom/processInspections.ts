import type { CheckItem, InspectedProcedure, InspectionRecord, Verdict } from './inspections';

/** What is to be inspected, or was: a single piece, or what has flowed through a procedure in a shift. */
export interface InspectionWork extends InspectedProcedure {
  departmentId?: string;
  /** By what the check before an inspection is found; it is saved under the other two. */
  nowProcedureAttributeId?: string;
  lineNodeId?: string;
  prodLineNodeId?: string;
  prodLineNodeName?: string | null;
  prodLineName?: string | null;
  equiName?: string | null;
  equiNo?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  procedureEnum?: string | null;
  positionId?: string | null;
  positionName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;

  manufactureId?: string;
  manufactureSn?: string | null;
  supportingOrderSn?: string | null;
  orderSn?: string | null;
  productName?: string | null;
  outputProductId?: string;
  outputProductName?: string | null;
  diameterRangeStr?: string | null;
  lengthRangeStr?: string | null;
  prodTaskProductSwitchId?: string | null;
  unitName?: string | null;

  quantityNotInspected?: number | null;
  amountOfInspected?: number | null;
  /** The same where one procedure inspects the other. */
  amountOfInspection?: number | null;
}

/** A piece that was inspected. The server spells the second one so. */
export interface InspectedPieceRecord extends InspectionWork {
  qualityDiscreteProcessInspectionId?: string;
  lineSchdulingId?: string;
}

/** A product that is inspected against a standard of its own. */
export interface ProductWork extends InspectionWork {
  bomProductId?: string;
  lineManufactureOrderId?: string;
  qualityBomCheckStandId?: string;
  /** Of the inspections that were made of it. */
  ids?: string[] | null;
}

/** What an inspector has found about what has flowed through a procedure. */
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
  determineResult?: string | null;
  bomProductCheckItemDtoList?: ProductItem[] | null;
}

/** An inspection on the way through the halls. */
export interface PatrolInspection {
  id?: string;
  billNo?: string | null;
  prodLineId?: string;
  prodLineName?: string | null;
  procedureName?: string | null;
  productName?: string | null;
  staffName?: string | null;
  createDate?: string | null;
  /** Once it was made. */
  inspectionResult?: Verdict | null;
}

export type PatrolItem = Omit<CheckItem, 'inspectionResult'> & { inspectionResult?: Verdict; flag?: string | boolean | null };

export interface PatrolResult {
  id?: string;
  inspectionResult: Verdict;
  prodPatrolInspectionItemDtoList: PatrolItem[];
}

/** The inspection of the first or the last piece that a procedure makes. */
export interface ArticleInspection {
  id?: string;
  billNo?: string | null;
  procedureName?: string | null;
  prodLineNodeId?: string;
  prodLineNodeName?: string | null;
  productionLineId?: string;
  productionLineName?: string | null;
  productId?: string;
  productName?: string | null;
  staffName?: string | null;
  inspectionStaffName?: string | null;
  createDate?: string | null;
  /** Once it was made. */
  inspectionResult?: Verdict | null;
}

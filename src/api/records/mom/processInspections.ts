import type { WrittenDate } from '@/core/unit/dates';
import type { CheckItem, InspectedProcedure, InspectionRecord, Verdict } from './inspections';

/** What is to be inspected, or was: a single piece, or what has flowed through a procedure in a shift. */
export interface InspectionWork extends InspectedProcedure {
  departmentId?: string;
  /** By what the check before an inspection is found; it is saved under the other two. */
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
  /** The same where one procedure inspects the other. */
  amountOfInspection?: number;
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
  ids?: string[];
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
  determineResult?: string;
  bomProductCheckItemDtoList?: ProductItem[];
}

/** An inspection on the way through the halls. */
export interface PatrolInspection {
  id?: string;
  billNo?: string;
  prodLineId?: string;
  prodLineName?: string;
  procedureName?: string;
  productName?: string;
  staffName?: string;
  createDate?: WrittenDate;
  /** Once it was made. */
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
  /** Once it was made. */
  inspectionResult?: Verdict;
}

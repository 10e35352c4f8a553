import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** What a reading or a whole inspection comes to. Nothing yet is an empty text. */
export type Verdict = 'QUALIFIED' | 'UN_QUALIFIED' | '';

/** How a value stands to its standard. */
export type Relation = 'FLOATING' | 'LARGER' | 'LARGER_EQUALS' | 'SMALL' | 'SMALL_EQUALS' | 'EQUALS' | 'NONE';

/** What is inspected about a product: a number, a choice, or a time that something takes. */
export interface CheckItem {
  id?: string;
  techSemiInspectId?: string;
  inspectionDetailId?: string;
  completeInspectionDetailsId?: string;
  inspectIndicatorType?: 'QUANTITATIVE' | 'QUALITATIVE' | 'TIME';
  inspectProject?: string;
  inspectIndicator?: string;
  indicators?: string;
  /** A number, or the answers of which one is chosen, joined by "、". */
  standardValues?: string;
  inspectionRelation?: Relation;
  /** How far a number may be off. Of a time: how much longer it may take, or how long at most. */
  volatility?: string;
  volatilityUnit?: string;
  unit?: string;
  timeUnit?: string;
  /** "ONE" to "FIVE" readings. */
  inspectTimes?: string;
  /** Stands above the field where there is no standard. */
  inspectDescription?: string;
  inspectCustomDescription?: string;

  /** Any text: it has no details to choose below its answers. The server spells it so. */
  detailedIndicatorFalg?: string | boolean;
  detailedIndicatorListQualified?: (string | null)[];
  detailedIndicatorListUnQualified?: (string | null)[];
  detailedIndicatorListUninvolved?: (string | null)[];

  /** What whoever made the product has found. */
  selfInspectionJudgment?: string;
  inspectionValue?: string;
  selfResult?: Verdict;
  /** What the inspector has found. */
  inspectResult?: string;
  inspectFlag?: Verdict;
}

/** An inspection that was made. */
export interface InspectionRecord {
  id?: string;
  billNo?: string;
  createDate?: WrittenDate;
  inspectionDetail?: CheckItem[];
  inspectResult?: Verdict;
  approvalInstructions?: string;
  /** Stored paths. */
  pic?: string | (string | null)[];
}

/** A kind of tool of a procedure, with the numbers of its pieces. */
export interface ProcedureTooling {
  toolingId?: string;
  toolingName?: string;
  toolingType?: string;
  toolingNoList?: (string | null)[];
}

/** A piece that was used. */
export interface UsedTooling {
  toolingId?: string;
  toolingName?: string;
  toolingNo?: string;
  toolingType?: string;
  usedState?: 'USED' | 'TO_BE_USED';
}

/** A procedure of which a single piece is inspected. */
export interface InspectedProcedure {
  id?: string;
  lineSchedulingId?: string;
  procedureAttributeId?: string;
  productId?: string;
  sortNo?: string;
  prodLineId?: string;
  manufactureOrderId?: string;
  techTechnologyProcedureAttributeId?: string;
  /** Where the piece comes from. */
  beforeProdLineNodeId?: string;
  beforeProcedureName?: string;
}

/** What an inspector has found about such a piece. */
export interface DiscreteInspection extends Pick<InspectedProcedure, 'id' | 'procedureAttributeId' | 'sortNo'> {
  inspectionResult: Verdict;
  qualDiscreteProcInspectionDetailDtos: CheckItem[];
  approvalInstructions: string;
  pictures: string[];
  techTechnologyProcedureAttributeId?: string;
  toolingInfos?: UsedTooling[];
}

/** A turnover box. */
export interface ContainerContents {
  collectSn?: string;
  productName?: string;
  quantity?: Amount;
  unitName?: string;
}

/** An item with all that was read of it: numbers, or a start and an end. Bad ones are marked. */
export interface NumberedItem extends CheckItem {
  inspectResult1?: string;
  inspectResult2?: string;
  inspectResult3?: string;
  inspectResult4?: string;
  inspectResult5?: string;
  isColorStyle?: boolean;
  isColorStyle1?: boolean;
  isColorStyle2?: boolean;
  isColorStyle3?: boolean;
  isColorStyle4?: boolean;
  isColorStyle5?: boolean;
}

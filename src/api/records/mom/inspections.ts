import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** The result of a reading or of a whole inspection. An empty text if there is none yet. */
export type Verdict = 'QUALIFIED' | 'UN_QUALIFIED' | '';

/** How a value is compared with its standard. */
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
  /** A number, or the possible answers, separated by "、". */
  standardValues?: string;
  inspectionRelation?: Relation;
  /** The allowed deviation from a number. For a time, how much longer it may take, or the longest time. */
  volatility?: string;
  volatilityUnit?: string;
  unit?: string;
  timeUnit?: string;
  /** The number of readings, from "ONE" to "FIVE". */
  inspectTimes?: string;
  /** The text above the field if there is no standard. */
  inspectDescription?: string;
  inspectCustomDescription?: string;

  /** Any text means that the answers have no details to choose from. The server spells the name like this. */
  detailedIndicatorFalg?: string | boolean;
  detailedIndicatorListQualified?: (string | null)[];
  detailedIndicatorListUnQualified?: (string | null)[];
  detailedIndicatorListUninvolved?: (string | null)[];

  /** The result of the maker's own inspection. */
  selfInspectionJudgment?: string;
  inspectionValue?: string;
  selfResult?: Verdict;
  /** The result of the inspector. */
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

/** A type of tooling for a procedure, with the numbers of its pieces. */
export interface ProcedureTooling {
  toolingId?: string;
  toolingName?: string;
  toolingType?: string;
  toolingNoList?: (string | null)[];
}

/** A piece of tooling that was used. */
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
  /** The line and the procedure from which the piece comes. */
  beforeProdLineNodeId?: string;
  beforeProcedureName?: string;
}

/** An inspector's result for a single piece. */
export interface DiscreteInspection extends Pick<InspectedProcedure, 'id' | 'procedureAttributeId' | 'sortNo'> {
  inspectionResult: Verdict;
  qualDiscreteProcInspectionDetailDtos: CheckItem[];
  approvalInstructions: string;
  pictures: string[];
  techTechnologyProcedureAttributeId?: string;
  toolingInfos?: UsedTooling[];
}

/** The content of a turnover box. */
export interface ContainerContents {
  collectSn?: string;
  productName?: string;
  quantity?: Amount;
  unitName?: string;
}

/** An inspected item with all its readings: numbers, or a start and an end. Bad readings are marked. */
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

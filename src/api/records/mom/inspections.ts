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
  inspectProject?: string | null;
  inspectIndicator?: string | null;
  indicators?: string | null;
  /** A number, or the answers of which one is chosen, joined by "、". */
  standardValues?: string | null;
  inspectionRelation?: Relation | null;
  /** How far a number may be off. Of a time: how much longer it may take, or how long at most. */
  volatility?: string | null;
  volatilityUnit?: string | null;
  unit?: string | null;
  timeUnit?: string | null;
  /** "ONE" to "FIVE" readings. */
  inspectTimes?: string | null;
  /** Stands above the field where there is no standard. */
  inspectDescription?: string | null;
  inspectCustomDescription?: string | null;

  /** Any text: it has no details to choose below its answers. The server spells it so. */
  detailedIndicatorFalg?: string | boolean | null;
  detailedIndicatorListQualified?: (string | null)[] | null;
  detailedIndicatorListUnQualified?: (string | null)[] | null;
  detailedIndicatorListUninvolved?: (string | null)[] | null;

  /** What whoever made the product has found. */
  selfInspectionJudgment?: string | null;
  inspectionValue?: string | null;
  selfResult?: Verdict | null;
  /** What the inspector has found. */
  inspectResult?: string | null;
  inspectFlag?: Verdict | null;
}

/** An inspection that was made. */
export interface InspectionRecord {
  id?: string;
  billNo?: string | null;
  createDate?: string | number | null;
  inspectionDetail?: CheckItem[] | null;
  inspectResult?: Verdict | null;
  approvalInstructions?: string | null;
  /** Stored paths. */
  pic?: (string | null)[] | null;
}

/** A kind of tool of a procedure, with the numbers of its pieces. */
export interface ProcedureTooling {
  toolingId?: string;
  toolingName?: string | null;
  toolingType?: string | null;
  toolingNoList?: (string | null)[] | null;
}

/** A piece that was used. */
export interface UsedTooling {
  toolingId?: string;
  toolingName?: string | null;
  toolingNo?: string | null;
  toolingType?: string | null;
  usedState?: 'USED' | 'TO_BE_USED';
}

/** A procedure of which a single piece is inspected. */
export interface InspectedProcedure {
  id?: string;
  lineSchedulingId?: string;
  procedureAttributeId?: string;
  productId?: string;
  sortNo?: string | null;
  prodLineId?: string;
  manufactureOrderId?: string | null;
  techTechnologyProcedureAttributeId?: string | null;
  /** Where the piece comes from. */
  beforeProdLineNodeId?: string | null;
  beforeProcedureName?: string | null;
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
  collectSn?: string | null;
  productName?: string | null;
  quantity?: number | string | null;
  unitName?: string | null;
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

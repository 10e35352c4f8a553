/** Where a collection of defective pieces stands: what a tab asks for. */
export type CollectState = 'WAIT_APPROVE' | 'ALREADY_APPROVE' | 'EXPIRED';

/** Defective pieces that one person has made in one procedure. */
export interface CollectedItem {
  id?: string;
  groupId?: string;
  groupName?: string | null;
  /** The device. */
  equiName?: string | null;
  manufactureOrderId?: string | null;
  procedureAttributeId?: string;
  procedureName?: string | null;
  procedureNo?: string | null;
  staffId?: string;
  staffName?: string | null;
  staffNo?: string | null;
  /** What their maker has found wrong with them. */
  selfInspectionJudgment?: string | null;
  collectQuantity?: number | string | null;
  /** Of pieces that have numbers. */
  prodRejectsCollectSortDtoList?: { sortNo?: string | null }[] | null;
}

/** What a review has decided about some of the pieces. */
export interface CirculationEntry {
  id?: string;
  rejectsApprovalResult?: string | null;
  approveQuantity?: number | string | null;
  /** So much of it has gone on. */
  circulationQuantity?: number | string | null;
  reviewSheetNo?: string | null;
  productName?: string | null;
  baseUnitName?: string | null;
  procedureName?: string | null;
  procedureNo?: string | null;
  groupName?: string | null;
  staffName?: string | null;
  /** Joined by ",". */
  sortNo?: string | null;
  approvalDate?: string | null;
}

/** Defective pieces of one product, in one turnover box. Those that came at once have their maker on the record itself. */
export interface Collection extends CollectedItem {
  /** The box's code. */
  collectSn?: string | null;
  productId?: string;
  productName?: string | null;
  baseUnitName?: string | null;
  unitType?: string | null;
  tabValue?: CollectState;
  prodRejectsCollectItemDtoList?: CollectedItem[] | null;
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[] | null;
}

/** What is sent of a new or changed one. */
export interface CollectionBody extends Pick<Collection, 'id' | 'collectSn' | 'productId' | 'productName'> {
  sumCollectQuantity: number;
  prodRejectsCollectItemDtoList: CollectedItem[];
}

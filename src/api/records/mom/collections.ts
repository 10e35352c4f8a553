import type { Amount } from '@/core/unit/money';
/** Where a collection of defective pieces stands: what a tab asks for. */
export type CollectState = 'WAIT_APPROVE' | 'ALREADY_APPROVE' | 'EXPIRED';

/** Defective pieces that one person has made in one procedure. */
export interface CollectedItem {
  id?: string;
  groupId?: string;
  groupName?: string;
  /** The device. */
  equiName?: string;
  manufactureOrderId?: string;
  procedureAttributeId?: string;
  procedureName?: string;
  procedureNo?: string;
  staffId?: string;
  staffName?: string;
  staffNo?: string;
  /** What their maker has found wrong with them. */
  selfInspectionJudgment?: string;
  collectQuantity?: Amount;
  /** Of pieces that have numbers. */
  prodRejectsCollectSortDtoList?: { sortNo?: string }[];
}

/** What a review has decided about some of the pieces. */
export interface CirculationEntry {
  id?: string;
  rejectsApprovalResult?: string;
  approveQuantity?: Amount;
  /** So much of it has gone on. */
  circulationQuantity?: Amount;
  reviewSheetNo?: string;
  productName?: string;
  baseUnitName?: string;
  procedureName?: string;
  procedureNo?: string;
  groupName?: string;
  staffName?: string;
  /** Joined by ",". */
  sortNo?: string;
  approvalDate?: string;
}

/** Defective pieces of one product, in one turnover box. Those that came at once have their maker on the record itself. */
export interface Collection extends CollectedItem {
  /** The box's code. */
  collectSn?: string;
  productId?: string;
  productName?: string;
  baseUnitName?: string;
  unitType?: string;
  tabValue?: CollectState;
  prodRejectsCollectItemDtoList?: CollectedItem[];
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[];
}

/** What is sent of a new or changed one. */
export interface CollectionBody extends Pick<Collection, 'id' | 'collectSn' | 'productId' | 'productName'> {
  sumCollectQuantity: number;
  prodRejectsCollectItemDtoList: CollectedItem[];
}

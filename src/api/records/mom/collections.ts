import type { Amount } from '@/core/unit/money';
/** The state of a collection of defective pieces. Each tab asks for one state. */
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
  /** The faults that the maker has found. */
  selfInspectionJudgment?: string;
  collectQuantity?: Amount;
  /** Only for pieces with serial numbers. */
  prodRejectsCollectSortDtoList?: { sortNo?: string }[];
}

/** A review's decision about some of the pieces. */
export interface CirculationEntry {
  id?: string;
  rejectsApprovalResult?: string;
  approveQuantity?: Amount;
  /** The quantity that was passed on. */
  circulationQuantity?: Amount;
  reviewSheetNo?: string;
  productName?: string;
  baseUnitName?: string;
  procedureName?: string;
  procedureNo?: string;
  groupName?: string;
  staffName?: string;
  /** Serial numbers, separated by ",". */
  sortNo?: string;
  approvalDate?: string;
}

/** Defective pieces of one product, in one turnover box. If they were collected together, this record has the name of their maker. */
export interface Collection extends CollectedItem {
  /** The code of the turnover box. */
  collectSn?: string;
  productId?: string;
  productName?: string;
  baseUnitName?: string;
  unitType?: string;
  tabValue?: CollectState;
  prodRejectsCollectItemDtoList?: CollectedItem[];
  qualityRejectsApprovalCirculationDtoList?: CirculationEntry[];
}

/** The data of a new or changed collection. */
export interface CollectionBody extends Pick<Collection, 'id' | 'collectSn' | 'productId' | 'productName'> {
  sumCollectQuantity: number;
  prodRejectsCollectItemDtoList: CollectedItem[];
}

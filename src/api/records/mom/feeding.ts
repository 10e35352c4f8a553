import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** The state of a material that a line needs. When all of it was fed, it stays among those that are being fed until it is closed. */
export type FeedingState = 'TO_BEGIN' | 'TO_BE_FED' | 'HAS_FED' | 'CLOSED';

/** An order's share of a material that several orders need. */
export interface FeedingShare {
  feedingManagementId?: string;
  feedingManagementItemId?: string;
  planUse?: Amount;
  alreadyUse?: Amount;
}

/** A material that a team feeds into the production of something. */
export interface FeedingLine {
  id?: string;
  manufactureId?: string;
  productId?: string;
  productName?: string;
  materialId?: string;
  materialName?: string;
  planUse?: Amount;
  alreadyUse?: Amount;
  receiveSn?: string;
  unitName?: string;
  unitType?: string;
  tabValue?: FeedingState;
  /** The state of a detail. There, `tabValue` is the tab of the list. */
  feedingState?: FeedingState;

  lineSchedulingId?: string;
  orderSnInfoDtoList?: FeedingShare[];
  feedingManagementItemId?: string;
  feedingManagementIdList?: string[];
  feedingManagementItemIdList?: string[];
  prodLineId?: string;
  groupId?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;

  manufactureSn?: string;
  orderSn?: string;
  prodLineName?: string;
  groupName?: string;
}

/** How much of a material each order has used. */
export interface FeedingRecord extends Partial<FeedingLine> {
  feedingManagementItemDtoList?: Pick<FeedingLine, 'id' | 'materialName' | 'planUse' | 'alreadyUse'>[];
}

export interface FeedingAsked extends Pick<
  FeedingLine,
  'feedingManagementItemId' | 'materialId' | 'prodLineId' | 'groupId' | 'feedingManagementIdList' | 'feedingManagementItemIdList'
> {
  startWorkTime?: string;
  endWorkTime?: string;
}

/** The content of a pack of raw material, found by its code. */
export interface PackedMaterial {
  materialId?: string;
  materialName?: string;
  /** The quantity that is left in the pack. */
  quantity?: Amount;
  unitName?: string;
  oldUnitName?: string;
  packagingCode?: string;
  standardQuantity?: Amount;
}

/** The same with the code by which it was found. */
export interface ScannedPack extends PackedMaterial {
  barcodeNum: string;
}

/** Feeds a quantity of a material, by hand or from a pack. */
export interface Feed extends Pick<
  FeedingLine,
  | 'id'
  | 'lineSchedulingId'
  | 'productName'
  | 'manufactureId'
  | 'productId'
  | 'planUse'
  | 'receiveSn'
  | 'unitName'
  | 'unitType'
  | 'materialId'
  | 'materialName'
> {
  mainId?: string;
  feedingManagementIdList: string[];
  feedingManagementIdItemList: string[];
  quantity: number;
  /** The quantity beyond the plan. */
  overUse: number;
}

export interface ScannedFeed extends Feed, Omit<ScannedPack, 'quantity' | 'materialId' | 'materialName' | 'unitName'> {
  feedingManagementId?: string;
  scanMaterialId?: string;
  scanMaterialName?: string;
  packageInfo?: string;
  packageName?: string;
}

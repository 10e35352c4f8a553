import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Where a material that a line needs stands. One that is fed whole waits to be closed, beside those that are being fed. */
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
  /** The same for a detail, to which `tabValue` is that of the list. */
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

/** How much of it was used, order by order. */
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

/** What a pack of raw material holds, by its code. */
export interface PackedMaterial {
  materialId?: string;
  materialName?: string;
  /** What is left in it. */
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

/** Some of a material is fed, by hand or from a pack. */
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
  /** Beyond what was planned. */
  overUse: number;
}

export interface ScannedFeed extends Feed, Omit<ScannedPack, 'quantity' | 'materialId' | 'materialName' | 'unitName'> {
  feedingManagementId?: string;
  scanMaterialId?: string;
  scanMaterialName?: string;
  packageInfo?: string;
  packageName?: string;
}

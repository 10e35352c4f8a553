import type { Id } from '../../endpoint';

/** What the warehouses may keep from their own staff: from where suppliers send, and where customers receive. */
export type SecretInformation = 'SUPPLIER_SHIPPING_INFORMATION' | 'CUSTOMER_RECEIVING_INFORMATION';

/** Somebody who may see it all the same. An entry without a person says that nobody may. */
export interface SecrecyExemption {
  /** Where it is kept secret. */
  secrecy?: string;
  staffId?: Id;
  staffNo?: string;
  staffName?: string;
}

export interface SecrecyRule {
  id?: Id;
  dataType?: SecretInformation;
  itemDTOList?: SecrecyExemption[];
}

export interface SecrecyRuleEntry {
  dataType?: SecretInformation;
  storageSecrecyItems: SecrecyExemption[];
}

export type ShelfRuleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

/** A category of goods. */
export interface ShelfGoods {
  goodsId?: Id;
  goodsName?: string;
}

/** Which goods go on a shelf, and where that stands. */
export interface ShelfRuleEntry {
  warehouseId?: Id;
  warehouseName?: string;
  storageAreaId?: Id;
  storageAreaName?: string;
  shelfName?: string;
  storShelAttGoodEntityList?: ShelfGoods[];
}

export interface ShelfLevel {
  levelName?: string;
  locationList?: { locationName?: string }[];
}

export interface ShelfRule extends ShelfRuleEntry {
  id?: Id;
  status?: ShelfRuleState;
  /** Number of the application, and of its approval. */
  billNo?: string;
  applyNo?: string;
  standArea?: { levelList?: ShelfLevel[] };
  /** False: it is still needed. */
  deleteSign?: boolean;
  /** What the user may do about its approval. */
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
}

export interface ShelfRuleIds {
  ids: (Id | undefined)[];
}

export interface ShelfRuleApproval extends ShelfRuleIds {
  approvalOperate: 'Agree' | 'Refuse' | 'ALREADY_REJECT';
  approvalRemark: string;
}

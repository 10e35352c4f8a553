import type { Id } from '../../endpoint';

type Text = string | null;

/** What the warehouses may keep from their own staff: from where suppliers send, and where customers receive. */
export type SecretInformation = 'SUPPLIER_SHIPPING_INFORMATION' | 'CUSTOMER_RECEIVING_INFORMATION';

/** Somebody who may see it all the same. An entry without a person says that nobody may. */
export interface SecrecyExemption {
  /** Where it is kept secret. */
  secrecy?: string;
  staffId?: Id | null;
  staffNo?: Text;
  staffName?: Text;
}

export interface SecrecyRule {
  id?: Id;
  dataType?: SecretInformation;
  itemDTOList?: SecrecyExemption[] | null;
}

export interface SecrecyRuleEntry {
  dataType?: SecretInformation;
  storageSecrecyItems: SecrecyExemption[];
}

export type ShelfRuleState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'PENDING' | 'APPROVED' | 'EXPIRED';

/** A category of goods. */
export interface ShelfGoods {
  goodsId?: Id;
  goodsName?: Text;
}

/** Which goods go on a shelf, and where that stands. */
export interface ShelfRuleEntry {
  warehouseId?: Id;
  warehouseName?: Text;
  storageAreaId?: Id;
  storageAreaName?: Text;
  shelfName?: Text;
  storShelAttGoodEntityList?: ShelfGoods[] | null;
}

export interface ShelfLevel {
  levelName?: Text;
  locationList?: { locationName?: Text }[] | null;
}

export interface ShelfRule extends ShelfRuleEntry {
  id?: Id;
  status?: ShelfRuleState;
  /** Number of the application, and of its approval. */
  billNo?: string;
  applyNo?: Text;
  standArea?: { levelList?: ShelfLevel[] | null } | null;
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

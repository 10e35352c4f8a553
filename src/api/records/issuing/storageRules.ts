import type { Id } from '../../endpoint';

/** What warehouses can hide from their own staff: the addresses of suppliers and of customers. */
export type SecretInformation = 'SUPPLIER_SHIPPING_INFORMATION' | 'CUSTOMER_RECEIVING_INFORMATION';

/** An employee who can still see the hidden information. An entry without an employee means that nobody can. */
export interface SecrecyExemption {
  /** The scope in which the information is hidden. */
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

/** The goods that belong on a shelf, and where the shelf stands. */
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
  /** The number of the application, and the number of its approval. */
  billNo?: string;
  applyNo?: string;
  standArea?: { levelList?: ShelfLevel[] };
  /** If false, the shelf is still needed and can't be deleted. */
  deleteSign?: boolean;
  /** What the user may do about the rule's approval. */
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

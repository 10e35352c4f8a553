import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { GroupState } from './approvalRequests';
import type { MemberCompany } from './distributions';

export interface GroupPurchaseLine extends ProductNames {
  productId?: Id;
  productCode?: string;
  productName?: string;
  classId?: Id;
  picturePath?: string;
  productImg?: string;
  unitType?: string;
  /** Of one base unit. */
  unitPrice?: Amount;
  /** In base units. */
  purchaseQuantity?: Amount;
  /** Says how it is packed, if it is bought in packs. */
  packageValueList?: string;
  /** The levels of its packing, as JSON text. */
  packingUnitDTOList?: string;
  /** In packs. */
  packagingQuantity?: Amount;
  /** As its product was chosen. Lines that were saved may have it in `taxRate`. */
  productTax?: { rate?: Amount };
  taxRate?: Amount;
}

interface PurchaseTerms extends MemberCompany {
  /** Spelt so by the server. */
  suppierId?: Id;
  suppierName?: string;
  relationId?: Id;
  payCategory?: string;
}

/** What the head office buys for one of its companies. */
export interface GroupPurchase extends PurchaseTerms {
  id?: Id;
  billNo?: string;
  status?: GroupState;
  createDate?: WrittenDate;
  /** Spelt so by the server. */
  prductionList?: GroupPurchaseLine[];
}

export interface GroupPurchaseEntry extends PurchaseTerms {
  id?: Id;
  productReqDTOList: GroupPurchaseLine[];
}

export interface GroupPurchaseQuery {
  status: GroupState;
  productId?: Id;
  startTime?: string;
  endTime?: string;
}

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
  /** The price of one base unit. */
  unitPrice?: Amount;
  /** In base units. */
  purchaseQuantity?: Amount;
  /** The packing, if the product is bought in packs. */
  packageValueList?: string;
  /** The levels of the packing, as JSON text. */
  packingUnitDTOList?: string;
  /** The number of packs. */
  packagingQuantity?: Amount;
  /** The tax rate of the chosen product. Saved lines may have it in `taxRate`. */
  productTax?: { rate?: Amount };
  taxRate?: Amount;
}

interface PurchaseTerms extends MemberCompany {
  /** The server spells the name like this. */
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
  /** The server spells the name like this. */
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

import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { GroupState } from './approvalRequests';
import type { MemberCompany } from './distributions';

type Text = string | null;

export interface GroupPurchaseLine extends ProductNames {
  productId?: Id;
  productCode?: Text;
  productName?: Text;
  classId?: Id | null;
  picturePath?: Text;
  productImg?: Text;
  unitType?: Text;
  /** Of one base unit. */
  unitPrice?: Amount;
  /** In base units. */
  purchaseQuantity?: Amount;
  /** Says how it is packed, if it is bought in packs. */
  packageValueList?: Text;
  /** The levels of its packing, as JSON text. */
  packingUnitDTOList?: Text;
  /** In packs. */
  packagingQuantity?: Amount;
  productTax?: { rate?: Amount } | null;
}

interface PurchaseTerms extends MemberCompany {
  /** Spelt so by the server. */
  suppierId?: Id;
  suppierName?: Text;
  relationId?: Id;
  payCategory?: Text;
}

/** What the head office buys for one of its companies. */
export interface GroupPurchase extends PurchaseTerms {
  id?: Id;
  billNo?: Text;
  status?: GroupState;
  createDate?: string | number | null;
  /** Spelt so by the server. */
  prductionList?: GroupPurchaseLine[] | null;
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

import type { Id } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { ProductNames } from '@/core/productTexts';

/** Flash sales have a price and a limit for each person; group buys get cheaper the more is bought. */
export type ActivityType = 'secondkill' | 'abulk';

/** A supplier from whom an account buys. */
export interface ActivitySupplier {
  supplierId?: Id;
  companyName?: string;
  /** In percent. */
  taxRate?: Amount;
}

/** A product that a supplier offers in an activity. */
export interface ActivityGoods extends ProductNames {
  policyNo?: string;
  billNo?: string;
  productImg?: string;
  productName?: string;
  packageValue?: Amount;
  packageValueList?: string;
  price?: Amount;
}

/** When an activity runs, and what is offered in it. */
export interface ActivitySlot {
  startTime?: WrittenDate;
  endTime?: WrittenDate;
  goods?: ActivityGoods[];
}

export interface PriceTier {
  grade?: number;
  quantity?: number;
  price?: Amount;
}

export interface ActivityProduct extends ProductNames {
  productImg?: string;
  productName?: string;
  unitType?: string;
  originalPrice?: Amount;
  secKillPrice?: Amount;
  gradeList?: PriceTier[];
  /** The limit for each person. 0 in a group buy, which has no limit. */
  limitQuantity?: number;
  totalQuantity?: number;
  /** The quantity that this buyer has already bought. The server has two names for it. */
  limit?: number;
  hasBuyQuantity?: number;
  groupPurchaseQuantity?: number;
}

export interface ActivityOrder extends ProductNames {
  orderBillNo?: string;
  createDate?: WrittenDate;
  status?: string;
  originPrice?: Amount;
  finalPrice?: Amount;
  count?: Amount;
  totalAmount?: Amount;
  productImg?: string;
  productName?: string;
  orderType?: string;
  taxRate?: Amount;
}

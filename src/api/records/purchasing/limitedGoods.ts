import type { ProductNames } from '@/core/productTexts';

type Text = string | null;
type Amount = number | string;

/** Flash sales have a price and a limit for each person; group buys get cheaper the more is bought. */
export type ActivityType = 'secondkill' | 'abulk';

/** From whom an account buys. */
export interface ActivitySupplier {
  supplierId?: string | number;
  /** In percent. */
  taxRate?: Amount;
}

/** A product that a supplier offers in an activity. */
export interface ActivityGoods extends ProductNames {
  policyNo?: string;
  billNo?: Text;
  productImg?: Text;
  productName?: Text;
  packageValue?: Text;
  packageValueList?: Text;
  price?: Amount;
}

/** When an activity runs, and what is offered in it. */
export interface ActivitySlot {
  startTime?: string;
  endTime?: string;
  goods?: ActivityGoods[] | null;
}

export interface PriceTier {
  grade?: number;
  quantity?: number | null;
  price?: Amount;
}

export interface ActivityProduct extends ProductNames {
  productImg?: Text;
  productName?: Text;
  unitType?: Text;
  originalPrice?: Amount;
  secKillPrice?: Amount;
  gradeList?: PriceTier[] | null;
  /** For each person. 0 in a group buy: there is none. */
  limitQuantity?: number | null;
  totalQuantity?: number | null;
  /** What this buyer has had already, under either name. */
  limit?: number | null;
  hasBuyQuantity?: number | null;
  groupPurchaseQuantity?: number | null;
}

export interface ActivityOrder extends ProductNames {
  orderBillNo?: string;
  createDate?: string | number;
  status?: string;
  originPrice?: Amount;
  finalPrice?: Amount;
  count?: Amount;
  totalAmount?: Amount;
  productImg?: Text;
  productName?: Text;
  orderType?: string;
  taxRate?: Amount;
}

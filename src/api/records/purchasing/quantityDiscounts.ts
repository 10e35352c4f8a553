import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from './demands';
import type { Id, PageQuery } from '@/api/endpoint';

/** What a supplier takes off for whoever buys much. */
export interface QuantityDiscount {
  id?: Id;
  supplierId?: Id;
  supplierName?: string;
  productSelectDTOList?: OfferedProduct[];
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** Its tiers, each a quantity and the part that is then paid: "100,0.9500;200,0.9000". */
  rebate?: string | number;
  createDate?: WrittenDate;
}

/** Those that hold now or later, or those that are over. */
export type DiscountState = 'ENABLE' | 'EXPIRED';

export interface DiscountQuery extends PageQuery<'current' | 'size'> {
  status: DiscountState;
  supplierName?: string;
  productName?: string;
}

/** A policy as it is entered. One that has an id already is changed. */
export interface QuantityDiscountEntry extends Pick<QuantityDiscount, 'id' | 'rebate'> {
  /** The supplier. */
  customer: { customerId?: Id; customerName?: string };
  productList: OfferedProduct[];
  startDate?: string;
  endDate?: string;
}

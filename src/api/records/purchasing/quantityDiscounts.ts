import type { WrittenDate } from '@/core/unit/dates';
import type { OfferedProduct } from './demands';
import type { Id, PageQuery } from '@/api/endpoint';

/** A discount that a supplier gives on large quantities. */
export interface QuantityDiscount {
  id?: Id;
  supplierId?: Id;
  supplierName?: string;
  productSelectDTOList?: OfferedProduct[];
  startDate?: WrittenDate;
  endDate?: WrittenDate;
  /** The steps, each with a quantity and the part of the price that is paid: "100,0.9500;200,0.9000". */
  rebate?: string | number;
  createDate?: WrittenDate;
}

/** Discounts that are valid now or later, or discounts that have ended. */
export type DiscountState = 'ENABLE' | 'EXPIRED';

export interface DiscountQuery extends PageQuery<'current' | 'size'> {
  status: DiscountState;
  supplierName?: string;
  productName?: string;
}

/** A discount that is entered. If it already has an id, the existing discount is changed. */
export interface QuantityDiscountEntry extends Pick<QuantityDiscount, 'id' | 'rebate'> {
  /** The supplier. */
  customer: { customerId?: Id; customerName?: string };
  productList: OfferedProduct[];
  startDate?: string;
  endDate?: string;
}

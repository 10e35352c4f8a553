import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OfferedProduct } from '../purchasing/demands';
import type { PackingUnit } from '../ordering/orders';

/** An application is entered, submitted and approved; or it lapses. */
export type SampleState = 'Submit_Wait' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A product of which samples can be had. */
export interface SampleProduct extends OfferedProduct {
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
  baseUnitId?: Id;
  /** The same, under its other name. */
  unitId?: Id;
  smallestUnitId?: Id;
  packingUnitDTO?: PackingUnit;
}

/** A product on an application. */
export interface SampleItem {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  /** Spelt so by the server: the product's specification. */
  start_id?: Id;
  startName?: string;
  /** The same, and the picture, as products name them. */
  stardId?: Id;
  stardName?: string;
  pic1?: string;
  modelId?: Id;
  modelName?: string;
  colorName?: string;
  colorId?: Id;
  baseUnitName?: string;
  baseUnitId?: Id;
  productId?: Id;
  productName?: string;
  productCode?: string;
  quantity?: Amount;
  productImg?: string;
  unitType?: string;
}

/** Samples that are asked for on behalf of a customer. */
export interface SampleApplication {
  id?: Id;
  billNo?: string;
  status?: SampleState;
  createDate?: WrittenDate;
  companyId?: Id;
  customerId?: Id;
  customerName?: string;
  shortName?: string;
  items?: SampleItem[];
  comments?: string;
}

/** An application as it is entered. One that has an id already is changed. */
export interface SampleEntry extends Pick<SampleApplication, 'id' | 'companyId' | 'customerId'> {
  shortName: string;
  customerName: string;
  items: SampleItem[];
  comments: string;
}

export interface SampleQuery {
  status: SampleState;
  customerId?: Id;
  /** Finds products by their name. */
  condition?: string;
  customerName?: string;
  productId?: Id;
  startTime?: string;
  endTime?: string;
}

/** A customer for whom samples can be asked. */
export interface SampleCustomer {
  companyId?: Id;
  companyName?: string;
  shortname?: string;
  /** Of a supplier's taxes. */
  scale?: string;
}

export interface SampleCustomerQuery {
  accountType: 'sale_customer' | 'supplier';
  companyName?: string;
}

export interface SampleApproval {
  approvalNos: (string | undefined)[];
  approvalEnum: 'Already_Ratify' | 'Already_Fail' | 'Reject';
  approvalRemark: string;
}

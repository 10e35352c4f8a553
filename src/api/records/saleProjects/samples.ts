import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { OfferedProduct } from '../purchasing/demands';
import type { PackingUnit } from '../ordering/orders';

/** An application is entered, submitted and approved, or it is no longer valid. */
export type SampleState = 'Submit_Wait' | 'Approval_Wait' | 'Approval_Agree' | 'Already_Fail';

/** A product of which samples are available. */
export interface SampleProduct extends OfferedProduct {
  brandId?: Id;
  gradeId?: Id;
  stardId?: Id;
  modelId?: Id;
  colorId?: Id;
  baseUnitId?: Id;
  /** `baseUnitId` under other names. */
  unitId?: Id;
  smallestUnitId?: Id;
  packingUnitDTO?: PackingUnit;
}

/** A product in an application. */
export interface SampleItem {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  /** The product's specification. The server spells the name like this. */
  start_id?: Id;
  startName?: string;
  /** The specification and the picture, with the names that products have for them. */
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

/** Samples that are requested for a customer. */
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

/** An application that is entered. If it already has an id, the existing application is changed. */
export interface SampleEntry extends Pick<SampleApplication, 'id' | 'companyId' | 'customerId'> {
  shortName: string;
  customerName: string;
  items: SampleItem[];
  comments: string;
}

export interface SampleQuery {
  status: SampleState;
  customerId?: Id;
  /** The name by which products are searched. */
  condition?: string;
  customerName?: string;
  productId?: Id;
  startTime?: string;
  endTime?: string;
}

/** A customer for whom samples can be requested. */
export interface SampleCustomer {
  companyId?: Id;
  companyName?: string;
  shortname?: string;
  /** The scale of a supplier's taxes. */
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

import type { Connection, ResourceType } from '@/vocabulary/orders';

/** A packing unit as the server returns it; `childList` holds the packs that are made of this one. */
export interface PackingUnit {
  packageValue?: number | string;
  smallUnitName?: string;
  bigUnitName?: string;
  packingName?: string;
  childList?: PackingUnit[];
  [field: string]: any;
}

/** The rebate entries that a line enjoys, by the kind of their policy. */
type Rebates = Partial<Record<'Buy_Rebate' | 'Total_Buy_Rebate', { orderEnjoymentValue?: number }[]>>;

/** A line of an order. Main lines hold their gift and tying lines. */
export interface OrderLine {
  id?: number | string;
  itemId?: number | string;
  materialId?: number | string;
  materialCode?: string;
  productName?: string;
  picturePath?: string;
  productImg?: string;
  unitPrice?: number | string;
  dealPrice?: number | string;
  businessDealPrice?: number | string;
  makeUpPrice?: number | string;
  orderQuantity?: number | string;
  businessQuantity?: number | string;
  taxRate?: number | string;
  smallestUnitId?: number | string;
  smallestUnitName?: string;
  baseUnitName?: string;
  unitName?: string;
  unitType?: string;
  lowVolume?: number | string;
  stockQuantity?: number | string;
  packageValue?: number | string;
  packageValueList?: string;
  packageJsonValue?: string;
  packingUnitDTOList?: PackingUnit[];
  packingConfirm?: string;
  producePackageJson?: string;
  policyType?: string | string[];
  selectedPolicyList?: string[];
  otherPolicyList?: Rebates;
  warehouseType?: string;
  warehouseId?: number | string;
  warehouseName?: string;
  subjectId?: number | string;
  subjectName?: string;
  demandDeliveryTime?: string | number | null;
  totalTax?: number | string;
  dealTotalPrice?: number | string;
  orderStatus?: string;
  approvalFlag?: boolean;
  check?: boolean;
  isMain?: boolean;
  orderMerchandiseDTOList?: OrderLine[];
  [field: string]: any;
}

/** An order, or the server's answer to a pricing request. */
export interface Order {
  orderId?: number | string;
  orderNo?: string;
  orderMerchandiseDTO?: OrderLine[];
  orderDealTotalPrice?: number;
  ordercutbillTotalPrice?: number;
  tax?: number;
  /** A refusal inside a successful answer. */
  code?: string | number;
  msg?: string;
  [field: string]: any;
}

/** The company with which an order is placed, or which places it. */
export interface Partner {
  companyId?: number | string;
  /** The relation with that company; orders name it as their customer. */
  relationId?: number | string;
  connectionFlag?: Connection;
  resourceType?: ResourceType;
  zezevaFlag?: boolean;
  label?: string;
  value?: number | string;
  [field: string]: any;
}

/** A connected partner's orders are priced with its policies; any other's with the price that is typed. */
export const isConnect = (partner: Partner = {}): boolean => partner.connectionFlag === 'connect' || partner.resourceType === 'AGENT';

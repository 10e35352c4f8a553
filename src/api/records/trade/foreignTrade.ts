import type { WrittenDate } from '@/core/unit/dates';
import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

/** Imports from suppliers abroad, or exports to customers abroad. */
export type TradeDirection = 'IMPORTTYPE' | 'EXPORTTYPE';

export interface Country {
  areaId: string;
  areaValue: string;
}

export type PartyType = 'CUSTOMER' | 'SUPPLIER';

/** A company abroad. Suppliers have a `customerId`, too. */
export interface TradeParty {
  customerId?: Id;
  /** The id of a supplier in the catalogue of products. */
  sourceId?: Id;
  companyType?: PartyType;
  customerName?: string;
  customerEnglishName?: string;
  contact?: string;
  englishContact?: string;
  tel?: string;
  email?: string;
  address?: string;
  areaValue?: string;
  areaId?: Id;
  /** The employee of this company who is responsible. */
  businessManId?: Id;
  businessManName?: string;
  businessManNumber?: string;
  department?: string;
  departmentId?: Id;
  status?: 'USE' | 'NOTUSE';
}

// The terms of an order abroad

export interface Currency {
  /** 0 for the local currency. */
  currencyId?: Id | 0;
  currencyUnit?: string;
  currencyMark?: string;
  /** The exchange rate, if it is fixed. */
  rate?: Amount;
}

/** Who pays for freight and insurance. */
export interface TradeTerms {
  transactionId?: Id;
  transactionTerms?: string;
  /** The code of the terms. Their name says CFR for "C&F". */
  clinchName?: string;
}

export interface PayWay {
  paymentId?: Id;
  paymentName?: string;
}

export interface PayCondition {
  paymentTypeId?: Id;
  paymentTypeName?: string;
}

export interface ExchangeRate {
  exchangeRate?: Amount;
}

export interface TradeProduct extends ProductNames {
  productId?: Id;
  materialId?: Id;
  productCode?: string;
  productName?: string;
  productBrand?: string;
  productSpecification?: string;
  productModel?: string;
  productGrade?: string;
  productColor?: string;
  productMaterial?: string;
  regularSizeValue?: string;
  productRegularSizeValue?: string;
  classId?: Id;
  pic?: string;
  pic1?: string;
  productImg?: string;
  unitType?: string;
  baseUnitId?: Id;
  baseUnit?: string;
  packingId?: Id;
  packageValueList?: string;
  packageJsonValue?: string;
  packingUnitDTO?: PackingUnit;
}

export interface TradeProductQuery {
  supplierId?: Id;
  customerId?: Id;
}

/** One of several payments. */
export interface TradeInstalment {
  /** Part of the whole: 0.3 for 30 %. */
  paymentRatio: number;
  paymentTermNo: number;
  payDate: string;
}

/** The terms that were agreed, in the form that the server takes. */
export interface AgreedTerms {
  transactionId?: Id;
  transactionTerms?: string;
  paymentId?: Id;
  paymentName?: string;
  paymentTypeId?: Id;
  paymentType?: string;
  arrSale?: TradeInstalment[];
}

export interface TradeOrderEntry extends AgreedTerms, Currency {
  customerId?: Id;
  customerName?: string;
  exchangeRate: Typed;
  /** The packing of the lines in words. `packingUnitIds` has the ids of product, unit and packing. */
  packingUnit: string;
  packingUnitIds: string;
  items: TradeOrderItem[];
}

export interface TradeOrderItem extends TradeProduct {
  /** The number of packs. */
  quantity: number;
  /** In base units. */
  baseQuantity: number;
  foreignPrice: Typed;
  total: number;
}

// Import orders

export type ImportState = 'PENGING' | 'SUBSCRIBED' | 'ONTHEWAY' | 'ARRIVALHARBOUR' | 'ARRIVAL' | 'FAIL';

export interface ImportItem {
  orderId?: Id;
  orderItemId?: Id;
  billNo?: string;
  status?: ImportState;
  /** `status` as details name it. */
  tabValue?: ImportState;
  productName?: string;
  unitName?: string;
  baseUnitName?: string;
  packageValue?: Amount;
  packageValueList?: string;
  pic?: string;
  quantity?: Amount;
  planQuantity?: Amount;
  price?: Amount;
  foreignPrice?: Amount;
  goodUnit?: string;
  productOutDTO?: TradeProduct;
}

export interface ImportOrder extends Currency {
  orderId?: Id;
  billNo?: string;
  status?: ImportState;
  /** The number of the approval. Undefined before the order was submitted. */
  approveNo?: string | null;
  customerId?: Id;
  customerName?: string;
  foreignAmount?: Amount;
  exchangeRate?: Amount;
  paymentName?: string;
  paymentType?: string;
  transactionTerms?: string;
  arrSale?: TradeInstalment[];
  /** The number of the shipment. */
  logisticsNo?: string;
  billOfLadingNumber?: string;
  /** When the ship leaves. */
  schedule?: string;
  items?: ImportItem[];
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

/** Searches import orders. */
export interface ImportQuery {
  billNo?: string;
  /** Empty for all states. */
  status?: ImportState | '';
  customerId?: Id;
  productId?: Id;
}

export interface ImportDetailQuery {
  orderId?: Id;
  /** Approvals identify an order by its number. */
  orderNo?: string;
  choiceType: 'Single';
  orderType: 'IMPORT';
  importOrderStatus?: ImportState;
}

/** A supplier in the search for import orders. */
export interface ImportSupplier {
  supplierId?: Id;
  supplierName?: string;
  supplierEnglishName?: string;
  departmentId?: Id;
}

/** A cost besides the goods. */
export interface ForeignAmount extends Currency {
  money: Typed;
  exchangeRate: Typed;
}

/** The costs of shipping and the companies that are paid, in the form that the server takes. */
export interface ShippingCostsEntry {
  shipCompanyId?: Id;
  shipCompanyName?: string;
  forwarderId?: Id;
  forwarderName?: string;
  insurerId?: Id;
  insurerName?: string;
  freight?: ForeignAmount;
  forwarding?: ForeignAmount;
  insurance?: ForeignAmount;
}

export interface ShipmentEntry extends ShippingCostsEntry {
  orderId?: Id;
  billOfLadingNumber: string;
  schedule: string;
  items: { orderItemId?: Id; quantity: number }[];
}

/** A company that is paid for freight, forwarding or insurance. */
export interface FeeUnit {
  unitId?: Id;
  unitName?: string;
  /** Only for companies that are paid on business trips: the tax rate. `invoiceType` is the type of their invoices. */
  rate?: Amount;
  invoiceType?: string;
}

// Costs and deposits

export type CostState = 'WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

export interface TradeCost extends Currency {
  costId?: Id;
  billNo?: string;
  documentId?: Id;
  documentNo?: string;
  /** The purpose of the payment: see the vocabulary of costs. */
  costType?: string;
  unitId?: Id;
  unitName?: string;
  money?: Amount;
  exchangeRate?: Amount;
  status?: CostState;
  internationalType?: TradeDirection;
  createUser?: string;
  staff?: Staff;
  createDate?: WrittenDate;
}

export interface CostEntry extends ForeignAmount, Pick<TradeCost, 'documentId' | 'documentNo' | 'costType' | 'unitId' | 'unitName'> {
  internationalType: TradeDirection;
}

export type DepositState = CostState | 'Already_Receivable' | 'Tack_Back';
export type DepositType = 'Deposit' | 'Cash_Pledge';

export interface TradeDeposit extends Currency {
  depositId?: Id;
  billNo?: string;
  documentId?: Id;
  documentNo?: string;
  receivableNo?: string;
  customerId?: Id;
  customerName?: string;
  type?: DepositType;
  money?: Amount;
  foreignAmount?: Amount;
  localAmount?: Amount;
  rate?: Amount;
  contractTime?: WrittenDate;
  remark?: string;
  status?: DepositState;
  internationalType?: TradeDirection;
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
  createUser?: string;
  createDate?: WrittenDate;
}

/** An application for a deposit, with a foreign or a local amount. */
export interface DepositEntry extends Currency {
  depositId?: Id;
  customerId?: Id;
  customerName: string;
  documentId: Id;
  saleNo: Id;
  documentNo: string;
  type: DepositType;
  billTypeId: Id | number;
  billName: string;
  internationalType: TradeDirection;
  staffId: '';
  staffName: '';
  contractTime: string;
  remark: string;
  rate: Typed;
  localAmount?: number;
  foreignAmount?: number;
}

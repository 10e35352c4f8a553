import type { Staff } from '@/api/records/people/staff';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Id } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

type Text = string | null;

/** Goods come in from suppliers abroad, and go out to customers there. */
export type TradeDirection = 'IMPORTTYPE' | 'EXPORTTYPE';

export interface Country {
  areaId: string;
  areaValue: string;
}

export type PartyType = 'CUSTOMER' | 'SUPPLIER';

/** A company abroad. Suppliers have a `customerId`, too. */
export interface TradeParty {
  customerId?: Id;
  /** What the catalogue of products knows a supplier by. */
  sourceId?: Id | null;
  companyType?: PartyType;
  customerName?: Text;
  customerEnglishName?: Text;
  contact?: Text;
  englishContact?: Text;
  tel?: Text;
  email?: Text;
  address?: Text;
  areaValue?: Text;
  areaId?: Id | null;
  /** Who answers for it here. */
  businessManId?: Id | null;
  businessManName?: Text;
  businessManNumber?: Text;
  department?: Text;
  departmentId?: Id | null;
  status?: 'USE' | 'NOTUSE';
}

// What an order abroad is agreed on

export interface Currency {
  /** "0" is the local one. */
  currencyId?: Id;
  currencyUnit?: Text;
  currencyMark?: Text;
  /** What one of it is worth, where that is settled. */
  rate?: number | string | null;
}

/** Who pays for freight and insurance. */
export interface TradeTerms {
  transactionId?: Id;
  transactionTerms?: Text;
  /** Its code: "C&F" is what the name calls CFR. */
  clinchName?: Text;
}

export interface PayWay {
  paymentId?: Id;
  paymentName?: Text;
}

export interface PayCondition {
  paymentTypeId?: Id;
  paymentTypeName?: Text;
}

export interface ExchangeRate {
  exchangeRate?: Id | null;
}

export interface TradeProduct extends ProductNames {
  productId?: Id;
  materialId?: Id;
  productCode?: Text;
  productName?: Text;
  productBrand?: Text;
  productSpecification?: Text;
  productModel?: Text;
  productGrade?: Text;
  productColor?: Text;
  productMaterial?: Text;
  regularSizeValue?: Text;
  productRegularSizeValue?: Text;
  classId?: Id;
  pic?: Text;
  pic1?: Text;
  productImg?: Text;
  unitType?: Text;
  baseUnitId?: Id;
  baseUnit?: Text;
  packingId?: Id;
  packageValueList?: Text;
  packageJsonValue?: Text;
  packingUnitDTO?: PackingUnit | null;
}

export interface TradeProductQuery {
  supplierId?: Id | null;
  customerId?: Id;
}

/** One of several payments. */
export interface TradeInstalment {
  /** Part of the whole: 0.3 for 30 %. */
  paymentRatio: number;
  paymentTermNo: number;
  payDate: string;
}

/** What is agreed on, as it is sent. */
export interface AgreedTerms {
  transactionId?: Id;
  transactionTerms?: Text;
  paymentId?: Id;
  paymentName?: Text;
  paymentTypeId?: Id;
  paymentType?: Text;
  arrSale?: TradeInstalment[];
}

export interface TradeOrderEntry extends AgreedTerms, Currency {
  customerId?: Id;
  customerName?: Text;
  exchangeRate: string;
  /** How the lines are packed: in words, and by the ids of product, unit and packing. */
  packingUnit: string;
  packingUnitIds: string;
  items: TradeOrderItem[];
}

export interface TradeOrderItem extends TradeProduct {
  /** In packs. */
  quantity: number;
  /** In base units. */
  baseQuantity: number;
  foreignPrice: string;
  total: number;
}

// Import orders

export type ImportState = 'PENGING' | 'SUBSCRIBED' | 'ONTHEWAY' | 'ARRIVALHARBOUR' | 'ARRIVAL' | 'FAIL';

export interface ImportItem {
  orderId?: Id;
  orderItemId?: Id;
  billNo?: Text;
  status?: ImportState;
  /** The same on details. */
  tabValue?: ImportState;
  productName?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  packageValue?: Amount;
  packageValueList?: Text;
  pic?: Text;
  quantity?: Amount;
  planQuantity?: Amount;
  price?: Amount;
  foreignPrice?: Amount;
  goodUnit?: Text;
  productOutDTO?: TradeProduct | null;
}

export interface ImportOrder extends Currency {
  orderId?: Id;
  billNo?: Text;
  status?: ImportState;
  /** The number of its approval. It has none before it was submitted. */
  approveNo?: Text;
  customerId?: Id;
  customerName?: Text;
  foreignAmount?: Amount;
  exchangeRate?: Amount;
  paymentName?: Text;
  paymentType?: Text;
  transactionTerms?: Text;
  arrSale?: TradeInstalment[] | null;
  /** By which its shipment is known. */
  logisticsNo?: Text;
  billOfLadingNumber?: Text;
  /** When the ship leaves. */
  schedule?: Text;
  items?: ImportItem[] | null;
  createUser?: Text;
  staff?: Staff;
  createDate?: number | null;
}

/** By what import orders are searched. */
export interface ImportQuery {
  billNo?: string;
  /** Empty for all. */
  status?: ImportState | '';
  customerId?: Id;
  productId?: Id;
}

export interface ImportDetailQuery {
  orderId?: Id;
  /** Approvals name an order by its number. */
  orderNo?: string;
  choiceType: 'Single';
  orderType: 'IMPORT';
  importOrderStatus?: ImportState;
}

/** A supplier as the search of import orders offers it. */
export interface ImportSupplier {
  supplierId?: Id;
  supplierName?: Text;
  supplierEnglishName?: Text;
  departmentId?: Id;
}

/** What something costs beside the goods. */
export interface ForeignAmount extends Currency {
  money: string;
  exchangeRate: string;
}

/** What shipping costs, and who is paid for it, as it is sent. */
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
  unitName?: Text;
  /** Where it is paid for a business trip: its tax rate, and the kind of its invoices. */
  rate?: Amount;
  invoiceType?: Text;
}

// Costs and deposits

export type CostState = 'WAIT_SUBMIT' | 'Wait_Audit' | 'Already_Audit' | 'Invalid';

export interface TradeCost extends Currency {
  costId?: Id;
  billNo?: Text;
  documentId?: Id | null;
  documentNo?: Text;
  /** What was paid for: see the vocabulary of costs. */
  costType?: Text;
  unitId?: Id;
  unitName?: Text;
  money?: Amount;
  exchangeRate?: Amount;
  status?: CostState;
  internationalType?: TradeDirection;
  createUser?: Text;
  staff?: Staff;
  createDate?: number | null;
}

export interface CostEntry extends ForeignAmount, Pick<TradeCost, 'documentId' | 'documentNo' | 'costType' | 'unitId' | 'unitName'> {
  internationalType: TradeDirection;
}

export type DepositState = CostState | 'Already_Receivable' | 'Tack_Back';
export type DepositType = 'Deposit' | 'Cash_Pledge';

export interface TradeDeposit extends Currency {
  depositId?: Id;
  billNo?: Text;
  documentId?: Id | null;
  documentNo?: Text;
  receivableNo?: Text;
  customerId?: Id;
  customerName?: Text;
  type?: DepositType;
  money?: Amount;
  foreignAmount?: Amount;
  localAmount?: Amount;
  rate?: Amount;
  contractTime?: Text;
  remark?: Text;
  status?: DepositState;
  internationalType?: TradeDirection;
  isStart?: boolean;
  isAudit?: boolean;
  isWaitApp?: boolean;
  createUser?: Text;
  createDate?: number | null;
}

/** An application as it is sent: with a foreign amount or a local one. */
export interface DepositEntry extends Currency {
  depositId?: Id;
  customerId?: Id;
  customerName: string;
  documentId: Id;
  saleNo: Id;
  documentNo: string;
  type: DepositType;
  billTypeId: number;
  billName: string;
  internationalType: TradeDirection;
  staffId: '';
  staffName: '';
  contractTime: string;
  remark: string;
  rate: string;
  localAmount?: number;
  foreignAmount?: number;
}

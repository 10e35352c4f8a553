import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

/** A bill is entered, becomes a sale order, and is paid; or it lapses. */
export type VehicleSaleState = 'Wait_Submit' | 'Submit_Complete' | 'Receive' | 'Already_Fail';

/** What names and measures a product, on a bill as in the stock. */
interface Names {
  classId?: Id;
  className?: string;
  brandId?: Id;
  brandName?: string;
  gradeId?: Id;
  gradeName?: string;
  stardId?: Id;
  modelId?: Id;
  modelName?: string;
  colorId?: Id;
  colorName?: string;
  productId?: Id;
  productName?: string;
  productCode?: string;
  unitName?: string;
  /** Counted goods are "Quantity_Unit", and so are those that do not say. */
  unitType?: string;
  taxRate?: Amount;
  /** Goods that are sold in packs are counted in them. */
  packingUnitDTO?: PackingUnit;
}

/** A product in a vehicle, with what is left of it there. */
export interface VehicleStock extends Names {
  stardName?: string;
  baseUnitId?: Id;
  baseUnitName?: string;
  pic1?: string;
  stock?: Amount;
  /** It is not sold for less. */
  minPrice?: Amount;
}

export interface VehicleSaleLine extends Names {
  /** Spelt so by the server: the product's specification. */
  startName?: string;
  unitId?: Id;
  picturePath?: string;
  quantity: number;
  unitPrice: number;
  finalTotalTax?: number;
  finalDealTotalPrice?: number;
  vehicleWarehouseId?: Id;
  vehicleWarehouseName?: string;
}

/** What was sold from a vehicle to one customer. */
export interface VehicleSale {
  tabValue?: VehicleSaleState;
  businessNo?: string;
  /** The sale order that was made of it. */
  orderNo?: string;
  createDate?: WrittenDate;
  customerId?: Id;
  customerName?: string;
  /** The relation with the customer: orders name it. */
  relationId?: Id;
  vehicleWarehouseId?: Id;
  vehicleWarehouseName?: string;
  orderPrice?: Amount;
  /** How much of that has been paid. */
  amountReceived?: Amount;
  vehicleWarehouseSellDetailDTOS?: VehicleSaleLine[];
}

/** A bill as it is entered. One that has a number already is changed. */
export type VehicleSaleEntry = Required<
  Pick<VehicleSale, 'customerId' | 'relationId' | 'vehicleWarehouseId' | 'vehicleWarehouseName' | 'vehicleWarehouseSellDetailDTOS'>
> &
  Pick<VehicleSale, 'businessNo' | 'customerName'> & { pageId: number };

export interface VehicleSaleQuery {
  tabValue: VehicleSaleState;
  customerName?: string;
  startTime?: string;
  endTime?: string;
}

export interface VehicleStockQuery {
  vehicleWarehouseId?: Id;
  productName?: string;
  /** Only these products. */
  sourceProductIds?: (Id | undefined)[];
}

/** The sale order of a bill, which is paid on delivery. */
export interface VehicleSaleOrder {
  customerId?: Id;
  applicationNo?: string;
  salePageId: number;
  whetherUpdate: false;
  paymentTerms: {
    payTerm: 'CashOnDelivery';
    maxPayDayAfterReceipt: null;
    firstPayTime: null;
    firstPayMoney: number;
    secondPayTime: null;
    secondPayMoney: number;
    thirdPayTime: null;
    thirdPayMoney: number;
  };
  orderMerchandiseDTO: (Pick<VehicleSaleLine, 'taxRate' | 'unitPrice' | 'finalTotalTax' | 'finalDealTotalPrice'> & {
    materialId?: Id;
    materialCode?: string;
    orderQuantity: number;
    warehouseType: 'LOCAL_WAREHOUSE';
    warehouseId?: Id;
    warehouseName?: string;
  })[];
}

export interface VehicleSaleReturn {
  businessNo: string;
  productId: Id;
  quantity: Typed;
}

export interface VehicleSalePayment {
  businessNo: string;
  amountReceived: Typed;
  recType?: string;
  accountNumberId?: Id;
  accountNumberName?: string;
}

/** An account into which a company takes money. */
export interface CashAccount {
  accountName?: string;
  serviceId?: Id;
  receiptType?: string;
}

export type CashAccountQuery = Pick<CashAccount, 'accountName'>;

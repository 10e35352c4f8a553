import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, Typed } from '@/api/endpoint';
import type { PackingUnit } from '../ordering/orders';

/** The state of a bill: it is entered, becomes a sales order, and is paid. Already_Fail: it is no longer valid. */
export type VehicleSaleState = 'Wait_Submit' | 'Submit_Complete' | 'Receive' | 'Already_Fail';

/** The names and the units of a product, on a bill and in stock. */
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
  /** Goods with "Quantity_Unit" or without a type are counted. */
  unitType?: string;
  taxRate?: Amount;
  /** The packing. Goods that are sold in packs are counted in packs. */
  packingUnitDTO?: PackingUnit;
}

/** A product in a vehicle, with the remaining stock. */
export interface VehicleStock extends Names {
  stardName?: string;
  baseUnitId?: Id;
  baseUnitName?: string;
  pic1?: string;
  stock?: Amount;
  /** The lowest price at which the product can be sold. */
  minPrice?: Amount;
}

export interface VehicleSaleLine extends Names {
  /** The product's specification. The server spells the name like this. */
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
  /** The sales order that was made from the bill. */
  orderNo?: string;
  createDate?: WrittenDate;
  customerId?: Id;
  customerName?: string;
  /** The id of the relation with the customer, which orders need. */
  relationId?: Id;
  vehicleWarehouseId?: Id;
  vehicleWarehouseName?: string;
  orderPrice?: Amount;
  /** The amount that was paid so far. */
  amountReceived?: Amount;
  vehicleWarehouseSellDetailDTOS?: VehicleSaleLine[];
}

/** A bill that is entered. If it already has a number, the existing bill is changed. */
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

/** The sales order of a bill, which is paid on delivery. */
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

import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { Instalment, PackingUnit } from '../ordering/orders';

export type ForecastState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVE' | 'WAIT_QUEUE' | 'CONVERT_ORDER' | 'CONVERTED' | 'INVALID';

/** A part that several products share, and how much of it a forecast takes. */
export interface ForecastPart {
  semiProductId?: Id;
  semiProductName?: string;
  /** How much of it one unit of the product takes. */
  unitProductUsage?: Amount;
  dosageUnit?: string;
  dosageUnitId?: Id;
  dosageUnitType?: string;
  scheduleQuantity?: number;
}

export interface ForecastProduct {
  productId?: Id;
  productName?: string;
  unitName?: string;
  unitType?: string;
}

/** How much of a product will be sold. */
export interface Forecast extends ForecastProduct {
  id?: Id;
  /** Of the application. */
  billNo?: string;
  queueNo?: string;
  /** Of the order that was made of it. */
  sourceBillNo?: string;
  number?: Amount;
  /** How much of it orders have taken. */
  convertNumber?: Amount;
  items?: ForecastPart[];
  status?: ForecastState;
  payTerm?: Id;
  maxPayDayAfterReceipt?: Amount;
  paymentTerms?: { payDetailList?: Instalment[] };
  createDate?: WrittenDate;
  createUser?: string;
}

export interface ForecastQuery extends PageQuery<'current' | 'size'> {
  status: ForecastState;
  productIdList?: Id[];
  startTime?: string;
  endTime?: string;
}

export interface ForecastProductQuery {
  status?: ForecastState;
  /** What was typed to find a product. */
  staffName?: string;
  productId?: Id;
}

export interface ForecastEntry extends ForecastProduct {
  id?: Id;
  number: Typed;
  items: ForecastPart[];
}

/** An order for a customer that takes a part of a forecast. */
export interface ForecastConversion {
  customerId?: Id;
  customerName?: string;
  warehouseId?: Id;
  warehouseName?: string;
  warehouseType: 'LOCAL_WAREHOUSE' | 'DIFFERENT_WAREHOUSE';
  paymentTerms: { payTerm?: string; maxPayDayAfterReceipt?: Typed; payDetailList?: Instalment[] };
  orderMerchandiseDTO: ConvertedLine[];
}

export interface ConvertedLine {
  ids: (Id | undefined)[];
  materialId?: Id;
  productName?: string;
  orderQuantity: Typed;
  unitPrice: Typed;
  demandDeliveryTime: string;
  /** The packings up to the one in which the quantity counts. */
  packingUnitDTOList: PackingUnit[];
  packageValueList: string;
  packingConfirm?: 'Indefinite_Packing';
  packageJsonValue?: string;
}

/** A product as a warehouse offers it, with what the goods cost more there. */
export interface WarehouseProduct {
  productId?: Id;
  makeUpPrice?: Amount;
}

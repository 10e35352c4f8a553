import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { Instalment, PackingUnit } from '../ordering/orders';

export type ForecastState = 'WAIT_SUBMIT' | 'ALREADY_REJECT' | 'WAIT_APPROVE' | 'WAIT_QUEUE' | 'CONVERT_ORDER' | 'CONVERTED' | 'INVALID';

/** A part that several products share, and the quantity that a forecast needs. */
export interface ForecastPart {
  semiProductId?: Id;
  semiProductName?: string;
  /** How much of the part one unit of the product needs. */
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

/** A forecast of how much of a product will be sold. */
export interface Forecast extends ForecastProduct {
  id?: Id;
  /** The number of the application. */
  billNo?: string;
  queueNo?: string;
  /** The number of the order that was made from the forecast. */
  sourceBillNo?: string;
  number?: Amount;
  /** The quantity that orders have already used. */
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
  /** The typed text by which a product is searched. */
  staffName?: string;
  productId?: Id;
}

export interface ForecastEntry extends ForecastProduct {
  id?: Id;
  number: Typed;
  items: ForecastPart[];
}

/** A customer's order that uses a part of a forecast. */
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
  /** The packings up to the unit of the quantity. */
  packingUnitDTOList: PackingUnit[];
  packageValueList: string;
  packingConfirm?: 'Indefinite_Packing';
  packageJsonValue?: string;
}

/** A product in a warehouse, with the surcharge for this warehouse. */
export interface WarehouseProduct {
  productId?: Id;
  makeUpPrice?: Amount;
}

import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Carrier, TransportTerms } from '../ordering/shipping';

/** How far goods are on their way to a warehouse elsewhere. */
export type OffSiteStage = 'TO_BE_TRANSFERRED' | 'TO_BE_LOADED' | 'LOADED' | 'IN_TRANSIT' | 'ENTERED_REMOTE';

/** What is listed; the rest are conditions of a search. `type` is the side whose documents are meant once goods were moved. */
export interface OffSiteQuery {
  offsiteOrderStatus: OffSiteStage;
  type?: 'OUT' | 'INPUT';
  customerId?: Id;
  sourceProductId?: Id;
  inputWarehouseId?: Id;
  startDate?: string;
  endDate?: string;
}

export interface OffSiteProduct extends ProductNames {
  sourceProductId?: Id;
  productId?: Id;
  productName?: string;
  productImg?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  /** Counted goods are "Quantity_Unit": they move in whole numbers. */
  unitType?: string;
}

/** A line of a customer's order whose goods are to go to a warehouse elsewhere. */
export interface OffSiteOrder {
  orderSn?: string;
  sourceProductId?: Id;
  customerId?: Id;
  customerName?: string;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  /** How much was ordered, and how much of that is in stock. */
  orderQuantity?: Amount;
  relationQuantity?: Amount;
  productInfo?: OffSiteProduct;
  createDate?: WrittenDate;
}

/** Goods of one order in a transfer. */
export interface TransferLine extends OffSiteProduct {
  keyId?: Id;
  itemId?: Id;
  orderSn?: string;
  customerId?: Id;
  customerName?: string;
  gradeProductId?: Id;
  batch?: string;
  productInfo?: OffSiteProduct;
  /** How much is to be loaded, and how much was. */
  planQuantity?: Amount;
  outQuantity?: Amount;
  /** From which warehouses it can be loaded, and where it goes. */
  warehouseIdAndName?: { label?: string; value?: Id }[];
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
}

/** From whom a transfer goes to whom, and who drives. */
export interface TransferWay {
  senderName?: string;
  senderPhone?: string;
  senderAddress?: string;
  receiverName?: string;
  receiverPhone?: string;
  receiverAddress?: string;
  driverName?: string;
  driverPhone?: string;
}

/** Goods that are moved to a warehouse elsewhere. */
export interface TransferBill {
  keyId?: Id;
  moveSn?: string;
  transferItemBOList?: TransferLine[];
  inputWarehouseName?: string;
  logistics?: TransferWay;
  /** "CAR_HAS_ARRIVED": the vehicle is there to be loaded; "CAR_ARRIVED": it has come to where the goods go. */
  plateStatus?: string;
  logisticsCompanyType?: string;
  carSn?: string;
  createDate?: WrittenDate;
}

/** Which line of an order is asked about, and how much of it. */
export interface PackedQuery {
  orderSn?: string;
  sourceProductId?: Id;
  itemId?: Id;
  quantity?: Amount;
}

/** A line of an order with its packing and measures. */
export interface PackedLine extends OffSiteProduct {
  orderSn?: string;
  itemId?: Id;
  gradeProductId?: Id;
  quantity?: Amount;
  shipVolume?: number;
  shipWeight?: number;
  packageJson?: { packageValue?: Amount; smallUnitName?: string; packingName?: string }[];
}

type BatchKey = Pick<PackedLine, 'orderSn' | 'sourceProductId' | 'gradeProductId' | 'shipVolume' | 'shipWeight'>;

/** What is in stock of a line, by batches. */
export interface OrderBatch extends BatchKey {
  batch?: string;
  stock?: number;
}

export interface OrderBatchQuery {
  /** Without a grade its id is 0. */
  batchStockParam: (Omit<BatchKey, 'gradeProductId'> & Pick<PackedLine, 'quantity'> & { gradeProductId: Id | number })[];
}

/** Either end of a transfer's way. */
export type TransferEnd = 'sender' | 'receiver';
type TransferPlace = 'Name' | 'Phone' | 'Address' | 'ProvinceCode' | 'CityCode' | 'AreaCode';
export type TransferPlaces = Partial<Record<`${TransferEnd}${TransferPlace}`, string> & Record<`${TransferEnd}AddressId`, Id>>;

/** How much of which lines is to be moved, and the way that it takes. */
export interface TransferApplication extends TransferPlaces, Carrier {
  shipperPubDTO?: TransportTerms | Record<string, never>;
  transferItemBOList: (PackedQuery & Pick<PackedLine, 'gradeProductId' | 'shipVolume' | 'shipWeight'> & { batch?: string })[];
}

/** Lines of one order that go to the own warehouse after all: order and product of each stand at the same place. */
export interface KeptLines {
  orderSnList: (string | undefined)[];
  sourceProductIdList: (Id | undefined)[];
}

/** Another vehicle or another address for a transfer. */
export interface WayChange extends TransferPlaces, Omit<Carrier, 'driverId'> {
  keyId?: Id;
  updateType: 'LOGISTICS' | 'SENDER' | 'RECEIVING';
  carId?: '';
  carSn?: string;
  driverId?: null;
  transType?: 1 | 2;
  transQuantity?: Amount;
  unitTransType?: string;
  pubTransFee?: Amount;
}

/** Goods of a transfer that leave a location, or are put into one. */
export interface MovedGoods extends Pick<TransferLine, 'keyId' | 'itemId' | 'orderSn' | 'sourceProductId' | 'gradeProductId' | 'batch'> {
  warehouseTopId?: Id;
  warehouseId?: Id;
  /** What the warehouse is called, and the way to the location in it. */
  warehouseName?: string;
  locationName: string;
  quantity: number;
}

/** The locations of a warehouse that hold goods of a transfer's line. */
export interface HoldingPlace {
  firstWarehouseId?: Id;
  firstWarehouseName?: string;
  stock?: number;
  warehouseItemList?: HoldingPlace[];
}

export interface HoldingQuery extends Pick<
  TransferLine,
  'keyId' | 'customerId' | 'sourceProductId' | 'orderSn' | 'gradeProductId' | 'batch'
> {
  warehouseTopId?: Id;
}

/** A customer by whom orders are searched. */
export interface OffSiteCustomer {
  id?: Id;
  name?: string;
}

/** A location as pickers take it. */
export interface LocationChoice {
  label?: string;
  value?: Id;
  children?: LocationChoice[];
}

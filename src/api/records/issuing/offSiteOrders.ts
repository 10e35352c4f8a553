import type { WrittenDate } from '@/core/unit/dates';
import type { Id } from '../../endpoint';
import type { ProductNames } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Carrier, TransportTerms } from '../ordering/shipping';

/** The state of goods on their way to a remote warehouse. */
export type OffSiteStage = 'TO_BE_TRANSFERRED' | 'TO_BE_LOADED' | 'LOADED' | 'IN_TRANSIT' | 'ENTERED_REMOTE';

/** Asks for one list; the other fields are search conditions. `type`: of moved goods, the sender's documents or the receiver's. */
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

/** A line of a customer's order whose goods go to a remote warehouse. */
export interface OffSiteOrder {
  orderSn?: string;
  sourceProductId?: Id;
  customerId?: Id;
  customerName?: string;
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
  /** The ordered quantity. `relationQuantity` is the part that is in stock. */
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
  /** The quantity that has to be loaded. `outQuantity` is the loaded quantity. */
  planQuantity?: Amount;
  outQuantity?: Amount;
  /** The warehouses from which the goods can be loaded. `inputWarehouseId` is the warehouse that gets them. */
  warehouseIdAndName?: { label?: string; value?: Id }[];
  inputWarehouseId?: Id;
  inputWarehouseName?: string;
}

/** The sender, the receiver and the driver of a transfer. */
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

/** Goods that are moved to a remote warehouse. */
export interface TransferBill {
  keyId?: Id;
  moveSn?: string;
  transferItemBOList?: TransferLine[];
  inputWarehouseName?: string;
  logistics?: TransferWay;
  /** "CAR_HAS_ARRIVED": the vehicle is there for loading. "CAR_ARRIVED": it has reached the receiver. */
  plateStatus?: string;
  logisticsCompanyType?: string;
  carSn?: string;
  createDate?: WrittenDate;
}

/** Asks for the packing of a quantity of an order's line. */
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

/** The stock for an order's line, by batches. */
export interface OrderBatch extends BatchKey {
  batch?: string;
  stock?: number;
}

export interface OrderBatchQuery {
  /** `gradeProductId` is 0 if there is no grade. */
  batchStockParam: (Omit<BatchKey, 'gradeProductId'> & Pick<PackedLine, 'quantity'> & { gradeProductId: Id | number })[];
}

/** One end of a transfer. */
export type TransferEnd = 'sender' | 'receiver';
type TransferPlace = 'Name' | 'Phone' | 'Address' | 'ProvinceCode' | 'CityCode' | 'AreaCode';
export type TransferPlaces = Partial<Record<`${TransferEnd}${TransferPlace}`, string> & Record<`${TransferEnd}AddressId`, Id>>;

/** The lines and quantities that should be moved, and how they are transported. */
export interface TransferApplication extends TransferPlaces, Carrier {
  shipperPubDTO?: TransportTerms | Record<string, never>;
  transferItemBOList: (PackedQuery & Pick<PackedLine, 'gradeProductId' | 'shipVolume' | 'shipWeight'> & { batch?: string })[];
}

/** Lines of one order that go to the company's own warehouse instead. A line's order and product have the same index in their lists. */
export interface KeptLines {
  orderSnList: (string | undefined)[];
  sourceProductIdList: (Id | undefined)[];
}

/** Changes the vehicle or the addresses of a transfer. */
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
  /** The name of the warehouse. `locationName` is the path to the location in it. */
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

/** A customer in the search for orders. */
export interface OffSiteCustomer {
  id?: Id;
  name?: string;
}

/** A location in a list of choices. */
export interface LocationChoice {
  label?: string;
  value?: Id;
  children?: LocationChoice[];
}

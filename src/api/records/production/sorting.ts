import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { Id, PageQuery, Typed } from '@/api/endpoint';
import type { Printer } from '../receiving/stockIn';

export type SortingState = 'WAIT_SORTING' | 'SORTED';

/** Goods that were issued to be sorted and packed. */
export interface SortingTask {
  id?: Id;
  taskNo?: string;
  status?: SortingState;
  productName?: string;
  customerName?: string;
  productionLineName?: string;
  orderSn?: string;
  /** The quantity that still has to be packed. */
  unPackMoveQuantity?: Amount;
  packQuantity?: Amount;
  unitName?: string;
  createDate?: WrittenDate;
}

/** Searches sorting tasks and packs. */
export interface SortingQuery<Status> extends PageQuery<'current' | 'size'> {
  status: Status;
  productId?: Id;
  customerId?: Id;
  productionLineId?: Id;
  startTime?: string;
  endTime?: string;
}

export interface SortingChoiceQuery {
  status?: string;
  productName?: string;
  customerName?: string;
}

/** A product that was fed to a task. `gradeId` and `itemId` distinguish it from others. */
export interface FedProduct {
  gradeId?: Id;
  itemId?: Id;
  productName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  batchNo?: string;
  /** The code by which the product was fed. */
  barcodeNum?: string;
  unPackMoveQuantity?: Amount;
  packQuantity?: Amount;
}

export interface ScannedProduct extends Pick<FedProduct, 'gradeId' | 'itemId' | 'barcodeNum'> {
  scanQuantity?: Amount;
}

export interface PackedItem extends Pick<FedProduct, 'gradeId' | 'itemId'> {
  quantity: Typed;
  barcodeNums: string[];
}

export interface PackRequest {
  taskId: Id;
  packName: string;
  /** The printer for the labels. An empty text if none are printed. */
  printerConnectionId: Id;
  items: PackedItem[];
}

/** The fields by which requests identify a fed product. */
export type FedKeys = Pick<FedProduct, 'gradeId' | 'itemId' | 'barcodeNum'> & { taskId: Id };
export type FedPrinting = FedKeys & { linePrinterConnectionDto: Printer };

export type PackState = 'PACK_COMPLETE_DETAIL' | 'PACK_COMPLETE_DETAIL_SHIPMENT';

/** A pack with its label. */
export interface SortedPack {
  packId?: Id;
  barcodeNum?: string;
  packName?: string;
  productName?: string;
  diameterRangeStr?: string;
  lengthRangeStr?: string;
  batchNo?: string;
  quantity?: Amount;
  unitName?: string;
  taskNo?: string;
  productionLineName?: string;
  customerName?: string;
  /** The number of the shipment. */
  shipmentSn?: string;
  shipmentDate?: WrittenDate;
  createDate?: WrittenDate;
}

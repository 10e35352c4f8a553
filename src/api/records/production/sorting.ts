import type { Id, PageQuery } from '@/api/endpoint';
import type { Printer } from '../receiving/stockIn';

type Text = string | null;

export type SortingState = 'WAIT_SORTING' | 'SORTED';

/** Goods that were issued to be sorted and packed. */
export interface SortingTask {
  id?: Id;
  taskNo?: Text;
  status?: SortingState;
  productName?: Text;
  customerName?: Text;
  productionLineName?: Text;
  orderSn?: Text;
  /** What still has to be packed. */
  unPackMoveQuantity?: Id | null;
  packQuantity?: Id | null;
  unitName?: Text;
  createDate?: string | number | null;
}

/** What sorting tasks and packs are looked for by. */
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

/** A product that was fed to a task. Grade and item tell it from others. */
export interface FedProduct {
  gradeId?: Id;
  itemId?: Id;
  productName?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  batchNo?: Text;
  /** With which it was fed. */
  barcodeNum?: Text;
  unPackMoveQuantity?: Id | null;
  packQuantity?: Id | null;
}

export interface ScannedProduct extends Pick<FedProduct, 'gradeId' | 'itemId' | 'barcodeNum'> {
  scanQuantity?: Id | null;
}

export interface PackedItem extends Pick<FedProduct, 'gradeId' | 'itemId'> {
  quantity: string;
  barcodeNums: string[];
}

export interface PackRequest {
  taskId: Id;
  packName: string;
  /** On which the labels are printed; an empty text for none. */
  printerConnectionId: Id;
  items: PackedItem[];
}

/** A fed product as requests name it. */
export type FedKeys = Pick<FedProduct, 'gradeId' | 'itemId' | 'barcodeNum'> & { taskId: Id };
export type FedPrinting = FedKeys & { linePrinterConnectionDto: Printer };

export type PackState = 'PACK_COMPLETE_DETAIL' | 'PACK_COMPLETE_DETAIL_SHIPMENT';

/** A pack with its label. */
export interface SortedPack {
  packId?: Id;
  barcodeNum?: Text;
  packName?: Text;
  productName?: Text;
  diameterRangeStr?: Text;
  lengthRangeStr?: Text;
  batchNo?: Text;
  quantity?: Id | null;
  unitName?: Text;
  taskNo?: Text;
  productionLineName?: Text;
  customerName?: Text;
  /** Of its shipment. */
  shipmentSn?: Text;
  shipmentDate?: Text;
  createDate?: string | number | null;
}

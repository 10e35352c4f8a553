import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Whether something is put on a station, or taken off. */
export type ScanCodeType = 'SCAN_LOADING' | 'SCAN_UNLOADING';

/** Identifies the order whose materials and products are asked for. */
export interface OrderNamed {
  scanCodeType?: ScanCodeType;
  prodLineId?: string;
  manufactureSn?: string;
  orderSn?: string;
}

/** The customer's order for which a manufacture order is made. */
export interface SourceOrder {
  id?: string;
  orderSn?: string;
  productId?: string;
}

/** A raw material, or a product that comes off a line. */
export interface StationProduct {
  productId?: string;
  productName?: string;
  goodsId?: string;
  goodsName?: string;
  /** The quantity that belongs to the scanned code. */
  quantity?: Amount;
  unitName?: string;
}

export interface LoadedStation {
  procedureAttributeId?: string;
  procedureName?: string;
  procedureNo?: string;
  prodLineNodeId?: string;
  prodLineNodeName?: string;
}

/** Something that was put on a station or taken off. */
export interface StationLoading extends LoadedStation, Pick<StationProduct, 'productId' | 'productName' | 'goodsId' | 'goodsName'> {
  scanCodeType: ScanCodeType;
  state?: string;
  batchNo?: string;
  sortNo?: string;
  productionQuantity?: Amount;
  scanCodeLoadingId?: string;
  orderSn?: string;
  manufactureSn?: string;
  prodLineId?: string;
}

/** An entry in the list of what was put on stations or taken off. */
export interface LoadingRecord extends StationLoading {
  id?: string;
  prodLineName?: string;
  unitName?: string;
  staffName?: string;
  operateDate?: WrittenDate;
}

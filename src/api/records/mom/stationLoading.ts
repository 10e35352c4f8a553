import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
/** Whether something is put on a station, or taken off. */
export type ScanCodeType = 'SCAN_LOADING' | 'SCAN_UNLOADING';

/** Names the order whose materials and products are meant. */
export interface OrderNamed {
  scanCodeType?: ScanCodeType;
  prodLineId?: string;
  manufactureSn?: string;
  orderSn?: string;
}

/** For whom a manufacture order is made: an order of a customer. */
export interface SourceOrder {
  id?: string;
  orderSn?: string;
  productId?: string;
}

/** A raw material, or what comes off a line. */
export interface StationProduct {
  productId?: string;
  productName?: string;
  goodsId?: string;
  goodsName?: string;
  /** Of what bears the code that was read. */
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

/** What was put on a station or taken off. */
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

/** The same in the list of what was done. */
export interface LoadingRecord extends StationLoading {
  id?: string;
  prodLineName?: string;
  unitName?: string;
  staffName?: string;
  operateDate?: WrittenDate;
}

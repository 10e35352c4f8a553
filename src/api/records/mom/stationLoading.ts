/** Whether something is put on a station, or taken off. */
export type ScanCodeType = 'SCAN_LOADING' | 'SCAN_UNLOADING';

/** Names the order whose materials and products are meant. */
export interface OrderNamed {
  scanCodeType?: ScanCodeType;
  prodLineId?: string;
  manufactureSn?: string | null;
  orderSn?: string | null;
}

/** For whom a manufacture order is made: an order of a customer. */
export interface SourceOrder {
  id?: string;
  orderSn?: string | null;
  productId?: string;
}

/** A raw material, or what comes off a line. */
export interface StationProduct {
  productId?: string;
  productName?: string | null;
  goodsId?: string;
  goodsName?: string | null;
  /** Of what bears the code that was read. */
  quantity?: number | string | null;
  unitName?: string | null;
}

export interface LoadedStation {
  procedureAttributeId?: string;
  procedureName?: string | null;
  procedureNo?: string | null;
  prodLineNodeId?: string;
  prodLineNodeName?: string | null;
}

/** What was put on a station or taken off. */
export interface StationLoading extends LoadedStation, Pick<StationProduct, 'productId' | 'productName' | 'goodsId' | 'goodsName'> {
  scanCodeType: ScanCodeType;
  state?: string;
  batchNo?: string;
  sortNo?: string;
  productionQuantity?: string | number;
  scanCodeLoadingId?: string;
  orderSn?: string | null;
  manufactureSn?: string | null;
  prodLineId?: string;
}

/** The same in the list of what was done. */
export interface LoadingRecord extends StationLoading {
  id?: string;
  prodLineName?: string | null;
  unitName?: string | null;
  staffName?: string | null;
  operateDate?: string | null;
}

/** What a product is made of, some of which is made of something itself. */
export interface TracedMaterial {
  id?: string;
  productName?: string | null;
  /** "外购件", for example. */
  materialProductNature?: string | null;
  /** The server knows what it is made of. */
  existItemFlag?: boolean | null;
  productTraceabilityBomItemDtoList?: TracedMaterial[] | null;
}

/** A product that lies in a box, for whose code it is asked. */
export interface BoxedProduct {
  collectProductId?: string;
  productName?: string | null;
  manufactureSn?: string | null;
  orderSn?: string | null;
}

/** Where a product comes from. */
export interface Trace {
  id?: string;
  manufactureOrderId?: string | null;
  lineSchedulingId?: string | null;
  orderSn?: string | null;
  manufactureSn?: string | null;
  productId?: string | null;
  productName?: string | null;
  customerName?: string | null;
  groupName?: string | null;
  startWorkTime?: string | null;
  endWorkTime?: string | null;
  productTraceabilityBomItemDtoList?: TracedMaterial[] | null;
  techProductProcedurePicDtoList?: ProcedurePicture[] | null;
}

export interface ProcedurePicture {
  procedureName?: string | null;
  /** Stored paths. */
  picUrlList?: string[] | null;
}

/** The code of a box stands for several products. */
export interface ScannedTrace extends Trace {
  containerState?: string | null;
  containerProductDtoList?: BoxedProduct[] | null;
}

export interface TraceCode {
  scanCode: string;
  productId?: string;
  manufactureSn?: string;
  orderSn?: string;
}

import type { WrittenDate } from '@/core/unit/dates';
/** What a product is made of, some of which is made of something itself. */
export interface TracedMaterial {
  id?: string;
  productName?: string;
  /** "外购件", for example. */
  materialProductNature?: string;
  /** The server knows what it is made of. */
  existItemFlag?: boolean;
  productTraceabilityBomItemDtoList?: TracedMaterial[];
}

/** A product that lies in a box, for whose code it is asked. */
export interface BoxedProduct {
  collectProductId?: string;
  productName?: string;
  manufactureSn?: string;
  orderSn?: string;
}

/** Where a product comes from. */
export interface Trace {
  id?: string;
  manufactureOrderId?: string;
  lineSchedulingId?: string;
  orderSn?: string;
  manufactureSn?: string;
  productId?: string;
  productName?: string;
  customerName?: string;
  groupName?: string;
  startWorkTime?: WrittenDate;
  endWorkTime?: WrittenDate;
  productTraceabilityBomItemDtoList?: TracedMaterial[];
  techProductProcedurePicDtoList?: ProcedurePicture[];
}

export interface ProcedurePicture {
  procedureName?: string;
  /** Stored paths. */
  picUrlList?: string[];
}

/** The code of a box stands for several products. */
export interface ScannedTrace extends Trace {
  containerState?: string;
  containerProductDtoList?: BoxedProduct[];
}

export interface TraceCode {
  scanCode: string;
  productId?: string;
  manufactureSn?: string;
  orderSn?: string;
}

import type { WrittenDate } from '@/core/unit/dates';
/** A material of a product. It may consist of materials itself. */
export interface TracedMaterial {
  id?: string;
  productName?: string;
  /** For example "外购件". */
  materialProductNature?: string;
  /** Whether the server knows of what the material is made. */
  existItemFlag?: boolean;
  productTraceabilityBomItemDtoList?: TracedMaterial[];
}

/** A product in a box, found by the box's code. */
export interface BoxedProduct {
  collectProductId?: string;
  productName?: string;
  manufactureSn?: string;
  orderSn?: string;
}

/** The origin of a product. */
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

/** The origin of scanned goods. The code of a box belongs to several products. */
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

import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { AssemblyScan } from './assembly';
import type { NamedProcedure } from './procedureReports';

/** A code that was read for a procedure. "YES" where it is put together on a screen of its own. */
export type ReadCode = Omit<AssemblyScan, 'mainScanState'> & { mainScanState: 'YES' | 'NO' };

/** A raw material, a semi-finished product or the output of a procedure, by its code. */
export interface ScannedMaterial {
  barcodeNum?: string;
  /** What the code holds. */
  quantity?: Amount;
  inventory?: Amount;
  materialProductId?: string;
  materialProductName?: string;
  materialGoodsId?: string;
  materialGoodsName?: string;
  /** Products of one class are counted together. */
  classifyProductId?: string;
  classifyProductName?: string;
  sourceFromSn?: string;
  supplierId?: string;
  supplierName?: string;
  subjectId?: string;
  subjectName?: string;
  sourceSn?: string;
  batchNo?: string;
  sortNo?: string;
  /** Pieces of the last two have numbers of their own: `sortNoList`. */
  codeType?: 'PRODUCT' | 'PROCESS_SEMI_PRODUCT' | 'PROCEDURE';
  sortNoList?: string[];
  size?: string;
  /** A trait by its name and value. */
  customAttribute?: string;
  customValve?: string;
  unitName?: string;
  baseUnitName?: string;
  /** So many base units make one of the original unit. */
  convertRatio?: Amount;
  originalUnit?: string;
  originalQuantity?: Amount;
  remainingQuantity?: Amount;
  standardQuantity?: Amount;
  traceabilityMaterialMessage?: unknown;
  entrustedBarCodeMessage?: unknown;
}

/** What lies in a turnover box. The box itself is known by the same fields. */
export interface BoxContent {
  id?: string;
  collectProcedureProductName?: string;
  orderSn?: string;
  procedureName?: string;
  collectQuantity?: Amount;
  /** Of the box itself: what its procedure still has to do. */
  waitProductionQuantity?: Amount;
  /** "Quantity_Unit" where pieces are counted. Some records have it under the second name. */
  unitType?: string;
  collectUnitName?: string;
  batchNo?: string;
  /** The one that it was scanned for. */
  procedureAttributeId?: string;
}

/** A component of the assembly that is being put together. */
export interface RelatedComponent {
  productId?: string;
  productName?: string;
  /** How many are in it by now. */
  relNum?: Amount;
  productAssemblyQuantity?: Amount;
  productPlanQuantity?: Amount;
  /** "MAIN_CODE_MATERIAL" for what carries the main code. */
  scanCodeMaterial?: string;
}

/** What a code turned out to be. */
export interface ClassifiedCode {
  appProdScanCodeLoadingScanCodeDto?: ScannedMaterial;
  /** What the procedure was fed with before. */
  appProdScanCodeLoadingScanCodeDtoList?: ScannedMaterial[];
  prodContainerScanCodeDto?: BoxContent;
  prodContainerScanCodeDtoList?: BoxContent[];
  scanCodeAssemblyProductDto?: RelatedComponent;
  scanCodeAssemblyProductDtoList?: RelatedComponent[];
}

/** A material that goes into a procedure. */
export type FedMaterial = Omit<ScannedMaterial, 'quantity' | 'sortNoList' | 'inventory' | 'size'> & {
  quantity: number;
  /** The trait differs from what the codes of this product say. */
  changeState?: 'YES' | 'NO';
  /** The pieces, and those that they go into. */
  sortNoList?: string[];
  tabulationSortNoList?: string[];
};

export type UsedBox = BoxContent & { usedQuantity: string };

export interface LoadingBody extends NamedProcedure {
  firstProcedure?: boolean;
  prodScanCodeMaterialProductDtoList: FedMaterial[];
  prodContainerScanCodeDtoList?: UsedBox[];
  qualifiedState?: 'YES' | 'NO';
}

export type BoxReport = UsedBox & { qualifiedState: 'YES' | 'NO'; picList: string[] };

/** The codes of a report are printed. */
export interface ReportPrint {
  prodLineId: string;
  manufactureOrderId: string;
  lineSchedulingId: string;
  procedureAttributeId: string;
  scanCodeLoadingId: string;
  productId: string;
  printResponseDtoList: unknown[];
  printDeviceId?: string;
}

/** A piece that was made one by one. */
export interface CirculatingPiece {
  sortNo?: string;
  batchNo?: string;
  businessTime?: WrittenDate;
  staffName?: string;
  procedureName?: string;
  equipName?: string;
  prodLineName?: string;
  manufactureSn?: string;
  orderSn?: string;
}

/** Pieces that have left their procedure together. */
export interface CirculatedPackage {
  circulateSn?: string;
  circulateQuantity?: Amount;
  prodAccumulateWaitCirculateDtoList?: CirculatingPiece[];
}

export interface CirculationAsked {
  prodLineId: string;
  departmentId: string;
  prodLineName: string;
  manufactureOrderId: string;
  procedureAttributeId: string;
  circulateSn: string;
}

export interface Circulation {
  manufactureOrderId: string;
  procedureAttributeId: string;
  batchNo: string;
  circulateSn: string;
  sortNoList: string[];
}

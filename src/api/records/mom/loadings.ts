import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { AssemblyScan } from './assembly';
import type { NamedProcedure } from './procedureReports';

/** A code that was scanned for a procedure. "YES": its assembly has a screen of its own. */
export type ReadCode = Omit<AssemblyScan, 'mainScanState'> & { mainScanState: 'YES' | 'NO' };

/** A raw material, a semi-finished product or the output of a procedure, found by its code. */
export interface ScannedMaterial {
  barcodeNum?: string;
  /** The quantity that belongs to the code. */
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
  /** The pieces of the last two types have serial numbers, in `sortNoList`. */
  codeType?: 'PRODUCT' | 'PROCESS_SEMI_PRODUCT' | 'PROCEDURE';
  sortNoList?: string[];
  size?: string;
  /** The name of a trait. `customValve` is its value. */
  customAttribute?: string;
  customValve?: string;
  unitName?: string;
  baseUnitName?: string;
  /** How many base units are one original unit. */
  convertRatio?: Amount;
  originalUnit?: string;
  originalQuantity?: Amount;
  remainingQuantity?: Amount;
  standardQuantity?: Amount;
  traceabilityMaterialMessage?: unknown;
  entrustedBarCodeMessage?: unknown;
}

/** The content of a turnover box. The box itself has the same fields. */
export interface BoxContent {
  id?: string;
  collectProcedureProductName?: string;
  orderSn?: string;
  procedureName?: string;
  collectQuantity?: Amount;
  /** Only for the box itself: what its procedure still has to do. */
  waitProductionQuantity?: Amount;
  /** "Quantity_Unit" if pieces are counted. Some records have this value in `collectUnitName`. */
  unitType?: string;
  collectUnitName?: string;
  batchNo?: string;
  /** The procedure for which the box was scanned. */
  procedureAttributeId?: string;
}

/** A component of the current assembly. */
export interface RelatedComponent {
  productId?: string;
  productName?: string;
  /** How many pieces are already in the assembly. */
  relNum?: Amount;
  productAssemblyQuantity?: Amount;
  productPlanQuantity?: Amount;
  /** "MAIN_CODE_MATERIAL" for the component that has the main code. */
  scanCodeMaterial?: string;
}

/** What a scanned code stands for. */
export interface ClassifiedCode {
  appProdScanCodeLoadingScanCodeDto?: ScannedMaterial;
  /** The materials that were fed into the procedure before. */
  appProdScanCodeLoadingScanCodeDtoList?: ScannedMaterial[];
  prodContainerScanCodeDto?: BoxContent;
  prodContainerScanCodeDtoList?: BoxContent[];
  scanCodeAssemblyProductDto?: RelatedComponent;
  scanCodeAssemblyProductDtoList?: RelatedComponent[];
}

/** A material that is fed into a procedure. */
export type FedMaterial = Omit<ScannedMaterial, 'quantity' | 'sortNoList' | 'inventory' | 'size'> & {
  quantity: number;
  /** "YES" if the trait differs from that of the product's codes. */
  changeState?: 'YES' | 'NO';
  /** The serial numbers of the pieces. `tabulationSortNoList` has the pieces that they go into. */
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

/** Prints the codes of a report. */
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

import type { AssemblyScan } from './assembly';
import type { NamedProcedure } from './procedureReports';

/** A code that was read for a procedure. "YES" where it is put together on a screen of its own. */
export type ReadCode = Omit<AssemblyScan, 'mainScanState'> & { mainScanState: 'YES' | 'NO' };

type Text = string | null;
type Quantity = number | string | null;

/** A raw material, a semi-finished product or the output of a procedure, by its code. */
export interface ScannedMaterial {
  barcodeNum?: Text;
  /** What the code holds. */
  quantity?: Quantity;
  inventory?: Quantity;
  materialProductId?: Text;
  materialProductName?: Text;
  materialGoodsId?: Text;
  materialGoodsName?: Text;
  /** Products of one class are counted together. */
  classifyProductId?: Text;
  classifyProductName?: Text;
  sourceFromSn?: Text;
  supplierId?: Text;
  supplierName?: Text;
  subjectId?: Text;
  subjectName?: Text;
  sourceSn?: Text;
  batchNo?: Text;
  sortNo?: Text;
  /** Pieces of the last two have numbers of their own: `sortNoList`. */
  codeType?: 'PRODUCT' | 'PROCESS_SEMI_PRODUCT' | 'PROCEDURE' | null;
  sortNoList?: Text[] | null;
  size?: Text;
  /** A trait by its name and value. */
  customAttribute?: Text;
  customValve?: Text;
  unitName?: Text;
  baseUnitName?: Text;
  /** So many base units make one of the original unit. */
  convertRatio?: Quantity;
  originalUnit?: Text;
  originalQuantity?: Quantity;
  remainingQuantity?: Quantity;
  standardQuantity?: Quantity;
  traceabilityMaterialMessage?: unknown;
  entrustedBarCodeMessage?: unknown;
}

/** What lies in a turnover box. The box itself is known by the same fields. */
export interface BoxContent {
  id?: string;
  collectProcedureProductName?: Text;
  orderSn?: Text;
  procedureName?: Text;
  collectQuantity?: Quantity;
  /** Of the box itself: what its procedure still has to do. */
  waitProductionQuantity?: Quantity;
  /** "Quantity_Unit" where pieces are counted. Some records have it under the second name. */
  unitType?: Text;
  collectUnitName?: Text;
  batchNo?: Text;
  /** The one that it was scanned for. */
  procedureAttributeId?: string;
}

/** A component of the assembly that is being put together. */
export interface RelatedComponent {
  productId?: string;
  productName?: Text;
  /** How many are in it by now. */
  relNum?: Quantity;
  productAssemblyQuantity?: Quantity;
  productPlanQuantity?: Quantity;
  /** "MAIN_CODE_MATERIAL" for what carries the main code. */
  scanCodeMaterial?: Text;
}

/** What a code turned out to be. */
export interface ClassifiedCode {
  appProdScanCodeLoadingScanCodeDto?: ScannedMaterial | null;
  /** What the procedure was fed with before. */
  appProdScanCodeLoadingScanCodeDtoList?: ScannedMaterial[] | null;
  prodContainerScanCodeDto?: BoxContent | null;
  prodContainerScanCodeDtoList?: BoxContent[] | null;
  scanCodeAssemblyProductDto?: RelatedComponent | null;
  scanCodeAssemblyProductDtoList?: RelatedComponent[] | null;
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
  firstProcedure?: boolean | null;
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
  sortNo?: Text;
  batchNo?: Text;
  businessTime?: Text;
  staffName?: Text;
  procedureName?: Text;
  equipName?: Text;
  prodLineName?: Text;
  manufactureSn?: Text;
  orderSn?: Text;
}

/** Pieces that have left their procedure together. */
export interface CirculatedPackage {
  circulateSn?: Text;
  circulateQuantity?: Quantity;
  prodAccumulateWaitCirculateDtoList?: CirculatingPiece[] | null;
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

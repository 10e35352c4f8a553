import type { LineProcedureRow } from './lineProcedures';

/** A component of what is put together. */
export interface AssemblyLine {
  productId?: string;
  productName?: string | null;
  assemblyQuantity?: number | null;
  planQuantity?: number | null;
}

/** A component by its code. */
export interface AssemblyMaterial {
  productId?: string;
  productName?: string | null;
  scanCode?: string | null;
  sortNo?: string | null;
  /** What the code offers for the assembly; of one that is taken back, what can be. */
  productAssemblyQuantity?: number | null;
  productPlanQuantity?: number | null;
  baseUnitName?: string | null;
  /** So many base units make one of the original unit. */
  convertRatio?: number | string | null;
  originalUnit?: string | null;
  /** A trait of the code, by its name and value. */
  customAttribute?: string | null;
  customValve?: string | null;
  quantity?: number | null;
  originalQuantity?: number | null;
  unitName?: string | null;
}

/** Which assembly something is about. */
export type AssemblyNamed = Pick<LineProcedureRow, 'manufactureOrderId' | 'procedureAttributeId'>;

export type AssemblyScan = AssemblyNamed &
  Pick<LineProcedureRow, 'lineSchedulingId' | 'firstProcedure' | 'loadingReportType' | 'productId'> & {
    scanCode: string;
    mainScanState: 'YES';
    tabulationSortNoList: string[];
  };

export type AssembledMaterial = AssemblyNamed &
  Omit<AssemblyMaterial, 'productAssemblyQuantity'> & { productAssemblyQuantity: string; autoSubmitState: 'YES' | 'NO' };

export type RecoiledMaterial = AssemblyNamed & Pick<AssemblyMaterial, 'scanCode' | 'productId'> & { productAssemblyQuantity: string };

/** What was put together, by the code that was printed for it. */
export interface AssemblyOutput {
  id?: string;
  productName?: string | null;
  sortNo?: string | null;
  manufactureSn?: string | null;
  operateDate?: string | null;
  printCount?: number | null;
}

import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** A component of what is put together. */
export interface AssemblyLine {
  productId?: string;
  productName?: string;
  assemblyQuantity?: number;
  planQuantity?: number;
}

/** A component by its code. */
export interface AssemblyMaterial {
  productId?: string;
  productName?: string;
  scanCode?: string;
  sortNo?: string;
  /** What the code offers for the assembly; of one that is taken back, what can be. */
  productAssemblyQuantity?: number;
  productPlanQuantity?: number;
  baseUnitName?: string;
  /** So many base units make one of the original unit. */
  convertRatio?: Amount;
  originalUnit?: string;
  /** A trait of the code, by its name and value. */
  customAttribute?: string;
  customValve?: string;
  quantity?: number;
  originalQuantity?: number;
  unitName?: string;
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
  Omit<AssemblyMaterial, 'productAssemblyQuantity'> & { productAssemblyQuantity: Typed; autoSubmitState: 'YES' | 'NO' };

export type RecoiledMaterial = AssemblyNamed & Pick<AssemblyMaterial, 'scanCode' | 'productId'> & { productAssemblyQuantity: Typed };

/** What was put together, by the code that was printed for it. */
export interface AssemblyOutput {
  id?: string;
  productName?: string;
  sortNo?: string;
  manufactureSn?: string;
  operateDate?: WrittenDate;
  printCount?: number;
}

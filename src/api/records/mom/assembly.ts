import type { Typed } from '@/api/endpoint';
import type { Amount } from '@/core/unit/money';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** A component of an assembly. */
export interface AssemblyLine {
  productId?: string;
  productName?: string;
  assemblyQuantity?: number;
  planQuantity?: number;
}

/** A component, found by its code. */
export interface AssemblyMaterial {
  productId?: string;
  productName?: string;
  scanCode?: string;
  sortNo?: string;
  /** The quantity that the code offers for the assembly. For a component that is taken back, the quantity that can be taken back. */
  productAssemblyQuantity?: number;
  productPlanQuantity?: number;
  baseUnitName?: string;
  /** How many base units are one original unit. */
  convertRatio?: Amount;
  originalUnit?: string;
  /** The name of a trait of the code. `customValve` is its value. */
  customAttribute?: string;
  customValve?: string;
  quantity?: number;
  originalQuantity?: number;
  unitName?: string;
}

/** The fields that identify an assembly. */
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

/** An assembled product, found by the code that was printed for it. */
export interface AssemblyOutput {
  id?: string;
  productName?: string;
  sortNo?: string;
  manufactureSn?: string;
  operateDate?: WrittenDate;
  printCount?: number;
}

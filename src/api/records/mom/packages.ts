import type { Typed } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** Asks what a scanned code means for a procedure. */
export type CodeAsked = Pick<LineProcedureRow, 'manufactureOrderId' | 'procedureAttributeId'> & { scanCode: string };

export interface PackedProduct {
  productId?: string;
  productName?: string;
  unitName?: string;
  /** The unit of the package. */
  pageUnitName?: string;
}

/** A package, found by its code, and the quantity that still has to be packed. */
export interface ScannedPackage extends PackedProduct {
  scanCode?: string;
  quantity?: number;
}

export interface PackageReport extends Omit<CodeAsked, 'scanCode'> {
  appScanPageCodeDtoList: (ScannedPackage & { number: number })[];
}

/** The first piece of a package, or the last one, by its character code. */
export interface ScannedPiece extends PackedProduct {
  firstCode?: string;
  firstCodeDate?: WrittenDate;
  firstCodeScanDate?: WrittenDate;
  finalCode?: string;
  finalCodeDate?: WrittenDate;
  finalCodeScanDate?: WrittenDate;
  /** The number of pieces from the first to the last one. `quantity` is the number that makes a package. */
  number?: number;
  quantity?: number;
  codeMark?: string;
}

export type CharacterReport = Omit<CodeAsked, 'scanCode'> & Omit<ScannedPiece, 'quantity'> & { quantity: Typed };

/** One package of a closed report. */
export interface PackedItem extends ScannedPiece {
  id?: string;
  staffName?: string;
  operateDate?: WrittenDate;
}

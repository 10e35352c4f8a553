import type { Typed } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
import type { LineProcedureRow } from './lineProcedures';

/** By which a code is scanned for a procedure. */
export type CodeAsked = Pick<LineProcedureRow, 'manufactureOrderId' | 'procedureAttributeId'> & { scanCode: string };

export interface PackedProduct {
  productId?: string;
  productName?: string;
  unitName?: string;
  /** The unit of the package. */
  pageUnitName?: string;
}

/** A package by its code, and how much of it is still to be packed. */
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
  /** Pieces from the first to the last one, and how many of them make the package. */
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

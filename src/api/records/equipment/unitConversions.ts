import type { Amount } from '@/core/unit/money';
import type { Id, Typed } from '../../endpoint';
import type { MadeBill } from './bill';

export type ConversionState = 'Wait_Edit' | 'ALREADY_REJECT' | 'Wait_Valid' | 'Valid' | 'Invalid';

/** The fields that a conversion copies from its product. */
interface WeighedProduct {
  materialSrc?: string;
  weightUnitId?: Id;
  weightUnitName?: string;
  weightValue?: Amount;
  supplierId?: Id;
  supplierName?: string;
  supplierShortName?: string;
}

export interface ConvertedProduct extends WeighedProduct {
  productId?: Id;
  productName?: string;
  /** The unit in which the product is counted. */
  unitName?: string;
}

export interface MeasureUnit {
  unitId?: Id;
  unitName?: string;
  unitType?: string;
}

interface ConversionLine extends WeighedProduct {
  unitConvertType: 'Weight_Convert_Other';
  productId?: Id;
  replaceUnitId?: Id;
  replaceUnitName?: string;
  replaceUnitType?: string;
  replaceValue: Typed;
}

export interface ConversionEntry {
  unitConvertType: 'Weight_Convert_Other';
  productType: 'TECHNOLOGY';
  productId?: Id;
  unitConvertSaveDtoList: ConversionLine[];
}

/** How much of another unit is one unit of the product. */
export interface UnitConversion extends ConvertedProduct, MadeBill {
  applyNo?: string;
  status?: ConversionState;
  deleteSign?: boolean;
  replaceUnitId?: Id;
  replaceUnitName?: string;
  replaceUnitType?: string;
  replaceValue?: Amount;
}

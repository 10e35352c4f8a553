import type { Id } from '../../endpoint';
import type { MadeBill } from './bill';

type Text = string | null;

export type ConversionState = 'Wait_Edit' | 'ALREADY_REJECT' | 'Wait_Valid' | 'Valid' | 'Invalid';

/** What a conversion takes over from its product. */
interface WeighedProduct {
  materialSrc?: Text;
  weightUnitId?: Id | null;
  weightUnitName?: Text;
  weightValue?: Id | null;
  supplierId?: Id | null;
  supplierName?: Text;
  supplierShortName?: Text;
}

export interface ConvertedProduct extends WeighedProduct {
  productId?: Id;
  productName?: Text;
  /** In what it is counted. */
  unitName?: Text;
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
  replaceValue: string;
}

export interface ConversionEntry {
  unitConvertType: 'Weight_Convert_Other';
  productType: 'TECHNOLOGY';
  productId?: Id;
  unitConvertSaveDtoList: ConversionLine[];
}

/** How much of another unit one of a product's own is. */
export interface UnitConversion extends ConvertedProduct, MadeBill {
  applyNo?: string;
  status?: ConversionState;
  deleteSign?: boolean | null;
  replaceUnitId?: Id;
  replaceUnitName?: Text;
  replaceUnitType?: Text;
  replaceValue?: Id | null;
}

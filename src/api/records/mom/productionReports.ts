import type { Typed } from '@/api/endpoint';
import type { LineProcedureRow } from './lineProcedures';

/** The output of a whole line, or of an assembly. */
export interface ProductionReport extends Pick<
  LineProcedureRow,
  'id' | 'orderId' | 'orderSn' | 'lineSchedulingId' | 'productId' | 'productName'
> {
  qualifiedQuantity?: Typed;
  defectiveQuantity?: Typed;
  /** In what it was counted, where that isn't the product's own unit. */
  packageName?: string;
  /** Of the grade, where the product is reported by grade. */
  attributeIdList?: (string | undefined)[];
  /** Who has done the work. */
  replaceStaffIds?: string[];
}

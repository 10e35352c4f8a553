import type { Typed } from '@/api/endpoint';
import type { LineProcedureRow } from './lineProcedures';

/** The output of a whole line, or of an assembly. */
export interface ProductionReport extends Pick<
  LineProcedureRow,
  'id' | 'orderId' | 'orderSn' | 'lineSchedulingId' | 'productId' | 'productName'
> {
  qualifiedQuantity?: Typed;
  defectiveQuantity?: Typed;
  /** The unit in which the output was counted, if it isn't the product's own unit. */
  packageName?: string;
  /** The attributes of the grade, if the product is reported by grade. */
  attributeIdList?: (string | undefined)[];
  /** The staff who have done the work. */
  replaceStaffIds?: string[];
}

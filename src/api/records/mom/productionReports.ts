import type { LineProcedureRow } from './lineProcedures';

/** One thing by which a grade group tells its products apart: "长度" "3~4m". */
export interface GradeAttribute {
  id?: string;
  typeName?: string | null;
  attributeValue?: string | null;
}

/** The output of a whole line, or of an assembly. */
export interface ProductionReport extends Pick<
  LineProcedureRow,
  'id' | 'orderId' | 'orderSn' | 'lineSchedulingId' | 'productId' | 'productName'
> {
  qualifiedQuantity?: string;
  defectiveQuantity?: string;
  /** In what it was counted, where that isn't the product's own unit. */
  packageName?: string;
  /** Of the grade, where the product is reported by grade. */
  attributeIdList?: (string | undefined)[];
  /** Who has done the work. */
  replaceStaffIds?: string[];
}

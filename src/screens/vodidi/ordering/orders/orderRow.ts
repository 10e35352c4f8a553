import type { Consignment, ConsignmentLine, Order, OrderLine } from '@/api/orders';

/** An order or a consignment as the lists show it. */
export interface OrderRowRecord extends Order, Consignment {
  /** The state tab under which it is listed. */
  tabValue?: string;
  /** Chosen for a common shipment. */
  check?: boolean;
}

export const linesOf = (row: OrderRowRecord): ConsignmentLine[] => row.orderMerchandiseDTO ?? row.orderMerchandiseDTOS ?? [];

export const allLinesOf = (row: OrderRowRecord): OrderLine[] =>
  linesOf(row).flatMap((line) => [line, ...(line.orderMerchandiseDTOList ?? [])]);

/** 3*20+5 reads: three packs of twenty, and five more. */
export function packsText({ calculationFormula, unitName = '', smallestUnitName = '' }: OrderLine): string {
  const [packs, rest] = [String(calculationFormula ?? '').split('*')[0], String(calculationFormula ?? '').split('+')[1]];
  if (!calculationFormula) return '';
  return `${packs}${unitName}${rest ? rest + smallestUnitName : ''}`;
}

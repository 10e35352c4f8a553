import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { Page } from '@/documents/operation';

/** The row with the quantity that waits now. The procedure before it goes on while the list is shown. */
export async function withWaiting(row: LineProcedureRow, page: Page): Promise<LineProcedureRow> {
  const { lineNodeId, lineManufactureOrderId: manufactureOrderId, procedureAttributeId } = row;
  try {
    const latest = await page.read(call(momProduction.queryLineProcedureDetailByOrder, { lineNodeId, manufactureOrderId }));
    // A station may have several procedures: the answer may be about another one.
    if (latest?.procedureAttributeId !== procedureAttributeId) return row;
    return { ...row, waitProductionQuantity: latest?.waitProductionQuantity ?? row.waitProductionQuantity };
  } catch {
    // oxlint-disable-next-line local/unknown-is-not-none -- the server checks the list's quantity again.
    return row;
  }
}

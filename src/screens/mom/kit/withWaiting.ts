import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { Page } from '@/documents/operation';

/** The row with how much waits there by now. The procedure before it goes on while its list stands there. */
export async function withWaiting(row: LineProcedureRow, page: Page): Promise<LineProcedureRow> {
  const { lineNodeId, lineManufactureOrderId: manufactureOrderId, procedureAttributeId } = row;
  try {
    const latest = await page.read(call(momProduction.queryLineProcedureDetailByOrder, { lineNodeId, manufactureOrderId }));
    // A station may have several procedures.
    if (latest?.procedureAttributeId !== procedureAttributeId) return row;
    return { ...row, waitProductionQuantity: latest?.waitProductionQuantity ?? row.waitProductionQuantity };
  } catch {
    // oxlint-disable-next-line local/unknown-is-not-none -- what the list has said is checked again by the server.
    return row;
  }
}

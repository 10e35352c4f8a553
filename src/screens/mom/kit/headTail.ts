import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { Page } from '@/documents/operation';

/** The first and the last piece of a station are inspected. Throws if they have failed: the pieces after them would fail, too. */
export async function checkHeadTail(row: LineProcedureRow, page: Page, firstInspectionType?: 'INSPECTION_AFTER_LOADING'): Promise<void> {
  const { lineSchedulingId = '', prodLineId: productionLineId = '', lineNodeId: prodLineNodeId = '' } = row;
  const asked = { lineSchedulingId, productionLineId, prodLineNodeId, ...(firstInspectionType && { firstInspectionType }) };
  const answer = await page.read(call(momCommon.checkIsHaveHeadTailInspection, asked));
  if (answer?.judgeResult === 'UN_QUALIFIED') throw '首末件检验不合格，请处理后再报产';
}

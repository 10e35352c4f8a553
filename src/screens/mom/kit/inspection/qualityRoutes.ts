import { call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { QualityRoute } from '@/api/records/mom/selfInspections';
import type { Page } from '@/documents/operation';
import type { Result } from './judging';

/** Where a failed piece goes. */
const failed: Record<QualityRoute, string> = {
  UNQUALIFIED_REVIEW: '不合格（走不合格审理流程）',
  REWORK: '不合格（返回上道工序）',
  SCRAP: '不合格（报废）',
};

interface Procedure {
  prodLineId?: string;
  procedureAttributeId?: string;
}

/** Where failed pieces of a procedure go. Undefined if that can't be read: an inspection works without it. */
export const qualityRouteOf = (
  { prodLineId = '', procedureAttributeId: procedureId = '' }: Procedure,
  type: 'SELF_INSPECTION' | 'PROCESS_INSPECTION',
  page: Page,
): Promise<QualityRoute | null | undefined> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- without the route, only the text about a failed piece is less exact.
  page.read(call(momQuality.getByProdLineIdAndProcedureId, { prodLineId, type, procedureId })).catch(() => undefined);

/** The text for a result. For a failed piece, it tells where the piece goes. */
export const consequenceOf =
  (route?: QualityRoute | null) =>
  (result: Result): string =>
    (result === '不合格' && route && failed[route]) || result;

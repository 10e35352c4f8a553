import { call } from '@/api/endpoint';
import { momQuality } from '@/api/momQuality';
import type { QualityRoute } from '@/api/records/mom/selfInspections';
import type { Page } from '@/documents/operation';
import type { Result } from './judging';

/** Where a piece goes that has failed. */
const failed: Record<QualityRoute, string> = {
  UNQUALIFIED_REVIEW: '不合格（走不合格审理流程）',
  REWORK: '不合格（返回上道工序）',
  SCRAP: '不合格（报废）',
};

interface Procedure {
  prodLineId?: string;
  procedureAttributeId?: string;
}

/** An inspection can do without knowing it. */
export const qualityRouteOf = (
  { prodLineId = '', procedureAttributeId: procedureId = '' }: Procedure,
  type: 'SELF_INSPECTION' | 'PROCESS_INSPECTION',
  page: Page,
): Promise<QualityRoute | null | undefined> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- only what a failure leads to is said less exactly.
  page.read(call(momQuality.getByProdLineIdAndProcedureId, { prodLineId, type, procedureId })).catch(() => undefined);

/** What a sheet says of its result. */
export const consequenceOf =
  (route?: QualityRoute | null) =>
  (result: Result): string =>
    (result === '不合格' && route && failed[route]) || result;

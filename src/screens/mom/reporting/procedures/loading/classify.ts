import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { ClassifiedCode } from '@/api/records/mom/loadings';
import { assemblyScan } from '../../assembly/assemblyRules';
import type { ProcedureReport } from '../ProcedureReport';

/** What a scanned code stands for in a procedure: a raw material, a turnover box or a component. */
export async function classify({ row, page }: ProcedureReport, scanCode: string): Promise<ClassifiedCode> {
  const found = await page.read(call(momCommon.scanClassifyCode, { ...assemblyScan(row, scanCode), mainScanState: 'NO' }));
  return found ?? {};
}

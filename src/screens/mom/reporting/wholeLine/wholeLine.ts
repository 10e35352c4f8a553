import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import { momProduction } from '@/api/momProduction';
import { product } from '@/api/product';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import type { ProductionReport } from '@/api/records/mom/productionReports';
import { dialog } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import { operation, type Page } from '@/documents/operation';
import { reportList, reportTab, type ReportTab } from '../lists/reportTabs';
import { LineReportDialog } from './LineReportDialog';

/** The units in which an order can be counted besides the product's own unit. */
async function packageNamesOf({ id = '' }: LineProcedureRow, page: Page): Promise<string[]> {
  const answer = await page.read(call(momCommon.getProcedureReportPackageName, { pageIndex: 1, pageSize: 100, manufactureOrderId: id }));
  return (answer?.records ?? []).flatMap(({ packageUnitName }) => packageUnitName || []);
}

const report = operation({
  point: '查询',
  needed: 'never',
  title: '报产',
  wait: '正在提交中...',
  ask: async (row: LineProcedureRow, page) => {
    const { productGradeGroupId } = row;
    const readRow = page.reader?.(row);
    const [packageNames, grades] = await Promise.all([
      packageNamesOf(row, page),
      productGradeGroupId ? page.read(call(product.getAvailableData, { sameIdentityList: [productGradeGroupId] })) : undefined,
    ]);
    return dialog(LineReportDialog, { row, readRow, page, packageNames, grades: grades ?? [] });
  },
  send: (_row, body: ProductionReport) => call(momProduction.subMitProdTipRecord, body),
});

const inState = (state: ReportTab, operations = [report]) =>
  reportTab(state, call(momCommon.selectProdTipRecord, { prodTipEnum: state }), { operations });

/** Manufacture orders that are reported for their whole line at once. */
export const wholeLine: Kind<LineProcedureRow> = {
  ...reportList,
  title: '整线报产',
  tabs: [inState('WAIT_TIP'), inState('HAS_TIP', []), inState('AlREADY_CLOSED', [])],
};

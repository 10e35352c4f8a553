import { type Call, call, type PageOf, type PageQuery } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { CirculatedPackage, CirculatingPiece, CirculationAsked } from '@/api/records/mom/loadings';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { readPage } from '@/components/list/readPage';
import { dialog } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { orderOf } from '@/screens/mom/kit/rows';
import { ProcedureReport } from '../ProcedureReport';
import type { Piece } from './circulation';
import { CirculationDialog } from './CirculationDialog';

const askedFor = (row: LineProcedureRow, circulateSn: string): CirculationAsked & PageQuery<'pageIndex' | 'pageSize'> => ({
  pageIndex: 1,
  pageSize: 999,
  prodLineId: row.prodLineId ?? '',
  departmentId: row.departmentId ?? '',
  prodLineName: row.productionLineName ?? '',
  manufactureOrderId: orderOf(row),
  procedureAttributeId: row.procedureAttributeId ?? '',
  circulateSn,
});

/** Pieces that were made one by one leave their procedure in packages. */
export const circulating = operation({
  title: '查看',
  point: '查询',
  needed: 'never',
  wait: '正在加载中...',
  isSilent: true,
  ask: async (row: LineProcedureRow, page: Page) => {
    const circulateSn = await new ProcedureReport(row, page).nextPackage();
    const asked = askedFor(row, circulateSn);
    const read = async <Row>(request: Call<PageOf<Row> | undefined>): Promise<Row[]> => readPage(await page.read(request)).rows;
    const readWaiting = async (): Promise<Piece[]> =>
      (await read<CirculatingPiece>(call(momProduction.getWaitPackageCirculation, asked))).map((piece) => ({ ...piece, isChosen: false }));
    const readPackages = () => read<CirculatedPackage>(call(momProduction.getAlreadyPackageCirculation, asked));
    return dialog(CirculationDialog, { circulation: { row, circulateSn, readWaiting, readPackages }, waiting: await readWaiting() });
  },
  send: (row, { circulateSn, sortNoList }) =>
    call(momProduction.packageCirculation, {
      manufactureOrderId: orderOf(row),
      procedureAttributeId: row.procedureAttributeId ?? '',
      batchNo: row.batchNo ?? '',
      circulateSn,
      sortNoList,
    }),
});

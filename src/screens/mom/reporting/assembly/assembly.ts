import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import { momScan } from '@/api/momScan';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { dialog, form } from '@/documents/ask';
import { type Kind, tab } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { free } from '@/documents/usual';
import { isNumber } from '@/vocabulary/quantities';
import { procedureDrawing } from '../../kit/procedureFacts';
import { reported, reportList, reportRows, reportTab, type ReportTab, waitingForReport, waitingOnLine } from '../lists/reportTabs';
import { AssemblyDialog } from './AssemblyDialog';
import { AssemblyOutputs } from './AssemblyOutputs';

const assemble = operation({
  point: '查询',
  needed: 'never',
  title: '扫码装配',
  ask: (row: LineProcedureRow, page) => dialog(AssemblyDialog, { row, page }),
});

const reportYield = operation({
  ...free,
  title: '报产',
  type: 'white',
  wait: '正在加载中...',
  ask: ({ unitName }: LineProcedureRow) =>
    form<{ numberQuantity?: Choice }>('报产', [
      {
        type: 'input',
        title: '产量',
        name: 'numberQuantity',
        isMarked: true,
        number: 'byScreen',
        attr: { maxLen: 11, suffix: unitName ?? '' },
      },
    ]),
  send: ({ id, orderId, orderSn, lineSchedulingId, productId, productName }, { numberQuantity }) => {
    const qualifiedQuantity = textOf(numberQuantity);
    if (!qualifiedQuantity) throw '产量不能为空';
    if (!isNumber(qualifiedQuantity, { decimals: 4 })) throw '产量请填写大于零的数字(最多四位小数)';
    return call(momProduction.subMitProdTipRecord, { id, orderId, orderSn, lineSchedulingId, productId, productName, qualifiedQuantity });
  },
});

const view = operation({
  point: '查询',
  needed: 'never',
  title: '查看',
  type: 'white',
  changesNothing: true,
  ask: async (row: LineProcedureRow, page) => {
    const { manufactureOrderId, procedureAttributeId } = row;
    const asked = { pageIndex: 1, pageSize: 1e3, manufactureOrderId, procedureAttributeId };
    const readOutputs = async () => (await page.read(call(momScan.selectCodeAssemblyOutputItem, asked)))?.records ?? [];
    return dialog(AssemblyOutputs, { row, page, outputs: await readOutputs(), readOutputs });
  },
});

const assemblies = (prodTipEnum: ReportTab) => ({ assemblyState: 'YES', prodTipEnum }) as const;

/** Products that are put together from scanned components. */
export const assembly: Kind<LineProcedureRow> = {
  ...reportList,
  title: '扫码装配报产',
  paging: { ...reportList.paging, dropsRows: true },
  tabs: [
    reportTab('WAIT_TIP', waitingForReport(assemblies('WAIT_TIP')), { operations: [assemble, reportYield] }),
    reportTab('WAIT_PROD', waitingOnLine(assemblies('WAIT_PROD'))),
    reportTab('HAS_TIP', reported(assemblies('HAS_TIP'))),
    // Closed reports come from the same method as waiting procedures.
    reportTab('AlREADY_CLOSED', waitingOnLine(assemblies('AlREADY_CLOSED'))),
    tab<LineProcedureRow>({
      ...reportRows('已作业'),
      ...procedureDrawing,
      title: '已作业',
      list: call(momScan.selectCodeAssemblyOutput, {}),
      operations: [view],
    }),
  ],
};

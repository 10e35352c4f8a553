import { call } from '@/api/endpoint';
import { momCommon } from '@/api/momCommon';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { atOnce, type Question } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { ProcedureReport } from './ProcedureReport';
import { type ChosenPrinter, printerForm } from './steps/printer';

/** Prints the codes of reported pieces, on the procedure's printer. */
export const printing = operation({
  title: '打印条码',
  point: '查询',
  needed: 'never',
  type: 'white',
  wait: '正在加载中...',
  ask: async (row: LineProcedureRow, page: Page): Promise<Question<ChosenPrinter>> => {
    const printers = row.id ? await new ProcedureReport(row, page).printers() : [];
    if (printers.length > 1) return printerForm(printers);
    return ({ onSubmit, close }) => atOnce({ onSubmit: () => onSubmit({ printDeviceId: printers[0]?.id }), close });
  },
  send: (row, printer) =>
    call(momCommon.reportPrintBarcode, {
      prodLineId: row.prodLineId ?? '',
      manufactureOrderId: row.manufactureOrderId ?? '',
      productId: row.productId ?? '',
      lineSchedulingId: row.lineSchedulingId ?? '',
      procedureAttributeId: row.procedureAttributeId ?? '',
      scanCodeLoadingId: row.prodScanCodeLoadingId ?? '',
      printResponseDtoList: row.printResponseDtoList ?? [],
      ...printer,
    }),
});

import type { Printer } from '@/api/records/mom/procedureReports';
import type { Chosen } from '@/components/form/formField';
import { matching } from '@/components/form/lookup';
import { behindWait } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { ask, form } from '@/documents/ask';
import type { ProcedureReport } from '../ProcedureReport';

/**
 * On which of the procedure's printers, as requests name it: the user is asked where there are several, and nothing is named where there
 * is none. Nothing is answered when they have thought better of it.
 */
export async function choosePrinter(report: ProcedureReport): Promise<{ printDeviceId?: string } | undefined> {
  const printers = await behindWait('正在加载中...', report.printers);
  if (printers.length < 2) return { printDeviceId: printers[0]?.id };
  const offered = printers.map((printer) => ({
    ...{ ...printer, label: unit.getFormatShowName([printer.printerName, printer.printerNo]), value: printer.id },
  }));
  let chosen: { printDeviceId?: string } | undefined;
  const question = form<{ PrintDeviceSelect: Chosen<Printer> }>('请选择打印机', [
    {
      ...{ type: 'select', title: '打印机', name: 'PrintDeviceSelect', required: true },
      attr: { placeholder: '请选择', searchName: 'printerName', list: async ({ printerName }) => matching(offered, printerName) },
    },
  ]);
  await ask(question, async ({ PrintDeviceSelect }) => {
    chosen = { printDeviceId: PrintDeviceSelect.value };
    return true;
  });
  return chosen;
}

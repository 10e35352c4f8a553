import type { Printer } from '@/api/records/mom/procedureReports';
import type { Chosen } from '@/components/form/formField';
import { matching } from '@/components/picker/choice';
import { waitToOpen } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { ask, form, type Question } from '@/documents/ask';
import type { ProcedureReport } from '../ProcedureReport';

/** The printer, as requests name it. A procedure may have none. */
export interface ChosenPrinter {
  printDeviceId?: string;
}

/** Asks for one of several printers. */
export const printerForm =
  (printers: Printer[]): Question<ChosenPrinter> =>
  ({ onSubmit, close }) => {
    const offered = printers.map((printer) => ({
      ...printer,
      label: unit.getFormatShowName([printer.printerName, printer.printerNo]),
      value: printer.id,
    }));
    const question = form<{ PrintDeviceSelect: Chosen<Printer> }>('请选择打印机', [
      {
        type: 'select',
        title: '打印机',
        name: 'PrintDeviceSelect',
        required: true,
        attr: { searchName: 'printerName', list: async ({ printerName }) => matching(offered, printerName) },
      },
    ]);
    return question({ onSubmit: ({ PrintDeviceSelect }) => onSubmit({ printDeviceId: PrintDeviceSelect.value }), close });
  };

/** The procedure's printer that is used. Undefined if the user has closed the question. */
export async function choosePrinter(report: ProcedureReport): Promise<ChosenPrinter | undefined> {
  const printers = await waitToOpen('正在加载中...', report.printers);
  if (printers.length < 2) return { printDeviceId: printers[0]?.id };
  let chosen: ChosenPrinter | undefined;
  await ask(printerForm(printers), async (printer) => {
    chosen = printer;
    return true;
  });
  return chosen;
}

import React from 'react';
import { call } from '@/api/endpoint';
import type { Printer } from '@/api/records/receiving/stockIn';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import type { Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { matching } from '@/components/picker/choice';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { unit } from '@/core/unit';
import { type Asked, confirmation, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';

const question = '是否确认打码';

export type PrinterChoice = Chosen<Printer>;

/** The label printers on line. */
async function printersOf(page: Page): Promise<PrinterChoice[]> {
  const printers = await page.read(call(vodidiBarcode.getOnLinePrinter, {}));
  return (printers ?? []).map((printer, index) => ({
    ...printer,
    label: `${printer.printerName ?? ''} ${printer.printerNo ?? ''}`,
    value: printer.printerNo ?? index,
  }));
}

/** The same where the user can go on without a printer. */
export const onLinePrinters = (page: Page): Promise<PrinterChoice[]> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- only for what can be done without printing.
  printersOf(page).catch((message: unknown) => {
    unit.Toast.show(message);
    return [];
  });

/** The same where there must be a printer. */
export async function somePrinters(page: Page): Promise<PrinterChoice[]> {
  const printers = await printersOf(page);
  if (!printers.length) throw '请设置打印机';
  return printers;
}

export const toPrinter = ({ label: _label, value: _value, ...printer }: PrinterChoice = {}): Printer => printer;

export const printerField = (printers: PrinterChoice[]): FormField & { name: 'printer' } => ({
  type: 'select',
  title: '打印机',
  name: 'printer',
  attr: { placeholder: '请选择打印机', searchName: 'condition', list: async ({ condition }) => matching(printers, condition) },
});

/** Asks on which of several printers labels are printed. */
function PrinterDialog({ printers, onSubmit, close }: Asked<Printer> & { printers: PrinterChoice[] }): React.ReactNode {
  const confirm = ({ printer }: { printer?: PrinterChoice }): void =>
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: () => onSubmit(toPrinter(printer)) }]);
  return <KtDialog title="请选择打印机" list={[{ ...printerField(printers), required: true }]} onSubmit={confirm} close={close} />;
}

/** Asks whether labels are to be printed, and on which printer where there are several. */
export async function askForPrinter(_doc: unknown, page: Page): Promise<Question<Printer>> {
  const printers = await somePrinters(page);
  const [only, ...others] = printers;
  if (others.length) return (asked) => <PrinterDialog printers={printers} {...asked} />;
  return (asked) => confirmation(question)({ ...asked, onSubmit: () => asked.onSubmit(toPrinter(only)) });
}

/** Labels are printed from details, too, by whoever may see them. */
export const printing = { point: [], needed: 'never', stays: true, changesNothing: true } as const;

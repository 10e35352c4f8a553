import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Printer, StockInDocument, StockInItem } from '@/api/stockIn';
import { vodidiBarcode } from '@/api/vodidiBarcode';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Button } from '@/components/base/Button';
import type { Choice, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { matching } from '@/components/form/lookup';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Asked, confirmation } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { itemsOf, quantityText } from '../stockInLines';

const question = '是否确认打码';

interface PrinterValues {
  printer?: Choice;
}

/** On which of several printers. */
function PrinterDialog({ printers, onSubmit, close }: Asked<Printer> & { printers: Printer[] }): React.ReactNode {
  const entries = printers.map(({ printerName, printerNo }, value) => ({ label: `${printerName ?? ''} ${printerNo ?? ''}`, value }));
  const field: FormField<PrinterValues> = {
    type: 'select',
    title: '打印机',
    name: 'printer',
    required: true,
    attr: { placeholder: '请选择打印机', searchName: 'condition', list: async ({ condition }) => matching(entries, condition) },
  };
  const confirm = ({ printer }: PrinterValues): void =>
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: () => onSubmit(printers[printer?.value]!) }]);
  return <KtDialog<PrinterValues> opened title="请选择打印机" list={[field]} onSubmit={confirm} close={close} />;
}

/** Prints the label of a received product. */
const printLabel = ({ storageInputItemId }: StockInItem) =>
  operation({
    point: [],
    needed: 'never',
    ask: async (_order: StockInDocument, page) => {
      const printers = (await page.read(call(vodidiBarcode.getOnLinePrinter, {})).catch(unit.Toast.show)) ?? [];
      const [only, ...others] = printers;
      if (!only) throw '请设置打印机';
      return (asked: Asked<Printer>) =>
        others.length ? (
          <PrinterDialog printers={printers} {...asked} />
        ) : (
          confirmation(question)({ ...asked, onSubmit: () => asked.onSubmit(only) })
        );
    },
    send: (_order, printer) => call(vodidiStorage.warehousingPlanCoding, { storageInputItemId, linePrinterConnectionDto: printer }),
    stays: true,
  });

/** The right of a received line: on details the labels of some goods can be printed. */
export function withLabelButton(order: StockInDocument, index: number, page: Page): React.ReactNode {
  const item = itemsOf(order)[index];
  if (!page.isDetail || !item?.canCoding) return undefined;
  return (
    <View style={styles.right}>
      <Text style={styles.quantity}>x{quantityText(item, ({ qualifiedQuantity }) => qualifiedQuantity)}</Text>
      <Button title="打码" isSmall font={12} onPress={() => void run(printLabel(item), order, page)} />
    </View>
  );
}

const styles = StyleSheet.create({
  right: { alignItems: 'flex-end' },
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
});

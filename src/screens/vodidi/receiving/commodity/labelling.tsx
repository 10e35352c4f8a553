import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Printer, StockInDocument, StockInItem } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { Button } from '@/components/base/Button';
import { role } from '@/components/theme';
import { operation, type Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { askForPrinter, printing } from '@/stock/outbound/printing';
import { itemsOf, quantityText } from '@/stock/stockInLines';
import { timesText } from '@/vocabulary/quantities';

/** Prints the label of a received product. */
const printLabel = operation({
  ...printing,
  ask: askForPrinter,
  send: ({ storageInputItemId }: StockInItem, printer: Printer) =>
    call(vodidiStorage.warehousingPlanCoding, { storageInputItemId, linePrinterConnectionDto: printer }),
});

/** The right of a received line: on details the labels of some goods can be printed. */
export function withLabelButton(order: StockInDocument, index: number, page: Page): React.ReactNode {
  const item = itemsOf(order)[index];
  if (!page.isDetail || !item || !isYes(item.canCoding)) return undefined;
  return (
    <View style={styles.right}>
      <Text style={styles.quantity}>{timesText(quantityText(item, ({ qualifiedQuantity }) => qualifiedQuantity))}</Text>
      <Button title="打码" isSmall font={12} onPress={() => void run(printLabel, item, page)} />
    </View>
  );
}

const styles = StyleSheet.create({
  right: { alignItems: 'flex-end' },
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
});

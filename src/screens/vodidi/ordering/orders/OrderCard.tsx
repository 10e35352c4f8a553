import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { OrderLine } from '@/api/orders';
import type { ButtonProps } from '@/components/base/Button';
import { Icon } from '@/components/base/Icon';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import { color, surface } from '@/components/theme';
import { unit } from '@/core/unit';
import { consignmentStates, getSastus } from '@/vocabulary/orders';
import { formatItem } from '../kit/orderLines';
import { allLinesOf, type OrderRowRecord, packsText } from './orderRow';

interface Props {
  row: OrderRowRecord;
  /** The row's own tick, so that a change of it is seen. */
  isChecked: boolean;
  /** The state tab on which the card stands. */
  tabValue: string;
  /** Supplier or customer, with its title. */
  partnerOf: (row: OrderRowRecord) => { label: string; name?: string };
  buttonsOf: (row: OrderRowRecord) => ButtonProps[];
  decimals: number;
  isBatch: boolean;
  onOpen: (row: OrderRowRecord) => void;
  onCheck: (row: OrderRowRecord) => void;
}

/** A consignment is named by its own number, a return by its own. */
export function billNoOf(row: OrderRowRecord, tabValue: string): { label: string; value?: string } {
  if (consignmentStates.includes(tabValue)) return { label: '托运单号', value: row.deliveryApplyNo };
  if (tabValue === 'RETURN_ORDER_STATUS') return { label: '退货单号', value: row.returnApplyNo };
  return { label: '订单号', value: row.orderNo || row.deliveryApplyNo };
}

/** A line as lists of orders show it on this tab. */
export function orderProductLine(line: OrderLine, tabValue: string, decimals: number) {
  const isConsigned = consignmentStates.includes(tabValue) || tabValue === 'RETURN_ORDER_STATUS';
  const state = tabValue === 'all' ? (getSastus(line.orderStatus) ?? '本地在库') : '';
  return {
    ...formatItem(line, true),
    unitPriceDecimal: decimals,
    billNo: isConsigned ? `订单号：${line['orderNo'] ?? ''}` : undefined,
    productExtendList: [line.diameterRangeStr ?? '', line.lengthRangeStr ?? '', packsText(line)].filter(Boolean),
    quantity: `${line.businessQuantity || ''}${line.smallestUnitName ?? ''}`,
    quantityLabel: state ? `${state} ` : undefined,
  };
}

/** An order in a list: whose it is, what it holds, and what can be done with it. */
export class OrderCard extends React.PureComponent<Props> {
  override render(): React.ReactNode {
    const { row, isChecked, tabValue, partnerOf, buttonsOf, decimals, isBatch, onOpen, onCheck } = this.props;
    const bill = billNoOf(row, tabValue);
    const partner = partnerOf(row);
    const buttons = buttonsOf(row);
    return (
      <View style={styles.card}>
        <View style={styles.head}>
          {isBatch && (
            <Pressable
              accessibilityRole="checkbox"
              accessibilityState={{ checked: isChecked }}
              accessibilityLabel={`选择${bill.value ?? ''}`}
              hitSlop={12}
              onPress={() => onCheck(row)}
            >
              <Icon name={isChecked ? 'checkbox' : 'uncheckbox'} style={[styles.check, isChecked && styles.checked]} />
            </Pressable>
          )}
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.number}>
              {bill.label} {bill.value}
            </Text>
            <Text numberOfLines={1} style={styles.partner}>
              {partner.label} {partner.name}
            </Text>
          </View>
          <Text style={styles.date}>{row.createDate ? unit.formatDate(row.createDate, 'MM-DD HH:mm') : ''}</Text>
        </View>
        <Pressable accessibilityRole="button" accessibilityLabel={`查看${bill.value ?? ''}`} onPress={() => onOpen(row)}>
          {allLinesOf(row).map((line, index) => (
            <KtProductItem key={`${line.id}${index}`} data={orderProductLine(line, tabValue, decimals)} />
          ))}
        </Pressable>
        {buttons.length > 0 && <KtButtonGroup list={buttons} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, backgroundColor: color.white, overflow: 'hidden' },
  head: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: surface.line,
  },
  check: { fontSize: 22, color: color.gray },
  checked: { color: color.main },
  texts: { flex: 1 },
  number: { fontSize: 15, lineHeight: 21, fontWeight: '600', color: color.black2 },
  partner: { fontSize: 13, lineHeight: 19, color: color.gray2 },
  date: { fontSize: 12, color: color.gray3 },
});

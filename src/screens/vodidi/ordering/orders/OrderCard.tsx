import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Consignment, Order } from '@/api/orders';
import { Icon } from '@/components/base/Icon';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import { color, surface } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import { type CardProps, operationsOf } from '@/documents/kind';
import { buttonsOf } from '@/documents/run';

/** An order in a list: its number and whose it is, what it holds, and what can be done with it. */
export const OrderCard = React.memo(function OrderCard<Doc extends Order | Consignment>(props: CardProps<Doc>): React.ReactNode {
  const { doc, tab, page, onOpen, isChosen, onChoose } = props;
  const [bill, partner] = (tab.facts?.(doc, page) ?? []).map(toRow);
  const buttons = buttonsOf(operationsOf(tab, doc), doc, page);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        {onChoose && (
          <Pressable
            accessibilityRole="checkbox"
            accessibilityState={{ checked: isChosen }}
            accessibilityLabel={`选择${String(bill?.value)}`}
            hitSlop={12}
            onPress={() => onChoose(doc)}
          >
            <Icon name={isChosen ? 'checkbox' : 'uncheckbox'} style={[styles.check, isChosen && styles.checked]} />
          </Pressable>
        )}
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.number}>
            {bill?.label} {bill?.value}
          </Text>
          <Text numberOfLines={1} style={styles.partner}>
            {partner?.label} {partner?.value}
          </Text>
        </View>
        <Text style={styles.date}>{doc.createDate ? unit.formatDate(doc.createDate, 'MM-DD HH:mm') : ''}</Text>
      </View>
      <Pressable accessibilityRole="button" accessibilityLabel={`查看${String(bill?.value)}`} onPress={() => onOpen(doc)}>
        {tab.lines?.(doc, page).map((line, index) => (
          <KtProductItem key={index} data={line} />
        ))}
      </Pressable>
      {buttons.length > 0 && <KtButtonGroup list={buttons} />}
    </View>
  );
}) as <Doc extends Order | Consignment>(props: CardProps<Doc>) => React.ReactNode;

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

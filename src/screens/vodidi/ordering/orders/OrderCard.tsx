import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Consignment, Order } from '@/api/orders';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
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
          <Touch
            accessibilityRole="checkbox"
            accessibilityState={{ checked: isChosen }}
            accessibilityLabel={`选择${String(bill?.value)}`}
            onPress={() => onChoose(doc)}
          >
            <Icon name={isChosen ? 'checkbox' : 'uncheckbox'} style={[styles.check, isChosen && styles.checked]} />
          </Touch>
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
      <Touch accessibilityRole="button" accessibilityLabel={`查看${String(bill?.value)}`} onPress={() => onOpen(doc)}>
        {tab.lines?.(doc, page).map((line, index) => (
          <KtProductItem key={index} data={line} />
        ))}
      </Touch>
      {buttons.length > 0 && <KtButtonGroup list={buttons} />}
    </View>
  );
}) as <Doc extends Order | Consignment>(props: CardProps<Doc>) => React.ReactNode;

const styles = StyleSheet.create({
  card: { marginHorizontal: 10, marginTop: 10, borderRadius: 12, backgroundColor: role.surface, overflow: 'hidden' },
  head: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  check: { fontSize: 22, color: role.edge },
  checked: { color: role.action },
  texts: { flex: 1 },
  number: { fontSize: 16, lineHeight: 21, fontWeight: '600', color: role.ink },
  partner: { fontSize: 14, lineHeight: 19, color: role.quiet },
  date: { fontSize: 12, color: role.quiet },
});

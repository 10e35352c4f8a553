import { isKnown } from '@/core/unit/money';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Consignment, Order } from '@/api/records/ordering/orders';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtButtonGroup } from '@/components/card/KtButtonGroup';
import { KtProductItem } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';
import { firstLines, MoreLines } from '@/documents/firstLines';
import { type CardProps, noDetail, operationsOf } from '@/documents/kind';
import { buttonsOf } from '@/documents/run';
import { moneyOn } from './secrecy';

/** An order in a list: its number and total, whose it is, what it holds, and what can be done with it. */
export const OrderCard = React.memo(function OrderCard<Doc extends Order | Consignment>(props: CardProps<Doc>): React.ReactNode {
  const { doc, tab, page, onOpen, isFound, isChosen, onChoose } = props;
  const { createDate, orderDealTotalPrice: total } = doc;
  const [bill, partner, ...others] = (tab.facts?.(doc, page) ?? []).map(toRow);
  const buttons = buttonsOf(operationsOf(tab, doc), doc, page);
  const canOpen = tab.detail !== noDetail;
  const Body = canOpen ? Touch : View;
  const all = tab.lines?.(doc, page) ?? [];
  const lines = canOpen ? firstLines(all, isFound) : all;
  return (
    <View style={styles.card}>
      <Body {...(canOpen && { accessibilityRole: 'button', accessibilityLabel: `查看${String(bill?.value)}`, onPress: () => onOpen(doc) })}>
        <View style={[styles.head, onChoose && styles.besideTick]}>
          <View style={styles.row}>
            <Text style={styles.number}>
              {bill?.label} {bill?.value}
            </Text>
            {isKnown(total) && <Text style={styles.total}>{moneyOn(page)(unit.currency(total, { format: true }))}</Text>}
          </View>
          <View style={styles.row}>
            <Text numberOfLines={2} style={styles.number}>
              {partner?.label} <Text style={styles.partner}>{partner?.value}</Text>
            </Text>
            {Boolean(createDate) && <Text style={styles.date}>{unit.shortDate(createDate!)}</Text>}
          </View>
          {others.map(({ label, value }) => (
            <Text key={label} numberOfLines={1} style={styles.other}>
              {label} {value}
            </Text>
          ))}
        </View>
        {lines.map((line, index) => (
          <KtProductItem key={index} data={line} />
        ))}
        <MoreLines count={all.length - lines.length} />
      </Body>
      {onChoose && (
        <Touch
          accessibilityRole="checkbox"
          accessibilityState={{ checked: isChosen }}
          accessibilityLabel={`选择${String(bill?.value)}`}
          onPress={() => onChoose(doc)}
          style={styles.tick}
        >
          <Tick isChosen={isChosen} />
        </Touch>
      )}
      {buttons.length > 0 && <KtButtonGroup list={buttons} />}
    </View>
  );
}) as <Doc extends Order | Consignment>(props: CardProps<Doc>) => React.ReactNode;

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, backgroundColor: role.surface, overflow: 'hidden' },
  head: { paddingHorizontal: 12, paddingVertical: 8, borderBottomWidth: 1, borderColor: role.line },
  besideTick: { paddingLeft: 44 },
  row: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 8 },
  number: { flex: 1, fontSize: 14, color: role.quiet },
  other: { fontSize: 14, lineHeight: 24, color: role.quiet },
  partner: { fontSize: 16, fontWeight: '600', color: role.ink },
  total: { flexShrink: 0, fontSize: 18, fontWeight: '600', color: role.amount },
  date: { flexShrink: 0, fontSize: 12, color: role.quiet },
  // The tick lies over the head, not in it: no control stands within another.
  tick: { position: 'absolute', left: 0, top: 0, width: 44, height: 64, alignItems: 'center' },
});

/*
 * Shows a row for coupons and one for red packets, each with its count and the names of those
 * chosen, and reports a press through onOpen with the kind. Both kinds are first brought into one
 * row shape, so a single template renders them. Nothing is chosen or stored here: totals and
 * choices come in as props. The closing note on combining them appears only along with at least
 * one row.
 */
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { color, role } from '@/components/theme';
import { voucherNames } from '../goods/vouchers';
import type { VoucherKind, Vouchers } from './draftRecords';

interface Props {
  coupons: Vouchers;
  redEnvelopes: Vouchers;
  /** What coupons are called here. */
  couponName: string;
  onOpen: (kind: VoucherKind) => void;
}

/** The coupons and red packets that the order may be paid with. */
export function VoucherRows({ coupons, redEnvelopes, couponName, onOpen }: Props): React.ReactNode {
  // Spreading the vouchers brings total, isShown and chosen into each row. The literal kinds keep
  // their narrow type through as const, which onOpen requires.
  const rows = [
    { kind: 'coupons' as const, icon: 'voucher', title: couponName, text: '张券可用', ...coupons },
    { kind: 'redEnvelopes' as const, icon: 'packets', title: '红包', text: '个红包可用', ...redEnvelopes },
  ].filter(({ isShown }) => isShown);
  // With both kinds hidden, as in noVouchers, the note below is left out as well.
  if (!rows.length) return null;
  return (
    <>
      {rows.map(({ kind, icon, title, text, total, chosen }) => {
        // A used-up total alone does not lock the row. With total 0 and two chosen it can still be
        // pressed, so the choice stays within reach; with total 0 and none chosen it is disabled
        // and its count turns quiet.
        const disabled = !total && !chosen.length;
        return (
          <Touch
            key={kind}
            accessibilityRole="button"
            accessibilityState={{ disabled }}
            disabled={disabled}
            onPress={() => onOpen(kind)}
            style={styles.row}
          >
            <Icon name={icon} style={styles.icon} />
            <View style={styles.texts}>
              <Text style={styles.title}>{title}</Text>
              {chosen.length > 0 && <Text style={styles.chosen}>{voucherNames(chosen)}</Text>}
            </View>
            <Text style={[styles.count, disabled && styles.disabled]}>
              {total}
              {text} {'>>'}
            </Text>
          </Touch>
        );
      })}
      <View style={styles.note}>
        <Text allowFontScaling={false} style={styles.mark}>
          ?
        </Text>
        <Text style={styles.noteText}>[团购/秒杀] 商品不计入优惠内,{couponName}和红包不能叠加使用</Text>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 46,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  icon: { fontSize: 18, color: role.amount },
  texts: { flex: 1, paddingVertical: 4 },
  title: { fontSize: 16, color: role.ink },
  chosen: { fontSize: 12, lineHeight: 18, color: role.quiet },
  count: { fontSize: 14, color: role.amount },
  disabled: { color: role.quiet },
  note: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 12, paddingVertical: 8 },
  mark: {
    width: 16,
    height: 16,
    borderRadius: 8,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'center',
    color: color.white,
    backgroundColor: role.quiet,
  },
  noteText: { flex: 1, fontSize: 12, lineHeight: 17, color: role.quiet },
});

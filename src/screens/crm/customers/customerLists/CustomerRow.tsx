import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CommonCustomer } from '@/api/records/crm/customerRecords';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { CallButton } from '@/components/card/KtUserCard';
import { listRow, role } from '@/components/theme';
import { knownCurrency } from '@/core/unit/money';

interface Props {
  customer: CommonCustomer;
  /** Shows what was sold to the customer this year. */
  hasSales?: boolean;
  /** The last of the visited customers, which stand first. */
  isLastVisited?: boolean;
  onPress: (customer: CommonCustomer) => void;
}

/** A customer in a list. A press on the telephone calls them. */
export const CustomerRow = React.memo(function CustomerRow({ customer, hasSales, isLastVisited, onPress }: Props): React.ReactNode {
  const { customerName, logoUrl, concatName, phone, businessDealTotalPrice, isVisit } = customer;
  return (
    <View style={[styles.row, isLastVisited && styles.last]}>
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`查看${customerName ?? ''}`}
        onPress={() => onPress(customer)}
        style={styles.body}
      >
        <UserAvatar url={logoUrl} title={customerName} width={44} />
        <View style={styles.texts}>
          <Text numberOfLines={3} style={styles.name}>
            {customerName || '-'}
          </Text>
          <Text style={styles.note}>{`联系人 ${concatName || '-'}`}</Text>
          <Text style={styles.note}>{`手机号 ${phone || '-'}`}</Text>
          {hasSales && (
            <Text style={styles.note}>
              {'本年销售额 '}
              <Text style={styles.amount}>{`${knownCurrency(businessDealTotalPrice, { prefix: '' }) ?? '--'}万元`}</Text>
            </Text>
          )}
        </View>
        {isYes(isVisit) && <View accessibilityLabel="已拜访" style={styles.dot} />}
      </Touch>
      {phone ? <CallButton tel={phone} /> : <View style={styles.noCall} />}
    </View>
  );
});

const styles = StyleSheet.create({
  row: { ...listRow, gap: 0, paddingHorizontal: 0, paddingRight: 8 },
  last: { marginBottom: 8 },
  body: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10, paddingLeft: 16, paddingRight: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  note: { fontSize: 14, lineHeight: 20, color: role.quiet },
  amount: { fontWeight: '600', color: role.amount },
  noCall: { width: 44 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: role.action },
});

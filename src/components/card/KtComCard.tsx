import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { UserAvatar } from '../base/UserAvatar';
import { role } from '../theme';
import { CallButton } from './KtUserCard';

export interface CardCompany {
  name?: string;
  avatar?: string;
  tel?: string;
  date?: React.ReactNode;
  staffName?: string;
}

export interface KtComCardProps {
  com?: CardCompany;
  center?: React.ReactNode;
  right?: React.ReactNode;
  showRight?: boolean;
  /** Shows the whole name, however long it is: a detail says it nowhere else. */
  isWhole?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The company that a record is about, with the record's date. A company without a name is shown as "-". */
export function KtComCard({ com = {}, center, right, showRight = true, isWhole, style }: KtComCardProps): React.ReactNode {
  const { avatar, tel, date, staffName } = com;
  const name = com.name || '-';
  return (
    <View style={[styles.card, style]}>
      <UserAvatar url={avatar} title={name} width={40} height={40} radius={8} />
      <View style={styles.center}>
        {center ?? (
          <>
            <Text numberOfLines={isWhole ? undefined : 2} style={styles.name}>
              {name}
            </Text>
            {Boolean(staffName || date) && <Text style={styles.date}>{[staffName, date].filter(Boolean).join('  ')}</Text>}
          </>
        )}
      </View>
      {showRight && (right ?? (tel ? <CallButton tel={tel} /> : null))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  center: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  date: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

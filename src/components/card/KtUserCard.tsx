import React from 'react';
import { Linking, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '../base/Icon';
import { Touch } from '../base/Touch';
import { UserAvatar } from '../base/UserAvatar';
import { role } from '../theme';

export interface CardPerson {
  staffName?: string;
  /** Tells people of one name apart. */
  staffNo?: string;
  departmentName?: string;
  positionName?: string;
  date?: React.ReactNode;
  tel?: string;
  avatar?: string;
}

export interface KtUserCardProps {
  user?: CardPerson;
  /** Takes the name's place. */
  center?: React.ReactNode;
  /** Takes the telephone's place. */
  right?: React.ReactNode;
  showRight?: boolean;
  avatar?: { width?: number; height?: number; radius?: number };
  /** Shows the whole name, however long it is: a detail says it nowhere else. */
  isWhole?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A telephone that a press dials. */
export const CallButton = ({ tel }: { tel: string }): React.ReactNode => (
  <Touch
    accessibilityRole="button"
    accessibilityLabel={`拨打${tel}`}
    onPress={() => void Linking.openURL(`tel:${tel}`)}
    style={styles.call}
  >
    <Icon name="phone" style={{ fontSize: 18, color: role.action }} />
  </Touch>
);

/** Who made a record: avatar, name, place in the company, and how to reach them. */
export function KtUserCard({ user, center, right, showRight = true, avatar, isWhole, style }: KtUserCardProps): React.ReactNode {
  const { staffName, staffNo, departmentName, positionName, date, tel, avatar: picture } = user ?? {};
  const place = [departmentName, positionName].filter(Boolean).join(' / ');
  return (
    <View style={[styles.card, style]}>
      {user && <UserAvatar url={picture} title={staffName} width={40} height={40} {...avatar} />}
      <View style={styles.center}>
        {center ?? (
          <>
            <View style={styles.line}>
              {/* Goods and places stand here, too. */}
              <Text numberOfLines={isWhole ? undefined : 2} style={styles.name}>
                {staffName}
              </Text>
              {Boolean(staffNo) && <Text style={styles.beside}>{staffNo}</Text>}
            </View>
            {Boolean(place || date) && (
              <View style={styles.line}>
                {Boolean(place) && (
                  <Text numberOfLines={1} style={styles.place}>
                    {place}
                  </Text>
                )}
                {Boolean(date) && <Text style={styles.beside}>{date}</Text>}
              </View>
            )}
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
  line: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  place: { flexShrink: 1, fontSize: 12, lineHeight: 18, color: role.quiet },
  beside: { flexShrink: 0, fontSize: 12, lineHeight: 18, color: role.quiet },
  call: { alignItems: 'center', justifyContent: 'center' },
});

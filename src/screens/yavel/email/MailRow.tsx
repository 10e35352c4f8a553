import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Mail } from '@/api/yavelEmail';
import { Icon } from '@/components/base/Icon';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { listRow, role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';
import { portrait } from '../people/people';
import { isUnread, type MailBox } from './mailBoxes';

interface Props {
  mail: Mail;
  box: MailBox;
  /** Whether the row is ticked. If undefined, the row can't be ticked, and a press opens the mail. */
  checked?: boolean;
  onPress: () => void;
}

export function MailRow({ mail, box, checked, onPress }: Props): React.ReactNode {
  const { headPortrait, userName, fileFlag, dateTime, mailTheme, summary } = mail;
  const unread = isUnread(box, mail);
  const canCheck = checked !== undefined;
  return (
    <Touch
      accessibilityRole={canCheck ? 'checkbox' : 'button'}
      aria-checked={checked}
      accessibilityLabel={`${unread ? '未读 ' : ''}${mailTheme ?? ''}`}
      onPress={onPress}
      style={styles.row}
    >
      {canCheck && <Tick isChosen={checked} />}
      <UserAvatar url={portrait(headPortrait)} title={userName} width={40} height={40} />
      <View style={styles.texts}>
        <View style={styles.line}>
          {unread && <View style={styles.dot} />}
          <Text numberOfLines={1} style={[styles.name, unread && styles.bold]}>
            {userName}
          </Text>
          {!canCheck && isYes(fileFlag) && <Icon name="email-annex" style={styles.annex} />}
          <Text style={styles.date}>{unit.formatDate(dateTime, 'YY/MM/DD')}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.theme, unread && styles.bold]}>
          {mailTheme}
        </Text>
        <Text numberOfLines={1} style={styles.summary}>
          {summary}
        </Text>
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { ...listRow, paddingVertical: 12 },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: yavelColor.main },
  name: { flex: 1, fontSize: 16, lineHeight: 23, color: role.ink },
  bold: { fontWeight: '600' },
  annex: { fontSize: 14, color: role.quiet },
  date: { fontSize: 12, color: role.quiet },
  theme: { fontSize: 14, lineHeight: 20, color: role.ink },
  summary: { fontSize: 14, lineHeight: 19, color: role.quiet },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Template } from '@/chat/records';
import { Touch } from '@/components/base/Touch';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';

interface Props {
  item: Template;
  /** The title, if the message has none. */
  name?: string;
  color?: string;
  /** The text of the button at the foot. */
  action?: string;
  onPress?: () => void;
}

/** A message about a record: the title, the text, and the facts of the record. */
export function TemplateCard({ item, name = '', color = role.ink, action, onPress }: Props): React.ReactNode {
  const { title, menuName, mainContent, body = [], companyName, sendDate } = item;
  return (
    <View style={styles.card}>
      <Text style={[styles.title, { color }]}>{title || menuName || name}</Text>
      {Boolean(mainContent) && <Text style={styles.text}>{mainContent}</Text>}
      {body.map(({ key, value }, index) => (
        <Text key={index} style={styles.fact}>
          {key && <Text style={styles.key}>{key.trim().replace(/[:：]$/, '')}：</Text>}
          {value}
        </Text>
      ))}
      {Boolean(companyName || sendDate) && (
        <Text style={styles.note}>
          {[companyName, sendDate && unit.formatDate(sendDate, 'YYYY-MM-DD HH:mm')].filter(Boolean).join('  ')}
        </Text>
      )}
      {action && onPress && (
        <Touch accessibilityRole="button" onPress={onPress} style={styles.action}>
          <Text style={styles.actionText}>{action}</Text>
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    paddingHorizontal: 14,
    paddingTop: 12,
    paddingBottom: 10,
    borderRadius: 10,
    backgroundColor: yavelColor.white,
  },
  title: { fontSize: 16, lineHeight: 23, fontWeight: '600' },
  text: { marginTop: 4, fontSize: 14, lineHeight: 21, color: role.ink },
  fact: { marginTop: 2, fontSize: 14, lineHeight: 21, color: role.ink },
  key: { color: role.quiet },
  note: { marginTop: 6, fontSize: 12, lineHeight: 18, color: role.quiet },
  action: {
    minHeight: 44,
    marginTop: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  actionText: { fontSize: 16, color: role.action },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Template } from '@/chat/records';
import { Button } from '@/components/base/Button';
import { role, yavelColor } from '@/components/theme';
import { unit } from '@/core/unit';

interface Props {
  item: Template;
  onPress?: () => void;
  onBtnPress?: () => void;
}

/** Reminds the user of clocking in, with the working times. */
export function ClockInCard({ item, onPress, onBtnPress = onPress }: Props): React.ReactNode {
  const { companyName, title, menuName, mainContent, body = [], sendDate } = item;
  return (
    <View style={styles.card}>
      <Text style={styles.note}>{companyName}</Text>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.subTitle}>{[menuName, mainContent].filter(Boolean).join('  ')}</Text>
      <View style={styles.body}>
        {body.map(({ key, value }) => (
          <View key={key} style={styles.time}>
            <Text style={styles.value}>{value}</Text>
            <Text style={styles.note}>{key}</Text>
          </View>
        ))}
      </View>
      {onBtnPress && <Button title="去打卡" onPress={onBtnPress} />}
      <View style={styles.foot}>
        <Text style={styles.note}>打卡提醒</Text>
        <Text style={styles.note}>{sendDate && unit.formatDate(sendDate, 'YYYY-MM-DD HH:mm')}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    padding: 14,
    gap: 6,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: role.line,
    backgroundColor: yavelColor.white,
  },
  note: { fontSize: 12, lineHeight: 18, color: role.quiet },
  title: { fontSize: 18, lineHeight: 25, fontWeight: '700', color: role.ink },
  subTitle: { fontSize: 14, lineHeight: 21, color: role.quiet },
  body: { flexDirection: 'row', paddingVertical: 10 },
  time: { flex: 1, alignItems: 'center' },
  value: { fontSize: 22, lineHeight: 31, fontWeight: '600', color: role.ink },
  foot: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 4 },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { PunchRecord } from '@/api/records/people/attendance';
import { vodidiHuman } from '@/api/vodidiHuman';
import { periodField } from '@/components/form/periodField';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type CardProps, type Kind, noDetail, tab } from '@/documents/kind';
import { PunchLine } from './PunchLine';

const PunchCard = ({ doc }: CardProps<PunchRecord>): React.ReactNode => (
  <View style={styles.card}>
    <Text style={styles.day}>{[unit.formatDate(doc.workDate), unit.getWeek(doc.workDate)].join(' ')}</Text>
    <PunchLine row={doc} />
  </View>
);

/** The user's punches, with their times and places. */
export const punchRecords: Kind<PunchRecord> = {
  title: '打卡记录',
  tabs: [
    tab({
      title: '打卡记录',
      list: call(vodidiHuman.punchCardRecordList, {}),
      detail: noDetail,
      search: () => [periodField],
      total: (count) => `共有${count}条打卡记录`,
      Card: PunchCard,
    }),
  ],
};

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, padding: 12, gap: 4, borderRadius: 12, backgroundColor: role.surface },
  day: { fontSize: 14, lineHeight: 20, color: role.quiet },
});

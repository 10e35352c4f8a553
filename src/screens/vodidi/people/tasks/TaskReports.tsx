import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ArrangedTask } from '@/api/records/people/tasks';
import { KtProgress } from '@/components/card/KtProgress';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';

/** The reports on a task's progress. */
export function TaskReports({ doc: { taskReportRecordList } }: { doc: ArrangedTask }): React.ReactNode {
  const reports = taskReportRecordList ?? [];
  return (
    <KtTextList title="进度汇报">
      {!reports.length && <Text style={[styles.report, styles.quiet]}>还没有汇报</Text>}
      {reports.map(({ thisReportSchedule, reportContent, createDate }, index) => (
        <View key={index} style={styles.report}>
          <KtProgress percent={Number(thisReportSchedule)} showInfo={false} />
          <Text style={styles.text}>
            {thisReportSchedule}%　{reportContent}
          </Text>
          <Text style={styles.quiet}>{unit.formatDate(createDate, 'YYYY.MM.DD HH:mm')}</Text>
        </View>
      ))}
    </KtTextList>
  );
}

const styles = StyleSheet.create({
  report: { gap: 4, paddingHorizontal: 12, paddingVertical: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

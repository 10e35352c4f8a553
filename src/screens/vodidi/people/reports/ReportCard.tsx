import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Report, ReviewState } from '@/api/records/people/reports';
import { Touch } from '@/components/base/Touch';
import { UserAvatar } from '@/components/base/UserAvatar';
import { color, listRow, role } from '@/components/theme';
import { Badge } from './ItemView';
import type { ReportType } from './reportTypes';

export const reviewStates: Record<ReviewState, { title: string; ground: string }> = {
  PENDING_REVIEW: { title: '待审阅', ground: color.main2 },
  REVIEWED: { title: '已审阅', ground: color.main },
};

interface Props<Doc extends Report> {
  report: Doc;
  type: ReportType<Doc>;
  /** The list holds reports of several people. */
  hasWriter: boolean;
  /** The title for a press on the card. */
  verb: '查看' | '修改';
  onPress: () => void;
}

/** A report in its list: its day or week, its date, its state and its author. */
export function ReportCard<Doc extends Report>({ report, type, hasWriter, verb, onPress }: Props<Doc>): React.ReactNode {
  const { mark, above, below } = type.datesOf(report);
  const { staff, reviewStatus } = report;
  const state = reviewStatus && reviewStates[reviewStatus];
  const name = staff?.staffName || '-';
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={verb + [hasWriter && name, mark, above, state?.title].filter(Boolean).join(' ')}
      onPress={onPress}
      style={styles.card}
    >
      {mark !== undefined && (
        <Text numberOfLines={1} adjustsFontSizeToFit style={styles.mark}>
          {mark || '-'}
        </Text>
      )}
      <View style={styles.dates}>
        <Text style={styles.above}>{above || '-'}</Text>
        <Text style={styles.below}>{below}</Text>
      </View>
      <View style={styles.right}>
        {state && <Badge {...state} />}
        {hasWriter && (
          <View style={styles.writer}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            <UserAvatar url={staff?.avatar} title={name} width={20} />
          </View>
        )}
      </View>
    </Touch>
  );
}

const styles = StyleSheet.create({
  card: { ...listRow, minHeight: 72, paddingVertical: 8 },
  mark: { width: 56, fontSize: 22, fontWeight: '600', textAlign: 'center', color: role.action },
  dates: { flex: 1, gap: 4 },
  above: { fontSize: 16, color: role.ink },
  below: { fontSize: 12, color: role.quiet },
  right: { alignItems: 'flex-end', gap: 8 },
  writer: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { maxWidth: 72, fontSize: 14, color: role.ink },
});

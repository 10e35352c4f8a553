import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { momControl } from '@/api/momControl';
import type { LineAlert } from '@/api/records/mom/home';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { ListPhase } from '@/components/list/ListLoader';
import { color, role } from '@/components/theme';

export const alertText = ({ prodLineName, deviceName, deviceNo, alertInfo }: LineAlert): string =>
  `${[prodLineName, deviceName, deviceNo].filter(Boolean).join(' ')}：${alertInfo ?? ''}`;

interface Alerts {
  alerts: LineAlert[];
  phase: ListPhase;
}

/** The latest alerts of the machines. After a failed reload, the former ones stay. */
export function useAlerts(): Alerts & { load: () => Promise<void> } {
  const [known, keep] = React.useState<Alerts>({ alerts: [], phase: 'before' });
  const load = React.useCallback(
    () =>
      momControl.getAlertInfoList({ pageIndex: 1, pageSize: 10 }).then(
        (page) => keep({ alerts: page?.itemList ?? [], phase: 'after' }),
        () => keep((last) => (last.phase === 'after' ? last : { ...last, phase: 'error' })),
      ),
    [],
  );
  return { ...known, load };
}

const withoutAlerts: Record<ListPhase, string> = { before: '正在加载中...', after: '暂无消息', error: '消息加载失败，请下拉重试' };

/** The latest alert in a line. A press unfolds all of them, and folds them again. */
export function AlertBar({ alerts, phase }: Alerts): React.ReactNode {
  const [isOpen, setOpen] = React.useState(false);
  const texts = alerts.length ? alerts.map(alertText) : [withoutAlerts[phase]];
  const content = (
    <>
      <Icon name="speaker" style={styles.icon} />
      <View style={styles.texts}>
        {texts.slice(0, isOpen ? undefined : 1).map((text, index) => (
          <Text key={index} numberOfLines={isOpen ? undefined : 1} style={styles.text}>
            {text}
          </Text>
        ))}
      </View>
      {alerts.length > 0 && <Text style={styles.more}>{isOpen ? '收起' : `共${alerts.length}条`}</Text>}
    </>
  );
  if (!alerts.length) return <View style={styles.bar}>{content}</View>;
  return (
    <Touch accessibilityRole="button" aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.bar}>
      {content}
    </Touch>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 44,
    marginHorizontal: 8,
    marginVertical: 4,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
  icon: { fontSize: 18, color: color.menuBg1 },
  texts: { flex: 1, gap: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  more: { fontSize: 12, color: role.action },
});

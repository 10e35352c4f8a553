import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TaskCounts, TaskState } from '@/api/records/people/tasks';
import { Button } from '@/components/base/Button';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { appStore } from '@/core/store/appStore';
import type { HeadProps } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';

export interface TaskFigures extends TaskCounts {
  /** The number of this week's unfinished tasks. */
  unfinished?: number;
}

export const taskStates: Record<TaskState, string> = { WAIT_START: '待开始', UNDER_WAY: '进行中', CLOSED: '已结束' };

const filters = [{ label: '全部状态', value: 'ALL' }, ...Object.entries(taskStates).map(([value, label]) => ({ label, value }))];

const counters = [
  ['待办理', 'toBeProcessed'],
  ['进行中', 'inProgress'],
  ['已完成', 'completed'],
  ['已逾期', 'overdue'],
] as const;

/** The state by which tasks are filtered. All tabs share the choice. */
const StateFilter = React.createContext<[state: string, choose: (state: string) => void]>(['ALL', () => {}]);

export const withStateFilter = (Screen: React.ComponentType<PageProps>) =>
  function Filtered(props: PageProps): React.ReactNode {
    return (
      <StateFilter value={React.useState('ALL')}>
        <Screen {...props} />
      </StateFilter>
    );
  };

interface Props extends HeadProps<TaskFigures> {
  /** The button to add a task. It is shown if the filter includes new tasks. */
  add?: Operation<undefined>;
}

/** The head of the list: the person or department, the number of tasks in each state, and the filter. */
export function TaskHead({ page, figure = {}, narrowed, onNarrow, add }: Props): React.ReactNode {
  const [unifyStatus, choose] = React.useContext(StateFilter);
  React.useEffect(() => {
    if (unifyStatus !== (narrowed.unifyStatus ?? 'ALL')) onNarrow({ unifyStatus });
  }, [unifyStatus]); // oxlint-disable-line react/exhaustive-deps -- only when the choice changes.
  const { staffName } = appStore.getState().account.staffInfo;
  const [button] = add && ['ALL', 'WAIT_START'].includes(unifyStatus) ? buttonsOf([add], undefined, page) : [];
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <View style={styles.whose}>
          <Text numberOfLines={1} style={styles.name}>
            {staffName}
          </Text>
          <Text style={styles.label}>本周未完成 {figure.unfinished ?? '--'}</Text>
        </View>
        {button && <Button {...button} isSmall icon="add" font={14} />}
        <KtHeaderMenu
          list={filters}
          index={filters.findIndex(({ value }) => value === unifyStatus)}
          onPress={({ value }) => choose(value)}
          color={role.action}
        />
      </View>
      <View style={styles.row}>
        {counters.map(([label, name]) => (
          <View key={name} style={styles.counter}>
            <Text style={[styles.count, name === 'overdue' && Number(figure[name]) > 0 && styles.late]}>{figure[name] ?? '--'}</Text>
            <Text style={styles.label}>{label}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingHorizontal: 12, paddingVertical: 8, backgroundColor: role.surface },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  whose: { flex: 1 },
  name: { fontSize: 16, fontWeight: '600', color: role.ink },
  counter: { flex: 1, alignItems: 'center' },
  count: { fontSize: 18, fontWeight: '600', color: role.ink },
  late: { color: role.danger },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

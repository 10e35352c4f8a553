import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import type { Shift } from '@/api/records/people/departments';
import type { ProductionTask, TaskClosing } from '@/api/records/production/tasks';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { Alert } from '@/components/overlay/alert';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { form, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { workTimes } from '@/vocabulary/shifts';
import { chosenShift, lineTeamField, shiftField } from '../kit/lineFields';
import type { Subject } from './subjects';
import { linesOf } from './taskLines';
import type { TaskScreen } from './taskScreen';

interface ClosingValues {
  time?: Choice;
  line?: Choice;
  group?: Choice;
  scheduling?: Chosen<Shift>;
}

/** The entries for the end of an order. Some orders need none. */
type Closing = ClosingValues | void;

const confirmClosing =
  (warning?: string): Question<Closing> =>
  ({ onSubmit, close }) => (
    <Alert options={[{ text: '取消' }, { text: '确认', onPress: () => onSubmit() }]} cancel={close}>
      <Text style={styles.text}>您确定要进行生产结案吗?</Text>
      {Boolean(warning) && <Text style={[styles.text, styles.warning]}>{warning}</Text>}
      <Text style={[styles.text, styles.note]}>注：结案后不能取消和修改</Text>
    </Alert>
  );

/** Asks for the end of an order. Some need a date; those for projects and plans also need a team and a shift. */
export async function askClosing(screen: TaskScreen, subject: Subject, task: ProductionTask, page: Page): Promise<Question<Closing>> {
  const { manufactureId, productionLineId, productionLineName } = task;
  const isCounted = screen.goesByItems && isYes(linesOf(task)[0]?.capacityFlag);
  const isDated = !isCounted && (await page.read(call(vodidiProduction.manufactureClosedCheck, { manufactureId })));
  if (!isDated) return confirmClosing(await page.read(call(vodidiProduction.closeReceive, { manufactureId })));
  const rows: FormField<ClosingValues>[] = [{ type: 'datetime', title: '结案时间', name: 'time', required: true }];
  if (subject.isPlanned)
    rows.push({ type: 'text', title: '生产线', name: 'line' }, lineTeamField('group', 'line'), shiftField('scheduling', 'group'));
  return form<ClosingValues>('结案', rows, { line: { label: productionLineName ?? '', value: productionLineId } });
}

export function closingBody({ manufactureId, schedulingId }: ProductionTask, { isPlanned }: Subject, values: ClosingValues): TaskClosing {
  const { time, group, scheduling } = values;
  return {
    manufactureId,
    prodSchedulingDate: unit.formatDate(time?.value, 'YYYY-MM-DD HH:mm:ss'),
    scheduleId: schedulingId,
    ...(isPlanned && { ...chosenShift(group, scheduling), ...workTimes(unit.formatDate(time?.value), scheduling) }),
  };
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 23, color: role.ink, textAlign: 'center' },
  warning: { marginTop: 8, color: role.danger },
  note: { marginTop: 8, fontSize: 14, color: role.quiet },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { WorkLine } from '@/api/records/les/deliveries';
import type { Urgency } from '@/api/records/les/plans';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import type { ControlProps, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import { isNumber } from '@/vocabulary/quantities';

export const urgencies: Record<Urgency, string> = { ORDINARY: '一般', URGENT: '紧急', VERY_URGENT: '非常紧急' };

/** How urgent a call is, and until when the material is needed. What is very urgent or late stands out, until the material `isThere`. */
export function hasteFacts(
  { urgent, requiredArrivalTime: until }: Pick<WorkLine, 'urgent' | 'requiredArrivalTime'>,
  isThere: boolean,
): Fact[] {
  const time = unit.formatDate(until, 'YYYY-MM-DD HH:mm');
  const isLate = !isThere && until && until < Date.now();
  const red = { color: role.danger };
  return [
    { label: '紧急程度', value: urgent && urgencies[urgent], ...(!isThere && urgent === 'VERY_URGENT' && red) },
    { label: '要求到达时间', ...(isLate ? { value: `${time} 已迟到`, ...red } : { value: time }) },
  ];
}

/** How urgent something is, and when it must arrive. All calls and requests ask for this. */
export interface Haste {
  urgent?: Choice;
  minutes?: Choice;
}

const UrgencyChoice = ({ entry, onAnswer }: ControlProps<Choice>): React.ReactNode => (
  <View style={styles.choices} accessibilityRole="radiogroup" accessibilityLabel="紧急程度">
    {Object.entries(urgencies).map(([value, label]) => {
      const isChosen = entry?.value === value;
      return (
        <Touch
          key={value}
          accessibilityRole="radio"
          aria-checked={isChosen}
          accessibilityLabel={label}
          onPress={() => onAnswer({ label, value })}
          style={styles.choice}
        >
          <Tick isChosen={isChosen} />
          <Text style={styles.label}>{label}</Text>
        </Touch>
      );
    })}
  </View>
);

/** The rows for the urgency. `hasteFault` checks them. */
export const hasteFields: FormField<Haste>[] = [
  { type: 'control', title: '紧急程度', name: 'urgent', isMarked: true, attr: { Control: UrgencyChoice } },
  {
    type: 'input',
    title: '要求到达时间',
    name: 'minutes',
    isMarked: true,
    number: 'byScreen',
    attr: { placeholder: '请填写', maxLen: 11, suffix: '分钟' },
  },
];

export function hasteFault({ urgent, minutes }: Haste): string | undefined {
  if (!urgent?.value) return '紧急程度不能为空!';
  if (!minutes?.value) return '要求到达时间不能为空!';
  return isNumber(minutes.value, { decimals: 0 }) ? undefined : '请输入正整数!';
}

const styles = StyleSheet.create({
  // The choices are as high as a finger. The negative margin keeps them beside their title.
  choices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, marginVertical: -7 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 14, color: role.ink },
});

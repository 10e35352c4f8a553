import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ProbationMarks, ProbationStandard } from '@/api/records/people/employment';
import { Button } from '@/components/base/Button';
import { LineInput } from '@/components/base/LineInput';
import { SafeBottom } from '@/components/base/SafeBottom';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { AroundDialog, unlessRefused } from '@/components/overlay/aroundDialog';
import { useIsWaiting } from '@/components/overlay/ToastLoading';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { fullScoreOf, markOf, type Marks, scoresOf } from './marks';

type Answer = Pick<ProbationMarks, 'scoreList' | 'isSubmit'>;

interface Props extends Asked<Answer> {
  standards: ProbationStandard[];
  /** The marks that were kept before. */
  given: Marks;
}

/** Asks for an employee's marks by each standard. They can be kept, and submitted later. */
export function ScoreDialog({ standards, given, onSubmit, close }: Props): React.ReactNode {
  const [marks, setMarks] = React.useState(given);
  const enter = (standard: ProbationStandard, text: string): void | false => {
    try {
      const mark = markOf(standard, text.trim());
      setMarks((held) => ({ ...held, [standard.standardId]: mark }));
      return undefined;
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
  };
  const submit = (isSubmit: boolean): void => {
    try {
      onSubmit({ scoreList: scoresOf(standards, marks, isSubmit), isSubmit });
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };
  return (
    <KtDialog
      title="评分"
      holds={marks !== given}
      close={close}
      BottomComponent={<Buttons canSubmit={standards.length > 0} submit={submit} />}
    >
      {standards.length === 0 && <KtListEmptyView desc="没有评分标准，请联系人事部门" />}
      {standards.map((standard) => (
        <View key={standard.standardId} style={styles.standard}>
          <View style={styles.texts}>
            <Text style={styles.name}>{standard.standardName || '-'}</Text>
            {Boolean(standard.explanation) && <Text style={styles.explanation}>{standard.explanation}</Text>}
          </View>
          <LineInput
            isBoxed
            accessibilityLabel={`${standard.standardName ?? ''}评分`}
            placeholder={`0-${fullScoreOf(standard)}`}
            keyboardType="numeric"
            maxLength={6}
            selectTextOnFocus
            value={String(marks[standard.standardId] ?? '')}
            onEnter={(text) => enter(standard, text)}
          />
          <Text style={styles.unit}>分</Text>
        </View>
      ))}
    </KtDialog>
  );
}

interface ButtonsProps {
  canSubmit: boolean;
  submit: (isSubmit: boolean) => void;
}

function Buttons({ canSubmit, submit }: ButtonsProps): React.ReactNode {
  const isWaiting = useIsWaiting();
  const dialog = React.useContext(AroundDialog);
  return (
    <View style={styles.bottom}>
      <View style={styles.bar}>
        <Button title="取消" type="white" onPress={dialog?.goBack} style={styles.button} />
        <Button
          title="保存"
          type="white"
          disabled={!canSubmit || isWaiting}
          onPress={() => unlessRefused(dialog, () => submit(false))}
          style={styles.button}
        />
        <Button
          title="提交"
          disabled={!canSubmit}
          isSending={isWaiting}
          onPress={() => unlessRefused(dialog, () => submit(true))}
          style={styles.button}
        />
      </View>
      <SafeBottom />
    </View>
  );
}

const styles = StyleSheet.create({
  standard: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: 1,
    borderColor: role.line,
  },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, color: role.ink },
  explanation: { fontSize: 12, lineHeight: 18, color: role.quiet },
  unit: { fontSize: 14, color: role.quiet },
  bottom: { paddingHorizontal: 12, backgroundColor: role.surface, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  bar: { flexDirection: 'row', gap: 12, paddingVertical: 10 },
  button: { flex: 1 },
});

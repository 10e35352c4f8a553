import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { LineInput } from '@/components/base/LineInput';
import { Lines, type Place } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { chosen, markOf, type PaperQuestion, partsOf } from './paper';

/** The icons of answers: boxes if several can be chosen, circles for a single one. */
const ticks = { one: ['unchoose', 'choose'], several: ['uncheckbox', 'checkbox'] } as const;

interface QuestionProps {
  question: PaperQuestion;
  disabled: boolean;
  onAnswer: (answer: string) => void;
}

function OpenQuestion({ question, disabled, onAnswer }: QuestionProps): React.ReactNode {
  const { kind, label, options, answer } = question;
  const parts = partsOf(answer);
  return (
    <View style={styles.question}>
      <Text style={styles.label}>{label}</Text>
      {kind === 'text' ? (
        <LineInput
          multiline
          accessibilityLabel={label}
          placeholder="请输入答案"
          value={answer}
          disabled={disabled}
          onEnter={onAnswer}
          style={[styles.text, disabled && styles.locked]}
        />
      ) : (
        options.map((option) => {
          const checked = parts.includes(option.answer);
          return (
            <Touch
              key={option.answer}
              accessibilityRole={kind === 'one' ? 'radio' : 'checkbox'}
              accessibilityLabel={option.label}
              aria-checked={checked}
              disabled={disabled}
              onPress={() => onAnswer(chosen(question, option.answer))}
              style={[styles.option, checked && styles.chosen]}
            >
              <Icon name={ticks[kind][Number(checked)]!} style={{ fontSize: 22, color: checked ? role.action : role.edge }} />
              <Text style={styles.optionText}>{option.label}</Text>
            </Touch>
          );
        })
      )}
    </View>
  );
}

interface AnswerSheetProps {
  questions: readonly PaperQuestion[];
  /** No answer can be changed any more. */
  disabled: boolean;
  onAnswer: (place: number, answer: string) => void;
}

/** The questions of an exam, with fields for the answers. */
export function AnswerSheet({ questions, disabled, onAnswer }: AnswerSheetProps): React.ReactNode {
  const draw = React.useCallback(
    (question: PaperQuestion, place: Place) => (
      <OpenQuestion question={question} disabled={disabled} onAnswer={(answer) => onAnswer(place.index, answer)} />
    ),
    [disabled, onAnswer],
  );
  return <Lines lines={questions} draw={draw} />;
}

const Mark = ({ isRight }: { isRight: boolean }): React.ReactNode => (
  <Icon name={isRight ? 'correct' : 'error'} style={[styles.mark, { color: isRight ? role.action : role.danger }]} />
);

/** A marked question. The options show which ones are right, and which were chosen by mistake. */
function MarkedQuestion({ question }: { question: PaperQuestion }): React.ReactNode {
  const { kind, label, options, answer, solution } = question;
  const { isRight, text } = markOf(question);
  const [parts, right] = [partsOf(answer), partsOf(solution)];
  return (
    <View style={styles.question}>
      <Text style={styles.label}>
        {label} <Text style={{ color: isRight ? role.action : role.danger }}>{text}</Text>
      </Text>
      {kind === 'text' ? (
        <>
          <Text style={styles.given}>我的答案：{answer || '未作答'}</Text>
          {Boolean(solution) && <Text style={styles.given}>参考答案：{solution}</Text>}
        </>
      ) : (
        options.map((option) => {
          const checked = parts.includes(option.answer);
          const isSolution = right.includes(option.answer);
          return (
            <View key={option.answer} style={[styles.option, checked && styles.chosen]}>
              <Icon name={ticks[kind][Number(checked)]!} style={{ fontSize: 22, color: checked ? role.ink : role.edge }} />
              <Text style={styles.optionText}>{option.label}</Text>
              {(checked || isSolution) && <Mark isRight={isSolution} />}
            </View>
          );
        })
      )}
    </View>
  );
}

const drawMarked = (question: PaperQuestion): React.ReactNode => <MarkedQuestion question={question} />;

/** The questions of a marked exam. */
export const MarkedPaper = ({ questions }: { questions: readonly PaperQuestion[] }): React.ReactNode => (
  <Lines lines={questions} draw={drawMarked} />
);

const styles = StyleSheet.create({
  question: { marginBottom: 8, paddingVertical: 12, backgroundColor: role.surface },
  label: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  option: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingHorizontal: 12, paddingVertical: 8 },
  chosen: { backgroundColor: role.chosen },
  optionText: { flex: 1, fontSize: 16, lineHeight: 22, color: role.ink },
  mark: { fontSize: 20 },
  text: {
    marginHorizontal: 12,
    minHeight: 96,
    padding: 12,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: role.edge,
    lineHeight: 22,
    textAlignVertical: 'top',
  },
  locked: { backgroundColor: role.page },
  given: { paddingHorizontal: 12, paddingVertical: 4, fontSize: 16, lineHeight: 22, color: role.ink },
});

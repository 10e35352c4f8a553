import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { PullControl } from '@/components/base/PullControl';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import type { ListPhase } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { color, role } from '@/components/theme';
import { KeyboardScrollView } from '@/platform/KeyboardScrollView';
import { registerStep } from './signUpLists';

interface Props extends React.PropsWithChildren {
  title: string;
  steps?: string[];
  /** The index of the current step. */
  step: number;
  onBack?: () => void;
  submitText?: string;
  submitting?: boolean;
  onSubmit?: () => void;
  /** The phase of loading the company's record. The form is only drawn after it: earlier, empty fields would replace the record. */
  phase?: ListPhase;
  /** Called when the page is pulled down, to read the data again. */
  onRefresh?: () => Promise<unknown>;
}

/** Shows all steps, and marks the current one. */
export const StepLine = ({ steps, step }: { steps: string[]; step: number }): React.ReactNode => (
  <View style={styles.steps} accessibilityLabel={`第${step + 1}步 ${steps[step] ?? ''}`} accessible>
    {steps.map((text, index) => (
      <View key={text} style={styles.step}>
        <View style={[styles.dot, index <= step && styles.dotDone]}>
          <Text style={[styles.number, index <= step && styles.numberDone]}>{index + 1}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.stepText, index === step && styles.stepCurrent]}>
          {text}
        </Text>
      </View>
    ))}
  </View>
);

/** One page of the company's sign-up: all steps, the form, and a button to the next step. */
export const SignUpPage = ({
  title,
  steps = registerStep,
  step,
  onBack,
  submitText,
  submitting,
  onSubmit,
  phase = 'after',
  onRefresh,
  children,
}: Props): React.ReactNode => (
  <View style={styles.page}>
    <Header title={title} onBack={onBack} />
    <StepLine steps={steps} step={step} />
    <KeyboardScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      refreshControl={onRefresh && <PullControl onRefresh={onRefresh} />}
    >
      {phase === 'after' ? children : <PhaseView phase={phase} style={styles.waiting} />}
      {phase === 'after' && submitText && <Button title={submitText} isSending={submitting} onPress={onSubmit} style={styles.submit} />}
      <SafeBottom />
    </KeyboardScrollView>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  content: { paddingBottom: 32 },
  steps: { flexDirection: 'row', paddingVertical: 12, paddingHorizontal: 8, backgroundColor: role.surface },
  step: { flex: 1, alignItems: 'center', gap: 4 },
  dot: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: role.line },
  dotDone: { backgroundColor: role.action },
  number: { fontSize: 14, color: role.quiet },
  numberDone: { color: color.white },
  stepText: { fontSize: 12, color: role.quiet },
  stepCurrent: { color: role.action, fontWeight: '600' },
  waiting: { height: 240 },
  submit: { margin: 16 },
});

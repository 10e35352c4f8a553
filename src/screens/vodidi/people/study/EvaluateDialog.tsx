import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { CourseEvaluationBody } from '@/api/records/people/study';
import { KtRate } from '@/components/card/KtRate';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import { criteria } from './criteria';

type Evaluation = Partial<Omit<CourseEvaluationBody, 'id'>>;

/** Rates a course: by stars, and in words. */
export function EvaluateDialog({ onSubmit, close }: Asked<Evaluation>): React.ReactNode {
  const [scores, setScores] = React.useState<Evaluation>({});
  const form = React.useRef<KtDialogPageList<{ context?: Choice }>>(null);
  // If the text is too long, the form tells the user itself.
  const submit = (): void => form.current?.onSubmit(({ context }) => onSubmit({ ...scores, context: textOf(context) }));
  return (
    <KtDialog title="评价" holds={Object.keys(scores).length > 0} onSubmit={submit} close={close}>
      <View style={styles.ratings}>
        {criteria.map(({ title, score }) => (
          <View key={score}>
            <Text style={styles.caption}>{title}</Text>
            <KtRate label={title} onChange={({ star }) => setScores((given) => ({ ...given, [score]: star }))} />
          </View>
        ))}
      </View>
      <KtDialogPageList<{ context?: Choice }>
        ref={form}
        list={[{ type: 'input', title: '评语', name: 'context', attr: { placeholder: '请输入评语', numberOfLines: 4, maxLen: 200 } }]}
      />
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  ratings: { padding: 12, gap: 8, marginBottom: 8, backgroundColor: role.surface },
  caption: { fontSize: 14, lineHeight: 20, color: role.ink },
});

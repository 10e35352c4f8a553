import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { KtRate } from '@/components/card/KtRate';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';

export interface Evaluation {
  star: number;
  comment: string;
}

/** Asks how content the user is: by stars, and in words. */
export function EvaluationDialog({ onSubmit, close }: Asked<Evaluation>): React.ReactNode {
  const [star, setStar] = React.useState(0);
  const form = React.useRef<KtDialogPageList<{ comment?: Choice }>>(null);
  return (
    <KtDialog
      title="评价"
      holds={star > 0}
      onSubmit={() => onSubmit({ star, comment: textOf(form.current?.values.comment) })}
      close={close}
    >
      <View style={styles.rating}>
        <Text style={styles.caption}>商品评分</Text>
        <KtRate num={5} star={star} onChange={(rate) => setStar(rate.star)} />
      </View>
      <KtDialogPageList<{ comment?: Choice }>
        ref={form}
        list={[{ type: 'input', title: '评语', name: 'comment', attr: { placeholder: '请输入评语', numberOfLines: 4, maxLen: 50 } }]}
      />
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  rating: { padding: 12, gap: 8, marginBottom: 8, backgroundColor: role.surface },
  caption: { fontSize: 14, color: role.ink },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { TextButton } from '@/components/base/TextButton';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { textChoice, textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { role } from '@/components/theme';
import { removing } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import type { Asked, Question } from '@/documents/ask';
import { productQualities } from '@/vocabulary/manufacturing';
import { CodeField } from '@/components/scanner/CodeField';
import { type Made, type ProcedureReport, quantityOf } from '../ProcedureReport';
import type { Request } from '../report';
import { batchField, qualityField } from './fields';

interface Values {
  batchNo?: Choice;
  quality?: Choice;
}

/** The pieces of the tags. Throws if no tag was read. */
export function taggedOf(tags: string[], { batchNo, quality }: Values): Made {
  if (!tags.length) throw '请先扫描RFID标签';
  return { ...quantityOf(textOf(quality), tags.length), batchNo: textOf(batchNo), sortNoList: tags };
}

/** Reports pieces by their radio tags, which a terminal reads. */
function TagsDialog({ report, onSubmit, isSending, close }: Asked<Request> & { report: ProcedureReport }): React.ReactNode {
  const [tags, setTags] = React.useState<string[]>([]);
  const [isStopped, stop] = React.useState(false);
  const [values, setValues] = React.useState<Values>({ quality: textChoice(productQualities[0]) });
  /** A new round empties the form. */
  const [round, setRound] = React.useState(0);
  const rows: FormField<Values>[] = [qualityField, batchField(report)];

  // A reader reports a tag again and again as long as the tag is near.
  const read = (text: string): void => {
    if (!isSending?.()) setTags((all) => [...new Set([...all, text.trim()])]);
  };

  const reset = (): void => {
    setTags([]);
    setValues({ quality: textChoice(productQualities[0]) });
    setRound(round + 1);
  };
  const submit = (): void => {
    try {
      const made = taggedOf(tags, values);
      onSubmit(() => report.request(made));
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };
  const buttons = [
    { title: '重置', type: 'white', onPress: reset },
    { title: isStopped ? '继续扫描' : '停止扫描', type: 'white', onPress: () => stop(!isStopped) },
    { title: '提交', onPress: submit },
  ] as const;
  return (
    <KtDialog title="工序报产" holds={tags.length > 0} close={close} BottomComponent={<KtDetailButton list={[...buttons]} />}>
      {!isStopped && <CodeField isActive onRead={read} />}
      <KtDialogPageList<Values> key={round} list={rows} itemValue={values} onChange={({ itemValues }) => setValues(itemValues)} />
      <Text style={styles.count}>已读取RFID标签：{tags.length}</Text>
      {tags.map((tag) => (
        <View key={tag} style={styles.row}>
          <Text style={styles.text}>{tag}</Text>
          <TextButton
            title="移除"
            accessibilityLabel={`移除 ${tag}`}
            onPress={removing(() => setTags((all) => all.filter((other) => other !== tag)))}
          />
        </View>
      ))}
    </KtDialog>
  );
}

export const reportTags =
  (report: ProcedureReport): Question<Request> =>
  (asked) => <TagsDialog report={report} {...asked} />;

const styles = StyleSheet.create({
  count: { padding: 12, fontSize: 14, fontWeight: '600', color: role.quiet },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    backgroundColor: role.surface,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  text: { flex: 1, fontSize: 16, color: role.ink },
});

import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { RecordSubmission, WorkRecord } from '@/api/records/mom/workRecords';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { FactsCard } from '../../kit/FactsCard';
import {
  componentFields,
  type ComponentValues,
  componentValues,
  ownFields,
  ownValues,
  recordFacts,
  type ShownRecord,
  submission,
} from './recordFields';

/** What the user does with a record: write it, correct it after a refusal, review it, or only read it. */
export type RecordMode = 'write' | 'correct' | 'review' | 'view';

/** The written record, or the decision of the reviewer. */
export type RecordAnswer = RecordSubmission | 'reviewed' | 'rejected';

interface Props extends Asked<RecordAnswer> {
  title: string;
  mode: RecordMode;
  row: WorkRecord;
  record: ShownRecord;
  /** Whether the record is about a component that was replaced. */
  hasComponent: boolean;
  page: Page;
}

const date = (time?: WrittenDate): string => unit.formatDate(time, 'YYYY-MM-DD HH:mm');

export function WorkRecordDialog({ title, mode, row, record, hasComponent, page, onSubmit, close }: Props): React.ReactNode {
  const { fields, component, reviewStaffName, reviewDate } = record;
  const canWrite = mode === 'write' || mode === 'correct';
  const form = React.useRef<KtDialogPageList>(null);
  const componentForm = React.useRef<KtDialogPageList<ComponentValues>>(null);
  const [first] = React.useState(() => ({ own: ownValues(fields), component: componentValues(component) }));
  const [chosen, choose] = React.useState<ComponentValues['component']>(first.component.component);

  const submit = (): void =>
    form.current?.onSubmit((values: FormValues) => {
      if (componentForm.current?.requiredForm()) return;
      const replaced = hasComponent ? componentForm.current?.values : undefined;
      try {
        onSubmit(submission(row, fields, values, replaced, mode === 'correct'));
      } catch (fault) {
        unit.Toast.show(fault);
      }
    });

  const buttons = {
    write: [
      { title: '取消', type: 'white', goesBack: true },
      { title: '提交', onPress: submit },
    ],
    review: [
      { title: '驳回', type: 'white', onPress: () => onSubmit('rejected') },
      { title: '提交', onPress: () => onSubmit('reviewed') },
    ],
  } as const;

  return (
    <KtDialog
      title={title}
      holds={false}
      showButton={false}
      BottomComponent={mode === 'view' ? undefined : <KtDetailButton list={[...buttons[canWrite ? 'write' : 'review']]} />}
      close={close}
    >
      <FactsCard
        facts={[
          ['记录人', row.staffName],
          ['时间', date(row.operateDate)],
          ...(reviewStaffName ? [['检阅人', reviewStaffName] as Fact, ['检阅时间', date(reviewDate)] as Fact] : []),
        ]}
      />
      {!canWrite && <FactsCard facts={recordFacts(record, hasComponent)} />}
      {canWrite && hasComponent && (
        <KtDialogPageList<ComponentValues>
          ref={componentForm}
          list={componentFields(row, chosen, page)}
          itemValue={first.component}
          onChange={({ itemValues }) => choose(itemValues.component)}
        />
      )}
      {canWrite && <KtDialogPageList ref={form} list={ownFields(fields)} itemValue={first.own} />}
    </KtDialog>
  );
}

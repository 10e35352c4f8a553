import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { GivenValues } from '@/components/form/KtDialogPageList';
import type { Question } from '@/documents/ask';

interface Props<Values extends object> {
  title: string;
  rows: (held: Partial<Values>) => FormField<Values>[];
  values?: GivenValues<Values>;
  onSubmit: (values: Values) => void;
  close: () => void;
}

function ChoosingForm<Values extends object>({ title, rows, values, onSubmit, close }: Props<Values>): React.ReactNode {
  const [held, hold] = React.useState(() => (values ?? {}) as Partial<Values>);
  return (
    <KtDialog<Values>
      opened
      title={title}
      list={rows(held)}
      values={values}
      onChange={({ itemValues }) => hold(itemValues)}
      onSubmit={onSubmit}
      close={close}
    />
  );
}

/** A form whose rows depend on what stands in others: a quantity has its product's unit. */
export const choosingForm =
  <Values extends object>(title: string, rows: Props<Values>['rows'], values?: GivenValues<Values>): Question<Values> =>
  (asked) => <ChoosingForm<Values> {...{ title, rows, values }} {...asked} />;

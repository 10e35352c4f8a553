import React from 'react';
import type { ProcedureDefect } from '@/api/records/mom/rework';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';

/** What was entered, and the defective goods as they were read last. */
export type OfDefect<Values> = Values & { left: ProcedureDefect };

interface Props<Values> extends Asked<OfDefect<Values>> {
  title: string;
  row: ProcedureDefect;
  fields: (left: ProcedureDefect) => FormField<Values>[];
  proposed?: (left: ProcedureDefect) => GivenValues<Values>;
  /** Reads the goods again, of which colleagues may have done a part. */
  readAgain?: () => Promise<ProcedureDefect>;
}

/** Asks what is done with some of the defective goods. */
export function DefectDialog<Values extends object>({
  title,
  row,
  fields,
  proposed = () => ({}),
  readAgain = async () => row,
  onSubmit,
  close,
}: Props<Values>): React.ReactNode {
  const form = React.useRef<KtDialog<Values>>(null);
  const [left, setLeft] = React.useState(row);
  const update = (now: ProcedureDefect): void => {
    setLeft(now);
    form.current?.propose(proposed(now));
  };
  return (
    <KtDialog<Values>
      ref={form}
      title={title}
      list={fields(left)}
      values={proposed(row)}
      below={() => <ReadLeft read={readAgain} onRead={update} />}
      onSubmit={(values) => onSubmit({ ...values, left })}
      close={close}
    />
  );
}

import React from 'react';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from './ask';
import { ReadLeft } from './changes';

/** What was entered, and what was left when it was read last. */
export type OfLeft<Values, Left> = Values & { left: Left };

interface Props<Values, Left> extends Asked<OfLeft<Values, Left>> {
  title: string;
  left: Left;
  fields: (left: Left) => FormField<Values>[];
  proposed?: (left: Left) => GivenValues<Values>;
  /** Reads again what is left, since colleagues may have done a part of it. */
  readAgain?: () => Promise<Left>;
}

/** Asks what is done with a part of what is left. */
export function LeftDialog<Values extends object, Left>({
  title,
  left: atFirst,
  fields,
  proposed = () => ({}),
  readAgain = async () => atFirst,
  onSubmit,
  close,
}: Props<Values, Left>): React.ReactNode {
  const form = React.useRef<KtDialog<Values>>(null);
  const [left, setLeft] = React.useState(atFirst);
  const update = (now: Left): void => {
    setLeft(now);
    form.current?.propose(proposed(now));
  };
  return (
    <KtDialog<Values>
      ref={form}
      title={title}
      list={fields(left)}
      values={proposed(atFirst)}
      below={() => <ReadLeft read={readAgain} onRead={update} />}
      onSubmit={(values) => onSubmit({ ...values, left })}
      close={close}
    />
  );
}

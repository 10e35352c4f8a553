import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import type { Asked } from './ask';

interface Props<Values extends object> extends Asked<Values> {
  title: string;
  /** The rows, by what stands in them. */
  rows: (held: Partial<Values>) => FormField<Values>[];
  values?: Partial<Values>;
  /** Hears of every change. `fill` sets what follows from it, at once or later; `held` is what stands there by then. */
  onChange?: (change: FormChange<Values>, fill: (values: Partial<Values>) => void, held: () => Partial<Values>) => void;
}

/** A form in which one choice settles others, or which rows there are. */
export function ChangingForm<Values extends object>({
  title,
  rows,
  values = {},
  onChange,
  onSubmit,
  close,
}: Props<Values>): React.ReactNode {
  const dialog = React.useRef<KtDialog<Values>>(null);
  const latest = React.useRef<Partial<Values>>(values);
  const [held, setHeld] = React.useState(values);
  const hold = (entered: Partial<Values>): void => {
    latest.current = entered;
    setHeld(entered);
  };
  const fill = (more: Partial<Values>): void => {
    dialog.current?.setRelationValues(more);
    hold({ ...latest.current, ...more });
  };
  const change = (entered: FormChange<Values>): void => {
    hold(entered.itemValues);
    onChange?.(entered, fill, () => latest.current);
  };
  return (
    <KtDialog<Values>
      ref={dialog}
      opened
      title={title}
      list={rows(held)}
      values={values}
      onChange={change}
      onSubmit={onSubmit}
      close={close}
    />
  );
}

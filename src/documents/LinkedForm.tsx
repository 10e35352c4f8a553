import React from 'react';
import { fromValue } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import type { Asked } from './ask';

interface Props<Values extends object> extends Asked<Values> {
  title: string;
  /** The rows, by what the form holds. */
  fields: (held: Partial<Values>) => FormField<Values>[];
  values?: GivenValues<Values>;
  /** Hears of every change. `fill` sets rows that follow from it, unless that row has changed again; `latest` has what stands there by then. */
  follow?: (change: FormChange<Values>, fill: (values: GivenValues<Values>) => void, latest: () => Partial<Values>) => void | Promise<void>;
  /** Draws what stands below the rows: a map of the address that was entered, for example. */
  below?: (held: Partial<Values>) => React.ReactNode;
}

/** What was set from outside, as the rows hold it. */
function entriesOf<Values extends object>(values: GivenValues<Values> = {}, fields: FormField<Values>[]): Partial<Values> {
  const entries = Object.entries(values).map(([name, value]) => [
    name,
    fromValue(
      fields.find((field) => field.name === name),
      value,
    ),
  ]);
  return Object.fromEntries(entries) as Partial<Values>;
}

/** A form in which some rows depend on others. */
export function LinkedForm<Values extends object>(props: Props<Values>): React.ReactNode {
  const { title, fields, values, follow, below, onSubmit, close } = props;
  const dialog = React.useRef<KtDialog<Values>>(null);
  const [held, draw] = React.useState(() => entriesOf(values, fields({})));
  /** Answers come later than the drawing that asked for them. */
  const latest = React.useRef(held);

  const hold = (changed: Partial<Values>): void => {
    latest.current = changed;
    draw(changed);
  };

  const change = (changed: FormChange<Values>): void => {
    const { name } = changed.item;
    const entry = changed.itemValues[name];
    hold(changed.itemValues);
    const fill = (following: GivenValues<Values>): void => {
      if (latest.current[name] !== entry) return;
      dialog.current?.setRelationValues(following);
      hold({ ...latest.current, ...entriesOf(following, fields(latest.current)) });
    };
    Promise.resolve(follow?.(changed, fill, () => latest.current)).catch(unit.Toast.show);
  };

  return (
    <KtDialog<Values>
      ref={dialog}
      opened
      title={title}
      list={fields(held)}
      values={values}
      onChange={change}
      onSubmit={onSubmit}
      close={close}
    >
      {below?.(held)}
    </KtDialog>
  );
}

import React from 'react';
import { fromValue } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import type { Asked } from './ask';

interface Props<Values extends object> extends Asked<Values> {
  title: string;
  /** The rows, by what the form holds. `fill` sets some, once a code was read for example. */
  fields: (held: Partial<Values>, fill: (values: GivenValues<Values>) => void) => FormField<Values>[];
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
export class LinkedForm<Values extends object> extends React.Component<Props<Values>, { held: Partial<Values> }> {
  private dialog = React.createRef<KtDialog<Values>>();

  private fill = (values: GivenValues<Values>): void => {
    this.dialog.current?.setRelationValues(values);
    this.hold({ ...this.latest, ...entriesOf(values, this.fieldsFor(this.latest)) });
  };

  private fieldsFor(held: Partial<Values>): FormField<Values>[] {
    return this.props.fields(held, this.fill);
  }

  override state = { held: entriesOf(this.props.values, this.fieldsFor({})) };
  /** Answers come later than the drawing that asked for them. */
  private latest = this.state.held;

  private hold(held: Partial<Values>): void {
    this.latest = held;
    this.setState({ held });
  }

  private change = (changed: FormChange<Values>): void => {
    const { name } = changed.item;
    const entry = changed.itemValues[name];
    this.hold(changed.itemValues);
    const fill = (following: GivenValues<Values>): void => {
      if (this.latest[name] === entry) this.fill(following);
    };
    const followed = async (): Promise<void> => this.props.follow?.(changed, fill, () => this.latest);
    followed().catch(unit.Toast.show);
  };

  override render(): React.ReactNode {
    const { title, values, below, onSubmit, close } = this.props;
    const { held } = this.state;
    return (
      <KtDialog<Values>
        ref={this.dialog}
        opened
        title={title}
        list={this.fieldsFor(held)}
        values={values}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      >
        {below?.(held)}
      </KtDialog>
    );
  }
}

import React from 'react';
import { fromValue, isKept } from '@/components/form/entries';
import type { FormEntry, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import type { Asked } from './ask';

interface Props<Values extends object> extends Asked<Values> {
  title: string;
  /** The rows, by what the form holds. `fill` sets some, once a code was read for example. */
  fields: (held: Partial<Values>, fill: (values: GivenValues<Values>) => void) => FormField<Values>[];
  values?: GivenValues<Values>;
  /**
   * Hears of every change, not of what was merely chosen again. `fill` sets rows that follow from it, unless that row has
   * changed by then; `latest` has what stands there.
   */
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
  /** Rows whose choice could not be followed: chosen again, it is followed once more. */
  private failed = new Set<keyof Values>();

  private hold(held: Partial<Values>): void {
    this.latest = held;
    this.setState({ held });
  }

  private change = (changed: FormChange<Values>): void => {
    const { name } = changed.item;
    const entry = changed.itemValues[name] as FormEntry;
    const field = this.fieldsFor(this.latest).find((each) => each.name === name);
    const stands = (): boolean => isKept(field, this.latest[name] as FormEntry, entry);
    const wasChosen = stands();
    const hasFailed = this.failed.delete(name);
    this.hold(changed.itemValues);
    // What follows from it stands there, too, and may have been changed since.
    if (wasChosen && !hasFailed) return;
    const fill = (following: GivenValues<Values>): void => {
      if (stands()) this.fill(following);
    };
    const followed = async (): Promise<void> => this.props.follow?.(changed, fill, () => this.latest);
    followed().catch((fault) => {
      this.failed.add(name);
      unit.Toast.show(fault);
    });
  };

  override render(): React.ReactNode {
    const { title, values, below, onSubmit, close } = this.props;
    const { held } = this.state;
    return (
      <KtDialog<Values>
        holds={false}
        ref={this.dialog}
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

import React from 'react';
import { startOf } from '@/components/form/FormEntries';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from './ask';

interface Props<Values extends object> extends Asked<Values> {
  title: string;
  /** The rows, by what the form holds. `fill` sets some, once a code was read for example. */
  fields: (held: Partial<Values>, fill: (values: GivenValues<Values>) => void) => FormField<Values>[];
  values?: GivenValues<Values>;
  /** Draws what stands below the rows: a map of the address that was entered, for example. */
  below?: (held: Partial<Values>) => React.ReactNode;
}

/** A form in which some rows depend on others. */
export class LinkedForm<Values extends object> extends React.Component<Props<Values>, { held: Partial<Values> }> {
  private dialog = React.createRef<KtDialog<Values>>();

  private fill = (values: GivenValues<Values>): void => {
    this.dialog.current?.setRelationValues(values);
    this.setState(({ held }) => ({ held: { ...held, ...startOf(() => this.fieldsFor(held), values) } }));
  };

  private fieldsFor(held: Partial<Values>): FormField<Values>[] {
    return this.props.fields(held, this.fill);
  }

  override state = { held: startOf<Partial<Values>>((held) => this.fieldsFor(held), this.props.values) };

  private hold = (held: Values): void => this.setState({ held });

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
        onChange={({ itemValues }) => this.hold(itemValues)}
        onFill={this.hold}
        onSubmit={onSubmit}
        close={close}
      >
        {below?.(held)}
      </KtDialog>
    );
  }
}

import React from 'react';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { EnteredLine } from './EnteredLine';

interface Props<Line> {
  fields: FormField[];
  /** The row that names the location. Without one, nothing has been entered yet. */
  placeName: string;
  /** Lines that are there from before. */
  selected?: Line[];
  /** Hands on the lines with what the form holds, or tells the user why that cannot be. */
  add: (values: FormValues, lines: Line[], take: (lines: Line[]) => void) => void;
  onChange?: (change: FormChange, lines: Line[]) => void;
  titleOf: (index: number) => string | undefined;
  describe: (line: Line) => { label: string; value?: string | number }[];
}

/** A form that is filled in again and again. Every entry becomes a line below it. */
export class LinesForm<Line> extends React.Component<Props<Line>, { lines: Line[] }> {
  override state = { lines: this.props.selected ?? [] };
  form: KtDialogPageList | null = null;
  /** The form's values as long as the user has changed none. */
  private untouched?: FormValues;

  /** Replaces what the form holds. */
  fill = (values?: FormValues): void => {
    this.form?.setValues(values);
    this.untouched = this.form?.getValues();
  };

  private modalListAdd = (values: FormValues): void =>
    this.props.add(values, this.state.lines, (lines) => this.setState({ lines }, () => this.fill()));

  private modalListDel = (index: number): void =>
    this.setState(({ lines }) => ({ lines: lines.filter((_line, place) => place !== index) }));

  /** Hands the lines over. What was entered and not added yet counts, too. */
  submit = (callback: (lines: Line[]) => void): void => {
    const values = this.form?.getValues() ?? {};
    const { lines } = this.state;
    if (values === this.untouched || !values[this.props.placeName]?.value?.length) callback(lines);
    else this.form?.onSubmit((entered) => this.props.add(entered, lines, callback));
  };

  override render(): React.ReactNode {
    const { fields, onChange, titleOf, describe } = this.props;
    const { lines } = this.state;
    return (
      <>
        <KtDialogPageList
          ref={(form) => void (this.form = form)}
          list={fields}
          onChange={(change) => onChange?.(change, this.state.lines)}
        />
        <KtAddBtn onPress={() => this.form?.onSubmit(this.modalListAdd)} />
        {lines.map((line, index) => (
          <EnteredLine key={index} title={titleOf(index)} facts={describe(line)} onDelete={() => this.modalListDel(index)} />
        ))}
      </>
    );
  }
}

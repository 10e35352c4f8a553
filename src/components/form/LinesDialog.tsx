import React from 'react';
import { StyleSheet } from 'react-native';
import type { FormField } from './formField';
import { KtDialog } from './KtDialog';
import { type FormChange, type GivenValues, KtDialogPageList } from './KtDialogPageList';
import { LinesForm, type LinesFormProps } from './LinesForm';

/** What a dialog of lines has been told so far. */
export interface Entered<Head, Line> {
  head: Head;
  lines: Line[];
}

interface State<Head, Line, Values> extends Entered<Head, Line> {
  begun: Partial<Values>;
}

interface Props<Head extends object, Line, Values extends object>
  extends React.PropsWithChildren, Pick<LinesFormProps<Line, Values>, 'describe' | 'titleOf' | 'renderLines'> {
  title: string;
  /** Rows about all lines. Some of them may be settled as soon as there is a line. */
  head: (entered: Entered<Head, Line>) => FormField<Head>[];
  /** Rows of the head that are emptied when the one changes on which they depend. */
  dependents?: { [Name in keyof Head]?: (keyof Head & string)[] };
  /** Hears of every change of the head, to look up what belongs to it. */
  onHead?: (change: FormChange<Head>, form: KtDialogPageList<Head>) => void;
  /** Rows about all lines that stand below them. */
  foot?: FormField<Head>[];
  /** Rows of which each line is made. What was entered in them so far stands in `begun`. */
  fields: (entered: State<Head, Line, Values>) => FormField<Values>[];
  onChange?: (change: FormChange<Values>, form: KtDialogPageList<Values>) => void;
  /** The lines with one more, or with one that grew. Throws what is wrong with it. */
  add: (lines: Line[], values: Values, head: Head) => Line[];
  /** What is there from before. */
  given?: { head: GivenValues<Head>; lines?: Line[] };
  /** Refuses an answer without lines. Nothing: it may have none. */
  refusal?: string;
  /** Throws what is wrong with it. */
  onSubmit: (entered: Entered<Head, Line>) => void;
  close: () => void;
}

/** Lines that are entered one after the other, below what is said about all of them. */
export class LinesDialog<Head extends object, Line, Values extends object> extends React.Component<
  Props<Head, Line, Values>,
  State<Head, Line, Values>
> {
  override state: State<Head, Line, Values> = {
    head: (this.props.given?.head ?? {}) as Head,
    lines: this.props.given?.lines ?? [],
    begun: {},
  };
  private form: KtDialogPageList<Head> | null = null;
  private footForm: KtDialogPageList<Head> | null = null;
  private lines: LinesForm<Line, Values> | null = null;

  /** A line that was begun was meant for what stood in the head before. */
  private changeHead = (change: FormChange<Head>): void => {
    const { dependents, onHead } = this.props;
    const { form } = this;
    if (!form) return;
    const emptied = dependents?.[change.item.name] ?? [];
    if (emptied.length) form.clearValues(emptied);
    this.setState({ head: form.getValues(), begun: {} }, () => this.lines?.fill());
    onHead?.(change, form);
  };

  private changeLine = (change: FormChange<Values>): void => {
    this.setState({ begun: change.itemValues });
    if (this.lines?.form) this.props.onChange?.(change, this.lines.form);
  };

  private submit = (): void =>
    this.form?.onSubmit((head) => {
      if (this.footForm?.requiredForm()) return;
      this.lines?.submit((lines) => {
        const { refusal, onSubmit } = this.props;
        if (refusal && !lines.length) throw refusal;
        onSubmit({ head: { ...head, ...this.footForm?.getValues() }, lines });
      });
    });

  override render(): React.ReactNode {
    const { title, head, foot, fields, add, given, describe, titleOf, renderLines, children, close } = this.props;
    return (
      <KtDialog opened title={title} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Head>
          ref={(form) => void (this.form = form)}
          list={head(this.state)}
          itemValue={given?.head}
          onChange={this.changeHead}
        />
        <LinesForm<Line, Values>
          ref={(lines) => void (this.lines = lines)}
          fields={fields(this.state)}
          selected={given?.lines}
          isReady={() => !this.form?.requiredForm()}
          add={(values, lines, take) => take(add(lines, values, this.form?.getValues() ?? this.state.head))}
          onChange={this.changeLine}
          onLines={(lines) => this.setState({ lines, begun: {} })}
          {...{ describe, titleOf, renderLines }}
        />
        {foot && (
          <KtDialogPageList<Head> ref={(form) => void (this.footForm = form)} list={foot} itemValue={given?.head} style={styles.foot} />
        )}
        {children}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ foot: { marginTop: 8 } });

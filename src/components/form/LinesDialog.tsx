import React from 'react';
import { StyleSheet } from 'react-native';
import { unit } from '@/core/unit';
import { fromValue } from './entries';
import type { FormField, GivenValues } from './formField';
import { KtDialog } from './KtDialog';
import { type FormChange, KtDialogPageList } from './KtDialogPageList';
import { LinesForm, type LinesFormProps, telling } from './LinesForm';

/** What a dialog of lines has been told so far. */
export interface Entered<Head, Line> {
  head: Head;
  lines: Line[];
}

/** The same, and what stands in the rows of the next line. */
interface Begun<Head, Line, Values> extends Entered<Head, Line> {
  begun: Partial<Values>;
}

interface Props<Head extends object, Line, Values extends object>
  extends React.PropsWithChildren, Pick<LinesFormProps<Line, Values>, 'valuesFor' | 'describe' | 'titleOf' | 'renderLines'> {
  title: string;
  /** Rows about all lines. Some of them may be settled as soon as there is a line. */
  head: (entered: Entered<Head, Line>) => FormField<Head>[];
  /** Hears of every change of the head. */
  onHead?: (change: FormChange<Head>) => void;
  /** Rows of the head on which a line depends that was begun: it is emptied with them. All of them, if none are named. */
  decisive?: (keyof Head & string)[];
  /** Rows about all lines that stand below them. */
  foot?: FormField<Head>[];
  /** False: what the head says is all, and there are no lines. */
  hasLines?: (head: Head) => boolean;
  /** Rows of which each line is made. */
  fields: (entered: Begun<Head, Line, Values>) => FormField<Values>[];
  onChange?: (change: FormChange<Values>, form: KtDialogPageList<Values>, entered: Entered<Head, Line>) => void;
  /** What the next line may be, by what was looked up: it replaces what the form of lines holds. */
  proposed?: GivenValues<Values>;
  /** The lines with one more, or with one that grew; the same ones when it is there already. Throws what is wrong with it. */
  add: (lines: Line[], values: Values, head: Head) => Line[];
  /** What the user is told then. */
  repeated?: string;
  /** What is there from before. */
  given?: { head: GivenValues<Head>; lines?: Line[] };
  /** Refuses an answer without lines. Nothing: it may have none. */
  refusal?: string;
  /** Throws what is wrong with it. */
  onSubmit: (entered: Entered<Head, Line>) => void;
  close: () => void;
}

/** The head as its form will hold it. Which rows it has may depend on what stands there, so a plain value counts as chosen until its row is known. */
function startOf<Head extends object, Line>({ head, given }: Pick<Props<Head, Line, never>, 'head' | 'given'>): Entered<Head, Line> {
  const lines = given?.lines ?? [];
  const values = Object.entries(given?.head ?? {});
  const chosen = values.map(([name, value]) => [name, fromValue({ type: 'text', name }, value)]);
  const rows = head({ head: Object.fromEntries(chosen) as Head, lines });
  const rowOf = (name: string): FormField<Head> | undefined => rows.find((row) => row.name === name);
  const entries = values.map(([name, value]) => [name, fromValue(rowOf(name), value)]);
  return { head: Object.fromEntries(entries) as Head, lines };
}

/** Lines that are entered one after the other, below what is said about all of them. */
export class LinesDialog<Head extends object, Line, Values extends object> extends React.Component<
  Props<Head, Line, Values>,
  Entered<Head, Line>
> {
  override state: Entered<Head, Line> = startOf(this.props);
  private form: KtDialogPageList<Head> | null = null;
  private footForm: KtDialogPageList<Head> | null = null;
  private lines: LinesForm<Line, Values> | null = null;

  override componentDidUpdate({ proposed }: Props<Head, Line, Values>): void {
    if (proposed !== this.props.proposed) this.lines?.fill(this.props.proposed);
  }

  /** A line that was begun was meant for what stood in the head before. */
  private changeHead = (change: FormChange<Head>): void => {
    const { decisive, onHead } = this.props;
    const isDecisive = decisive?.includes(change.item.name) ?? true;
    this.setState({ head: change.itemValues }, () => isDecisive && this.lines?.fill(this.props.valuesFor?.(this.state.lines)));
    onHead?.(change);
  };

  /** Sets rows of the head: what was read from a code, for example. */
  fillHead = (values: GivenValues<Head>): void => {
    this.form?.setRelationValues(values);
    if (this.form) this.setState({ head: this.form.getValues() });
  };

  private add: LinesFormProps<Line, Values>['add'] = (values, lines, take) => {
    const added = this.props.add(lines, values, this.form?.getValues() ?? this.state.head);
    if (added !== lines) {
      take(added);
      return;
    }
    // It would keep the others from being submitted.
    this.lines?.fill(this.props.valuesFor?.(lines));
    throw this.props.repeated ?? '请勿添加重复数据';
  };

  private changeLine = (change: FormChange<Values>): void => {
    if (this.lines?.form) this.props.onChange?.(change, this.lines.form, this.state);
  };

  private submit = (): void =>
    this.form?.onSubmit((head) => {
      if (this.footForm?.requiredForm()) return;
      const { refusal, onSubmit } = this.props;
      if (!this.lines) {
        telling(() => onSubmit({ head: this.withFoot(head), lines: [] }));
        return;
      }
      this.lines.submit((lines) => {
        if (refusal && !lines.length) throw refusal;
        onSubmit({ head: this.withFoot(head), lines });
      }, Boolean(refusal));
    });

  /** Both forms were given all that was there before: what the lower one holds counts for its own rows alone. */
  private withFoot(head: Head): Head {
    const below = this.footForm?.getValues();
    return { ...head, ...Object.fromEntries((this.props.foot ?? []).map(({ name }) => [name, below?.[name]])) };
  }

  override render(): React.ReactNode {
    const { title, head, foot, hasLines, fields, given, describe, titleOf, renderLines, children, close } = this.props;
    // There may be no form of lines that answers for them.
    const holds = (): boolean => !unit.isEqual(this.state.lines, given?.lines ?? []);
    return (
      <KtDialog title={title} holds={holds} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Head>
          ref={(form) => void (this.form = form)}
          list={head(this.state)}
          itemValue={given?.head}
          onChange={this.changeHead}
          onFill={(filled) => this.setState({ head: filled })}
        />
        {(hasLines?.(this.state.head) ?? true) && (
          <LinesForm<Line, Values>
            ref={(lines) => void (this.lines = lines)}
            fields={(_lines, begun) => fields({ ...this.state, begun })}
            selected={this.state.lines}
            valuesFor={this.props.valuesFor}
            isReady={() => !this.form?.requiredForm()}
            add={this.add}
            onChange={this.changeLine}
            onLines={(lines) => this.setState({ lines })}
            describe={describe}
            titleOf={titleOf}
            renderLines={renderLines}
          />
        )}
        {foot && (
          <KtDialogPageList<Head> ref={(form) => void (this.footForm = form)} list={foot} itemValue={given?.head} style={styles.foot} />
        )}
        {children}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({ foot: { marginTop: 8 } });

import React from 'react';
import { StyleSheet } from 'react-native';
import { unit } from '@/core/unit';
import { FormEntries } from './FormEntries';
import type { Choice } from '../picker/choice';
import type { FormEntry, FormField, GivenValues } from './formField';
import { KtDialog } from './KtDialog';
import { changeOf, type FormChange, KtDialogPageList } from './KtDialogPageList';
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
  /** Hears of every change of the head, beside the line that was begun. */
  onHead?: (change: FormChange<Head>, begun?: KtDialogPageList<Values> | null) => void;
  /** Rows of the head on which a line depends that was begun: it is emptied with them. */
  decisive?: (keyof Head & string)[];
  /** Throws what is wrong with the head. It is asked first: a line may settle the head, and one that was begun stays until it is right. */
  checkHead?: (head: Head) => void;
  /** Rows about all lines that stand below them. */
  foot?: FormField<Head>[];
  /** False: what the head says is all, and there are no lines. */
  hasLines?: (head: Head) => boolean;
  /** Rows of which each line is made. */
  fields: (entered: Begun<Head, Line, Values>) => FormField<Values>[];
  /** What the next line may be, by what was looked up: it replaces what the form of lines holds, but for what was typed. */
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

/** Lines that are entered one after the other, below what is said about all of them. */
export class LinesDialog<Head extends object, Line, Values extends object> extends React.Component<
  Props<Head, Line, Values>,
  { lines: Line[] }
> {
  override state = { lines: this.props.given?.lines ?? [] };
  private head = new FormEntries<Head>(
    {
      rows: (head) => this.props.head({ head, lines: this.state.lines }),
      draw: () => this.forceUpdate(),
      onEnter: (row, entry, before) => this.changeHead(changeOf(this.head.values, row, entry), before),
    },
    this.props.given?.head,
  );
  private form: KtDialogPageList<Head> | null = null;
  private footForm: KtDialogPageList<Head> | null = null;
  private lines: LinesForm<Line, Values> | null = null;

  override componentDidUpdate({ proposed }: Props<Head, Line, Values>): void {
    if (proposed !== this.props.proposed) this.lines?.beginAnew(this.props.proposed);
  }

  override componentWillUnmount(): void {
    this.head.stop();
  }

  get entered(): Entered<Head, Line> {
    return { head: this.head.values, lines: this.state.lines };
  }

  /** A line that was begun was meant for what stood in the head before. What was typed before the first choice is meant for that one. */
  private changeHead = (change: FormChange<Head>, before: FormEntry): void => {
    const { decisive, onHead } = this.props;
    const begin = (before as Choice | undefined)?.label ? this.lines?.fill : this.lines?.beginAnew;
    if (decisive?.includes(change.item.name)) this.forceUpdate(() => begin?.(this.props.valuesFor?.(this.state.lines)));
    onHead?.(change, this.lines?.form);
  };

  /** Sets rows of the head: what was read from a code, for example. */
  fillHead = (values: GivenValues<Head>): void => this.head.set(values);

  private add: LinesFormProps<Line, Values>['add'] = (values, lines, take) => {
    const added = this.props.add(lines, values, this.head.values);
    if (added === lines) throw this.props.repeated ?? '请勿添加重复数据';
    take(added);
  };

  private isReady = (): boolean => {
    if (this.form?.requiredForm()) return false;
    try {
      this.props.checkHead?.(this.head.values);
      return true;
    } catch (fault) {
      unit.Toast.show(fault);
      return false;
    }
  };

  private submit = (): void =>
    this.form?.onSubmit((head) => {
      if (this.footForm?.requiredForm() || !this.isReady()) return;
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
    const below = this.footForm?.values;
    return { ...head, ...Object.fromEntries((this.props.foot ?? []).map(({ name }) => [name, below?.[name]])) };
  }

  override render(): React.ReactNode {
    const { title, foot, hasLines, fields, given, describe, titleOf, renderLines, children, close } = this.props;
    // There may be no form of lines that answers for them.
    const holds = (): boolean => !unit.isEqual(this.state.lines, given?.lines ?? []);
    return (
      <KtDialog title={title} holds={holds} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Head> ref={(form) => void (this.form = form)} entries={this.head} />
        {(hasLines?.(this.head.values) ?? true) && (
          <LinesForm<Line, Values>
            ref={(lines) => void (this.lines = lines)}
            fields={(_lines, begun) => fields({ ...this.entered, begun })}
            selected={this.state.lines}
            valuesFor={this.props.valuesFor}
            isReady={this.isReady}
            add={this.add}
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

import React from 'react';
import { StyleSheet } from 'react-native';
import { unit } from '@/core/unit';
import { plainValue } from './entries';
import { FormEntries } from './FormEntries';
import type { Choice } from '../picker/choice';
import type { FormEntry, FormField, GivenValues } from './formField';
import { KtDialog } from './KtDialog';
import { changeOf, type FormChange, KtDialogPageList } from './KtDialogPageList';
import { LinesForm, type LinesFormProps, telling } from './LinesForm';

/** What the user has entered in a dialog of lines so far. */
export interface Entered<Head, Line> {
  head: Head;
  lines: Line[];
}

/** Also holds the entries of the next line. */
interface Begun<Head, Line, Values> extends Entered<Head, Line> {
  begun: Partial<Values>;
}

interface Props<Head extends object, Line, Values extends object>
  extends React.PropsWithChildren, Pick<LinesFormProps<Line, Values>, 'valuesFor' | 'describe' | 'titleOf' | 'renderLines'> {
  title: string;
  /** Rows above the lines, about all of them. Some may be locked once there is a line. */
  head: (entered: Entered<Head, Line>) => FormField<Head>[];
  /** Called after every change of the head. `begun` is the form of the next line. */
  onHead?: (change: FormChange<Head>, begun?: KtDialogPageList<Values> | null) => void;
  /** Rows of the head that a line depends on. Another choice there empties the line that was begun. */
  decisive?: (keyof Head & string)[];
  /** Throws what is wrong with the head. Called before a line is added: a line that was begun stays until the head is right. */
  checkHead?: (head: Head) => void;
  /** Rows about all lines that stand below them. */
  foot?: FormField<Head>[];
  /** False if this head needs no lines. */
  hasLines?: (head: Head) => boolean;
  /** Rows of which each line is made. */
  fields: (entered: Begun<Head, Line, Values>) => FormField<Values>[];
  /** Values for the next line that were looked up. They replace the entries of its form, except typed texts. */
  proposed?: GivenValues<Values>;
  /** Returns the lines with the new one, added or merged; the same array if it is there already. Throws what is wrong with it. */
  add: (lines: Line[], values: Values, head: Head) => Line[];
  /** The message if a line is there already. */
  repeated?: string;
  /** The head and the lines to begin with. */
  given?: { head: GivenValues<Head>; lines?: Line[] };
  /** The message if there are no lines. Undefined if none are needed. */
  refusal?: string;
  /** Throws what is wrong with the head or the lines. */
  onSubmit: (entered: Entered<Head, Line>) => void;
  close: () => void;
}

/** Lines that are entered one after the other, below the rows about all of them. */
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
  /** The choices in the head for which the line was begun. */
  private above = this.readAbove();
  /** What brings back the lines that were begun below other choices. */
  private begun = new Map<string, (() => void) | undefined>();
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

  private get hasLines(): boolean {
    return this.props.hasLines?.(this.head.values) ?? true;
  }

  private readAbove(): string {
    const entries = (this.props.decisive ?? []).map((name) => this.head.values[name] as Choice | undefined);
    return entries.map((entry) => `${entry?.label} ${String(plainValue(entry))}`).join('|');
  }

  private changeHead = (change: FormChange<Head>, before: FormEntry): void => {
    const { decisive, onHead } = this.props;
    if (decisive?.includes(change.item.name)) this.changeLine(!(before as Choice | undefined)?.label);
    onHead?.(change, this.lines?.form);
  };

  /**
   * Another choice in the head empties the line that was begun for the old one. Who comes back to that goes on with its line. After the
   * first choice, typed texts stay.
   */
  private changeLine(isFirst: boolean): void {
    const above = this.readAbove();
    // A choice that came back with the one above it changes nothing more.
    if (above === this.above) return;
    this.begun.set(this.above, this.lines?.keep());
    this.above = above;
    const begin = isFirst ? this.lines?.beginAnew : this.lines?.fill;
    const goOn = isFirst ? undefined : this.begun.get(above);
    this.forceUpdate(() => {
      begin?.(this.props.valuesFor?.(this.state.lines));
      goOn?.();
    });
  }

  /** Sets rows of the head: what was read from a code, for example. */
  fillHead = (values: GivenValues<Head>): void => this.head.set(values);

  /** Proposes rows of the line that was begun. What the user has entered there stays. */
  proposeLine = (values: GivenValues<Values>): void => this.lines?.form?.propose(values);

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
      if (!this.hasLines) {
        telling(() => onSubmit({ head: this.withFoot(head), lines: [] }));
        return;
      }
      this.lines?.submit((lines) => {
        if (refusal && !lines.length) throw refusal;
        onSubmit({ head: this.withFoot(head), lines });
      }, Boolean(refusal));
    });

  /** Adds the entries of the foot, but only those of its own rows: both forms were given the values of all rows. */
  private withFoot(head: Head): Head {
    const below = this.footForm?.values;
    return { ...head, ...Object.fromEntries((this.props.foot ?? []).map(({ name }) => [name, below?.[name]])) };
  }

  override render(): React.ReactNode {
    const { title, foot, fields, given, describe, titleOf, renderLines, children, close } = this.props;
    // The form of lines also reports unsaved lines, but it isn't always shown.
    const holds = (): boolean => !unit.isEqual(this.state.lines, given?.lines ?? []);
    return (
      <KtDialog title={title} holds={holds} close={close} onSubmit={this.submit}>
        <KtDialogPageList<Head> ref={(form) => void (this.form = form)} entries={this.head} />
        <LinesForm<Line, Values>
          ref={(lines) => void (this.lines = lines)}
          isShown={this.hasLines}
          fields={(_lines, begun) => fields({ ...this.entered, begun })}
          selected={this.state.lines}
          valuesFor={this.props.valuesFor}
          isReady={this.isReady}
          add={this.add}
          onChange={() => void (this.above = this.readAbove())}
          onLines={(lines) => this.setState({ lines })}
          describe={describe}
          titleOf={titleOf}
          renderLines={renderLines}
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

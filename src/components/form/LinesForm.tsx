import React from 'react';
import { unit } from '@/core/unit';
import type { Choice } from '../picker/choice';
import { EnteredLine, type LineFact } from './EnteredLine';
import { isFilled, isTypedInto, toEntry } from './entries';
import { FormEntries } from './FormEntries';
import { type FormEntry, type FormField, type FormValues, settingsOf, type GivenValues } from './formField';
import { KtAddBtn } from './KtAddBtn';
import { isEntered, isUnsaved } from './judged';
import { changeOf, type FormChange, KtDialogPageList } from './KtDialogPageList';
import { askToAdd, settleLine } from './settleLine';
import { Unsaved } from './Unsaved';

export interface LinesFormProps<Line, Values> {
  /** False while no lines are needed. What was entered is kept. */
  isShown?: boolean;
  /** They may depend on the lines, and on what the form holds. */
  fields: FormField<Values>[] | ((lines: Line[], held: Partial<Values>) => FormField<Values>[]);
  /** What the form proposes for the next line: at first, and after each change of the lines. */
  valuesFor?: (lines: Line[]) => GivenValues<Values>;
  /** What the form begins with, if that differs from `valuesFor`. */
  begun?: GivenValues<Values>;
  /** The lines to begin with. */
  selected?: Line[];
  /** Calls `take` with the lines and the new one, made of `values`. Throws the reason for the user if the line is refused. */
  add: (values: Values, lines: Line[], take: (lines: Line[]) => void) => void;
  /** Whether everything that the lines depend on is filled in. Tells the user what is missing. */
  isReady?: () => boolean;
  onChange?: (change: FormChange<Values>, lines: Line[]) => void;
  /** Called after every change of the lines. */
  onLines?: (lines: Line[]) => void;
  titleOf?: (index: number) => string | undefined;
  describe?: (line: Line) => LineFact[];
  /** Draws the lines in another way. `replace` takes all lines after one of them was edited in place. */
  renderLines?: (lines: Line[], remove: (index: number) => void, replace: (lines: Line[]) => void) => React.ReactNode;
}

interface EnteredLinesProps<Line> extends Pick<LinesFormProps<Line, never>, 'titleOf' | 'describe' | 'renderLines'> {
  lines: Line[];
  remove: (index: number) => void;
  replace: (lines: Line[]) => void;
}

/** The lines so far. Typing in the form above doesn't draw them again. */
class EnteredLines<Line> extends React.PureComponent<EnteredLinesProps<Line>> {
  override render(): React.ReactNode {
    const { lines, remove, replace, titleOf, describe, renderLines } = this.props;
    const renderLine = (line: Line, index: number): React.ReactNode => (
      <EnteredLine key={index} title={titleOf?.(index)} facts={describe?.(line) ?? []} onDelete={() => remove(index)} />
    );
    return renderLines?.(lines, remove, replace) ?? lines.map(renderLine);
  }
}

/** Whether a line says all that `made` says. It may say more: it was merged with others, or comes from the server. */
const says = (line: unknown, made: unknown): boolean => {
  if (Array.isArray(made)) return made.every((each) => [line].flat().some((other) => says(other, each)));
  if (!(made instanceof Object)) return made === undefined || String(line) === String(made);
  return Object.entries(made).every(([name, fact]) => says((line as Record<string, unknown> | undefined)?.[name], fact));
};

/** Runs a rule that throws what is wrong, and tells the user. */
export function telling(rule: () => void): void {
  try {
    rule();
  } catch (fault) {
    unit.Toast.show(fault);
  }
}

/** A form that is filled in again and again. Each time, its entries become a line below it. */
export class LinesForm<Line, Values extends object = FormValues> extends React.Component<LinesFormProps<Line, Values>, { lines: Line[] }> {
  override state = { lines: this.props.selected ?? [] };
  form: KtDialogPageList<Values> | null = null;
  private given = this.state.lines;
  private hadLines = this.state.lines.length > 0;
  /** Choices that were refused for the present lines, but aren't among them. */
  private refused?: Values;
  private entries = new FormEntries<Values>(
    {
      rows: (held) => {
        const { fields } = this.props;
        return typeof fields === 'function' ? fields(this.state.lines, held) : fields;
      },
      draw: () => this.forceUpdate(),
      onEnter: (row, entry) => this.props.onChange?.(changeOf(this.entries.values, row, entry), this.state.lines),
    },
    this.props.begun ?? this.props.valuesFor?.(this.state.lines),
  );

  override componentDidUpdate(_props: LinesFormProps<Line, Values>, { lines }: { lines: Line[] }): void {
    if (this.state.lines.length) this.hadLines = true;
    if (lines === this.state.lines) return;
    this.refused = undefined;
    this.props.onLines?.(this.state.lines);
  }

  override componentWillUnmount(): void {
    this.entries.stop();
  }

  /** Replaces what the form holds. What is proposed after another choice counts as a line, also if all others were taken out before. */
  fill = (values?: GivenValues<Values>): void => {
    this.hadLines = this.state.lines.length > 0;
    this.entries.replace(values);
  };

  /** Gives what brings the line back that was begun, if one was. */
  keep = (): (() => void) | undefined => (isEntered(this.entries) ? this.entries.keep() : undefined);

  /** Replaces what the form holds, except typed texts. */
  beginAnew = (values?: GivenValues<Values>): void => this.entries.beginAnew(values);

  private addLine = (values: Values): void =>
    telling(() =>
      this.props.add(values, this.state.lines, (lines) => this.setState({ lines }, () => this.fill(this.props.valuesFor?.(lines)))),
    );

  private begin = (): void => {
    if (this.props.isReady?.() ?? true) this.form?.onSubmit(this.addLine);
  };

  private removeLine = (index: number): void =>
    this.setState(
      ({ lines }) => ({ lines: lines.filter((_line, place) => place !== index) }),
      () => this.proposeAgain(),
    );

  private replace = (lines: Line[]): void => this.setState({ lines }, () => this.proposeAgain());

  /** What the form proposed depends on the lines. What the user has entered since stays. */
  private proposeAgain(): void {
    this.entries.propose(this.props.valuesFor?.(this.state.lines) ?? {});
  }

  /** Lines were added or changed. */
  private isUnsaved = (): boolean => !unit.isEqual(this.state.lines, this.given);

  /**
   * Hands the lines over, with a line that was begun if it counts. `callback` throws what is wrong with them. If there never was a line,
   * what the form proposes counts as one. With `refusesNone` it doesn't: the user has to enter a line.
   */
  submit = (callback: (lines: Line[]) => void, refusesNone = false): void => {
    const isFirst = !this.state.lines.length;
    const add = (): void => this.form?.onSubmit((entered) => this.addLast(entered, callback));
    const leave = (): void => {
      // Whoever has emptied what was proposed for the only line reads which row that is.
      const isEmptied = refusesNone && isFirst && isUnsaved(this.entries);
      if (!isEmptied || !this.form?.requiredForm()) telling(() => callback(this.state.lines));
    };
    if (unit.isEqual(this.refused, this.entries.values)) askToAdd(add, leave);
    else if (isEntered(this.entries) || !(this.hadLines || refusesNone)) settleLine(this.form, isFirst, add, leave);
    else leave();
  };

  /** Adds a line that was begun, if it counts, and hands on the lines. The dialog stays open. */
  settle = (callback: (lines: Line[]) => void): void =>
    this.submit((lines) => {
      if (lines === this.state.lines) callback(lines);
      else
        this.setState({ lines }, () => {
          this.fill(this.props.valuesFor?.(lines));
          callback(lines);
        });
    });

  private addLast(entered: Values, callback: (lines: Line[]) => void): void {
    const { lines } = this.state;
    let isTaken = false;
    const take = (added: Line[]): void => {
      isTaken = true;
      callback(added);
    };
    telling(() => {
      try {
        this.props.add(entered, lines, take);
      } catch (fault) {
        // If nothing was typed, there may be nothing to correct, and the refused line would block the others.
        const isChosen = this.entries.rows.every((field) => !isTypedInto(field) && isFilled(field, entered[field.name] as FormEntry));
        if (isChosen && !isTaken) this.leaveAddable(entered, lines);
        // What was begun stands above all lines.
        if (!isTaken) this.form?.reveal(this.entries.rows.find(isTypedInto));
        throw fault;
      }
    });
  }

  /**
   * If several goods were chosen at once, keeps those that can be added without the others. What is listed just as it was chosen goes. All
   * else stays: it was meant to change something, and the next submission asks about it.
   */
  private leaveAddable(entered: Values, lines: Line[]): void {
    // Several days are one choice: whoever isn't refused is meant for all of them.
    const row = this.entries.rows.find((field) => field.type !== 'daterange' && settingsOf(field).multiple);
    const chosen: unknown[] = [(row && (entered[row.name] as Choice | undefined)?.value) ?? []].flat();
    const holding = (choices: unknown[]): Values => ({ ...entered, ...(row && { [row.name]: toEntry(row, choices) }) });
    const isAddable = (choice: unknown): boolean => {
      let isTaken = false;
      try {
        this.props.add(holding([choice]), lines, () => void (isTaken = true));
      } catch {
        return false;
      }
      return isTaken;
    };
    const left = chosen.length > 1 ? chosen.filter(isAddable) : [];
    const isSplit = left.length > 0 && left.length < chosen.length;
    if (!isSplit && this.isListed(entered, lines)) {
      this.fill(this.props.valuesFor?.(lines));
      return;
    }
    // What the form had proposed belongs to the choice by now: it stays when a line is taken out.
    this.fill();
    this.entries.set(isSplit ? holding(left) : entered, 'chosen');
    if (!isSplit) this.refused = this.entries.values;
  }

  /** Whether the lines hold all that this entry would make by itself. */
  private isListed(entered: Values, lines: Line[]): boolean {
    let made: Line[] = [];
    try {
      this.props.add(entered, [], (alone) => void (made = alone));
    } catch {
      return false;
    }
    return made.every((line) => lines.some((other) => says(other, line)));
  }

  override render(): React.ReactNode {
    const { isShown = true, titleOf, describe, renderLines } = this.props;
    if (!isShown) return null;
    return (
      <>
        <KtDialogPageList<Values> ref={(form) => void (this.form = form)} entries={this.entries} />
        <Unsaved holds={this.isUnsaved} />
        <KtAddBtn onPress={this.begin} />
        <EnteredLines
          lines={this.state.lines}
          remove={this.removeLine}
          replace={this.replace}
          titleOf={titleOf}
          describe={describe}
          renderLines={renderLines}
        />
      </>
    );
  }
}

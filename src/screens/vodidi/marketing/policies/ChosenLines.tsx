import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { FormField } from '@/components/form/formField';
import { LinesForm } from '@/components/form/LinesForm';
import { LinesTable } from '@/components/form/LinesTable';
import { addChosen, type ChoiceForm, GROUP, kindOf, noneChosen, type Side } from './sides';
import { chosenPicker, kindItems } from './pickers';

interface Props<Line> {
  side: Side<Line>;
  given: Line[];
}

interface State {
  /** The number of lines, or 0 after one was removed. The kind is locked unless it is 0. */
  settled: number;
}

/** The products or customers of a policy: one group, or several single ones. */
export class ChosenLines<Line extends object> extends React.Component<Props<Line>, State> {
  override state: State = { settled: this.props.given.length };
  private form: LinesForm<Line, ChoiceForm> | null = null;
  private count = this.props.given.length;

  private fields = (_lines: Line[], held: Partial<ChoiceForm>): FormField<ChoiceForm>[] => {
    const { noun } = this.props.side;
    const kind = held.kind?.value;
    const title = kind === GROUP ? `${noun}群组` : noun;
    return [
      {
        type: 'picker',
        title: `${noun}类型`,
        name: 'kind',
        disabled: this.state.settled > 0,
        attr: { items: kindItems(noun), placeholder: `不选则为全部${noun}` },
        empties: ['chosen'],
      },
      {
        type: 'select',
        title,
        name: 'chosen',
        attr: { ...chosenPicker(noun, kind), refusal: () => (kind ? undefined : `请先选择${noun}类型`) },
      },
    ];
  };

  private settle = (lines: Line[]): void => {
    const isShorter = lines.length < this.count;
    this.count = lines.length;
    this.setState({ settled: isShorter ? 0 : lines.length });
  };

  /** Hands over the lines. A choice that was not added yet is added first. */
  submit = (callback: (lines: Line[]) => void): void =>
    this.form?.submit((lines) => {
      // The kind still stands after the last line was removed. Without lines, the policy would hold for all.
      if (!lines.length && this.form?.form?.values.kind?.value) throw noneChosen(this.props.side);
      callback(lines);
    });

  override render(): React.ReactNode {
    const { side, given } = this.props;
    return (
      <View style={styles.section}>
        <LinesForm<Line, ChoiceForm>
          ref={(form) => void (this.form = form)}
          fields={this.fields}
          valuesFor={(lines) => (lines.length ? { kind: kindOf(side, lines) } : {})}
          selected={given}
          add={(values, lines, take) => take(addChosen(side, lines, values))}
          onLines={this.settle}
          renderLines={(lines, remove) => (
            <LinesTable
              title={side.title}
              columns={[{ name: '名称', render: ({ row }) => side.nameOf(row) }]}
              lines={lines}
              onRemove={remove}
            />
          )}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ section: { marginTop: 8 } });

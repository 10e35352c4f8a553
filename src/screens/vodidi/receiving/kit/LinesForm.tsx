import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { color, surface } from '@/components/theme';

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

  private renderLine = (line: Line, index: number): React.ReactNode => (
    <View key={index} style={styles.line}>
      <View style={styles.head}>
        <Text style={styles.name}>{this.props.titleOf(index)}</Text>
        <Pressable accessibilityRole="button" accessibilityLabel="删除" hitSlop={12} onPress={() => this.modalListDel(index)}>
          <Icon name="del" style={styles.delete} />
        </Pressable>
      </View>
      <KtTextItemList list={this.props.describe(line)} textStyle={styles.text} />
    </View>
  );

  override render(): React.ReactNode {
    const { fields, onChange } = this.props;
    const { lines } = this.state;
    return (
      <>
        <KtDialogPageList
          ref={(form) => void (this.form = form)}
          list={fields}
          onChange={(change) => onChange?.(change, this.state.lines)}
        />
        <KtAddBtn onPress={() => this.form?.onSubmit(this.modalListAdd)} />
        {lines.map(this.renderLine)}
      </>
    );
  }
}

const styles = StyleSheet.create({
  line: { marginTop: 10, paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.white },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: 4 },
  name: { flex: 1, fontSize: 15, fontWeight: '600', color: color.black2 },
  text: { fontSize: 14, lineHeight: 22 },
  delete: { fontSize: 20, color: surface.danger },
});

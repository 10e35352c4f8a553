import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import type { FormField, FormValues, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { telling } from '@/components/form/LinesForm';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import { showPicker } from '@/components/picker/showPicker';
import { role } from '@/components/theme';
import type { Asked } from '@/documents/ask';
import type { InspectionSheet, Reading } from './InspectionSheet';
import { ItemTables } from './ItemTables';
import { type Result, usualAnswers } from './judging';

/** What an inspector has found. */
export interface Inspected<Values = FormValues> {
  result: Result;
  /** The readings, in the order of the items. */
  readings: Reading[];
  /** The values of the rows above and below the items. */
  values: Values;
  /** The inspection will be continued later: readings may be missing. */
  isUnfinished: boolean;
}

export interface TestModalProps<Values = FormValues> extends Asked<Inspected<Values>> {
  title?: string;
  /** Must be a new sheet for each inspection, or it would inherit the readings of the last one. */
  sheet: InspectionSheet;
  /** An inspection that takes time can be saved, and continued later. */
  canSave?: boolean;
  /** Rows above and below the items, and their first values. */
  above?: FormField<Values>[];
  below?: FormField<Values>[];
  values?: GivenValues<Values>;
  /** The text that tells what a result leads to. */
  consequence?: (result: Result) => string;
}

/** Each form only holds its own rows. Otherwise the first values of one form would replace what was typed in the other. */
const valuesFor = <Values,>(list: FormField<Values>[], values: GivenValues<Values> = {}): GivenValues<Values> =>
  Object.fromEntries(list.map(({ name }) => [name, values[name]])) as GivenValues<Values>;

const choices = usualAnswers.map((text) => ({ label: text, value: text as Result }));

/** The dialog in which an inspection is made. */
export class TestModal<Values extends object = FormValues> extends React.Component<TestModalProps<Values>> {
  private above: KtDialogPageList<Values> | null = null;
  private below: KtDialogPageList<Values> | null = null;
  private isChanged = false;

  private change = (): void => {
    this.isChanged = true;
    this.forceUpdate();
  };

  private get values(): Values {
    return { ...this.above?.values, ...this.below?.values } as Values;
  }

  private submit = (): void => {
    if (this.above?.requiredForm() || this.below?.requiredForm()) return;
    telling(() => this.props.onSubmit({ ...this.props.sheet.finish(), values: this.values, isUnfinished: false }));
  };

  private save = (): void => {
    const { result, readings } = this.props.sheet;
    this.props.onSubmit({ result, readings, values: this.values, isUnfinished: true });
  };

  private decide = (): void => {
    const { sheet } = this.props;
    const decide = ({ value }: { value: Result }): void => {
      sheet.decide(value);
      this.forceUpdate();
    };
    showPicker({ items: choices, value: sheet.result, placeholder: '检验判定', onSubmit: decide });
  };

  private renderResult(): React.ReactNode {
    const { sheet, consequence } = this.props;
    const { result, rules } = sheet;
    const canDecide = (rules.judgment ?? 'derived') !== 'derived';
    const text = (
      <>
        <Text style={styles.title}>检验判定：</Text>
        <Text style={[styles.result, !result && styles.empty, result === '不合格' && styles.bad]}>
          {(consequence?.(result) ?? result) || (canDecide ? '请选择' : '-')}
        </Text>
      </>
    );
    if (!canDecide) return <View style={styles.row}>{text}</View>;
    return (
      <Touch accessibilityRole="button" accessibilityLabel={`检验判定 ${result || '请选择'}`} onPress={this.decide} style={styles.row}>
        {text}
        <Icon name="back" style={styles.forward} />
      </Touch>
    );
  }

  private renderBar = (): React.ReactNode => {
    const { sheet, canSave } = this.props;
    const save = { title: '保存', type: 'white', onPress: this.save } as const;
    return (
      <View style={styles.bar}>
        {this.renderResult()}
        <KtDetailButton
          style={styles.buttons}
          list={[
            { title: '取消', type: 'white', goesBack: true },
            ...(canSave && sheet.tables.spans.length ? [save] : []),
            { title: '提交', onPress: this.submit },
          ]}
        />
      </View>
    );
  };

  override render(): React.ReactNode {
    const { title = '检验', sheet, above, below, values, close } = this.props;
    return (
      <KtDialog title={title} holds={() => this.isChanged || sheet.isChanged} close={close} BottomComponent={this.renderBar}>
        {above && (
          <KtDialogPageList<Values>
            ref={(form) => void (this.above = form)}
            list={above}
            itemValue={valuesFor(above, values)}
            onChange={this.change}
            style={styles.form}
          />
        )}
        {sheet.readings.length ? <ItemTables sheet={sheet} onChange={this.change} /> : <KtListEmptyView />}
        {below && (
          <KtDialogPageList<Values>
            ref={(form) => void (this.below = form)}
            list={below}
            itemValue={valuesFor(below, values)}
            onChange={this.change}
          />
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  form: { marginBottom: 8 },
  bar: { backgroundColor: role.surface, borderTopWidth: 1, borderColor: role.line },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12 },
  title: { fontSize: 14, color: role.quiet },
  result: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  empty: { fontWeight: '400', color: role.quiet },
  bad: { color: role.danger },
  forward: { fontSize: 16, color: role.quiet, transform: [{ rotate: '180deg' }] },
  buttons: { borderTopWidth: 0, paddingTop: 0 },
});

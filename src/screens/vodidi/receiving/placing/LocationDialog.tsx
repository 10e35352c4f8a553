import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { color, surface } from '@/components/theme';
import { unit } from '@/frame/core/unit';
import { type PlaceableItem, type PlacedGoods, type PlacedLine, placedLine, quantityFault, type TopWarehouse, withLine } from './placing';

/** How one product is entered. */
export interface LocationForm {
  /** `location`, `number`, and `batchNo` where batches are told apart. */
  fields: FormField[];
  values?: FormValues;
  /** What the form fills in by itself after a change of the named row. */
  fillIn?: (changed: string, values: FormValues, lines: PlacedLine[]) => FormValues;
}

interface Props {
  warehouse: TopWarehouse;
  /** What is shown of a line. */
  describe: (line: PlacedLine) => { label: string; value?: string | number }[];
  /** Takes over the lines of the product. */
  onSubmit: (lines: PlacedLine[]) => void;
}

interface State extends LocationForm {
  goods: PlacedGoods;
  lines: PlacedLine[];
}

/** Puts one product into the locations of the receiving warehouse. */
export class LocationDialog extends React.Component<Props, State> {
  override state: State = { goods: { flag: false, dataList: [] }, fields: [], lines: [] };
  private dialog: KtDialog | null = null;
  private form: KtDialogPageList | null = null;

  /** The form's values as long as the user has changed none. */
  private untouched?: FormValues;

  private fill(values?: FormValues): void {
    this.form?.setValues(values);
    this.untouched = this.form?.getValues();
  }

  show = (goods: PlacedGoods, form: LocationForm): void =>
    this.setState({ fillIn: undefined, ...form, goods, lines: goods.dataList }, () => this.dialog?.show(() => this.fill(form.values)));

  close = (): void => this.dialog?.close();

  /** The lines with what the form holds; nothing when that cannot be. */
  private linesWith(values: FormValues): PlacedLine[] | undefined {
    const { goods, lines } = this.state;
    const quantity = String(values['number']?.value ?? '');
    const fault = quantityFault(goods as PlaceableItem, quantity, lines);
    if (fault) unit.Toast.show(fault);
    return fault ? undefined : withLine(lines, placedLine(goods, this.props.warehouse, values));
  }

  private add = (values: FormValues): void => {
    const lines = this.linesWith(values);
    if (lines) this.setState({ lines }, () => this.fill());
  };

  private remove = (removed: PlacedLine): void => this.setState(({ lines }) => ({ lines: lines.filter((line) => line !== removed) }));

  private finish = (lines?: PlacedLine[]): void => {
    if (!lines) return;
    this.props.onSubmit(lines);
    this.close();
  };

  /** What was entered and not added yet counts, too. */
  private submit = (): void => {
    const values = this.form?.getValues() ?? {};
    if (values !== this.untouched && values['location']?.value?.length)
      this.form?.onSubmit((entered) => this.finish(this.linesWith(entered)));
    else this.finish(this.state.lines);
  };

  private renderLine = (line: PlacedLine, index: number): React.ReactNode => (
    <View key={index} style={styles.line}>
      <View style={styles.head}>
        <Text style={styles.name}>{this.state.goods.productName}</Text>
        <Pressable accessibilityRole="button" accessibilityLabel="删除" hitSlop={12} onPress={() => this.remove(line)}>
          <Icon name="del" style={styles.delete} />
        </Pressable>
      </View>
      <KtTextItemList list={this.props.describe(line)} textStyle={styles.text} />
    </View>
  );

  override render(): React.ReactNode {
    const { goods, fields, fillIn, lines } = this.state;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={goods.productName} onSubmit={this.submit}>
        <KtDialogPageList
          ref={(form) => void (this.form = form)}
          list={fields}
          onChange={({ item, itemValues }) => fillIn && this.form?.setRelationValues(fillIn(item.name, itemValues, lines))}
        />
        <KtAddBtn onPress={() => this.form?.onSubmit(this.add)} />
        {lines.map(this.renderLine)}
      </KtDialog>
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

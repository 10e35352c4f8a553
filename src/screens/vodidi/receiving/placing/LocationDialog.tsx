/*
 * Lets the user spread one product over several locations, while `LinesForm` holds the lines.
 * `show` stores the product and its form, opens the dialog and then fills in the starting values.
 * Every entry passes through `add`, which checks the quantity before it makes a line. `submit`
 * hands the lines to the parent and closes the dialog.
 */
import React from 'react';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import { LinesForm } from '../kit/LinesForm';
import { type PlacedGoods, type PlacedLine, placedLine, quantityFault, type TopWarehouse, withLine } from './placing';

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
}

/** Puts one product into the locations of the receiving warehouse. */
export class LocationDialog extends React.Component<Props, State> {
  /**
   * Empty goods let the dialog render before the first `show`.
   */
  override state: State = { goods: { flag: false, dataList: [] }, fields: [] };
  private dialog: KtDialog | null = null;
  private lines: LinesForm<PlacedLine> | null = null;

  /**
   * `setState` merges, so `fillIn` is cleared ahead of the spread; otherwise a form without one
   * would keep that of the product shown before.
   */
  show = (goods: PlacedGoods, form: LocationForm): void =>
    this.setState({ fillIn: undefined, ...form, goods }, () => this.dialog?.show(() => this.lines?.fill(form.values)));

  close = (): void => this.dialog?.close();

  private add = (values: FormValues, lines: PlacedLine[], take: (lines: PlacedLine[]) => void): void => {
    const { goods } = this.state;
    // A missing number is checked as an empty text, together with the lines entered so far.
    const fault = quantityFault(goods, String(values['number']?.value ?? ''), lines);
    // On a fault `take` is not called. The entry stays in the form, and if `add` was reached
    // through `submit`, the dialog stays open, too.
    if (fault) unit.Toast.show(fault);
    else take(withLine(lines, placedLine(goods, this.props.warehouse, values)));
  };

  private change = ({ item, itemValues }: FormChange, lines: PlacedLine[]): void => {
    const { fillIn } = this.state;
    // Forms without `fillIn` leave the other rows as they are.
    if (fillIn) this.lines?.form?.setRelationValues(fillIn(item.name, itemValues, lines));
  };

  /**
   * An entry that was typed but not added yet goes through `add` first; the callback then gets the
   * lines including it.
   */
  private submit = (): void =>
    this.lines?.submit((lines) => {
      this.props.onSubmit(lines);
      this.close();
    });

  override render(): React.ReactNode {
    const { goods, fields } = this.state;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={goods.productName} onSubmit={this.submit}>
        <LinesForm
          ref={(lines: LinesForm<PlacedLine> | null) => void (this.lines = lines)}
          fields={fields}
          placeName="location"
          selected={goods.dataList}
          add={this.add}
          onChange={this.change}
          titleOf={() => goods.productName}
          describe={this.props.describe}
        />
      </KtDialog>
    );
  }
}

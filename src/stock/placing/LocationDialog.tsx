import React from 'react';
import { KtTextList } from '@/components/card/KtTextList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { LinesForm } from '@/components/form/LinesForm';
import { lineFacts } from '../stockInLines';
import { MaterialsRow } from '../picking/MaterialsRow';
import type { PickingPlaces } from '../picking/pickingPlaces';
import {
  type PlacedGoods,
  type PlacedLine,
  placedLine,
  placedOf,
  type Placing,
  type PlacingForm,
  type PlacingValues,
  quantityFault,
  type TopWarehouse,
  type UsedUp,
  withLine,
} from './placing';

interface Props {
  goods: PlacedGoods;
  form: PlacingForm;
  warehouse: TopWarehouse;
  /** Where the product's materials can be picked. */
  places: PickingPlaces;
  placing: Placing;
  /** Takes the goods over, with their lines. */
  onSubmit: (goods: PlacedGoods) => void;
  close: () => void;
}

/** Puts one product into the locations of the receiving warehouse. */
export class LocationDialog extends React.Component<Props, { used?: UsedUp }> {
  override state = { used: this.props.form.used };
  private lines: LinesForm<PlacedLine, PlacingValues> | null = null;

  private add = (values: PlacingValues, lines: PlacedLine[], take: (lines: PlacedLine[]) => void): void => {
    const { goods, form, warehouse, places, placing } = this.props;
    const text = String(values.number?.value ?? '');
    const fault = quantityFault(goods, text, lines, placing.excess, form.wholeOf?.(values, lines)) ?? form.faultOf?.(values, lines);
    if (fault) throw fault;
    const line = placedLine(goods, warehouse, values, placing.isKeptByArea);
    const { accepts } = placing;
    if (!accepts) take(withLine(lines, line));
    else
      void waitFor('正在加载中...', async () => {
        if (!(await accepts(goods, line, places.rel))) throw '该库位不能存放此货品，请选择其他库位';
        take(withLine(lines, line));
      });
  };

  private fields = (lines: PlacedLine[], held: PlacingValues): FormField<PlacingValues>[] => {
    const { fields, fillIn } = this.props.form;
    const rows = typeof fields === 'function' ? fields(held) : fields;
    return rows.map((row) => (fillIn ? { ...row, propose: (held) => fillIn(row.name, held, lines) } : row));
  };

  /** Materials are counted for the placed quantity, so the form is settled first. */
  private countMaterials = (open: () => void): void =>
    this.lines?.settle((lines) => {
      const { goods, placing, places } = this.props;
      const quantity = placedOf(lines);
      if (!lines.length) this.lines?.form?.requiredForm();
      else if (quantity === this.state.used?.quantity) open();
      else
        void waitFor('正在加载中...', async () => {
          this.setState({ used: await placing.usedUp?.(goods, quantity, places.rel) });
          return open;
        });
    });

  private submit = (): void =>
    this.lines?.submit((dataList) => {
      const { goods, onSubmit } = this.props;
      const { used } = this.state;
      const isAssigned = used?.materials.some((material) => material.dataList.length);
      if (dataList.length && isAssigned && used?.quantity !== placedOf(dataList)) throw '入库量已改变，请重新指定自动领料仓库';
      onSubmit({ ...goods, dataList, flag: dataList.length > 0, used: dataList.length ? used : undefined });
    });

  override render(): React.ReactNode {
    const { goods, form, places, placing, close } = this.props;
    const { used } = this.state;
    return (
      <KtDialog title={goods.productName} holds={() => !unit.isEqual(used, form.used)} onSubmit={this.submit} close={close}>
        <KtTextList list={lineFacts(goods)} />
        <LinesForm<PlacedLine, PlacingValues>
          ref={(lines) => void (this.lines = lines)}
          fields={this.fields}
          valuesFor={form.valuesFor}
          selected={goods.dataList}
          add={this.add}
          titleOf={() => goods.productName}
          describe={placing.describe}
        />
        {used && used.materials.length > 0 && (
          <MaterialsRow
            materials={used.materials}
            places={places}
            onCount={this.countMaterials}
            onChange={(materials) => this.setState({ used: { ...used, materials } })}
          />
        )}
      </KtDialog>
    );
  }
}

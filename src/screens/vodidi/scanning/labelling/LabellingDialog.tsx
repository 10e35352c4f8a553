import React from 'react';
import type { LabellingLine } from '@/api/labelling';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { type PrinterChoice, printerField } from '../../receiving/kit/printing';
import type { PlacingValues, TopWarehouse } from '../../receiving/placing/placing';
import { placeForm } from '../../receiving/production/placeForm';
import { areasFor, warehousesFor } from './labellingPlaces';
import type { LabelledGoods, LabellingWork } from './labellingWork';
import { attributeName, excessFault, type Piece, type PieceValues, quantityFault, toPiece } from './pieces';
import { PieceRows } from './PieceRows';

interface Props extends Asked<LabelledGoods> {
  labelling: LabellingWork;
  line: LabellingLine;
  printers: PrinterChoice[];
  rel: PermissionRecord;
}

interface PlaceValues extends PlacingValues {
  warehouse?: TopWarehouse;
  open?: unknown;
  printer?: PrinterChoice;
}

interface State {
  /** Rows for a place in the chosen warehouse. */
  place: ReturnType<typeof placeForm>;
  pieces: Piece[];
}

const input = (title: string, name: keyof PieceValues, more: Partial<FormField<PieceValues>> = {}): FormField<PieceValues> => ({
  type: 'input',
  title,
  name,
  ...more,
  attr: { placeholder: `请填写${title}`, ...more.attr },
});

/** Where the goods of a plan line go, how they are packed, and which printer makes their labels. */
export class LabellingDialog extends React.Component<Props, State> {
  override state: State = { place: placeForm([]), pieces: [] };
  private places: KtDialogPageList<PlaceValues> | null = null;
  private goods: KtDialogPageList<PieceValues> | null = null;

  private get placeRows(): FormField<PlaceValues>[] {
    const { line, printers, rel } = this.props;
    const { place, pieces } = this.state;
    const warehouse: FormField<PlaceValues> = {
      type: 'select',
      title: '仓库',
      name: 'warehouse',
      required: true,
      attr: {
        placeholder: '请选择仓库',
        searchName: 'warehouseName',
        list: async ({ warehouseName }) => matching(await warehousesFor(line, rel), warehouseName),
      },
    };
    // What was entered so far is bound for this place.
    const isFixed = pieces.length > 0;
    const rows = [warehouse, ...(place.fields as FormField<PlaceValues>[])].map((field) => ({ ...field, disabled: isFixed }));
    return [...rows, { type: 'text', title: '待入库量', name: 'open' }, printerField(printers)];
  }

  private get goodsRows(): FormField<PieceValues>[] {
    const { labelling, line } = this.props;
    const quantity = { required: true, attr: { type: 'number', suffix: line.unitName ?? '' } } as const;
    return [
      {
        type: 'picker',
        title: '包装单位',
        name: 'packageName',
        attr: { placeholder: '请选择包装单位', items: labelling.packingsOf(line) },
      },
      input('入库量', 'quantity', quantity),
      ...(labelling.hasPieces ? [input(attributeName(line), 'attribute', { attr: { maxLen: 50 } })] : []),
      input('批号', 'batchNo', { attr: { maxLen: 50 } }),
      ...(line.expirationDate
        ? [{ type: 'date', title: '生产日期', name: 'inboundDate', attr: { placeholder: '请选择生产日期' } } as const]
        : []),
    ];
  }

  private changePlace = ({ item, itemValues }: FormChange<PlaceValues>): void => {
    if (item.name === 'warehouse') void this.enterWarehouse(item.warehouse);
    else this.places?.setRelationValues(this.state.place.fillIn(item.name, itemValues));
  };

  private async enterWarehouse(warehouse?: TopWarehouse): Promise<void> {
    const { line, rel } = this.props;
    this.offer(placeForm([]));
    await waitFor('正在加载中...', async () => this.offer(placeForm(await areasFor(line, warehouse, rel))));
  }

  private offer(place: State['place']): void {
    this.setState({ place });
    this.places?.setRelationValues(place.start());
  }

  /** What the form of the goods holds, once nothing is wrong with it. */
  private entered(): Piece | undefined {
    const { labelling, line } = this.props;
    if (this.places?.requiredForm() || this.goods?.requiredForm()) return undefined;
    const piece = toPiece(line, this.goods?.getValues() ?? {});
    const fault = quantityFault(line, piece, labelling.notCounted);
    if (!fault) return piece;
    unit.Toast.show(fault);
    return undefined;
  }

  private add = (): void => {
    const piece = this.entered();
    if (!piece) return;
    const { pieces } = this.state;
    const fault = excessFault(this.props.line, pieces, piece);
    if (fault) unit.Toast.show(fault);
    else this.setState({ pieces: [...pieces, piece] });
  };

  private remove = (index: number): void => this.setState(({ pieces }) => ({ pieces: pieces.filter((_piece, place) => place !== index) }));

  private submit = (): void => {
    const { labelling, onSubmit } = this.props;
    const only = labelling.hasPieces ? undefined : this.entered();
    const pieces = only ? [only] : this.state.pieces;
    if (pieces.length) {
      const { warehouse = {}, location, printer } = this.places?.getValues() ?? {};
      onSubmit({ warehouse, place: location?.value ?? [], printer, pieces });
    } else if (labelling.hasPieces) unit.Toast.show('请添加数据');
  };

  override render(): React.ReactNode {
    const { labelling, line, printers, close } = this.props;
    const { pieces } = this.state;
    const start = {
      open: `${line.noInboundQuantity ?? '--'}${line.unitName ?? ''}`,
      printer: printers.length === 1 ? printers[0] : undefined,
    };
    return (
      <KtDialog opened title={labelling.title} onSubmit={this.submit} close={close}>
        <KtDialogPageList<PlaceValues>
          ref={(form) => void (this.places = form)}
          list={this.placeRows}
          itemValue={start}
          onChange={this.changePlace}
        />
        <KtDialogPageList<PieceValues> ref={(form) => void (this.goods = form)} list={this.goodsRows} />
        {labelling.hasPieces && <KtAddBtn onPress={this.add} />}
        <PieceRows pieces={pieces} unitName={line.unitName} onRemove={this.remove} />
      </KtDialog>
    );
  }
}

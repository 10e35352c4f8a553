import React from 'react';
import type { LabellingLine } from '@/api/records/scanning/labelling';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { askToAdd, settleLine } from '@/components/form/settleLine';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { shownQuantity } from '@/vocabulary/quantities';
import { type PrinterChoice, printerField } from '@/stock/outbound/printing';
import { type Place, placeFault } from '../work/place';
import { PlaceRows } from '../work/PlaceDialog';
import { areasFor } from './labellingPlaces';
import type { LabelledGoods, LabellingWork } from './labellingWork';
import { attributeName, excessFault, type Piece, type PieceValues, productLabel, quantityFault, toPiece } from './pieces';
import { PieceRows } from './PieceRows';

interface Props extends Asked<LabelledGoods> {
  work: LabellingWork;
  line: LabellingLine;
  /** Reads the line again, as it is now. */
  readLine: () => Promise<LabellingLine>;
  warehouses: Choice[];
  /** The printers that are online, and the one that was chosen for the goods before. */
  printers: PrinterChoice[];
  lastPrinter?: PrinterChoice;
  rel: PermissionRecord;
}

interface Values extends PieceValues {
  printer?: PrinterChoice;
  open?: Choice;
}

interface State {
  line: LabellingLine;
  place: Place;
  pieces: Piece[];
}

const openText = ({ noInboundQuantity, unitName }: LabellingLine): string => shownQuantity(noInboundQuantity, unitName);

const input = (title: string, name: keyof Values, more: Partial<FormField<Values>> = {}): FormField<Values> => ({
  type: 'input',
  title,
  name,
  ...more,
  attr: { placeholder: `请填写${title}`, maxLen: 50, ...more.attr },
});

/** Where the goods of a plan line go, how they are packed, and which printer makes their labels. */
export class LabellingDialog extends React.Component<Props, State> {
  override state: State = { line: this.props.line, place: {}, pieces: [] };
  private form: KtDialogPageList<Values> | null = null;

  private get fields(): FormField<Values>[] {
    const { work, line, printers } = this.props;
    const printer = printerField(printers);
    const packing = { placeholder: '请选择包装单位', items: work.packingsOf(line) };
    const quantity = { suffix: line.unitName ?? '', maxLen: undefined };
    const day: FormField<Values> = { type: 'date', title: '生产日期', name: 'inboundDate', attr: { placeholder: '请选择生产日期' } };
    return [
      { ...printer, attr: { ...printer.attr, placeholder: '不选则不打印标签' } },
      { type: 'text', title: '待入库量', name: 'open' },
      { type: 'picker', title: '包装单位', name: 'packageName', attr: packing },
      input('入库量', 'quantity', { required: true, number: 'byScreen', attr: quantity }),
      ...(work.hasPieces ? [input(attributeName(line), 'attribute')] : []),
      input('批号', 'batchNo'),
      ...(line.expirationDate ? [day] : []),
    ];
  }

  private get startValues(): Values {
    const { line, printers, lastPrinter } = this.props;
    const printer = printers.length === 1 ? printers[0] : printers.find(({ value }) => value === lastPrinter?.value);
    return { open: { label: openText(line), value: openText(line) }, printer };
  }

  private update = (line: LabellingLine): void => {
    this.setState({ line });
    this.form?.set({ open: openText(line) });
  };

  private changePlace = (place: Place): void => {
    const { warehouse } = place;
    this.setState({ place });
    if (warehouse && !warehouse.children?.length) void this.enterWarehouse(warehouse);
  };

  /** Enters a warehouse, and reads its areas that take the goods. */
  private async enterWarehouse(warehouse: Choice): Promise<void> {
    const { line, rel } = this.props;
    const isKnown = await waitFor('正在加载中...', async () => this.setState({ place: await areasFor(line, warehouse, rel) }));
    if (!isKnown) this.setState({ place: {} });
  }

  /** The entered piece, or undefined if something is wrong with it. */
  private entered(): Piece | undefined {
    const { work, line } = this.props;
    const { place } = this.state;
    const missing = place.warehouse ? placeFault(place) : '请选择仓库';
    if (missing) unit.Toast.show(missing);
    if (missing || this.form?.requiredForm()) return undefined;
    const piece = toPiece(line, this.form?.values ?? {});
    const fault = quantityFault(line, piece, work.notCounted);
    if (!fault) return piece;
    unit.Toast.show(fault);
    return undefined;
  }

  private add = (done?: () => void): void => {
    const piece = this.entered();
    if (!piece) return;
    const { line, pieces } = this.state;
    const fault = excessFault(line, pieces, piece);
    if (fault) {
      unit.Toast.show(fault);
      return;
    }
    // The entries stay, since the next piece is often the same. They count as a new one only when something is changed or added.
    this.form?.replace(this.form.values);
    this.setState({ pieces: [...pieces, piece] }, done);
  };

  private remove = (index: number): void => this.setState(({ pieces }) => ({ pieces: pieces.filter((_piece, place) => place !== index) }));

  private submit = (): void => {
    const { work, lastPrinter, onSubmit } = this.props;
    const hand = (pieces = this.state.pieces): void => {
      const printer = this.form?.values.printer;
      const stockIn = (): void => onSubmit({ place: this.state.place, printer, pieces });
      // The last printer may be off line by now: then nothing is proposed, and nobody who is used to that looks there.
      if (printer || !lastPrinter) stockIn();
      else ktOperateBtn.confirm('没有选择打印机，不会打印标签。您确认入库吗？', [{ text: '取消' }, { text: '确认', onPress: stockIn }]);
    };
    if (!work.hasPieces) {
      const piece = this.entered();
      if (piece) hand([piece]);
      return;
    }
    const leave = (): void => (this.state.pieces.length ? hand() : unit.Toast.show('请添加数据'));
    const add = (): void => this.add(leave);
    const ofPiece = this.fields.filter(({ name }) => name !== 'printer' && name !== 'open') as FormField[];
    // The last piece is still in its fields. What was changed since may be a correction.
    const isChanged = this.state.pieces.length > 0 && this.form?.holdsLine(false, ofPiece) !== 'no';
    if (isChanged) askToAdd(add, leave);
    else settleLine(this.form, false, add, leave, ofPiece);
  };

  override render(): React.ReactNode {
    const { work, line, readLine, warehouses, close } = this.props;
    const { place, pieces } = this.state;
    return (
      <KtDialog title={productLabel(line)} onSubmit={this.submit} holds={pieces.length > 0 || place.warehouse !== undefined} close={close}>
        <ReadLeft read={readLine} onRead={this.update} />
        {/* The place cannot change after the first piece: all of them go there. */}
        <PlaceRows warehouses={warehouses} place={place} isRequired isFixed={pieces.length > 0} onChange={this.changePlace} />
        <KtDialogPageList<Values> ref={(form) => void (this.form = form)} list={this.fields} itemValue={this.startValues} />
        {work.hasPieces && <KtAddBtn onPress={() => this.add()} />}
        <PieceRows pieces={pieces} unitName={line.unitName} onRemove={this.remove} />
      </KtDialog>
    );
  }
}

import React from 'react';
import type { ToolingLoan } from '@/api/records/equipment/tooling';
import { joinedChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { scannerLayer } from '@/components/scanner/scannerLayer';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { type PieceChoice, piecesIn } from './tooling';
import type { MoveValues } from './toolingMoves';
import { onlyWay, type Place, placesIn } from './toolingPlaces';

export interface MoveProps extends Asked<MoveValues> {
  loan: ToolingLoan;
  rel: PermissionRecord;
  /** The pieces are scanned, and not chosen from a list. */
  isScan: boolean;
  /** The pieces that can be moved. */
  pieces: PieceChoice[];
  /** Reads them again: colleagues may have moved some. Undefined if any piece can be scanned. */
  readPieces?: () => Promise<PieceChoice[]>;
}

/** Asks which pieces of a loan leave the stock or come back, and for the place. */
export abstract class MoveDialog<Props extends MoveProps = MoveProps> extends React.Component<Props> {
  protected abstract title: string;
  /** The settings in which the rows for the warehouse and the pieces differ in both dialogs. */
  protected abstract warehouseRow: Partial<FormField<MoveValues>>;
  protected abstract piecesRow: Partial<FormField<MoveValues>>;
  protected values: MoveValues = {};
  protected pieces = this.props.pieces;
  private dialog: KtDialog<MoveValues> | null = null;

  protected fill(values: MoveValues): void {
    this.values = { ...this.values, ...values };
    this.dialog?.set(values);
  }

  private fillPieces = (pieces: PieceChoice[]): void => this.fill({ pieces: joinedChoice(pieces) });

  /** Reads one code. If it is wrong, the user is told, and the dialog stays as it was. */
  protected scan = (take: (code: string) => Promise<unknown>): void =>
    void scannerLayer.showScanner(({ barcodeNum }) => void waitFor('数据加载中...', () => take(barcodeNum)));

  protected addPiece(piece: PieceChoice): void {
    const pieces = piecesIn(this.values.pieces);
    if (pieces.some(({ value }) => value === piece.value)) throw '重复扫码';
    this.fillPieces([...pieces, piece]);
  }

  protected async loadPlaces(): Promise<Place[]> {
    const { warehouse } = this.values;
    return warehouse ? placesIn(warehouse, this.props.loan, this.props.rel) : [];
  }

  protected change({ itemValues }: FormChange<MoveValues>): void {
    this.values = itemValues;
  }

  /** Proposes the place if the warehouse has only one. */
  private proposePlace = async (): Promise<MoveValues | undefined> => {
    const way = onlyWay(await this.loadPlaces());
    return way.length ? { areaLocation: joinedChoice(way) } : undefined;
  };

  protected submit(values: MoveValues): void {
    this.props.onSubmit(values);
  }

  private get rows(): FormField<MoveValues>[] {
    const { warehouseRow, piecesRow } = this;
    return [
      { type: 'select', title: '仓库名称', name: 'warehouse', isMarked: true, propose: this.proposePlace, ...warehouseRow },
      {
        type: 'cascader',
        title: '库区库位',
        name: 'areaLocation',
        isMarked: true,
        within: { row: 'warehouse', as: 'warehouseId', isNeeded: true },
        attr: { changeOnSelect: true, data: () => this.loadPlaces() },
      },
      { type: 'select', name: 'pieces', isMarked: true, ...piecesRow },
    ];
  }

  private update = (pieces: PieceChoice[]): void => {
    this.pieces = pieces;
    const chosen = piecesIn(this.values.pieces);
    const left = chosen.filter(({ value }) => pieces.some((piece) => piece.value === value));
    if (left.length < chosen.length) this.fillPieces(left);
  };

  override render(): React.ReactNode {
    const { readPieces, close } = this.props;
    return (
      <KtDialog<MoveValues>
        ref={(dialog) => void (this.dialog = dialog)}
        title={this.title}
        list={this.rows}
        onChange={(change) => this.change(change)}
        onFill={(values) => void (this.values = values)}
        below={() => readPieces && <ReadLeft read={readPieces} onRead={this.update} />}
        onSubmit={(values) => this.submit(values)}
        close={close}
      />
    );
  }
}

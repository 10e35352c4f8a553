import { vodidiStorage } from '@/api/vodidiStorage';
import { joinedChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/picker/choice';
import { isSame } from '@/core/trees';
import { unit } from '@/core/unit';
import { MoveDialog } from './MoveDialog';
import { piecesIn, readToolingCode, wrongCode } from './tooling';
import { type MoveValues, wayOf } from './toolingMoves';
import { holdingAny, lacksAny, linesOf, type Place, toPlaces, warehousesFor } from './toolingPlaces';

const short = '库存量不充足';

/** Issues the pieces of a loan. */
export class ToolingOutDialog extends MoveDialog {
  protected override title = '出库';
  private productIds = linesOf(this.props.loan).map(({ frockProductId }) => frockProductId);
  /** More pieces were chosen than the place has, and nothing has changed since then. */
  private isShort = false;

  override componentDidMount(): void {
    if (this.props.isScan) this.scan(this.takePiece);
  }

  protected override warehouseRow: Partial<FormField<MoveValues>> = {
    attr: {
      searchName: 'houseName',
      list: async ({ houseName }) => matching(holdingAny(await warehousesFor(this.props.loan, this.props.rel), this.productIds), houseName),
    },
  };

  protected override piecesRow: Partial<FormField<MoveValues>> = {
    title: '出库工装',
    attr: {
      multiple: true,
      searchName: 'productName',
      placeholder: this.props.isScan ? '请扫码或选择' : '请选择',
      list: async ({ productName }) => matching(this.pieces, productName),
    },
    ...(this.props.isScan
      ? { onScan: () => this.scan(this.takePiece) }
      : { within: { row: 'areaLocation', as: 'warehouseId', isNeeded: true } }),
  };

  protected override async loadPlaces(): Promise<Place[]> {
    return holdingAny(await super.loadPlaces(), this.productIds);
  }

  private takePiece = async (code: string): Promise<void> => {
    const { toolingId, toolingNo } = readToolingCode(code);
    const piece = this.pieces.find(
      ({ frockProductId, frockProductNo }) => isSame(frockProductId, toolingId) && frockProductNo === toolingNo,
    );
    if (!piece) throw wrongCode;
    this.addPiece(piece);
    if (piecesIn(this.values.pieces).length === 1) await this.fillHome(toolingId);
  };

  /** Proposes the usual place of the first piece, where the others are looked for, too. */
  private async fillHome(sourceProductId: string): Promise<void> {
    // oxlint-disable-next-line local/unknown-is-not-none -- the place is only proposed.
    const found = await vodidiStorage.getWarehouseByWorkClothesId({ sourceProductId }).catch((reason: unknown) => {
      unit.warn(reason);
      return [];
    });
    const [warehouse] = toPlaces(found);
    if (!warehouse?.value) return;
    // A warehouse without areas is its own area.
    const [area = { ...warehouse, children: [] }] = warehouse.children ?? [];
    this.fill({ warehouse, areaLocation: joinedChoice([area, ...(area.children ?? []).slice(0, 1)]) });
  }

  protected override change(change: FormChange<MoveValues>): void {
    super.change(change);
    this.isShort = false;
    if (change.item.name !== 'pieces') return;
    const last = wayOf(this.values).at(-1);
    if (!last || !lacksAny(last, piecesIn(this.values.pieces))) return;
    this.isShort = true;
    unit.Toast.show(short);
    this.fill({ pieces: undefined });
  }

  protected override submit(values: MoveValues): void {
    if (this.isShort) unit.Toast.show(short);
    else super.submit({ ...values, offered: this.pieces });
  }
}

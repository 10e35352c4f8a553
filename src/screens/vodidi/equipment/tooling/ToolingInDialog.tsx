import { isYes } from '@/core/flags';
import { vodidiStorage } from '@/api/vodidiStorage';
import { call } from '@/api/endpoint';
import { joinedChoice, namedChoice } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import { matching } from '@/components/picker/choice';
import { send } from '@/documents/run';
import { MoveDialog } from './MoveDialog';
import { findScanned, pieceLabel, piecesIn, wrongCode } from './tooling';
import type { MoveValues } from './toolingMoves';
import { type Place, toPlaces, warehousesFor } from './toolingPlaces';

/** Takes the pieces of a loan back. They can go anywhere: who corrects the warehouse needn't choose or scan them again. */
export class ToolingInDialog extends MoveDialog {
  protected override title = '归还入库';

  protected override warehouseRow: Partial<FormField<MoveValues>> = {
    attr: {
      searchName: 'houseName',
      placeholder: this.props.isScan ? '请扫码或选择' : '请选择',
      list: async ({ houseName }) => matching(await this.loadWarehouses(), houseName),
    },
    ...(this.props.isScan && { onScan: () => this.scan(this.takePlace) }),
  };

  protected override piecesRow: Partial<FormField<MoveValues>> = {
    title: '归还',
    attr: {
      multiple: true,
      searchName: 'productName',
      showSearchBar: !this.props.isScan,
      placeholder: this.props.isScan ? '请扫码' : '请选择',
      list: async ({ productName }) => (this.props.isScan ? piecesIn(this.values.pieces) : matching(this.pieces, productName)),
    },
    ...(this.props.isScan && { onScan: () => this.scan(this.takePiece) }),
  };

  /** Reads the warehouses. Scanned pieces can go to any of them. */
  private async loadWarehouses(): Promise<Place[]> {
    const { loan, rel, isScan } = this.props;
    return isScan ? toPlaces(await send(call(vodidiStorage.getTestStockStoreNameAdd, {}), rel)) : warehousesFor(loan, rel);
  }

  private takePlace = async (warehouseCode: string): Promise<void> => {
    if (!warehouseCode) throw wrongCode;
    const found = (await vodidiStorage.getWarehouseInfoByCode({ warehouseCode })) ?? {};
    const { warehouseId, warehouseName, warehouseSecondId, warehouseSecondName, storageAreaLowId, storageAreaLowName, isLowest } = found;
    if (!warehouseId || !warehouseName) throw wrongCode;
    if (!isYes(isLowest)) throw '库区库位必须选到最后一级';
    const warehouse: Place = { label: warehouseName, value: warehouseId };
    const way = [namedChoice(warehouseSecondName, warehouseSecondId), namedChoice(storageAreaLowName, storageAreaLowId)].filter(
      (place): place is Place => Boolean(place?.value),
    );
    this.fill({ warehouse, areaLocation: joinedChoice(way.length ? way : [warehouse]) });
  };

  private takePiece = async (code: string): Promise<void> => {
    const piece = await findScanned(code);
    this.addPiece({ ...piece, id: '', label: pieceLabel(piece), value: pieceLabel(piece) });
  };
}

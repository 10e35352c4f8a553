import React from 'react';
import { call } from '@/api/endpoint';
import type { LocalTransfer, LocalTransferItem, MovedItem } from '@/api/records/issuing/localTransfers';
import { vodidiStorage } from '@/api/vodidiStorage';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import type { Asked } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { type Page, readNow } from '@/documents/operation';
import { GoodsList } from '@/stock/outbound/GoodsList';
import { goodsName } from '@/stock/productLabel';
import { stockTypeName } from '../stockTypes';
import { LineDialog, type MovePlaces } from './LineDialog';
import { type Move, toMovedItem } from './moves';
import { shownQuantity } from '@/vocabulary/quantities';

interface Props extends Asked<MovedItem[]> {
  transfer: LocalTransfer;
  /** The lines of which something is left to move. */
  items: LocalTransferItem[];
  page: Page;
}

interface State {
  items: LocalTransferItem[];
  /** The entered moves, line by line. */
  moves: Move[][];
  /** The line that is being entered, by its place: the same product may stand in several lines. */
  opened?: { place: number; places: MovePlaces };
}

/** The goods of an approved transfer, each of which is moved in a dialog of its own. */
export class MoveDialog extends React.Component<Props, State> {
  override state: State = { items: this.props.items, moves: this.props.items.map(() => []) };

  private async readPlaces({ sourceProductId, ...item }: LocalTransferItem): Promise<MovePlaces> {
    const stockType = item.stockType || 'QUALIFIED';
    const { transfer, page } = this.props;
    const localMoveWarehouseItems = [{ sourceProductId, stockType }];
    const [found, to] = await Promise.all([
      page.read(call(vodidiStorage.getWarehouseStockOverLoad, { warehouseTopId: transfer.warehouseOutId, localMoveWarehouseItems })),
      page.read(call(vodidiStorage.getChildrenWarehouseNoParent, { warehouseTopId: transfer.warehouseInputId })),
    ]);
    const own = found?.find((stock) => String(stock.sourceProductId) === String(sourceProductId) && stock.stockType === stockType);
    // A warehouse without locations stands for itself.
    const whole = { value: transfer.warehouseInputId, label: transfer.warehouseInputName };
    return { from: own?.children ?? [], to: to?.length ? to : [whole] };
  }

  private open = (item: LocalTransferItem, place: number): void =>
    void waitFor('正在加载中...', async () => this.setState({ opened: { place, places: await this.readPlaces(item) } }));

  /** The moves of other lines with the same goods. */
  private movedElse(place: number): Move[] {
    const { items } = this.state;
    const keyOf = ({ sourceProductId, stockType, gradeProductId }: LocalTransferItem): string =>
      [sourceProductId, stockType || 'QUALIFIED', gradeProductId || 0].join('|');
    return this.state.moves.filter((_moves, index) => index !== place && keyOf(items[index]!) === keyOf(items[place]!)).flat();
  }

  private take = (entered: Move[]): void =>
    this.setState(({ moves, opened }) => ({
      moves: moves.map((before, place) => (place === opened?.place ? entered : before)),
      opened: undefined,
    }));

  /** Says how much is left to move. Entered moves stay. */
  private update = ({ items: now = [] }: LocalTransfer): void =>
    this.setState(({ items }) => ({ items: withLeft(items, now, () => ({ remainingQuantity: 0 }), 'warehouseTransferProductId') }));

  private submit = (): void =>
    this.props.onSubmit(this.props.items.flatMap((item, place) => this.state.moves[place]!.map((move) => toMovedItem(item, move))));

  override render(): React.ReactNode {
    const { transfer, page, close } = this.props;
    const { items, moves, opened } = this.state;
    const goods = items.map((item, place) => ({
      ...item,
      productName: goodsName(item),
      details: [stockTypeName(item.stockType)],
      entered: `剩余量：${shownQuantity(item.remainingQuantity, item.unitName)}`,
      isEntered: Boolean(moves[place]?.length),
    }));
    return (
      <KtDialog title="移库" holds={moves.some((entered) => entered.length)} onSubmit={this.submit} close={close}>
        <ReadLeft read={() => readNow(transfer, page)} onRead={this.update} />
        <GoodsList
          goods={goods}
          isDone={({ isEntered }) => isEntered}
          links={['去移库', '去修改']}
          onOpen={(_goods, place) => this.open(items[place]!, place)}
        />
        {opened && (
          <LineDialog
            item={items[opened.place]!}
            places={opened.places}
            rel={page.permissions.perSearchRel}
            moves={moves[opened.place]!}
            others={this.movedElse(opened.place)}
            onSubmit={this.take}
            close={() => this.setState({ opened: undefined })}
          />
        )}
      </KtDialog>
    );
  }
}

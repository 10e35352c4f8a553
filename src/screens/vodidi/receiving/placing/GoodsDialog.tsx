import React from 'react';
import { KtDialog } from '@/components/form/KtDialog';
import { GoodsList } from '../kit/GoodsList';
import type { PlacedGoods } from './placing';

interface Props {
  title: string;
  goods: PlacedGoods[];
  /** What is still to be done with goods that were not placed. */
  toDo?: string;
  /** Opens the dialog of one product. */
  onOpen: (goods: PlacedGoods, index: number) => void;
}

/** The goods of a stock-in, each with whether it was placed. */
export class GoodsDialog extends React.Component<Props> {
  private dialog: KtDialog | null = null;

  show = (): void => this.dialog?.show();
  close = (): void => this.dialog?.close();

  override render(): React.ReactNode {
    const { title, goods, toDo = '去入库', onOpen } = this.props;
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={title} autoClose>
        <GoodsList goods={goods} links={[toDo, '去修改']} isDone={({ flag }) => flag} onOpen={onOpen} />
      </KtDialog>
    );
  }
}

import React from 'react';
import { KtDialog } from '@/components/form/KtDialog';
import { GoodsList, GoodsText } from '../outbound/GoodsList';
import { lineFacts } from '../stockInLines';
import type { PlacedGoods } from './placing';

interface Props {
  goods: PlacedGoods[];
  /** What is still to be done with goods that were not placed. */
  toDo?: string;
  /** Opens the dialog of one product. */
  onOpen: (goods: PlacedGoods, index: number) => void;
  close: () => void;
}

const detailsOf = (goods: PlacedGoods): string[] => lineFacts(goods).map(({ label, value }) => `${label}：${value}`);

/** The goods of a stock-in, each with whether it was placed. */
export const GoodsDialog = ({ goods, toDo = '去入库', onOpen, close }: Props): React.ReactNode => (
  <KtDialog title="货品信息" holds={false} onSubmit={close} close={close}>
    <GoodsList
      goods={goods}
      nameOf={(entry) => [entry.productName, ...detailsOf(entry)].join(' ')}
      links={[toDo, '去修改']}
      isDone={({ flag }) => flag}
      onOpen={onOpen}
      renderCenter={(entry) => <GoodsText goods={{ ...entry, details: detailsOf(entry) }} />}
    />
  </KtDialog>
);

import React from 'react';
import type { Inquiry } from '@/api/records/trade/inquiries';
import { QuantityLines } from '@/components/business/QuantityLines';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { termsFields } from '../entry/termsFields';
import type { TradeHead } from '../entry/tradeLines';
import { offeredLines, type OfferedLine } from './offers';
import { formatItem } from './inquiryStates';

interface Answer {
  head: TradeHead;
  lines: OfferedLine[];
}

interface Props extends Asked<Answer> {
  inquiry: Inquiry;
  /** The terms that hold so far. If given, the dialog also asks for new ones. */
  terms?: TradeHead;
}

/** The goods with their quantity below the name, since the price field takes its usual place. */
function askedGoods({ item }: OfferedLine): ProductLine {
  const { quantity, ...goods } = formatItem(item);
  return { ...goods, price: undefined, productExtendList: quantity ? [`x${quantity}`] : [] };
}

/** Asks for the prices of an inquiry's goods. */
export function OfferDialog({ inquiry, terms, onSubmit, close }: Props): React.ReactNode {
  const [lines, change] = React.useState(() => offeredLines(inquiry));
  const [head, changeHead] = React.useState<TradeHead>(terms ?? {});
  return (
    <KtDialog<TradeHead>
      title={terms ? '还盘' : '报盘'}
      holds={false}
      list={terms && termsFields(head)}
      values={terms}
      onChange={({ itemValues }) => changeHead(itemValues)}
      onSubmit={(values) => onSubmit({ head: values, lines })}
      close={close}
    >
      <QuantityLines<OfferedLine & { quantity?: number }>
        lines={lines}
        noun="价格"
        canRemove={false}
        show={askedGoods}
        unitOf={({ item }) => unit.getFormatShowName([inquiry.currencyUnit, item.baseUnit], '/')}
        textOf={({ price }) => price}
        enter={(line, text) => ({ ...line, price: text.trim() })}
        onChange={change}
      />
    </KtDialog>
  );
}

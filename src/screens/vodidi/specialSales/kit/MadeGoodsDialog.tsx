import React from 'react';
import { call } from '@/api/endpoint';
import type { AttributeTitle, MadeLine, MadeOrderEntry } from '@/api/records/specialSales/madeGoods';
import type { Order } from '@/api/records/ordering/orders';
import { product } from '@/api/product';
import type { ChoiceLoader } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange, GivenValues } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { type Asked, dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { type ClassOffer, madeGoodsFields, type MadeGoodsValues, madeOrderEntry, noClass, offerOf, valuesOfOrder } from './madeGoods';

interface Props extends Asked<MadeOrderEntry> {
  page: Page;
  customers: ChoiceLoader;
  titles: AttributeTitle[];
  /** What is being changed, and what its class offers. */
  line?: MadeLine;
  offer?: ClassOffer;
  given?: GivenValues<MadeGoodsValues>;
}

/** What the goods of a class can be like. A failure is told, and counts as no answer. */
async function classOffer(page: Page, titles: AttributeTitle[], classId: MadeLine['classId'], before = noClass): Promise<ClassOffer> {
  // oxlint-disable-next-line local/unknown-is-not-none
  const values = await page.read(call(product.getAttrByClass, { classId, status: 'Enable' })).catch((message: unknown) => {
    unit.Toast.show(message);
    return [];
  });
  return offerOf(titles, values ?? [], before);
}

/** An order for goods that are described by the attributes of their class. */
function MadeGoodsDialog({
  page,
  customers,
  titles,
  line: existing,
  offer: first = noClass,
  given,
  onSubmit,
  close,
}: Props): React.ReactNode {
  const form = React.useRef<KtDialog<MadeGoodsValues>>(null);
  const [offer, setOffer] = React.useState(first);
  const [line, setLine] = React.useState(existing);
  const [hasCustomer, setHasCustomer] = React.useState(Boolean(line));
  /** Nobody waits for an answer about the class before. */
  const asked = React.useRef<object>(undefined);
  const classes = choices(product.getOpenCustomClassForPage, 'className', 'classId');

  /** Nothing that was entered for one customer or class holds for the next. */
  const begin = (kept: MadeGoodsValues): void => {
    asked.current = {};
    form.current?.setValues(kept);
    setHasCustomer(Boolean(kept.customer?.value));
    setOffer(noClass);
    // Other goods may be counted in another unit.
    setLine(existing && { id: existing.id, itemId: existing.itemId });
  };
  const change = ({ item, itemValues }: FormChange<MadeGoodsValues>): void => {
    const { customer, className, price, number, demandDeliveryTime } = itemValues;
    if (item.name === 'customer') begin({ customer });
    if (item.name !== 'className') return;
    begin({ customer, className, price, number, demandDeliveryTime });
    const { current } = asked;
    void waitFor('数据加载中...', async () => {
      const found = await classOffer(page, titles, className?.value);
      if (asked.current === current) setOffer(found);
    });
  };
  const submit = (entered: MadeGoodsValues): void => {
    try {
      onSubmit(madeOrderEntry(entered, offer.features, line));
    } catch (fault) {
      unit.Toast.show(fault);
    }
  };

  return (
    <KtDialog<MadeGoodsValues>
      ref={form}
      title={line ? '修改' : '新增'}
      list={madeGoodsFields({ titles, offer, hasCustomer, customers, classes, line })}
      values={given}
      onChange={change}
      onSubmit={submit}
      close={close}
    />
  );
}

const titlesOf = async (page: Page): Promise<AttributeTitle[]> => (await page.read(call(product.getAttributeInfo, {}))) ?? [];

/** Asks for a new order of such goods. */
export const enterMadeGoods = async (page: Page, customers: ChoiceLoader): Promise<Question<MadeOrderEntry>> =>
  dialog(MadeGoodsDialog, { page, customers, titles: await titlesOf(page) });

/** Asks what is to change of one. Its first line is the product. */
export async function changeMadeGoods(page: Page, customers: ChoiceLoader, order: Order): Promise<Question<MadeOrderEntry>> {
  const [line] = (order.orderMerchandiseDTO ?? []) as MadeLine[];
  if (!line) throw '没有读到订单的商品，请刷新后重试';
  const titles = await titlesOf(page);
  // Nothing is left of a line whose class offers nothing.
  const values = await page.read(call(product.getAttrByClass, { classId: line.classId, status: 'Enable' }));
  const offer = offerOf(titles, values ?? [], noClass);
  return dialog(MadeGoodsDialog, { page, customers, titles, line, offer, given: valuesOfOrder(order, line, offer) });
}

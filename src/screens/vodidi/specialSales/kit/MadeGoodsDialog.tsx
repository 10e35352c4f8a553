import React from 'react';
import { call } from '@/api/endpoint';
import type { AttributeTitle, MadeLine, MadeOrderEntry } from '@/api/records/specialSales/madeGoods';
import type { Order } from '@/api/records/ordering/orders';
import { product } from '@/api/product';
import type { ChoiceLoader } from '@/components/picker/choice';
import type { GivenValues } from '@/components/form/formField';
import { telling } from '@/components/form/LinesForm';
import { choices } from '@/components/form/lookup';
import { KtDialog } from '@/components/form/KtDialog';
import { type Asked, dialog, type Question } from '@/documents/ask';
import type { Page } from '@/documents/operation';
import { type ClassOffer, madeGoodsFields, type MadeGoodsValues, madeOrderEntry, noClass, offerOf, valuesOfOrder } from './madeGoods';

interface Props extends Asked<MadeOrderEntry> {
  page: Page;
  customers: ChoiceLoader;
  titles: AttributeTitle[];
  /** The values of an order that is changed. */
  given?: GivenValues<MadeGoodsValues>;
  /** The first line of that order, which is the one that can be changed. */
  agreed?: MadeLine;
  /** The lines of that order after the first one. */
  further?: MadeLine[];
}

const classOffer = async (page: Page, titles: AttributeTitle[], classId: MadeLine['classId']): Promise<ClassOffer> =>
  offerOf(titles, (await page.read(call(product.getAttrByClass, { classId, status: 'Enable' }))) ?? [], noClass);

/** An order for goods that are described by the attributes of their class. */
function MadeGoodsDialog({ page, customers, titles, given, agreed, further, onSubmit, close }: Props): React.ReactNode {
  const classes = choices(product.getOpenCustomClassForPage, 'className', 'classId');
  const offerFor = (classId: MadeLine['classId']): Promise<ClassOffer> => classOffer(page, titles, classId);
  return (
    <KtDialog<MadeGoodsValues>
      title={given ? '修改' : '新增'}
      list={(held) => madeGoodsFields(held, { titles, customers, classes, offerFor, agreed })}
      values={given}
      onSubmit={(entered) => telling(() => onSubmit(madeOrderEntry(entered, further)))}
      close={close}
    />
  );
}

const titlesOf = async (page: Page): Promise<AttributeTitle[]> => (await page.read(call(product.getAttributeInfo, {}))) ?? [];

/** Asks for a new order of goods that are described by the attributes of their class. */
export const enterMadeGoods = async (page: Page, customers: ChoiceLoader): Promise<Question<MadeOrderEntry>> =>
  dialog(MadeGoodsDialog, { page, customers, titles: await titlesOf(page) });

/** Asks for changes to such an order. */
export async function changeMadeGoods(page: Page, customers: ChoiceLoader, order: Order): Promise<Question<MadeOrderEntry>> {
  const [line, ...further] = (order.orderMerchandiseDTO ?? []) as MadeLine[];
  if (!line) throw '没有读到订单的商品，请刷新后重试';
  const titles = await titlesOf(page);
  const offer = await classOffer(page, titles, line.classId);
  return dialog(MadeGoodsDialog, { page, customers, titles, given: valuesOfOrder(order, line, offer), agreed: line, further });
}

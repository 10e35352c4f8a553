import React from 'react';
import { call, prepared } from '@/api/endpoint';
import type { StockMove, StockOutDocument, StockOutItem, StockOutPlanType } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice } from '@/components/picker/choice';
import { pointNames } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dialog, type Question } from '@/documents/ask';
import { operation, type Page, readNow } from '@/documents/operation';
import { deleting } from '@/documents/usual';
import { askClosing, openGoods } from '@/stock/closingQuestion';
import { askForCrew } from '@/stock/dispatch/askForCrew';
import { proposedCrew } from '@/stock/dispatch/crew';
import { alternativeQuery, withAlternatives } from '@/stock/outbound/alternatives';
import { OutboundModal, type OutboundModalProps } from '@/stock/outbound/OutboundModal';
import { ReturnModal } from '@/stock/outbound/ReturnModal';
import type { StockOutSettings } from '@/stock/outbound/stockOut';
import { itemsOf } from './stockOutLines';

/** The server decides who may issue goods, and do what belongs to it. */
const needed = 'never';

const isOpen = ({ remainingStockOutCount }: StockOutItem): boolean => Number(remainingStockOutCount) !== 0;

/** The lines that an operation is about. */
function chosenItems(doc: StockOutDocument, page: Page): StockOutItem[] {
  const chosen = page.chosen(itemsOf(doc));
  if (!chosen.length) throw '请至少选择一个商品信息';
  return chosen;
}

export type Prepare = (items: StockOutItem[], doc: StockOutDocument, page: Page) => Promise<StockOutItem[]>;

interface Moving {
  planType: StockOutPlanType;
  /** Further settings of the dialog. */
  settings?: Partial<StockOutSettings>;
  /** Throws the reason why nothing of the document can be moved, whatever was chosen of it. */
  refuse?: (doc: StockOutDocument) => void;
  /** Throws the reason why the lines cannot be moved now. */
  check?: (doc: StockOutDocument, items: StockOutItem[]) => void;
}

interface Issuing extends Moving {
  /** A dialog of the source, in place of the usual one. */
  Dialog?: React.ComponentClass<OutboundModalProps, any>;
  /** Adds to the lines what the dialog needs to know, and leaves out those that are not to be issued. */
  prepare?: Prepare;
  /** The warehouse that the goods leave, if the plan names it. */
  warehouseOf?: (doc: StockOutDocument) => Choice;
  /** The button is grey when there is nothing left. */
  isGreyWhenDone?: boolean;
}

/** The dialog in which the goods of a document are moved, and who moves them. */
async function askWhere(
  Dialog: React.ComponentClass<OutboundModalProps, any>,
  props: Pick<OutboundModalProps, 'title'> & StockOutSettings,
  doc: StockOutDocument,
  page: Page,
  warehouse?: Choice,
): Promise<Question<StockMove>> {
  const { sent } = await proposedCrew(doc.storageOutPlanId, page, 'OUTBOUND');
  const plan = { ...doc, sendStaffList: sent.length ? sent : doc.sendStaffList };
  return dialog(Dialog, { ...props, plan, warehouse, readGoods: async () => itemsOf(await readNow(doc, page)) });
}

const settingsFor = ({ planType, settings }: Moving, page: Page): StockOutSettings => ({
  planType,
  showBatch: true,
  rel: page.permissions.perSearchRel,
  ...settings,
});

/** Takes the goods of a plan out of the warehouses. */
export const issue = ({ refuse, check, prepare, warehouseOf, Dialog = OutboundModal, isGreyWhenDone, ...moving }: Issuing) =>
  operation({
    point: '新增',
    needed,
    title: '出库',
    allows: (doc: StockOutDocument) => !isGreyWhenDone || itemsOf(doc).some(isOpen),
    ask: async (doc: StockOutDocument, page) => {
      refuse?.(doc);
      const chosen = chosenItems(doc, page);
      check?.(doc, chosen);
      const storageOutPlanItemList = (await prepare?.(chosen, doc, page)) ?? chosen;
      return askWhere(
        Dialog,
        { title: '出库', ...settingsFor(moving, page) },
        { ...doc, storageOutPlanItemList },
        page,
        warehouseOf?.(doc),
      );
    },
    send: (_doc, move) => call(vodidiStorage.storageOutAll, move),
  });

/** Brings issued goods back into the warehouses. */
export const takeBack = ({ refuse, check, ...moving }: Moving) =>
  operation({
    point: '新增',
    needed,
    title: '退回',
    ask: async (doc: StockOutDocument, page) => {
      refuse?.(doc);
      const storageOutItemList = chosenItems(doc, page);
      check?.(doc, storageOutItemList);
      return askWhere(ReturnModal, { title: '退回', ...settingsFor(moving, page) }, { ...doc, storageOutItemList }, page);
    },
    send: ({ storageOutId }, move) => call(vodidiStorage.returnLibrary, { ...move, storageOutId }),
  });

/** Names who is to move the goods of a plan. */
export const dispatch = operation({
  point: '修改',
  needed,
  title: '派工',
  ask: ({ storageOutPlanId, sendStaffList: planned }: StockOutDocument, page) =>
    askForCrew(storageOutPlanId, page, 'OUTBOUND', { planned }),
  send: ({ storageOutPlanId }, { jobs, checkCrew }) =>
    prepared(async () => {
      await checkCrew();
      const items = jobs.map(({ dispatchType, staffName, staffNo, staffId }) => ({ dispatchType, staffName, staffNo, staffId }));
      return call(vodidiStorage.sendJob, { storageOutPlanId, items });
    }),
});

/** Closes a plan of which nothing more is to leave. What has not left yet stays behind. */
export const close = (planType: StockOutPlanType) =>
  operation({
    point: pointNames.perSwitchRel,
    needed,
    title: '结案',
    ask: (doc: StockOutDocument) =>
      askClosing(
        '未出库',
        openGoods(itemsOf(doc), ({ remainingStockOutCount }) => remainingStockOutCount),
      ),
    send: (doc: StockOutDocument) =>
      call(vodidiStorage.storageOutClosedAll, { planType, storageOutPlanId: doc.storageOutPlanId, commodityQuantity: itemsOf(doc).length }),
  });

/** Deletes a plan that has lapsed. */
export const remove = operation({
  ...deleting,
  needed,
  send: ({ storageOutId }: StockOutDocument) => call(vodidiStorage.deleteDefunct, { ids: [storageOutId] }),
});

/** Looks up which products may replace the planned ones. */
export const findAlternatives =
  (planType: StockOutPlanType): Prepare =>
  async (items, _doc, page) => {
    const query = { planType, classification: items.map(alternativeQuery) };
    return withAlternatives(items, await page.read(call(vodidiStorage.productClassifyListHaveExistToo, query)));
  };

// Why goods cannot be moved now

/** Throws if a line has nothing left. Some sources issue a plan only while all of its lines have something left. */
export function refuseDone(items: StockOutItem[], reason = '商品已出完或托运单中部分商品已出完'): void {
  if (!items.every(isOpen)) throw reason;
}

export const openItems = (items: StockOutItem[]): StockOutItem[] => items.filter(isOpen);

/** Throws if the plan is closed: then nothing comes back. Plans of the source `allowed` are an exception. */
export function refuseClosed({ sendStatus, sourceType }: StockOutDocument, allowed?: string): void {
  if (sendStatus === 'STOP' && (!allowed || sourceType !== allowed)) throw '已结案,不能退回';
}

/** Throws if goods have come back completely. `issued` is the quantity that could come back. */
export function refuseReturned(
  items: StockOutItem[],
  issued: 'outPlanCount' | 'planCount',
  reason = '物品已退完或出库单中部分物品已退完',
): void {
  if (items.some((item) => unit.math.subtract(item[issued], item.untreadCount) === 0)) throw reason;
}

/** Goods of a requisition can come back even if its plan is closed. */
export const checkReturn = (doc: StockOutDocument, items: StockOutItem[]): void => {
  refuseClosed(doc, 'USE');
  refuseReturned(items, 'planCount');
};

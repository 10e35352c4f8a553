import React from 'react';
import { call } from '@/api/endpoint';
import type { StockInDocument } from '@/api/records/receiving/stockIn';
import { vodidiStorage } from '@/api/vodidiStorage';
import { pointNames } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dialog, type Question } from '@/documents/ask';
import { operation, readNow } from '@/documents/operation';
import { askClosing } from '@/stock/closingQuestion';
import { itemsOf } from '@/stock/stockInLines';
import { chosenItems, needed, notReceived } from '../stockInOperations';
import { backStockBody, leftToGoBack } from './backStock';
import { BackStockDialog } from './BackStockDialog';
import { ClosePolicyAlert, type ClosePolicy } from './ClosePolicyAlert';
import { isConsignment } from './commodityLines';
import { ReturnLogisticsDialog } from './ReturnLogisticsDialog';

/** Closes a plan. What was not received has to be accounted for. */
export const close = operation({
  point: pointNames.perSwitchRel,
  needed,
  title: '结案',
  ask: (plan: StockInDocument): Question<ClosePolicy | void> => {
    const open = unit.math.add(...itemsOf(plan).map(({ noInboundQuantity }) => noInboundQuantity));
    if (open <= 0) return askClosing('未入库', notReceived(plan));
    return ({ onSubmit, close: cancel }) => (
      <ClosePolicyAlert open={notReceived(plan)} disabled={!isConsignment(plan)} onSubmit={onSubmit} cancel={cancel} />
    );
  },
  send: ({ storageInputPlanId }, policy) =>
    call(vodidiStorage.warehousingPlanClosing, {
      storageInputPlanId,
      closeStatus: policy ?? 'NORMAL',
      inboundCategory: 'COMMODITY_STORAGE',
    }),
});

/** Received goods leave the stock again. */
export const takeBack = operation({
  point: '新增',
  needed,
  title: '退库',
  ask: (order: StockInDocument, page) => {
    const items = leftToGoBack(order, page.chosen(itemsOf(order)));
    return dialog(BackStockDialog, { items, readItems: async () => itemsOf(await readNow(order, page)) });
  },
  send: (order, rows) => call(vodidiStorage.returnLibrary, backStockBody(order, rows)),
});

/** Goods that have left the stock travel to where they came from, always with all lines of their order. */
export const sendBack = operation({
  point: '修改',
  needed,
  title: '退回',
  ask: (order: StockInDocument, page) => {
    chosenItems(order, page);
    return dialog(ReturnLogisticsDialog, { title: '退回-添加物流信息', rel: page.permissions, order });
  },
  send: (_order, body) => call(vodidiStorage.returnOrderAddLogistics, body),
});

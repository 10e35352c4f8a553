import { call } from '@/api/endpoint';
import type { ImportOrder, TradeTerms } from '@/api/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import { textOf } from '@/components/form/entries';
import type { Choice, Chosen } from '@/components/form/formField';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approval, dialog, form } from '@/documents/ask';
import { operation } from '@/documents/operation';
import { approving, submitting } from '@/documents/usual';
import { importSide } from '../entry/entrySides';
import { TradeOrderDialog } from '../entry/TradeOrderDialog';
import { orderEntry } from '../entry/tradeLines';
import { termsPicker } from '../kit/tradeLookups';
import { verdicts } from '../kit/verdicts';
import { canReschedule, isSubmitted } from './importStates';
import { ShipDialog } from './ShipDialog';
import { shipmentEntry } from './shipping';

export const enterImport = operation({
  point: '新增',
  ask: (_nothing: undefined, { permissions }) => dialog(TradeOrderDialog, { side: importSide, rel: permissions.perSearchRel }),
  send: (_nothing, { head, lines }) => call(vodidiInternational.importOrderCreate, orderEntry(importSide, head, lines)),
});

export const submitImport = operation({
  ...submitting,
  ...{ point: switchPoints, title: '提交' },
  isFor: (order: ImportOrder) => order.status === 'PENGING' && !isSubmitted(order),
  send: ({ orderId }, _answer, { pageId }) =>
    call(vodidiInternational.updateImportOrderBatchSubmit, { orderIds: [orderId], moduleId: pageId }),
});

export const approveImport = operation({
  ...approving,
  ...{ point: switchPoints, title: '审批' },
  isFor: (order: ImportOrder) => order.status === 'PENGING' && isSubmitted(order),
  ask: () => approval({ canReject: true }),
  send: ({ orderId }, { result, remark }) =>
    call(vodidiInternational.importOrderApprove, { approve: verdicts[result], orderIds: [orderId], approvalRemark: remark }),
});

export const shipImport = operation({
  ...{ point: switchPoints, title: '确认发货' },
  isFor: ({ status }: ImportOrder) => status === 'SUBSCRIBED',
  ask: (order, { permissions }) => dialog(ShipDialog, { order, rel: permissions.perSearchRel }),
  send: (order, shipment) => call(vodidiInternational.importOrderConfirmShip, shipmentEntry(order, shipment)),
});

// What can be changed on the details

const editing = { point: '修改', stays: true } as const;

/** What was entered, or why it cannot stay empty. */
function needed(entry: Choice | undefined, name: string): string {
  const text = textOf(entry);
  if (!text) throw `${name}不能为空`;
  return text;
}

export const changeTerms = operation({
  ...editing,
  isFor: ({ status }: ImportOrder) => status === 'PENGING' || status === 'SUBSCRIBED',
  ask: (_order, { permissions }) =>
    form<{ tradeWay?: Chosen<TradeTerms> }>('修改', [
      { type: 'select', title: '交易条件', name: 'tradeWay', isMarked: true, attr: termsPicker(permissions.perSearchRel) },
    ]),
  send: ({ orderId = '' }, { tradeWay }) =>
    call(vodidiInternational.importOrderTradeWay, {
      ...{ internationalType: 'IMPORTTYPE', orderId },
      ...{ transactionTerms: needed(tradeWay && { value: tradeWay.label }, '交易条件'), transactionTermsId: tradeWay?.transactionId },
    }),
});

export const changeLadingNumber = operation({
  ...editing,
  isFor: ({ status }: ImportOrder) => status !== 'PENGING' && status !== 'FAIL',
  ask: ({ billOfLadingNumber }) =>
    form<{ sn?: Choice }>(
      '添加/修改',
      [{ type: 'input', title: '提单号', name: 'sn', isMarked: true, attr: { placeholder: '请填写提单号', maxLen: 64 } }],
      { sn: billOfLadingNumber },
    ),
  send: ({ logisticsNo }, { sn }) =>
    call(vodidiInternational.importOrderAddBillFLadingNo, { logisticsNo, billFLadingNo: needed(sn, '提单号') }),
});

export const changeSchedule = operation({
  ...editing,
  isFor: canReschedule,
  ask: ({ schedule }: ImportOrder) =>
    form<{ date?: Choice }>('添加/修改', [{ type: 'date', title: '船期', name: 'date', isMarked: true, attr: { placeholder: '请选择' } }], {
      date: unit.formatDate(schedule),
    }),
  send: ({ logisticsNo }, { date }) => call(vodidiInternational.importOrderSchedule, { logisticsNo, date: needed(date, '船期') }),
});

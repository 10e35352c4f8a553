import { call } from '@/api/endpoint';
import type { ImportOrder } from '@/api/records/trade/foreignTrade';
import { vodidiInternational } from '@/api/vodidiInternational';
import { switchPoints } from '@/components/page/permissions';
import { approval, dialog } from '@/documents/ask';
import { operation, readNow } from '@/documents/operation';
import { adding, approving, editing, submitting } from '@/documents/usual';
import { importSide } from '../entry/entrySides';
import { TradeOrderDialog } from '../entry/TradeOrderDialog';
import { orderEntry } from '../entry/tradeLines';
import { ladingForm, needed, otherTerms, scheduleForm, termsForm } from '../kit/corrections';
import { verdicts } from '../kit/verdicts';
import { canReschedule, isSubmitted } from './importStates';
import { ShipDialog } from './ShipDialog';
import { shipmentEntry } from './shipping';

export const enterImport = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(TradeOrderDialog, { side: importSide, rel: permissions.perSearchRel }),
  send: ({ head, lines }) => call(vodidiInternational.importOrderCreate, orderEntry(importSide, head, lines)),
});

export const submitImport = operation({
  ...submitting,
  point: switchPoints,
  needed: 'never',
  title: '提交',
  isFor: (order: ImportOrder) => order.status === 'PENGING' && !isSubmitted(order),
  send: ({ orderId }, _answer, { pageId }) =>
    call(vodidiInternational.updateImportOrderBatchSubmit, { orderIds: [orderId], moduleId: pageId }),
});

export const approveImport = operation({
  ...approving,
  point: switchPoints,
  needed: 'never',
  title: '审批',
  isFor: (order: ImportOrder) => order.status === 'PENGING' && isSubmitted(order) !== false,
  ask: () => approval(),
  send: ({ orderId }, { result, remark }) =>
    call(vodidiInternational.importOrderApprove, { approve: verdicts[result], orderIds: [orderId], approvalRemark: remark }),
});

export const shipImport = operation({
  point: switchPoints,
  needed: 'never',
  title: '确认发货',
  isFor: ({ status }: ImportOrder) => status === 'SUBSCRIBED',
  ask: (order, page) => dialog(ShipDialog, { order, readOrder: () => readNow(order, page) }),
  send: (order, shipment) => call(vodidiInternational.importOrderConfirmShip, shipmentEntry(order, shipment)),
});

// Changes on the details

export const changeTerms = editing({
  needed: 'never',
  isFor: ({ status }: ImportOrder) => status === 'PENGING' || status === 'SUBSCRIBED',
  ask: () => termsForm(),
  send: ({ orderId }, values) => otherTerms('IMPORTTYPE', orderId, values),
});

export const changeLadingNumber = editing({
  needed: 'never',
  isFor: ({ status }: ImportOrder) => status !== 'PENGING' && status !== 'FAIL',
  ask: ({ billOfLadingNumber }) => ladingForm(billOfLadingNumber),
  send: ({ logisticsNo }, { sn }) =>
    call(vodidiInternational.importOrderAddBillFLadingNo, { logisticsNo, billFLadingNo: needed(sn, '提单号') }),
});

export const changeSchedule = editing({
  needed: 'never',
  isFor: canReschedule,
  ask: ({ schedule }: ImportOrder) => scheduleForm(schedule),
  send: ({ logisticsNo }, { date }) => call(vodidiInternational.importOrderSchedule, { logisticsNo, date: needed(date, '船期') }),
});

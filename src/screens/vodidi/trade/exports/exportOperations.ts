import { call } from '@/api/endpoint';
import type { ExportDocument, ExportState, ExportVerdict } from '@/api/records/trade/exportOrders';
import { vodidiInternational } from '@/api/vodidiInternational';
import type { Choice } from '@/components/picker/choice';
import { switchPoints } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { approval, atOnceVerdict, dialog, form, onceAgreed } from '@/documents/ask';
import { operation, type Page, readNow } from '@/documents/operation';
import { adding, approving, editing } from '@/documents/usual';
import { exportSide } from '../entry/entrySides';
import { TradeOrderDialog } from '../entry/TradeOrderDialog';
import { orderEntry } from '../entry/tradeLines';
import { ladingForm, needed, otherTerms, scheduleForm, termsForm } from '../kit/corrections';
import { ExportShipDialog } from './ExportShipDialog';
import { exportShipmentEntry, packingEntry, shipNames } from './exportLines';
import { linesIn, packingId, stateOf } from './exportStates';
import { PackDialog } from './PackDialog';
import { movingLines, type WeighedLine } from './weighing';

export const enterExport = adding({
  needed: 'never',
  ask: ({ permissions }) => dialog(TradeOrderDialog, { side: exportSide, rel: permissions.perSearchRel }),
  send: ({ head, lines }) => call(vodidiInternational.exportOrderCreate, orderEntry(exportSide, head, lines)),
});

const verdicts = { Already_Ratify: 'APPROVAL', Already_Fail: 'CANCEL', ALREADY_REJECT: 'ALREADY_REJECT' } as const;

export const approveExport = operation({
  ...approving,
  point: switchPoints,
  needed: 'never',
  title: '审批',
  isFor: (order: ExportDocument) => stateOf(order) === 'PENGING',
  ask: () => approval(),
  send: ({ exportOrderId }, { result, remark }) =>
    call(vodidiInternational.exportOrderApprove, { flag: verdicts[result], ids: [exportOrderId], approvalRemark: remark }),
});

const linesNow = async (document: ExportDocument, state: ExportState, page: Page): Promise<WeighedLine[]> =>
  movingLines(await readNow(document, page), state);

/** Ships goods that are in stock. */
export const shipExport = operation({
  point: switchPoints,
  needed: 'never',
  title: '确认发货',
  isFor: (order: ExportDocument) => Boolean(order.exportOrderId) && linesIn(order, 'INSTOCK').length > 0,
  ask: async (order, page) =>
    dialog(ExportShipDialog, { order, given: await movingLines(order, 'INSTOCK'), readLines: () => linesNow(order, 'INSTOCK', page) }),
  send: (order, shipment) => call(vodidiInternational.exportOrderConfirmShip, exportShipmentEntry(order, shipment)),
});

/** Packs goods that have left the warehouse, all at once or in parts. */
export const packExport = operation({
  point: switchPoints,
  needed: 'never',
  title: '装箱',
  isFor: (transport: ExportDocument) => Boolean(transport.exportTransportId) && linesIn(transport, 'OUTBOUND').length > 0,
  ask: async (transport, page) =>
    dialog(PackDialog, { given: await movingLines(transport, 'OUTBOUND'), readLines: () => linesNow(transport, 'OUTBOUND', page) }),
  send: (transport, packing) => call(vodidiInternational.internationalEncasementCreate, packingEntry(transport, packing)),
});

const verdictSheet = atOnceVerdict<ExportVerdict>('APPROVAL', 'CANCEL');

const packingApproval = {
  // `isAudit` of a packing says who was asked about its order.
  isVerdict: true,
  point: '审批',
  title: '审批',
  done: '审批成功',
  isFor: (packing: ExportDocument) => Boolean(packingId(packing)) && stateOf(packing) === 'PACKING_FOR_APPROVAL',
} as const;

export const approvePacking = operation({
  ...packingApproval,
  point: switchPoints,
  ask: () => onceAgreed('您确认装箱完毕了吗?', verdictSheet),
  send: (packing: ExportDocument, approvalFlag) =>
    call(vodidiInternational.preApproval, { approvalFlag, internationalEncasementIdList: [packingId(packing)] }),
});

/** Approves a packing together with its papers. Here the approver can give a reason. */
export const approvePapers = operation({
  ...packingApproval,
  // The page grants no permission for switching.
  point: '修改',
  ask: () => approval(),
  send: (packing: ExportDocument, { result, remark }) =>
    call(vodidiInternational.preApproval, {
      approvalFlag: verdicts[result],
      internationalEncasementIdList: [packingId(packing)],
      approvalRemark: remark,
    }),
});

// Changes on the details

export const changeTerms = editing({
  needed: 'never',
  isFor: (order: ExportDocument) => Boolean(order.exportOrderId) && ['PENGING', 'SUBSCRIBED'].includes(stateOf(order) ?? ''),
  ask: () => termsForm(),
  send: ({ exportOrderId }, values) => otherTerms('EXPORTTYPE', exportOrderId, values),
});

const correcting = { needed: 'never', isFor: (packing: ExportDocument) => Boolean(packingId(packing)) } as const;

export const changeLadingNumber = editing({
  ...correcting,
  ask: ({ billOfLadingNumber }: ExportDocument) => ladingForm(billOfLadingNumber),
  send: (packing, { sn }) =>
    call(vodidiInternational.exportTransportMarineTransportationShip, {
      internationalEncasementId: packingId(packing),
      billOfLadingNumber: needed(sn, '提单号'),
    }),
});

export const changeSchedule = editing({
  ...correcting,
  ask: ({ schedule }: ExportDocument) => scheduleForm(schedule, { minDate: unit.formatDate(new Date()) }),
  send: (packing, { date }) =>
    call(vodidiInternational.exportTransportMarineTransportationShip, {
      internationalEncasementId: packingId(packing),
      schedule: needed(date, '船期'),
    }),
});

export const changeShip = editing({
  ...correcting,
  ask: ({ ferryName, transportationInstrument, voyageNumber }: ExportDocument) =>
    form<{ shipName?: Choice; shipTimes?: Choice }>(
      '添加/修改',
      [
        { type: 'input', title: '船名', name: 'shipName', isMarked: true },
        { type: 'input', title: '航次', name: 'shipTimes', isMarked: true },
      ],
      { shipName: ferryName || transportationInstrument, shipTimes: voyageNumber },
    ),
  send: (packing, { shipName, shipTimes }) =>
    call(vodidiInternational.exportTransportMarineTransportationShip, {
      internationalEncasementId: packingId(packing),
      ...shipNames({ value: shipName?.value, voyage: shipTimes?.value }),
    }),
});

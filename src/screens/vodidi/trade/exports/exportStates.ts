import type { ExportDocument, ExportItem, ExportState } from '@/api/records/trade/exportOrders';
import type { ProductLine } from '@/components/card/KtProductItem';
import { foreignPrice } from '../kit/exchangeRates';
import { productLine, quantityText } from '../kit/productLine';

export const exportStates: Record<ExportState, string> = {
  PENGING: '审批中',
  SUBSCRIBED: '受订',
  WAITPRODUCE: '待制',
  PRODUCE: '在制',
  INSTOCK: '在库',
  WAITGO: '待出库',
  OUTBOUND: '已出库',
  PACKING_FOR_APPROVAL: '装箱待审',
  ENCASEMENT: '已装箱',
  CANCEL: '失效',
};

/** Whether the goods have left the warehouse, or wait there to leave. */
export const isTransport = (state?: string): boolean => state === 'WAITGO' || state === 'OUTBOUND';
export const isPacking = (state?: string): boolean => state === 'PACKING_FOR_APPROVAL' || state === 'ENCASEMENT';

/** The id of a packing. On its details it is in `id`, which orders and transports may have, too. */
export function packingId(document: ExportDocument): ExportDocument['id'] {
  const { internationalEncasementId, id, batch, exportOrderId, exportTransportId } = document;
  const isPacked = batch ?? (!exportOrderId && !exportTransportId && isPacking(stateOf(document)));
  return internationalEncasementId ?? (isPacked ? id : undefined);
}

/** The state of a document. An order has that of its first goods. */
export const stateOf = ({ orderItems, transportStatus, status }: ExportDocument): ExportState | undefined =>
  orderItems?.[0]?.exportOrderStatus ?? transportStatus ?? status;

/** The lines in one state. Lines without a state have that of the document. */
export const linesIn = (document: ExportDocument, state?: ExportState): ExportItem[] =>
  (document.orderItems ?? []).filter(({ exportOrderStatus = stateOf(document) }) => exportOrderStatus === state);

const priceOf = ({ price, goodUnit }: ExportItem, { currencyMark, currencyUnit }: ExportDocument): string =>
  foreignPrice(price, { currencyMark: goodUnit ?? currencyMark, currencyUnit });

/** Whether a line names its order, since goods of several orders can be listed together. */
export const namesOrders = (tabValue?: string): boolean => isTransport(tabValue) || tabValue === 'ENCASEMENT';

const unitOf = ({ unitName, baseUnit, baseUnitName }: ExportItem): string => unitName || baseUnit || baseUnitName || '';

export const formatItem = (line: ExportItem, order: ExportDocument, tabValue?: string): ProductLine => ({
  ...productLine(line),
  billNo: namesOrders(tabValue) && line.billNo ? `订单号：${line.billNo}` : undefined,
  packageValueList: line.packageValueList,
  smallUnitName: unitOf(line),
  price: priceOf(line, order),
  quantity: quantityText(line.quantity, unitOf(line)),
});

/** A line on the details, with its packing and its state. */
export function formatItemDetail(line: ExportItem, order: ExportDocument, tabValue?: string): ProductLine {
  const { packageValueList, exportOrderStatus } = line;
  const packing = `${unitOf(line)}${packageValueList ?? ''}`;
  const state = exportOrderStatus ? exportStates[exportOrderStatus] : '';
  return {
    ...formatItem(line, order, tabValue),
    packageValueList: undefined,
    productExtendList: [[packing, state].filter(Boolean).join('  ')],
  };
}

import type { ImportItem, ImportOrder, ImportState } from '@/api/records/trade/foreignTrade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { foreignPrice } from '../kit/exchangeRates';
import { quantityText } from '../kit/productLine';

export const importStates: Record<ImportState, string> = {
  PENGING: '审批中',
  SUBSCRIBED: '受订',
  ONTHEWAY: '在途',
  ARRIVALHARBOUR: '到港',
  ARRIVAL: '到货',
  FAIL: '失效',
};

/** Whether an order was submitted for approval. Undefined if the list doesn't say it: then only the details know. */
export const isSubmitted = ({ approveNo }: ImportOrder): boolean | undefined => (approveNo === undefined ? undefined : Boolean(approveNo));

export const stateText = (order: ImportOrder): string =>
  order.status === 'PENGING' && isSubmitted(order) === false ? '待提交' : order.status ? importStates[order.status] : '';

/** The state of a line's goods, which details have in another field. */
export const stateOfLine = ({ tabValue, status }: ImportItem): ImportState | undefined => tabValue ?? status;

const isShipped = (status?: ImportState): boolean => status === 'ONTHEWAY' || status === 'ARRIVALHARBOUR' || status === 'ARRIVAL';

/** Whether the shipping date can still be changed: until the goods leave if the supplier pays for the ship, otherwise until they arrive. */
export function canReschedule({ status, transactionTerms }: ImportOrder): boolean {
  const isArrived = status === 'ARRIVALHARBOUR' || status === 'ARRIVAL';
  return transactionTerms === 'CFR' ? !isShipped(status) : !isArrived;
}

export const formatItem = (line: ImportItem, order: ImportOrder): ProductLine => ({
  billNo: isShipped(stateOfLine(line)) && line.billNo ? `采购单号：${line.billNo}` : undefined,
  productName: line.productName,
  packageValueList: line.packageValueList,
  smallUnitName: getUnitName(line),
  picture: unit.getUploadUrl(line.pic),
  price: foreignPrice(line.price, { currencyMark: line.goodUnit ?? order.currencyMark, currencyUnit: order.currencyUnit }),
  quantity: quantityText(line.quantity, getUnitName(line)),
});

/** A line on the details, with its packing and its state. */
export function formatItemDetail(line: ImportItem, order: ImportOrder): ProductLine {
  const { packageValueList, packageValue } = line;
  const packing = `${getUnitName(line)}${packageValueList || packageValue || ''}`;
  const state = stateText({ ...order, status: stateOfLine(line) });
  return { ...formatItem(line, order), packageValueList: undefined, productExtendList: [[packing, state].filter(Boolean).join('  ')] };
}

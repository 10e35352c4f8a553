import type { ImportItem, ImportOrder, ImportState } from '@/api/records/trade/foreignTrade';
import type { ProductLine } from '@/components/card/KtProductItem';
import { getUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { foreignMoney } from '../kit/exchangeRates';
import { quantityText } from '../kit/productLine';

export const importStates: Record<ImportState, string> = {
  PENGING: '审批中',
  SUBSCRIBED: '受订',
  ONTHEWAY: '在途',
  ARRIVALHARBOUR: '到港',
  ARRIVAL: '到货',
  FAIL: '失效',
};

/** An order is only approved once somebody has submitted it. */
export const isSubmitted = ({ approveNo }: ImportOrder): boolean => Boolean(approveNo);

export const stateText = (order: ImportOrder): string =>
  order.status === 'PENGING' && !isSubmitted(order) ? '待提交' : order.status ? importStates[order.status] : '';

const isShipped = (status?: ImportState): boolean => status === 'ONTHEWAY' || status === 'ARRIVALHARBOUR' || status === 'ARRIVAL';

/** While the ship can still be another one. Whoever pays for it knows until it leaves. */
export function canReschedule({ status, transactionTerms }: ImportOrder): boolean {
  const isArrived = status === 'ARRIVALHARBOUR' || status === 'ARRIVAL';
  return transactionTerms === 'CFR' ? !isShipped(status) : !isArrived;
}

export const formatItem = (line: ImportItem, order: ImportOrder): ProductLine => ({
  billNo: isShipped(line.status) && line.billNo ? `采购单号：${line.billNo}` : undefined,
  productName: line.productName,
  packageValueList: line.packageValueList,
  smallUnitName: getUnitName(line),
  picture: unit.getUploadUrl(line.pic),
  price: foreignMoney(line.price, { currencyMark: line.goodUnit ?? order.currencyMark, currencyUnit: order.currencyUnit }),
  quantity: quantityText(line.quantity, getUnitName(line)),
});

/** On details a line says how it is packed, and how far it is. */
export function formatItemDetail(line: ImportItem, order: ImportOrder): ProductLine {
  const { packageValueList, packageValue, tabValue } = line;
  const packing = `${getUnitName(line)}${packageValueList || packageValue || ''}`;
  const state = stateText({ ...order, status: tabValue });
  return { ...formatItem(line, order), packageValueList: undefined, productExtendList: [[packing, state].filter(Boolean).join('  ')] };
}

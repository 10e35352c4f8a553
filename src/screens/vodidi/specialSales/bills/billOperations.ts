import type {
  BillOrder,
  BillOrderEntry,
  BillOrderIds,
  BillReceipt,
  BillState,
  BillStockOut,
  SoldLine,
} from '@/api/records/specialSales/billOrders';
import { call, type Call } from '@/api/endpoint';
import type { CashAccount } from '@/api/records/issuing/vehicleSales';
import { vodidiOrder } from '@/api/vodidiOrder';
import { toCent } from '@/components/business/paymentTerms';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { reckoned } from '@/core/unit/money';
import { aboutOf } from '@/documents/about';
import { askedAbout, confirmation, dialog, form, type Question } from '@/documents/ask';
import { withLeft } from '@/documents/changes';
import { LeftDialog, type OfLeft } from '@/documents/LeftDialog';
import { gone } from '@/documents/OpenedDocument';
import { operation, type Page, readNow } from '@/documents/operation';
import { adding, cancelling, deleting, editing, submitting } from '@/documents/usual';
import { withRow } from '@/documents/withRow';
import { accountField } from '@/orders/goods/cashAccounts';
import { optionalRemarks } from '@/orders/terms/entryRows';
import { orderQuantityFault } from '@/orders/goods/quantityChecks';
import { BillOrderDialog } from './BillOrderDialog';
import { pricesSettled } from './LinePrice';

/** Reads an order. In the state "Stock_Out" it is found by the number of its stock-out, in all others by its id. */
export const orderIn = (businessStatus: BillState, { id, outStockNo }: BillOrder): Call<BillOrder | undefined> => {
  const named: Partial<BillOrderIds> = businessStatus === 'Stock_Out' ? { outStockNo } : { id };
  return call(vodidiOrder.prepareQueryDetailInfo, { ...named, businessStatus, businessType: 'Order_Sales' });
};

/** The order as it is now, with the prices that were just typed. The customer may only be named in the list. */
async function latest(state: BillState, order: BillOrder, page: Page): Promise<BillOrder> {
  await pricesSettled();
  const found = await page.read(orderIn(state, order));
  if (!found) throw gone;
  return withRow(found, order);
}

export const add = adding({
  ask: ({ permissions }) => dialog(BillOrderDialog, { rel: permissions.perSearchRel }),
  send: (entry: BillOrderEntry, { pageId }) => call(vodidiOrder.prepareSave, { ...entry, salePageId: pageId }),
});

export const editIn = (state: BillState) =>
  editing({
    // Where prices are typed on the details, these are only read here, once the prices are settled.
    ...(state === 'Wait_Receive' && { ofWhole: false }),
    ask: async (shown: BillOrder, page) => {
      const order = await latest(state, shown, page);
      return askedAbout(aboutOf(order, page), dialog(BillOrderDialog, { order, rel: page.permissions.perSearchRel }));
    },
    send: ({ id }, entry, { pageId }) => call(vodidiOrder.prepareUpdate, { ...entry, id, salePageId: pageId }),
  });

export const submit = operation({
  ...submitting,
  ask: '您确认要提交吗？',
  send: ({ applyNo = '' }: BillOrder, _answer, { pageId }) => call(vodidiOrder.prepareSubmit, { applyNoList: [applyNo], moduleId: pageId }),
});

/** Cancels a bill. There is no permission for that: those who can change bills can also cancel them. */
export const cancel = operation({
  ...cancelling,
  point: '修改',
  title: '取消',
  send: ({ id }: BillOrder) => call(vodidiOrder.prepareCancel, { id }),
});

export const remove = operation({ ...deleting, send: ({ id }: BillOrder) => call(vodidiOrder.prepareDelete, { id }) });

interface Receipt {
  account?: Chosen<CashAccount>;
  price?: Choice;
}

/** The payment of a customer. */
export function receipt({ applyNo = '' }: BillOrder, { account, price }: Receipt): BillReceipt {
  const receivingAmount = String(price?.value ?? '');
  const { receiptType: recType, serviceId: receivingAccountId, accountName: receivingAccountName } = account ?? {};
  return { applyNoList: [applyNo], receivingAmount, recType, receivingAccountId, receivingAccountName };
}

export const collect = operation({
  point: '提交',
  title: '收款',
  ofWhole: false,
  ask: async (shown: BillOrder, page) => {
    const order = await latest('Wait_Receive', shown, page);
    const amount: FormField<Receipt> = {
      type: 'input',
      title: '收款金额',
      name: 'price',
      required: true,
      number: { decimals: 2, fault: '收款金额必须大于0，最多两位小数' },
      attr: { suffix: '元' },
    };
    const payment = form<Receipt>('收款', [accountField(), amount], { price: reckoned(toCent, order.dealTotalPrice) ?? '' });
    return askedAbout(aboutOf(order, page), payment);
  },
  send: (order, entered) => call(vodidiOrder.prepareReceipt, receipt(order, entered)),
});

interface Issue {
  stockOutQuantity?: Choice;
}

/** The ticked lines, or all if none is ticked. */
export function issuedLines({ merchandiseList }: BillOrder, page: Pick<Page, 'chosen'>): SoldLine[] {
  const lines = merchandiseList ?? [];
  const chosen = page.chosen(lines);
  return chosen.length ? chosen : lines;
}

/** The goods that leave: of a single line the entered quantity, of several lines all. Throws what is wrong with the quantity. */
export function stockOut(lines: SoldLine[], { stockOutQuantity }: Issue = {}): BillStockOut {
  const [line, ...others] = lines;
  if (!line || others.length) return { outputList: lines.map(({ id }) => ({ id })) };
  const quantity = String(stockOutQuantity?.value ?? '');
  const fault = orderQuantityFault(quantity, line.unitType, '出库量', { wholes: [line.stockQuantity] });
  if (fault) throw fault;
  // Lists may not tell how much is in stock. Then the server checks it.
  const { stockQuantity: stock, smallUnitName = '' } = line;
  if (stock !== undefined && Number(quantity) > stock) throw `出库量不能大于订单当前在库量:${stock}${smallUnitName}`;
  return { outputList: [{ id: line.id, stockOutQuantity: quantity }] };
}

export const issue = operation({
  point: '提交',
  title: '出库',
  ask: (order: BillOrder, page): Question<OfLeft<Issue, SoldLine> | void> => {
    const [line, ...others] = issuedLines(order, page);
    if (!line) throw '没有可出库的商品';
    if (others.length) return confirmation('您确认要出库吗？');
    const quantity: FormField<Issue> = {
      type: 'input',
      title: '出库量',
      name: 'stockOutQuantity',
      required: true,
      number: 'byScreen',
      attr: { suffix: line.smallUnitName || '单位' },
    };
    return dialog(LeftDialog<Issue, SoldLine>, {
      title: '出库',
      left: line,
      readAgain: async () => withLeft([line], (await readNow(order, page)).merchandiseList ?? [], () => ({ stockQuantity: 0 }), 'id')[0]!,
      fields: () => [quantity],
      proposed: ({ stockQuantity }) => ({ stockOutQuantity: stockQuantity }),
    });
  },
  send: (order, entered, page) =>
    call(vodidiOrder.prepareStockOut, entered ? stockOut([entered.left], entered) : stockOut(issuedLines(order, page))),
});

export const changeRemarks = editing({
  needed: 'never',
  wait: '数据加载中...',
  ask: ({ orderRemarks }: BillOrder) => form('备注', optionalRemarks, { remarks: orderRemarks }),
  send: ({ id }, { remarks }) => call(vodidiOrder.prepareUpdateOrderRemarks, { id, orderRemarks: String(remarks?.value ?? '') }),
});

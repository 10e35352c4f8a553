import { call } from '@/api/endpoint';
import type { CashAccount, VehicleSale, VehicleSaleLine, VehicleSaleOrder } from '@/api/records/issuing/vehicleSales';
import { vodidiOrder } from '@/api/vodidiOrder';
import { vodidiStorage } from '@/api/vodidiStorage';
import { toCent } from '@/components/business/paymentTerms';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { offeredFirst } from '@/components/form/lookup';
import { onlyRow, readPage } from '@/components/list/readPage';
import { switchPoints } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { reckoned } from '@/core/unit/money';
import { dialog, form } from '@/documents/ask';
import { operation, type Page } from '@/documents/operation';
import { adding, cancelling, deleting, editing } from '@/documents/usual';
import { isCounted, isQuantity, shownQuantity } from '@/vocabulary/quantities';
import { accountField } from '@/orders/goods/cashAccounts';
import { type Bill, billBody, toBill } from './bill';
import { countedIn } from './soldGoods';
import { VehicleSaleBillDialog } from './VehicleSaleBillDialog';
import { vehicleWarehouses } from './vehicleWarehouses';

/** The server decides who may do what with a bill. */
const needed = 'never';

export const linesOf = ({ vehicleWarehouseSellDetailDTOS }: VehicleSale): VehicleSaleLine[] => vehicleWarehouseSellDetailDTOS ?? [];

const numberOf = ({ businessNo }: VehicleSale) => ({ businessNo });

/** The vehicle, if there is only one. If that cannot be read, the bill can be begun all the same. */
async function onlyVehicle({ permissions }: Page): Promise<Choice | undefined> {
  try {
    return onlyRow<Choice>(await offeredFirst(vehicleWarehouses(), permissions.perSearchRel));
  } catch (fault) {
    unit.Toast.show(fault);
    return undefined;
  }
}

export const add = adding({
  needed,
  ask: async (page) => {
    const bill: Bill = { parties: { warehouse: await onlyVehicle(page) }, lines: [] };
    return dialog(VehicleSaleBillDialog, { title: '开单', bill, rel: page.permissions });
  },
  send: (bill, { pageId }) => call(vodidiOrder.addVehicleWarehouseSell, { ...billBody(bill), pageId }),
});

/** Changes a bill, which keeps its number. */
export const edit = editing({
  needed,
  type: 'white',
  ask: async (sale: VehicleSale, page) => {
    const sourceProductIds = linesOf(sale).map(({ productId }) => productId);
    const query = { vehicleWarehouseId: sale.vehicleWarehouseId, sourceProductIds, current: 1, size: sourceProductIds.length };
    const { rows } = readPage(await page.read(call(vodidiStorage.stockProductByCompanyIdAndSourceProductId, query)));
    const bill = toBill(
      sale,
      rows.map((product) => ({ ...product, label: getDistinctProductName(product) })),
    );
    return dialog(VehicleSaleBillDialog, { title: '修改', bill, rel: page.permissions });
  },
  send: (sale, bill, { pageId }) => call(vodidiOrder.addVehicleWarehouseSell, { ...billBody(bill), ...numberOf(sale), pageId }),
});

const cashOnDelivery: VehicleSaleOrder['paymentTerms'] = {
  payTerm: 'CashOnDelivery',
  maxPayDayAfterReceipt: null,
  firstPayTime: null,
  firstPayMoney: 0,
  secondPayTime: null,
  secondPayMoney: 0,
  thirdPayTime: null,
  thirdPayMoney: 0,
};

export const saleOrder = (sale: VehicleSale, pageId: number): VehicleSaleOrder => ({
  customerId: sale.relationId,
  applicationNo: sale.businessNo,
  salePageId: pageId,
  whetherUpdate: false,
  paymentTerms: cashOnDelivery,
  orderMerchandiseDTO: linesOf(sale).map((line) => {
    const { productId, productCode, quantity, taxRate, unitPrice, finalTotalTax, finalDealTotalPrice } = line;
    return {
      materialId: productId,
      materialCode: productCode,
      orderQuantity: quantity,
      taxRate,
      unitPrice,
      finalTotalTax,
      finalDealTotalPrice,
      warehouseType: 'LOCAL_WAREHOUSE',
      warehouseId: line.vehicleWarehouseId,
      warehouseName: line.vehicleWarehouseName,
    };
  }),
});

/** Makes a sale order of the bill. */
export const submit = operation({
  point: '修改',
  needed,
  title: '提交',
  // The order gets all goods that are on the bill now.
  ofWhole: true,
  ask: '您确定要提交吗?',
  send: (sale: VehicleSale, _answer, { pageId }) => call(vodidiOrder.createVehicleWarehouseSellOrder, saleOrder(sale, pageId)),
});

export const cancel = operation({
  ...cancelling,
  point: switchPoints,
  needed,
  title: '取消',
  send: (sale: VehicleSale) => call(vodidiOrder.cancelVehicleWarehouseSell, numberOf(sale)),
});

export const remove = operation({
  ...deleting,
  needed,
  send: (sale: VehicleSale) => call(vodidiOrder.deleteVehicleWarehouseSell, numberOf(sale)),
});

interface Returned {
  product?: Choice;
  returnNum: Choice;
}

/** The lines whose goods have not come back yet. */
const returnable = (sale: VehicleSale): VehicleSaleLine[] => linesOf(sale).filter(({ quantity }) => quantity > 0);

/** The line whose goods come back: the chosen one, if there are several. */
const lineOf = (lines: VehicleSaleLine[], { product }: Partial<Returned>): VehicleSaleLine | undefined =>
  lines.length > 1 ? lines.find(({ productId }) => productId === product?.value) : lines[0];

/** Asks for the returned quantity. If there are several products, also for the product. */
function returnFields(lines: VehicleSaleLine[], held: Partial<Returned>): FormField<Returned>[] {
  const line = lineOf(lines, held);
  const items = lines.map(({ productId, productName }) => ({ label: productName ?? '', value: productId }));
  const product: FormField<Returned> = {
    type: 'picker',
    title: '商品信息',
    name: 'product',
    required: true,
    attr: { items },
    empties: ['returnNum'],
  };
  const quantity: FormField<Returned> = {
    type: 'input',
    title: '退回量',
    name: 'returnNum',
    required: true,
    number: 'byScreen',
    attr: { suffix: line && countedIn(line) },
  };
  return lines.length > 1 ? [{ ...product, attr: { ...product.attr, placeholder: '请选择商品信息' } }, quantity] : [quantity];
}

/** The goods that come back of a bill. Throws why they cannot. */
export function returned(sale: VehicleSale, { product, returnNum }: Returned) {
  const lines = returnable(sale);
  const line = lineOf(lines, { product });
  const unitType = line?.unitType || 'Quantity_Unit';
  const quantity = String(returnNum.value);
  if (!isQuantity(quantity, unitType, { wholes: [line?.quantity] }))
    throw isCounted(unitType) ? '退回量为正整数' : '退回量>0且最大保留4位小数';
  if (Number(quantity) > Number(line?.quantity)) throw `退回量不能大于销售量:${shownQuantity(line?.quantity, line && countedIn(line))}`;
  return { businessNo: sale.businessNo ?? '', productId: line?.productId ?? '', quantity };
}

export const takeBack = operation({
  point: '修改',
  needed,
  title: '退回',
  ask: (sale: VehicleSale) => {
    const lines = returnable(sale);
    if (!lines.length) throw '商品已全部退回';
    return form<Returned>('退回', (held) => returnFields(lines, held));
  },
  send: (sale, entered) => call(vodidiOrder.vehicleWarehouseSellReturn, returned(sale, entered)),
});

interface Payment {
  account: Chosen<CashAccount>;
  money: Choice;
}

const paymentFields = (): FormField<Payment>[] => [
  accountField(),
  {
    type: 'input',
    title: '收款金额',
    name: 'money',
    required: true,
    number: { decimals: 2, fault: '收款金额必须大于0，最多两位小数' },
    attr: { suffix: '元' },
  },
];

/** What is still to be paid for a bill. Prices may have more decimals than money. */
const openOf = ({ orderPrice, amountReceived }: VehicleSale): number | undefined =>
  reckoned((total, received) => unit.math.subtract(toCent(total), received), orderPrice, amountReceived);

/** The payment for a bill. Throws what is wrong with it. */
export function payment(sale: VehicleSale, { account, money }: Payment) {
  const { businessNo, orderPrice } = sale;
  const amountReceived = String(money.value);
  // What isn't known, the server checks.
  const total = reckoned(toCent, orderPrice) ?? Infinity;
  if (Number(amountReceived) > total) throw `收款金额不能大于订单总金额:${total}元`;
  const open = openOf(sale) ?? Infinity;
  if (Number(amountReceived) > open) throw `收款金额不能大于未收金额:${open}元`;
  const { receiptType: recType, serviceId: accountNumberId, accountName: accountNumberName } = account;
  return { businessNo: businessNo ?? '', amountReceived, recType, accountNumberId, accountNumberName };
}

export const collect = operation({
  point: '修改',
  needed,
  title: '收款',
  ask: (sale: VehicleSale) => form<Payment>('收款', paymentFields(), { money: openOf(sale) ?? '' }),
  send: (sale, entered) => call(vodidiOrder.vehicleWarehouseSellProceeds, payment(sale, entered)),
});

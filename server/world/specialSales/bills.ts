import Big from 'big.js';
import type { BillOrder, BillOrderEntry, BillReceipt, BillState, BillStockOut, SoldLine } from '@/api/records/specialSales/billOrders';
import { math } from '@/core/unit/money';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, packingText } from '../goods';
import { nextId } from '../ordering/orders';
import { findPartner } from '../partners';
import { taxIn } from '../ordering/pricing';
import { findStaff } from '../staff';
import { stockOf, takeAnywhere } from '../stock';

/** Sales that are paid before the goods are shipped. */

interface StoredBill extends BillOrder {
  id: string;
  businessStatus: BillState;
  merchandiseList: SoldLine[];
  dealTotalPrice: number;
}

export const bills: StoredBill[] = [];

/** The number of base units in the unit of a line. */
const factorOf = ({ packageJsonValue }: SoldLine): number =>
  (JSON.parse(packageJsonValue || '[]') as { packageValue: number }[]).reduce((factor, { packageValue }) => factor * packageValue, 1);

const orderedOf = (line: SoldLine): number => math.multiply(line.orderQuantity, factorOf(line));

function toStored({ packingUnitDTOList, ...line }: SoldLine): SoldLine {
  const packageJsonValue = packingUnitDTOList?.length ? JSON.stringify(packingUnitDTOList) : '';
  const stored = { ...line, id: line.id ?? nextId(), packageJsonValue };
  return { ...stored, stockQuantity: Math.min(orderedOf(stored), stockOf(line.materialId)), stockOutQuantity: 0 };
}

/** The total and the tax of some lines, for the given quantities. */
function totalsOf(lines: SoldLine[], quantityOf: (line: SoldLine) => number) {
  const totals = lines.map((line) => {
    const total = math.multiply(line.dealPrice, quantityOf(line));
    return { total, tax: taxIn(Big(total), (findGoods(line.materialId)?.taxRate ?? 13) / 100).toNumber() };
  });
  const discountTotalPrice = Math.round(math.multiply(math.add(...totals.map(({ total }) => total)), 100)) / 100;
  return { discountTotalPrice, totalTax: math.add(...totals.map(({ tax }) => tax)) };
}

function settle(bill: StoredBill): void {
  const totals = totalsOf(bill.merchandiseList, orderedOf);
  Object.assign(bill, { ...totals, dealTotalPrice: totals.discountTotalPrice });
}

/** Finds a bill. It must be in one of the given states. */
export function findBill({ id, applyNo }: BillOrder, ...states: BillState[]): StoredBill {
  const found = bills.find((bill) => (id ? bill.id === String(id) : bill.applyNo === applyNo && !bill.outStockNo));
  if (!found || (states.length && !states.includes(found.businessStatus))) throw '单据不存在或已被处理';
  return found;
}

export function saveBill(entry: BillOrderEntry, userName: string, date = new Date()): StoredBill {
  const id = nextId();
  const bill = {
    ...entry,
    id,
    businessStatus: 'Wait_Submit',
    applyNo: billNumber('KD', id.slice(-4), date),
    date: dateTime(date),
    superiorStaffName: findStaff(userName)?.staffName,
    merchandiseList: entry.merchandiseList.map(toStored),
    dealTotalPrice: 0,
  } satisfies BillOrder & { businessStatus: BillState };
  settle(bill);
  bills.unshift(bill);
  return bill;
}

export function changeBill({ id, ...entry }: BillOrderEntry & BillOrder): void {
  const bill = findBill({ id }, 'Wait_Submit', 'Wait_Receive');
  Object.assign(bill, entry, { merchandiseList: entry.merchandiseList.map(toStored) });
  settle(bill);
}

export function changePrice({ applyNo, id, dealPrice }: BillOrder & Pick<SoldLine, 'dealPrice'>): void {
  const bill = findBill({ applyNo }, 'Wait_Receive');
  if (dealPrice < 0) throw '单价不能小于0';
  Object.assign(bill.merchandiseList.find((line) => line.id === id) ?? {}, { dealPrice });
  settle(bill);
}

export function receive({ applyNoList: [applyNo], receivingAmount, receivingAccountName }: BillReceipt): void {
  const bill = findBill({ applyNo }, 'Wait_Receive');
  if (Number(receivingAmount) !== bill.dealTotalPrice) throw `收款金额必须等于订单金额:${bill.dealTotalPrice}元`;
  const [orderNo, receivingNo] = [billNumber('XS', bill.id.slice(-4)), billNumber('SK', bill.id.slice(-4))];
  Object.assign(bill, { businessStatus: 'Payment_Received', orderNo, receivingNo, receivingAccountName });
}

/** Issues lines of an order, which makes a separate bill. The order stays open until everything is issued. */
export function issueLines({ outputList }: BillStockOut): void {
  const order = bills.find(({ merchandiseList }) => merchandiseList.some(({ id }) => id === outputList[0]?.id));
  if (order?.businessStatus !== 'Payment_Received') throw '单据不存在或已被处理';
  const issued = outputList.flatMap(({ id, stockOutQuantity }) => {
    const line = order.merchandiseList.find((each) => each.id === id)!;
    const quantity = Number(stockOutQuantity ?? line.stockQuantity);
    if (quantity > (line.stockQuantity ?? 0)) throw `${line.productName}库存不足`;
    return quantity > 0 ? [{ line, quantity }] : [];
  });
  if (!issued.length) throw '商品还没有入库，不能出库';
  for (const { line, quantity } of issued) {
    line.stockQuantity = math.subtract(line.stockQuantity, quantity);
    line.stockOutQuantity = math.add(line.stockOutQuantity, quantity);
    takeAnywhere(line.materialId, quantity);
  }
  // What has left isn't there for other orders any more.
  for (const line of bills.flatMap(({ merchandiseList }) => merchandiseList))
    line.stockQuantity = Math.min(line.stockQuantity ?? 0, stockOf(line.materialId));
  const id = nextId();
  const merchandiseList = issued.map(({ line, quantity }) => ({ ...line, id: nextId(), stockOutQuantity: quantity }));
  const totals = totalsOf(merchandiseList, ({ stockOutQuantity }) => Number(stockOutQuantity));
  const outStockNo = billNumber('CK', id.slice(-4));
  bills.unshift({ ...order, id, outStockNo, businessStatus: 'Stock_Out', merchandiseList, ...totals });
  const isComplete = order.merchandiseList.every((line) => (line.stockOutQuantity ?? 0) >= orderedOf(line));
  if (isComplete) bills.splice(bills.indexOf(order), 1);
}

// The first records

interface Entered {
  productId: string;
  quantity: number;
  price: number;
  /** Whether the quantity is in packs instead of base units. */
  isPacked?: boolean;
}

function lineOf({ productId, quantity, price, isPacked }: Entered): SoldLine {
  const { productCode, productName, classId, className, unitType, baseUnitName, pic1, packings } = findGoods(productId)!;
  const [packing] = isPacked ? packings : [];
  return {
    materialId: productId,
    materialCode: productCode,
    productName,
    classId,
    className,
    unitType,
    picturePath: pic1,
    unitName: packing?.bigUnitName ?? baseUnitName,
    smallUnitName: baseUnitName,
    orderQuantity: quantity,
    dealPrice: price,
    ...(packing && { packageValueList: packingText(packing), packingUnitDTOList: [packing] }),
  };
}

let age = 9;
function enter(state: BillState, customer: string, lines: Entered[]): StoredBill {
  const { companyId, relationId, shortname, connectionFlag, zezevaFlag } = findPartner(customer)!;
  const buyer = { purchaseEnterpriseId: companyId, purchaseId: relationId, purchaseName: shortname, connectionFlag, zezevaFlag };
  const merchandiseList = lines.map(lineOf);
  age -= 1;
  const bill = saveBill(
    { ...buyer, businessType: 'Order_Sales', managementType: 'SALES', merchandiseList, orderRemarks: '' },
    'wangfang',
    daysAgo(age, '14:30'),
  );
  bill.businessStatus = state === 'Payment_Received' ? 'Wait_Receive' : state;
  if (state === 'Payment_Received')
    receive({ applyNoList: [bill.applyNo!], receivingAmount: String(bill.dealTotalPrice), receivingAccountName: '建设银行 6217' });
  return bill;
}

const tiles = { productId: '7001', quantity: 3, price: 18.5, isPacked: true };
const knives = { productId: '7004', quantity: 2, price: 36 };

enter('Already_Fail', '3107', [knives]);
issueLines({ outputList: enter('Payment_Received', '3106', [knives]).merchandiseList.map(({ id }) => ({ id })) });
enter('Payment_Received', '3108', [{ productId: '7005', quantity: 20, price: 15 }]);
// Only a part of the second line is in stock.
enter('Payment_Received', '3109', [
  tiles,
  { productId: '7003', quantity: 50, price: 12.35 },
  knives,
]).merchandiseList[1]!.stockQuantity = 12.5;
enter('Wait_Receive', '3110', [{ productId: '7003', quantity: 28.6, price: 10.5 }]);
enter('Wait_Receive', '3112', [tiles, knives]);
enter('Wait_Submit', '3106', [tiles, { productId: '7001', quantity: 5, price: 18.5 }]);
// The platform leaves out empty fields.
Object.assign(enter('Wait_Submit', '3114', [knives]), { orderRemarks: undefined, purchaseName: undefined, superiorStaffName: undefined });

/*
 * Handles reports of faulty products and the sale of accessories that can follow from them. Both
 * kinds of records get an id and number from the same helper, stand newest first in their lists
 * and are looked up by either of the two. A repair has to be approved before dispatchRepair adds
 * people, parts and payment terms, and a sale refers to its repair by number. The seeds use these
 * same functions and then move each record to its state with reach, so repairs must exist before
 * the sales that name them.
 */
import type {
  AccessoryEntry,
  AccessoryLine,
  AccessorySale,
  AccessoryState,
  InstalmentEntry,
  Repair,
  RepairDispatch,
  RepairEntry,
  RepairState,
  SparePart,
} from '@/api/records/afterSale/afterSale';
import { math } from '@/core/unit/money';
import { passTo, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo, inDays } from '../dates';
import { findGoods } from '../goods';
import { nextId } from '../ordering/orders';
import { customers } from '../partners';
import { refuse } from '../record';
import { findStaff } from '../staff';
import { noPayments } from '../leftOut';

/** Reports of faulty products, and sales of accessories for them. */

type Stored<Record, State> = Record & { id: string; approveNo: string; businessStatus: State; createDate: number };
/**
 * The id, number, state and creation time are required here, so code in this module can rely on
 * them.
 */
type StoredRepair = Stored<Repair, RepairState>;
type StoredSale = Stored<AccessorySale, AccessoryState>;

export const repairs: StoredRepair[] = [];
export const accessorySales: StoredSale[] = [];

/** Finds a record by its id or number. It must be in one of the given states. */
function findIn<Row extends StoredRepair | StoredSale>(rows: Row[], named: unknown, states: Row['businessStatus'][] = []): Row {
  // Either the id or the number will do, and it may arrive as a number, since it is compared as
  // text.
  const found = rows.find(({ id, approveNo }) => [id, approveNo].includes(String(named))) ?? refuse('单据不存在或已被处理');
  // With no states given, any state is accepted.
  if (states.length && !states.includes(found.businessStatus)) throw '该单据已变更，请刷新后重试';
  return found;
}
export const findRepair = (named: unknown, ...states: RepairState[]): StoredRepair => findIn(repairs, named, states);
export const findSale = (named: unknown, ...states: AccessoryState[]): StoredSale => findIn(accessorySales, named, states);

const numbered = (kind: string, date: Date) => {
  // Draws from the same sequence as the orders, so a repair or sale doesn't share an id with an
  // order.
  const id = nextId();
  // The creation time is kept in milliseconds, not as text.
  return { id, approveNo: billNumber(kind, id.slice(-4), date), createDate: date.getTime() };
};

/**
 * The page's moduleId is taken out so that it isn't stored with the repair.
 */
export function reportFault({ moduleId: _page, ...entry }: RepairEntry, date = new Date()): StoredRepair {
  // The number and state follow the entry, so a client can't choose them.
  const repair: StoredRepair = { ...entry, ...numbered('SX', date), businessStatus: 'Wait_Submit' };
  withhold(repair.approveNo);
  repairs.unshift(tellAsked(repair, repair.approveNo));
  return repair;
}

export function dispatchRepair(named: unknown, { paymentTerms, sparePartsList, ...dispatch }: RepairDispatch): void {
  // A part whose product isn't found keeps an undefined unit name and doesn't stop the dispatch.
  const parts = sparePartsList.map((part) => ({ ...part, unitName: findGoods(part.materialId)?.baseUnitName }));
  // The state is checked while the arguments are evaluated. If the repair isn't Approved, the
  // error comes before any field changes. The payment term is also copied to the top level, next
  // to the full terms.
  Object.assign(findRepair(named, 'Approved'), {
    ...dispatch,
    paymentTerms,
    payTerm: paymentTerms.payTerm,
    sparePartsList: parts,
    businessStatus: 'DISPATCHED',
  });
}

export function sellAccessories(entry: AccessoryEntry, date = new Date()): StoredSale {
  // Unlike a repair, a sale can be submitted as it is entered, if the entry brings a state.
  const businessStatus = entry.businessStatus ?? 'Wait_Submit';
  const sale: StoredSale = { ...entry, ...numbered('PJ', date), orderNo: entry.maintenanceNo, businessStatus };
  // Only a draft is withheld; a sale that starts in another state is not.
  if (businessStatus === 'Wait_Submit') withhold(sale.approveNo);
  accessorySales.unshift(tellAsked(sale, sale.approveNo));
  return sale;
}

/** Sets instalments. The client sends them as a list, or the first three in separate fields. */
export function agreeOnPayments({ approveNo, paymentTerms }: InstalmentEntry): void {
  // The number alone doesn't tell the kind of record, so both lists are searched.
  const record = [...repairs, ...accessorySales].find((each) => each.approveNo === approveNo);
  if (!record || record.businessStatus === 'Already_Fail') throw '单据不存在或已被处理';
  // What remains are the separate instalment fields. The term and the list are readable only
  // inside paymentTerms.
  const { payTerm: _term, payDetailList: _list, ...named } = paymentTerms;
  // The fields of noPayments go in first, so that the client's instalments take precedence over
  // them.
  Object.assign(record, noPayments, named, { paymentTerms });
}

// The first records

const customerAt = (place: number) => {
  const { companyId, companyName } = customers[place]!;
  return { id: companyId, name: companyName };
};

/** Reads a part from a text such as "7004 2 36.5". */
function toPart(text: string): SparePart & AccessoryLine {
  // The order is product, quantity, price.
  const [id, quantity, price] = text.split(' ');
  const { productName, productCode, classId, className, brandId, brandName, baseUnitName, pic1, taxRate } = findGoods(id)!;
  // The tax rate changes from percent to a fraction, so 13 becomes 0.13. The total is text with
  // two decimals: "7004 2 36.5" gives "73.00". Quantity and price stay the text that was read.
  return {
    materialId: id,
    materialCode: productCode,
    productName,
    classId,
    className,
    brandId,
    brandName,
    unitName: baseUnitName,
    picturePath: pic1,
    taxRate: taxRate / 100,
    unitPrice: price,
    orderQuantity: quantity,
    businessDealTotalPrice: math.multiply(price, quantity).toFixed(2),
  };
}
/**
 * An empty text would leave one empty piece after the split. The filter removes it, so a dispatch
 * without parts gets an empty list and no failed lookup.
 */
const toParts = (texts: string) => texts.split(', ').filter(Boolean).map(toPart);

const peopleOf = (names: string) => names.split(' ').map((name) => findStaff(name)!);

/** Moves a new record on to the given state. */
function reach<Row extends StoredRepair | StoredSale>(record: Row, businessStatus: Row['businessStatus'], days: number): Row {
  // The record's number links it to the approvals, so these learn of the new state as well as the
  // record.
  passTo(businessStatus, record.approveNo, days);
  return Object.assign(record, { businessStatus });
}

function seedRepair(businessStatus: RepairState, customer: number, fault: string, days: number, more: Repair = {}): StoredRepair {
  // Name, urgency and description are separated by spaces, so none of them may contain one.
  // Missing pieces become empty text.
  const [faultName = '', urgency = '', faultDescribe = ''] = fault.split(' ');
  const { id: customerId, name: customerName } = customerAt(customer);
  // Customers at odd places get product 7004 and those at even places 7005.
  const { productId, productName } = findGoods(customer % 2 ? '7004' : '7005')!;
  const goods = { productId, productName };
  const repair = reportFault(
    { customerId, customerName, ...goods, faultName, urgency, faultDescribe, moduleId: 0 },
    daysAgo(days, '09:40'),
  );
  // The extra fields come last, so they can clear or replace what the steps before have set.
  return Object.assign(reach(repair, businessStatus, days), more);
}

/**
 * The work is planned to end one day after its start.
 */
const dispatched = (names: string, parts: string, payTerm: string | undefined, days: number): RepairDispatch => ({
  startDate: inDays(days),
  endDate: inDays(days + 1),
  maintenanceDispatchList: peopleOf(names),
  sparePartsList: toParts(parts),
  paymentTerms: { payTerm },
});

seedRepair('Already_Fail', 6, '部件损坏 一般 刀轮已经磨平', 30, { deleteSign: true });
// The reason for the failure is still to be found out.
seedRepair('Already_Fail', 3, '运行不稳定 一般 偶尔停机', 28);
/**
 * The customers at places 4 and 5 reported their faults 16 and 15 days ago. Both repairs are left
 * in Approved, which the next two calls require, and most sales below refer to them.
 */
const [visited, billed] = [4, 5].map((customer) => seedRepair('Approved', customer, '异常响声 紧急 启动时有金属摩擦声', 20 - customer));
// A visit without parts or a payment term.
dispatchRepair(visited!.id, dispatched('tanqiming', '', undefined, 1));
// The parts come to 73.00 and 150.00.
dispatchRepair(billed!.id, dispatched('zhongjianhua yaojinlong', '7004 2 36.5, 7005 10 15', '4', 2));
seedRepair('Approved', 1, '无法启动 非常紧急 通电后没有反应', 6);
seedRepair('Approved', 8, '漏水漏油 紧急 底座渗油', 5);
seedRepair('Wait_Approval', 2, '部件损坏 紧急 手柄断裂', 4);
// The first can't be cancelled by its author, and the second waits for another approver.
seedRepair('Wait_Approval', 7, '异常响声 一般 空转时响', 4, { isStart: false });
seedRepair('Wait_Approval', 9, '无法启动 紧急 开关失灵', 3, { isAudit: false });
seedRepair('Wait_Edit', 0, '部件损坏 一般 请补充照片', 3);
seedRepair('Wait_Submit', 0, '漏水漏油 一般 接口处滴水', 2);
// The platform leaves out empty fields.
seedRepair('Wait_Submit', 10, '无法启动', 1, {
  customerName: undefined,
  productName: undefined,
  urgency: undefined,
  faultDescribe: undefined,
});

function seedSale(
  businessStatus: AccessoryState,
  repair: StoredRepair,
  parts: string,
  payTerm: string,
  days: number,
  more: AccessorySale = {},
): StoredSale {
  // The entry brings no state, so the sale starts as a draft and reach moves it on. Only term '2'
  // gets a limit of 30 days; the others get empty text.
  const sale = sellAccessories(
    {
      purchaseEnterpriseId: repair.customerId,
      purchaseEnterpriseName: repair.customerName!,
      maintenanceNo: repair.approveNo,
      sourceProductId: repair.productId,
      sourceProductName: repair.productName!,
      itemDTOS: toParts(parts),
      payTerm,
      maxPayDayAfterReceipt: payTerm === '2' ? 30 : '',
    },
    daysAgo(days, '15:20'),
  );
  return Object.assign(reach(sale, businessStatus, days), more);
}

/**
 * A month counts as 30 days, so two months are 60 days from today.
 */
const inMonths = (months: number): string => inDays(30 * months);

seedSale('Already_Fail', visited!, '7004 1 36', '0', 16, { deleteSign: true });
seedSale('Already_Fail', visited!, '7005 4 15', '1', 15);
seedSale('Approval_Agree', billed!, '7005 20 15', '2', 12);
/**
 * Ten at 30 make 300.00, which the two instalments of 100 and 200 below add up to.
 */
const named = seedSale('Approval_Agree', billed!, '7004 10 30', '4', 11);
// Gives the instalments in separate fields, which agreeOnPayments also copies to the top level of
// the sale.
agreeOnPayments({
  approveNo: named.approveNo,
  paymentTerms: {
    payTerm: '4',
    firstPayTime: `${inMonths(1)} 00:00:00`,
    firstPayMoney: 100,
    secondPayTime: `${inMonths(2)} 00:00:00`,
    secondPayMoney: 200,
  },
});
/**
 * Five at 100.1 make 500.50, matching the five equal instalments below.
 */
const listed = seedSale('Approval_Wait', visited!, '7004 5 100.1', '4', 9);
// Gives the instalments as a list, which can hold more than three and stays inside paymentTerms.
agreeOnPayments({
  approveNo: listed.approveNo,
  paymentTerms: {
    payTerm: '4',
    payDetailList: [1, 2, 3, 4, 5].map((payNumber) => ({ payNumber, payTime: inMonths(payNumber), payMoney: 100.1 })),
  },
});
// A price with four decimals and a broken quantity: the total is 161.11.
seedSale('Approval_Wait', billed!, '7003 12.5 12.8888', '4', 8);
// These payment terms are combined: a part in advance, and the rest on delivery.
seedSale('Approval_Wait', visited!, '7005 12 15', '2', 8, { payTermSet: ['0', '2'], isStart: false });
seedSale('Approval_Wait', visited!, '7005 6 15', '0', 7, { isAudit: false });
seedSale('Wait_Edit', billed!, '7004 3 36', '2', 6);
seedSale('Wait_Submit', visited!, '7004 2 150, 7005 3 15.5', '4', 5);
seedSale('Wait_Submit', billed!, '7005 3 15', '1', 4, { payTermSet: ['1', '2'] });
// A sale with few data
seedSale('Wait_Submit', visited!, '', '0', 3, {
  purchaseEnterpriseName: undefined,
  sourceProductName: undefined,
  maintenanceNo: undefined,
  orderNo: undefined,
  itemDTOS: undefined,
  payTerm: undefined,
});

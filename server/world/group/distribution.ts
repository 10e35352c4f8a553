/*
 * Turns lines of the group's purchase plans into distributions, one for each supplier, and takes
 * them through submission and decision. No remaining quantity is stored: `openPlans` rebuilds the
 * plans and sums the `covered` shares in `distributions`, so a changed share or status counts at
 * the next read. `distribute` and `changeDistribution` check the free quantity first, then `buy`
 * splits the purchase over the lines. A distribution starts as PENDING_SUBMIT, waits as
 * PENDING_APPROVAL and ends as EFFECTIVE or INVALID. When the module loads, `enter` fills the list
 * through `distribute` too.
 */
import type {
  DistributionEntry,
  DistributionState,
  GroupDistribution,
  PlanLine,
  PurchasePlan,
  SupplierLine,
} from '@/api/records/group/distributions';
import type { Distribution, DistributionStep } from '@/api/records/purchasing/blocPurchases';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, requireAsked, shareCourse, tellAsked } from '../approvals';
import { blocPurchases } from '../purchasing/bloc';
import { ownCompany } from '../companies';
import { billNumber, dateTime, daysAgo, midnightIn } from '../dates';
import { findGoods } from '../goods';
import { createOrder, orders, setState } from '../ordering/orders';
import { findMember } from './memberUnits';
import { suppliers } from '../partners';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';
import { noPayments } from '../leftOut';

/** Purchase plans of the group's companies, and the purchases that the head office distributes. */

interface StoredDistribution extends GroupDistribution {
  id: string;
  status: DistributionState;
  createUser: string;
  isAudit?: boolean;
  /**
   * Set by the decision, together with `approvalDTOList`. `buy` leaves both out.
   */
  modifyDate?: number;
  approvalDTOList?: DistributionStep[];
  /** The lines of plans that the distribution covers, with the quantities. */
  covered: { lineId: PlanLine['id']; quantity: number }[];
}

export const distributions: StoredDistribution[] = [];
const nextId = idsAfter(77_000);

/**
 * The line id joins the bill number and the place in the plan, counted from 1. `covered` refers to
 * lines by this id, so it must come out the same each time the plan is rebuilt. The product must
 * exist, or the destructuring throws.
 */
const planLine = (billNo: string, index: number, productId: unknown, planQuantity: PlanLine['planQuantity']): PlanLine => {
  const { productName, className, classId, pic1: productImg, unitType, baseUnitName: unitName } = findGoods(productId)!;
  const line = { id: `${billNo}-${index}`, productId: String(productId), productName, className, productImg, unitType, unitName };
  // This product has its class in another field.
  return { ...line, ...(productId === '7004' ? { classId: undefined, goodsId: classId } : { classId }), planQuantity };
};

const planOf = (
  companyId: string,
  billNo: string,
  createDate: PurchasePlan['createDate'],
  wanted: [unknown, PlanLine['planQuantity']][],
) => ({
  id: billNo,
  billNo,
  createDate,
  childrenCompanyId: companyId,
  childrenCompanyName: findMember(companyId)?.companyName,
  distributionPlanItemEntityList: wanted.map(([productId, quantity], index) => planLine(billNo, index + 1, productId, quantity)),
});

const applied = (companyId: string, days: number, serial: number, ...wanted: [string, number][]) =>
  planOf(companyId, billNumber('JC', serial, daysAgo(days)), daysAgo(days).getTime(), wanted);

/** Plans that are older than the platform. */
const elsewhere = [
  // Two companies need the same product, and have plans of their own.
  applied('1002', 3, 8801, ['7001', 800], ['7004', 25]),
  applied('1011', 5, 8802, ['7002', 1080], ['7003', 312.5]),
  applied('1012', 8, 8803, ['7005', 240]),
];

/**
 * Adds up what the given shares take from one line. The leading 0 gives `math.add` an argument
 * even when no share matches.
 */
const sumOf = (shares: StoredDistribution['covered'], lineId: PlanLine['id']): number =>
  math.add(0, ...shares.filter((share) => share.lineId === lineId).map(({ quantity }) => quantity));

const coveredIn = (isCounted: (distribution: StoredDistribution) => boolean) =>
  distributions.filter(isCounted).flatMap(({ covered }) => covered);

/**
 * Builds the plans anew at each call, so that a purchase approved in the meantime shows up. The
 * `applyNo` becomes the plan's id and the start of its line ids. If it or the order of the
 * products changed, existing shares would no longer match their lines.
 */
const allPlans = () => [
  ...blocPurchases
    .filter(({ blocPurchaseStatus }) => blocPurchaseStatus === 'Approved')
    .map(({ companyId, applyNo = '', modifyDate, detailDTOList }) =>
      planOf(
        companyId,
        applyNo,
        modifyDate,
        (detailDTOList ?? []).map(({ productId, planPurchaseQuantity }) => [productId, Number(planPurchaseQuantity)]),
      ),
    ),
  ...elsewhere,
];

/** The lines of plans that are not completely bought, with the quantities that are already distributed. */
export function openPlans() {
  // Two sums serve two questions. Drafts and pending distributions already reserve their quantity,
  // but only effective ones count as bought. With 800 planned, 200 effective and 80 in a draft,
  // the line reports 280 as distributed and its plan stays open, since 200 is less than 800.
  const isLive = coveredIn(({ status }) => status !== 'INVALID');
  const isBought = coveredIn(({ status }) => status === 'EFFECTIVE');
  // One unfinished line keeps the whole plan, so the result can also contain lines that are
  // completely bought.
  return allPlans()
    .filter((plan) => plan.distributionPlanItemEntityList.some(({ id, planQuantity }) => sumOf(isBought, id) < Number(planQuantity)))
    .map((plan) => ({
      ...plan,
      distributionPlanItemEntityList: plan.distributionPlanItemEntityList.map((line) => ({
        ...line,
        distributionQuantity: sumOf(isLive, line.id),
      })),
    }));
}

/**
 * A line with more distributed than planned counts as 0, so that it can't reduce the free quantity
 * of other lines in a sum.
 */
const freeOf = ({ planQuantity, distributionQuantity }: PlanLine): number => Math.max(0, math.subtract(planQuantity, distributionQuantity));

/**
 * Ids that belong to no open plan are left out silently, and a repeated id yields its line once.
 * Callers that need every line must compare the lengths, as `distribute` does. The lines come in
 * the order of the plans, not of the ids.
 */
const openLines = (ids: unknown[]): (PlanLine & { companyId?: unknown })[] =>
  openPlans().flatMap(({ childrenCompanyId: companyId, distributionPlanItemEntityList }) =>
    distributionPlanItemEntityList.filter(({ id }) => ids.includes(id)).map((line) => ({ ...line, companyId })),
  );

export const findDistribution = (id: unknown, status?: DistributionState): StoredDistribution => {
  const found = distributions.find((each) => each.id === String(id)) ?? refuse('该记录不存在或已被删除');
  // The status is a precondition of the caller's next step. It stops a second submission or
  // decision when the record has moved on since the user loaded it.
  if (status && found.status !== status) throw '单据的状态已变更，请刷新后重试';
  return found;
};

/** The undistributed quantity of the lines that a distribution covers. */
export const freeBeside = (id: unknown): number => {
  // The distribution's own share counts as distributed here, unless it is INVALID.
  // `changeDistribution` therefore adds that share back.
  const { covered } = findDistribution(id);
  return math.add(0, ...openLines(covered.map(({ lineId }) => lineId)).map(freeOf));
};

function buy(
  { childrenCompanyId, childrenCompanyName }: DistributionEntry,
  { planQuantity, packagingQuantity, packageValueList, packingUnitDTOList, unitPrice, productTax, days, ...supplier }: SupplierLine,
  lineIds: unknown[],
  createUser: string,
  date: Date,
): StoredDistribution {
  // Fills the lines one after another, each up to its free quantity. With 50 and 80 free, a
  // purchase of 100 covers 50 and 50. A purchase of 140 covers 50 and 80, and the other 10 are the
  // surplus of the last pack: they count in the purchased quantity and the money, but not in
  // `covered`. The free quantities are read at this moment, so shares of earlier suppliers must
  // already be in `distributions`.
  const lines = openLines(lineIds);
  const [product] = lines;
  let left = Number(planQuantity);
  const covered = lines.map((line) => {
    const quantity = Math.min(left, freeOf(line));
    left = math.subtract(left, quantity);
    return { lineId: line.id, quantity };
  });
  const id = nextId();
  // The tax is a percentage, either bare or in an object with a `rate`. A missing or unreadable
  // one becomes 0, which also makes `totalTax` 0.
  const rate = Number(productTax && typeof productTax === 'object' ? productTax.rate : productTax) || 0;
  // The unit price includes the tax, so `totalTax` is taken out of the total instead of added to
  // it. A total of 1130 at 13 percent holds 1130 - 1130 / 1.13 = 130 of tax.
  const totalMoney = math.multiply(planQuantity, unitPrice);
  const billNo = billNumber('FP', id.slice(-4), date);
  const made: StoredDistribution = {
    id,
    billNo,
    status: 'PENDING_SUBMIT',
    createUser,
    createDate: date.getTime(),
    childrenCompanyId,
    childrenCompanyName,
    ...supplier,
    maxPayDayAfterReceipt: days,
    totalMoney,
    covered,
    totalTax: Number((totalMoney - totalMoney / (1 + rate / 100)).toFixed(2)),
    distributionPlanItemEntityList: [
      {
        ...product,
        id: `${id}-1`,
        distributionQuantity: planQuantity,
        planQuantity,
        packagingQuantity,
        packageValueList,
        packingUnitDTOList,
        unitPrice,
        productTax: String(rate),
      },
    ],
  };
  return tellAsked(made, billNo);
}

/** Refuses more than the free quantity, since a colleague may have distributed the same plan. Only the last pack may exceed it. */
function checkFree(free: number, suppliers: SupplierLine[]): void {
  // The free quantity is used up across all suppliers in turn, not for each one separately.
  let left = free;
  for (const { planQuantity, packagingQuantity, packingUnitDTOList: packings } of suppliers) {
    // The size of one pack in base units. With 100 free and packs of 36, three packs leave -8,
    // which is less than a pack and passes, while four leave -44 and are refused. Without packings
    // the size is 0, so even the smallest excess is refused.
    const pack = packings?.length ? Number(planQuantity) / Number(packagingQuantity) : 0;
    left = math.subtract(left, planQuantity);
    if (left < 0 && -left >= pack) throw '采购量超过可分配数量，请刷新后重试';
  }
}

/** Makes a distribution for each supplier. */
export function distribute(entry: DistributionEntry, userName: string, date = new Date()): StoredDistribution[] {
  const lines = openLines(entry.planItemIdList);
  // The lengths differ when a plan was completed in the meantime, and also when an id is given
  // twice.
  if (!lines.length || lines.length !== entry.planItemIdList.length) throw '采购计划已变更，请刷新后重试';
  if (lines.some(({ companyId }) => companyId !== entry.childrenCompanyId)) throw '采购计划不属于所选成员单位';
  // All checks come before the first purchase is made, so an entry that they refuse leaves the
  // list as it was.
  checkFree(math.add(0, ...lines.map(freeOf)), entry.distributionPurchaseItemDTOS);
  return entry.distributionPurchaseItemDTOS.map((supplier) => {
    const made = buy(entry, supplier, entry.planItemIdList, userName, date);
    // Each distribution must be stored before the next is made, because `buy` reads the free
    // quantities from this list. With 100 free and suppliers for 60 and 40, the second one then
    // finds 40 left instead of 100.
    distributions.unshift(made);
    return made;
  });
}

/** Changes a distribution. The first supplier keeps its number. If the total changes, the instalments are removed. */
export function changeDistribution({ id, ...entry }: DistributionEntry & { id?: unknown }, userName: string): void {
  const changed = findDistribution(id, 'PENDING_SUBMIT');
  const lineIds = changed.covered.map(({ lineId }) => lineId);
  // The distribution may reuse its own share. If 100 are planned, this one holds 30 and another
  // holds 50, then 20 are free beside it and up to 50 are allowed.
  checkFree(math.add(freeBeside(id), ...changed.covered.map(({ quantity }) => quantity)), entry.distributionPurchaseItemDTOS);
  // Releases the old share so that `buy` can assign it again. This has to follow the two reads of
  // `covered` above: with an empty list there would be no line ids and no free quantity.
  changed.covered = [];
  // The old total is read now, since the assignment below overwrites it before nothing else could
  // tell whether the instalments still fit.
  const { id: ownId, billNo, createDate, totalMoney } = changed;
  entry.distributionPurchaseItemDTOS.forEach((supplier, index) => {
    const made = buy(entry, supplier, lineIds, userName, new Date());
    // The first result is merged into the existing record, which also brings back its share before
    // the next supplier is handled. `createUser` becomes the user who made the change.
    if (index) distributions.unshift(made);
    else Object.assign(changed, made, { id: ownId, billNo, createDate }, made.totalMoney !== totalMoney && noPayments);
  });
}

/**
 * Only instalments need further terms: a first date and a first amount that is a number other than
 * 0. The later payments are not required.
 */
const isDefined = ({ payCategory, firstPayTime, firstPayMoney }: GroupDistribution): boolean =>
  payCategory !== 'Installment' || Boolean(firstPayTime && Number(firstPayMoney));

export function submitDistributions(ids: unknown[]): void {
  // Finds and checks the whole selection before any status changes, so one unsuitable distribution
  // refuses the batch without submitting part of it.
  const found = ids.map((id) => findDistribution(id, 'PENDING_SUBMIT'));
  if (!found.every(isDefined)) throw '请先定义完整的付款条件';
  for (const each of found) {
    each.status = 'PENDING_APPROVAL';
    askFor(each.billNo!);
  }
}

/** Makes the order for an approved distribution. The supplier has already accepted it. Other companies keep their own orders. */
function orderFor(distribution: StoredDistribution, date: Date): string {
  const { id, billNo, childrenCompanyId, createUser, suppierId, payCategory: payTerm, maxPayDayAfterReceipt } = distribution;
  // For another company only an order number is made. Nothing is added to `orders`.
  if (childrenCompanyId !== ownCompany) return billNumber('CG', id.slice(-4), date);
  const { firstPayTime, firstPayMoney, secondPayTime, secondPayMoney, thirdPayTime, thirdPayMoney } = distribution;
  const instalments = { firstPayTime, firstPayMoney, secondPayTime, secondPayMoney, thirdPayTime, thirdPayMoney };
  const goods = distribution.distributionPlanItemEntityList?.map(({ productId, planQuantity, unitPrice }) => {
    return { materialId: productId, orderQuantity: planQuantity, unitPrice, warehouseType: 'LOCAL_WAREHOUSE' };
  });
  const terms = { payTerm, maxPayDayAfterReceipt };
  const body = { customerId: suppierId, orderMerchandiseDTO: goods, paymentTerms: terms, orderRemarks: distribution.comments };
  // The instalments and the state are set on the finished order before it joins `orders`. It is
  // placed by its date: with orders of days 9, 7 and 4, one of day 6 goes third, and one newer
  // than all of them goes first.
  const order = createOrder(body, 'Purchase', { createUser, createDate: date.getTime(), pricing: 'typed' });
  if (payTerm === 'Installment') Object.assign(order['paymentTerms'], instalments);
  setState(order, 'ACCEPT_ORDER_STATUS');
  shareCourse(billNo!, order.orderNo);
  // Keeps the newest orders first.
  orders.splice(orders.findLastIndex(({ createDate }) => createDate > order.createDate) + 1, 0, order);
  return order.orderNo;
}

export function decideOnDistribution(id: unknown, isApproved: boolean, userName: string, date = new Date()): void {
  const found = requireAsked(findDistribution(id, 'PENDING_APPROVAL'));
  const approvalStatus = isApproved ? 'Already_Ratify' : 'Already_Fail';
  const step = { realStaffName: findStaff(userName)?.staffName, approvalStatus, approvalDate: dateTime(date) };
  // The status alone settles the quantities. EFFECTIVE makes the shares count as bought, and
  // INVALID makes them free again at the next read of the plans.
  Object.assign(found, { status: isApproved ? 'EFFECTIVE' : 'INVALID', modifyDate: date.getTime(), approvalDTOList: [step] });
  decide(found.billNo!, userName, approvalStatus, date);
  if (isApproved) found.orderNo = orderFor(found, date);
}

/** The distributions that a company has received, as it sees them. */
export const receivedBy = (companyId: unknown): Distribution[] =>
  distributions
    .filter(({ childrenCompanyId, status }) => childrenCompanyId === companyId && status === 'EFFECTIVE')
    .map(({ distributionPlanItemEntityList, createDate: _createDate, ...distribution }) => ({
      ...distribution,
      detailDTOList: distributionPlanItemEntityList?.map(({ productId, productName, productImg, unitType, unitName, planQuantity }) => ({
        productId,
        productName,
        pic1: productImg,
        unitType,
        unitName,
        planPurchaseQuantity: planQuantity ?? 0,
      })),
    }));

/** Enters a first distribution for a company and a product. The supplier is given by its place, with the payment terms. */
function enter(
  days: number,
  [companyId, productId]: [string, string],
  planQuantity: number,
  [supplier, payCategory]: [number, string],
  more: Partial<StoredDistribution> = {},
): StoredDistribution {
  // Takes the first open plan of the company that has the product. There must be one, so the
  // entries below depend on what earlier ones have left open.
  const plan = openPlans().find(({ childrenCompanyId: id, distributionPlanItemEntityList: lines }) => {
    return id === companyId && lines.some((line) => line.productId === productId);
  })!;
  const { companyId: suppierId, companyName: suppierName, relationId, zezevaFlag } = suppliers[supplier]!;
  const [made] = distribute(
    {
      childrenCompanyId: companyId,
      childrenCompanyName: plan.childrenCompanyName,
      productId,
      planQuantity,
      planItemIdList: plan.distributionPlanItemEntityList.filter((line) => line.productId === productId).map(({ id }) => id),
      distributionPurchaseItemDTOS: [
        {
          suppierId,
          suppierName,
          relationId,
          zezevaFlag,
          payCategory,
          productId,
          planQuantity,
          packagingQuantity: planQuantity,
          unitPrice: findGoods(productId)!.unitPrice,
          productTax: { rate: 13 },
        },
      ],
    },
    'chenjing',
    daysAgo(days),
  );
  // `more` is laid over the finished record. It can set a status that `distribute` doesn't give,
  // but the total is not calculated again.
  return Object.assign(made!, more);
}

const approved = ({ id }: StoredDistribution, days: number): void => decideOnDistribution(id, true, approver, daysAgo(days, '11:20'));
/**
 * These amounts are typed in, not derived from the total. They add up to 7400 for 400 units, which
 * is 18.5 each, the same as the 2960 for 160 units further below.
 */
const twoPayments = { firstPayTime: midnightIn(10), firstPayMoney: 3000, secondPayTime: midnightIn(40), secondPayMoney: 4400 };

// The entries run from the oldest to the newest, because each one is put at the front of the list.
// Approving here also runs `orderFor` while the module loads.
approved(
  enter(14, ['1011', '7003'], 120, [2, 'CashShip'], { status: 'PENDING_APPROVAL', comments: '分两批送达', appendix: 'sample.pdf' }),
  12,
);
approved(
  enter(11, ['1001', '7001'], 200, [0, 'CashOnDelivery'], {
    status: 'PENDING_APPROVAL',
    maxPayDayAfterReceipt: 30,
    comments: '送到三号库',
    appendix: 'sample.pdf',
    suppierName: '杭州青禾瓷砖厂',
  }),
  9,
);
enter(6, ['1001', '7001'], 400, [1, 'Installment'], { ...twoPayments, status: 'PENDING_APPROVAL' });
enter(5, ['1002', '7001'], 160, [0, 'Installment'], {
  status: 'PENDING_APPROVAL',
  firstPayTime: midnightIn(5),
  firstPayMoney: 1e3,
  secondPayTime: midnightIn(35),
  secondPayMoney: 1e3,
  thirdPayTime: midnightIn(65),
  thirdPayMoney: 960,
});
// Without a status of its own this stays a draft, yet its 60 units are already reserved in the
// plan.
enter(4, ['1012', '7005'], 60, [4, 'CashPay']);
// These two can be submitted together.
enter(4, ['1011', '7002'], 90, [0, 'CashOnDelivery']);
enter(4, ['1011', '7002'], 60, [0, 'CashOnDelivery'], { maxPayDayAfterReceipt: 45 });
// Instalments without a first payment: `submitDistributions` refuses this one until its terms are
// defined.
enter(3, ['1002', '7001'], 80, [3, 'Installment']);
// A distribution by another user
enter(3, ['1011', '7002'], 180, [5, 'CashShip'], { createUser: 'luyutong' });
// The 5 units of this one are not reserved, since INVALID distributions are left out of the sums.
enter(2, ['1002', '7004'], 5, [4, 'CashShip'], { status: 'INVALID' });
// The platform leaves out empty fields.
distributions.push({
  id: '2',
  childrenCompanyId: ownCompany,
  childrenCompanyName: undefined,
  status: 'EFFECTIVE',
  createUser: 'chenjing',
  covered: [],
  billNo: undefined,
  orderNo: undefined,
  suppierName: undefined,
  createDate: undefined,
  modifyDate: undefined,
  payCategory: undefined,
  comments: undefined,
  appendix: undefined,
  totalMoney: undefined,
  totalTax: undefined,
  distributionPlanItemEntityList: undefined,
  approvalDTOList: undefined,
});

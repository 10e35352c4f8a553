/*
 * Keeps business trips and the expense claims made for their legs. A request becomes a trip
 * through begin, which gives it a second number; a claim then writes its own number onto the legs
 * it covers, and these are the same objects that the trip holds. Nothing runs on a timer:
 * currentTrips and currentClaims bring the states up to date when they are called, so readers
 * should go through them rather than read the arrays. The samples are built in order, trips before
 * claims, because the claims take their legs from the trips.
 */
import type { ClaimLine, ClaimState, CostItem, Trip, TripLeg, TripState } from '@/api/records/people/trips';
import { approver, decide, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { idsAfter } from '../record';
import { stepsOf } from '../laterSteps';
import { findStaff } from '../staff';

interface Owned extends Trip {
  billNo: string;
  createUser: string;
  staffId: string;
}

export interface StoredTrip extends Owned {
  businessTripId: string;
  /** The number of the request. After the approval, `billNo` is the number of the trip. */
  sqBillNo: string;
  status: TripState;
  businessTripDeteilList: TripLeg[];
  isStart?: boolean;
  isAudit?: boolean;
}

/**
 * state and status move separately: a claim can have the status RATIFY while its state is still
 * NOTREIMBURSED, which means approved but not paid.
 */
export interface StoredClaim extends Owned {
  billId: string;
  /** The tab to which the claim belongs. Its `status` is the state of the approval. */
  state: ClaimState;
  /** The ids of the claimed legs. */
  legIds: string[];
  /** The fault that the accountants have found. */
  travelCostError?: string;
  isStart?: boolean;
  isAudit?: boolean;
  businessTripWipeList: ClaimLine[];
}

/** The costs that the company pays on a trip. Not all of them can be claimed on a phone. */
export const travelCosts: CostItem[] = [
  {
    label: '差旅费',
    value: '6601',
    children: ['住宿费', '交通费', '补助费', '餐费', '快递费', '会务费'].map((label, index) => ({ label, value: String(660101 + index) })),
  },
  { label: '业务招待费', value: '6602' },
  { label: '办公费', value: '6603' },
];

/** The companies that are paid for each type of costs, with the type of their invoices. */
export const paidFor: Record<string, [name: string, invoiceType: string, rate: number][]> = {
  accommodation: [
    ['安亭悦来酒店', 'Special', 6],
    ['嘉定如归宾馆', 'Common', 3],
  ],
  business_entertainment: [['本帮小馆', 'Common', 6]],
  car_fare: [
    ['申通铁路客运', 'Electronic', 9],
    ['迅达出租汽车', 'Common', 3],
  ],
  courier_fee: [['飞燕速运', 'Electronic', 6]],
  meal_expenses: [['老街面馆', 'Common', 6]],
  subsidy: [['公司内部', 'Common', 0]],
  // Companies that repair and maintain devices
  修理费: [
    ['恒力机电维修', 'Special', 13],
    ['沪东工业设备安装维修保养服务有限公司', 'Common', 3],
  ],
  运费: [
    ['顺达物流', 'Special', 9],
    ['远帆航运', 'Special', 9],
  ],
};

/**
 * Trips and claims share this counter, so a businessTripId and a billId do not coincide.
 */
const nextId = idsAfter(7400);
/**
 * legsOf puts the new id before the fields of the leg, so a leg that already has an id keeps it.
 * The businessTripId comes last and replaces an older one.
 */
const nextLeg = idsAfter(74000);

/**
 * The creator is also the traveller, so the staff fields come from the same user. The user must
 * exist in the staff list.
 */
const made = (userName: string, days: number) => {
  const { staffId, staffName, staffNo } = findStaff(userName)!;
  return { createUser: userName, staffId, staffName, staffNo, createDate: dateTime(daysAgo(days)) };
};

/** The legs of a trip, with ids for new ones. */
export const legsOf = (businessTripId: string, legs: TripLeg[]): TripLeg[] =>
  legs.map((leg) => ({ businessTripDeteilId: nextLeg(), ...leg, businessTripId }));

export function requestOf(userName: string, days: number, legs: TripLeg[], own: Partial<StoredTrip> = {}): StoredTrip {
  const businessTripId = nextId();
  const sqBillNo = billNumber('SQ', businessTripId, daysAgo(days));
  const businessTripDeteilList = legsOf(businessTripId, legs);
  // Until the approval billNo equals sqBillNo. own is spread last, so the samples can set a status
  // or add an attachment.
  return { businessTripId, sqBillNo, billNo: sqBillNo, status: 'WAIT_SUBMIT', businessTripDeteilList, ...made(userName, days), ...own };
}

/** Approves a trip, which gets a number of its own. It begins on its first day. */
export function begin(trip: StoredTrip, userName: string, date = new Date(), remark = ''): void {
  // The number has to change before decide is called, so that the decision is filed under the
  // number of the trip. sqBillNo keeps the number of the request.
  trip.billNo = billNumber('CH', trip.businessTripId, date);
  decide(trip.billNo, userName, 'Already_Ratify', date, remark);
  trip.status = 'RATIFY';
}

/** The trips. They begin by themselves on their first day. */
export function currentTrips(): StoredTrip[] {
  const today = inDays(0);
  for (const trip of trips) {
    // One leg that starts today or earlier is enough. The date is cut to its first ten characters,
    // as it may carry a time, and then compared as text. A leg without a date does not count.
    const hasBegun = trip.businessTripDeteilList.some(({ staDate }) => staDate && staDate.slice(0, 10) <= today);
    // Only approved trips move on. The stored record itself changes, so a second call finds
    // nothing more to do for it.
    if (trip.status === 'RATIFY' && hasBegun) trip.status = 'BUSINESSTRIP';
  }
  return trips;
}

export function claimOf(userName: string, days: number, legs: TripLeg[], lines: ClaimLine[], own: Partial<StoredClaim> = {}): StoredClaim {
  const billId = nextId();
  const billNo = billNumber('BX', billId, daysAgo(days));
  const legIds = legs.map(({ businessTripDeteilId }) => String(businessTripDeteilId));
  // This changes the legs passed in, not copies, which is how the trip shows that a leg is
  // claimed. A claim for some legs must pass those objects themselves.
  for (const leg of legs) leg.billBxNo = billNo;
  // The amounts are text, so each is converted before adding: '86.5' and '328' give 414.5. Without
  // lines the sum is 0.
  const reimbursementMoney = lines.reduce((sum, { money }) => sum + Number(money), 0);
  const claimed = { businessTripWipeList: lines, reimbursementMoney, legIds };
  return { billId, billNo, state: 'NOTREIMBURSED', status: 'NOTREIMBURSED', ...made(userName, days), ...claimed, ...own };
}

const regions = {
  上海: ['上海市 市辖区 嘉定区', '310000,310100,310114'],
  宁波: ['浙江省 宁波市 江北区', '330000,330200,330205'],
  北京: ['北京市 市辖区 朝阳区', '110000,110100,110105'],
} as const;

const leg = (from: keyof typeof regions, to: keyof typeof regions, first: number, last: number, purpose: string | undefined): TripLeg => ({
  travelType: 'DOMESTIC',
  staDate: inDays(first),
  endDate: inDays(last),
  purpose,
  staCity: regions[from][0],
  staCityCode: regions[from][1],
  endCity: regions[to][0],
  endCityCode: regions[to][1],
});
/**
 * Treats the plan as what really happened and returns a new leg, so the planned one stays as it
 * was.
 */
const ended = (planned: TripLeg): TripLeg => ({
  ...planned,
  realityStaDate: planned.staDate,
  realityEndDate: planned.endDate,
  realityStaCity: planned.staCity,
  realityEndCity: planned.endCity,
});
/**
 * Two requests use this one object. legsOf copies it, so each trip gets a leg with its own id.
 */
const abroad: TripLeg = {
  travelType: 'ABROAD',
  staDate: inDays(20),
  endDate: inDays(26),
  purpose: '参加国际建筑陶瓷展览会，并拜访当地两家经销商',
  staCity: '上海',
  endCity: '意大利 博洛尼亚',
};

/**
 * Passes through both decisions, the one on the request and the one on the trip, each a day after
 * the creation: 12 days ago gives 11. Without a status the trip stays in RATIFY.
 */
const approved = (userName: string, days: number, legs: TripLeg[], status?: TripState): StoredTrip => {
  const trip = requestOf(userName, days, legs);
  decide(trip.sqBillNo, approver, 'Already_Ratify', daysAgo(days - 1));
  begin(trip, approver, daysAgo(days - 1));
  if (status) trip.status = status;
  return trip;
};

const file = { attName: '展会邀请函.pdf', attUrl: 'sample.pdf' };
const inSight = approved(
  'wangfang',
  12,
  [ended(leg('上海', '宁波', -9, -8, '客户回访')), ended(leg('宁波', '上海', -8, -7, '返程'))],
  'CLOSING',
);
const complete = approved('wangfang', 40, [ended(leg('上海', '北京', -36, -33, '项目投标'))], 'ACHIEVE');
const others = approved('zhaomingxuan', 20, [ended(leg('上海', '北京', -18, -16, '新品推广'))], 'CLOSING');
const overStandard = approved('sunjiayi', 11, [ended(leg('上海', '宁波', -8, -6, '展厅验收'))], 'CLOSING');
const undecided = approved('zhaomingxuan', 13, [ended(leg('上海', '宁波', -11, -11, '送样'))], 'CLOSING');
/**
 * Made with requestOf because a refused request gets no trip number. Its decision is recorded
 * below the list.
 */
const refused = requestOf('wangfang', 30, [leg('上海', '北京', -25, -23, '市场调研')], { status: 'ABATE' });

export const trips: StoredTrip[] = [
  requestOf('wangfang', 0, [leg('上海', '宁波', 3, 4, '客户回访'), leg('宁波', '上海', 4, 4, undefined)]),
  requestOf('wangfang', 2, [abroad], { status: 'ALREADY_REJECT', ...file }),
  requestOf('wangfang', 1, [leg('上海', '北京', 5, 7, '签订年度合同')], { status: 'CONDUCT', ...file }),
  requestOf('zhaomingxuan', 1, [leg('上海', '宁波', 2, 2, '样板间验收')], { status: 'CONDUCT' }),
  // A record that another user has to approve
  requestOf('sunjiayi', 1, [leg('上海', '宁波', 6, 7, '展厅布置')], { status: 'CONDUCT', isStart: false, isAudit: false }),
  requestOf('zhaomingxuan', 2, [abroad], { status: 'Wait_Up_Audit', ...file }),
  approved('wangfang', 3, [leg('上海', '北京', 10, 11, '行业年会'), leg('北京', '上海', 11, 12, '返程')]),
  // One leg of this trip is over.
  approved('wangfang', 4, [ended(leg('上海', '宁波', -2, -1, '工地测量')), leg('宁波', '上海', -1, 1, '返程')]),
  approved('zhaomingxuan', 4, [leg('上海', '北京', -1, 2, '客户回访')]),
  inSight,
  others,
  overStandard,
  undecided,
  complete,
  refused,
];
decide(refused.sqBillNo, approver, 'Already_Fail', daysAgo(29), '与展会时间冲突');

const line = (item: string, money: string, receiptCount = '1'): ClaimLine => {
  // Takes the first company listed for the cost, so accommodation gives 安亭悦来酒店 with Special and 6.
  // An item without an entry falls back to the defaults instead of failing.
  const [[consumptionLocationName, receiptType, taxRate] = ['', '', 0]] = paidFor[item] ?? [];
  const consumptionLocationId = paidUnits(item)[0]?.unitId;
  return { item, itemId: itemIds[item], consumptionLocationId, consumptionLocationName, receiptType, taxRate, receiptCount, money };
};
/**
 * The ids repeat those in travelCosts, which follow the order of its children, so both must change
 * together. This constant has to stand above claims, since line reads it while that list is being
 * built.
 */
const itemIds: Record<string, string> = { accommodation: '660101', car_fare: '660102', subsidy: '660103', meal_expenses: '660104' };

export function paidUnits(cost: string) {
  // The id joins text, it does not add: car_fare is at place 2, so its companies get 9500200 and
  // 9500201. Inserting a cost earlier in paidFor changes the ids of those after it.
  const place = Object.keys(paidFor).indexOf(cost);
  return (paidFor[cost] ?? []).map(([unitName, invoiceType, rate], index) => ({
    unitId: '9500' + place * 10 + index,
    unitName,
    invoiceType,
    rate,
  }));
}

/**
 * slice copies the array but not the legs, so the first leg of inSight is marked as claimed and
 * the second stays open.
 */
export const claims: StoredClaim[] = [
  claimOf('sunjiayi', 2, overStandard.businessTripDeteilList, [line('accommodation', '1126')], {
    travelCostError: '住宿费超出标准 126.00元',
  }),
  // A record that another user has to approve
  claimOf('zhaomingxuan', 3, undecided.businessTripDeteilList, [line('car_fare', '74')], { isStart: false, isAudit: false }),
  // The other leg was not claimed yet.
  claimOf('wangfang', 5, inSight.businessTripDeteilList.slice(0, 1), [line('car_fare', '86.5', '2'), line('accommodation', '328')], {
    businessTripAttrList: [{ attName: '住宿发票.pdf', attUrl: 'sample.pdf' }, { attUrl: 'sample.png' }],
  }),
  // Approved, but not paid yet
  claimOf('zhaomingxuan', 9, others.businessTripDeteilList, [line('accommodation', '1280', '3')], { status: 'RATIFY' }),
  claimOf('wangfang', 31, complete.businessTripDeteilList, [line('accommodation', '960'), line('meal_expenses', '215.8', '6')], {
    state: 'REIMBURSED',
    status: 'REIMBURSED',
  }),
  claimOf('wangfang', 33, [], [line('car_fare', '1106', '2')], { state: 'RECUPERATEDCEN', status: 'RATIFY' }),
  claimOf('wangfang', 34, [], [line('subsidy', '99999999.99')], { state: 'ABATE', status: 'ABATE' }),
];
for (const claim of claims) tellAsked(claim, claim.billNo);
// Claims still in NOTREIMBURSED have no decision. The others are at least 9 days old, so a
// decision 8 days ago falls after their creation.
for (const { state, billNo, status } of claims)
  if (status !== 'NOTREIMBURSED') decide(billNo, approver, state === 'ABATE' ? 'Already_Fail' : 'Already_Ratify', daysAgo(8));
for (const claim of claims) if (claim.state === 'REIMBURSED') claim.billBxNo = claim.billNo;

/** The claims in their present state in accounting. */
export function currentClaims(): StoredClaim[] {
  for (const claim of claims) {
    const steps = stepsOf(claim);
    // One step gives RECUPERATEDCEN, two or more give REIMBURSED. With no steps the claim keeps
    // the state it has, which protects the samples.
    if (steps) claim.state = steps > 1 ? 'REIMBURSED' : 'RECUPERATEDCEN';
    // A paid claim also gets its own number as billBxNo, as the paid samples do above.
    if (steps > 1) Object.assign(claim, { status: 'REIMBURSED', billBxNo: claim.billNo });
  }
  return claims;
}

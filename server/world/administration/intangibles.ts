/*
 * Holds registrations and purchases of intangible assets, and runs the payment of registration and
 * renewal fees. Both kinds are built with ownedRecords and have their own list. payFor marks a
 * registration as waiting for payment and files the request; currentRegistrations first applies
 * the decisions made since and then returns the same list. Readers have to go through it, or a
 * decided payment stays unnoticed. Purchases have no payment step here.
 */
import type { IntangiblePayment, IntangiblePurchase, IntangibleType, Registration } from '@/api/records/administration/intangibles';
import { math } from '@/core/unit/money';
import { contracts } from '../saleProjects/contract';
import { inDays } from '../dates';
import { type Owned, ownedRecords, Payments } from './ownedRecords';
import { suppliers } from '../partners';

/** Intangible assets: brands, patents, works and others that the company registers or buys. */

const registered = ownedRecords<Registration>('WZ', 'propertyRightId', 61_100, 'state');
const bought = ownedRecords<IntangiblePurchase>('WG', 'propertyRightId', 61_500, 'state');
export const enterRegistration = registered.enter;
export const enterPurchase = bought.enter;

/** The sum of both fees, and the list of their payments. */
export function priced(asset: Registration): Pick<Registration, 'moneySum' | 'moneyPayment' | 'paymentList'> {
  const { registerMoney, agentMoney } = asset;
  const fees: IntangiblePayment[] = [
    { paymentType: '注册费', registerMoney, moneySum: registerMoney, moneyPayment: 0 },
    { paymentType: '代理费', agentMoney, moneySum: agentMoney, moneyPayment: 0 },
  ];
  // Number turns a missing fee into NaN, so unset fees and fees of zero both drop out of the
  // payment list. With 600 and 800 the sum is 1400 and both entries stay.
  return { moneySum: math.add(registerMoney, agentMoney), moneyPayment: 0, paymentList: fees.filter(({ moneySum }) => Number(moneySum)) };
}

/**
 * Builds the fields of a registration, with 600 and 800 as the default fees.
 */
const asset = (type: IntangibleType, propertyRightName: string, own: Partial<Registration> = {}): Partial<Registration> => {
  const entered: Partial<Registration> = { type, propertyRightName, registerMoney: 600, agentMoney: 800, ...own };
  // own is spread twice for a reason: within entered it supplies the fees that priced adds up, and
  // here it overrides the result. The default fees give 1400, but paid(1000, 400) then sets the
  // sum to 1000 with 400 paid.
  return { ...entered, ...priced(entered), ...own };
};

const agency = { registerCompanyId: '9701', registerCompanyName: '华智商标代理有限公司' };
const office = { registerCompanyId: '9712', registerCompanyName: '国家知识产权局' };
/**
 * Both limits are offsets in days from today, so the records keep their age whenever the program
 * starts: -880 and 2770 span 3650 days, about ten years.
 */
const valid = (propertyRightNo: string, since: number, until: number): Partial<Registration> => ({
  propertyRightNo,
  registerStartTime: inDays(since),
  registerEndTime: inDays(until),
});
/**
 * Without a second argument the whole sum counts as paid: paid(1400) leaves nothing open, while
 * paid(1000, 400) leaves 600. The pay state is the same in both cases.
 */
const paid = (moneySum: number, moneyPayment = moneySum): Partial<Registration> => ({ payState: '已交费', moneySum, moneyPayment });

/**
 * made is called apart from its object here, so it must not depend on this.
 */
const { made } = registered;
export const registrations: Owned<Registration>[] = [
  made('wangfang', 'WAIT_SUBMIT', 0, asset('Brand', '山禾', { ...agency, registerType: '第19类' })),
  made('wangfang', 'ALREADY_REJECT', 3, asset('Brand', '山禾家居（含图形及拼音的组合商标）', { ...agency, registerType: '第20类' })),
  made('wangfang', 'Wait_Audit', 1, asset('Brand', '白塔', { ...agency, registerType: '第17类' })),
  // A record that another user has to approve
  { ...made('baijie', 'Wait_Up_Audit', 2, asset('Brand', '云岭', agency)), isStart: false, isAudit: false },
  made('wangfang', 'Already_Audit', 9, asset('Brand', '南溪', { ...agency, registerType: '第2类', payState: '待交费' })),
  made('wangfang', 'Register', 900, asset('Brand', '正源', { ...agency, ...valid('18273645', -880, 2770), ...paid(1400) })),
  made('wangfang', 'pay_wait', 3600, asset('Brand', '青禾', { ...agency, ...valid('9027364', -3600, 50), ...paid(1000, 400) })),
  { ...made('wangfang', 'Invalid', 30, asset('Brand', '天工')), deleteSign: false },
  made('baijie', 'Invalid', 40, asset('Brand', '铁象')),
  made('yaojinlong', 'Wait_Audit', 1, asset('Patent', '一种防滑瓷砖及其制备方法', { ...office, registerType: '发明专利' })),
  made('yaojinlong', 'Already_Audit', 12, asset('Patent', '瓷砖切割机的除尘罩', { ...office, registerType: '实用新型' })),
  made(
    'yaojinlong',
    'Register',
    700,
    asset('Patent', '收纳箱', { ...office, registerType: '外观设计', ...valid('ZL20233012', -690, 4700) }),
  ),
  // Old records have fewer fields.
  made('baijie', 'Register', 1200, { type: 'Copyright', propertyRightName: '铺贴设计图集', moneySum: undefined, paymentList: undefined }),
  made('baijie', 'Already_Audit', 5, asset('Goodwill', '收购白塔包装形成的商誉')),
];

/**
 * A supplier is stored under the customer fields, with companyId as the customerId.
 */
const seller = ({ companyId, shortname }: (typeof suppliers)[number]): Partial<IntangiblePurchase> => ({
  customerId: companyId,
  customerName: shortname,
});
/**
 * With fewer than two suppliers a name would be undefined; spreading that adds no fields, so the
 * purchase would merely lack its supplier.
 */
const [first, second] = suppliers.map(seller);
const buys = bought.made;
/**
 * The last two software purchases look up a contract with a wordPath and one without; if none
 * matches, contractNo stays undefined.
 */
export const intangiblePurchases: Owned<IntangiblePurchase>[] = [
  buys('wangfang', 'WAIT_SUBMIT', 0, {
    ...first,
    type: 'Brand',
    propertyRightName: '宏达',
    money: 38_000,
    ...agency,
    registerType: '第19类',
  }),
  buys('wangfang', 'ALREADY_REJECT', 4, { ...first, type: 'Brand', propertyRightName: '宏达建材', money: undefined }),
  buys('wangfang', 'Wait_Audit', 1, { ...second, type: 'Brand', propertyRightName: '锦绣', money: 52_000, ...agency }),
  buys('wangfang', 'Already_Audit', 6, { ...second, type: 'Brand', propertyRightName: '安居', money: 26_500.5, ...agency }),
  buys('wangfang', 'Register', 800, {
    ...first,
    type: 'Brand',
    propertyRightName: '通达',
    money: 18e3,
    ...agency,
    propertyRightNo: '12837465',
    registerStartTime: inDays(-790),
    registerEndTime: inDays(200),
  }),
  buys('baijie', 'Invalid', 50, { ...second, type: 'Brand', propertyRightName: '万家', money: 9000 }),
  buys('yaojinlong', 'Already_Audit', 3, {
    ...first,
    type: 'Patent',
    propertyRightName: '自动上釉装置',
    money: 120_000,
    registerType: '发明专利',
  }),
  buys('yaojinlong', 'Register', 400, {
    ...first,
    type: 'Patent',
    propertyRightName: '窑炉余热回收装置',
    money: 86e3,
    registerType: '实用新型',
    propertyRightNo: 'ZL20222014',
    registerStartTime: inDays(-390),
    registerEndTime: inDays(3200),
  }),
  buys('baijie', 'Already_Audit', 7, { ...second, type: 'Goodwill', propertyRightName: '收购铁象机械形成的商誉', money: 300_000 }),
  buys('baijie', 'Already_Audit', 2, { ...first, type: 'Software', propertyRightName: '图纸管理软件', money: 45_000 }),
  buys('baijie', 'Register', 300, {
    ...first,
    type: 'Software',
    propertyRightName: '排版软件',
    money: 12800,
    periods: 36,
    contractNo: contracts.find(({ wordPath }) => wordPath)?.contractNo,
  }),
  // The contract was never handed in.
  buys('baijie', 'Register', 500, {
    ...second,
    type: 'Software',
    propertyRightName: '考勤软件',
    money: 6e3,
    periods: 24,
    contractNo: contracts.find(({ wordPath }) => !wordPath)?.contractNo,
  }),
];

interface Due {
  /**
   * This has to be the object held in registrations and not a copy, as both the request and its
   * settlement write into it.
   */
  asset: Owned<Registration>;
  /** The changes that a renewal makes. */
  renewal?: Partial<Registration>;
}

/**
 * Each request carries its Due along, and settle hands it back with the decision, so no lookup by
 * id is needed.
 */
const payments = new Payments<Due>();

/** Asks for the payment of an approved or a renewed registration. */
export function payFor(due: Due, userName: string): void {
  const { asset: owed } = due;
  // This also resets the paid amount of a registration that was paid in full before, because a
  // renewal is charged anew.
  Object.assign(owed, { payState: '待交费', moneyPayment: 0 });
  // A record without a register company, such as the goodwill entry, falls back to office as the
  // payee.
  const { moneySum: money, registerCompanyId, registerCompanyName, propertyRightName } = owed;
  const body = {
    customerId: registerCompanyId ?? office.registerCompanyId,
    customerName: registerCompanyName ?? office.registerCompanyName,
  };
  // No request is filed for a missing or zero sum, so settle will have nothing to report for it.
  if (Number(money)) payments.apply(due, { ...body, money, remark: `${propertyRightName}${due.renewal ? '续费' : '注册费'}` }, userName);
}

/** The registrations, with the payments that were decided on by now. */
export function currentRegistrations(): Owned<Registration>[] {
  payments.settle(({ asset: owed, renewal }, isPaid) => {
    // The renewal comes last so that its changes win, and they take effect on payment alone. For a
    // first payment it is undefined, which Object.assign ignores.
    if (isPaid) Object.assign(owed, { payState: '已交费', moneyPayment: owed.moneySum }, renewal);
    // A renewal returns the record to this state even when the payment was refused; the old term
    // then stays in place. A first payment leaves the state alone.
    if (renewal) owed.state = 'Register';
  });
  return registrations;
}

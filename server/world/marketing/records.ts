/*
 * Records what customers are granted, in three lists in memory that share one series of ids. A
 * subsidy goes through approval, and its money reaches the customer's credit only when it is
 * ratified. A cut bill changes the credit at once, and a gift does not touch it. The first records
 * at the end are made by the same functions, so they move credit as well.
 */
import type { AdSubsidy, AdSubsidyEntry, CutBill, CutBillEntry, Gift, GiftEntry, SubsidyState } from '@/api/records/marketing/subsidies';
import { approver, askFor, decide, requireAsked, tellAsked, withhold } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { findGoods, plainGoods } from '../goods';
import { customers, findPartner } from '../partners';
import { idsAfter, refuse } from '../record';

/** Grants for customers: subsidies for advertising, credits, and gifts. */

export const adSubsidies: AdSubsidy[] = [];
export const cutBills: CutBill[] = [];
export const gifts: Gift[] = [];
const nextId = idsAfter(73_000);

const begin = (prefix: string, date: Date) => {
  const id = nextId();
  return { id, billNo: billNumber(prefix, id.slice(-4), date), createDate: date.getTime() };
};

/** Changes the credit of a customer. */
const credit = (customerId: unknown, money: number): void => {
  // An unknown customer is passed over silently. Rounding to cents keeps binary fractions from
  // building up: 0.1 plus 0.2 is stored as 0.3.
  const partner = findPartner(customerId);
  if (partner) partner.cutBill = Math.round((partner.cutBill + money) * 100) / 100;
};

export const requestSubsidy = (entry: AdSubsidyEntry, date = new Date()): AdSubsidy => {
  // tabValue comes after the entry, so a new subsidy waits to be submitted whatever the entry
  // holds.
  const subsidy: AdSubsidy = { ...begin('GG', date), ...entry, tabValue: 'Wait_Submit' };
  withhold(subsidy.billNo!);
  adSubsidies.unshift(tellAsked(subsidy, subsidy.billNo!));
  return subsidy;
};

/** Finds a subsidy by its id. It must be in one of the given states. */
export function findSubsidy(id: unknown, ...states: SubsidyState[]): AdSubsidy {
  const found = adSubsidies.find((subsidy) => subsidy.id === String(id)) ?? refuse('广告补贴不存在或已被删除');
  if (!states.includes(found.tabValue!)) throw '广告补贴的状态已变更，请刷新后重试';
  return found;
}

export function submitSubsidy(id: unknown): void {
  const subsidy = findSubsidy(id, 'Wait_Submit');
  subsidy.tabValue = 'Wait_Audit';
  askFor(subsidy.billNo!);
}

export function approveSubsidy(id: unknown, userName: string, result: string, remark = '', date?: Date): void {
  // Only a subsidy that waits for its decision passes, so its money cannot be credited twice.
  const subsidy = requireAsked(findSubsidy(id, 'Wait_Audit'));
  // A rejected subsidy returns to Wait_Submit and can be submitted again; any other result becomes
  // the state as it is.
  subsidy.tabValue = result === 'ALREADY_REJECT' ? 'Wait_Submit' : (result as SubsidyState);
  if (result === 'Already_Ratify') credit(subsidy.customerId, Number(subsidy.money));
  decide(subsidy.billNo!, userName, result, date, remark);
}

export function findCutBill(id: unknown): CutBill {
  return cutBills.find((entry) => entry.id === String(id)) ?? refuse('割账记录不存在或已被删除');
}

export function enterCutBill(entry: CutBillEntry, date = new Date()): void {
  cutBills.unshift({ ...begin('GZ', date), ...entry });
  credit(entry.customerId, Number(entry.price));
}

export function changeCutBill(id: unknown, price: CutBill['price']): void {
  const entry = findCutBill(id);
  // Only the difference is credited: a change from 860 to 900 adds 40. This has to come before the
  // new price is stored, or the difference would be 0.
  credit(entry.customerId, Number(price) - Number(entry.price));
  entry.price = price;
}

export function findGift(id: unknown): Gift {
  return gifts.find((gift) => gift.id === String(id)) ?? refuse('礼品记录不存在或已被删除');
}

export const giftOf = (entry: GiftEntry): Gift => ({ ...entry, productDTO: plainGoods(findGoods(entry.productId)!) });

export const give = (entry: GiftEntry, date = new Date()): void => void gifts.unshift({ ...begin('LP', date), ...giftOf(entry) });

// The first records. The platform leaves out empty fields.

const named = (place: number) => {
  const { companyId: customerId, shortname: customerName } = customers[place]!;
  return { customerId, customerName };
};

/**
 * Without a result, the subsidy stays unsubmitted, and Wait_Audit only submits it. Any other
 * result is decided one day later, so a request from 40 days ago is decided 39 days ago.
 */
const subsidise = (place: number, type: string, money: number, days: number, result?: string): AdSubsidy => {
  const subsidy = requestSubsidy({ ...named(place), type, subsidy: 'GZ', money }, daysAgo(days));
  if (result) submitSubsidy(subsidy.id);
  if (result && result !== 'Wait_Audit') approveSubsidy(subsidy.id, approver, result, '', daysAgo(days - 1));
  return subsidy;
};

subsidise(8, 'AFHWGGF', 6000, 40, 'Already_Fail');
// Being ratified, this one adds 12,800 to the customer's credit; the failed one above adds
// nothing.
subsidise(11, 'AFDMZXF', 12_800, 30, 'Already_Ratify');
// This subsidy was entered by another user, and waits for another approver.
Object.assign(subsidise(12, 'AFMTZZF', 3500, 6, 'Wait_Audit'), { isStart: false, isAudit: false });
subsidise(13, 'AFDMZXF', 8000, 3, 'Wait_Audit');
Object.assign(subsidise(14, 'OTHER', 500.5, 2), { customerName: undefined, subsidy: undefined, money: undefined });
subsidise(15, 'AFHWGGF', 2600, 1);

enterCutBill({ ...named(9), natureCnValue: 'Commission', price: 860, cutBillComments: undefined }, daysAgo(20));
enterCutBill({ ...named(16), natureCnValue: 'Rebate', price: 1200.5, cutBillComments: '第三季度返利' }, daysAgo(8));
enterCutBill({ ...named(17), natureCnValue: undefined, price: undefined }, daysAgo(4));

give({ ...named(10), productId: '7005', price: 15, number: 10 }, daysAgo(12));
// Weighed goods
give({ ...named(18), productId: '7003', price: 12.8, number: 2.5 }, daysAgo(5));
give({ ...named(19), productId: '7004', price: 0, number: 1 }, daysAgo(2));
// The first gift is the one just entered, as give puts the newest in front.
Object.assign(gifts[0]!, { productDTO: undefined, price: undefined, number: undefined });

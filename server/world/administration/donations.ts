import type { Donation, DonationState } from '@/api/records/administration/donations';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { idsAfter } from '../record';
import { stepsOf } from '../laterSteps';

export interface StoredDonation extends Donation {
  donationId: string;
  billNo: string;
  status: DonationState;
  createUser: string;
  createDate: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
}

export const donationUnits = ['市慈善总会', '红十字会', '嘉定区实验小学', '上海市建筑装饰行业协会（会员服务与展览工作委员会）'].map(
  (unitName, index) => ({ unitId: String(9701 + index), unitName }),
);

/** The donated goods, as the details show them. */
export function donated(productId: unknown, number: string | number, price: string | number): Pick<Donation, 'name' | 'productList'> {
  const { productName, baseUnitName: unitName, unitType, pic1: productImg } = findGoods(productId)!;
  return {
    name: productName,
    productList: [{ productId: String(productId), productName, unitName, unitType, productImg, number, numberOut: 0, price }],
  };
}

const nextId = idsAfter(9720);

export function donationOf(userName: string, status: DonationState, days: number, own: Partial<StoredDonation> = {}): StoredDonation {
  const donationId = nextId();
  const billNo = billNumber('JZ', donationId, daysAgo(days));
  const isDecided = ['Already_Audit', 'Already_Donation', 'Invalid'].includes(status);
  if (isDecided) decide(billNo, approver, status === 'Invalid' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
  const [{ unitId: donationUnitId, unitName: donationUnitName } = { unitId: '', unitName: '' }] = donationUnits;
  return {
    donationId,
    billNo,
    status,
    createUser: userName,
    createDate: dateTime(daysAgo(days)),
    donationUnitId,
    donationUnitName,
    productId: '7003',
    price: '12.8',
    number: 200,
    taxType: 'Before_Tax',
    ...donated('7003', 200, '12.8'),
    ...own,
  };
}

const [, , school, association] = donationUnits;

const issued = donationOf('wangfang', 'Already_Donation', 20);
// The warehouse has issued less than was agreed on.
issued.productList![0]!.numberOut = 180;

export const donations: StoredDonation[] = [
  donationOf('wangfang', 'WAIT_SUBMIT', 0),
  // Older records have the tax treatment as a text, and the price as `money`.
  donationOf('wangfang', 'ALREADY_REJECT', 3, { taxType: '税后扣除', price: undefined, money: '12.8' }),
  donationOf('baijie', 'Wait_Audit', 1, { donationUnitId: school!.unitId, donationUnitName: school!.unitName }),
  donationOf('wangfang', 'Wait_Audit', 1, { donationUnitId: association!.unitId, donationUnitName: association!.unitName }),
  donationOf('baijie', 'Wait_Audit', 2, { isStart: false, isAudit: false, productList: undefined }),
  donationOf('wangfang', 'Already_Audit', 6),
  issued,
  donationOf('baijie', 'Already_Donation', 60, { productList: undefined, taxType: undefined }),
  donationOf('wangfang', 'Invalid', 14, { deleteSign: true }),
  donationOf('baijie', 'Invalid', 22, { deleteSign: false }),
];

/** The donations. Approved ones are issued by the warehouse after a while. */
export function currentDonations(): StoredDonation[] {
  for (const donation of donations) {
    if (donation.status !== 'Already_Audit' || !stepsOf(donation)) continue;
    donation.status = 'Already_Donation';
    donation.productList?.forEach((product) => void (product.numberOut = product.number));
  }
  return donations;
}

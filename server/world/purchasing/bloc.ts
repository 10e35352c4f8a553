import type { BlocLine, BlocPurchase, BlocState } from '@/api/records/purchasing/blocPurchases';
import { approver, askFor, decide, requireAsked, tellAsked } from '../approvals';
import { billNumber, daysAgo } from '../dates';
import { goods, plainGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** Purchases that companies have asked the group for. */

interface StoredBloc extends BlocPurchase {
  companyId: string;
}

export const blocPurchases: StoredBloc[] = [];
const nextId = idsAfter(76_000);

export function applyForBloc(detailDTOList: BlocLine[], userName: string, date = new Date()): StoredBloc {
  const applyNo = billNumber('JC', nextId().slice(-4), date);
  const { companyId, staffName, staffNo } = findStaff(userName)!;
  const purchase: StoredBloc = {
    companyId,
    applyNo,
    applicantName: staffName,
    applicantNo: staffNo,
    modifyDate: date.getTime(),
    blocPurchaseStatus: 'Wait_Approval',
    detailDTOList,
  };
  askFor(applyNo);
  blocPurchases.unshift(tellAsked(purchase, applyNo));
  return purchase;
}

export function findBloc(applyNo: unknown, state?: BlocState): StoredBloc {
  const found = blocPurchases.find((purchase) => purchase.applyNo === applyNo) ?? refuse('申请不存在或已被删除');
  if (state && found.blocPurchaseStatus !== state) throw '申请的状态已变更，请刷新后重试';
  return found;
}

export function approveBloc(applyNo: string, isApproved: boolean, userName: string, remark: string, date?: Date): void {
  requireAsked(findBloc(applyNo, 'Wait_Approval')).blocPurchaseStatus = isApproved ? 'Approved' : 'Already_Fail';
  decide(applyNo, userName, isApproved ? 'Already_Ratify' : 'Already_Fail', date, remark);
}

const lineOf = (index: number, planPurchaseQuantity: string): BlocLine => {
  const product = plainGoods(goods[index]!);
  return { ...product, unitName: product.baseUnitName, value: product.productId, planPurchaseQuantity };
};

const enter = (days: number, state: BlocState, ...lines: BlocLine[]): void => {
  const { applyNo = '' } = applyForBloc(lines, 'linjianjun', daysAgo(days, '09:15'));
  if (state !== 'Wait_Approval') approveBloc(applyNo, state === 'Approved', approver, '', daysAgo(days - 1));
};

enter(30, 'Already_Fail', lineOf(4, '200'));
enter(9, 'Approved', lineOf(0, '1200'), lineOf(1, '300'));
enter(2, 'Wait_Approval', lineOf(2, '750.5'));
enter(1, 'Wait_Approval', lineOf(3, '60'), lineOf(2, '80'));

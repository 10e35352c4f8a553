/*
 * Seeds a list of material requisitions and offers the builder for further ones. A record gets its
 * department from the author's staff entry and its lines from the goods, both copied when the
 * record is made, so later changes to staff or goods don't reach it. Once the list is complete,
 * the ratified and failed entries are passed to decide, which ties a decision to them by their
 * number.
 */
import type { RequestState } from '@/api/records/administration/purchases';
import type { Requisition, RequisitionLine } from '@/api/records/administration/requisitions';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { projects } from '../projects';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

export type StoredRequisition = Omit<Requisition, 'auditState' | 'materialState'> & {
  id: string;
  receiveNo: string;
  status: RequestState;
  createUser: string;
  createDate: string;
};

const nextId = idsAfter(15_900);

/** A requisition. By default, it is for the author's own department. */
export function requisitionOf(userName: string, status: RequestState, days: number, own: Partial<Requisition> = {}): StoredRequisition {
  // The id comes first because the bill number is derived from it.
  const id = nextId();
  const { departmentId, departmentName } = findStaff(userName)!;
  // The order of the spreads matters. The caller's fields may replace the department, even with
  // undefined, but not the id, number, status, author or date, which follow them.
  return {
    receiveDepartId: departmentId,
    receiveDepartName: departmentName,
    ...own,
    id,
    receiveNo: billNumber('LYSP', id, daysAgo(days)),
    status,
    createUser: userName,
    createDate: dateTime(daysAgo(days)),
  };
}

const line = (productId: string, shopNum: number): RequisitionLine => {
  // An unknown product makes this destructuring throw, so a wrong id in the list below stops the
  // module from loading.
  const { productName, productCode, classId, className, brandId, brandName, baseUnitName, unitType, pic1 } = findGoods(productId)!;
  return {
    productId,
    productName,
    materialCode: productCode,
    classId,
    className,
    brandId,
    brandName,
    unitType,
    shopNum,
    shopPic: pic1,
    smallUnitName: baseUnitName,
    unitName: baseUnitName,
    unitId: `u${classId}`,
    unitJson: '',
  };
};

/**
 * Several requisitions share this one array, so a change to a line in place shows in each of them.
 */
const goods = [line('7004', 2), line('7003', 5.5)];
const project = { correlationNo: projects[1]!.projectNo, correlationKindName: projects[1]!.projectName };
/** The flags that the server sends for all waiting requisitions. */
export const open = { isStart: true, isAudit: true };

export const requisitions: StoredRequisition[] = [
  requisitionOf('wangfang', 'WAIT_SUBMIT', 0, { receiveShopList: goods, ...project }),
  requisitionOf('baijie', 'ALREADY_REJECT', 3, { receiveShopList: [line('7005', 12)] }),
  requisitionOf('wangfang', 'Wait_Audit', 1, { receiveShopList: goods, ...open }),
  requisitionOf('zhoujianguo', 'Wait_Audit', 1, { receiveShopList: [line('7004', 1)], ...project, ...open }),
  // This requisition waits for another approver, so it lacks the flags.
  requisitionOf('baijie', 'Wait_Audit', 2, { receiveShopList: undefined, receiveDepartName: undefined }),
  requisitionOf('wangfang', 'Already_Ratify', 9, { receiveShopList: goods }),
  requisitionOf('wangfang', 'Already_Fail', 21, { receiveShopList: goods }),
  requisitionOf('baijie', 'Already_Fail', 26, { receiveShopList: [line('7005', 3)], deleteSign: false }),
];
// The decision is dated eight days ago, which is later than the creation of these requisitions:
// the youngest of them was made nine days ago.
for (const { receiveNo, status } of requisitions)
  if (status === 'Already_Ratify' || status === 'Already_Fail') decide(receiveNo, approver, status, daysAgo(8));

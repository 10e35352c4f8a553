import type { OfferedMaterial, ProjectMaterial, RequisitionHead, RequisitionState } from '@/api/records/finance/projectRequisitions';
import { math } from '@/core/unit/money';
import { constructionProjects } from './projects';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, goods } from '../goods';
import { idsAfter } from '../record';
import { findStaff } from '../staff';

/** Materials for the company's own projects. */
export const projectMaterials: OfferedMaterial[] = goods.map(
  ({ productId, productCode, productName, pic1, className, classId, brandName, baseUnitName, unitType }) => ({
    productId,
    productCode,
    productName,
    pic1,
    className,
    classId,
    brandName,
    baseUnitName,
    unitType,
    baseUnitId: unitType === 'Quantity_Unit' ? '9801' : '9802',
    subjectId: '1403',
    subjectName: '原材料',
  }),
);

interface StoredRequisition extends RequisitionHead {
  receiveNo: string;
  receiveStatus: RequisitionState;
  goodsList: ProjectMaterial[];
}

const nextId = idsAfter(92_000);

/** The total price of some lines. */
export const priceOfMaterial = (lines: ProjectMaterial[]): number =>
  math.add(...lines.map(({ productId, planNum }) => math.multiply(findGoods(productId)?.unitPrice ?? 0, planNum)));

const line = (productId: string, planNum: number): ProjectMaterial => {
  const {
    baseUnitName: unitName,
    baseUnitId: unitId,
    pic1: productImg,
    ...product
  } = projectMaterials.find((material) => material.productId === productId)!;
  return { ...product, unitName, unitId, productImg, planNum };
};

export function toRequisition(
  createUser: string,
  receiveStatus: RequisitionState,
  days: number,
  goodsList: ProjectMaterial[],
  more: Partial<RequisitionHead> = {},
): StoredRequisition {
  const receiveId = nextId();
  const { staffId: userId, staffName: userName, departmentId, departmentName } = findStaff(createUser)!;
  const date = daysAgo(days, '11:05');
  return {
    receiveId,
    receiveNo: billNumber('GCLL', receiveId.slice(-4), date),
    receiveStatus,
    createUser,
    createDate: dateTime(date),
    userId,
    userName,
    departmentId,
    departmentName,
    goodsList,
    ...more,
  };
}

const projectIn = (state: string): string => constructionProjects.find(({ projectState }) => projectState === state)!.projectNo;

export const requisitions: StoredRequisition[] = [
  toRequisition('luguangming', 'WAIT_SUBMIT', 0, [line('7001', 120), line('7003', 2.5)], { comeNo: projectIn('CONFIRM') }),
  toRequisition('yaojinlong', 'ALREADY_REJECT', 3, [line('7004', 6)], { comeNo: projectIn('CONFIRM') }),
  toRequisition('luguangming', 'WAIT', 1, [line('7003', 18)], { comeNo: projectIn('UNDERWAY'), isStart: false, isAudit: false }),
  // The project can't be accepted before this requisition is decided on.
  toRequisition('renzhiyuan', 'WAIT', 2, [line('7002', 30)], { comeNo: projectIn('END') }),
  toRequisition('renzhiyuan', 'CONFIRM', 20, [line('7001', 400), line('7002', 60), line('7005', 12)], { comeNo: projectIn('UNDERWAY') }),
  toRequisition('yaojinlong', 'CANCEL', 25, [line('7001', 10)], { comeNo: undefined, departmentName: undefined, deleteSign: false }),
  toRequisition('yaojinlong', 'CANCEL', 26, [], { comeNo: projectIn('CONFIRM') }),
];
for (const { receiveNo, receiveStatus } of requisitions) {
  if (receiveStatus === 'CONFIRM') decide(receiveNo, approver, 'Already_Ratify', daysAgo(19));
  if (receiveStatus === 'CANCEL') decide(receiveNo, approver, 'Already_Fail', daysAgo(24));
}

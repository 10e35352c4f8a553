import type {
  AgencyUnit,
  Assessment,
  GrantLine,
  PayingUnit,
  SalaryPayment,
  SalesCommission,
  SpecialDeduction,
  StaffSubsidy,
  SubsidyType,
  WelfareGrant,
  Workload,
} from '@/api/records/people/pay';
import { billNumber, daysAgo, inDays } from '../dates';
import { findGoods, namesOf } from '../goods';
import { recordsOf } from './hrRecords';
import { stepsOf } from '../laterSteps';
import { departments } from '../staff';

// Wages

const salaryRecords = recordsOf<SalaryPayment & { salaryId: string }>('GZ', 'salaryId', 8000);
const paymentOf = (userName: string, status: 'ADOPT' | 'CONFIRMED', months: number, payable: number | undefined) => {
  const record = salaryRecords.about(userName, status, months * 30);
  const deducted = payable && Math.round(payable * 0.185 * 100) / 100;
  const month = inDays(-30 * months).slice(0, 7);
  const paid = payable && deducted && Math.round((payable - deducted) * 100) / 100;
  return { ...record, salaryPayment: { billNo: record.billNo, month, payable, deducted, paid } };
};

export const salaryPayments = [
  paymentOf('zhoujianguo', 'ADOPT', 1, 12_800),
  paymentOf('wuxiaomei', 'ADOPT', 1, 7_650.5),
  // The wages are not calculated yet.
  paymentOf('xudayong', 'ADOPT', 1, undefined),
  paymentOf('zhoujianguo', 'CONFIRMED', 2, 12_650),
  paymentOf('wuxiaomei', 'CONFIRMED', 2, 7_400),
];

const workloadRecords = recordsOf<Workload>('JJ', 'reckonOngoingId', 8100);

export const workloads = [
  workloadRecords.about('yuhongbo', 'PendingClosure', 1, { processName: '抛光', workload: 320, workloadUnit: '片', price: 0.85 }),
  workloadRecords.about('caimeiling', 'PendingClosure', 1, {
    processName: '切割与磨边（异形件）',
    workload: undefined,
    workloadUnit: undefined,
    price: undefined,
  }),
  workloadRecords.about('yuhongbo', 'Closed', 31, { processName: '抛光', workload: 6_400, workloadUnit: '片', price: 0.85 }),
];

const commissionRecords = recordsOf<SalesCommission>('TC', 'salesCommissionId', 8200);
const soldTo = (customerName: string, serial: number, money: number) => ({
  customerName,
  money,
  orderNo: billNumber('XS', serial, daysAgo(serial)),
});

export const commissions = [
  commissionRecords.about('zhaomingxuan', 'PendingClosure', 2, { ...soldTo('青禾建材', 12, 86_400), royaltyRate: '1.5' }),
  commissionRecords.about('sunjiayi', 'PendingClosure', 3, { ...soldTo('云岭涂料', 15, 12_600.5), royaltyRate: undefined }),
  commissionRecords.about('zhaomingxuan', 'Closed', 40, { ...soldTo('青禾建材', 48, 52_000), royaltyRate: '1.5' }),
];

// Taxes

export const deductionRecords = recordsOf<SpecialDeduction>('ZX', 'specialDeductionId', 8300);

export const deductions = [
  deductionRecords.about('wuxiaomei', 'CONDUCT', 2, { type: 'CHILDREN_EDUCATION', money: '2000' }),
  deductionRecords.about('zhenghai', 'ADOPT', 90, { type: 'CHILDREN_EDUCATION', money: '1000' }),
  deductionRecords.about('jiawentao', 'WAIT_SUBMIT', 0, {
    type: 'CONTINUING_EDUCATION',
    money: '400',
    educationType: 'academic_diplomas',
    timeLimit: '36',
  }),
  deductionRecords.about('wangyang', 'ALREADY_REJECT', 5, {
    type: 'CONTINUING_EDUCATION',
    money: '3600',
    educationType: 'vocational_qualification',
    timeLimit: '本',
  }),
  deductionRecords.about('fanxiaowen', 'CONDUCT', 3, {
    type: 'CONTINUING_EDUCATION',
    money: '3600',
    educationType: 'vocational_qualification',
    timeLimit: '本',
    isStart: false,
    isAudit: false,
  }),
  deductionRecords.about('xudayong', 'ABATE', 30, { type: 'HOUSING_RENT', money: '1500' }),
  deductionRecords.about('zhoujianguo', 'ADOPT', 200, { type: 'SUPPORTING_ELDERLY', money: undefined }),
];

// Companies that pay wages for this company

export const payingUnits: PayingUnit[] = [
  '汇才人力资源服务有限公司',
  '众联劳务派遣有限公司',
  '启程企业服务（上海）有限公司',
  '安捷人力外包有限公司',
].map((unitName, index) => ({ unitId: String(8401 + index), unitName }));

export const agencyRecords = recordsOf<AgencyUnit>('DL', 'agencyCompanyId', 8450);

export const agencyUnits = [
  agencyRecords.about('baijie', 'CONDUCT', 1, payingUnits[0]),
  agencyRecords.about('baijie', 'ADOPT', 100, payingUnits[1]),
  agencyRecords.about('baijie', 'ABATE', 200, payingUnits[2]),
];

// Subsidies

export const subsidyTypes: SubsidyType[] = ['交通补贴', '餐费补贴', '高温补贴', '住房补贴', '通讯补贴'].map(
  (staffSubsidyTypeName, index) => ({ staffSubsidyTypeId: String(51 + index), staffSubsidyTypeName }),
);

export const subsidyRecords = recordsOf<StaffSubsidy>('BT', 'staffSubsidyId', 8500);

export const staffSubsidies = [
  subsidyRecords.about('xudayong', 'WAIT_SUBMIT', 0, { ...subsidyTypes[0], money: '300' }),
  subsidyRecords.about('hanlei', 'ALREADY_REJECT', 3, { ...subsidyTypes[2], money: '240.50' }),
  subsidyRecords.about('luoyong', 'CONDUCT', 1, { ...subsidyTypes[1], money: '450' }),
  subsidyRecords.about('maqiang', 'CONDUCT', 2, { ...subsidyTypes[1], money: '450', isStart: false, isAudit: false }),
  subsidyRecords.about('dingwei', 'ADOPT', 30, { ...subsidyTypes[3], money: '800' }),
  subsidyRecords.about('fengli', 'ADOPT', 31, { staffSubsidyTypeName: undefined, money: undefined, departmentName: undefined }),
  subsidyRecords.about('hanlei', 'ABATE', 60, { ...subsidyTypes[4], money: '100' }),
  subsidyRecords.about('hanlei', 'ABATE', 61, { ...subsidyTypes[4], money: '100', deleteSign: false }),
];

// Benefits for whole departments

export const grantRecords = recordsOf<WelfareGrant>('FL', 'staffWealId', 8600);

let lastLine = 8700;
export const savedLine = (line: GrantLine): GrantLine => ({ staffWealProductId: String(++lastLine), ...line });

const lineOf = (departmentName: string, productId: string, planCount: number): GrantLine => {
  const product = findGoods(productId)!;
  const { departmentId } = departments.find((department) => department.departmentName === departmentName)!;
  const { productCode, pic1: productImg, baseUnitName: unitName, unitType } = product;
  return savedLine({
    ...namesOf(product),
    productId,
    productCode,
    productImg,
    unitName,
    unitType,
    departmentId,
    departmentName,
    planCount,
  });
};

export const grants = [
  grantRecords.about('baijie', 'WAIT_SUBMIT', 0, { wealProductList: [lineOf('仓储部', '7005', 12), lineOf('物流部', '7005', 5)] }),
  grantRecords.about('baijie', 'ALREADY_REJECT', 4, { wealProductList: [lineOf('生产部', '7003', 40.5)] }),
  grantRecords.about('baijie', 'CONDUCT', 1, { wealProductList: [lineOf('生产部', '7005', 30)] }),
  grantRecords.about('baijie', 'CONDUCT', 2, { wealProductList: [lineOf('财务部', '7004', 4)], isStart: false, isAudit: false }),
  grantRecords.about('baijie', 'ADOPT', 8, { wealProductList: [lineOf('销售部', '7004', 9)] }),
  grantRecords.about('baijie', 'INSTOCK', 15, { wealProductList: [lineOf('仓储部', '7004', 12), lineOf('质检部', '7004', 4)] }),
  grantRecords.about('baijie', 'PUBLISHED', 120, { wealProductList: [lineOf('仓储部', '7005', 12)] }),
  // Cancelled after its approval. The warehouse has not released the goods yet.
  grantRecords.about('baijie', 'PENDING', 9, { wealProductList: [lineOf('客服部', '7005', 3)] }),
  grantRecords.about('baijie', 'ABATE', 90, { wealProductList: undefined }),
];

/** The grants. The warehouse has the goods of approved ones ready after a while. */
export function currentGrants(): typeof grants {
  for (const grant of grants) if (grant.status === 'ADOPT' && stepsOf(grant)) grant.status = 'INSTOCK';
  return grants;
}

// Rewards and penalties

export const assessmentRecords = recordsOf<Assessment>('KH', 'examineId', 8800);
const manpower = { examineType: 'MANPOWER' } as const;
const ofDepartment = { examineType: 'DEPARTMENT' } as const;

export const assessments = [
  assessmentRecords.about('yuhongbo', 'WAIT_SUBMIT', 0, { ...manpower, type: 'REAWARD', price: '200' }),
  assessmentRecords.about('caogang', 'CONDUCT', 1, { ...manpower, type: 'NEGATIVE_EXAMINATION', price: '50' }),
  assessmentRecords.about('yuhongbo', 'CONDUCT', 2, {
    ...manpower,
    type: 'NEGATIVE_EXAMINATION',
    price: '100',
    isStart: false,
    isAudit: false,
  }),
  assessmentRecords.about('yuhongbo', 'ADOPT', 20, { ...manpower, type: 'REAWARD', price: '500' }),
  assessmentRecords.about('caogang', 'ABATE', 35, { ...manpower, type: 'NEGATIVE_EXAMINATION', price: undefined }),
  assessmentRecords.about('baijie', 'ALREADY_REJECT', 3, { ...ofDepartment, type: 'REAWARD', price: '1000' }),
  assessmentRecords.about('baijie', 'CONDUCT', 1, { ...ofDepartment, type: 'NEGATIVE_EXAMINATION', price: '300' }),
  assessmentRecords.about('baijie', 'ADOPT', 25, { ...ofDepartment, type: 'REAWARD', price: '1500.5' }),
];

import type {
  CostApplication,
  CostName,
  CostUnit,
  ExcessCost,
  ExpenseState,
  FreightCost,
  PrepaymentApplication,
} from '@/api/records/administration/expenses';
import { approver, decide } from '../approvals';
import { type Consignment, consignments } from '../ordering/consignments';
import { billNumber, dateTime, daysAgo } from '../dates';
import { agreedMatters } from './otherMatters';
import { customers, findPartner, suppliers } from '../partners';
import { idsAfter } from '../record';
import { stepsOf } from '../laterSteps';
import { departments, findStaff } from '../staff';
import { parties } from '../trade/parties';

export type Stored<Row> = Row & {
  id: string;
  dispatchNo: string;
  status: ExpenseState;
  createUser: string;
  staffId: string;
  createDate: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
};

const nextId = idsAfter(9900);

/** An application that was made some days ago. */
export function applied(letters: string, userName: string, status: ExpenseState, days: number): Stored<object> {
  const id = nextId();
  const dispatchNo = billNumber(letters, id, daysAgo(days));
  const verdict = status === 'Already_Fail' ? status : status.startsWith('Already_') ? 'Already_Ratify' : undefined;
  if (verdict) decide(dispatchNo, approver, verdict, daysAgo(days - 1));
  const made = { createUser: userName, staffId: findStaff(userName)!.staffId, createDate: dateTime(daysAgo(days)) };
  return { id, dispatchNo, status, ...made };
}

// Companies that are paid, and the types of fees

const atHome = [...suppliers.slice(0, 12), ...customers.slice(0, 8)];

/** All companies that can be paid. Foreign ones have ids of another kind. `foreignCurrencies` is empty if one is no longer used. */
export const units = (): CostUnit[] => [
  ...atHome.map(({ companyId, companyName }) => ({ label: companyName, value: companyId, customerType: 'DOMESTIC' })),
  ...parties.map(({ customerId, customerName }) => ({ label: customerName, value: customerId, customerType: 'INTERNATIONAL' })),
];

export const foreignCurrencies = (unitId: unknown) =>
  parties
    .filter(({ customerId, status }) => customerId === String(unitId) && status === 'USE')
    .flatMap(({ currencies }) => currencies)
    .filter(({ currencyUnit }) => currencyUnit !== '人民币')
    .map(({ currencyId, currencyUnit }) => ({ currencyAttributesId: String(currencyId), currency: currencyUnit ?? '' }));

interface StoredCostName extends CostName {
  /** The types of departments that can have this cost. If undefined, all can. */
  departments?: string[];
  subject?: string;
}

export const costNames: StoredCostName[] = [
  { label: '办公费', value: '办公费', subject: '管理费用-办公费' },
  { label: '广告宣传费', value: '广告宣传费', departments: ['sale'], subject: '销售费用-广告宣传费' },
  { label: '设备检测费', value: '设备检测费', departments: ['equipment', 'inspect'], subject: '制造费用-检测费' },
  { label: '咨询服务费', value: '咨询服务费', departments: ['other', 'finance', 'personnel'], subject: '管理费用-咨询费' },
  // This type has no subject yet.
  { label: '会务费', value: '会务费' },
  { label: '手续费', value: '手续费', subject: '财务费用-手续费' },
  { label: '工程款', value: '工程款' },
];

export const subjectIdOf = (subject?: string): string => `5500${costNames.findIndex((name) => name.subject === subject)}`;

// Costs

const [firstUnit, secondUnit, thirdUnit] = atHome;
const linkedTo = (...numbers: string[]) => ({ otherNo: numbers.join(','), relationTypeEnum: '其他事务单号' });
const [matter, anotherMatter, thirdMatter] = agreedMatters().map(({ approveNo }) => approveNo) as [string, string, string];
const office = departments.find(({ departmentProperty }) => departmentProperty === 'personnel')!;

const cost = (
  userName: string,
  status: ExpenseState,
  days: number,
  own: Partial<Stored<CostApplication>> = {},
): Stored<CostApplication> & { travelCostError?: string } => {
  const { departmentId: costDepartId, departmentName: costDepartName, departmentProperty } = office;
  return {
    ...applied('FY', userName, status, days),
    customerId: firstUnit!.companyId,
    customerName: firstUnit!.companyName,
    costName: '办公费',
    subjectName: '管理费用-办公费',
    subjectId: subjectIdOf(own.subjectName ?? '管理费用-办公费'),
    costDepartId,
    costDepartName,
    departmentProperty,
    money: 1280.5,
    ...own,
  };
};

export const costs = [
  cost('wangfang', 'WAIT_SUBMIT', 0, linkedTo(matter)),
  cost('wangfang', 'ALREADY_REJECT', 3, { costName: '手续费', subjectName: '财务费用-手续费', money: '35' }),
  cost('wangfang', 'Wait_Audit', 1, {
    ...linkedTo(matter, '', anotherMatter),
    advanceStaffName: '王芳',
    wordName: '报价单.pdf',
    wordPath: 'sample.pdf',
  }),
  cost('baijie', 'Wait_Audit', 1, { customerId: secondUnit!.companyId, customerName: secondUnit!.companyName, money: 86_400 }),
  // The data of the business trip are wrong.
  {
    ...cost('linjianjun', 'Wait_Audit', 2, { costName: '会务费', subjectName: undefined }),
    travelCostError: '差旅费与出差行程不符，请核对后再审批',
  },
  cost('zhoujianguo', 'Wait_Audit', 2, { isStart: false, isAudit: false }),
  cost('wangfang', 'Already_Ratify', 6, { customerName: thirdUnit!.companyName, customerId: thirdUnit!.companyId }),
  cost('baijie', 'Already_Account', 15, { accountMoney: 1280.5 }),
  cost('wangfang', 'Already_Expense', 30, { accountMoney: 1280.5, submitMoney: 1280.5 }),
  // An old record with fewer fields
  cost('baijie', 'Already_Expense', 90, { money: undefined, costDepartName: undefined, customerName: undefined, subjectName: undefined }),
  cost('wangfang', 'Already_Fail', 20, { deleteSign: true }),
  cost('baijie', 'Already_Fail', 26, { deleteSign: false }),
];

/** The applications in their present state in accounting. */
export function currentCosts(): typeof costs {
  for (const each of costs) {
    const steps = stepsOf(each);
    if (steps) Object.assign(each, { status: steps > 1 ? 'Already_Expense' : 'Already_Account', accountMoney: each.money });
    if (steps > 1) each.submitMoney = each.money;
  }
  return costs;
}

// Prepayments

export const prepaidKinds = {
  goods: { label: '货款', value: 'GoodsMoney' },
  costs: { label: '费用', value: 'CostMoney' },
  travel: { label: '差旅费', value: 'TravelMoney' },
};

const abroad = parties.find(({ customerName }) => customerName === '金象颜料')!;

const prepayment = (
  userName: string,
  status: ExpenseState,
  days: number,
  own: Partial<Stored<PrepaymentApplication>> = {},
): Stored<PrepaymentApplication> => ({
  ...applied('YF', userName, status, days),
  customerId: firstUnit!.companyId,
  customerName: firstUnit!.companyName,
  customerType: 'DOMESTIC',
  money: 3e4,
  prePayState: 'GoodsMoney',
  prePayStateName: '货款',
  costCategory: '140101',
  costCategoryName: '原材料',
  remark: '按合同预付三成',
  ...own,
});

const toAbroad = {
  customerId: abroad.customerId,
  customerName: abroad.customerName,
  customerType: 'INTERNATIONAL',
  currencyId: '1',
  currencyUnit: '美元',
  money: 5200,
};

export const prepayments = [
  prepayment('wangfang', 'WAIT_SUBMIT', 0),
  prepayment('wangfang', 'ALREADY_REJECT', 2, { ...toAbroad, remark: undefined }),
  prepayment('wangfang', 'Wait_Audit', 1, { ...toAbroad, otherNo: `${matter},,${thirdMatter}`, relationTypeEnum: '其他事务单号' }),
  // The type is written as a code.
  prepayment('baijie', 'Wait_Audit', 1, { otherNo: anotherMatter, relationTypeEnum: 'OTHERNO' }),
  prepayment('linjianjun', 'Wait_Audit', 2, { isStart: false, isAudit: false, otherNo: '' }),
  prepayment('wangfang', 'Already_Ratify', 7, linkedTo(matter)),
  // The linked project can't be opened from here.
  prepayment('baijie', 'Already_Ratify', 12, { otherNo: 'YF202601050003', relationTypeEnum: '研发' }),
  prepayment('wangfang', 'Already_Fail', 18, { deleteSign: true }),
  prepayment('baijie', 'Already_Fail', 25, { deleteSign: false }),
];

// Costs above their standard

const excess = (userName: string, status: ExpenseState, days: number, own: Partial<Stored<ExcessCost>> = {}): Stored<ExcessCost> => ({
  ...applied('CB', userName, status, days),
  costName: '住宿费',
  standardMoney: 350,
  money: 428,
  remark: '展会期间酒店价格上浮',
  ...own,
});

export const excessCosts = [
  excess('wangfang', 'Wait_Audit', 1),
  excess('zhaomingxuan', 'Wait_Audit', 2, { costName: '业务招待费', standardMoney: 800, money: 1366.5, remark: undefined }),
  excess('linjianjun', 'Wait_Audit', 2, { isAudit: false }),
  excess('wangfang', 'Already_Ratify', 9),
  excess('baijie', 'Already_Fail', 16),
];

// Freight

/** The customer or supplier of a consignment. */
export const partyOf = ({ orderType, customerEnterpriseId, supplierEnterpriseId }: Consignment) => {
  const partner = findPartner(orderType === 'Sale' ? customerEnterpriseId : supplierEnterpriseId);
  return { customerId: partner?.companyId, customerName: partner?.companyName };
};

const carrier = { unitId: '9401', unitName: '远帆航运', invoiceType: 'Special', taxRate: 9 };

const freight = (
  userName: string,
  status: ExpenseState,
  days: number,
  orderType: 'Sale' | 'Purchase',
  own: Partial<Stored<FreightCost>> = {},
): Stored<FreightCost> => {
  const moved = consignments.find((consignment) => consignment.orderType === orderType) ?? consignments[0]!;
  const { deliveryApplyNo, driverName, driverPhone, numberPlate, numberPlateId } = moved;
  return {
    ...applied('YS', userName, status, days),
    ...carrier,
    deliveryApplyNo,
    driverName,
    driverPhone,
    numberPlate,
    numberPlateId,
    transportType: orderType === 'Sale' ? 'SALETRANSPORT' : 'PURCHASETRANSPORT',
    ...partyOf(moved),
    money: 860,
    ...own,
  };
};

export const freightCosts = [
  freight('wangfang', 'WAIT_SUBMIT', 0, 'Sale'),
  freight('zhoujianguo', 'ALREADY_REJECT', 2, 'Purchase', { money: 1260.5 }),
  freight('zhoujianguo', 'Wait_Audit', 1, 'Sale'),
  freight('wangfang', 'Wait_Audit', 1, 'Purchase', { isStart: false, isAudit: false }),
  // A transfer with the company's own van. The driver is unknown.
  freight('wangfang', 'Already_Ratify', 8, 'Sale', {
    transportType: 'REMOTETRANSFER',
    driverName: undefined,
    driverPhone: undefined,
    numberPlate: undefined,
    numberPlateId: undefined,
  }),
  freight('zhoujianguo', 'Already_Fail', 15, 'Purchase', { deleteSign: true }),
];

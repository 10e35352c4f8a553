import type { FinanceDocument, GovernmentBill, TaxRefund } from '@/api/records/finance/documents';
import type { ElectricityCost } from '@/api/records/finance/electricityCosts';
import type { InventorySurplus, SurplusLine } from '@/api/records/finance/inventorySurplus';
import type { BillRecord, CashBill, PaymentState, ReceiptState } from '@/api/records/finance/receipts';
import type { EntryAmount, SpecialEntry } from '@/api/records/finance/specialEntries';
import { approver, decide } from '../approvals';
import { constructionProjects } from './projects';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, type Goods, namesOf } from '../goods';
import { customers, suppliers } from '../partners';
import { idsAfter } from '../record';
import { findStaff } from '../staff';
import { goodsSubjects } from './subjects';

const nextId = idsAfter(13_000);

/** A document that the finance department enters, and that needs an approval. */
export interface StoredDocument extends FinanceDocument {
  billNo: string;
  createDate: string;
}

type Stored<Row> = Row & StoredDocument;

/** The id, number and date of a document that was made some days ago. */
export function madeAgo(letters: string, days = 0) {
  const id = nextId();
  return { id, stamp: { billNo: billNumber(letters, id, daysAgo(days)), createDate: dateTime(daysAgo(days)) } };
}

const decided = <Row extends StoredDocument>(row: Row, result: 'Already_Ratify' | 'Already_Fail', remark = ''): Row => {
  decide(row.billNo, approver, result, daysAgo(1), remark);
  return row;
};
const passed = <Row extends StoredDocument>(row: Row): Row => decided(row, 'Already_Ratify');
const failed = <Row extends StoredDocument>(row: Row): Row => decided(row, 'Already_Fail', '金额与凭证不符');

// Surplus goods from stock-takes

/** Goods with the field names that finance uses. */
export function financeGoods(product: Goods) {
  const { productId, classId, brandId, baseUnitName, unitType, pic1 } = product;
  const { specificationName, dimension } = { specificationName: undefined, dimension: undefined, ...namesOf(product) };
  const names = { productName: product.productName, className: product.className, brandName: product.brandName };
  return { productId, classId, brandId, baseUnitName, unitType, pic1, ...names, stardName: specificationName ?? dimension };
}

function surplusLine(productId: string, checkAmount: number, unitPrice: number): SurplusLine {
  const { pic1, ...product } = financeGoods(findGoods(productId)!);
  const place = { wareHouseId: '8001', wareHouseName: '成品仓' };
  return { ...product, imageUrl: pic1, ...goodsSubjects.TECHNOLOGY[0], ...place, checkAmount, unitPrice };
}

const surplus = (
  verifyStatus: InventorySurplus['verifyStatus'],
  days: number,
  own: Partial<InventorySurplus> = {},
): Stored<InventorySurplus> => {
  const { id, stamp } = madeAgo('PY', days);
  return {
    inventorySurplusId: id,
    verifyStatus,
    sourceNature: 'OUR_COMPANY' as const,
    reason: '月末盘点多出',
    customerId: undefined,
    customerName: undefined,
    inventorySurplusDetailList: [surplusLine('7001', 12, 16.37), surplusLine('7003', 2.5, 11.33)],
    ...own,
    ...stamp,
  };
};

const ofSupplier = {
  sourceNature: 'SUPPLIER' as const,
  customerId: suppliers[0]!.companyId,
  customerName: suppliers[0]!.companyName,
  reason: '供应商多送，经双方核对确认不再退回，按最近一次采购的未税单价入账',
};

export const surpluses = [
  surplus('WAIT_SUBMIT', 0, ofSupplier),
  surplus('ALREADY_REJECT', 3),
  surplus('WAIT_AUDIT', 1),
  // A record that another user has to approve
  surplus('WAIT_AUDIT', 2, { ...ofSupplier, isStart: false, isAudit: false }),
  passed(surplus('ALREADY_RATIFY', 8)),
  failed(surplus('ALREADY_FAIL', 12, { reason: undefined, inventorySurplusDetailList: undefined })),
  failed(surplus('ALREADY_FAIL', 15, { deleteSign: false })),
];

// Manual entries

export const entryCurrencies = [
  { currencyId: '0', currencyName: '元', rate: 1 },
  { currencyId: '1', currencyName: '美元', rate: 7.1235 },
  { currencyId: '2', currencyName: '欧元', rate: 7.852 },
];

const amount = (subjectPath: string, subjectName: string, money: number, currency = entryCurrencies[0]!): EntryAmount => ({
  subjectPath,
  subjectName,
  money,
  currencyId: currency.currencyId,
  currencyName: currency.currencyName,
  groupNo: currency.rate,
});

/** Finished projects that wait for their acceptance. */
export const entryProjects = () =>
  constructionProjects
    .filter(({ projectState }) => projectState === 'END')
    .map(({ projectNo, projectId }) => ({ projectNo, projectSubjectId: projectId }));

const staffMember = findStaff('wangfang')!;

const entry = (status: SpecialEntry['status'], days: number, own: Partial<SpecialEntry> = {}): Stored<SpecialEntry> => {
  const { id, stamp } = madeAgo('TSFL', days);
  return {
    specialEntryId: id,
    status,
    billTypeName: '费用报销',
    sourceId: '4101',
    sourceNo: '费用报销单 BX0012',
    currentType: 'INNER_CURRENT' as const,
    currentId: staffMember.staffId,
    currentName: `${staffMember.staffName} ${staffMember.staffNo}`,
    borrowList: [amount('5/181', '管理费用', 320), amount('5/182', '销售费用', 180.5)],
    loanList: [amount('1/11', '库存现金', 500.5)],
    ...own,
    ...stamp,
  };
};

const abroad = {
  billTypeName: '往来调账',
  sourceId: '4201',
  sourceNo: '往来调账单 TZ0007',
  currentType: 'OUTTER_CURRENT' as const,
  currentId: suppliers[1]!.companyId,
  currentName: suppliers[1]!.companyName,
  customerType: 'SUPPLIER',
  borrowList: [amount('2/148', '应付账款', 100, entryCurrencies[1])],
  loanList: [amount('1/12/1201', '建设银行', 712.35)],
};

const [ended] = constructionProjects.filter(({ projectState }) => projectState === 'END');
const ofProject = {
  billTypeName: '在建工程',
  sourceId: ended!.projectNo,
  sourceNo: ended!.projectNo,
  currentType: 'OUTTER_CURRENT' as const,
  currentId: suppliers[2]!.companyId,
  currentName: suppliers[2]!.companyName,
  customerType: 'SUPPLIER',
  borrowList: [amount(`1/80/${ended!.projectId}`, ended!.projectName!, 86e3)],
  loanList: [amount('2/148', '应付账款', 86e3)],
};

export const entries = [
  entry('WAIT_SUBMIT', 0),
  entry('WAIT_SUBMIT', 1, ofProject),
  entry('ALREADY_REJECT', 4, abroad),
  entry('WAIT_AUDIT', 1),
  entry('WAIT_AUDIT', 2, { ...abroad, isStart: false, isAudit: false }),
  passed(entry('ALREADY_RATIFY', 9, ofProject)),
  failed(entry('ALREADY_FAIL', 14, { sourceNo: undefined, currentName: undefined, loanList: undefined })),
];

// Bills of exchange, receipts and payments

export const receiptTypes = [
  {
    label: '应收票据',
    value: '31',
    children: [
      { label: '银行承兑汇票', value: '3101' },
      { label: '商业承兑汇票', value: '3102' },
    ],
  },
  { label: '应付票据', value: '32', children: [{ label: '银行承兑汇票', value: '3201' }] },
];

export const banks = ['中国建设银行上海嘉定支行', '中国工商银行上海安亭支行'].map((label, index) => ({ label, value: String(71 + index) }));

const billRecord = (state: BillRecord['state'], days: number, own: Partial<BillRecord> = {}): Stored<BillRecord> => {
  const { id, stamp } = madeAgo('PJ', days);
  const customer = customers[days % customers.length]!;
  return {
    receiptPaymentId: id,
    state,
    customerId: customer.companyId,
    customerName: customer.companyName,
    contactsType: 'CUSTOMER',
    businessId: banks[0]!.value,
    businessName: banks[0]!.label,
    receiptTypeId: '31',
    receiptTypeName: '应收票据 / 银行承兑汇票',
    money: 12e4,
    deposit: 0,
    receiptTerm: 180,
    yearRate: 0.0435,
    receiptNo: undefined,
    ...own,
    ...stamp,
  };
};

export const billRecords = [
  billRecord('WAIT_SUBMIT', 0),
  billRecord('ALREADY_REJECT', 3, { deposit: 20_000, yearRate: 0.005 }),
  billRecord('Wait_Audit', 1),
  billRecord('Wait_Audit', 2, { isStart: false, isAudit: false }),
  passed(billRecord('Already_Ratify', 6)),
  passed(
    billRecord('Already_Ratify', 30, {
      receiptNo: '130429000027320261115',
      receiptOutDay: '2026-11-15',
      receiptEndDay: '2027-05-14',
      inAccountId: '902',
      inAccountName: '建设银行 6217',
    }),
  ),
  failed(billRecord('Invalid', 20, { businessName: undefined, yearRate: undefined, money: undefined })),
];

const cashBill = <State>(
  letters: string,
  status: State,
  days: number,
  own: Partial<Omit<CashBill, 'status'>> = {},
): Stored<CashBill<State>> => {
  const { id, stamp } = madeAgo(letters, days);
  const party = (letters === 'SK' ? customers : suppliers)[days % 20]!;
  return {
    cashBillId: id,
    status,
    customerName: party.companyName,
    money: 1250.5 * (days + 1),
    accountName: '建设银行 6217',
    billTypeName: letters === 'SK' ? '销售订单' : '采购订单',
    sourceNo: billNumber(letters === 'SK' ? 'XS' : 'CG', id, daysAgo(days + 2)),
    remark: undefined,
    ...own,
    ...stamp,
  };
};

export const receipts = [
  cashBill<ReceiptState>('SK', 'Wait_Audit', 1, { remark: '首付款' }),
  cashBill<ReceiptState>('SK', 'Wait_Audit', 2, { isStart: false, isAudit: false }),
  passed(cashBill<ReceiptState>('SK', 'Already_Take', 5)),
  failed(cashBill<ReceiptState>('SK', 'Invalid', 9, { accountName: undefined })),
];

export const payments = [
  cashBill<PaymentState>('FK', 'Payment_Audit', 1),
  cashBill<PaymentState>('FK', 'Payment_Audit', 3, { remark: '月结货款，扣除质保金后支付' }),
  passed(cashBill<PaymentState>('FK', 'Already_Payment', 6)),
  failed(cashBill<PaymentState>('FK', 'Invalid', 11, { sourceNo: undefined, billTypeName: undefined })),
];

// Utilities

const cost = (status: ElectricityCost['status'], days: number, own: Partial<ElectricityCost> = {}): Stored<ElectricityCost> => {
  const { id, stamp } = madeAgo('DF', days);
  return {
    elecCostingId: id,
    status,
    costingType: '电费',
    receCompanyId: '61',
    receCompanyName: '国网上海市电力公司',
    price: '0.7215',
    useQuantity: '18620.5',
    money: 13434.69,
    ...own,
    ...stamp,
  };
};

export const electricityCosts = [
  // This bill contains its total amount.
  cost('WAIT_SUBMIT', 0, { money: 13500 }),
  cost('ALREADY_REJECT', 3, {
    costingType: '水费',
    price: '4.3',
    useQuantity: '260',
    money: 1118,
    receCompanyName: '上海城投水务（集团）有限公司嘉定分公司',
  }),
  cost('WAITING', 1),
  cost('WAITING', 2, { isStart: false, isAudit: false }),
  passed(cost('APPROVED', 31)),
  failed(cost('INVALIDED', 33, { price: undefined, useQuantity: undefined, money: undefined })),
];

// Taxes and government departments

export const governmentUnits = ['上海市嘉定区税务局', '上海市嘉定区人力资源和社会保障局', '安亭镇人民政府'].map((label, index) => ({
  label,
  value: String(91 + index),
}));

const refund = (status: TaxRefund['status'], days: number, own: Partial<TaxRefund> = {}): Stored<TaxRefund> => {
  const { id, stamp } = madeAgo('TS', days);
  return { taxRefundId: id, status, money: 3600.8 + 100 * days, ...own, ...stamp };
};

export const taxRefunds = [
  refund('WAIT_SUBMIT', 0),
  refund('ALREADY_REJECT', 2),
  refund('WAIT_AUDIT', 1),
  refund('WAIT_AUDIT', 4, { isStart: false, isAudit: false }),
  passed(refund('ALREADY_RATIFY', 10)),
  failed(refund('ALREADY_FAIL', 16, { money: undefined })),
];

const governmentBill = (status: GovernmentBill['status'], days: number, own: Partial<GovernmentBill> = {}): Stored<GovernmentBill> => {
  const { id, stamp } = madeAgo('ZF', days);
  const { label: departmentName, value: departmentId } = governmentUnits[days % 3]!;
  return { governmentBillId: id, status, departmentId, departmentName, money: 5000, remark: '稳岗补贴', ...own, ...stamp };
};

export const governmentBills = [
  governmentBill('WAIT_SUBMIT', 0, { remark: undefined }),
  governmentBill('ALREADY_REJECT', 2),
  governmentBill('WAIT_AUDIT', 1),
  governmentBill('WAIT_AUDIT', 4, { isStart: false, isAudit: false }),
  passed(governmentBill('ALREADY_RATIFY', 10, { money: 1_286_400.55, remark: '技术改造专项扶持资金第一批，按合同约定专款专用' })),
  failed(governmentBill('ALREADY_FAIL', 16)),
];

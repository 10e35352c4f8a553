import { getCascaderValue } from '@/core/trees';
import type { EntryAmount } from '@/api/records/finance/specialEntries';
import { math } from '@/core/unit/money';
import * as world from '../../world/finance/documents';
import { assetCategories } from '../../world/issuing/forklift';
import { goods } from '../../world/goods';
import { customers, suppliers } from '../../world/partners';
import { staff } from '../../world/staff';
import { goodsSubjects, subjects } from '../../world/finance/subjects';
import { warehouses } from '../../world/warehouses';
import { approvedBills } from '../approvedBills';
import type { KindName } from '../approvedKinds/kind';
import { isWithin, search, unique, withRejected } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

interface Documents<Row> {
  rows: Row[];
  id: keyof Row & string;
  state?: keyof Row & string;
  /** The names of the states, if they differ from those of most documents. */
  waiting?: string;
  passed?: string;
  failed?: string;
  billTypeName: string;
  kind: KindName<Row>;
}

/** One kind of documents: their approval, their list, and their numbers for searches. */
function documents<Row extends world.StoredDocument & Body>(given: Documents<Row>) {
  const { rows, id, billTypeName, waiting = 'WAIT_AUDIT', passed = 'ALREADY_RATIFY', failed = 'ALREADY_FAIL', kind } = given;
  const state = given.state ?? ('status' as keyof Row & string);
  const course = approvedBills({
    rows,
    id,
    billNo: 'billNo',
    state,
    states: { entered: 'WAIT_SUBMIT', waiting, passed, failed },
    kind: { ...kind, opens: (row) => ({ status: row[state] }) },
  });
  const within = (asked: Body): Row[] =>
    search(rows.filter(isWithin(asked)), { ...asked, [state]: withRejected(asked[state] ?? asked['status']) });
  const shown = (asked: Body) => within(asked).map((row) => ({ ...row, deleteSign: row.deleteSign ?? row[state] === failed }));
  return {
    ...course,
    within,
    shown,
    list: (asked: Body) => page(shown(asked), asked),
    numbers: ({ selectStr = '', ...asked }: Body) =>
      page(
        within(asked)
          .filter(({ billNo }) => billNo.includes(selectStr))
          .map(({ billNo }) => ({ billNo, billTypeName })),
        asked,
      ),
    submitAll: ({ idList }: Body) => course.submit(idList),
    cancelOne: (asked: Body) => course.cancel(asked[id]),
    removeOne: (asked: Body) => course.remove(asked[id]),
    decideOne: (asked: Body, userName: string) => course.decide(asked[id], asked['status'], userName, asked['approvalRemark']),
  };
}

const surpluses = documents({
  rows: world.surpluses,
  id: 'inventorySurplusId',
  state: 'verifyStatus',
  billTypeName: '存货盘盈',
  kind: { type: 'INVENTORY_SURPLUS', name: '存货盘盈', path: 'VodidiFinanceInventorySurplus' },
});
const entries = documents({
  rows: world.entries,
  id: 'specialEntryId',
  billTypeName: '特殊分录',
  kind: { type: 'SPECIAL_ENTRY', name: '特殊分录', path: 'VodidiFinanceSpecialEntry' },
});
const billRecords = documents({
  rows: world.billRecords,
  id: 'receiptPaymentId',
  state: 'state',
  billTypeName: '票据',
  waiting: 'Wait_Audit',
  passed: 'Already_Ratify',
  failed: 'Invalid',
  kind: { type: 'RECEIPT_PAYMENT', name: '票据', path: 'VodidiFinanceBillRecord' },
});
const receipts = documents({
  rows: world.receipts,
  id: 'cashBillId',
  billTypeName: '收款单',
  waiting: 'Wait_Audit',
  passed: 'Already_Take',
  failed: 'Invalid',
  kind: { type: 'FINANCE_RECEIPT', name: '收款', path: 'VodidiFinanceReceipt' },
});
const payments = documents({
  rows: world.payments,
  id: 'cashBillId',
  billTypeName: '付款单',
  waiting: 'Payment_Audit',
  passed: 'Already_Payment',
  failed: 'Invalid',
  kind: { type: 'FINANCE_PAYMENT', name: '付款', path: 'VodidiFinancePayment' },
});
const costs = documents({
  rows: world.electricityCosts,
  id: 'elecCostingId',
  billTypeName: '电费核算',
  waiting: 'WAITING',
  passed: 'APPROVED',
  failed: 'INVALIDED',
  kind: { type: 'ELEC_COSTING', name: '电费核算', path: 'VodidiFinanceElectricityCost' },
});
const refunds = documents({
  rows: world.taxRefunds,
  id: 'taxRefundId',
  billTypeName: '退税',
  kind: { type: 'TAX_REFUND', name: '退税', path: 'VodidiFinanceTaxRefund' },
});
const governmentBills = documents({
  rows: world.governmentBills,
  id: 'governmentBillId',
  billTypeName: '政府部门单据',
  kind: { type: 'GOVERNMENT_BILL', name: '政府部门单据', path: 'VodidiFinanceGovernment' },
});

/** The form data without the fields that only belong to the request. */
const entered = ({ pageId: _pageId, rel: _rel, ...body }: Body): Body => body;

const toSurplus = ({ inventorySurplusDetailDTOList, customerId, customerName, ...body }: Body): Body => ({
  ...entered(body),
  customerId,
  customerName,
  inventorySurplusDetailList: inventorySurplusDetailDTOList,
});

/** Reads one side of an entry from texts such as "subject:name:money:currency". */
const amountsIn = (side = ''): EntryAmount[] =>
  side
    .split(',')
    .filter(Boolean)
    .map((text) => {
      const [subject, subjectName, money, currencyId] = text.split(':');
      const path = getCascaderValue(subjects, subject);
      const currency = world.entryCurrencies.find((each) => each.currencyId === currencyId);
      if (!path.length || !currency) return refuse('分录科目或币种不存在');
      const subjectPath = path.map(({ value }) => value).join('/');
      return { subjectPath, subjectName, money, currencyId, currencyName: currency.currencyName, groupNo: currency.rate };
    });

const sumOf = (amounts: EntryAmount[]): string =>
  math.add(...amounts.map(({ money, groupNo }) => math.multiply(money, groupNo))).toFixed(2);

function toEntry({ entryList, ...body }: Body): Body {
  const [borrowList, loanList] = entryList.join(',').split('@').map(amountsIn);
  if (!borrowList?.length || !loanList?.length || sumOf(borrowList) !== sumOf(loanList)) refuse('分录借贷不平');
  return { ...entered(body), borrowList, loanList };
}

/** Clients send rates in per cent. The server stores them as ratios. */
const toBillRecord = ({ yearRate, ...body }: Body): Body => ({ ...entered(body), yearRate: math.divide(yearRate, 100) });

const units = [
  ...suppliers.map(({ companyId: value, companyName: label }) => ({ label, value, customerType: 'SUPPLIER' })),
  ...customers.map(({ companyId: value, companyName: label }) => ({ label, value, customerType: 'CUSTOMER' })),
];

const namedLike = <Row extends { label: string }>(rows: Row[], { selectStr = '', ...asked }: Body) =>
  page(
    rows.filter(({ label }) => label.includes(selectStr)),
    asked,
  );

const utilities = ['国网上海市电力公司', '上海城投水务（集团）有限公司嘉定分公司', '上海燃气有限公司'].map((label, index) => ({
  label,
  value: String(61 + index),
  customerType: 'OTHER',
}));

/** Further bills that can be booked, two of each type. */
const entrySources = [
  ...['BX0012', 'BX0013'].map((number, index) => ({
    type: '费用报销',
    billTypeId: String(4101 + index),
    billTypeName: `费用报销单 ${number}`,
  })),
  ...['TZ0007', 'TZ0008'].map((number, index) => ({
    type: '往来调账',
    billTypeId: String(4201 + index),
    billTypeName: `往来调账单 ${number}`,
  })),
  { type: '资产处置', billTypeId: '4301', billTypeName: '资产处置单 CZ0003' },
];

const add =
  <Row extends Body>(course: { add: (row: Row) => void }, letters: string, id: keyof Row & string, read: (body: Body) => Body = entered) =>
  (body: Body): void => {
    const made = world.madeAgo(letters);
    course.add({ [id]: made.id, ...made.stamp, ...read(body) } as unknown as Row);
  };

/** Documents of the finance department: entry, approval and settlement. */
export const financeDocuments = {
  account: {
    unitNameListGet: ({ type, ...asked }: Body) => namedLike(type === 'Bank' ? world.banks : world.governmentUnits, asked),
    unitNameListAllGetForFinance: (asked: Body) => namedLike([...utilities, ...units], asked),
  },
  product: {
    getList: ({ productName, ...asked }: Body) =>
      page(search(goods.filter(({ supplierId }) => !supplierId).map(world.financeGoods), { productName }), asked),
    getOutGoodsList: ({ productName, supplierId, ...asked }: Body) =>
      page(
        search(goods.filter((each) => !each.supplierId || each.supplierId === String(supplierId)).map(world.financeGoods), { productName }),
        asked,
      ),
    getSubjectById: ({ type }: Body) => goodsSubjects[type as keyof typeof goodsSubjects],
  },
  vodidiStorage: {
    getWarehouseListByClassId: ({ classIds }: Body) =>
      warehouses.filter(
        ({ warehouseSets }) => !warehouseSets.length || warehouseSets.some(({ storageCategoryId }) => classIds.includes(storageCategoryId)),
      ),
  },
  vodidiHuman: { getResignSprcialMonthStaffByDepartId: ({ staffName, ...asked }: Body) => page(search(staff, { staffName }), asked) },
  vodidiFixedAssets: {
    project: {
      getinformationListProjectName: ({ projectNo, ...asked }: Body) => page(search(world.entryProjects(), { projectNo }), asked),
    },
  },
  vodidiFinance: {
    getSubjectCascade: ({ subjectType }: Body) => (subjectType === 'FIXED_ASSETS' ? assetCategories : subjects),

    inventorySurplusPage: ({ productId, ...asked }: Body) => {
      const holds = (row: Body): boolean =>
        !productId || (row['inventorySurplusDetailList'] ?? []).some((line: Body) => line['productId'] === String(productId));
      return page(surpluses.shown(asked).filter(holds), asked);
    },
    getClassNameList: ({ verifyStatus, productName, ...asked }: Body) => {
      const lines = surpluses.within({ verifyStatus }).flatMap((row) => row.inventorySurplusDetailList ?? []);
      return page(search(unique(lines, 'productId'), { productName }), asked);
    },
    inventorySurplusAdd: add(surpluses, 'PY', 'inventorySurplusId', toSurplus),
    inventorySurplusEdit: (body: Body) => surpluses.change(toSurplus(body)),
    inventoryBatchSubmit: surpluses.submitAll,
    inventorySurplusApproval: ({ ids, verifyStatus, approvalRemark }: Body, userName: string) =>
      surpluses.decide(ids, verifyStatus, userName, approvalRemark),
    inventorySurplusCancel: surpluses.cancelOne,
    inventorySurplusDelete: surpluses.removeOne,

    specialEntryPage: entries.list,
    billNoGet: entries.numbers,
    currentNameGet: ({ selectStr = '', ...asked }: Body) => {
      const parties = entries.within(asked).flatMap(({ currentId: value, currentName: label }) => (label && value ? { label, value } : []));
      return namedLike(unique(parties, 'value'), { selectStr, ...asked });
    },
    billTypeListGet: ({ billTypeName, selectStr = '', ...asked }: Body) =>
      page(
        entrySources.filter((source) => source.type === billTypeName && source.billTypeName.includes(selectStr)),
        asked,
      ),
    // Two choices offer no foreign currency: subject 11, and the first of the utilities.
    getCurrencyInfoBySupplier: ({ subjectId, businessId }: Body) =>
      Number(subjectId) === 11 || businessId === utilities[0]?.value ? [] : world.entryCurrencies,
    specialEntryAdd: add(entries, 'TSFL', 'specialEntryId', toEntry),
    specialEntryUpdate: (body: Body) => entries.change(toEntry(body)),
    specialSubmit: entries.submitAll,
    specialEntryStatusUpdate: ({ idStr, status, approvalRemark }: Body, userName: string) =>
      entries.decide(
        idStr,
        { 1: 'ALREADY_RATIFY', 2: 'ALREADY_FAIL', 5: 'ALREADY_REJECT' }[String(status)] ?? refuse('审批结果无效'),
        ...([userName, approvalRemark as string] as const),
      ),
    specialEntryCancel: entries.cancelOne,
    specialEntryDelete: entries.removeOne,

    receiptPaymentPage: billRecords.list,
    receiptPaymentNoGet: billRecords.numbers,
    getReceiptTypeTree: () => world.receiptTypes,
    addReceiptPayment: add(billRecords, 'PJ', 'receiptPaymentId', toBillRecord),
    updateReceiptPayment: (body: Body) => billRecords.change(toBillRecord(body)),
    payBatchSubmit: billRecords.submitAll,
    auditReceiptPayment: ({ receiptPaymentIds, state, approvalRemark }: Body, userName: string) =>
      billRecords.decide(receiptPaymentIds, state, userName, approvalRemark),
    cancelReceiptPayment: billRecords.cancelOne,
    deleteReceiptPayment: billRecords.removeOne,
    allotReceiptPayment: ({ receiptPaymentId, outAccountId, inAccountId, inAccountName }: Body) => {
      const bill = billRecords.find(receiptPaymentId);
      if (bill.state !== 'Already_Ratify') refuse('单据状态已变更，请刷新后重试');
      if (bill.inAccountId && String(bill.inAccountId) !== String(outAccountId))
        refuse(`该票据在${bill.inAccountName}，不能从其他账户转出`);
      Object.assign(bill, { inAccountId, inAccountName });
    },
    handleReceiptPayment: ({ receiptPaymentId, receiptNo, receiptOutDay, receiptEndDay }: Body) => {
      const bill = billRecords.find(receiptPaymentId);
      if (bill.state !== 'Already_Ratify' || bill.receiptNo) refuse('单据状态已变更，请刷新后重试');
      Object.assign(bill, { receiptNo, receiptOutDay, receiptEndDay });
    },

    receiptPage: receipts.list,
    receiptNoGet: receipts.numbers,
    receiptAudit: receipts.decideOne,
    receiptCancel: receipts.cancelOne,
    receiptDelete: receipts.removeOne,
    paymentPage: payments.list,
    paymentNoGet: payments.numbers,
    paymentAudit: payments.decideOne,
    paymentCancel: payments.cancelOne,
    paymentDelete: payments.removeOne,

    elecCostingPage: costs.list,
    elecCostingNoGet: costs.numbers,
    elecCostingAdd: add(costs, 'DF', 'elecCostingId'),
    elecCostingUpdate: (body: Body) => costs.change(entered(body)),
    batchSubmit: costs.submitAll,
    elecCostingCheck: ({ billNoList, status, approvalRemark }: Body, userName: string) =>
      costs.decide(
        world.electricityCosts.filter(({ billNo }) => billNoList.includes(billNo)).map(({ elecCostingId }) => elecCostingId),
        ...([status as string, userName, approvalRemark as string] as const),
      ),
    elecCostingCancel: costs.cancelOne,
    elecCostingCancelApproved: ({ elecCostingId }) => costs.revoke(elecCostingId),
    elecCostingDelete: costs.removeOne,

    taxRefundPage: refunds.list,
    billListSearch: refunds.numbers,
    taxRefundAdd: add(refunds, 'TS', 'taxRefundId'),
    taxRefundUpdate: (body: Body) => refunds.change(entered(body)),
    taxRefundSubmit: refunds.submitAll,
    taxRefundAudit: refunds.decideOne,
    taxRefundCancel: refunds.cancelOne,
    taxRefundDelete: refunds.removeOne,

    governmentBillPage: governmentBills.list,
    billNoListGet: governmentBills.numbers,
    governmentBillAdd: add(governmentBills, 'ZF', 'governmentBillId'),
    governmentBillUpdate: (body: Body) => governmentBills.change(entered(body)),
    governmentBillSubmit: governmentBills.submitAll,
    governmentBillAudit: governmentBills.decideOne,
    governmentBillCancel: governmentBills.cancelOne,
    governmentBillDelete: governmentBills.removeOne,
  },
} satisfies Handlers;

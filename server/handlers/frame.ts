import type { ActionBill } from '@/api/account';
import { homeBillsOf, keepHomeBill } from '../world/homeBills';
import type { Handlers } from './handler';

/** The type of a bill, by the letters at the beginning of its number. */
const billTypes: Record<string, string> = {
  CG: '采购订单',
  XS: '销售订单',
  TY: '托运单',
  TH: '退货单',
  LY: '领用单',
  AL: '安装领料单',
  ZL: '制令单',
  YK: '移库单',
  FX: '返修单',
  CJ: '拆解单',
  RK: '入库单',
  CK: '出库单',
  LL: '领料单',
};
export const billType = (billNo: string) => ({ billNo, billTypeName: billTypes[billNo.slice(0, 2)] ?? '业务单据' });

/** The favourite pages of each user. */
const actionBills = new Map<string, ActionBill[]>();
const billsOf = (userName: string): ActionBill[] => actionBills.get(userName) ?? [];
let lastBill = 0;

/** What all screens share: the user's menu, the company's settings and bill types. */
export const frame = {
  account: {
    getActionBills: (_body, userName) => billsOf(userName),
    addActionBills: ({ actionBills: added }, userName) =>
      void actionBills.set(userName, [...billsOf(userName), ...added.map((bill) => ({ ...bill, actionBillId: String((lastBill += 1)) }))]),
    deleteActionBills: ({ actionBillIds }, userName) => {
      const kept = billsOf(userName).filter(({ actionBillId }) => !actionBillIds.map(String).includes(String(actionBillId)));
      actionBills.set(userName, kept);
    },
    getAllMomActionBillsByUid: (_body, userName) => homeBillsOf(userName),
    addMomActionBillsByUid: ({ actionBills: added }, userName) => added.forEach((bill) => keepHomeBill(bill, userName)),
    deleteMomActionBillsByUid: ({ ids }, userName) => {
      const bills = homeBillsOf(userName);
      bills.splice(0, bills.length, ...bills.filter(({ id }) => !ids.map(String).includes(String(id))));
    },
  },
  common: {
    getAppUpdate: () => [{ version: '0.1.0' }],
    getSysTime: () => Date.now(),
    selectBillTypeByBillNo: ({ billNo }) => billType(billNo),
    selectBillTypeByBillNos: ({ billNos }) => Object.fromEntries(billNos.map((billNo) => [billNo, billType(billNo)])),
    getByCompanyId: ({ companyId }) => (companyId ? 2 : undefined),
    queryCompanySizeUnit: () => ({ unitName: 'mm' }),
  },
  vodidiControl: {
    getByCompany: () => ['APPLY', 'APPROVAL', 'PLANNING', 'REPORTING', 'OFFICIAL_DOCUMENT'].map((type) => ({ type, status: 'ENABLE' })),
  },
} satisfies Handlers;

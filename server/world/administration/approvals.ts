import type { ExportRequest, ExportState, ScrapRequest, ScrapState } from '@/api/records/administration/approvals';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods } from '../goods';
import { idsAfter } from '../record';

/** Requests that are entered on a computer, and approved on phones. */

interface Asked<State> {
  id: string;
  status: State;
  createUser: string;
  createDate: string;
  isAudit?: boolean;
}

const nextId = idsAfter(15_800);

function asked<State extends string>(letters: string, userName: string, status: State, days: number): [Asked<State>, billNo: string] {
  const id = nextId();
  const billNo = billNumber(letters, id, daysAgo(days));
  if (status === 'RATIFY' || status === 'SCRAP') decide(billNo, approver, 'Already_Ratify', daysAgo(days - 1));
  if (status === 'ABATE' || status === 'EXPIRED') decide(billNo, approver, 'Already_Fail', daysAgo(days - 1));
  return [{ id, status, createUser: userName, createDate: dateTime(daysAgo(days)) }, billNo];
}

function exported(userName: string, status: ExportState, days: number, own: Partial<ExportRequest> & { isAudit?: boolean } = {}) {
  const [request, exportNo] = asked('DC', userName, status, days);
  const content = { moduleName: '销售订单', exportContent: '本季度已交付订单及金额', exportCount: 1260, reason: '季度对账' };
  return { ...content, ...own, ...request, exportNo };
}

export const exportRequests = [
  exported('wangfang', 'CONDUCT', 0),
  exported('linjianjun', 'CONDUCT', 1, { moduleName: '供应商档案', exportContent: undefined, exportCount: undefined, reason: undefined }),
  exported('baijie', 'CONDUCT', 2, { isAudit: false }),
  exported('wangfang', 'RATIFY', 9),
  exported('baijie', 'ABATE', 16, { moduleName: '员工档案', exportContent: '全体员工联系方式', exportCount: 420, reason: '个人留存' }),
];

const goods = (productId: string, quantity: number) => {
  const { productName, brandName, baseUnitName, pic1 } = findGoods(productId)!;
  return { productId, productName, brandName, unitName: baseUnitName, productImg: pic1, quantity };
};

function scrapped(userName: string, status: ScrapState, days: number, own: Partial<ScrapRequest> & { isAudit?: boolean } = {}) {
  const [request, scrapNo] = asked('BF', userName, status, days);
  const content = { warehouseName: '成品仓', reason: '受潮变形，无法返工', itemList: [goods('7001', 12), goods('7003', 4.5)] };
  return { ...content, ...own, ...request, scrapNo };
}

export const scrapRequests = [
  scrapped('zhoujianguo', 'PENDING', 0),
  scrapped('wuxiaomei', 'PENDING', 1, { warehouseName: undefined, reason: undefined, itemList: undefined }),
  scrapped('zhoujianguo', 'PENDING', 3, { isAudit: false }),
  scrapped('wuxiaomei', 'SCRAP', 11),
  scrapped('zhoujianguo', 'EXPIRED', 19),
];

import { approver, decide, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { projects } from '../projects';
import { idsAfter } from '../record';

/** The stock for customers' installation projects. */

type Project = (typeof projects)[number];

interface Names {
  sourceProductId: string;
  productName: string;
  goodsName?: string;
  className: string;
  dimension?: string;
  specificationName?: string;
  productAttributes: string;
}

export interface StockRow extends Names {
  unitName: string;
  unitType: 'Quantity_Unit' | 'Weight_Unit';
  stockQuantity: number;
  customerId: string;
  customerName: string;
  projectName: string;
  projectNo: string;
  sourceId: string;
}

const productOf = (sourceProductId: string) => {
  const goods = findGoods(sourceProductId)!;
  const { productName: productAttributes, baseUnitName: unitName, unitType } = goods;
  return { sourceProductId, ...namesOf(goods), productAttributes, unitName, unitType };
};

/** The stock of a product for a customer's project. */
const stockOf = (
  productId: string,
  { customerId, customerName, projectName, projectNo, projectId: sourceId }: Project,
  stockQuantity: number,
): StockRow => ({ ...productOf(productId), customerId, customerName, projectName, projectNo, sourceId, stockQuantity });

const [first, second] = projects as [Project, Project];

export const installationStock: StockRow[] = [
  stockOf('7001', first, 480),
  stockOf('7002', first, 210),
  stockOf('7402', first, 62.5),
  stockOf('7001', second, 120),
  stockOf('7402', second, 18),
  ...projects.slice(2, 32).flatMap((project, index) => [stockOf('7104', project, 60 + index * 8), stockOf('7403', project, 25 + index)]),
];

export interface Item extends Names {
  storageOutPlanItemId: string;
  storageOutItemId?: string;
  unitName: string;
  unitType: string;
  planCount: number;
  outPlanCount: number;
  untreadCount: number;
  warehouseName?: string;
}

export interface OutPlan {
  storageOutPlanId: string;
  installId: string;
  sourceType: 'INSTALL_PICKING' | 'INSTALL_REQUISITION';
  planStatus: string;
  customerId: string;
  customerName: string;
  projectName: string;
  projectNo: string;
  sourceId: string;
  orderNo: string;
  billNo: string;
  sourceFromNumber: string;
  createDate: string;
  storageOutPlanItemList: Item[];
}

export interface Issue extends Omit<OutPlan, 'storageOutPlanItemList' | 'planStatus'> {
  storageOutId: string;
  outType: 'OUT_OF_STORAGE' | 'RETURNED' | 'CASE_CLOSED' | 'DEFUNCT';
  sendStatus?: string;
  installUseNo: string;
  makeName: string;
  storageOutItemList: Item[];
}

export const nextNumber = idsAfter(100);

export const planItem = ({ sourceProductId }: StockRow, planCount: number): Item => ({
  ...productOf(sourceProductId),
  storageOutPlanItemId: nextNumber(),
  planCount,
  outPlanCount: 0,
  untreadCount: 0,
});

export function createPlan(sourceType: OutPlan['sourceType'], planStatus: string, stock: StockRow, items: Item[]): OutPlan {
  const number = nextNumber();
  const { customerId, customerName, projectName, projectNo, sourceId } = stock;
  const plan: OutPlan = {
    storageOutPlanId: number,
    installId: `i${number}`,
    sourceType,
    planStatus,
    customerId,
    customerName,
    projectName,
    projectNo,
    sourceId,
    orderNo: billNumber('XS', number, daysAgo(20)),
    billNo: billNumber('AL', number),
    sourceFromNumber: billNumber('XS', number, daysAgo(20)),
    createDate: dateTime(),
    storageOutPlanItemList: items,
  };
  return tellAsked(plan, plan.billNo);
}

const [tiles, largeTiles, glueStock, northernTiles, northernGlue] = installationStock as [StockRow, StockRow, StockRow, StockRow, StockRow];

export const plans: OutPlan[] = [
  createPlan('INSTALL_PICKING', 'WAIT_RELEASE', tiles, [planItem(tiles, 120), planItem(glueStock, 12.5)]),
  createPlan('INSTALL_PICKING', 'WAIT_RELEASE', northernTiles, [planItem(northernTiles, 40)]),
  createPlan('INSTALL_REQUISITION', 'WAIT_SUBMIT', largeTiles, [planItem(largeTiles, 30)]),
  createPlan('INSTALL_REQUISITION', 'WAIT_AUDIT', northernGlue, [planItem(northernGlue, 6)]),
  createPlan('INSTALL_REQUISITION', 'WAIT_RELEASE', tiles, [planItem(tiles, 24), planItem(largeTiles, 10)]),
  createPlan('INSTALL_REQUISITION', 'INVALID', northernTiles, [planItem(northernTiles, 5)]),
];

const results: Record<string, string | undefined> = { WAIT_RELEASE: 'Already_Ratify', INVALID: 'Already_Fail' };
for (const { sourceType, planStatus, billNo } of plans) {
  const result = results[planStatus];
  if (result && sourceType === 'INSTALL_REQUISITION') decide(billNo, approver, result);
}

export const issues: Issue[] = [];

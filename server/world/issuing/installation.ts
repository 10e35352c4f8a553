import type { ProjectState } from '@/api/records/issuing/installationProjects';
import type { StockOutState } from '@/api/records/issuing/stockOut';
import { math } from '@/core/unit/money';
import { approver, askFor, decide, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { projects } from '../projects';
import { type Body, refuse } from '../record';
import { closePlan, findPlan, issue, openPlans, planLine, plans, planStockOut, records, takeBack } from './stockOut';

/** Goods for installation projects: they are requested first, and issued from the warehouses after the approval. */

const planType = 'PROJECT_INSTALLATION';
const onSite = 'PROJECT_INSTALLATION_INSTALL';

/** The requisitions that are not approved. */
export const requisitions: Body[] = [];

let lastNumber = 0;

/** The data of a project in a requisition. */
const projectOf = (place: number): Body => {
  const { projectId, projectName, projectNo, customerName: customer, customerId, payBatch: batch } = projects[place]!;
  return { projectId, projectName, projectNo, customer, customerId, batch };
};

/** Reads lines from a text such as "product quantity, product quantity". */
const linesOf = (items: string): Body[] =>
  items.split(', ').map((item) => {
    const [productId = '', quantity] = item.split(' ');
    return planLine(productId, Number(quantity));
  });

export function ask(entry: Body, outItemList: Body[], date = new Date()): Body {
  lastNumber += 1;
  const installationId = String(6200 + lastNumber);
  const number = { installationId, billNo: billNumber('AZ', lastNumber, date) };
  const requisition = { ...entry, ...number, status: 'WAIT_APPROVE', createDate: dateTime(date), since: dateTime(date), outItemList };
  askFor(number.billNo);
  requisitions.unshift(tellAsked(requisition, number.billNo));
  return requisition;
}

export function findRequisition(id: unknown): Body {
  return requisitions.find(({ installationId }) => installationId === String(id)) ?? refuse('单据不存在或已被处理');
}

/** Approves a requisition. The warehouse plans the issue of its goods. */
export function approve(requisition: Body): void {
  const { outItemList, billNo: sourceFromNumber, status: _status, ...project } = requisition;
  requisitions.splice(requisitions.indexOf(requisition), 1);
  planStockOut(planType, outItemList, { ...project, sourceType: planType, sourceFromNumber, since: dateTime() });
}

export function lapse(requisition: Body): void {
  const outItemList = (requisition['outItemList'] as Body[]).map((item) => ({ ...item, loseCount: item['planCount'] }));
  Object.assign(requisition, { status: 'INVALID', outItemList });
}

/** Cancels a delivery. The goods have to be requested again. */
export function callOff(planId: unknown): void {
  const plan = findPlan(planId);
  if (plan.storageOutPlanItemList.some(({ outPlanCount }) => outPlanCount > 0)) throw '货品已出库，不能取消发货';
  plans.splice(plans.indexOf(plan), 1);
}

/** A line with quantities in the unit of the installers, if this differs: for tiles, it is the square metre. */
const inSecondUnit = ({ secondUnit, ...item }: Body): Body => {
  if (!secondUnit) return item;
  const convert = (quantity: number): number => math.multiply(quantity, secondUnit.convertRatio);
  return { ...item, ...secondUnit, convertPlanNum: convert(item['planCount']), convertOutPlanCount: convert(item['outPlanCount']) };
};

/** Converts the quantities to be issued into the unit of the stock. */
export function inStockUnit({ storageOutItemList, ...move }: Body): Body {
  const items = plans.flatMap(({ storageOutPlanItemList }) => storageOutPlanItemList);
  const ratioOf = (line: Body): number =>
    items.find(({ storageOutPlanItemId }) => storageOutPlanItemId === String(line['storageOutPlanItemId']))?.['secondUnit']?.convertRatio;
  return {
    ...move,
    storageOutItemList: (storageOutItemList as Body[] | undefined)?.map((line) => {
      const ratio = ratioOf(line);
      return ratio ? { ...line, outPlanCount: math.divide(line['outPlanCount'], ratio) } : line;
    }),
  };
}

/** A plan or a record of the warehouse, as the project screens get it. */
function toProject({ storageOutPlanItemList, storageOutItemList, billNo: outBillNo, ...document }: Body, status: ProjectState): Body {
  const { logisticsInfo, plateStatus, sourceFromNumber: billNo } = document;
  return {
    ...document,
    status,
    billNo,
    outBillNo,
    serviceName: 'install',
    ...(logisticsInfo && { logisticsInfo: { ...logisticsInfo, plateStatus } }),
    outItemList: (storageOutPlanItemList ?? storageOutItemList).map((item: Body) => ({
      ...inSecondUnit(item),
      oldUnitName: item['unitName'],
      subMidWarehouseName: item['warehouseName']?.split(' ').slice(1).join(' '),
    })),
  };
}

const outcomes: Partial<Record<ProjectState, StockOutState>> = {
  OUT_OF_STORAGE: 'OUT_OF_STORAGE',
  RETURNED: 'RETURNED',
  COLSED: 'CASE_CLOSED',
};

/** All projects in a state. */
export function projectsIn(status: ProjectState, sourceType: string = planType): Body[] {
  const isAsked = (document: Body): boolean => document['planType'] === planType && document['sourceType'] === sourceType;
  if (status === 'CAR_NOT_ARRIVED')
    return openPlans()
      .filter(isAsked)
      .map((plan) => toProject(plan, status));
  const outcome = outcomes[status];
  if (outcome) return records.filter((record) => isAsked(record) && record.outType === outcome).map((record) => toProject(record, status));
  return sourceType === planType ? requisitions.filter((requisition) => requisition['status'] === status) : [];
}

const squareMetres = { convertRatio: 0.36, convertUnitId: '31', convertUnitName: '㎡', convertUnitType: 'Area_Unit' };
const sender = { senderName: '周建国', senderTel: '13700004101', senderAddress: '上海市嘉定区安亭镇园国路1188号' };

/** Plans goods that are delivered directly to the customer's site. */
function deliver(place: number, items: Body[], { plateStatus, ...vehicle }: Body): void {
  const { customerName: receiverName, address: receiverAddress } = projects[place]!;
  planStockOut(planType, items, {
    ...projectOf(place),
    installationId: String(6300 + place),
    sourceFromNumber: billNumber('TY', 80 + place),
    sourceType: onSite,
    belongProductName: '地面铺装',
    quantity: 1,
    plateStatus,
    plateNumber: vehicle['carSn'],
    logisticsInfo: { ...sender, receiverName, receiverTel: '13900006211', receiverAddress, ...vehicle },
  });
}

/** The lines of the first requisitions, and their states. */
const first: [items: string, state: ProjectState][] = [
  ['7005 20', 'COLSED'],
  ['7002 30', 'RETURNED'],
  ['7001 200, 7402 12.5', 'OUT_OF_STORAGE'],
  ['7004 2', 'CAR_NOT_ARRIVED'],
  ['7001 60, 7003 25.5', 'CAR_NOT_ARRIVED'],
  ['7002 15', 'INVALID'],
  ['7001 120, 7402 6', 'WAIT_APPROVE'],
  ['7104 40', 'WAIT_APPROVE'],
];

const shelf = { placeId: '8001010101', warehouseId: '8001', warehouseName: '成品仓 A区 01架 01位' };

/** Issues the newest plan: the whole first line if there are several, or half of the only one. */
function issueFirst(state: ProjectState): void {
  const { storageOutPlanId, storageOutPlanItemList } = plans[0]!;
  const [{ storageOutPlanItemId, planCount } = {}, other] = storageOutPlanItemList;
  const sendStaffList = [{ dispatchType: 'FORKLIFT', staffId: '3', staffName: '许大勇', staffNo: 'ZH0020' }];
  const storageOutItemList = [{ ...shelf, storageOutPlanItemId, outPlanCount: other ? planCount : planCount / 2 }];
  issue({ storageOutPlanId, storageOutItemList, sendStaffList });
  const { storageOutId, storageOutItemList: issued } = records[0]!;
  const returned = issued.map(({ storageOutItemId }) => ({ ...shelf, storageOutItemId, outQuantity: 4 }));
  if (state === 'RETURNED') takeBack({ storageOutId, storageOutItemList: returned, sendStaffList });
  if (state === 'COLSED') closePlan({ storageOutPlanId });
}

function fill(): void {
  const createUser = 'yaojinlong';
  first.forEach(([items, state], place) => {
    const date = daysAgo(Math.max(0, 6 - place), '08:20');
    const requisition = ask({ ...projectOf(place), createUser }, linesOf(items), date);
    if (state === 'WAIT_APPROVE') return;
    decide(requisition['billNo'], approver, state === 'INVALID' ? 'Already_Fail' : 'Already_Ratify', date);
    if (state === 'INVALID') lapse(requisition);
    else approve(requisition);
    if (outcomes[state]) issueFirst(state);
  });
  // The author of this requisition is only in its lines, and its project has no batch.
  const [unnamed] = requisitions as [Body];
  Object.assign(unnamed, {
    createUser: undefined,
    batch: undefined,
    outItemList: unnamed['outItemList'].map((item: Body) => ({ ...item, createUser })),
  });
  const asset = plans.flatMap(({ storageOutPlanItemList }) => storageOutPlanItemList).find(({ planCount }) => planCount === 2);
  Object.assign(asset!, { subjectName: '固定资产' });

  const [square, glue] = linesOf('7001 100, 7402 30');
  const counted = { ...square, secondUnit: squareMetres, productNature: 'PRODUCT' };
  const car = { logisticsCompanyType: 'ECTOCYST', logisticsCompanyName: '安达物流', driverName: '郝师傅', driverTel: '13700004301' };
  deliver(8, [counted, { ...glue, productNature: 'INSTALL_AUXILIARY' }], {
    logisticsCompanyType: 'NO_VEHICLE',
    plateStatus: 'CAR_HAS_ARRIVED',
  });
  deliver(9, linesOf('7002 45'), { ...car, carSn: '沪A·F2290', plateStatus: 'CAR_HAS_ARRIVED' });
  deliver(10, linesOf('7001 80'), { ...car, carSn: '浙A·K2071', plateStatus: 'CAR_NOT_ARRIVED' });
}

fill();

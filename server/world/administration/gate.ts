import type {
  GateCar,
  GateVehicle,
  SafetyEvent,
  StaffPass,
  SupplyLine,
  SupplyRequest,
  SupplyState,
  VehicleOrder,
  Visitor,
} from '@/api/records/administration/gate';
import { askFor } from '../approvals';
import { type Carried, carry, moving } from '../carrying';
import { dateTime, daysAgo } from '../dates';
import { findGoods, namesOf } from '../goods';
import { recordsOf, type Stored } from '../people/hrRecords';
import { vehiclesInUse } from './vehicles';
import { findPartner } from '../partners';
import type { Body } from '../record';
import { documents } from '../receiving/stockIn';
import { isLeaving, plans as stockOutPlans } from '../issuing/stockOut';
import { staff } from '../staff';

/** People, vehicles and goods at the gate, and the plant's safety. */

/** A picture for all records that need one. */
const picture = findGoods('7400')!.pic1;

// Staff

/** The company's vehicles, by their plates. */
export const cars = (): GateCar[] =>
  vehiclesInUse().flatMap(({ selfishVehicleId: carId, plateNumber: carSn }) => (carSn ? { carId, carSn } : []));

export const passRecords = recordsOf<StaffPass>('CC', 'staffTurnoverId', 8000);
const [van, lorry] = cars();

/** Makes a record wait for approval. The record has no state of its own for this. */
function waiting<Row extends { billNo: string }>(row: Row): Row {
  askFor(row.billNo);
  return row;
}

const drivenBy = (driverName: string) => ({ driverName, driverId: staff.find(({ staffName }) => staffName === driverName)?.staffId });

export const passes = [
  passRecords.about('wangfang', 'WAIT_SUBMIT', 0, { ...van, ...drivenBy('马强'), remarks: '到春晖装饰送样品', fileUrl: picture }),
  passRecords.about('zhoujianguo', 'ALREADY_REJECT', 2, { remarks: '到银行办理回单' }),
  waiting(passRecords.about('linjianjun', 'PENDING', 0, { ...lorry, ...drivenBy('丁伟'), remarks: '到供应商处验货' })),
  waiting(passRecords.about('sunjiayi', 'PENDING', 0, { remarks: '陪同客户看样板间', isStart: false, isAudit: false })),
  passRecords.about('zhaomingxuan', 'STAY_OUT', 0, { ...van, ...drivenBy('罗勇'), remarks: '拜访客户' }),
  passRecords.about('yuhongbo', 'BEEN_OUT', 0, { remarks: '到医院复查，由班长陪同，预计下午四点前返回岗位继续完成当日生产任务' }),
  passRecords.about('helina', 'EXPIRED', 9, { remarks: undefined }),
  passRecords.about('hanlei', 'EXPIRED', 12, { remarks: '领取叉车证', deleteSign: false }),
];

// Visitors

const visitorRecords = recordsOf<Visitor>('FK', 'visitorId', 8030);

export const visitors = [
  visitorRecords.about('linjianjun', 'NO_RECEPTION', 0, {
    visitorName: '沈立',
    visitorCompany: '杭州青禾建材有限公司',
    visitorPhone: '13800002001',
    visitorNum: 3,
    carSn: '浙A·K2071',
    reason: '商谈明年供货价格',
    visitDate: dateTime(daysAgo(0, '10:00')),
  }),
  visitorRecords.about('wangfang', 'NO_RECEPTION', 1, { visitorName: '陆萍', visitorPhone: undefined, visitDate: undefined }),
  visitorRecords.about('wangfang', 'HAS_RECEPTION', 0, {
    visitorName: '顾海峰',
    visitorCompany: '上海江湾酒店有限公司',
    visitorPhone: '13800002103',
    visitorNum: 2,
    reason: '参观展厅',
    visitDate: dateTime(daysAgo(0, '08:30')),
    receptionDate: dateTime(daysAgo(0, '08:41')),
  }),
  visitorRecords.about('zhoujianguo', 'ALREADY_LEFT', 3, {
    visitorName: '俞佳',
    visitorNum: 1,
    reason: '消防设施年检',
    visitDate: dateTime(daysAgo(3, '13:00')),
    receptionDate: dateTime(daysAgo(3, '13:05')),
    leaveDate: dateTime(daysAgo(3, '15:20')),
  }),
];

// Vehicles with goods

/** Plans for goods that are expected: deliveries first, then returns and exchanges. */
export const comingPlans = (): Body[] => {
  const expected = documents.filter(({ kind, status }) => kind === 'plan' && status === 'INTEND');
  return [
    ...expected.filter(({ inboundCategory }) => inboundCategory === 'COMMODITY_STORAGE'),
    ...expected.filter(({ returnType }) => returnType),
  ];
};

/** Plans for goods that are collected: sales, transfers, and returns to suppliers. */
export const leavingPlans = (): Body[] =>
  ['SALES_ORDER', 'MOVE_STOCK', 'RETURN_GOODS'].flatMap((type) =>
    stockOutPlans.filter((plan) => plan.planType === type && plan['plateStatus'] !== 'CAR_HAS_ARRIVED' && isLeaving(plan)),
  );

const orderOf = (planId: string, orderNo: string, items: Body[], count: string): VehicleOrder => ({
  planId,
  orderNo,
  items: items.map(({ productId, productName, unitName, productImg, [count]: quantity }) => ({
    productId,
    productName,
    unitName,
    productImg,
    quantity,
  })),
});

export const vehicleRecords = recordsOf<GateVehicle>('CL', 'carTurnoverId', 8050);

type StoredVehicle = Stored<GateVehicle> & { drivesInAt?: number };

const vehicle = (status: GateVehicle['status'], days: number, plan: Body, own: Partial<GateVehicle> = {}): StoredVehicle => {
  const isComing = Boolean(plan['storageInputPlanId']);
  const { customerId, customerName, storageInputPlanId, warehousingPlanSn, storageOutPlanId, sourceFromNumber } = plan;
  const order = isComing
    ? orderOf(storageInputPlanId, warehousingPlanSn, plan['items'], 'planQuantity')
    : orderOf(storageOutPlanId, sourceFromNumber, plan['storageOutPlanItemList'], 'planCount');
  return vehicleRecords.about('zhenghai', status, days, {
    type: isComing ? 'ARRIVAL' : 'DEPARTURE',
    customerId,
    customerName,
    orderList: [order],
    carSn: plan['carSn'] ?? plan['plateNumber'] ?? '沪A·D8356',
    driverName: '吴师傅',
    driverMobile: '13761002288',
    ...own,
  });
};

const [coming, late, own] = comingPlans();
const [collected, unassigned] = leavingPlans();
const drivenIn = (days: number) => ({ driveIn: dateTime(daysAgo(days, '08:12')) });

export const vehicles: StoredVehicle[] = [
  vehicle('WAITING_ARRIVE', 0, coming!, drivenIn(0)),
  // This vehicle has not arrived yet.
  vehicle('WAITING_ARRIVE', 0, late!, { carSn: '苏E·88P16' }),
  vehicle('BEEN_OUT', 4, own!, drivenIn(4)),
  vehicle('EXPIRED', 20, own!, { carSn: undefined, driverName: undefined, driverMobile: undefined, orderList: undefined }),
  vehicle('WAITING_ARRIVE', 0, collected!, drivenIn(0)),
  vehicle('ARRIVED', 0, unassigned!, { driveIn: true }),
];

/** Lets the announced vehicles drive in when their time has come. */
export function driveIn(): void {
  for (const each of vehicles) if (each.drivesInAt && each.drivesInAt <= Date.now()) each.driveIn ??= dateTime();
}

export const announced = () => ({ drivesInAt: moving().movesAt });

/** Whether a company is abroad. */
export const isAbroad = (companyId: unknown): boolean => findPartner(companyId)?.shortname === '云岭涂料';

// Safety

export const eventRecords = recordsOf<SafetyEvent>('AQ', 'safeEventId', 8080);
const fine = { punishType: 'FINE', punishMoney: 200 } as const;

export const events = [
  eventRecords.about('zhoujianguo', 'WAIT_SUBMIT', 0, {
    incidentDate: dateTime(daysAgo(0, '07:50')),
    incidentName: '叉车超速',
    responsible: '许大勇',
    loss: 0,
    ...fine,
    description: '库区内车速超过规定',
  }),
  eventRecords.about('zhoujianguo', 'CONDUCT', 1, {
    incidentDate: dateTime(daysAgo(1, '15:10')),
    incidentName: '外来施工人员未佩戴安全帽进入生产车间并擅自动用明火作业',
    loss: 1280.5,
    responsible: '施工队负责人',
    ...fine,
    punishMoney: 1e3,
    description: '已当场制止',
  }),
  eventRecords.about('yuanliqun', 'RATIFY', 12, {
    incidentDate: dateTime(daysAgo(13, '22:40')),
    incidentName: '托盘倒塌',
    responsible: '曹刚',
    loss: 3600,
    ...fine,
    description: '码放过高，无人受伤',
    photo: picture,
  }),
  eventRecords.about('yuanliqun', 'ABATE', 30, { incidentName: '误报', description: undefined, loss: undefined }),
];

/** A line of a requisition for safety goods. */
export const supplyLine = (productId: string, planQuantity: number, own: Partial<SupplyLine> = {}): SupplyLine => {
  const goods = findGoods(productId)!;
  const { baseUnitName: unitName, pic1: productImg } = goods;
  return { ...namesOf(goods), sourceProductId: productId, unitName, productImg, planQuantity, ...own };
};

export const supplyRecords = recordsOf<SupplyRequest>('YP', 'safeUseId', 8110);

export const supplies = [
  supplyRecords.about('yuhongbo', 'WAIT_SUBMIT', 0, { items: [supplyLine('7004', 2), supplyLine('7005', 1)] }),
  waiting(supplyRecords.about('caogang', 'PENDING', 1, { items: [supplyLine('7005', 4)] })),
  supplyRecords.about('hanlei', 'APPROVED', 3, { items: [supplyLine('7004', 3, { outQuantity: 3, returnQuantity: undefined })] }),
  supplyRecords.about('hanlei', 'CLOSED', 20, { items: [supplyLine('7004', 6, { outQuantity: 5, returnQuantity: 2 })] }),
  supplyRecords.about('xudayong', 'EXPIRED', 25, { items: undefined }),
];

/** The warehouse issues approved requisitions after a while. */
export function handOut(): void {
  carry(supplies as Carried<SupplyState>[], { APPROVED: 'RECEIVE', RECEIVE: 'CLOSED' });
}

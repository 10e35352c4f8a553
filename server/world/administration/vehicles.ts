/*
 * Keeps the company's vehicles with the requests to use them, their maintenance and the expenses
 * for fuel. A vehicle begins as a purchase awaiting approval; approveVehicle either rejects it or
 * sets a time of arrival, and currentVehicles turns it into an asset once that time has passed.
 * The other records copy names and ids from a vehicle when they are made, so the vehicles have to
 * be seeded first. Approvals are linked by bill number, and a repair has two of these: one for the
 * report and one for the application that follows it.
 */
import type {
  OwnVehicle,
  Refuelling,
  RefuellingState,
  RepairReportEntry,
  UseState,
  VehicleMaintenance,
  VehiclePayment,
  VehiclePurchase,
  VehicleState,
  VehicleUse,
} from '@/api/records/administration/vehicles';
import { math } from '@/core/unit/money';
import { typeNamed, vehicleTypes } from '@/vocabulary/ownVehicles';
import { approver, askFor, decide, tellAsked } from '../approvals';
import { billNumber, dateTime, daysAgo, inDays } from '../dates';
import { feeUnits } from './feeUnits';
import { findPartner, suppliers } from '../partners';
import { idsAfter, refuse } from '../record';
import { findStaff } from '../staff';

/** The company's own vehicles, and the records about them. */

export const vehicleOrderCategory = 'OrderCategory_FixedAssets_Car_Order';

interface StoredVehicle extends OwnVehicle {
  selfishVehicleId: string;
  vehicleName: string;
  applicationStatus: VehicleState;
  /**
   * The number under which the purchase is put up for approval and found again by approveVehicle.
   */
  sourceBillNo: string;
  /** The code of the type. Clients read its name in `vehicleType`. */
  type: string;
  departmentId?: string;
  /** The time at which a purchased vehicle arrives. */
  arrivesAt?: number;
}

/**
 * Vehicles, payments and the records about vehicles draw from this one sequence, so their ids
 * don't collide. A seed or payment added in the middle shifts the ids of what comes after it.
 */
const nextId = idsAfter(84_000);

/**
 * Newest first, because buyVehicle adds at the front.
 */
export const vehicles: StoredVehicle[] = [];

/**
 * Adds the ids to copies, so the caller's payments stay unchanged.
 */
const paid = (payments: VehiclePayment[]): VehiclePayment[] => payments.map((payment) => ({ ...payment, vehiclePurchaseId: nextId() }));

/** What a purchase comes to. */
export const sumOf = (payments: VehiclePayment[]) => math.add(...payments.map(({ money }) => money));

/** The data of a vehicle from its purchase. */
export const boughtWith = ({ vehicleName = '', vehicleType = '', clientId, vehiclePurchaseList }: VehiclePurchase) => ({
  vehicleName,
  type: vehicleType,
  vehicleType: typeNamed(vehicleTypes, vehicleType)?.label ?? refuse('请选择车辆类型'),
  clientName: findPartner(clientId)?.companyName ?? refuse('供应商不存在'),
  vehiclePurchaseList: paid(vehiclePurchaseList),
  money: sumOf(vehiclePurchaseList),
});

/** Enters a purchase, which is submitted at once. */
export function buyVehicle(purchase: VehiclePurchase, createUser: string, date = new Date()): StoredVehicle {
  // Drawn first because the bill number uses its last four digits.
  const selfishVehicleId = nextId();
  // An unknown type or supplier is refused in boughtWith, before the vehicle is added to the list
  // or its approval is asked for.
  const vehicle: StoredVehicle = {
    selfishVehicleId,
    ...boughtWith(purchase),
    applicationStatus: 'CONDUCT',
    createUser,
    createDate: dateTime(date),
    sourceBillNo: billNumber('CLCG', selfishVehicleId.slice(-4), date),
  };
  vehicles.unshift(tellAsked(vehicle, vehicle.sourceBillNo));
  askFor(vehicle.sourceBillNo);
  return vehicle;
}

/** The time between the approval of a purchase and the delivery. */
const delivery = 8_000;

export function approveVehicle(sourceBillNo: string, userName: string, result: string, remark = ''): void {
  const vehicle = vehicles.find((each) => each.sourceBillNo === sourceBillNo) ?? refuse('订单不存在');
  // Checked before decide, so a refused attempt records no decision. Only an explicit false in
  // isAudit blocks the approval; a vehicle without that flag passes.
  if (vehicle.applicationStatus !== 'CONDUCT' || vehicle.isAudit === false) refuse('单据状态已变更，请刷新后重试');
  decide(sourceBillNo, userName, result, new Date(), remark);
  // Any other result counts as a rejection.
  const isApproved = result === 'Already_Ratify';
  // Approval alone doesn't make the vehicle usable. It arrives eight seconds later at the
  // earliest, when currentVehicles finds the time in arrivesAt reached. A rejected vehicle gets no
  // such time.
  Object.assign(vehicle, { applicationStatus: isApproved ? 'ADOPT' : 'ABATE', arrivesAt: isApproved ? Date.now() + delivery : undefined });
}

/** Turns a delivered vehicle into an asset. Once it has a plate, it can be used on the road. */
function receive(vehicle: StoredVehicle): void {
  const { selfishVehicleId } = vehicle;
  // Both are derived from the vehicle's id: 84010 gives the asset id 884010 and the number
  // ZC84010.
  const asset = { assetId: `8${selfishVehicleId}`, assetNumber: `ZC${selfishVehicleId}` };
  // Clearing the time keeps currentVehicles from receiving the vehicle again and setting its state
  // back.
  Object.assign(vehicle, { ...asset, applicationStatus: 'COMOPLETION', arrivesAt: undefined });
}

/** The vehicles. Those that are due arrive now. */
export function currentVehicles(): StoredVehicle[] {
  // No timer runs. A delivery takes effect when someone reads the list through this function, so
  // code that reads vehicles directly can still see one that is overdue as approved only.
  vehicles.filter(({ arrivesAt }) => arrivesAt && arrivesAt <= Date.now()).forEach(receive);
  return vehicles;
}

/**
 * Goes through currentVehicles, so due deliveries are handled first. A vehicle that has just
 * arrived is not included, as it isn't OPENED yet.
 */
export const vehiclesInUse = (): StoredVehicle[] => currentVehicles().filter(({ applicationStatus }) => applicationStatus === 'OPENED');

function enter(name: string, type: string, price: string, days: number, more: Partial<StoredVehicle> = {}): StoredVehicle {
  // The seller is found by its short name, and a missing one throws when its companyId is read
  // below.
  const seller = suppliers.find(({ shortname }) => shortname === '天工机械');
  const payee = (cost: string) => {
    // The payee of a tax or insurance is the fee unit for that kind of cost.
    const { unitId: clientId, unitName: clientName } = feeUnits.find((unit) => unit.cost === cost)!;
    return { clientId, clientName };
  };
  // The purchase tax is a tenth of the price and the insurance a fixed 950. A price of 268000 thus
  // gives 26800 in tax and a sum of 295750.
  const purchase: VehiclePurchase = {
    vehicleName: name,
    vehicleType: type,
    clientId: seller!.companyId,
    moduleId: 0,
    vehiclePurchaseList: [
      { paymentItem: '车款', clientId: seller!.companyId, clientName: seller!.companyName, money: price },
      { paymentItem: '车辆购置税', ...payee('车辆购置税'), money: String(Number(price) / 10) },
      { paymentItem: '交强险', ...payee('保险费'), money: '950' },
    ],
  };
  // Seeds take the same way as a purchase by a user, so they start in CONDUCT with their approval
  // asked for.
  const vehicle = buyVehicle(purchase, 'baijie', daysAgo(days));
  const { applicationStatus = 'CONDUCT' } = more;
  // Calls decide directly, because approveVehicle would date the decision now and begin a
  // delivery. The decision falls one day after the purchase, and states other than ABATE count as
  // approved.
  if (applicationStatus !== 'CONDUCT')
    decide(vehicle.sourceBillNo, approver, applicationStatus === 'ABATE' ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
  // States that follow a delivery need the asset fields, so the vehicle is received here.
  if (['COMOPLETION', 'HANGOUT', 'OPENED'].includes(applicationStatus)) receive(vehicle);
  // Has to come after receive, which sets its own state. In this order OPENED replaces that state,
  // and the leased vehicle can remove its asset id and number again.
  return Object.assign(vehicle, more);
}

/**
 * The vehicle takes over the department of its regular driver.
 */
const drivenBy = (userName: string): Partial<StoredVehicle> => {
  const { staffId: driverId, staffName: driverName, staffNo: driverNo, departmentId, departmentName } = findStaff(userName)!;
  return { applicationStatus: 'OPENED', makeUse: 'ENABLE', driverId, driverName, driverNo, departmentId, departmentName };
};

enter('远途越野车', 'CAR', '268000', 400, { applicationStatus: 'ABATE' });
/**
 * This vehicle and the next two are kept in constants because the records further down refer to
 * them.
 */
const truck = enter('重山厢式货车', 'TRUCK', '186000', 300, { ...drivenBy('maqiang'), plateNumber: '沪A·8K216' });
const car = enter('星辰轿车', 'CAR', '128000', 200, { ...drivenBy('dingwei'), plateNumber: '沪B·5D903' });
const forklift = enter('铁象柴油叉车', 'FORKLIFT', '168000', 150, { ...drivenBy('xudayong'), plateNumber: undefined });
// A leased vehicle. It has no plate of the company, no regular driver, and is not an asset.
enter('和风七座商务接待车', 'BUSINESS_CAR', '1', 90, {
  applicationStatus: 'OPENED',
  makeUse: 'ENABLE',
  departmentName: '总经办',
  driverName: undefined,
  money: undefined,
  plateNumber: undefined,
  assetId: undefined,
  assetNumber: undefined,
  vehiclePurchaseList: undefined,
  clientName: undefined,
});
// Received and with a plate, but vehiclesInUse leaves it out because it isn't OPENED.
enter('星辰轿车', 'CAR', '131000', 20, { applicationStatus: 'HANGOUT', plateNumber: '沪B·7M118' });
// Delivered as an asset, but still without a plate.
enter('重山平板货车', 'TRUCK', '152000', 14, { applicationStatus: 'COMOPLETION' });
// Approved without a time in arrivesAt, so currentVehicles doesn't deliver it and it stays in this
// state.
enter('星辰纯电商务车', 'BUSINESS_CAR', '228000', 4, { applicationStatus: 'ADOPT' });
// A record that another user has to approve
enter('山禾电动叉车', 'FORKLIFT', '86500', 2, { isStart: false, isAudit: false });
// With no state given it stays in CONDUCT and can still be decided through approveVehicle.
enter('和风厢式冷藏运输车（华东区域配送专用）', 'TRUCK', '316000', 1);

/**
 * A copy of the values at this moment. A plate that the vehicle gets later doesn't appear in
 * records made before.
 */
const named = ({ selfishVehicleId, vehicleName, plateNumber, assetId, assetNumber }: StoredVehicle) => ({
  selfishVehicleId,
  vehicleName,
  plateNumber,
  assetId,
  assetNumber,
});

/** The number, author and date of a record that was made some days ago, with its approval. */
function made<State extends string>(kind: string, userName: string, days: number, state: State) {
  const id = nextId();
  const billNo = billNumber(kind, id.slice(-4), daysAgo(days));
  // The kinds of records have different words for the same outcome, which are brought to two
  // results here. For other states the value is false and no decision is recorded.
  const result = ['ADOPT', 'PASS_APPROVE'].includes(state) ? 'Already_Ratify' : ['ABATE', 'EXPIRE'].includes(state) && 'Already_Fail';
  // Dated one day after the record: one made 6 days ago is decided 5 days ago.
  if (result) decide(billNo, approver, result, daysAgo(days - 1));
  return { id, bill: { billNo, status: state, createUser: userName, createDate: dateTime(daysAgo(days)) } };
}

interface StoredUse extends VehicleUse {
  vehicleBestowId: string;
  billNo: string;
  status: UseState;
}

const requestOf = (userName: string, vehicle: StoredVehicle, status: UseState, days: number, more?: Partial<StoredUse>): StoredUse => {
  const { staffId, staffName, staffNo, departmentId, departmentName } = findStaff(userName)!;
  // Only the name has to be renamed for a request; the plate and the ids are passed on as they
  // are.
  const { vehicleName: selfishVehicleName, ...ids } = named(vehicle);
  // The regular driver is the default. A request can override or clear the driver through its last
  // argument.
  const { driverId, driverName, driverNo } = vehicle;
  const { id: vehicleBestowId, bill } = made('YC', userName, days, status);
  // The vehicle is needed two days after the request at 08:30, so a request made 6 days ago has
  // its time of use 4 days ago.
  return {
    vehicleBestowId,
    ...bill,
    ...ids,
    selfishVehicleName,
    staffId,
    staffName,
    staffNo,
    departmentId,
    departmentName,
    driverId,
    driverName,
    driverNo,
    account: '送样品到客户工地',
    useTime: `${inDays(2 - days)} 08:30`,
    ...more,
  };
};

/** Requests to use vehicles. */
export const vehicleUses: StoredUse[] = [
  requestOf('wangfang', car, 'WAIT_SUBMIT', 0),
  requestOf('zhaomingxuan', truck, 'ALREADY_REJECT', 3, { account: '展会结束后把展台材料和没有发完的样品一起运回仓库，需要跑两趟' }),
  requestOf('wangfang', car, 'CONDUCT', 1),
  requestOf('sunjiayi', truck, 'CONDUCT', 1, { isStart: false, isAudit: false }),
  requestOf('zhoujianguo', truck, 'ADOPT', 6),
  requestOf('wangfang', car, 'ABATE', 20, { driverName: undefined, driverNo: undefined, account: undefined }),
  requestOf('baijie', car, 'ABATE', 30, { deleteSign: false }),
];

interface StoredMaintenance extends VehicleMaintenance {
  vehicleMaintainId: string;
  billNo: string;
  status: NonNullable<VehicleMaintenance['status']>;
}

export function reportRepair(
  report: RepairReportEntry & Pick<VehicleMaintenance, 'lastRepair'>,
  createUser: string,
  date = new Date(),
): StoredMaintenance {
  // Both numbers of a repair, for the report and for the application, are built from the last four
  // digits of this id.
  const vehicleMaintainId = nextId();
  const billNo = billNumber('BX', vehicleMaintainId.slice(-4), date);
  const created = { createUser, createDate: dateTime(date) };
  // The second number stays undefined until applyForMaintenance sets it.
  const maintenance: StoredMaintenance = { vehicleMaintainId, billNo, status: 'REPORT', maintainBillNo: undefined, ...created, ...report };
  // No approval is asked for at this point, unlike in buyVehicle. That happens with the
  // application.
  maintenances.unshift(tellAsked(maintenance, billNo));
  return maintenance;
}

/** Applies for the maintenance after a report. It gets a number of its own. */
export const applyForMaintenance = (maintenance: StoredMaintenance, application: Partial<VehicleMaintenance>, date = new Date()): void => {
  const maintainBillNo = billNumber('WB', maintenance.vehicleMaintainId.slice(-4), date);
  // The number and state come last, so the application can't override them.
  Object.assign(maintenance, { ...application, maintainBillNo, status: 'CONDUCT' });
  // Asks under the new number, so a decision on the maintenance has to use maintainBillNo and not
  // billNo.
  askFor(maintainBillNo);
};

/**
 * The functions above use this list only when they are called, so it can stand here, but it has to
 * come before the first seed.
 */
export const maintenances: StoredMaintenance[] = [];

function enterMaintenance(userName: string, vehicle: StoredVehicle, days: number, more: Partial<StoredMaintenance> = {}): void {
  // The type is given as its code, not as the label that the vehicle holds in vehicleType.
  const report = {
    ...named(vehicle),
    vehicleType: vehicle.type,
    finishMileage: 48260,
    maintainReportType: 'FAULT_REPAIR',
    description: '刹车有异响，踩到底才有反应',
    lastRepair: inDays(-180),
  };
  const maintenance = reportRepair(report, userName, daysAgo(days));
  const { status = 'REPORT' } = more;
  // Only these states lie beyond an application. A report in another state, such as ABATE, keeps
  // maintainBillNo undefined.
  if (status === 'CONDUCT' || status === 'ADOPT' || status === 'REPAIR') {
    const { unitId: clientId, unitName: clientName, rate: taxMoney, invoiceType } = feeUnits.find(({ cost }) => cost === '维修费')!;
    applyForMaintenance(maintenance, { clientId, clientName, taxMoney, invoiceType, money: '1280.50' }, daysAgo(days));
    // ADOPT and REPAIR need a recorded approval, while CONDUCT is still waiting for one.
    if (status !== 'CONDUCT') decide(maintenance.maintainBillNo!, approver, 'Already_Ratify', daysAgo(days - 1));
  }
  // Sets the final state, since the steps above leave REPORT or CONDUCT.
  Object.assign(maintenance, more);
}

enterMaintenance('dingwei', car, 60, { status: 'REPAIR', reimbursementStaffName: '丁伟 ZH0031', maintainReportType: 'ANNUAL_INSPECTION' });
// Closed without an application, so it has only the number of its report.
enterMaintenance('wangfang', truck, 40, { status: 'ABATE', description: '空调不制冷' });
enterMaintenance('maqiang', truck, 9, { status: 'ADOPT' });
enterMaintenance('wangfang', car, 4, { status: 'CONDUCT' });
enterMaintenance('maqiang', truck, 4, { status: 'CONDUCT', isStart: false, isAudit: false });
// A forklift has no kilometres. This one was never repaired.
enterMaintenance('xudayong', forklift, 3, { status: 'WAIT_APPLY_MAINTAIN', finishMileage: undefined, lastRepair: undefined });
enterMaintenance('dingwei', car, 1, { maintainReportType: 'MAINTENANCE', description: undefined });
enterMaintenance('wangfang', truck, 0, {
  description: '倒车影像时有时无，下雨天完全看不见，昨天在工地差点撞到堆放的瓷砖，请尽快安排检查线路和摄像头',
});

interface StoredRefuelling extends Refuelling {
  id: string;
  billNo: string;
  status: RefuellingState;
}

const refuellingOf = (
  userName: string,
  vehicle: StoredVehicle,
  status: RefuellingState,
  days: number,
  more?: Partial<StoredRefuelling>,
): StoredRefuelling => {
  const { staffId, staffName, staffNo } = findStaff(userName)!;
  // An expense has its own names for the vehicle's name and plate, so these two are taken out of
  // the ids.
  const { vehicleName: vehiclePlateName, plateNumber: vehiclePlateNo, ...ids } = named(vehicle);
  // The first fee unit serves as the payee, so the order of feeUnits matters here.
  const [payee] = feeUnits;
  const { id, bill } = made('JY', userName, days, status);
  // The total is written out and not calculated: 52.5 times 7.86 is 412.65. A seed with another
  // quantity or price has to bring its own total, as 180 times 7.42 with 1335.60 does.
  return {
    id,
    ...bill,
    ...ids,
    vehiclePlateName,
    vehiclePlateNo,
    vehicleType: vehicle.type,
    finishMileage: 48900,
    customerId: payee!.unitId,
    customerName: payee!.unitName,
    taxRate: payee!.rate,
    reimbursementStaffId: staffId,
    reimbursementStaffName: staffName,
    reimbursementStaffNo: staffNo,
    refuelingQuantity: '52.5',
    refuelingUnitPrice: '7.86',
    totalPrice: '412.65',
    ...more,
  };
};

/**
 * The keys are present with undefined on purpose. Spread over the defaults they clear them,
 * whereas a missing key would leave the default in place.
 */
const unpaid: Partial<StoredRefuelling> = {
  finishMileage: undefined,
  customerId: undefined,
  customerName: undefined,
  taxRate: undefined,
  refuelingUnitPrice: undefined,
  totalPrice: undefined,
  reimbursementStaffId: undefined,
  reimbursementStaffName: undefined,
  reimbursementStaffNo: undefined,
};

/** The staff's expenses for refuelling. */
export const refuellings: StoredRefuelling[] = [
  refuellingOf('dingwei', car, 'WAIT_SUBMIT', 0),
  refuellingOf('xudayong', forklift, 'WAIT_SUBMIT', 1, { ...unpaid, refuelingQuantity: '60' }),
  refuellingOf('maqiang', truck, 'ALREADY_REJECT', 4),
  refuellingOf('dingwei', car, 'WAIT_APPROVE', 1),
  refuellingOf('maqiang', truck, 'WAIT_APPROVE', 2, { isStart: false, isAudit: false }),
  refuellingOf('maqiang', truck, 'PASS_APPROVE', 12, { refuelingQuantity: '180', refuelingUnitPrice: '7.42', totalPrice: '1335.60' }),
  refuellingOf('dingwei', car, 'EXPIRE', 30),
  refuellingOf('maqiang', truck, 'EXPIRE', 45, { deleteSign: false }),
];

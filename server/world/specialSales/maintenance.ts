import type {
  EquipmentChoice,
  EquipmentService,
  ProjectService,
  ServiceGoods,
  ServiceItem,
  MaintenanceEntry,
  ServiceState,
  ServiceType,
  ServiceVersion,
  SubProject,
} from '@/api/records/specialSales/maintenance';
import { approver, askFor, decide, tellAsked } from '../approvals';
import { billNumber, daysAgo, midnightIn } from '../dates';
import { customers } from '../partners';
import { refuse } from '../record';
import { findStaff } from '../staff';

/** Maintenance of customers' equipment and building projects. */

type Stored<Record> = Record & { id: string; version: number; satus: ServiceState };

const byTheTime = { unitId: '9701', unitName: '次', subjectId: '6051', subjectName: '维修服务收入' };

export const serviceGoods: ServiceGoods[] = [
  { ...byTheTime, productId: '9601', productName: '起重设备维修', taxRate: 13 },
  { ...byTheTime, productId: '9602', productName: '电气设备维修', taxRate: 13 },
  { ...byTheTime, productId: '9603', productName: '常规保养服务', taxRate: 6 },
  { ...byTheTime, productId: '9604', productName: '涂装设备检修', taxRate: 25 },
  // A service with few data
  { productId: '9605', productName: '上门检测', taxRate: undefined, unitId: undefined, unitName: undefined, subjectName: undefined },
];

const machines = ['桥式起重机', '空气压缩机', '喷涂机器人', '配电柜', '叉车充电桩', '数控切割机'];

/** The customers' equipment: three pieces for each customer. */
export const equipment: (EquipmentChoice & { customerId: string })[] = customers.flatMap(({ companyId }, index) =>
  [0, 1, 2].map((place) => {
    const strKey = `${companyId}${place + 1}`;
    return {
      customerId: companyId,
      strKey,
      strValue: `${machines[(index + 2 * place) % machines.length]} ${place + 1}号`,
      ext: `SB-${strKey}`,
    };
  }),
);

export const equipmentServices: (Stored<EquipmentService> & { billNo: string })[] = [];

/** A project whose parts have states of their own. */
interface StoredProject extends Omit<ProjectService, 'children'> {
  billType: ServiceType;
  children: Stored<SubProject>[];
}
export const projectServices: StoredProject[] = [];
let lastId = 71_000;

/** Finds a service in the version that the client has read. It must be in the right state. */
export function findVersion<Row extends { id?: string; version?: number }>(
  rows: Row[],
  { id, version }: ServiceVersion,
  isRight: (row: Row) => boolean = () => true,
): Row {
  const found = rows.find((row) => String(row.id) === String(id)) ?? refuse('该单据不存在或已被删除');
  if (found.version !== version || !isRight(found)) throw '该单据已变更，请刷新后重试';
  found.version = Number(found.version) + 1;
  return found;
}

/** The client sends the price as `unitPrice`, but reads it as `preferentialPrice`. */
const stored = ({ project, unitPrice, preferentialPrice }: ServiceItem): ServiceItem => ({
  project,
  preferentialPrice: preferentialPrice ?? unitPrice,
});

function total(order: EquipmentService): void {
  const cents = (order.itemDtoList ?? []).reduce((sum, { preferentialPrice }) => sum + Math.round(Number(preferentialPrice) * 100), 0);
  order.totalAmount = cents / 100;
}

export function addItems(order: EquipmentService, items: ServiceItem[]): void {
  order.itemDtoList = [...(order.itemDtoList ?? []), ...items.map(stored)];
  total(order);
}

export function enterOrder(entry: MaintenanceEntry, createUser: string, date = new Date()): (typeof equipmentServices)[number] {
  const { itemDtoList, pageId: _page, ...given } = entry;
  const id = String(++lastId);
  const billNo = billNumber('WX', id.slice(-4), date);
  const order = { ...given, id, version: 1, billNo, satus: 1 as const, createUser, createDate: date.getTime(), employeeList: [] };
  addItems(order, itemDtoList);
  askFor(billNo);
  equipmentServices.unshift(tellAsked(order, billNo));
  return order;
}

export function changeOrder({ itemDtoList, pageId: _page, id, version, ...given }: MaintenanceEntry): void {
  const order = findVersion(equipmentServices, { id, version }, ({ satus }) => satus === 1 || satus === 2 || satus === 3);
  Object.assign(order, given, { itemDtoList: [] });
  addItems(order, itemDtoList);
}

/** Reads people from a text such as "wangfang zhaomingxuan". */
const peopleOf = (names: string) =>
  names
    .split(' ')
    .flatMap((name) => findStaff(name) ?? [])
    .map(({ staffId, staffName }) => ({ staffId, employeeName: staffName }));

/** Adds an order. `items` is "project price, project price". */
function seedOrder(
  satus: ServiceState,
  billType: 11 | 12,
  customer: number,
  items: string,
  days: number,
  more: EquipmentService = {},
): void {
  const { companyId, shortname } = customers[customer]!;
  const machine = equipment.find(({ customerId }) => customerId === companyId)!;
  const { productId, productName, taxRate, ...goods } = serviceGoods[billType === 11 ? 2 : customer % 4]!;
  const order = enterOrder(
    {
      ...goods,
      billType,
      totalAmount: 0,
      pageId: 0,
      customerId: companyId,
      customerName: shortname,
      equiId: machine.strKey,
      equiName: machine.strValue!,
      serialNo: machine.ext,
      serviceGoodsId: productId,
      serviceGoodsName: productName!,
      taxRate: Number(taxRate) / 100,
      itemDtoList: items
        .split(', ')
        .filter(Boolean)
        .map((item) => ({ project: item.split(' ')[0], unitPrice: item.split(' ')[1] })),
    },
    ['zouyazhi', 'xiongziyi'][customer % 2]!,
    daysAgo(days, '10:20'),
  );
  const employeeList = satus >= 3 ? peopleOf(customer % 2 ? 'zhongjianhua tanqiming yaojinlong' : 'tanqiming') : [];
  if (satus !== 1) decide(order.billNo, approver, satus === -1 ? 'Already_Fail' : 'Already_Ratify', daysAgo(days - 1));
  Object.assign(order, { satus, employeeList, ...more });
}

seedOrder(5, 12, 8, '更换轴承 860, 校正导轨 1240.5', 40, { closeAmount: 2100.5 });
seedOrder(-1, 12, 5, '更换电机 3200', 33);
seedOrder(-2, 11, 6, '润滑保养 300', 30);
seedOrder(5, 12, 3, '更换制动片 100.1, 检查钢丝绳 200.2', 21);
seedOrder(5, 11, 2, '年度保养 1800', 19, { closeAmount: 0 });
seedOrder(4, 12, 1, '拆检减速箱 650', 12);
seedOrder(4, 11, 4, '润滑保养 300, 更换滤芯 420', 10);
seedOrder(3, 12, 7, '更换接触器 380', 7);
seedOrder(3, 11, 0, '季度保养 600', 6);
seedOrder(2, 12, 9, '检查油路 260, 更换密封圈 90', 5);
seedOrder(2, 11, 5, '季度保养 600', 4);
seedOrder(1, 12, 2, '更换喷嘴 480, 校准机械臂 1500', 2);
seedOrder(1, 11, 3, '月度保养 260', 2);
// The platform leaves out empty fields, and the work may be defined later.
seedOrder(1, 12, 11, '', 1, {
  customerName: undefined,
  equiName: undefined,
  serviceGoodsName: undefined,
  taxRate: undefined,
  itemDtoList: undefined,
  totalAmount: undefined,
});
seedOrder(4, 12, 12, '', 1, { employeeList: undefined, itemDtoList: undefined, createUser: undefined, totalAmount: undefined });

// Projects

const equipmentIn = (names: string): SubProject['itemDtoList'] =>
  names.split(' ').map((productName) => ({ productName, brandName: '筑和', modelName: '', picturePath: 'goods/hardware.png' }));

function seedProject(billType: 21 | 22, projectName: string, customer: number, people: string, parts: [ServiceState, SubProject][]): void {
  const id = String(++lastId);
  const date = daysAgo(50 - (lastId % 40), '14:10');
  const billNo = billNumber(billType === 21 ? 'AZ' : 'ZX', id.slice(-4), date);
  const children = parts.map(([satus, part], index) => ({
    projectStartDate: midnightIn(5 * index - 10),
    projectEndDate: midnightIn(5 * index + 20),
    ...part,
    id: `${id}${index + 1}`,
    version: 1,
    satus,
    sonProjectNo: `${billNo}-${index + 1}`,
  }));
  projectServices.unshift({
    id,
    billNo,
    billType,
    projectName,
    version: 1,
    children,
    customerId: customers[customer]!.companyId,
    customerName: customers[customer]!.shortname,
    employeeList: peopleOf(people),
    createDate: date.getTime(),
    createUser: 'renzhiyuan',
  });
}

/** Work by the company's own staff. All other work is done by outside companies. */
const inside = { implementWays: 1, departmentName: '工程部', unitLeaderName: '' };
const outside = { implementWays: 2, unitName: '宏宇建设', unitLeaderName: '任志远' };
const amounts = { budgetAmount: 100, receiveExpense: 30, outExpense: 20 };
const noAmounts = { budgetAmount: '', receiveExpense: '', outExpense: '' };

seedProject(21, '江湾酒店电梯安装', 2, 'yaojinlong luguangming jiangtiezhu', [
  [2, { ...inside, budgetAmount: 86_000, itemDtoList: equipmentIn('乘客电梯 控制柜') }],
  [2, { ...outside, budgetAmount: 42_500.5, itemDtoList: equipmentIn('井道护栏') }],
  [4, { ...outside, ...amounts, itemDtoList: equipmentIn('对重装置') }],
]);
seedProject(21, '嘉和门窗生产线安装', 53, 'luguangming', [
  [4, { ...inside, ...noAmounts, itemDtoList: equipmentIn('切割中心 组角机 传送带') }],
  [5, { ...outside, ...amounts, itemDtoList: equipmentIn('除尘器') }],
]);
seedProject(22, '佳园物业大堂翻新', 10, 'renzhiyuan jiangtiezhu', [
  [2, { ...outside, budgetAmount: 128_000 }],
  [4, { ...outside, budgetAmount: 100.1, receiveExpense: 200.2, outExpense: 0 }],
  [5, { ...inside, ...amounts }],
]);
// A project with hardly any data
seedProject(22, '东湖学校实训楼', 24, '', [
  [
    2,
    {
      implementWays: undefined,
      unitName: undefined,
      departmentName: undefined,
      budgetAmount: undefined,
      itemDtoList: undefined,
      projectEndDate: undefined,
    },
  ],
]);
Object.assign(projectServices[0]!, { customerName: undefined, employeeList: undefined });

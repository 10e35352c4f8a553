import type { LineAlarm, OwnedDevice, ProductionClass, ProductionLine, ProductionLineState } from '@/api/records/production/lines';
import { approver, decide } from '../approvals';
import { billNumber, dateTime, daysAgo } from '../dates';
import { machinesInUse } from '../finance/assets';
import { findGoods } from '../goods';
import { idsAfter, refuse } from '../record';
import { departmentAt } from '../staff';

export interface StoredLine extends ProductionLine {
  productionLineId: string;
  approvalStatus: ProductionLineState;
  billNo: string;
  isStart?: boolean;
  isAudit?: boolean;
  deleteSign?: boolean;
  /** The ids of products that the line can't make. */
  refused?: string[];
}

/** The classes of goods that lines make. */
export const productionClasses: (ProductionClass & { classifyId: string })[] = [
  { classifyId: '3101', classifyName: '瓷砖烧制', unitId: '11', unitName: '片', unitType: 'Quantity_Unit' },
  { classifyId: '3102', classifyName: '涂料调配', unitId: '12', unitName: '千克', unitType: 'Weight_Unit' },
  { classifyId: '3103', classifyName: '工具装配', unitId: '13', unitName: '把', unitType: 'Quantity_Unit' },
];

export function classOfProduct(productId: unknown): string {
  const { className = '', unitType } = findGoods(productId) ?? {};
  return className.endsWith('砖') ? '3101' : unitType === 'Weight_Unit' ? '3102' : '3103';
}

/** "name number number" for each type of device, with commas in between. */
const owned = '球磨机 QM-01 QM-02, 压砖机 YZ-01 YZ-02 YZ-03, 辊道窑 GY-01, 搅拌机 JB-01 JB-02, 灌装机 GZ-01, 冲床 CC-01 CC-02';

export const devices: OwnedDevice[] = owned.split(', ').flatMap((entry, kind) => {
  const [assetsName, ...numbers] = entry.split(' ');
  const place = { departmentId: kind > 2 ? '50602' : '50601', departmentName: kind > 2 ? '二车间' : '一车间', departmentType: 'product' };
  return numbers.map((assetsNo, index) => ({ fixedId: String(4100 + 10 * kind + index), assetsName, assetsNo, ...place }));
});

/** All devices that lines can have, including machines that were added to the assets later. */
export const devicesInUse = (): OwnedDevice[] => [...devices, ...machinesInUse()];

const nextId = idsAfter(3200);

/** A new line from the form data. */
export const newLine = (entry: ProductionLine, createUser: string, date = new Date()): StoredLine => {
  const productionLineId = nextId();
  const made = { createUser, createDate: dateTime(date), billNo: billNumber('SCX', productionLineId, date) };
  return { ...entry, ...made, productionLineId, approvalStatus: 'WAIT_SUBMIT' };
};

function seed(name: string, kind: number, teams: string[], numbers: string[], status: ProductionLineState, more: Partial<StoredLine> = {}) {
  const { classifyId, classifyName, unitId, unitName } = productionClasses[kind]!;
  const entry: ProductionLine = {
    productionLineName: name,
    productionClassifyId: classifyId,
    productionClassifyName: classifyName,
    productionCapacity: 1200,
    capacityUnitId: unitId,
    capacityUnit: unitName,
    groups: teams.map((groupId) => {
      const { departmentName: groupName } = departmentAt(groupId);
      const { departmentId, departmentName } = departmentAt(groupId.length > 5 ? groupId.slice(0, 5) : groupId);
      return { groupId, groupName, departmentId, departmentName };
    }),
    devices: devices
      .filter(({ assetsNo = '' }) => numbers.includes(assetsNo))
      .map(({ fixedId: deviceId, assetsName: deviceName, assetsNo: deviceNum, ...place }) => ({
        deviceId,
        deviceName,
        deviceNum,
        ...place,
      })),
  };
  const line = { ...newLine(entry, 'dongweidong', daysAgo(12)), approvalStatus: status, ...more };
  if (status === 'ALREADY_RATIFY') {
    line.businessTime = dateTime(daysAgo(11));
    decide(line.billNo, approver, 'Already_Ratify', daysAgo(11));
  }
  if (status === 'ALREADY_FAIL') decide(line.billNo, approver, 'Already_Fail', daysAgo(11), '与二号线重复');
  return line;
}

export const productionLines: StoredLine[] = [
  seed('一号线', 0, ['5060101', '5060102'], ['QM-01', 'YZ-01', 'GY-01'], 'ALREADY_RATIFY'),
  seed('二号线', 0, ['5060102'], ['QM-02', 'YZ-02'], 'ALREADY_RATIFY', { refused: ['7002'] }),
  seed('涂料线', 1, ['5060102', '5060201'], ['JB-01', 'GZ-01'], 'ALREADY_RATIFY'),
  seed('装配线', 2, ['5060101', '50603'], ['CC-01'], 'ALREADY_RATIFY'),
  seed('三号线', 0, ['5060101'], ['YZ-03'], 'WAIT_SUBMIT'),
  seed('一车间釉面砖与仿古砖共用的高温烧制生产线', 0, ['5060101', '5060102'], ['GY-01'], 'ALREADY_REJECT'),
  seed('涂料二线', 1, ['5060201'], ['JB-02'], 'WAIT_AUDIT'),
  // A record that another user has to approve
  seed('装配二线', 2, ['50603'], ['CC-02'], 'WAIT_AUDIT', { isStart: false, isAudit: false }),
  seed('试验线', 0, ['5060102'], ['QM-02'], 'ALREADY_FAIL'),
  // The platform leaves out empty fields.
  seed('旧涂料线', 1, [], [], 'ALREADY_FAIL', {
    deleteSign: false,
    productionCapacity: undefined,
    capacityUnit: undefined,
    groups: undefined,
    devices: undefined,
  }),
];

export const workingLines = (): StoredLine[] => productionLines.filter(({ approvalStatus }) => approvalStatus === 'ALREADY_RATIFY');

export const findLine = (id: unknown): StoredLine =>
  workingLines().find(({ productionLineId }) => productionLineId === String(id)) ?? refuse('生产线不存在或已停用');

const { productionLineId: alarmed } = productionLines[1]!;

/** The alarms of a line's devices. Most lines have none. */
export const alarmsOf = (lineId: unknown): LineAlarm[] =>
  lineId === alarmed
    ? [
        { alarmType: '温度异常', alarmMessage: '压砖机 YZ-02 油温 71℃，超过上限 65℃', alarmDate: dateTime(daysAgo(0, '07:12')) },
        { alarmType: '设备停机', alarmMessage: '球磨机 QM-02 停机 12 分钟', alarmDate: dateTime(daysAgo(1, '15:40')) },
        { alarmType: undefined, alarmMessage: undefined, alarmDate: dateTime(daysAgo(4)) },
      ]
    : [];

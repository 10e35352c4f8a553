import type { LineDevice, OwnedDevice, ProductionClass, ProductionLine, ProductionLineEntry } from '@/api/records/production/lines';
import type { DepartmentNode } from '@/api/records/people/departments';
import { textOf } from '@/components/form/entries';
import type { Choice, Chosen } from '@/components/form/formField';
import type { Entered } from '@/components/form/LinesDialog';
import { findPath, getCascaderValue } from '@/core/trees';
import { quantityFault } from '@/vocabulary/quantities';

type Several = { label?: string; value?: Choice[] };

/** What is said of a line besides its devices. */
export interface LineHead {
  prodLineName?: Choice;
  productionClassify?: Chosen<ProductionClass>;
  productionCapacity?: Choice;
  /** The way to it through the tree. */
  department?: Several;
  group?: Several;
}

export interface DeviceValues {
  deviceName?: Choice;
  deviceNum?: Chosen<OwnedDevice>;
}

export type EnteredLine = Entered<LineHead, LineDevice>;

const checkCapacity = ({ productionCapacity, productionClassify }: LineHead): void => {
  const fault = quantityFault(textOf(productionCapacity), productionClassify?.unitType);
  if (fault) throw fault;
};

export function addDevice(devices: LineDevice[], { deviceName, deviceNum }: DeviceValues, head: LineHead): LineDevice[] {
  if (!deviceName?.value) throw '关联设备名称不能为空';
  if (!deviceNum?.value) throw '编号不能为空';
  checkCapacity(head);
  const { fixedId: deviceId, assetsName, departmentId, departmentName, departmentType, value } = deviceNum;
  if (devices.some((device) => device.deviceNum === value && String(device.deviceId) === String(deviceId))) throw '不能重复添加';
  return [...devices, { deviceId, deviceName: assetsName, departmentId, departmentName, departmentType, deviceNum: value }];
}

/** The teams of a department: those right below it. One further down, or without any, is the team itself. */
export function teamsOf(tree: DepartmentNode[], { value: path = [] }: Several = {}): Choice[] {
  const chosen = findPath(tree, path.at(-1)?.value).at(-1);
  if (!chosen) return [];
  const below = path.length === 1 ? (chosen.children ?? []) : [];
  return (below.length ? below : [chosen]).map(({ label, value }) => ({ label, value }));
}

/** A line as its dialog holds it. */
export function toLineEntry(line: ProductionLine, tree: DepartmentNode[]): EnteredLine {
  const teams = line.groups ?? [];
  const department = getCascaderValue(tree, teams[0]?.departmentId) as Choice[];
  const group = teams.map(({ groupId, groupName }) => ({ label: groupName, value: groupId }));
  const several = (value: Choice[], sign: string): Several | undefined =>
    value.length ? { label: value.map(({ label }) => label).join(sign), value } : undefined;
  return {
    head: {
      productionCapacity: { label: String(line.productionCapacity ?? ''), value: String(line.productionCapacity ?? '') },
      ...{ department: several(department, ' / '), group: several(group, ' / ') },
    },
    lines: line.devices ?? [],
  };
}

/** A line as the server takes it. One that was there before keeps its name and what it makes. Throws what is missing. */
export function lineBody({ head, lines }: EnteredLine, given?: ProductionLine): ProductionLineEntry {
  const { prodLineName, productionClassify: made, department, group } = head;
  const own = department?.value?.at(-1);
  if (!own) throw '请选择部门名称';
  // The teams alone hold the department.
  if (!group?.value?.length) throw '请选择班组';
  checkCapacity(head);
  const named = given ?? {
    ...{ productionLineName: textOf(prodLineName), productionClassifyId: made?.value, productionClassifyName: made?.label },
    ...{ capacityUnitId: made?.unitId, capacityUnit: made?.unitName },
  };
  return {
    ...{ productionLineName: named.productionLineName, productionClassifyName: named.productionClassifyName },
    ...{ productionClassifyId: named.productionClassifyId, capacityUnitId: named.capacityUnitId, capacityUnit: named.capacityUnit },
    productionCapacity: textOf(head.productionCapacity),
    devices: lines,
    groups: group.value.map(({ label, value }) => ({
      ...{ groupId: value, groupName: label, departmentId: own.value, departmentName: own.label },
    })),
  };
}

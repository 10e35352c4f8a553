import type {
  LineDevice,
  LineTeam,
  OwnedDevice,
  ProductionClass,
  ProductionLine,
  ProductionLineEntry,
} from '@/api/records/production/lines';
import type { DepartmentNode } from '@/api/records/people/departments';
import { textOf } from '@/components/form/entries';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { Entered } from '@/components/form/LinesDialog';
import { findPath, getCascaderValue, isSame } from '@/core/trees';
import { quantityFault } from '@/vocabulary/quantities';

type Several = { label?: string; value?: Choice[] };

/** The values of a line, without its devices. */
export interface LineHead {
  prodLineName?: Choice;
  productionClassify?: Chosen<ProductionClass>;
  productionCapacity?: Choice;
  /** The path to the department in the tree. */
  department?: Several;
  group?: Several;
}

export interface DeviceValues {
  deviceName?: Choice;
  deviceNum?: Chosen<OwnedDevice>;
}

export type EnteredLine = Entered<LineHead, LineDevice>;

export const checkCapacity = ({ productionCapacity, productionClassify }: LineHead): void => {
  const fault = quantityFault(textOf(productionCapacity), productionClassify?.unitType);
  if (fault) throw fault;
};

export function addDevice(devices: LineDevice[], { deviceName, deviceNum }: DeviceValues): LineDevice[] {
  if (!deviceName?.value) throw '关联设备名称不能为空';
  if (!deviceNum?.value) throw '编号不能为空';
  const { fixedId: deviceId, assetsName, departmentId, departmentName, departmentType, value } = deviceNum;
  if (devices.some((device) => device.deviceNum === value && String(device.deviceId) === String(deviceId))) throw '不能重复添加';
  return [...devices, { deviceId, deviceName: assetsName, departmentId, departmentName, departmentType, deviceNum: value }];
}

const teamChoice = ({ groupId, groupName }: LineTeam): Choice => ({ label: groupName, value: groupId });

/** The present teams of a line, if its department isn't changed. */
const heldTeams = (given: ProductionLine | undefined, department: unknown): LineTeam[] =>
  isSame(given?.groups?.[0]?.departmentId, department) ? (given?.groups ?? []) : [];

/**
 * The teams of a main department: those directly below it. A department further down, or one without others below it, is itself the
 * team. A line that is changed can also keep its present teams.
 */
export function teamsOf(tree: DepartmentNode[], { value: path = [] }: Several = {}, given?: ProductionLine): Choice[] {
  const own = path.at(-1)?.value;
  const held = heldTeams(given, own).map(teamChoice);
  const chosen = findPath(tree, own).at(-1);
  if (!chosen) return held;
  const isIn = (teams: Choice[], { value }: Choice): boolean => teams.some((team) => isSame(team.value, value));
  const children = (chosen.children ?? []).map(({ label, value }) => ({ label, value }));
  const below = path.length === 1 || children.some((team) => isIn(held, team)) ? children : [];
  const offered = below.length ? below : [{ label: chosen.label, value: chosen.value }];
  return [...offered, ...held.filter((team) => !isIn(offered, team))];
}

/** A line as its dialog holds it. */
export function toLineEntry(line: ProductionLine, tree: DepartmentNode[]): EnteredLine {
  const teams = line.groups ?? [];
  const { departmentId, departmentName = '' } = teams[0] ?? {};
  const path = getCascaderValue(tree, departmentId) as Choice[];
  // A department that is no longer offered stays chosen.
  const department = path.length || !departmentId ? path : [{ label: departmentName, value: departmentId }];
  const group = teams.map(teamChoice);
  const several = (value: Choice[], sign: string): Several | undefined =>
    value.length ? { label: value.map(({ label }) => label).join(sign), value } : undefined;
  return {
    head: {
      productionCapacity: { label: String(line.productionCapacity ?? ''), value: String(line.productionCapacity ?? '') },
      department: several(department, ' / '),
      group: several(group, ' / '),
    },
    lines: line.devices ?? [],
  };
}

/** A line as the server takes it. An existing one keeps its name and its class of goods. Throws what is missing. */
export function lineBody({ head, lines }: EnteredLine, given?: ProductionLine): ProductionLineEntry {
  const { prodLineName, productionClassify: made, department, group } = head;
  const own = department?.value?.at(-1);
  if (!own) throw '请选择部门名称';
  // The department is only sent with the teams.
  if (!group?.value?.length) throw '请选择班组';
  const named = given ?? {
    productionLineName: textOf(prodLineName),
    productionClassifyId: made?.value,
    productionClassifyName: made?.label,
    capacityUnitId: made?.unitId,
    capacityUnit: made?.unitName,
  };
  return {
    productionLineName: named.productionLineName,
    productionClassifyName: named.productionClassifyName,
    productionClassifyId: named.productionClassifyId,
    capacityUnitId: named.capacityUnitId,
    capacityUnit: named.capacityUnit,
    productionCapacity: textOf(head.productionCapacity),
    devices: lines,
    groups: group.value.map(
      ({ label, value }) =>
        heldTeams(given, own.value).find(({ groupId }) => isSame(groupId, value)) ?? {
          groupId: value,
          groupName: label,
          departmentId: own.value,
          departmentName: own.label,
        },
    ),
  };
}

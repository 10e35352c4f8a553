import { dateText } from '@/core/unit/dates';
import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import { call } from '@/api/endpoint';
import type { ReworkDispatch } from '@/api/records/afterSale/repairs';
import type { DepartmentNode, Shift } from '@/api/records/people/departments';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { staffField } from '@/components/business/staffFields';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import { findPath } from '@/core/trees';
import { unit } from '@/core/unit';
import type { Fact } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { allDuties, duties, type Duty } from '@/vocabulary/duties';
import { workTimes } from '@/vocabulary/shifts';

type People = { value?: Chosen<WarehouseStaff>[] };

/** The work for which a team is sent. */
export interface Work {
  /** The goods, whose classes decide on the warehouses that can take them. */
  goods?: { goodsId?: string }[] | null;
  duties: readonly Duty[];
  /** A department without others below it is its own team. Without this setting, it has no team. */
  isOwnGroup?: boolean;
}

/** The values of a dispatch. */
export interface DispatchValues extends Partial<Record<Duty, People>> {
  /** The path to the department in the tree. */
  department?: { label?: string; value?: Choice[] };
  group?: Choice;
  warehouseName?: Choice;
  date?: Choice;
  scheduling?: Chosen<Shift>;
}

const ends = (nodes: DepartmentNode[]): DepartmentNode[] => nodes.flatMap((node) => (node.children?.length ? ends(node.children) : [node]));

/** The teams of a department: all lowest departments below it. If there are none below it, it has no team, or is its own. */
export function groupsOf(tree: DepartmentNode[], { value: path = [] }: DispatchValues['department'] = {}, isOwnGroup = false): Choice[] {
  const chosen = findPath(tree, path.at(-1)?.value).slice(-1);
  const groups = isOwnGroup ? ends(chosen) : ends(chosen.flatMap(({ children }) => children ?? []));
  return groups.map(({ label, value }) => ({ label, value }));
}

/** The company's names for the positions, by the system's names. */
export type PositionNames = Record<string, string | undefined>;

/** Reads these names. If that fails, the usual ones are shown. */
export const positionNames = (needed: Work['duties'], { read }: Page): Promise<PositionNames | undefined> =>
  read(call(vodidiHuman.getRankPositionNameBySysNames, { positionNames: needed.map((duty) => duties[duty].position).join(',') }))
    // oxlint-disable-next-line local/unknown-is-not-none -- these are only names.
    .catch(() => undefined);

/** The field for the people who have a duty on that day. */
function dutyField(duty: Duty, names: PositionNames, { date }: DispatchValues): FormField<DispatchValues> {
  const { position: positionName } = duties[duty];
  const dateTime = `${unit.formatDate(date?.value, 'YYYY-MM-DD')} 00:00:00`;
  const from = call(vodidiHuman.getStaffListByPosNamePage, { positionName, dateTime });
  const refusal = () => (date?.value ? undefined : '请先选择派工日期');
  const field = staffField(names[positionName] ?? positionName, duty, { from, multiple: true, refusal });
  return { ...field, required: false, within: { row: 'date', as: 'dateTime' } };
}

/** The rows of a dispatch. The choices of each depend on the rows above it. */
export function dispatchFields(
  tree: DepartmentNode[],
  { goods, duties: needed, isOwnGroup }: Work,
  names: PositionNames,
  values: DispatchValues,
): FormField<DispatchValues>[] {
  const { department, group, date } = values;
  const groups = groupsOf(tree, department, isOwnGroup);
  const noGroup = () => {
    if (!department?.value) return '请先选择生产部门';
    return groups.length ? undefined : '该部门下没有班组，请重新选择部门';
  };
  const shifts: ChoiceLoader = async ({ rel }) => {
    const answer = await vodidiHuman.workShiftTimeByDepartmentId({ departmentId: group?.value, rel });
    return {
      itemList: (answer?.shiftTimeList ?? []).map((shift) => ({
        ...shift,
        label: `${shift.startTime ?? ''}~${shift.endTime ?? ''}`,
        value: shift.shiftTimeId,
      })),
    };
  };
  const noShift = () => (group?.value && date?.value ? undefined : '请先选择班组和派工日期');
  const classIds = (goods ?? []).map(({ goodsId }) => goodsId);
  const warehouses = choices(vodidiStorage.getWarehouseListByClassIdProduce, 'warehouseName', 'warehouseId', { classIds });
  return [
    { type: 'cascader', title: '生产部门', name: 'department', required: true, attr: { data: tree as Choice[], changeOnSelect: true } },
    {
      type: 'select',
      title: '班组',
      name: 'group',
      required: true,
      within: { row: 'department', as: 'department' },
      attr: { list: groups, refusal: noGroup },
    },
    { ...choiceField('入库仓库', 'warehouseName', 'warehouseName', warehouses), required: true },
    { type: 'date', title: '派工日期', name: 'date', required: true },
    {
      type: 'select',
      title: '班次',
      name: 'scheduling',
      required: true,
      within: { row: 'group', as: 'group' },
      attr: { list: shifts, showSearchBar: false, refusal: noShift },
    },
    ...needed.map((duty) => dutyField(duty, names, values)),
  ];
}

/** The order in which duties are checked for too many people. */
const checked: Duty[] = ['storage', 'qualityControl', 'forklift', 'maintain'];

/** The dispatch as it is sent, without the ids of the goods. Throws if a duty has more people than one shift needs. */
export function dispatchBody(values: DispatchValues): ReworkDispatch {
  const { department, group, warehouseName, date, scheduling } = values;
  const full = checked.find((duty) => (values[duty]?.value?.length ?? 0) > 3);
  if (full) throw `最多只能勾选3个${duties[full].position}`;
  const day = unit.formatDate(date?.value, 'YYYY-MM-DD');
  return {
    departmentId: department?.value?.at(-1)?.value,
    departmentName: department?.label,
    groupId: group?.value,
    groupName: group?.label,
    schedulingId: scheduling?.shiftTimeId,
    schedulingName: scheduling?.currentShift,
    ...workTimes(day, scheduling),
    date: day,
    inputWarehouseId: warehouseName?.value,
    inputWarehouseName: warehouseName?.label,
    dispatchs: allDuties.flatMap((duty) =>
      (values[duty]?.value ?? []).map(({ staffId, staffName }) => ({ staffId, type: duties[duty].type, staffName })),
    ),
  };
}

interface Dispatched extends ReworkDispatch {
  positions?: PositionNames;
}

/** Adds the names of the positions for the details, so that they are the same as in the dialog. */
export const withPositions =
  (needed: Work['duties']) =>
  async <Doc extends ReworkDispatch>(docs: Doc[], page: Page): Promise<(Doc & Dispatched)[]> => {
    if (!docs.some(({ groupId }) => groupId)) return docs;
    const positions = await positionNames(needed, page);
    return docs.map((doc) => ({ ...doc, positions }));
  };

/** The team, the time and the people of a dispatch. */
export const dispatchFacts = (dispatched: Dispatched, needed: Work['duties']): Fact[] => [
  ['生产部门', dispatched.departmentName],
  ['班组', dispatched.groupName],
  ['班次', dispatched.schedulingName],
  ['作业时间', [dispatched.startWorkTime, dispatched.endWorkTime].map(dateText).filter(Boolean).join(' ~ ')],
  ['入库仓库', dispatched.inputWarehouseName],
  ...needed.map((duty): Fact => {
    const { type: own, position } = duties[duty];
    const people = (dispatched.dispatchs ?? []).flatMap(({ type, staffName }) => (type === own && staffName ? [staffName] : []));
    return [dispatched.positions?.[position] ?? position, people.join('、')];
  }),
];

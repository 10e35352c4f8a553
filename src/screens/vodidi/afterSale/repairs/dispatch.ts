import type { WarehouseStaff } from '@/api/records/receiving/dispatch';
import { call } from '@/api/endpoint';
import type { ReworkRepair } from '@/api/records/afterSale/repairs';
import type { DepartmentNode, Shift } from '@/api/records/people/departments';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import { staffField } from '@/components/business/staffFields';
import type { Choice, ChoiceLoader, Chosen, FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { findPath } from '@/core/trees';
import { unit } from '@/core/unit';

type People = { value?: Chosen<WarehouseStaff>[] };

/** What a dispatch says. */
export interface DispatchValues {
  /** The way to it through the tree. */
  department?: { label?: string; value?: Choice[] };
  group?: Choice;
  warehouseName?: Choice;
  date?: Choice;
  scheduling?: Chosen<Shift>;
  storage?: People;
  qualityControl?: People;
}

const ends = (nodes: DepartmentNode[]): DepartmentNode[] => nodes.flatMap((node) => (node.children?.length ? ends(node.children) : [node]));

/** The groups of a department: whatever ends a branch below it. One that ends a branch itself has none. */
export const groupsOf = (tree: DepartmentNode[], { value: path = [] }: NonNullable<DispatchValues['department']> = {}): Choice[] =>
  ends(findPath(tree, path.at(-1)?.value).at(-1)?.children ?? []).map(({ label, value }) => ({ label, value }));

/** Who is on duty that day. */
const dutyField = (
  title: string,
  name: 'storage' | 'qualityControl',
  positionName: string,
  { date }: DispatchValues,
  rel: PermissionRecord,
): FormField<DispatchValues> => {
  const dateTime = `${unit.formatDate(date?.value, 'YYYY-MM-DD')} 00:00:00`;
  const from = call(vodidiHuman.getStaffListByPosNamePage, { positionName, dateTime });
  const refusal = () => (date?.value ? undefined : '请先选择派工日期');
  return { ...staffField(title, name, rel, { from, multiple: true, refusal }), required: false, within: { row: 'date', as: 'dateTime' } };
};

/** The rows of a dispatch, each of which offers what the ones above it leave. */
export function dispatchFields(
  tree: DepartmentNode[],
  repair: ReworkRepair,
  values: DispatchValues,
  rel: PermissionRecord,
): FormField<DispatchValues>[] {
  const { department, group, date } = values;
  const groups = groupsOf(tree, department);
  const noGroup = () => {
    if (!department?.value) return '请先选择生产部门';
    return groups.length ? undefined : '该部门下没有班组，请重新选择部门';
  };
  const shifts: ChoiceLoader = async () => {
    const answer = await vodidiHuman.workShiftTimeByDepartmentId(withRel({ departmentId: group?.value }, rel));
    return {
      itemList: (answer?.shiftTimeList ?? []).map((shift) => ({
        ...shift,
        ...{ label: `${shift.startTime ?? ''}~${shift.endTime ?? ''}`, value: shift.shiftTimeId },
      })),
    };
  };
  const noShift = () => (group?.value && date?.value ? undefined : '请先选择班组和派工日期');
  const classIds = (repair.productBOS ?? []).map(({ goodsId }) => goodsId);
  const warehouses = choices(vodidiStorage.getWarehouseListByClassIdProduce, 'warehouseName', 'warehouseId', () =>
    withRel({ classIds }, rel),
  );
  return [
    { type: 'cascader', title: '生产部门', name: 'department', required: true, attr: { data: tree as Choice[], changeOnSelect: true } },
    {
      ...{ type: 'select', title: '班组', name: 'group', required: true },
      within: { row: 'department', as: 'department' },
      attr: { list: groups, refusal: noGroup },
    },
    { ...choiceField('入库仓库', 'warehouseName', 'warehouseName', warehouses), required: true },
    { type: 'date', title: '派工日期', name: 'date', required: true },
    {
      ...{ type: 'select', title: '班次', name: 'scheduling', required: true },
      within: { row: 'group', as: 'group' },
      attr: { list: shifts, showSearchBar: false, refusal: noShift },
    },
    dutyField('保管', 'storage', '保管', values, rel),
    dutyField('品管', 'qualityControl', '品管', values, rel),
  ];
}

const sent = (type: 'STORAGE' | 'QUALITY_CONTROL', { value = [] }: People = {}) =>
  value.map(({ staffId, staffName }) => ({ staffId, type, staffName }));

/** Throws when more people are named than one shift needs. */
export function dispatchBody({ productBOS }: ReworkRepair, values: DispatchValues) {
  const { department, group, warehouseName, date, scheduling, storage, qualityControl } = values;
  if ((storage?.value?.length ?? 0) > 3) throw '最多只能勾选3个保管';
  if ((qualityControl?.value?.length ?? 0) > 3) throw '最多只能勾选3个品管';
  const day = unit.formatDate(date?.value, 'YYYY-MM-DD');
  return {
    ...{ departmentId: department?.value?.at(-1)?.value, departmentName: department?.label },
    ...{ groupId: group?.value, groupName: group?.label },
    ...{ schedulingId: scheduling?.shiftTimeId, schedulingName: scheduling?.currentShift },
    ...{ startWorkTime: `${day} ${scheduling?.startTime ?? ''}`, endWorkTime: `${day} ${scheduling?.endTime ?? ''}`, date: day },
    ...{ inputWarehouseId: warehouseName?.value, inputWarehouseName: warehouseName?.label },
    products: (productBOS ?? []).map(({ defectiveRepairProductId }) => defectiveRepairProductId),
    dispatchs: [...sent('STORAGE', storage), ...sent('QUALITY_CONTROL', qualityControl)],
  };
}

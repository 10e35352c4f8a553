import type { Shift } from '@/api/records/people/departments';
import type { LineQuery } from '@/api/records/production/lines';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, type Named } from '@/components/form/lookup';

/*
 * Rows for a production line, for one of its teams, and for a shift of that team. A changed choice empties the rows that depend on
 * it.
 */

/** The highest number of rows that the server sends at once. */
const all = 1000;

/** The field for lines that make a class of goods. With a team, only those on which it works. */
export const lineField = <Name extends string>(name: Name, asked: LineQuery): Named<Name> => {
  const load = asked.groupId ? vodidiProduction.getProductionLinePage : vodidiProduction.productionLinePage;
  return {
    type: 'select',
    title: '生产线',
    name,
    required: true,
    attr: {
      showSearchBar: false,
      emptyText: '没有可选的生产线',
      pageSize: all,
      list: choices(load, 'productionLineName', 'productionLineId', asked),
    },
  };
};

export const lineTeamField = <Name extends string>(name: Name, line: string): Named<Name> => ({
  type: 'select',
  title: '班组',
  name,
  required: true,
  within: { row: line, as: 'line', isNeeded: true },
  attr: {
    showSearchBar: false,
    emptyText: '该生产线没有班组',
    list: async ({ rel, line: id }) => {
      const teams = await vodidiProduction.getGroupNameByLineId({ productionLineIds: [id as string], rel });
      return { itemList: (teams?.[id as string] ?? []).map((team) => ({ ...team, label: team.groupName, value: team.groupId })) };
    },
  },
});

export const shiftField = <Name extends string>(name: Name, team: string): Named<Name> => ({
  type: 'select',
  title: '班次',
  name,
  required: true,
  within: { row: team, as: 'team', isNeeded: true },
  attr: {
    showSearchBar: false,
    emptyText: '该班组没有班次',
    list: async ({ rel, team: departmentId }) => {
      const answer = await vodidiHuman.workShiftTimeByDepartmentId({ departmentId: departmentId as string, rel });
      return { itemList: (answer?.shiftTimeList ?? []).map(shiftChoice) };
    },
  },
});

const shiftChoice = (shift: Shift): Chosen<Shift> => ({
  ...shift,
  label: `${shift.startTime ?? ''}~${shift.endTime ?? ''}`,
  value: shift.shiftTimeId,
});

/** The values of these rows, as the server takes them. The times of a shift depend on the day. */
export const chosenLine = (line?: Choice) => ({ productionLineId: line?.value, productionLineName: line?.label });
export const chosenShift = (team?: Choice, shift?: Chosen<Shift>) => ({
  groupId: team?.value,
  groupName: team?.label,
  schedulingId: shift?.value,
  schedulingName: shift?.currentShift,
});

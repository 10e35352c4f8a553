import type { Shift } from '@/api/records/people/departments';
import type { LineQuery } from '@/api/records/production/lines';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiProduction } from '@/api/vodidiProduction';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices, type Named } from '@/components/form/lookup';

/*
 * Rows in which a production line is chosen, one of its teams, and a shift of that team. A changed choice takes back what hangs on
 * it.
 */

/** The most that the server gives at once. */
const all = 1000;

/** Lines that make a class of goods. With a team, only those that it works on. */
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

/** What such rows hold, as the server takes it. Their times depend on the day. */
export const chosenLine = (line?: Choice) => ({ productionLineId: line?.value, productionLineName: line?.label });
export const chosenShift = (team?: Choice, shift?: Chosen<Shift>) => ({
  groupId: team?.value,
  groupName: team?.label,
  schedulingId: shift?.value,
  schedulingName: shift?.currentShift,
});

import { dateText } from '@/core/unit/dates';
import { call } from '@/api/endpoint';
import type { RollCall, RollCallState } from '@/api/records/production/teams';
import { vodidiProduction } from '@/api/vodidiProduction';
import { staffChoice } from '@/components/business/staffFields';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { staffLabel } from '@/vocabulary/staff';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';

interface Present {
  staff?: { value?: Choice[] };
}

/** Calls the roll of a team. All are ticked at first, and the user removes those who are absent. */
const callRoll = operation({
  point: '修改',
  needed: 'never',
  title: '点名',
  ask: ({ groupName, staffList }: RollCall) => {
    const team = (staffList ?? []).map(staffChoice);
    if (!team.length) throw '该班组没有人员';
    const format = (chosen: Choice[]): string => `${chosen.length}人（共${team.length}人）`;
    return form<Present>(
      `${groupName ?? '班组'}点名`,
      [{ type: 'select', title: '到岗人员', name: 'staff', attr: { list: team, multiple: true, showSearchBar: false, format } }],
      { staff: team },
    );
  },
  send: ({ rollCallId }, { staff }) =>
    call(vodidiProduction.rollCall, { rollCallId, staffIds: (staff?.value ?? []).map(({ value }) => value) }),
});

const search: FormField[] = [{ type: 'input', title: '班组名称', name: 'groupName' }, periodField];

const namesOf = (people: RollCall['staffList']): string => (people ?? []).map(staffLabel).join('、');

function attendance({ staffList, presentList, rollCallTime }: RollCall): Fact[] {
  const isHere = (staffId: unknown): boolean => (presentList ?? []).some((person) => person.staffId === staffId);
  const absent = (staffList ?? []).filter(({ staffId }) => !isHere(staffId));
  return [
    ['到岗', `${presentList?.length ?? 0}人`],
    ['未到岗', namesOf(absent) || '无'],
    ['点名时间', unit.formatDate(rollCallTime, 'YYYY-MM-DD HH:mm')],
  ];
}

const inState = (title: string, rollCallState: RollCallState, facts: (team: RollCall) => Fact[], operations: Operation<RollCall>[]) =>
  tab({
    title,
    value: rollCallState,
    list: call(vodidiProduction.rollCallPage, { rollCallState }),
    detail: noDetail,
    search: () => search,
    facts: (team) => [
      ['班组', team.groupName],
      ['部门', team.departmentName],
      ['日期', dateText(team.workDate)],
      ['班次', [team.schedulingName, [team.startTime, team.endTime].map(dateText).filter(Boolean).join('~')].filter(Boolean).join(' ')],
      ...facts(team),
    ],
    operations,
  });

/** The roll calls of teams before their shifts. */
export const rollCalls: Kind<RollCall> = {
  title: '班组点名',
  tabs: [
    inState('待点名', 'Roll_CALL', ({ staffList }) => [['应到', `${staffList?.length ?? 0}人`]], [callRoll]),
    inState('已点名', 'Already_Roll_CALL', attendance, []),
  ],
};

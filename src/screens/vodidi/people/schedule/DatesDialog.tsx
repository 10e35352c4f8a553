import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import type { RestPeriod, ScheduledStaff, WorkDates, WorkDatesBody } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { departmentTreeField, staffField } from '@/components/business/staffFields';
import { lastLevel } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { type Entered, LinesDialog } from '@/components/form/LinesDialog';
import { LinesTable } from '@/components/form/LinesTable';
import { waitToOpen } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { ask, type Asked, confirmation } from '@/documents/ask';
import { namesOf } from '../kit/staffRecords';
import { type DepartmentChoice, daysField, daysOf, departmentBody, departmentChoice, toDays } from './schedules';
import { addStaff, checkDays, isRestDay } from './workDays';

export type DatesAnswer = Omit<WorkDatesBody, 'pageId'>;

interface Props extends Asked<DatesAnswer> {
  title: string;
  /** The schedule that is changed. */
  dates?: WorkDates;
  holidays: RestPeriod[];
}

interface Head {
  department?: Choice;
  /** The chosen days. */
  workDate?: Choice;
}

interface StaffValues {
  staffName?: Choice;
}

const isAgreed = (question: string): Promise<boolean> => ask(confirmation(question), async () => true);

/** Whether the department is a team. It works as a whole; for larger departments the people have to be chosen. */
const isTeam = ({ department }: Head): boolean => isYes(lastLevel<DepartmentChoice>(department)?.isTeam);

function bodyOf({ head, lines }: Entered<Head, ScheduledStaff>, days: string[], dates?: WorkDates): DatesAnswer {
  const [year, moon] = days.at(-1)!.split('-').map(Number) as [number, number];
  const shared = { ...departmentBody(head.department), year, moon };
  const staff = lines.length ? lines : undefined;
  if (!dates) return { ...shared, workScheDateTimeAddBoList: toDays(days), workScheDateStaffAddBoList: staff };
  const { workScheDateId, status, replaceId } = dates;
  const changed = { workScheDateTimeUpdateBoList: toDays(days), workScheDateStaffUpdateBoList: staff };
  return { ...shared, ...changed, workScheDateId, status, replaceId };
}

/** Asks for the working days of a department in a month, and for the people. */
export function DatesDialog({ title, dates, holidays, onSubmit, close }: Props): React.ReactNode {
  const [pressed] = React.useState({});
  /** Whether orders are planned for one of the removed days. */
  const isMoved = async (days: string[]): Promise<boolean> => {
    if (!dates) return false;
    const asked = { groupIdList: [dates.departmentId], oldDateList: daysOf(dates.workScheDateTimeViewDtoList), nowDateList: days };
    return Boolean(await waitToOpen('正在加载中...', () => vodidiHuman.checkIsOrNotChange(asked)));
  };
  const submit = (entered: Entered<Head, ScheduledStaff>): void => {
    const days: string[] = entered.head.workDate?.value ?? [];
    checkDays(days, !dates);
    if (!days.length) throw '请选择工作日程';
    const goOn = async (): Promise<void> => {
      if (days.some((day) => isRestDay(day, holidays)) && !(await isAgreed('您选择的日期存在休息日，要继续排班吗?'))) return;
      const question = '该班组在APS排单存在相关数据，修改班次，APS排程数据会回到订单池';
      if ((await isMoved(days)) && !(await isAgreed(question))) return;
      onSubmit(bodyOf(entered, days, dates));
    };
    void unlessBusy(pressed, goOn).catch((message: unknown) => unit.Toast.show(message));
  };
  return (
    <LinesDialog<Head, ScheduledStaff, StaffValues>
      title={title}
      head={({ lines }) => [
        {
          ...departmentTreeField('部门', 'department', call(vodidiHuman.selectDepartmentListOrgConByType, {})),
          disabled: lines.length > 0,
        },
        { ...daysField('工作日程', 'workDate', dates ? undefined : new Date()), isMarked: true },
      ]}
      decisive={['department']}
      hasLines={(head) => !isTeam(head)}
      fields={({ head }) => {
        const departmentId = lastLevel(head.department)?.value;
        const refusal = (): string | undefined => (departmentId ? undefined : '请先选择部门');
        const from = call(vodidiHuman.getAllStaffByDepartmentId, { departmentId });
        return [staffField('员工姓名', 'staffName', { from, refusal, multiple: true, format: namesOf })];
      }}
      add={(staff, { staffName }) => addStaff(staff, staffName?.value ?? [])}
      given={
        dates && {
          head: { department: departmentChoice(dates), workDate: daysOf(dates.workScheDateTimeViewDtoList) },
          lines: dates.workScheDateStaffViewDtoList ?? [],
        }
      }
      renderLines={(staff, remove) => (
        <LinesTable
          columns={[
            { name: '员工姓名', key: 'staffName' },
            { name: '工号', key: 'staffNo' },
          ]}
          lines={staff}
          onRemove={remove}
        />
      )}
      refusal="请添加数据"
      onSubmit={submit}
      close={close}
    />
  );
}

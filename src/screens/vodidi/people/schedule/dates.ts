import { call } from '@/api/endpoint';
import type { WorkDates } from '@/api/records/people/schedules';
import { vodidiHuman } from '@/api/vodidiHuman';
import { tellUnread } from '@/core/overlay/unread';
import { approvedKind } from '@/documents/approvedKind';
import { dialog } from '@/documents/ask';
import { type Fact, firstOf } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import type { Page } from '@/documents/operation';
import { adding, editing } from '@/documents/usual';
import { namesOf } from '../kit/staffRecords';
import { type DatesAnswer, DatesDialog } from './DatesDialog';
import { course, daysOf, daysText, departmentFact, stateTabs } from './schedules';
import { type ShownDates, WorkMonth } from './WorkMonth';

const idOf = ({ workScheDateId }: WorkDates) => ({ workScheDateId });

const entering = async (title: string, { read }: Page, dates?: WorkDates) => {
  const holidays = (await read(call(vodidiHuman.holidaySetUpList, {}))) ?? [];
  return dialog(DatesDialog, { title, dates, holidays });
};

const add = adding({
  ask: (page) => entering('新增', page),
  send: (answer: DatesAnswer, { pageId }) => call(vodidiHuman.addWorlScheDate, { ...answer, pageId }),
});

const edit = editing({
  stays: false,
  ask: (dates: WorkDates, page) => entering('修改', page, dates),
  send: (_dates, answer: DatesAnswer, { pageId }) => call(vodidiHuman.updateWorlScheDate, { ...answer, pageId }),
});

function facts(dates: WorkDates, { isDetail }: Page): Fact[] {
  const days = daysOf(dates.workScheDateTimeViewDtoList);
  return [
    departmentFact(dates),
    ['月份', dates.year && dates.moon ? `${dates.year}年${dates.moon}月` : ''],
    ['工作日程', daysText(days)],
    ['排班人员', namesOf(dates.workScheDateStaffViewDtoList ?? [], isDetail) || '全部人员'],
  ];
}

/** Adds the company's holidays. If they cannot be read, the month is shown without them. */
async function withHolidays(docs: ShownDates[], { read }: Page): Promise<ShownDates[]> {
  // oxlint-disable-next-line local/unknown-is-not-none -- the holidays are only shown, and the user is told.
  const [made, holidays] = await Promise.all([withMakers(docs), read(call(vodidiHuman.holidaySetUpList, {})).catch(tellUnread)]);
  return made.map((dates) => ({ ...dates, holidays: holidays ?? [] }));
}

/** The working days of departments. */
export const dates = approvedKind({
  ...course,
  title: '排班日程',
  pageId: 2415,
  tabs: stateTabs<WorkDates>({
    list: (asked) => call(vodidiHuman.worlScheDateList, asked),
    detail: ({ workScheDateId, dispatchNo }) =>
      firstOf(call(vodidiHuman.worlScheDateList, workScheDateId ? { workScheDateId } : { billNo: dispatchNo })),
    approvals: ({ billNo }) => ({ billNo, approvalType: 'WorkScheDate' }),
    facts,
    onDetail: { complete: withHolidays, Extra: WorkMonth },
  }),
  add,
  edit,
  submit: ({ workScheDateId }: WorkDates, { pageId }) => call(vodidiHuman.batchSubmitWorkScheDate, { ids: [workScheDateId], pageId }),
  cancel: (dated) => call(vodidiHuman.worlScheDateCancel, idOf(dated)),
  approve: ({ billNo }, { result, remark }) =>
    call(vodidiHuman.worlScheDateUpdateStatus, { billNos: [billNo], status: result, approvalRemark: remark || undefined }),
  remove: (dated) => call(vodidiHuman.worlScheDateDelete, idOf(dated)),
});

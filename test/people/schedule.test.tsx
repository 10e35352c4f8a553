import { call } from '@/api/endpoint';
import { textChoice } from '@/components/form/entries';
import { screen, waitFor } from '@testing-library/react-native';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { detailOf, listOf } from '@/documents/screens';
import { dates } from '@/screens/vodidi/people/schedule/dates';
import { addLines, shiftLabel } from '@/screens/vodidi/people/schedule/schedulingFields';
import { schedulings } from '@/screens/vodidi/people/schedule/schedulings';
import { breakClocked, sectionsOf, shiftFault, shiftTimes, type ShiftValues } from '@/screens/vodidi/people/schedule/shiftEntry';
import { shifts } from '@/screens/vodidi/people/schedule/shifts';
import { addStaff, checkDays, isRestDay } from '@/screens/vodidi/people/schedule/workDays';
import { staffLabel } from '@/vocabulary/staff';
import { attendance } from '../../server/handlers/people/attendance';
import { organization } from '../../server/handlers/organization';
import { schedules } from '../../server/handlers/people/schedule';
import { inDays } from '../../server/world/dates';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Layer.closeAll());

describe('a shift', () => {
  const day: ShiftValues = { shiftTimeName: textChoice('白班'), workingHours: textChoice('08:00'), closingTime: textChoice('17:00') };
  const rest = { restStartTime: textChoice('12:00'), restEndTime: textChoice('13:00') };
  test.each<[string, ShiftValues[], string | undefined]>([
    ['is complete without a break', [day], undefined],
    ['may end on the next day', [{ ...day, workingHours: textChoice('22:00'), closingTime: textChoice('06:00') }], undefined],
    [
      'needs a name, whichever it is',
      [
        { ...day, closingTime: undefined },
        { ...day, shiftTimeName: textChoice(' ') },
      ],
      '班次名称不能为空',
    ],
    ['needs both its times', [day, { ...day, closingTime: undefined }], '请选择完整的时间'],
    ['has a whole break', [{ ...day, restStartTime: textChoice('12:00') }], '请选择完整的休息时间'],
  ])('%s', (_name, values, fault) => expect(shiftFault(values.map((each) => ({ values: each })))).toBe(fault));

  test('has its break clocked only where there is one, and the user says so', () => {
    expect(breakClocked({ ...day, ...rest })?.value).toBe('NO');
    expect(breakClocked({ ...day, ...rest, restCard: textChoice('YES') })?.value).toBe('YES');
    expect(breakClocked({ ...day, restStartTime: rest.restStartTime, restCard: textChoice('YES') })).toBeUndefined();
    expect(shiftTimes([{ values: { ...day, ...rest, restCard: textChoice('YES') }, shiftTimeId: '7' }, { values: day }])).toEqual([
      {
        shiftTimeId: '7',
        currentShift: 1,
        shiftTimeName: '白班',
        startTime: '08:00:00',
        endTime: '17:00:00',
        restStartTime: '12:00:00',
        restEndTime: '13:00:00',
        recessClock: true,
      },
      {
        currentShift: 2,
        shiftTimeName: '白班',
        startTime: '08:00:00',
        endTime: '17:00:00',
        restStartTime: '',
        restEndTime: '',
        recessClock: false,
      },
    ]);
  });

  test('keeps its number, in whichever order the server lists them', () => {
    const listed = [2, 1].map((currentShift) => ({ currentShift, shiftTimeId: `id${currentShift}` }));
    expect(shiftTimes(sectionsOf({ shiftTimeList: listed }))).toMatchObject([
      { currentShift: 1, shiftTimeId: 'id1' },
      { shiftTimeId: 'id2' },
    ]);
  });

  test('is called by what is known of it', () => {
    expect(shiftLabel({ currentShift: 2, startTime: '16:00:00', endTime: '23:30:00' })).toBe('2班次 16:00~23:30');
    expect(shiftLabel({})).toBe('班次 ~');
  });
});

test.each<[string, string[], boolean, string | undefined]>([
  ['one month', ['2026-03-30', '2026-03-31'], true, undefined],
  ['two months', ['2026-03-31', '2026-04-01'], true, '不能跨年、跨月设置排班日程'],
  ['the same month of two years', ['2026-04-05', '2027-04-05'], true, '不能跨年、跨月设置排班日程'],
  ['a day that has passed', ['2026-03-08'], true, '请选择本日或之后的日期'],
  ['the same for a schedule that is changed', ['2026-03-08'], false, undefined],
])('working days: %s', (_name, days, isNew, fault) => {
  let thrown: unknown;
  try {
    checkDays(days, isNew, '2026-03-09');
  } catch (reason) {
    thrown = reason;
  }
  expect(thrown).toBe(fault);
});

test('a time off covers its first and its last day', () => {
  const at = (day: string) => new Date(`${day}T00:00:00`).getTime();
  const periods = [{ startDate: at('2026-10-01'), endDate: at('2026-10-03') }];
  const days = ['2026-09-30', '2026-10-01', '2026-10-03', '2026-10-04'];
  expect(days.map((day) => isRestDay(day, periods))).toEqual([false, true, true, false]);
});

test('nobody is planned for twice', () => {
  const [one, other] = [
    { staffId: '1', staffName: '张三', staffNo: 'A1' },
    { staffId: '2', staffName: '李四', staffNo: 'A2' },
  ];
  expect(() => addStaff([one!], [one!, other!])).toThrow('张三 A1已添加');
  const values = (...days: string[]) => ({ workDate: { value: days }, childDepart: { value: [{ label: '甲班', value: 5 }] } });
  const lines = addLines([], values('2026-03-09', '2026-03-10'));
  expect(() => addLines(lines, values('2026-03-10'))).toThrow('甲班在所选日期已有班次，请先删除');
  expect(addLines(lines, values('2026-03-11'))).toHaveLength(2);
});

test('a special scheduling is found by its own id', async () => {
  connectStandIn([schedules, organization], 'fuxiaohong');
  const [special] = schedules.vodidiHuman.specialSchedulingList({ status: 'CONDUCT' }).records;
  open(detailOf(schedulings), { ...special, subject: 'SPECIAL', tabValue: 'CONDUCT', pointList: pointsOf(['查询']) });
  await screen.findAllByText(staffLabel(special!));
});

test('a team keeps to the shifts of the department that stands above it in the way to it', async () => {
  connectStandIn([schedules, organization], 'fuxiaohong');
  open(listOf(schedulings), { tabIndex: 'WAIT_SUBMIT', pointList: pointsOf(['查询', '修改']) });
  await tap('修改');
  await screen.findByText('确定');
  await tap('子部门', -1);
  expect((await screen.findAllByRole('radio')).length).toBeGreaterThan(1);
});

describe('from the shifts of a department to its clock', () => {
  const everything = { authorityId: 7, pointList: pointsOf(['查询', '新增', '修改', '删除', '提交', '审批', '取消']) };
  const sent = jest.fn();
  /** Notes the requests to these methods. */
  const watched = (...names: ('workShiftAdd' | 'addWorlScheDate')[]) => ({
    vodidiHuman: Object.fromEntries(
      names.map((name) => [
        name,
        (body: any, userName: string) => {
          sent(body);
          return schedules.vodidiHuman[name](body, userName);
        },
      ]),
    ),
  });
  beforeEach(() => {
    sent.mockClear();
    connectStandIn([watched('workShiftAdd', 'addWorlScheDate'), schedules, attendance, organization], 'luwenbo');
  });
  afterEach(() => Toast.hide());

  const chooseDepartment = async (): Promise<void> => {
    await press('部门 请选择');
    await tap('技术部');
  };
  test('people who were chosen stay when their shift is corrected; after they were added it is not theirs any more', async () => {
    open(listOf(schedulings.filter(({ title }) => title === '非生产排班')), everything);
    await press('新增');
    await chooseDepartment();
    await press('员工姓名 请选择');
    await tap(/^陆文博/);
    await tap('确定(1)');
    await press('班次/时间 请选择');
    await tap(/08:00~16:00$/);
    await press(/^班次\/时间 .*08:00/);
    await tap(/16:00~23:30$/);
    await press(/^员工姓名 陆文博/);
    await tap('确定(1)');
    await press('排班日期 请选择');
    await press(inDays(0));
    await tap('确定', -1);
    await press('添加');
    await press(/^班次\/时间 .*16:00/);
    await tap(/08:00~16:00$/);
    await tap('确定');
    await screen.findByText('还有一条内容没有添加，要一起提交吗？');
  });

  test('the teams of a shift are still offered after another department was chosen by mistake', async () => {
    open(listOf(schedulings.filter(({ title }) => title === '生产排班')), { ...everything, tabIndex: 'WAIT_SUBMIT' });
    await tap('修改');
    for (const workshop of ['二车间', '一车间']) {
      await press(/^部门 生产部/);
      await tap(workshop, -1);
      await tap('确定', -1);
    }
    await press('子部门 甲班');
    await tap('乙班', -1);
    await screen.findByLabelText('子部门 乙班');
  });

  const chooseTime = async (row: string): Promise<void> => {
    await press(`${row} 请选择`);
    await tap('确定', -1);
  };

  test('what was sent back says so among what waits for its author', async () => {
    open(listOf(shifts), { ...everything, tabIndex: 'WAIT_SUBMIT' });
    await screen.findByText('已驳回');
  });

  test('shifts are entered; those that were taken back for a moment keep what was typed', async () => {
    open(listOf(shifts), everything);
    await press('新增');
    await chooseDepartment();
    await press('班制 请选择');
    await tap('每天1班');
    await type('班次名称', '研发班');
    await chooseTime('上班时间');
    await press('班制 每天1班');
    await tap('每天2班');
    await tap('确定');
    await screen.findByText('班次名称不能为空');
    await press('班制 每天2班');
    await tap('每天1班', -1);
    await chooseTime('下班时间');
    await tap('确定');
    await waitFor(() => expect(sent).toHaveBeenCalledTimes(1));
    expect(sent.mock.calls[0]![0]).toMatchObject({
      departmentId: '510',
      shiftSystemCount: 1,
      shiftTimeList: [{ shiftTimeName: '研发班' }],
    });
  });

  test('days off are asked about; once the days are approved, the staff see their shift', async () => {
    connectStandIn(
      [
        { vodidiHuman: { holidaySetUpList: () => [{ startDate: 0, endDate: Date.now() }] } },
        watched('addWorlScheDate'),
        schedules,
        attendance,
        organization,
      ],
      'luwenbo',
    );
    open(listOf(dates), everything);
    await press('新增');
    await screen.findByText('工作日程');
    await chooseDepartment();
    await press('员工姓名 请选择');
    await tap(/^陆文博/);
    await tap('确定(1)');
    await press('添加');
    await tap('确定');
    await screen.findByText('请选择工作日程');
    await press('工作日程 请选择');
    await press(inDays(0));
    await tap('确定', -1);
    await tap('确定');
    await screen.findByText('您选择的日期存在休息日，要继续排班吗?');
    expect(sent).not.toHaveBeenCalled();
    await tap('确认');
    await waitFor(() => expect(sent).toHaveBeenCalledTimes(1));

    const [entered] = (await vodidiHuman.worlScheDateList({})).records!;
    expect((await vodidiHuman.selectPunchCardInfo({ isUpdate: true }))?.isShow).toBe(1);
    const submission = call(vodidiHuman.batchSubmitWorkScheDate, { ids: [entered!.workScheDateId], pageId: 7 });
    await submission.method(submission.body);
    const approval = call(vodidiHuman.worlScheDateUpdateStatus, { billNos: [entered!.billNo], status: 'Already_Ratify' });
    await approval.method(approval.body);
    const { isShow, punchCardShiftBOList } = (await vodidiHuman.selectPunchCardInfo({ isUpdate: true }))!;
    expect(isShow).toBe(0);
    expect(punchCardShiftBOList).toHaveLength(2);
  });
});

import { screen, waitFor } from '@testing-library/react-native';
import type { Participant, TrainedStaff } from '@/api/records/people/training';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import {
  addParticipant,
  checkDates,
  markOf,
  percentage,
  points,
  type ScoreRule,
  scoreText,
} from '@/screens/vodidi/people/training/trainingRules';
import { VodidiTrainingResearchDetail, VodidiTrainingStaff } from '@/screens/vodidi/people/training/trainingScreens';
import { organization } from '../../server/handlers/organization';
import { training } from '../../server/handlers/people/training';
import { researchTrainings, staffTrainings } from '../../server/world/people/training';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const page = { authorityId: 9, pointList: pointsOf(['查询', '新增', '修改', '删除', '审批', '提交', '结束', '考核']) };

beforeAll(() => connectStandIn([training, organization]));
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

describe('whoever takes part', () => {
  const from = (departmentId: string, staffId: string) => ({
    department: { value: [{ value: departmentId }] },
    staffName: { value: staffId },
  });
  const add = (lines: TrainedStaff[], departmentId: string, staffId: string) => addParticipant(lines, from(departmentId, staffId));

  test('does so once for a department', () => {
    const lines = add(add([], '501', '7'), '502', '8');
    expect(add(lines, '501', '7')).toBe(lines);
    // The tree's department ids may be numbers.
    expect(add(lines, 501 as never, '7')).toBe(lines);
    expect(add(lines, '502', '7')).toHaveLength(3);
  });
});

test.each([
  ['2026-05-02', '2026-05-03', undefined, undefined],
  ['2026-05-02', '2026-05-02', '结束时间不能小于等于开始时间', undefined],
  ['2026-05-02', '2026-05-01', '结束时间不能小于等于开始时间', '结束时间不能小于开始时间'],
])('from %s to %s: of the staff %s, for research %s', (from, to, ofStaff, forResearch) => {
  const dates = { staDate: { value: from }, endDate: { value: to } };
  for (const [canEndAtOnce, refusal] of [
    [false, ofStaff],
    [true, forResearch],
  ] as const) {
    const check = (): void => checkDates(dates, canEndAtOnce);
    if (refusal) expect(check).toThrow(refusal);
    else expect(check).not.toThrow();
  }
});

test.each([
  ['0', false, true],
  ['05', false, true],
  ['012', false, false],
  ['100.00', true, true],
  ['99.99', true, true],
  ['100.5', true, false],
  ['150', true, false],
  ['12.345', false, false],
])('a score of %s: of the staff %s, for research %s', (value, ofStaff, forResearch) => {
  const isTaken = (scores: ScoreRule): boolean => {
    try {
      return markOf({}, { status: { value: 'ATTEND' }, score: { value } }, scores).score === value.replace(/^0(?=5)/, '');
    } catch (refusal) {
      expect(refusal).toBe('非法字符');
      return false;
    }
  };
  expect([isTaken(points), isTaken(percentage)]).toEqual([ofStaff, forResearch]);
});

test('a score that nobody has, or of nothing, is a dash', () =>
  expect([{}, { score: 0 }, { score: '88.5' }].map(scoreText)).toEqual(['---', '---', '88.5分']));

test('of a training one is assessed at a time, and whoever was absent loses the score', async () => {
  const { sqBillNo, researchTrainingStaffList } = researchTrainings.find(({ status }) => status === 'RATIFY')!;
  const [first] = researchTrainingStaffList as Participant[];
  expect(first).toMatchObject({ status: 'ATTEND', score: 92.5 });
  open(VodidiTrainingResearchDetail, { ...page, sqBillNo });
  await press(/^考核信息01/);
  await press(/^考核信息02/);
  await screen.findByText('单次只能修改一个考核');
  await tap('修改考核');
  await tap('参加', -1);
  await pick('缺勤');
  await waitFor(() => expect(screen.queryByDisplayValue('92.5')).toBeNull());
  await tap('确定');
  await waitFor(() => expect(first).toMatchObject({ status: 'ABSENCE', score: null }));
});

test('several are assessed together, each once', async () => {
  const found = staffTrainings.find(({ status }) => status === 'RATIFY')!;
  staffTrainings.splice(0, staffTrainings.length, found);
  open(VodidiTrainingStaff, page);
  const assess = async (name: RegExp, score: string): Promise<void> => {
    await press(/^员工姓名/);
    await pick(name);
    await press(/^状态/);
    await pick('参加');
    await type('成绩', score);
    await press('添加');
  };
  await tap('考核');
  await assess(/^孙佳怡/, '80');
  await assess(/^孙佳怡/, '90');
  await screen.findByText('已存在');
  // A user who has chosen the wrong person changes only the name.
  await screen.findByDisplayValue('90');
  await assess(/^徐梦琪/, '70');
  await tap('确定');
  await waitFor(() => expect(found.trainingStaffList?.slice(2).map(({ score }) => score)).toEqual(['80', '70']));
});

test('whoever may change records also changes a training, although that is sent under another permission', async () => {
  staffTrainings.unshift({ ...staffTrainings[0]!, status: 'WAIT_SUBMIT' });
  open(VodidiTrainingStaff, { tabIndex: 'WAIT_SUBMIT', pointList: pointsOf(['修改']) });
  await screen.findByRole('button', { name: '修改', disabled: false });
});

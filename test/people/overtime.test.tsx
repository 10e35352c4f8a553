import { screen } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { VodidiOvertimeManage } from '@/screens/vodidi/people/screens';
import { organization } from '../../server/handlers/organization';
import { overtime } from '../../server/handlers/people/overtime';
import { overtimes } from '../../server/world/people/overtime';
import { connectStandIn, open, outcome, pointsOf, press, tap } from '../standIn';

beforeEach(() => {
  connectStandIn([overtime, organization]);
  open(VodidiOvertimeManage, { pointList: pointsOf(['查看']) });
});

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('a request that was sent back says so, though no tab is called that', async () => {
  await screen.findAllByText('已驳回');
});

test('nobody asks for the same hours twice', async () => {
  connectStandIn([{ vodidiHuman: { overTimeCheck: () => Promise.reject('该时间段已有加班申请') } }, overtime, organization]);
  await tap('修改');
  await tap('确定', -1);
  await screen.findByText('该时间段已有加班申请');
});

test('overtime cannot end when it begins, which is what the pickers offer', async () => {
  await press('新增');
  for (const row of [/^加班日期/, /^开始时间/, /^结束时间/]) {
    await press(row); // oxlint-disable-line no-await-in-loop -- one after the other.
    await tap('确定', -1); // oxlint-disable-line no-await-in-loop -- one after the other.
  }
  await tap('确定', -1);
  await screen.findByText('结束时间不能与开始时间相同');
});

test("somebody else's request is refused for their hours, and not for those of whoever changes it", () => {
  const { overTimeCheck } = overtime.vodidiHuman;
  const [own, other] = ['wangfang', 'zhoujianguo'].map((name) => overtimes.find(({ createUser }) => createUser === name)!);
  const hours = { date: String(own!.staDate), startTime: '18:30', endTime: '19:30', remark: '', pageId: 7 };
  expect(outcome(() => overTimeCheck(hours, 'wangfang'))).toBe('该时间段已有加班申请');
  expect(outcome(() => overTimeCheck({ ...hours, overTimeId: other!.overTimeId }, 'wangfang'))).toBeUndefined();
});

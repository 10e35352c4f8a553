import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { MomQualityProductTrace, MomQualityProductTraceDetail } from '@/screens/mom/quality/trace/traceScreens';
import { momProductionLists } from '../../server/handlers/mom/production';
import { momTraces } from '../../server/handlers/mom/trace';
import { traces } from '../../server/world/mom/trace';
import { connectStandIn, open, pick, pointsOf, press, readRefusal, tap } from '../standIn';

beforeEach(() => connectStandIn([momTraces, momProductionLists]));
afterEach(() => Toast.hide());

const scan = async (code: string): Promise<void> => {
  fireEvent(await screen.findByLabelText('条码'), 'submitEditing', { nativeEvent: { text: code } });
};

test('a code is tied to the product that was scanned, whatever was looked at since', async () => {
  open(MomQualityProductTrace, { pointList: pointsOf(['查询', '新增']) });
  await scan('P7002-003&&B1201');
  await press('查看瓷砖坯体');
  expect(await screen.findByText('坯体增强剂')).toBeTruthy();
  await tap('确定');
  await tap('取消');
  // After the user has cancelled, the next code can be scanned.
  await scan('P7002-003&&B1201');
  await press('查看瓷砖坯体');
  await tap('确定');
  await tap('确认');
  await waitFor(() => expect(traces).toHaveLength(49));
  expect(traces[0]).toMatchObject({ productId: '7002', productTraceabilityBomItemDtoList: [{ productName: '瓷砖坯体' }, {}, {}] });
  expect(await screen.findByLabelText('条码')).toBeTruthy();
});

test('a second code does not take the place of the first', async () => {
  open(MomQualityProductTrace, { pointList: pointsOf(['查询', '新增']) });
  const field = await screen.findByLabelText('条码');
  for (const text of ['P7002-004', 'P7002-005']) fireEvent(field, 'submitEditing', { nativeEvent: { text } });
  await readRefusal();
  expect([screen.queryByText('P7002-004'), screen.queryByText('P7002-005')]).toEqual([expect.anything(), null]);
});

test('a box asks which of its products is meant, and waits for the answer', async () => {
  open(MomQualityProductTrace, { pointList: pointsOf(['查询', '新增']) });
  await scan('HZ3001');
  expect(await screen.findByText('周转箱信息')).toBeTruthy();
  await scan('HZ3001');
  await tap('产品名称');
  await pick('瓷砖切割刀');
  await tap('制令单号');
  await pick(/703$/);
  await tap('确定');
  expect(await screen.findByText('瓷砖切割刀')).toBeTruthy();
  expect(await screen.findByText('请到电脑端查看更多溯源信息')).toBeTruthy();
  expect(screen.queryByText('周转箱信息')).toBeNull();
});

test('materials are read level by level, and left again', async () => {
  open(MomQualityProductTraceDetail, {
    ...traces.find(({ productId }) => productId === '7002'),
    tabValue: '1',
    pointList: pointsOf(['查询']),
  });
  await press('查看瓷砖坯体');
  await press('查看球磨粉料');
  expect(await screen.findByText('高岭土')).toBeTruthy();
  await tap('返回上级');
  expect(await screen.findByText('坯体增强剂')).toBeTruthy();
  expect(screen.queryByText('高岭土')).toBeNull();
});

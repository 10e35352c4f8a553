import { screen, waitFor } from '@testing-library/react-native';
import type { Delivery, DeliveryItem } from '@/api/records/mom/deliveries';
import { Toast } from '@/core/overlay/Toast';
import { acceptanceBody, acceptanceResult } from '@/screens/mom/quality/delivery/acceptance';
import { captionOf, captionWidth } from '@/screens/mom/quality/delivery/CoverFields';
import { DeliveryEntry, readers, withSaved } from '@/screens/mom/quality/delivery/DeliveryEntry';
import { MomOperationDeliveryDetail } from '@/screens/mom/quality/delivery/deliveryScreens';
import { momDeliveries } from '../../server/handlers/mom/delivery';
import { refuse } from '../../server/handlers/handler';
import { momProductionLists } from '../../server/handlers/mom/production';
import { deliveries } from '../../server/world/mom/delivery';
import { reviews } from '../../server/world/mom/review';
import { connectStandIn, open, outcome, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Toast.hide());

const number = (more: DeliveryItem = {}): DeliveryItem => ({
  completeInspectionDetailsId: 'a',
  inspectIndicatorType: 'QUANTITATIVE',
  inspectionRelation: 'FLOATING',
  standardValues: '10',
  volatility: '2',
  ...more,
});
const choice: DeliveryItem = { completeInspectionDetailsId: 'b', inspectIndicatorType: 'QUALITATIVE', indicators: '合格、不合格、不涉及' };
const span: DeliveryItem = { completeInspectionDetailsId: 'c', inspectIndicatorType: 'TIME', inspectionRelation: 'NONE' };

test('each saved reading comes back in its own place, and what can be chosen stays', () => {
  const sheet: Delivery = { id: '1', deliveryInspectionItemDtoList: [number(), number(), choice, span] };
  const entry = new DeliveryEntry(sheet, readers.inspector);
  entry.readings.enter(1, '12.5');
  entry.readings.choose(2, '不涉及');
  entry.readings.pickTime(3, false, new Date('2026-03-02T08:00:00'));
  const saved = entry.save();
  const again = withSaved(sheet, saved);
  const readings = new DeliveryEntry(again, readers.inspector).readings.readings;
  expect(readings.map(({ value, flag }) => [value, flag])).toEqual([
    ['', ''],
    ['12.5', 'UN_QUALIFIED'],
    ['不涉及', 'QUALIFIED'],
    ['2026/03/02 08:00 - ', ''],
  ]);
  expect(saved.deliveryInspectionItemDtoList?.[2]?.indicators).toBe('合格');
  expect(again.deliveryInspectionItemDtoList?.[2]?.indicators).toBe(choice.indicators);
  expect(withSaved(sheet, { ...saved, id: '2' })).toBe(sheet);
});

test('two inspectors of one sheet keep what the other has saved', () => {
  const sheet: Delivery = {
    id: '1',
    deliveryInspectionItemDtoList: [number(), number(), choice],
    inspectionCoverFieldDtoList: ['批次数量', '环境湿度'].map((fieldName, index) => ({ id: `${index}`, fieldName, fieldData: '' })),
  };
  const earlier = new DeliveryEntry(sheet, readers.inspector);
  earlier.readings.enter(0, '9');
  const [first, second] = [0, 1].map(() => new DeliveryEntry(withSaved(sheet, earlier.save()), readers.inspector)) as [
    DeliveryEntry,
    DeliveryEntry,
  ];
  first.readings.enter(0, '11');
  first.readings.enter(1, '10');
  first.enterCover(0, '480');
  second.readings.enter(1, '12');
  second.readings.choose(2, '合格');
  second.enterCover(1, '55');
  const sent = second.withOthers(first.save()).inspected();
  expect(sent.deliveryInspectionItemDtoList?.map(({ inspectionValue }) => inspectionValue)).toEqual(['11', '12', '合格']);
  expect(sent.inspectionCoverFieldDtoList?.map(({ fieldData }) => fieldData)).toEqual(['480', '55']);
  // The inspector's own values stay when the sheet is read again, and later changes by the other inspector are added.
  const shown = second.withOthers(first.save());
  first.readings.enter(0, '8');
  const again = shown.withOthers(first.save());
  expect([again.isChanged, again.readings.readings.map(({ value }) => value)]).toEqual([true, ['8', '12', '合格']]);
});

test('a judgment that changes by what another inspector has saved is seen before it is sent', async () => {
  connectStandIn([momDeliveries, momProductionLists]);
  const sheet = { id: 'T1', deliveryInspectionItemDtoList: [{ ...number(), inspectProject: '厚度', inspectionValue: '9', flag: false }] };
  const delivery = { ...deliveries[0]!, ...sheet, completeInspectionState: 'WAIT_INSPECT' as const, saved: sheet };
  deliveries.push(delivery);
  open(MomOperationDeliveryDetail, { id: 'T1', pointList: pointsOf(['查询', '修改']), tabValue: 'WAIT_INSPECT' });
  await screen.findByText('合格');
  delivery.saved = { ...sheet, deliveryInspectionItemDtoList: [{ ...sheet.deliveryInspectionItemDtoList[0]!, inspectionValue: '2' }] };
  // The sheet can't be read again, but the saved values are still known.
  const lost = { getCompleteDeliveryInspectionItem: () => refuse('网络连接失败') };
  connectStandIn([{ momProduction: { ...momDeliveries.momProduction, ...lost } }]);
  await tap('提交');
  await screen.findAllByText('不合格');
  expect(screen.getByLabelText('厚度').props['value']).toBe('2');
  expect(delivery.completeInspectionState).toBe('WAIT_INSPECT');
  await tap('提交');
  await waitFor(() => expect(delivery).toMatchObject({ completeInspectionState: 'WAIT_REVIEW', checkResult: 'UN_QUALIFIED' }));
});

test.each<[string, DeliveryItem[], (entry: DeliveryEntry) => void, unknown]>([
  ['a number within its tolerance', [number()], ({ readings }) => void readings.enter(0, '8'), 'QUALIFIED'],
  ['one beyond it', [number()], ({ readings }) => readings.put(0, '12.1'), 'UN_QUALIFIED'],
  ['one that cannot be read', [number()], ({ readings }) => void readings.enter(0, '-'), '请填写完整数据'],
  ['a time that has only begun, and is not judged', [span], ({ readings }) => readings.pickTime(0, false, new Date()), 'UN_QUALIFIED'],
  ['nothing', [number(), choice], ({ readings }) => readings.choose(1, '合格'), '请填写完整数据'],
])('%s is submitted or refused', (_name, items, enter, expected) => {
  const entry = new DeliveryEntry({ id: '1', deliveryInspectionItemDtoList: items }, readers.inspector);
  enter(entry);
  expect(outcome(() => entry.inspected().checkResult)).toBe(expected);
});

test('a sheet that fails by a number typed just before the press is looked at first', () => {
  const entry = new DeliveryEntry({ id: '1', deliveryInspectionItemDtoList: [number()] }, readers.inspector);
  entry.readings.enter(0, '50');
  expect(outcome(() => entry.withOthers(undefined).inspected())).toBe('检验结果不合格，请核对检验判定后再确认');
});

test('a number that cannot be read leaves no result until something else is entered', () => {
  const { readings } = new DeliveryEntry({ deliveryInspectionItemDtoList: [number(), choice] }, readers.inspector);
  readings.choose(1, '不合格');
  expect(readings.result).toBe('不合格');
  expect(readings.enter(0, '1.23456')).toBe('保留四位小数的浮点型');
  expect(readings.result).toBe('');
  readings.enter(0, '-3.5');
  expect(readings.result).toBe('不合格');
});

test('captions lose the marks of their forms, and have room', () => {
  expect(captionOf({ fieldName: '批次数量（合)' })).toBe('批次数量');
  expect(captionWidth([{ fieldName: '炉号' }])).toBe(60);
  expect(captionWidth([{ fieldName: '炉号' }, { fieldName: '环境湿度百分比' }])).toBe(96);
});

test('an acceptance follows from what was judged, and its report from what was entered', () => {
  const good: DeliveryItem = { ...choice, inspectionValue: '合格', selfResult: 'QUALIFIED' };
  const bad: DeliveryItem = { ...number(), inspectionValue: '9', selfResult: 'UN_QUALIFIED' };
  expect(acceptanceResult([{ detailsResultList: [good, span] }, {}])).toBe('合格');
  expect(acceptanceResult([{ detailsResultList: [good] }, { detailsResultList: [bad] }])).toBe('不合格');
  expect(acceptanceResult([{ detailsResultList: [span] }])).toBe('');
  const test = { id: '1', reportFields: [{ name: 'customerName', value: '春晖' } as const, { name: 'apply', value: '室内' } as const] };
  expect(acceptanceBody(test, { apply: { value: ' ' } })).toMatchObject({ customerName: '春晖', apply: '', checkResult: 'UN_QUALIFIED' });
});

test('a sheet is inspected, then reviewed; what failed waits for a decision', async () => {
  connectStandIn([momDeliveries, momProductionLists]);
  const delivery = deliveries[1]!;
  const opened = { id: delivery.id, pointList: pointsOf(['查询', '修改']) };
  open(MomOperationDeliveryDetail, { ...opened, tabValue: 'WAIT_INSPECT' });
  await press('外观 请选择');
  await pick('合格');
  await type('厚度偏差', '0.85');
  await tap('提交');
  expect(await screen.findByText('请填写完整数据')).toBeTruthy();
  expect(screen.queryByText('保存')).toBeNull();
  await type('烧成收缩率', '7');
  // The values can be sent as soon as the server has recovered.
  const broken = jest.spyOn(momDeliveries.momProduction, 'selectCompleteDeliveryInspection').mockImplementation(() => {
    throw '服务器开小差了';
  });
  await tap('提交');
  await waitFor(() => expect(broken).toHaveBeenCalledTimes(2));
  await screen.findByText('服务器开小差了');
  broken.mockRestore();
  await tap('提交');
  await waitFor(() => expect(delivery).toMatchObject({ completeInspectionState: 'WAIT_REVIEW', checkResult: 'QUALIFIED' }));
  screen.unmount();

  // A user who may only view the sheet can't submit it.
  open(MomOperationDeliveryDetail, { ...opened, tabValue: 'WAIT_REVIEW' });
  expect(await screen.findByText('0.85')).toBeTruthy();
  expect(screen.queryByText('提交')).toBeNull();
  screen.unmount();

  open(MomOperationDeliveryDetail, { ...opened, tabValue: 'WAIT_REVIEW', name: '检阅' });
  await press('外观 请选择');
  await pick('不合格');
  await type('厚度偏差', '0.8');
  await type('烧成收缩率', '7');
  await type('检阅说明', '划痕');
  await tap('提交');
  await waitFor(() => expect(delivery).toMatchObject({ reviewResult: 'UN_QUALIFIED', unqualifiedExplain: '划痕' }));
  expect(reviews[0]).toMatchObject({ inspectionTypeEnum: 'DELIVERY_INSPECTION', sortNo: delivery.sortNo });
});

import { render, screen, waitFor } from '@testing-library/react-native';
import type { CheckItem } from '@/api/records/mom/inspections';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { askCaption } from '@/screens/mom/kit/caption';
import { inspectionRules } from '@/screens/mom/kit/inspection/inspectionRules';
import { InspectionSheet } from '@/screens/mom/kit/inspection/InspectionSheet';
import { ItemTables } from '@/screens/mom/kit/inspection/ItemTables';
import { MomQualityHeadTailInspection } from '@/screens/mom/quality/articles/articleScreens';
import { patrolResult, patrolSheet } from '@/screens/mom/quality/patrol/patrolInspection';
import { flowInspection, productInspection } from '@/screens/mom/quality/processes/bodies';
import { inspectedCard } from '@/screens/mom/quality/processes/inspectedWork';
import {
  MomQualityDiscreteProcessDetail,
  MomQualityFlowProcess,
  MomQualitySupplementProduct,
} from '@/screens/mom/quality/processes/processScreens';
import { momInspections } from '../../server/handlers/mom/inspection';
import { momProcedureReports } from '../../server/handlers/mom/procedures';
import { momProcessInspections } from '../../server/handlers/mom/processes';
import { momProductionLists } from '../../server/handlers/mom/production';
import { momSelfInspections } from '../../server/handlers/mom/selfInspections';
import { reviews } from '../../server/world/mom/review';
import { articles, isWaiting, works } from '../../server/world/mom/processes';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const looks: CheckItem = { id: '1', inspectIndicatorType: 'QUALITATIVE', inspectProject: '外观', standardValues: '合格、不合格' };
const thickness: CheckItem = {
  id: '2',
  inspectIndicatorType: 'QUANTITATIVE',
  inspectProject: '厚度',
  indicators: '0.8±0.1',
  unit: 'mm',
  inspectionRelation: 'FLOATING',
  standardValues: '0.8',
  volatility: '0.1',
};
const drying: CheckItem = {
  id: '3',
  inspectIndicatorType: 'TIME',
  inspectProject: '养护',
  indicators: '≤2',
  timeUnit: 'MINUTE',
  volatilityUnit: 'HOUR',
  inspectionRelation: 'SMALL_EQUALS',
  standardValues: '2',
};

const allTables = [momInspections, momProcedureReports, momProcessInspections, momProductionLists, momSelfInspections];
const points = pointsOf(['查询', '新增', '修改']);

afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

test('the inspector judges, each item keeps its own mark, and times go with dashes', () => {
  const sheet = new InspectionSheet(inspectionRules.product, [looks, thickness, drying]);
  sheet.choose(0, '不合格', '划痕');
  sheet.enter(1, '0.95');
  sheet.pickTime(2, false, new Date('2026-03-02T08:00:00'));
  sheet.pickTime(2, true, new Date('2026-03-02T08:00:00'));
  sheet.decide('合格');
  const body = productInspection({ id: '9' }, sheet.finish());
  expect(body.determineResult).toBe('合格');
  expect(
    body.bomProductCheckItemDtoList.map(({ indicators, inspectResult, inspectFlag }) => [indicators, inspectResult, inspectFlag]),
  ).toEqual([
    ['合格、不合格', '不合格&&划痕', 'UN_QUALIFIED'],
    ['0.8±0.1', '0.95', 'UN_QUALIFIED'],
    ['≤2', '2026-03-02 08:00 - 2026-03-02 08:00', 'QUALIFIED'],
  ]);
  const flow = flowInspection({ prodLineNodeName: '1号工位', equiNo: undefined }, sheet.finish());
  expect([flow.equiName, flow.dtos[1]!.indicators]).toEqual(['1号工位', '0.8±0.1']);
});

test('a patrol saves the readings that there are, each with its mark, whatever the inspector says of all', () => {
  const nothing = patrolSheet([thickness]);
  expect(() => nothing.finish()).toThrow('请选择/填写完整');
  const sheet = patrolSheet([{ ...thickness, inspectTimes: 'THREE' }, drying]);
  sheet.enter(0, '0.8');
  sheet.enter(2, '0.95');
  sheet.pickTime(3, false, new Date('2099-03-02T08:00:00'));
  sheet.pickTime(3, true, new Date('2099-03-02T09:59:00'));
  expect(sheet.result).toBe('不合格');
  sheet.decide('合格');
  const { inspectionResult, prodPatrolInspectionItemDtoList: entries } = patrolResult({ id: '9' }, sheet.finish());
  expect(inspectionResult).toBe('QUALIFIED');
  expect(entries.map(({ inspectionValue, selfResult, inspectionResult: own }) => [inspectionValue, selfResult, own])).toEqual([
    ['0.8', 'QUALIFIED', 'QUALIFIED'],
    ['0.95', 'UN_QUALIFIED', 'UN_QUALIFIED'],
    // Two hours must not be read as two minutes.
    ['2099/03/02 08:00 - 2099/03/02 09:59', 'QUALIFIED', 'QUALIFIED'],
  ]);
  sheet.enter(0, '0.81');
  expect(sheet.result).toBe('不合格');
});

test.each([
  ['while they are entered', jest.fn(), ['不合格', '结束时间 不合格']],
  ['afterwards', undefined, ['0.95\n不合格', '结束时间 不合格']],
])('readings outside their tolerance say so in a word, %s', (_when, onChange, words) => {
  const sheet = new InspectionSheet(inspectionRules.flow, [thickness, { ...drying, timeUnit: 'HOUR' }]);
  sheet.enter(0, '0.95');
  sheet.pickTime(1, false, new Date('2026-03-02T08:00:00'));
  sheet.pickTime(1, true, new Date('2026-03-02T10:01:00'));
  render(<ItemTables sheet={sheet} onChange={onChange} />);
  expect(screen.getAllByText(/不合格$/).map(({ props }) => props['children'])).toEqual(words);
});

test('a piece is inspected once all was found to be normal, and stands among the reviews when it is bad', async () => {
  connectStandIn(allTables);
  const first = works.find(({ way, procedure }) => way === 'discrete' && procedure.techType === 'DISPERSED')!;
  first.items.splice(0, first.items.length, looks);
  open(MomQualityDiscreteProcessDetail, { id: first.procedureAttributeId, pointList: points });
  await tap('检验');
  await press('设备防护罩是否完好 正常');
  await press('首件外观 不合格');
  await tap('确定');
  expect(screen.queryByText('定性检查项目')).toBeNull();
  await press('首件外观 合格');
  await tap('确定');
  // A second press would hit the sheet's button, which has the same place.
  expect(screen.queryByText('提交')).toBeNull();
  await press('外观 请选择');
  await tap('不合格', -1);
  await tap('提交');
  await waitFor(() => expect(isWaiting(first)).toBe(false));
  expect(reviews[0]).toMatchObject({ inspectionTypeEnum: 'DISPERSED_INSPECTION', sortNo: first.sortNo });
});

test('whoever passes a first piece is told before that a colleague has just failed it', async () => {
  connectStandIn(allTables);
  const [piece] = articles;
  piece!.items = [looks];
  open(MomQualityHeadTailInspection, { pointList: points });
  await tap('检验');
  await press('外观 请选择');
  await tap('合格', -1);
  piece!.inspectionResult = 'UN_QUALIFIED';
  await tap('提交');
  await screen.findByText('同事刚修改过此单据，再次提交可能会覆盖或重复其修改');
  expect(piece!.inspectionResult).toBe('UN_QUALIFIED');
});

test('no piece is inspected before it is known which tools there are', async () => {
  const refuse = (): never => {
    throw '工装服务繁忙';
  };
  connectStandIn([{ momTooling: { getToolingByProcess: refuse } }, ...allTables]);
  const first = works.find((work) => work.way === 'discrete' && work.procedure.techType === 'DISPERSED' && isWaiting(work))!;
  open(MomQualityDiscreteProcessDetail, { id: first.procedureAttributeId, pointList: points });
  await tap('检验');
  await screen.findByText('工装服务繁忙');
  expect(screen.queryByText('提交')).toBeNull();
});

test('the records of a supplementary product open', async () => {
  connectStandIn(allTables);
  open(MomQualitySupplementProduct, { pointList: points });
  await press('检验记录');
  await tap(/检验单号|制令单号/, -1);
  await screen.findByText('查看详细');
  await screen.findAllByText(/^定.检查项目$/);
});

test('the judgment stays chosen for the next row, and nothing else does', async () => {
  connectStandIn(allTables);
  const flows = works.filter((work) => work.way === 'flow' && isWaiting(work));
  flows.forEach(({ items }) => items.splice(0, items.length, thickness));
  open(MomQualityFlowProcess, { pointList: points });
  await tap('检验', 0);
  await press('检验判定 请选择');
  await tap('合格', -1);
  await type('厚度', '0.8');
  await tap('提交');
  await waitFor(() => expect(isWaiting(flows[0]!)).toBe(false));
  await waitFor(() => expect(screen.queryByText('定量检查项目')).toBeNull());
  await tap('检验', 0);
  expect(await screen.findByLabelText('检验判定 合格')).toBeTruthy();
  expect(screen.getByLabelText('厚度').props['value']).toBe('');
});

test('a good reading is not failed by the judgment of the last row', () => {
  const sheet = new InspectionSheet(inspectionRules.flow, [thickness], { result: '不合格' });
  sheet.enter(0, '0.8');
  expect(() => sheet.finish()).toThrow('判定结果不能为空');
  sheet.enter(0, '5');
  // It stood there only once the number was bad: the inspector hasn't read it yet.
  expect(() => sheet.finish()).toThrow('请核对检验判定');
  expect(sheet.finish().result).toBe('不合格');
});

test('a bad reading is not passed by the judgment of the last row', () => {
  const sheet = new InspectionSheet(inspectionRules.flow, [thickness], { result: '合格' });
  sheet.enter(0, '5');
  expect(() => sheet.finish()).toThrow('判定结果不能为空');
  sheet.enter(0, '0.8');
  expect(sheet.finish().result).toBe('合格');
  sheet.enter(0, '5');
  sheet.decide('合格');
  expect(sheet.finish().result).toBe('合格');
});

test('a company that calls orders otherwise reads the number of the supported one', async () => {
  const named = { ...momProductionLists, momCommon: { ...momProductionLists.momCommon, getDocumentNameAttribute: () => '生产单号' } };
  const numbers = (supportingOrderSn: string | undefined) => inspectedCard({ manufactureSn: 'ZL1', supportingOrderSn }).list[0]![0]!;
  expect(numbers('PT1')).toEqual({ label: '制令单号', value: 'ZL1' });
  connectStandIn([named]);
  appStore.getState().account.staffInfo.companyId = 'other';
  await askCaption({ check: true, rel: '' });
  expect([numbers('PT1'), numbers(undefined)]).toEqual([
    { label: '生产单号', value: 'PT1' },
    { label: '生产单号', value: 'ZL1' },
  ]);
});

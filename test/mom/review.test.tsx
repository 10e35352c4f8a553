import { screen, waitFor } from '@testing-library/react-native';
import type { AnalysedReason, Review, ReviewSource } from '@/api/records/mom/reviews';
import { Toast } from '@/core/overlay/Toast';
import { circulationOf } from '@/screens/mom/quality/review/circulation';
import { addReason, allRejected, notGood, reportApproval } from '@/screens/mom/quality/review/reasons';
import { addDecision as decide, itemsLeft, offered } from '@/screens/mom/quality/review/boxReview';
import { MomQualityDefective } from '@/screens/mom/quality/review/reviewScreens';
import { addDecision, sheetApproval } from '@/screens/mom/quality/review/sheetApproval';
import { momInspections } from '../../server/handlers/mom/inspection';
import { momReviews } from '../../server/handlers/mom/review';
import { momSelfInspections } from '../../server/handlers/mom/selfInspections';
import { collections, findBox, review as reviewEntry } from '../../server/world/mom/collection';
import { procedures } from '../../server/world/mom/production';
import { boxReview, reviews } from '../../server/world/mom/review';
import { connectStandIn, open, outcome, pointsOf, press, readRefusal, tap } from '../standIn';

afterEach(() => Toast.hide());

const rejected: Review = { id: '1', qualityRejectsQuantity: '5', unitType: 'Quantity_Unit', baseUnitName: '片' };
const weighed: Review = { ...rejected, qualityRejectsQuantity: 0.3, unitType: 'Weight_Unit' };
const reason = (rejectsReasonCode: string, quantity: string): AnalysedReason => ({ rejectsReasonCode, quantity });

test.each<[review: Review, code: string | undefined, quantity: string, expected: unknown]>([
  [rejected, 'B', '3', ['2', '3']],
  [rejected, 'B', '4', '添加的原因分析数量不能大于不合格量'],
  [rejected, 'A', '6', '添加的原因分析数量不能大于不合格量'],
  [rejected, 'A', '1', '请勿重复添加'],
  [rejected, undefined, '1', '请选择原因分析'],
  [rejected, 'B', '1.5', '数量请输入正整数'],
  [rejected, 'B', '', '数量请输入正整数'],
  [weighed, 'B', '0.1234', ['0.1', '0.1234']],
  [weighed, 'B', '0.2', ['0.1', '0.2']],
  [weighed, 'B', '0.12345', '数量请输入最多保留四位小数的正数'],
  [weighed, 'B', '0', '数量请输入最多保留四位小数的正数'],
  [{ ...rejected, qualityRejectsQuantity: undefined }, 'B', '4', ['2', '4']],
])('a reason is given for what is left of the bad pieces', (review, code, quantity, expected) => {
  const form = { rejectsReason: code ? { value: code, rejectsReasonCode: code } : undefined, quantity: { value: quantity } };
  const before = [reason('A', review === weighed ? '0.1' : '2')];
  const added = outcome(() => addReason(before, form, allRejected(review), review).map((each) => each.quantity));
  expect(added).toEqual(expected);
});

test('reasons are tested again when fewer pieces are reworked or scrapped', () => {
  const submit = (defective: string) => {
    const head = { defectiveQuantity: { value: defective }, scrapQuantity: { value: '1' } };
    return outcome(() => reportApproval(rejected, head, [reason('A', '3')], notGood(head)));
  };
  expect(submit('2')).toMatchObject({ defectiveQuantity: '2', scrapQuantity: '1' });
  expect(submit('1')).toBe('添加的原因分析数量不能大于废品量加返工量');
  expect(submit('二')).toBe('返工量请输入正整数');
});

test('pieces without numbers are decided about by their quantity, to the last one', () => {
  const review: Review = { ...weighed, inspectionTypeEnum: 'NOT_SORT_DISPERSED_INSPECTION' };
  const add = (before: ReturnType<typeof addDecision>, result: string, quantity: string) =>
    addDecision(before, { rejectsApprovalResult: { value: result }, quantity: { value: quantity } }, review);
  const bad = { id: '7', inspectFlag: 'UN_QUALIFIED', inspectResult: '1.05' } as const;
  const submit = (quantities: ReturnType<typeof addDecision>, items = new Map<object, string>([[bad, 'REWORK']])) =>
    outcome(() => sheetApproval(review, [bad], { items, quantities, remark: '', pictures: [] }));
  const part = add([], 'REWORK', '0.1');
  expect(submit(part, new Map())).toBe('请选择/填写完整');
  expect(submit([])).toBe('请添加审批意见');
  expect(submit(part)).toBe('请全部审批');
  expect(outcome(() => add(part, 'SCRAP', '-0.2'))).toBe('请填写数量');
  const all = add(part, 'REWORK', '0.2');
  expect(submit(all)).toMatchObject({
    quantityRejectsApprovalResultDtoList: [{ rejectsApprovalResult: 'REWORK', qualityRejectsQuantity: 0.3 }],
    selectRejectsApprovalItemDtoList: [{ inspectProjectId: '7', reviewValue: '1.05', rejectsApprovalResult: 'REWORK' }],
  });
});

test.each<[sortNo: string | undefined, entered: unknown, expected: unknown]>([
  ['A1,A2', [{ value: 'A1' }], '序号需全部选择'],
  ['A1,A2', [{ value: 'A2' }, { value: 'A1' }], { circulationQuantity: 2, sortNo: 'A2,A1' }],
  [undefined, '2', { circulationQuantity: '2' }],
  [undefined, '', { circulationQuantity: '' }],
  [undefined, '3', '不能大于待流转量'],
  [undefined, '-1', '数量大于零11位以下的正整数'],
  [undefined, '1.5', '数量大于零11位以下的正整数'],
])('of 2 pieces with the numbers %s, %j are passed on or refused', (sortNo, value, expected) => {
  const body = outcome(() => circulationOf({ approveQuantity: 2, unitType: 'Quantity_Unit', sortNo }, { circulationQuantity: { value } }));
  if (typeof expected === 'string') expect(body).toBe(expected);
  else expect(body).toMatchObject(expected as object);
});

const openReviews = () => {
  connectStandIn([momReviews, momInspections]);
  open(MomQualityDefective, { pointList: pointsOf(['查询']) });
};

test('where nobody knows how many pieces lie in a box, any number can be decided about', () => {
  const form = { rejectsApprovalResult: { value: 'SCRAP' }, number: { value: '3' } };
  const decided = [undefined, 2].map((collectQuantity) => outcome(() => decide([], form, { collectQuantity }, 'Quantity_Unit')));
  expect(decided).toEqual([[{ rejectsApprovalResult: 'SCRAP', approveQuantity: 3 }], '数量不能大于未审理的数量2']);
});

test('people without an id are told apart by their names', () => {
  const items = ['张三', '李四', undefined].map((collectStaffName, index) => ({ id: `${index}`, collectStaffName }));
  const labels = offered(items, 'staffName').map(({ label }) => label);
  expect(labels).toEqual(['张三', '李四', '-']);
  expect(itemsLeft(items, { staffName: offered(items, 'staffName')[1] })).toEqual([items[1]]);
  const staffName = { staffName: '李四', label: '李四', value: '李四' };
  expect(circulationOf({}, { staffName })).toMatchObject({ staffName: '李四', staffId: undefined });
});

test('what is ticked is still reviewed by itself while the list is read again after a lost answer', async () => {
  openReviews();
  await press(/^选择高温烧成/);
  await tap('审理', 1);
  await tap('审理判定');
  await tap('返工', -1);
  const { momQuality } = momReviews;
  const read = momQuality.selectRejectsApproval;
  let arrive = (): void => undefined;
  const slow = new Promise<void>((resolve) => void (arrive = resolve));
  jest.spyOn(momQuality, 'selectRejectsApproval').mockImplementation((async (asked: never) => (await slow, read(asked))) as never);
  jest.spyOn(momQuality, 'rejectCollectApproval').mockImplementationOnce((async () => {
    throw '网络连接失败，请检查网络后重试';
  }) as never);
  await tap('确定');
  await screen.findByText('没有收到服务器的回复，可能已经成功，请先核对');
  await tap('返回', -1);
  await waitFor(() => expect(screen.queryByText('审理判定')).toBeNull());
  await tap('审理', 1);
  arrive();
  await screen.findByText('审理判定');
  expect(screen.queryByText('请先选择工序名称')).toBeNull();
  await tap('返回', -1);
});

test('only what is ticked on its own card is reviewed, and its box shows the result', async () => {
  const box = collections.find(({ collectSn }) => collectSn === 'HZ2002')!;
  openReviews();
  // Ticks the second entry of the second box.
  await press(/^选择施釉/);
  await tap('审理', 0);
  await screen.findByText('周转箱编号');
  expect(screen.queryAllByText('施釉 GX-3')).toHaveLength(1);
  await tap('返回');
  // The review also opens a while after the list was read.
  const now = Date.now();
  jest.spyOn(Date, 'now').mockImplementation(() => now + 60_000);
  await tap('审理', 1);
  await tap('审理判定');
  await tap('返工', -1);
  await tap('序列号');
  await tap('全选');
  await tap('确定(3)');
  await tap('确定');
  await waitFor(() => expect(box.results).toHaveLength(1));
  expect(box.results[0]).toMatchObject({ rejectsApprovalResult: 'REWORK', approveQuantity: 3, procedureName: '施釉' });
  expect(box.items.map(({ isReviewed = false }) => isReviewed)).toEqual([false, true, false]);
});

test('what one person has made for two orders is reviewed by itself', async () => {
  const box = findBox('HZ2005');
  jest.spyOn(momReviews.momQuality, 'selectRejectsApproval').mockReturnValueOnce({ records: [boxReview(box)] } as never);
  openReviews();
  await tap('审理');
  await tap('请选择');
  await tap('5', -1);
  await tap('审理判定');
  await tap('返工', -1);
  await tap('确定');
  await waitFor(() => expect(box.results).toMatchObject([{ rejectsApprovalResult: 'REWORK', approveQuantity: 5 }]));
  expect(box.items.map(({ isReviewed = false }) => isReviewed)).toEqual([false, true]);
});

test('what is put into a box while it is reviewed is decided about as well', async () => {
  const box = findBox('HZ2003');
  jest.spyOn(momReviews.momQuality, 'selectRejectsApproval').mockReturnValueOnce({ records: [boxReview(box)] } as never);
  Object.assign(box, { containerState: undefined });
  openReviews();
  await tap('审理');
  await tap('审理判定');
  await tap('返工', -1);
  box.items[0]!.collectQuantity = 8;
  await tap('确定');
  await screen.findByText('请全部审批');
  await waitFor(() => expect(screen.getByLabelText('数量')).toHaveProp('value', '8'));
  await readRefusal();
  await tap('确定');
  await waitFor(() => expect(box.results).toMatchObject([{ rejectsApprovalResult: 'REWORK', approveQuantity: 8 }]));
});

test('once a colleague has reviewed the ticked entry, no other one of its box takes its place', async () => {
  const [, , item] = findBox('HZ2002').items;
  openReviews();
  await press(new RegExp(`^选择${item!.procedureName}`));
  reviewEntry(item!.id, [{ rejectsApprovalResult: 'REWORK', approveQuantity: 1 }]);
  await tap('审理', 1);
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(screen.queryByText('审理判定')).toBeNull();
});

test('a sheet is left with what was decided in it only when the user says so, and holds nothing of it later', async () => {
  openReviews();
  await tap('审批', 0);
  await press(/^外观 审理判定/);
  await tap('返工', -1);
  expect(await screen.findByLabelText('外观 审理判定 返工')).toBeTruthy();
  await tap('返回');
  await tap('确认');
  await waitFor(() => expect(screen.queryByText('检验单号')).toBeNull());
  await tap('审批', 0);
  expect(await screen.findByLabelText('外观 审理判定 请选择')).toBeTruthy();
});

test('a piece that fails its own inspection is put to review where the line wants that', () => {
  const report = (line: string, sortNo: string): ReviewSource | undefined => {
    const procedure = procedures.find(
      (each) => each.selfInspectionFlag && each.productionLineName === line && each.waitProductionQuantity > 0,
    )!;
    const known = reviews.length;
    const item = { inspectProject: '厚度', inspectIndicatorType: 'QUANTITATIVE', inspectResult1: '0.8', inspectResult2: '1.2' } as const;
    momSelfInspections.momProduction.reportSelfInspectionProcedure(
      {
        procedureAttributeId: procedure.procedureAttributeId,
        sortNo: [sortNo],
        qualifiedQuantity: 0,
        defectiveQuantity: 1,
        inspectionResult: 'UN_QUALIFIED',
        prodSelfInspectionDataDtoList: [{ ...item, isColorStyle2: true }],
      } as never,
      'zhoujianguo',
    );
    return reviews.length > known ? reviews[0]!.inspectionTypeEnum : undefined;
  };
  expect(report('一号线', 'P1')).toBe('DISPERSED_INSPECTION');
  expect(reviews[0]!.sheet.inspectionDetail).toMatchObject([
    { selfResult: 'QUALIFIED' },
    { inspectionValue: '1.2', selfResult: 'UN_QUALIFIED' },
  ]);
  expect(report('装配线', 'P2')).toBeUndefined();
});

import { act, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import type { InspectionItem, TestedItem } from '@/api/records/quality/inspectionItems';
import type { FormField, FormValues } from '@/components/form/formField';
import { Toast } from '@/core/overlay/Toast';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { documentsChanged } from '@/documents/changes';
import { inspectedPart } from '@/screens/vodidi/quality/entry/inspectedGoods';
import { type Inspection, InspectionDialog } from '@/screens/vodidi/quality/entry/InspectionDialog';
import {
  InspectionDraft,
  type InspectionRules,
  inspectionRules,
  type InspectionStart,
} from '@/screens/vodidi/quality/entry/InspectionDraft';
import { arranged } from '@/screens/vodidi/quality/entry/standardItems';
import { breaksStandard } from '@/vocabulary/standards';
import { readRefusal, tap, type } from '../standIn';

const size = (project: string, more: InspectionItem = {}): InspectionItem => ({
  targetType: '定量',
  sizeType: 'DIMENSIONAL',
  project,
  target: '10±0.5',
  symbol: '±',
  standardValue: 10,
  floatValue: 0.5,
  ...more,
});
const weight = (more: InspectionItem = {}): InspectionItem => size('重量', { sizeType: 'NON_DIMENSIONAL', ...more });
const looks = (more: InspectionItem = {}): InspectionItem => ({
  targetType: '定性',
  project: '外观',
  target: '无划痕',
  targetList: ['合格', '轻微划痕、可接收', '不合格'],
  ...more,
});

const unreadable = '请输入检验结果或输入检验结果格式不规范';
const begin = (items: InspectionItem[], rules: InspectionRules = inspectionRules.goods, more: Partial<InspectionStart> = {}) =>
  new InspectionDraft(rules, { items, ...more });
const measure = (draft: InspectionDraft, ...readings: string[]): void =>
  readings.forEach((reading) => {
    draft.enter('measured', 0, reading);
    draft.add('measured');
  });

afterEach(() => Toast.hide());

test.each([
  ['±', 10, 0.5, ['9.5', '10.5'], ['9.49', '10.6']],
  // Calculated with binary fractions, these limits would be refused.
  ['±', 0.8, '0.1', ['0.7', '0.9'], ['0.6999']],
  ['=', '3.30', undefined, ['3.3'], ['3.31']],
  ['>', 2, undefined, ['2.1'], ['2']],
  ['<', 2, undefined, ['1.9'], ['2']],
  ['≥', 2, undefined, ['2'], ['1.9999']],
  ['≤', 2, undefined, ['2'], ['2.0001']],
  ['约', 2, undefined, ['99'], []],
])('a reading is compared with the standard: %s %s %s', (symbol, standardValue, floatValue, good, bad) => {
  const breaks = (reading: string): boolean => breaksStandard(reading, { symbol, standardValue, floatValue });
  expect(good.filter(breaks)).toEqual([]);
  expect(bad.filter(breaks)).toEqual(bad);
});

test('dimensions stand together, under one name and one number', () => {
  const name = (...items: InspectionItem[]) =>
    arranged(items, '  ').measured.map(({ number, project, target }) => [number, project, target].join('|'));
  expect(name(size('长'), weight(), size('宽'))).toEqual(['001|尺寸|长  10±0.5', '||宽  10±0.5', '002|重量|10±0.5']);
  expect(name(weight(), size('长'), size('宽'), weight({ sizeType: undefined }))).toEqual([
    '001|重量|10±0.5',
    '002|尺寸|长  10±0.5',
    '||宽  10±0.5',
  ]);
});

test('averages are built on the rounded ones before them', () => {
  const draft = begin([weight()], inspectionRules.sample);
  const averages = ['1', '2', '2'].map((reading) => {
    measure(draft, reading);
    return draft.tables.measured[0]!.average;
  });
  expect(averages).toEqual([1, 1.5, 1.6667]);
});

test('readings propose a judgment, and an item stays marked', () => {
  const draft = begin([weight(), looks()], inspectionRules.purchase);
  measure(draft, '10');
  expect(draft.judgment).toBe('QUALIFIED');
  measure(draft, '11');
  expect(draft.judgment).toBe('FAIlLED');
  draft.decide('QUALIFIED');
  measure(draft, '10');
  // No new fault was found, so the inspector's judgment stays.
  expect([draft.judgment, draft.tables.measured[0]!.isBad]).toEqual(['QUALIFIED', true]);
  draft.add('chosen');
  expect(draft.judgment).toBe('FAIlLED');
  draft.reset('measured');
  draft.enter('chosen', 0, '轻微划痕、可接收');
  draft.add('chosen');
  expect([draft.judgment, draft.tables.chosen[0]!.isBad]).toEqual(['FAIlLED', false]);
  measure(draft, '10');
  expect(draft.judgment).toBe('QUALIFIED');
});

test.each(['', '-1', '1.23456', '1e2', '1,2'])('the reading "%s" is refused', (reading) => {
  const draft = begin([weight()]);
  draft.enter('measured', 0, reading);
  expect(() => draft.add('measured')).toThrow(unreadable);
  expect(draft.tables.measured[0]).toMatchObject({ entry: reading, readings: [] });
});

test('what was entered and not added counts, but nobody sends another judgment than they have read', () => {
  const draft = begin([weight(), looks()]);
  measure(draft, '10');
  draft.enter('measured', 0, '12');
  expect(() => draft.finish()).toThrow('检验结果不合格');
  const { judgment, readings } = draft.finish();
  expect([judgment, readings.map(({ result }) => result)]).toEqual(['WASTE', ['10', '12', '合格']]);

  // A typing error can be corrected in its own field.
  expect([draft.judgment, draft.tables.measured[0]]).toMatchObject(['WASTE', { entry: '12', readings: ['10'], isBad: true }]);
  draft.enter('measured', 0, '10.2');
  expect(() => draft.finish()).toThrow('检验结果合格');
  expect(draft.finish()).toMatchObject({ judgment: 'QUALIFIED', readings: [{ result: '10' }, { result: '10.2', avgResult: 10.1 }, {}] });

  const decided = begin([weight(), looks()]);
  decided.enter('measured', 0, '12');
  decided.decide('QUALIFIED');
  expect(() => decided.finish()).toThrow('检验结果不合格');
  expect([decided.judgment, decided.tables.measured[0]!.isBad]).toEqual(['WASTE', true]);
  // An inspector who has seen the marked readings may still accept the goods.
  decided.decide('QUALIFIED');
  expect(decided.finish().judgment).toBe('QUALIFIED');
  decided.add('measured');
  decided.decide('QUALIFIED');
  expect(decided.finish().judgment).toBe('QUALIFIED');

  const begunAnew = begin([weight()]);
  measure(begunAnew, '12');
  begunAnew.reset('measured');
  begunAnew.enter('measured', 0, '10');
  expect(() => begunAnew.finish()).toThrow('检验结果合格');

  // Good readings don't accept goods that the inspector has refused, before or after typing them.
  const refused = begin([weight(), looks()]);
  refused.enter('measured', 0, '10');
  refused.decide('WASTE');
  measure(refused, '10.1');
  refused.enter('measured', 0, '10.2');
  expect(refused.finish().judgment).toBe('WASTE');
});

test('of first articles every item is read once and judged at once', () => {
  const { article } = inspectionRules;
  const draft = begin([size('长'), looks(), looks({ project: '颜色' })], article);
  draft.enter('chosen', 0, '合格');
  draft.enter('measured', 0, '10');
  expect(() => draft.finish()).toThrow(unreadable);
  draft.enter('chosen', 1, '轻微划痕、可接收');
  expect(draft.judgment).toBe('WASTE');
  draft.enter('chosen', 1, '合格');
  expect(draft.judgment).toBe('QUALIFIED');
  draft.enter('measured', 0, '11');
  // The first press is refused, since the inspector hasn't seen the new judgment yet.
  expect(() => draft.finish()).toThrow('检验结果不合格，请核对检验判定后再确认');
  expect(draft.finish()).toMatchObject({ judgment: 'WASTE', readings: [{ project: '长', target: '10±0.5', result: '11' }, {}, {}] });

  // A standard may have only one kind of items.
  const measured = begin([weight()], article);
  measured.enter('measured', 0, '10');
  expect(measured.finish().readings).toHaveLength(1);
});

describe('a document that was filled in before', () => {
  const tested = (item: InspectionItem, ...results: string[]): TestedItem => ({
    targetType: item.targetType,
    sizeType: item.sizeType,
    project: item.project,
    target: item.target,
    avgResult: 5,
    purchaseTestedItemBOList: results.map((result) => ({ result })),
  });
  const resume = (items: InspectionItem[], earlier: TestedItem[]) =>
    begin(items, inspectionRules.document, { earlier, isCounted: true, judgment: '合格' });

  test('goes on from its readings, also of items with one name', () => {
    const [first, second] = [weight({ target: '毛重' }), weight({ target: '净重' })];
    const draft = resume([second, first, looks()], [tested(first, '6', '4'), tested(second, '3', '7'), tested(looks(), 'a、b', '合格')]);
    expect(draft.finish(2).readings.map(({ target, result }) => `${target} ${result}`)).toEqual([
      '净重 3',
      '净重 7',
      '毛重 6',
      '毛重 4',
      '无划痕 a、b',
      '无划痕 合格',
    ]);
  });

  test.each<[string, InspectionItem[], TestedItem[], string?]>([
    ['nothing', [weight()], [], '请完善定量检验结果详情'],
    ['too much', [weight()], [tested(weight(), '1', '2', '3')], '定量检验次数必须和填写的次数保持一致'],
    // Every row is checked, not only the first.
    ['an item that is new', [weight(), size('长')], [tested(weight(), '1', '2')], '定量检验次数必须和填写的次数保持一致'],
    ['no choices', [weight(), looks()], [tested(weight(), '1', '2')], '请完善定性检验结果详情'],
    ['something typed', [weight()], [tested(weight(), '1', '2')], '定量检验次数必须和填写的次数保持一致'],
  ])('is refused with %s', (what, items, earlier, refusal) => {
    const draft = resume(items, earlier);
    if (what === 'something typed') draft.enter('measured', 0, '3');
    expect(() => draft.finish(2)).toThrow(refusal);
  });
});

test('nobody is held up by a quantity that the document has settled', () => {
  const waiting = 1.5;
  expect(inspectedPart({ waiting, settled: 2 }, {})).toMatchObject({ quantity: 2 });
  expect(() => inspectedPart({ waiting }, { testNum: { value: '2' } })).toThrow('检验量不能大于待检验量');
});

describe('the dialog', () => {
  const sent = jest.fn<void, [Inspection]>();
  beforeEach(() => sent.mockClear());
  const show = (props: Partial<React.ComponentProps<typeof InspectionDialog>>) =>
    render(
      <>
        <InspectionDialog rules={inspectionRules.goods} onSubmit={sent} close={jest.fn()} {...props} />
        <OverlayHost />
      </>,
    );
  test('takes readings with their quantity, and no more than waits', async () => {
    show({ given: { items: [weight()], goods: { waiting: 5, unitType: 'Quantity_Unit', unitName: '只', batchNo: 'B1' } } });
    await type('重量 10±0.5', '10');
    await type('检验量', '6');
    await tap('确定');
    expect(sent).not.toHaveBeenCalled();
    await type('检验量', '5');
    await tap('确定');
    expect(sent).toHaveBeenCalledWith(expect.objectContaining({ judgment: 'QUALIFIED', quantity: 5, batchNo: 'B1' }));
  });

  test('shows what follows from a reading that was put right before it is sent', async () => {
    show({ given: { items: [weight()] } });
    await type('重量 10±0.5', '100');
    await tap('确定');
    // The reading says so, and the judgment.
    await waitFor(() => expect(screen.getAllByText('不合格')).toHaveLength(2));
    await readRefusal();
    await type('重量 10±0.5', '10');
    await tap('确定');
    await screen.findByText('合格');
    expect(sent).not.toHaveBeenCalled();
    await readRefusal();
    await tap('确定');
    expect(sent.mock.lastCall).toMatchObject([{ judgment: 'QUALIFIED' }]);
  });

  test('says how much is left after a refusal, and keeps the readings', async () => {
    const goods = { waiting: 270, readWaiting: async () => 265, unitType: 'Quantity_Unit' };
    show({ given: { items: [weight()], goods }, onSubmit: () => documentsChanged() });
    await type('重量 10±0.5', '10');
    await type('检验量', '270');
    await tap('确定');
    await screen.findByDisplayValue('265');
    await tap('确定');
    await screen.findByText('检验量不能大于待检验量');
    expect(screen.getByDisplayValue('10')).toBeTruthy();
  });

  test('lets no late answer say how much is left of other goods', async () => {
    let answer = (_left: number): void => {};
    const readWaiting = () => new Promise<number>((resolve) => (answer = resolve));
    const items = [270, 80].map((value) => ({ label: `瓷砖${value}`, value }));
    const find = async ({ goods }: FormValues) => ({ items: [weight()], goods: { waiting: goods?.value, readWaiting } });
    const rows: FormField[] = [{ type: 'picker', title: '商品', name: 'goods', attr: { items } }];
    show({ choice: { rows, find }, onSubmit: () => documentsChanged() });
    await tap(/^商品/);
    await tap('瓷砖270');
    await type('重量 10±0.5', '10');
    await type('检验量', '270');
    await tap('确定');
    await tap(/^商品/);
    await tap('瓷砖80');
    await screen.findByDisplayValue('80');
    await act(async () => answer(265));
    expect(screen.getByLabelText('待检验量').props.value).toBe('80');
  });

  test('takes as many readings as the inspector says that there are samples', async () => {
    const earlier = [{ ...weight(), purchaseTestedItemBOList: [{ result: '10' }] }];
    const goods = { waiting: 5, unitType: 'Quantity_Unit' };
    show({ rules: inspectionRules.document, given: { items: [weight()], earlier, judgment: '合格', isCounted: true, goods } });
    await type('检验量', '2');
    await tap('确定');
    await screen.findByText('定量检验次数必须和填写的次数保持一致');
    await type('检验量', '1');
    await tap('确定');
    expect(sent.mock.lastCall).toMatchObject([{ quantity: 1, readings: [{ result: '10' }] }]);
  });

  test('looks again for a standard that could not be read', async () => {
    const goods = { label: '瓷砖', value: 1 };
    const find = jest
      .fn()
      .mockRejectedValueOnce('网络异常')
      .mockResolvedValue({ items: [weight()] });
    show({ choice: { rows: [{ type: 'picker', title: '商品', name: 'goods', required: true, attr: { items: [goods] } }], find } });
    await tap(/^商品/);
    await tap('瓷砖');
    await screen.findByText('网络异常');
    await tap('确定');
    await screen.findByText('定量检验');
  });

  test('does not forget readings by a press on the way back', async () => {
    const close = jest.fn();
    show({ given: { items: [weight()] }, close });
    await type('重量 10±0.5', '10');
    await tap('返回');
    expect(close).not.toHaveBeenCalled();
    await tap('确认');
    expect(close).toHaveBeenCalled();
  });
});

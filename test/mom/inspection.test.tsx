import { act, render, screen } from '@testing-library/react-native';
import React from 'react';
import type { CheckItem, Relation } from '@/api/records/mom/inspections';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import { discreteInspection } from '@/screens/mom/kit/inspection/discreteProcessTest';
import { inspectionRules } from '@/screens/mom/kit/inspection/inspectionRules';
import { InspectionSheet, type InspectionRules } from '@/screens/mom/kit/inspection/InspectionSheet';
import { answersOf, getInspectFlag, getTimeFlag, shownAnswer, spanOf } from '@/screens/mom/kit/inspection/judging';
import { pathsIn } from '@/screens/mom/kit/inspection/records';
import { getTimeInspect } from '@/screens/mom/kit/inspection/standards';
import { numberedItems, numberedReading } from '@/screens/mom/kit/inspection/numbered';
import { TestModal } from '@/screens/mom/kit/inspection/TestModal';
import { piecesOf } from '@/screens/mom/kit/inspection/toolings';
import { reworkSheet } from '@/screens/mom/operations/rework/reworkTest';
import { inspectionOf } from '@/screens/mom/reporting/procedures/steps/selfInspection';
import { closeKeyboard, outcome, press, tap, type } from '../standIn';

const number = (inspectionRelation: Relation, standardValues: string, more: CheckItem = {}): CheckItem => ({
  id: '1',
  inspectIndicatorType: 'QUANTITATIVE',
  inspectProject: '厚度',
  inspectionRelation,
  standardValues,
  ...more,
});
const looks = (more: CheckItem = {}): CheckItem => ({
  id: '2',
  inspectIndicatorType: 'QUALITATIVE',
  inspectProject: '外观',
  standardValues: '合格、不合格、不涉及',
  ...more,
});
const span = (more: CheckItem = {}): CheckItem => ({
  id: '3',
  inspectIndicatorType: 'TIME',
  inspectProject: '干燥',
  inspectionRelation: 'FLOATING',
  standardValues: '30',
  volatility: '10',
  timeUnit: 'MINUTE',
  ...more,
});
const lasting = (minutes: number): string =>
  `2026/03/02 08:00 - 2026/03/02 ${String(8 + Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`;

afterEach(() => Toast.hide());

test.each<[Relation, string, string, good: string[], bad: string[]]>([
  // Calculated with binary fractions, these limits would be refused.
  ['FLOATING', '0.8', '0.1', ['0.7', '0.9'], ['0.6999', '-0.8']],
  ['LARGER', '10', '', ['10.0001'], ['10']],
  ['EQUALS', '-3.0', '', ['-3'], ['3']],
  ['NONE', '', '', ['-99'], []],
])('a number is judged by its standard: %s %s±%s', (relation, standardValues, volatility, good, bad) => {
  const flags = (values: string[]) => values.map((value) => getInspectFlag(number(relation, standardValues, { volatility }), value));
  expect(flags(good)).toEqual(good.map(() => 'QUALIFIED'));
  expect(flags(bad)).toEqual(bad.map(() => 'UN_QUALIFIED'));
});

test('a span is judged in its unit, whose hours are counted by minutes', () => {
  const flag = (minutes: number, more?: CheckItem, floating?: 'upTo') => getTimeFlag(span(more), lasting(minutes), floating);
  expect([29, 30, 40, 41].map((minutes) => flag(minutes))).toEqual(['UN_QUALIFIED', 'QUALIFIED', 'QUALIFIED', 'UN_QUALIFIED']);
  const upTo = { standardValues: '30', volatility: '60', volatilityUnit: 'MINUTE', timeUnit: undefined };
  expect([29, 60, 61].map((minutes) => flag(minutes, upTo, 'upTo'))).toEqual(['UN_QUALIFIED', 'QUALIFIED', 'UN_QUALIFIED']);
  const hours = { inspectionRelation: 'SMALL_EQUALS', standardValues: '1', timeUnit: 'HOUR' } as const;
  expect([60, 119].map((minutes) => flag(minutes, hours))).toEqual(['QUALIFIED', 'UN_QUALIFIED']);
  expect(getTimeFlag(span(), '2026/03/02 08:00 - ')).toBe('');
  expect([getTimeInspect(span()), getTimeInspect(span(hours))]).toEqual(['30+10分钟', '≤1小时']);
  const stored = ['30+10', '30分钟~40分钟'].map((indicators) => inspectionRules.record.standard(span({ indicators })));
  expect(stored).toEqual(['30+10分钟', '30分钟~40分钟']);
});

test('a start and an end are found in whatever a server has stored', () => {
  expect(spanOf('2026-03-02 08:00 - 2026-03-02 09:30')).toEqual(['2026/03/02 08:00', '2026/03/02 09:30']);
  expect(spanOf('2026/03/02 08:00-2026/03/02 09:30')).toEqual(['2026/03/02 08:00', '2026/03/02 09:30']);
  expect(spanOf('2026/03/02 08:00')).toEqual(['2026/03/02 08:00', '']);
  expect(spanOf(' - 2026/03/02 09:30')).toEqual(['', '2026/03/02 09:30']);
});

test('an answer offers its details, unless the item is answered without', () => {
  const item = looks({ detailedIndicatorListUnQualified: ['划痕', '', null] });
  const details = (each: CheckItem) => answersOf(each).map(({ children }) => children?.map(({ value }) => value));
  expect(details(item)).toEqual([undefined, ['划痕'], undefined]);
  expect(details({ ...item, detailedIndicatorFalg: 'YES' })).toEqual([undefined, undefined, undefined]);
});

test.each<[keyof typeof inspectionRules, typed: string, stands: string, told: string | undefined]>([
  ['rework', '1.23456', '0.8', '保留四位小数的浮点型'],
  ['rework', '-', '0.8', '保留四位小数的浮点型'],
  ['discrete', '1.23456', '', '保留四位小数的浮点型'],
  ['product', 'abc', '', '最多保留4位小数'],
  ['reporting', '1.23456', '1.23456', undefined],
  ['reporting', '1.2345678', '1.2345678', '定量指标最多保留6位小数'],
  ['article', '1.23456', '1.23456', '最多保留4位小数'],
  ['delivery', '-3.5', '-3.5', undefined],
])('%s: of the number %s stands "%s"', (rules, typed, stands, told) => {
  const sheet = new InspectionSheet(inspectionRules[rules], [number('FLOATING', '0.5', { volatility: '0.1' })]);
  sheet.enter(0, '0.8');
  expect(sheet.enter(0, typed)).toBe(told);
  const [reading] = sheet.readings;
  // The kept value is judged, and none of these is good.
  expect([reading!.value, reading!.flag]).toEqual([stands, stands && 'UN_QUALIFIED']);
});

test('times begin now, lie in their order, or are free', () => {
  const at = (time: string) => new Date(`2026-03-02T${time}:00`);
  const pick = (rules: InspectionRules, start: string | undefined, end: string) => {
    const sheet = new InspectionSheet(rules, [span()]);
    if (start) sheet.pickTime(0, false, at(start));
    return outcome(() => {
      sheet.pickTime(0, true, at(end), at('08:00'));
      return spanOf(sheet.readings[0]!.value).map((time) => time.slice(11));
    });
  };
  const refused = '结束时间应晚于开始时间';
  const { discrete, product, article } = inspectionRules;
  expect(pick(discrete, undefined, '08:35')).toEqual(['08:00', '08:35']);
  expect(pick(product, undefined, '08:35')).toEqual(['', '08:35']);
  expect([discrete, product, article].map((rules) => pick(rules, '08:00', '08:00'))).toEqual([
    refused,
    ['08:00', '08:00'],
    ['08:00', '08:00'],
  ]);
  expect([product, article].map((rules) => pick(rules, '08:00', '07:59'))).toEqual([refused, ['08:00', '07:59']]);
});

test('what was chosen by mistake can be taken back', () => {
  const sheet = new InspectionSheet(inspectionRules.reporting, [looks(), span()]);
  sheet.choose(0, '不合格');
  sheet.pickTime(1, false, new Date('2026-03-02T08:00:00'));
  sheet.pickTime(1, true, new Date('2026-03-02T07:00:00'));
  sheet.clear(0);
  sheet.clear(1, true);
  expect(sheet.readings.map(({ value, flag }) => [value, flag])).toEqual([
    ['', ''],
    ['2026/03/02 08:00 - ', ''],
  ]);
  sheet.clear(1);
  expect(sheet.readings[1]!.value).toBe('');
});

test('an item takes as many readings as it says, and the lubricants are named', () => {
  const both = number('NONE', '', { inspectProject: '润滑（Aero shell22、二硫化钼）', inspectTimes: 'TWO', inspectDescription: '用量' });
  const captions = (rules: InspectionRules, more?: CheckItem, rows = 1) =>
    new InspectionSheet(rules, Array<CheckItem>(rows).fill({ ...both, ...more })).tables.measured.map(({ readings }) =>
      readings.map(({ caption }) => caption),
    );
  const { reporting, rework, article, record, delivery } = inspectionRules;
  expect(captions(reporting)).toEqual([['Aero shell22', '二硫化钼']]);
  expect(captions(reporting, { inspectTimes: 'THREE' })).toEqual([['用量', '用量', '用量']]);
  expect(captions(article, { inspectTimes: 'FIVE' })).toEqual([['用量']]);
  expect(captions(rework, { selfInspectionJudgment: '3' })).toEqual([['Aero shell22']]);
  // A stored record has a row for each reading, and so have goods that are handed over.
  expect(captions(record, {}, 2)).toEqual([['Aero shell22', '二硫化钼']]);
  const row = { completeInspectionDetailsId: 'C1', inspectTimes: undefined };
  expect(captions(delivery, row, 2)).toEqual([['Aero shell22', '二硫化钼']]);
  expect(captions(record)).toEqual([['用量']]);
});

test('the n-th reading gets back what was saved in its place, or the n-th one of its item', () => {
  const item = number('SMALL', '5', { inspectTimes: 'THREE', inspectionDetailId: 'D1' });
  const readings = (more: CheckItem): CheckItem[] => ['1', '', '9'].map((inspectionValue) => ({ ...more, inspectionValue }));
  const saved = [[looks({ inspectionDetailId: 'D2' }), ...readings({ id: 'other', inspectionDetailId: 'D1' })], readings({ id: item.id })];
  for (const each of saved)
    expect(reworkSheet([item], each).readings.map(({ value, flag }) => [value, flag])).toEqual([
      ['1', 'QUALIFIED'],
      ['', ''],
      ['9', 'UN_QUALIFIED'],
    ]);
});

test('measured items without an id are told apart by their place', () => {
  const items = [number('SMALL', '5', { id: undefined }), number('SMALL', '8', { id: undefined, inspectTimes: 'TWO' })];
  const sheet = new InspectionSheet(inspectionRules.reporting, items);
  ['1', '2', '3'].forEach((text, place) => sheet.enter(place, text));
  const again = new InspectionSheet(inspectionRules.reporting, numberedItems(sheet), { given: numberedReading });
  expect(again.readings.map(({ value }) => value)).toEqual(['1', '2', '3']);
});

test('a verdict in the place of an answer reads like one', () =>
  expect(['QUALIFIED', 'UN_QUALIFIED&&划痕', '不涉及', undefined].map(shownAnswer)).toEqual(['合格', '不合格/划痕', '不涉及', '']));

test.each([
  ['a.png#b.png', ['a.png', 'b.png']],
  [['a.png', null], ['a.png']],
  ['mom/2#窑.png#mom/b.png', ['mom/2#窑.png', 'mom/b.png']],
  [['mom/2#窑.png'], ['mom/2#窑.png']],
  ['', []],
  [undefined, []],
])('the pictures of %j are found, whether they come as a list or joined', (stored, paths) => expect(pathsIn(stored)).toEqual(paths));

test('what was measured may be stored as a number', () => {
  const given = () => ({ value: 0 });
  const { readings } = new InspectionSheet(inspectionRules.record, [number('SMALL', '5')], { given });
  expect(readings).toMatchObject([{ value: '0', flag: 'QUALIFIED' }]);
});

test('what the maker has measured is no reading of the inspector', () => {
  const sheet = new InspectionSheet(inspectionRules.discrete, [number('SMALL', '5', { selfInspectionJudgment: '4' })]);
  expect([sheet.result, outcome(() => sheet.finish())]).toEqual(['', '请选择/填写完整']);
});

test('a record shows the readings of an item together, with its own standard', () => {
  const thickness = (standard: string) => number('FLOATING', standard, { inspectProject: '厚度', volatility: '0.1' });
  const drying = span({ indicators: '合格', inspectionRelation: 'SMALL_EQUALS', standardValues: '2', timeUnit: 'HOUR' });
  const items = [thickness('0.8'), thickness('0.8'), thickness('1.2'), drying].map((item, index) => ({ ...item, id: `${index}` }));
  const { tables, rules } = new InspectionSheet(inspectionRules.record, items);
  const shown = [...tables.measured, ...tables.spans].map(({ item, readings }) => [rules.standard(item), readings.length]);
  expect(shown).toEqual([
    ['0.8±0.1', 2],
    ['1.2±0.1', 1],
    ['≤2小时', 1],
  ]);
});

test('what is missing keeps an inspection from being judged or sent, or does not count', () => {
  const items = [number('SMALL', '5', { inspectTimes: 'TWO' }), looks()];
  const sheet = (rules: InspectionRules) => {
    const begun = new InspectionSheet(rules, items);
    const before = begun.result;
    begun.enter(0, '4');
    begun.choose(2, '合格');
    return [before, begun.result, outcome(() => begun.finish().readings.length)];
  };
  const { discrete, delivery, reporting, patrol } = inspectionRules;
  expect(sheet(discrete)).toEqual(['', '', '请选择/填写完整']);
  expect(sheet(delivery)).toEqual(['', '', '请填写完整数据']);
  expect(sheet(reporting)).toEqual(['合格', '合格', '请选择/填写完整']);
  expect(sheet(patrol)).toEqual(['合格', '合格', 2]);
  const measured = (typed: string) => {
    const one = new InspectionSheet(reporting, [number('SMALL', '5')]);
    one.enter(0, typed);
    return outcome(() => one.finish().readings.length);
  };
  expect([measured('0.8000001'), measured('-')]).toEqual([1, '定量指标最多保留6位小数']);
  expect(outcome(() => new InspectionSheet(discrete, []).finish())).toBe('请先设置检验指标');
  expect(outcome(() => new InspectionSheet(inspectionRules.flow, items).finish())).toBe('判定结果不能为空');
});

test('nobody sends a failure before they have read it, unless they have judged themselves or the piece had failed before', () => {
  const typed = (rules: InspectionRules, judged?: '合格' | '不合格') => {
    const sheet = new InspectionSheet(rules, [number('SMALL', '5')]);
    sheet.enter(0, '50');
    if (judged) sheet.decide(judged);
    return [1, 2].map(() => outcome(() => sheet.finish().result));
  };
  expect(typed(inspectionRules.reporting)).toEqual(['检验结果不合格，请核对检验判定后再确认', '不合格']);
  expect(typed(inspectionRules.patrol, '合格')).toEqual(['合格', '合格']);
  const sheet = new InspectionSheet(inspectionRules.reporting, [number('SMALL', '5'), number('SMALL', '6')], {
    given: (_item, nth) => ({ value: nth ? '' : '50' }),
  });
  sheet.enter(1, '60');
  expect(sheet.finish().result).toBe('不合格');
});

test('an inspected piece goes out with the tools that were used, and a remark that fits', () => {
  const item = number('SMALL', '5', { selfInspectionJudgment: '6', selfResult: 'UN_QUALIFIED' });
  const sheet = new InspectionSheet(inspectionRules.discrete, [item], { given: () => ({ value: '7' }) });
  const found = { ...sheet.finish(), isUnfinished: false };
  const toolings = piecesOf([
    { toolingName: '模具', toolingNoList: ['1', '2'] },
    { toolingName: '夹具', toolingNoList: ['3'] },
    { toolingName: '油' },
  ]);
  const send = (remark: string) =>
    discreteInspection({ id: '9' }, { ...found, values: { toolings, approvalInstructions: { value: remark } } });
  expect(send('长'.repeat(200))).toMatchObject({
    id: '9',
    inspectionResult: 'UN_QUALIFIED',
    toolingInfos: [{ toolingName: '夹具', toolingNo: '3' }],
    qualDiscreteProcInspectionDetailDtos: [
      { techSemiInspectId: '1', inspectionValue: '6', inspectResult: '7', inspectFlag: 'UN_QUALIFIED' },
    ],
  });
  expect(outcome(() => send('长'.repeat(201)))).toBe('审批说明不能大于200字');
});

test('a piece is reported with its own batch, by what was found', () => {
  const row = { selfInspectionFlag: true, sortNo: ['P1&&B1', 'P2&&B2'], waitProductionQuantity: 2 };
  const report = (result: '合格' | '不合格') =>
    inspectionOf(row, 'P2', new InspectionSheet(inspectionRules.reporting, []), { result, values: {} });
  expect(report('合格')).toMatchObject({ batchNo: 'B2', sortNoList: ['P2'], qualifiedQuantity: 1, defectiveQuantity: 0 });
  expect(report('不合格')).toMatchObject({ qualifiedQuantity: 0, defectiveQuantity: 1, inspectionResult: 'UN_QUALIFIED' });
});

test('an overruled judgment stands until the next reading, and what was refused stays so', () => {
  const sheet = new InspectionSheet(inspectionRules.patrol, [number('SMALL', '5')]);
  sheet.enter(0, '6');
  sheet.decide('合格');
  expect(sheet.result).toBe('合格');
  sheet.enter(0, '7');
  expect(sheet.result).toBe('不合格');
  sheet.decide('不合格');
  sheet.enter(0, '4');
  expect(sheet.result).toBe('不合格');
  sheet.decide('合格');
  expect(sheet.result).toBe('合格');
});

test('readings are entered one after the other, and a refused one stands there until it is corrected', async () => {
  const onSubmit = jest.fn();
  const items = [looks({ detailedIndicatorListUnQualified: ['划痕'] }), number('SMALL', '5')];
  render(
    <>
      <TestModal
        title="返工"
        sheet={new InspectionSheet(inspectionRules.rework, items)}
        canSave
        above={[{ type: 'input', title: '型号', name: 'modelName' }]}
        below={[{ type: 'input', title: '说明', name: 'remark' }]}
        values={{ modelName: 'A', remark: 'B' }}
        onSubmit={onSubmit}
        close={jest.fn()}
      />
      <OverlayHost />
    </>,
  );
  await type('型号', 'A2');
  await tap('提交');
  expect(await screen.findByText('请选择/填写完整')).toBeTruthy();
  await press('外观 请选择');
  await tap('不合格', -1);
  await tap('划痕');
  await type('厚度', '4.5');
  closeKeyboard();
  await type('厚度', '4.56789');
  await tap('提交');
  expect(await screen.findByText('保留四位小数的浮点型')).toBeTruthy();
  expect(onSubmit).not.toHaveBeenCalled();
  act(() => Toast.hide());
  await tap('提交');
  expect(await screen.findByText('保留四位小数的浮点型')).toBeTruthy();
  expect(onSubmit).not.toHaveBeenCalled();
  await type('厚度', '4.5');
  await tap('提交');
  const [{ result, readings, values }] = onSubmit.mock.calls[0];
  expect([values.modelName.value, values.remark.value]).toEqual(['A2', 'B']);
  expect([result, ...readings.map(({ value }: { value: string }) => value)]).toEqual(['不合格', '不合格&&划痕', '4.5']);
  expect(screen.queryByText('保存')).toBeNull();
});

import {
  fromValue,
  isFilled,
  lengthMessage,
  missingMessage,
  namedChoice,
  numberMessage,
  sentValue,
  toEntry,
  unknownMessage,
} from '@/components/form/entries';
import { textSeen } from '@/components/base/Input';
import type { DateRange, FieldType, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { searchParams } from '@/components/list/searchParams';
import { pagePermissions } from '@/components/page/granted';
import { type BusinessFlags, getBtnBusAuth, withRel } from '@/components/page/permissions';
import { appStore } from '@/core/store/appStore';

test.each([
  ["a number from a phone's contacts", '\u202d138 0013 8000\u202c', 'phone-pad', '13800138000'],
  ['a mobile number with its country', '+86 13800138000', 'phone-pad', '13800138000'],
  ['a landline', ' 0571-88886666', 'phone-pad', '0571-88886666'],
  ['a quantity', '12.5 ', 'decimal-pad', '12.5'],
  ['the beginning of a bank account', '8610 0123 4567 8', 'number-pad', '8610012345678'],
  ['a name', '王 芳\ufeff 👨\u200d🔧', undefined, '王 芳 👨\u200d🔧'],
] as const)('%s is taken as it is seen when it was copied', (_what, copied, keyboardType, seen) =>
  expect(textSeen(copied, keyboardType)).toBe(seen),
);

const field = (type: FieldType, more: Partial<FormField> = {}): FormField => ({ type, title: '日期', name: 'date', ...more });
const node = (value: string, label: string) => ({ value, label, children: [{ value: 'x', label: 'x' }] });

test.each<[string, FormField, unknown, object]>([
  ['a text', field('input'), '12', { label: '12', value: '12' }],
  ['a choice', field('picker'), { label: '甲', value: 1, code: 'A' }, { label: '甲', value: 1, code: 'A' }],
  ['all', field('select'), { label: '全部', value: '' }, {}],
  ['all, where it is a record like others', field('customSelect'), { label: '全部', value: '' }, { label: '全部', value: '' }],
  [
    'several records that may be added to',
    field('customSelect', { attr: { multiple: true } }),
    [
      { label: '甲', value: 1, code: 'A' },
      { label: '乙', value: 2 },
    ],
    { label: '甲 / 乙', value: [{ label: '甲', value: 1, code: 'A' }, { value: 2 }] },
  ],
  [
    'a path, without what lies below it',
    field('cascader'),
    [node('1', '箱'), node('2', '托')],
    {
      label: '箱 / 托',
      value: [
        { value: '1', label: '箱' },
        { value: '2', label: '托' },
      ],
    },
  ],
  [
    'a range of days for a search',
    field('daterange', { showTime: true }),
    ['2026-12-01', '2026-12-03'],
    { label: '2026-12-01 ~ 2026-12-03', startTime: '2026-12-01 00:00:00', endTime: '2026-12-03 23:59:59' },
  ],
  [
    'a range of days, as a record writes them',
    field('daterange'),
    ['2026-12-01 00:00:00', new Date(2026, 11, 3).getTime()],
    { value: ['2026-12-01', '2026-12-03'] },
  ],
  ['a time of day', field('datetime'), new Date(2026, 11, 1, 9, 5), { value: '2026-12-01 09:05' }],
])('an answer becomes the entry of its row: %s', (_name, row, answer, expected) => expect(toEntry(row, answer)).toMatchObject(expected));

test('a plain value of a record finds its label', () => {
  const row = field('picker', { attr: { items: [{ label: '合格', value: 'OK' }] } });
  expect(fromValue(row, 'OK')).toEqual({ label: '合格', value: 'OK' });
  expect(isFilled(row, fromValue(row, ''))).toBe(false);
});

test.each(['select', 'cascader'] as const)(
  'a choice whose id the record keeps to itself is shown in a %s, and has to be made again',
  (type) => {
    const row = field(type, { attr: { list: [], data: [] } });
    const entry = fromValue(row, namedChoice('生产部', undefined)) as Choice;
    expect(entry.label).toBe('生产部');
    expect(sentValue(row, entry)).toBeUndefined();
    expect(isFilled(row, entry)).toBe(false);
    expect(unknownMessage([row, field(type, { name: 'other' })], { date: entry })).toBe('请重新选择“日期”！');
  },
);

test('several choices have to be made again when the record keeps the id of one to itself', () => {
  const row = field('select', { attr: { multiple: true } });
  const known = { label: '一车间', value: '0101' };
  expect(isFilled(row, fromValue(row, [known, known]))).toBe(true);
  const entry = fromValue(row, [known, { label: '二车间', value: undefined }]);
  expect(entry).toMatchObject({ label: '一车间 / 二车间' });
  expect(isFilled(row, entry)).toBe(false);
});

const grades = [
  { label: '一级', value: 1 },
  { label: '二级', value: 2 },
];
const departments = [{ value: '01', label: '生产部', children: [{ value: '0101', label: '一车间' }] }];

test.each<[string, FormField, unknown, string]>([
  ['a number that came as a text', field('picker', { attr: { items: grades } }), '1', '一级'],
  ['several codes', field('select', { attr: { list: grades, multiple: true } }), ['1', 2], '一级 / 二级'],
  ['the end of a path', field('cascader', { attr: { data: departments } }), '0101', '生产部 / 一车间'],
  ['a path of codes', field('cascader', { attr: { data: departments } }), ['01', '0101'], '生产部 / 一车间'],
  ['a path that the row does not know', field('cascader', { attr: { data: departments } }), ['01', '0199'], '01 / 0199'],
  ['a path in a tree that is loaded later', field('city'), '320583', '320583'],
  ['a date in the pattern of its row', field('date', { attr: { format: 'YYYY年MM月DD日' } }), '2028年12月23日', '2028年12月23日'],
])('codes of a record are named: %s', (_name, row, value, label) => expect(fromValue(row, value)).toMatchObject({ label }));

test('a code is named as soon as its row offers the choice', () => {
  const early = fromValue(field('picker', { attr: { items: [] } }), 2);
  expect(early).toEqual({ label: '2', value: 2 });
  const named = fromValue(field('picker', { attr: { items: grades } }), early);
  expect(named).toEqual(grades[1]);
  // A value with a name is never replaced, since it may hold more than the choice does.
  expect(fromValue(field('picker', { attr: { items: [{ label: '两级', value: 2 }] } }), named)).toBe(named);
});

test('what is missing or too long is named', () => {
  const rows = [
    field('input', { title: '名称', name: 'name', attr: { maxLen: 3 } }),
    field('input', { title: '备注', requiredMsg: '说明' }),
  ];
  expect(missingMessage(rows)).toBe('“名称,说明”不能为空！');
  expect(missingMessage([])).toBeUndefined();
  // Blanks at the end are cut off before the text is sent.
  expect(isFilled(rows[0]!, toEntry(rows[0]!, ' \n'))).toBe(false);
  expect(lengthMessage(rows, { name: { value: '四个字了' } })).toBe('名称已经超过3个字');
  const number = field('input', { title: '编号', name: 'no', attr: { maxLen: 2 } });
  expect(lengthMessage([...rows, number], { name: { value: '四个字了' }, no: { value: '123' } })).toBe(
    '名称已经超过3个字\n编号已经超过2个字',
  );
});

test('search values go out under the names of the server, empty ones not at all', () => {
  const typed = ['no', 'name'].map((name) => field('input', { name }));
  const rows = [field('daterange', { name: 'date' }), ...typed, field('picker', { name: 'state' })];
  const date: DateRange = { startTime: 'a', endTime: 'b' };
  // Phones put a blank behind a word.
  const values = { date, no: { value: ' ' }, name: { value: '春晖 ' }, state: { value: 0 } };
  const sent = { from: 'a', to: 'b', name: '春晖', status: 0 };
  expect(searchParams(values, rows, { date: ['from', 'to'], state: 'status' })).toEqual(sent);
});

test('choices are found by what they are called, also by a number, and one without a name is no obstacle', () => {
  const choices = [{ label: 'Gx-3' }, { label: null }, { label: 8003 }] as Choice[];
  expect(['gX', '80'].map((typed) => matching(choices, typed))).toEqual([[choices[0]], [choices[2]]]);
});

test('a search for several records names them by their ids', () => {
  const rows = [field('select', { name: 'supplier', attr: { multiple: true } })];
  const values = {
    supplier: {
      label: '甲 / 乙',
      value: [
        { label: '甲', value: 1 },
        { label: '乙', value: 2 },
      ],
    },
  };
  expect(searchParams(values, rows, { supplier: 'supplierIds' })).toEqual({ supplierIds: [1, 2] });
});

test.each<[string, unknown]>([
  ['a path that was chosen', toEntry(field('cascader'), [node('01', '生产部'), node('0101', '一车间')])],
  ['what a record names', { label: '一车间', value: '0101' }],
])('a search in a tree is for the last level: %s', (_name, department) => {
  const rows = [field('cascader', { name: 'department' })];
  const search = (name: string | [string, string]) => searchParams({ department: department as Choice }, rows, { department: name });
  expect(search('departmentId')).toEqual({ departmentId: '0101' });
  expect(search(['departmentName', 'departmentId'])).toMatchObject({ departmentId: '0101' });
});

test('a page grants what its points say', () => {
  const point = (authorityName: string, authorityNum: number) => ({
    authorityId: 1,
    authorityType: 'POINT' as const,
    authorityName,
    authorityNum,
  });
  const page = pagePermissions({ authorityId: 204, pointList: [point('查询', 1), point('停用', 16)] });
  expect(page.perSearchRel).toEqual({ check: true, rel: '204,1' });
  expect(page.perSwitchRel).toEqual({ check: true, rel: '204,16' });
  expect(page.perAddRel).toEqual({ check: false, rel: '' });
  expect(withRel({ id: 1 }, page.perSearchRel)).toEqual({ id: 1, rel: '204,1' });
  expect(withRel({ id: 1 }, page.perAddRel)).toEqual({ id: 1 });
});

test('a main account holds no points and may do everything, under no authority', () => {
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { adminFlag: '0' } });
  const { perEditRel } = pagePermissions({});
  appStore.dispatch({ type: 'SET_LOGOUT' });
  expect([perEditRel.check, withRel({ id: 1 }, perEditRel)]).toEqual([true, { id: 1 }]);
});

test.each([
  [undefined, '', [false, false, false]],
  [{}, '待审批', [false, false, false]],
  [{ isStart: undefined, isAudit: undefined, isWaitApp: undefined }, '待审批', [false, false, false]],
  [{ isStart: false, isAudit: false }, '审批中', [true, true, true]],
  [{ isStart: true, isWaitApp: true }, '待审批', [false, false, true]],
  [{ isStart: 0, isAudit: '0' }, '审批中', [true, true, true]],
  [{ isStart: '1', isAudit: 1, isWaitApp: '1' }, '待审批', [false, false, true]],
  [{ isStart: false, isAudit: false }, '已通过', [false, false, false]],
])('a record that waits for approval disables buttons: %j %s', (record, status, expected) => {
  const { cancelDisabled, approvalDisabled, editDisabled } = getBtnBusAuth(record as BusinessFlags, status);
  expect([cancelDisabled, approvalDisabled, editDisabled]).toEqual(expected);
});

test.each<[string, Partial<FormField>, string | undefined, boolean]>([
  ['a number of its own', {}, ' 12.50 ', true],
  ['another one', {}, '12.505', false],
  ['a word', {}, '十二', false],
  ['nothing', {}, '', true],
  ['nothing, though it is marked', { isMarked: true }, undefined, false],
])('a row that takes amounts holds %s', (_name, more, value, isTaken) => {
  const [first, second] = ['price', 'money'].map((name) => field('input', { name, number: { decimals: 2, fault: `${name}!` }, ...more }));
  expect(numberMessage([first!, second!], { price: { value: '1' }, money: { value } })).toBe(isTaken ? undefined : 'money!');
});

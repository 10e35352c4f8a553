import AsyncStorage from '@react-native-async-storage/async-storage';
import { execFileSync } from 'node:child_process';
import { cloneElement, createElement } from 'react';
import { colorUtils } from '@/components/colorUtils';
import { config } from '@/core/config/config';
import { localLog } from '@/core/localLog';
import { processTasks } from '@/core/processTasks';
import { getDistinctProductName, getDocumentProductName, getSize, getSizeEnum, getUnitName } from '@/core/productTexts';
import { getQrcodeStr, readQrcodeUser, use_parseQRCode_tooling } from '@/core/qrCodes';
import { getCascaderData, getCascaderValue, getTreeDeepById, identityOf } from '@/core/trees';
import { unit } from '@/core/unit';
import { distinction } from '@/vocabulary/distinction';

/** Wednesday */
const now = new Date(2026, 6, 15, 10, 30);
const at = (month: number, day: number, year = 2026): Date => new Date(year, month - 1, day, 8, 5);

describe('dates', () => {
  beforeAll(() => void jest.useFakeTimers({ now }));
  afterAll(() => void jest.useRealTimers());

  test.each([
    ['2026-03-01 08:05:09', 'YYYY.MM.DD HH:mm:ss', '2026.03.01 08:05:09'],
    ['2026/3/1 8:05', 'YYYY-MM-DD HH:mm', '2026-03-01 08:05'],
    ['2026.03.01', 'YYYY-MM-DD 23:59:59', '2026-03-01 23:59:59'],
    ['2026.03', 'YYYY年MM月', '2026年03月'],
    [at(3, 1).getTime(), 'MM月DD日', '03月01日'],
    [String(at(3, 1).getTime()), undefined, '2026-03-01'],
    ['08:30', 'HH:mm', '08:30'],
    ['', undefined, ''],
    [undefined, undefined, ''],
    ['--', undefined, ''],
  ])('%p in the pattern %p is %p', (value, pattern, expected) => expect(unit.formatDate(value, pattern)).toBe(expected));

  test.each([
    [at(3, 1).getTime(), '2026-03-01 08:05:00'],
    [String(new Date(2026, 2, 1).getTime()), '2026-03-01'],
    ['2026.03.01 08:05:00', '2026.03.01 08:05:00'],
    [undefined, ''],
  ])('%p is drawn as %p', (written, text) => expect(unit.dateText(written)).toBe(text));

  test.each([
    ['2026-07-15 00:00', '2026-07-16 23:00', 'day', 1],
    [now, '2026-07-15', 'day', 0],
    [now, '2026-07-14', 'day', -1],
    ['2026-01-31', '2026-03-30', 'month', 1],
    ['2026-07-15 10:00', '2026-07-15 10:02:59', 'm', 2],
    ['2026/07/15 10:00', '2026.07.15 10:00:01', undefined, 1000],
    ['', now, 'day', NaN],
    [now, '没有', 'month', NaN],
  ] as const)('from %p to %p, in unit %p: %p', (start, end, name, expected) => expect(unit.dateDiff(start, end, name)).toBe(expected));

  test('unix seconds, both ways; what is no date counts as now', () => {
    const seconds = Math.floor(now.getTime() / 1000);
    expect([unit.timestamp(), unit.timestamp(''), unit.timestamp('2026-07-15 10:30')]).toEqual([seconds, seconds, seconds]);
    expect(unit.timestamp(undefined, true)).toBe(now.getTime());
    expect(unit.toDate(seconds, 'X')).toEqual(now);
    expect(unit.toDate('随便').getTime()).toBeNaN();
  });

  test.each(['Asia/Ho_Chi_Minh', 'Asia/Tokyo', 'Europe/Berlin'])('a phone in %s takes and shows the times of the companies', (TZ) => {
    const script = `
      const { formatDate, timestamp, toDate } = require('./src/core/unit/dates.ts');
      const pattern = 'YYYY-MM-DD HH:mm';
      for (const text of ['2027-01-01 00:00', '2027-07-01 00:00']) {
        const moment = Date.parse(text.replace(' ', 'T') + '+08:00');
        const shown = [moment, toDate(moment), toDate(moment / 1000, 'X')].map((date) => formatDate(date, pattern) === text);
        console.log(...shown, timestamp(text, true) === moment);
      }
    `;
    const told = execFileSync(process.execPath, ['--require', 'tsx/cjs', '--eval', script], {
      env: { ...process.env, TZ },
      encoding: 'utf8',
    });
    expect(told).toBe('true true true true\n'.repeat(2));
  });

  test.each([
    [new Date(2026, 6, 15, 23, 59), '23:59'],
    [at(7, 14), '昨天 08:05'],
    [at(7, 13), '星期一'],
    [at(7, 19), '星期日'],
    [at(7, 12), '07月12日'],
    [at(12, 31, 2025), '2025年12月31日'],
    ['', ''],
  ])('a list shows %p as %p', (time, expected) => {
    expect(unit.showListTime(time)).toBe(expected);
    expect(unit.getChatTime(time && unit.timestamp(time))).toBe(expected);
  });

  test.each([
    [at(1, 2), '01-02 08:05'],
    [at(12, 30, 2022), '2022-12-30 08:05'],
    [undefined, ''],
  ])('a card shows %p as %p', (time, expected) => expect(unit.shortDate(time)).toBe(expected));

  test.each([
    [25 * 3_600_000, undefined, undefined, '01小时00分钟'],
    [3903, 'mm分钟ss秒', 'seconds', '05分钟03秒'],
    [365 + 31 + 2, 'YYYY年MM月DD天', 'day', '1年01月02天'],
    [364, 'MM-DD', 'day', '11-29'],
    [undefined, undefined, undefined, '00小时00分钟'],
  ] as const)('a duration of %p, as %p of %p: %p', (duration, pattern, name, expected) =>
    expect(unit.millToDate(duration, pattern, name)).toBe(expected),
  );
});

describe('numbers', () => {
  const { add, subtract, multiply, divide } = unit.math;
  test.each([
    [add(0.1, 0.2), 0.3],
    [add('0.7', 0.1, '1.1'), 1.9],
    [subtract(1, '0.9', 0.05), 0.05],
    [multiply(19.9, 100), 1990],
    [multiply(1.005, '1000'), 1005],
    [divide(0.3, 0.1), 3],
    [divide(5, 0), 0],
    [add('', undefined, undefined, '--', NaN, 2), 2],
  ])('%p is exactly %p', (result, expected) => expect(result).toBe(expected));

  test.each([
    [1234.5, undefined, '¥1234.50'],
    [1.005, { fixed: 2 }, '¥1.01'],
    [0.07125, { prefix: '' }, '0.0713'],
    [12.3, { prefix: '', fixed: '4' }, '12.3000'],
    [7.5, { prefix: '$', fixed: 0 }, '$8'],
    [-1234567.891, { prefix: '', format: true }, '-1,234,567.891'],
    [-0.001, { fixed: 2 }, '¥0.00'],
    ['未知', { prefix: '' }, '0.00'],
    [undefined, { prefix: '', fixed: undefined }, '0.00'],
  ])('%p as money with %j: %p', (value, options, expected) => expect(unit.currency(value, options)).toBe(expected));

  test.each([
    [0.1234, undefined, '12.34%'],
    [1, undefined, '100.00%'],
    [0.5, { rate: '' }, '0.50'],
    [0.5, { mult: true, fixed: 4 }, '50.0000%'],
    [1_000_000, { format: true, fixed: 0 }, '1,000,000.00%'],
    ['高', undefined, ''],
    [undefined, undefined, ''],
  ])('%p as percentage with %j: %p', (value, options, expected) => expect(unit.percent(value, options)).toBe(expected));

  test.each([
    [7, undefined, '007'],
    [7, { bits: 2 }, '07'],
    ['-', 3, '00-'],
    [1234, { bits: 3, identifier: '*' }, '1234'],
  ])('%p with %j is numbered %p', (value, options, expected) => expect(unit.serialNumber(value, options)).toBe(expected));
});

describe('records and lists', () => {
  const rows = [
    { id: 1, kind: 'a', name: '甲' },
    { id: 2, kind: 'b', name: '乙' },
    { id: 3, kind: 'a', name: '丙' },
  ];

  test('a deep copy shares nothing that can change, and keeps what is no plain record', () => {
    const press = jest.fn();
    const source = { day: now, list: [{ n: 1 }], press, icon: createElement('a', { title: '图' }) };
    const copy = unit.cloneDeep(source);
    expect(unit.isEqual(copy, source)).toBe(true);
    copy.list[0]!.n = 2;
    copy.day.setFullYear(2000);
    expect([source.list[0]!.n, now.getFullYear()]).toEqual([1, 2026]);
    expect(copy.press).toBe(press);
    expect(cloneElement(copy.icon)).toEqual(source.icon);
  });

  test.each([
    [{ a: [1, { b: undefined }] }, { a: [1, { b: undefined }] }, true],
    [{ a: undefined }, { b: undefined }, false],
    [{ a: 1 }, { a: '1' }, false],
    [[], {}, false],
    [new Date(5), new Date(6), false],
    [NaN, NaN, true],
    [undefined, {}, false],
  ])('%j and %j are equal: %p', (one, other, expected) => expect(unit.isEqual(one, other)).toBe(expected));

  test('are grouped, thinned out and cut up in their order', () => {
    expect(unit.setGroup(rows, 'kind', ['id', 'kind'])).toEqual([
      { id: 1, kind: 'a', data: [rows[0], rows[2]] },
      { id: 2, kind: 'b', data: [rows[1]] },
    ]);
    expect(unit.setGroup(rows, 'kind')[0]).toEqual({ kind: 'a', data: [rows[0], rows[2]] });
    expect(unit.objectArrayReduce(rows, 'kind')).toEqual([rows[0], rows[1]]);
    expect(unit.chunk(rows, 2)).toEqual([[rows[0], rows[1]], [rows[2]]]);
    expect([unit.setGroup(undefined, 'a' as never), unit.objectArrayReduce(undefined, 'a' as never), unit.chunk(undefined, 2)]).toEqual([
      [],
      [],
      [],
    ]);
    expect([{}, undefined, undefined, rows[0]].map(unit.isEmptyObject)).toEqual([true, true, true, false]);
  });
});

describe('trees', () => {
  const flat = () => [
    { id: 1, parentId: 0, name: '甲', no: '01' },
    { id: 2, parentId: 1, name: '乙', no: '02', children: [{}] },
    { id: 3, parentId: 9, name: '丙', no: '03' },
  ];
  const tree = [
    { value: 1, childList: [{ value: 11 }, { value: 12, childList: [{ value: 121 }] }] },
    { value: '2', children: undefined },
  ];

  test('are built from a list and flattened again', () => {
    const roots = unit.getTreeData(flat(), { label: ['name', 'no'] });
    expect(roots.map(({ label }) => label)).toEqual(['甲 01', '丙 03']);
    expect(roots[0]!.children).toMatchObject([{ id: 2, label: '乙 02' }]);
    expect(unit.getFlatData(roots).map(({ id }) => id)).toEqual([1, 2, 3]);
    const ring = [
      { id: 1, parentId: 2 },
      { id: 2, parentId: 1 },
    ];
    expect(unit.getTreeData(ring)).toEqual([]);
  });

  test('know a row again after some of its numbered pieces were reported', () => {
    const row = (...sortNo: string[]) => identityOf({ id: 1, sortNo });
    expect(row('P2')).toBe(row('P1', 'P2'));
  });

  test('are searched by id, written as number or text', () => {
    const values = (path: { value: unknown }[]) => path.map(({ value }) => value);
    expect(values(getCascaderValue(tree, '121'))).toEqual([1, 12, 121]);
    expect(values(getCascaderData([1, 12, 99], tree))).toEqual([1, 12]);
    expect([1, 12, 2, 99].map((id) => getTreeDeepById(tree, id))).toEqual([3, 2, 1, 0]);
    expect([getCascaderValue(tree, 99), getCascaderValue(undefined, 1), getCascaderData(undefined, tree)]).toEqual([[], [], []]);
  });
});

test('names leave out what is missing', () => {
  expect(unit.getFormatShowName(['王芳', undefined, ' ', 'A01'])).toBe('王芳 A01');
  expect(unit.getFormatProductAttrs([{ packageValue: 10, smallUnitName: '个', packingName: '箱' }, {}])).toBe('10个/箱');
});

it.each([
  ['长20×宽30', 'LENGTH_WIDTH', '20*30'],
  ['20*30', 'THICK', '20*30'],
  ['长20', 'LENGTH', 20],
  ['', undefined, undefined],
])('names a custom size "%s"', (text, sizeType, size) => {
  expect(getSize(getSizeEnum(sizeType), size)).toBe(text);
});

const screw = {
  brandName: '东方',
  className: '紧固件',
  goodsName: '螺丝',
  stardName: 'M8',
  modelName: 'X',
  colorName: '黑',
  unitName: '个',
};
const tile = { brandName: '禾砖', productName: '抛光砖 600×600', goodsName: '抛光砖', dimension: '600×600', gradeName: '一级' };

it.each([
  ['without a name of its own', screw, '东方 螺丝 M8 X 黑', '东方 螺丝 M8 X 黑'],
  ['whose name has its size', tile, '抛光砖 600×600', '禾砖 抛光砖 600×600 一级'],
  ['made to a size', { productName: '木门', customDriftSizeTwo: '80*200' }, '木门', '木门 80*200'],
  ['that nobody knows', undefined, '', ''],
])('a product %s has a name for documents, and one that tells it apart', (_which, product, onDocuments, apart) => {
  expect([getDocumentProductName(product), getDistinctProductName(product)]).toEqual([onDocuments, apart]);
});

const person = { staffName: '王伟', staffNo: 'ZH0010', departmentName: '仓储部', positionName: '仓管员' };
const company = { shortname: '春晖装饰', companyName: '苏州春晖装饰设计有限公司' };

it.each([
  ['a person', person, '王伟 ZH0010', false, '仓储部 仓管员'],
  ['a person without a number in the label', person, '王伟', false, '仓储部 仓管员 ZH0010'],
  ['a company', company, '春晖装饰', false, '苏州春晖装饰设计有限公司'],
  ['a company without a short name', { companyName: '春晖' }, '春晖', false, ''],
  ['a product', { ...tile, unitName: '片' }, '抛光砖 600×600', false, '禾砖 一级'],
  ['a product beside another one of its label', { ...tile, unitName: '片', productCode: 'C1' }, '抛光砖 600×600', true, '禾砖 一级 片 C1'],
  ['a project', { className: '瓷砖', brandName: '禾砖' }, '锦绣家居全屋瓷砖', false, ''],
  ['an order', { productName: '抛光砖', gradeName: '一级', staffName: '王伟', companyName: '春晖' }, 'XS1', false, ''],
  ['an order with its lines', { orderItemList: [tile, screw, { ...tile, gradeName: '二级' }] }, 'XS1', false, '抛光砖 600×600 等2种'],
  ['an order with an empty line', { orderItemList: [null, tile] }, 'XS1', false, '抛光砖 600×600'],
  ['an import', { customerName: '蓝湾瓷砖', items: [tile] }, 'JK1', false, '蓝湾瓷砖 抛光砖 600×600'],
  ['a repair', { customerName: '春晖装饰', productName: '切割机' }, 'SX-1', false, '春晖装饰 切割机'],
  ['a manufacture order', { manufactureSn: 'ZL1', productName: '釉面砖 400×800' }, 'ZL1', false, '釉面砖 400×800'],
  ['a delivery that is scanned', { sponsor: '春晖装饰' }, 'TY1', false, '春晖装饰'],
  ['one of two deliveries with a number', { sponsor: '春晖装饰' }, 'TY1', true, '春晖装饰'],
  ['a file about a supplier', { name: '营业执照', supplierName: '青禾建材' }, '营业执照', false, '青禾建材'],
  ['a customer with a number in the name', { customerName: '3M' }, '3M', false, ''],
  ['a group of goods', { items: [tile] }, '瓷砖2组', false, ''],
])('%s is told from others of its name', (_what, record, label, isShared, expected) => {
  expect(distinction(record, label, isShared)).toBe(expected);
});

it('counts a product in its own unit where a record names none', () => {
  expect([{ unitName: '箱', baseUnitName: '片' }, { unitName: '', smallestUnitName: '片' }, undefined].map(getUnitName)).toEqual([
    '箱',
    '片',
    '',
  ]);
});

test('files are found at the address of their store', () => {
  const { upload } = config.urls;
  const full = 'https://files.example.com/a.png';
  expect(['a/b.png', '/a/b.png', full, '', undefined].map(unit.getUploadUrl)).toEqual([
    `${upload}a/b.png`,
    `${upload}a/b.png`,
    full,
    '',
    '',
  ]);
  expect(['pc/2#窑5%.png', 'pc/2%23窑5%25.png?x=1', `${full}#2`].map(unit.getUploadUrl)).toEqual([
    `${upload}pc/2%23窑5%25.png`,
    `${upload}pc/2%23窑5%25.png?x=1`,
    `${full}#2`,
  ]);
  expect([unit.getOssUrl('x.png'), unit.getOssUrl('')]).toEqual([`${config.oss.dev.baseUrl}x.png`, '']);
});

describe('ciphers', () => {
  test('agree with those of the other applications', () => {
    expect(unit.md5Encode('中文')).toBe('a7bac2239fcdcb3a067903d8077c4a07');
    expect(unit.md5('123456')).toBe('e10adc3949ba59abbe56e057f20f883e');
    // openssl enc -des-ecb -K 3132333435363738 -base64
    expect(unit.desEncrypt('你好', '12345678')).toBe('QO2klVpoYT8=');
    expect(unit.desDecrypt('QO2klVpoYT8=', '1234567890123456')).toBe('你好');
    expect([unit.desDecrypt('QO2klVpoYT8=', 'other key'), unit.desDecrypt('?', '12345678')]).toEqual(['', '']);
  });

  test('codes are read back, others are not taken for one', () => {
    expect(use_parseQRCode_tooling('tooling:15:A-003')).toEqual({ toolingId: '15', toolingNo: 'A-003' });
    expect(use_parseQRCode_tooling('6901234567892')).toEqual({ toolingId: '', toolingNo: '' });
    expect(readQrcodeUser(getQrcodeStr({ uid: '9007199254740993' }))).toBe('9007199254740993');
    expect(['', 'https://example.com', '{"uid":1}'].map(readQrcodeUser)).toEqual(['', '', '']);
  });
});

test('a debounced function runs once, with the last input', () => {
  jest.useFakeTimers();
  const search = jest.fn();
  const type = unit.debounce(search, 500);
  type('a');
  jest.advanceTimersByTime(499);
  type('ab');
  jest.advanceTimersByTime(500);
  jest.useRealTimers();
  expect(search.mock.calls).toEqual([['ab']]);
});

test('chance stays within its limits', () => {
  const draws = Array.from({ length: 200 }, () => unit.random(1, 3));
  expect(new Set(draws)).toEqual(new Set([1, 2, 3]));
  expect(Array.from({ length: 200 }, colorUtils.getRandMenuColor)).not.toContain('#00bdab');
  expect(unit.mongoObjectId()).toMatch(/^[0-9a-f]{24}$/);
});

describe('tasks run one after another', () => {
  const later = <Result>(result: Result) => jest.fn(async () => result);

  test('to their results, which later starts get too', async () => {
    const runner = processTasks(later(1), later(2));
    expect(await runner.start()).toEqual([1, 2]);
    expect(await runner.start()).toEqual([1, 2]);
    expect(await processTasks().start()).toEqual([]);
  });

  test('up to a failure, after which nothing runs again', async () => {
    const last = later(3);
    const runner = processTasks<number>(later(1), () => Promise.reject(new Error('坏了')), last);
    await expect(runner.start()).rejects.toThrow('坏了');
    await expect(runner.start()).rejects.toThrow('坏了');
    expect(last).not.toHaveBeenCalled();
  });

  test('with pauses, never two at once', async () => {
    let finish: (result: number) => void = jest.fn();
    const first = jest.fn(() => new Promise<number>((resolve) => (finish = resolve)));
    const second = later(2);
    const runner = processTasks(first, second);
    const settled = jest.fn();
    void runner.start().then(settled);
    void runner.start().then(settled);
    runner.pause();
    const resumed = runner.start();
    expect(second).not.toHaveBeenCalled();
    finish(1);
    expect(await resumed).toEqual([1, 2]);
    expect(first).toHaveBeenCalledTimes(1);
    expect(settled).not.toHaveBeenCalled();
  });

  test('and stop at a pause', async () => {
    const second = later(2);
    const runner = processTasks(later(1), second);
    void runner.start();
    runner.pause();
    await new Promise(setImmediate);
    expect(second).not.toHaveBeenCalled();
    expect(await runner.start()).toEqual([1, 2]);
  });
});

test('what a full device refuses lasts until the application is closed, and nothing older comes back after that', async () => {
  await unit.store.set('cart', 'before');
  const refused = jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('disk is full'));
  expect(await unit.store.set('cart', 'now')).toBe(false);
  refused.mockRestore();
  expect(await unit.store.get('cart')).toBe('now');
  expect(await AsyncStorage.getItem('cart')).toBeNull();
});

test('the local log keeps its ten newest entries and survives damage', async () => {
  jest.spyOn(console, 'debug').mockImplementation();
  await unit.store.set(localLog.logKey, '{damaged');
  expect(await localLog.getLog()).toEqual([]);
  await Promise.all(Array.from({ length: 11 }, (_, index) => localLog.addLog(index)));
  expect(await localLog.getLog()).toEqual([10, 9, 8, 7, 6, 5, 4, 3, 2, 1]);
});

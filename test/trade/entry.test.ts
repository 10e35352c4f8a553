import { Toast } from '@/core/overlay/Toast';
import type { TradeProduct } from '@/api/records/trade/foreignTrade';
import { type EntrySide, exportSide, importSide, inquirySide } from '@/screens/vodidi/trade/entry/entrySides';
import { dateFault, instalmentsOf } from '@/screens/vodidi/trade/entry/instalments';
import { addLine, lineFault, lineTotal, orderEntry, packingText, packsOf, type TradeLine } from '@/screens/vodidi/trade/entry/tradeLines';
import { customerSide, partyBody, type PartyForm, type PartySide, supplierSide } from '@/screens/vodidi/trade/parties/partyForm';

afterEach(() => Toast.hide());

const packed: TradeProduct = {
  productName: '砖',
  unitType: 'Quantity_Unit',
  packingUnitDTO: { packageValue: 5, smallUnitName: '片', packingName: '箱' },
};
const add = (side: EntrySide, product: TradeProduct, number: string, lines: TradeLine[] = []): TradeLine[] =>
  addLine(side, lines, { goodsMess: product, money: { value: '19.9' }, number: { value: number } }, { moneyType: { currencyMark: '$' } });
const [line] = add(importSide, packed, '3') as [TradeLine];

test('what is bought in packs counts and costs by the piece', () => {
  expect([line.quantity, packsOf(line), lineTotal(line)]).toEqual([15, 3, 298.5]);
  expect(lineTotal({ ...line, quantity: 3 })).toBe(59.7);
});

test.each<[EntrySide, string, string | undefined, string | undefined]>([
  [importSide, '15', 'Quantity_Unit', undefined],
  [importSide, '12', 'Quantity_Unit', '请输入符合包装单位的采购量'],
  [importSide, '', 'Quantity_Unit', '采购量不能为空'],
  [importSide, 'x', undefined, '采购量不能为空'],
  [importSide, '1.5', 'Quantity_Unit', '采购量为大于零11位以下的正整数'],
  [importSide, '0015', 'Quantity_Unit', undefined],
  [importSide, '1.23456', undefined, '大于零11位以下的数字(四位小数)'],
  [exportSide, '12', undefined, '请输入符合包装单位的销售量'],
  [inquirySide, '12', undefined, undefined],
])('a quantity is judged: %#', (side, text, unitType, fault) => {
  expect(lineFault(side, { ...line, product: { unitType } }, text)).toBe(fault);
});

test('a refused quantity keeps the order from being sent', () => {
  const head = { exchangeRate: { value: '7.1' } };
  expect(() => orderEntry(importSide, head, [line, { ...line, productName: '釉面砖', inputCount: '12' }])).toThrow(
    '釉面砖：请输入符合包装单位的采购量',
  );
  expect(orderEntry(importSide, head, [line]).items).toMatchObject([{ quantity: 3, baseQuantity: 15, total: 298.5 }]);
});

const boxes = { packingId: '7', packageValue: 5, smallUnitName: '片', packingName: '箱', label: '5片/箱', value: '5片/箱' };
const pallets = { packingId: '8', packageValue: 6, smallUnitName: '箱', packingName: '托', label: '6箱/托', value: '6箱/托' };

test.each([
  ['not at all', undefined, { quantity: 60 }, ''],
  ['in boxes', [boxes], { quantity: 12, packingId: '7', packingUnitDTO: { packageValue: 5 } }, 'Z1,21,7'],
  ['on pallets', [boxes, pallets], { quantity: 2, packingId: '8', packingUnitDTO: { packageValue: 30 } }, 'Z1,21,8'],
])('what is exported is sent as it is packed: %s', (_how, value, item, ids) => {
  const goodsMess = { ...packed, productCode: 'Z1', baseUnitId: '21', packingId: '7' };
  const values = { goodsMess, packagingUnit: { value }, money: { value: '2' }, number: { value: '60' } };
  const { items, packingUnitIds } = orderEntry(exportSide, { exchangeRate: { value: '7.1' } }, addLine(exportSide, [], values, {}));
  expect(items).toMatchObject([{ baseQuantity: 60, ...item }]);
  expect([packingUnitIds, 'packingUnitDTO' in items[0]!]).toEqual([ids, Boolean(value)]);
});

test('the last of several packings stands in brackets', () => {
  expect([packingText([line]), packingText([line, line])]).toEqual(['5片/箱', '5片/箱,(5片/箱)']);
  expect(packingText([line, { ...line, packing: { packingName: '箱' } }])).toBe('5片/箱');
});

const day = (value?: string) => value && { value };
test.each([
  [undefined, '2030-01-02', undefined, '请先设置首次付款时间', undefined],
  ['2030-01-01', undefined, undefined, undefined, undefined],
  ['2030-01-01', undefined, '2029-01-01', undefined, undefined],
  ['2030-01-01', '2030-01-01', undefined, '不能小于首次付款时间', 'date2'],
  ['2030-01-01', '2030-10-28', undefined, undefined, undefined],
  ['2030-01-01', '2030-10-29', undefined, '下单时间不大于300天', 'date2'],
  ['2030-01-01', '2030-12-01', '2030-12-01', '不能小于二次付款时间', 'date3'],
  ['2030-01-01', '2030-02-01', '2030-10-29', '下单时间不大于300天', 'date3'],
])('payments on %s, %s and %s', (first, second, last, message, refused) => {
  const fault = dateFault({ date1: day(first) || undefined, date2: day(second) || undefined, date3: day(last) || undefined }, '2030-01-01');
  expect([fault?.message, fault?.refused]).toEqual([message, refused]);
});

test('instalments are complete, and parts of the whole', () => {
  const first = { firstText: { value: '30' }, date1: { value: '2020-01-01' } };
  expect(() => instalmentsOf({})).toThrow('首付比例不能为空');
  expect(() => instalmentsOf({ ...first, lastText: { value: '70' } })).toThrow('尾付日期不能为空');
  expect(() => instalmentsOf({ ...first, date2: { value: '2020-01-02' } })).toThrow('次付比例不能为空');
  expect(() => instalmentsOf({ ...first, firstText: { value: '130' } })).toThrow('首付比例填写错误');
  expect(instalmentsOf({ ...first, secondText: { value: '70' }, date2: { value: '2020-01-02' } })).toEqual([
    { paymentRatio: 0.3, paymentTermNo: 1, payDate: '2020-01-01' },
    { paymentRatio: 0.7, paymentTermNo: 2, payDate: '2020-01-02' },
  ]);
});

const known = { ccustomer: '南岸建材', cconnect: '格林', econnect: 'Tom Green', phone: '+61(2)555-0107' };
test.each<[PartySide, Partial<typeof known> & { ecustomer?: string; address?: string }, string | undefined]>([
  [customerSide, {}, undefined],
  [customerSide, { cconnect: '威尔 森', econnect: "Kate O'Neil-Wilson" }, undefined],
  [supplierSide, { cconnect: '威尔 森' }, '请输入中文且最长16个字'],
  [supplierSide, { econnect: "Kate O'Neil" }, '请输入英文且最长64个字'],
  [customerSide, { ecustomer: 'South 岸', ccustomer: '' }, '不能填写中文且最长120个字'],
  [supplierSide, { ecustomer: 'South 岸' }, '请输入英文且最长120个字'],
  [customerSide, { ccustomer: '南'.repeat(21) }, '请输入中文且最长20个字'],
  [customerSide, { phone: '555 0107' }, '联系方式格式不正确'],
  [customerSide, { phone: '5'.repeat(21) }, '联系方式最长20位'],
  [customerSide, { address: '码头路' }, '联系地址不能填写中文且最长200个字'],
])('a company abroad is judged: %#', (side, changed, fault) => {
  const values = Object.fromEntries(Object.entries({ ...known, ...changed }).map(([name, value]) => [name, { value }])) as PartyForm;
  if (fault) expect(() => partyBody(side, values)).toThrow(fault);
  else expect(partyBody(side, values)).toMatchObject({ companyType: side.companyType, customerEnglishName: '' });
});

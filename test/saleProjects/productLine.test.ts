import type { GradeGroup } from '@/api/records/saleProjects/grades';
import type { PackingUnit } from '@/api/records/ordering/orders';
import { onlyPacking, packingChoices } from '@/orders/goods/packing';
import { gradeOfLine, rangeFault } from '@/screens/vodidi/saleProjects/kit/grades';
import { lineOfEntry, toEntry, unitsOf } from '@/screens/vodidi/saleProjects/kit/productLine';

/** A group of logs with two ranges of length and one of diameter. */
const logs: GradeGroup = {
  groupName: '一等',
  sameIdentity: 'g1',
  lengthRangeList: [
    { minValue: 4, maxValue: 6, unitName: 'm' },
    { minValue: '0', maxValue: 4, unitName: 'm' },
  ],
  diameterRangeList: [{ minValue: 14, maxValue: 40, unitName: 'cm' }],
};
const range = (from: string, to: string) => ({ value: { from, to } });

test.each([
  ['长度不能为空', undefined, undefined],
  ['直径不能为空', range('2', ''), undefined],
  ['长度保留一位小数', range('1.25', '4'), range('1.25', '4')],
  ['长度最小值不能大于等于最大值', range('10', '10'), range('20', '30')],
  ['直径不在区间范围', range('0', '6'), range('13.9', '')],
  [undefined, range('0', '6'), range('', '40')],
])('a range of a grade: %s', (fault, length, diameter) => {
  expect(rangeFault(logs, { length, diameter })).toBe(fault);
});

test('a grade without diameters asks for none, and an open end is its own', () => {
  const boards = { ...logs, diameterRangeList: undefined };
  const asked = { length: range('2.5', '') };
  expect(rangeFault(boards, asked)).toBeUndefined();
  expect(gradeOfLine(boards, asked)).toEqual({
    orderProductGradeDTOS: [{ groupId: 'g1', groupName: '一等', lengthMin: '2.5', lengthMax: '6' }],
    lengthRangeStr: '长度2.5m~6m',
    diameterRangeStr: '',
  });
});

const boxes: PackingUnit[] = [
  { packageValue: 10, smallUnitName: '把', packingName: '盒', childList: [{ packageValue: 6, smallUnitName: '盒', packingName: '箱' }] },
];
const open: PackingUnit[] = [{ packingConfirm: 'Indefinite_Packing', packingName: '捆' }];

test.each([
  ['把', boxes, undefined, ['把', '盒', '箱'], 2],
  ['盒', boxes, '盒', ['把', '盒', '箱'], 20],
  ['箱', boxes, '箱', ['把', '盒', '箱'], 120],
  ['把', open, undefined, ['把'], 2],
])('two %s count in the unit of the product', (_unit, units, unitName, offered, quantity) => {
  const packings = packingChoices(units);
  const offer = {
    product: { productId: '1', baseUnitName: '把' },
    packings,
    chain: onlyPacking(packings),
    price: '',
    policies: [],
    unitName,
  };
  expect(unitsOf(offer)).toEqual(offered);
  const line = lineOfEntry(toEntry({ product: offer.product, orderNum: { value: '2' }, price: { value: '3' } }, offer));
  expect(line.orderQuantity).toBe(quantity);
  expect(line.packingUnitDTOList?.[0]?.packingConfirm).toBe(units[0]?.packingConfirm);
});

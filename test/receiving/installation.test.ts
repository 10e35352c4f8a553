import { planLine } from '@/screens/vodidi/receiving/installation/installLines';
import { inFirstUnit, outFault, outItems, outboundLines, returnLines, unitOf } from '@/screens/vodidi/receiving/installation/outLines';
import {
  addRequisitionLine,
  type EnteredMaterial,
  openStock,
  requisitionBody,
  type SelectedProject,
  toEntry,
} from '@/screens/vodidi/receiving/installation/requisitionLines';

const tiles = { sourceProductId: '1', unitType: 'Quantity_Unit', planCount: 10, untreadCount: 2, outPlanCount: 5 };
const glue = { sourceProductId: '2', unitType: 'Weight_Unit', planCount: 12.5, untreadCount: 0, outPlanCount: 0 };

test('what was taken back can be issued again, and no longer be taken back', () => {
  expect(outboundLines([tiles, glue]).map(({ sy_planCount }) => sy_planCount)).toEqual(['7', '12.5']);
  expect(returnLines([tiles])[0]?.sy_planCount).toBe('3');
});

test('a plan says what is still to leave once a part has left', () => {
  expect([tiles, glue].map((item) => planLine(item).expandList)).toEqual([[{ label: '待出库量', value: '7' }], []]);
});

test('what has left beyond the plan does not keep the rest from leaving', () => {
  expect(outItems(outboundLines([{ ...tiles, outPlanCount: 15 }, glue]), '出库')).toMatchObject([{ sourceProductId: '2' }]);
});

test.each([
  ['all that is left', '7', '12.5', undefined],
  ['a part, the rest later', '0', '3.25', undefined],
  ['nothing', '0', '0', '请填写出库量'],
  ['an empty field', '', '1', '出库量为正整数'],
  ['part of a tile', '1.5', '1', '出库量为正整数'],
  ['too fine a weight', '1', '1.23456', '出库量>0且最大保留4位小数'],
  ['more than is left', '8', '1', '出库量不能超过7'],
])('issuing %s', (_case, tileCount, glueWeight, fault) => {
  const [first, second] = outboundLines([tiles, glue]);
  expect(
    outFault(
      [
        { ...first!, productInfoNum: tileCount },
        { ...second!, productInfoNum: glueWeight },
      ],
      '出库',
    ),
  ).toBe(fault);
});

test('the rest of a weighed material leaves to its last decimal', () => {
  const [line] = outboundLines([{ ...glue, outPlanCount: 1.123456 }]);
  expect(outFault([line!], '出库')).toBeUndefined();
});

test('goods with a second unit are issued in it, and the rest of a pack with them', () => {
  const packed = { convertRatio: 0.3333, convertUnitName: '箱', convertUnitType: 'Quantity_Unit', convertPlanNum: 33.3333 };
  const [line] = outboundLines([{ ...tiles, unitName: '片', ...packed }]);
  expect(line!.sy_planCount + unitOf(line!.item)).toBe('33.3333箱');
  const faults = ['33.3333', '33', '10.5'].map((productInfoNum) => outFault([{ ...line!, productInfoNum }], '出库'));
  expect(faults).toEqual([undefined, undefined, '出库量为正整数']);
  const [asked] = outboundLines(inFirstUnit([{ ...tiles, unitName: '片', ...packed }]));
  expect(asked!.sy_planCount + unitOf(asked!.item)).toBe('7片');
});

test('what moves is named as all stock-outs and returns name it', () => {
  const issued = { ...glue, storageOutPlanItemId: '4', storageOutItemId: '8', outPlanCount: 5 };
  expect(outItems(outboundLines([issued]), '出库')).toEqual([expect.objectContaining({ storageOutPlanItemId: '4', outPlanCount: 7.5 })]);
  expect(outItems(returnLines([issued]), '退回')).toEqual([expect.objectContaining({ stockOutProductDetailId: '8', outQuantity: 5 })]);
});

test('a material stands in one line, and is not asked for beyond the stock', () => {
  const material = { label: '抛光砖', value: '1', unitName: '片', unitType: 'Quantity_Unit', stockQuantity: 10 };
  const asked = (number: string): SelectedProject & EnteredMaterial => ({
    customerName: { value: '3001' },
    projectName: { value: '大堂翻新' },
    materialName: material,
    number: { value: number },
  });
  const lines = addRequisitionLine(addRequisitionLine([], asked('4')), asked('6'));
  expect(lines).toEqual([{ productId: '1', productInfo: '抛光砖', productInfoNum: '10', unitName: '片' }]);
  expect(() => addRequisitionLine(lines, asked('1'))).toThrow('数量不能超计划量领用');
  expect(() => addRequisitionLine([], { ...asked('1'), projectName: undefined })).toThrow('项目名称不能为空');
});

test('a material that was asked for before counts as the same, however it is labelled by now', () => {
  const item = { sourceProductId: '1', productAttributes: '抛光砖 600×600', planCount: 7, unitName: '片' };
  const { head, lines } = toEntry({
    customerName: '春晖装饰',
    customerId: '5',
    projectName: '大堂',
    sourceId: '9',
    storageOutPlanItemList: [item],
  });
  const material = { label: '禾砖 抛光砖', value: '1', unitName: '片', unitType: 'Quantity_Unit', stockQuantity: 10 };
  expect(openStock(lines, material)).toBe(3);
  const ask = (value: string) => addRequisitionLine(lines, { ...head, materialName: material, number: { value } });
  expect(ask('3')).toEqual([expect.objectContaining({ productInfoNum: '10' })]);
  expect(() => ask('4')).toThrow('数量不能超计划量领用');
});

test.each([
  ['customer', { customerId: undefined, sourceId: '9' }, '请重新选择“客户名称”！'],
  ['project', { customerId: '5', sourceId: undefined }, '请重新选择“项目名称”！'],
])('a requisition whose record lacks the id of its %s is not saved without it', (_what, ids, fault) => {
  const entry = toEntry({ customerName: '春晖装饰', projectName: '大堂', storageOutPlanItemList: [tiles], ...ids });
  expect(() => requisitionBody(entry, 0)).toThrow(fault);
});

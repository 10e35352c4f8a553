import { extractFirstValues, getStockQuantity } from '@/stock/outbound/stock';

const batches = [{ batch: 'B1', stock: 5 }];
const location = { label: 'B区', value: '1', stockMap: { 7: 9 }, gradeViewBOMap: { 3: { stock: 4 } } };

test.each([
  ['no location', { sourceProductId: '7' }, {}, 0],
  ['the chosen batch', { batchNo: 'B1', batchNoList: batches }, location, 5],
  ['a batch that is not there', { batchNo: 'B2', batchNoList: batches }, location, 0],
  ['stock without a batch beside batches', { batchNoList: [...batches, { batch: '', stock: 7 }] }, location, 7],
  ['batches of which none is chosen', { batchNoList: batches, sourceProductId: '7' }, location, 0],
  ['a grade', { gradeProductId: '3', sourceProductId: '7' }, location, 4],
  ['a grade that is not there', { gradeProductId: '8', sourceProductId: '7' }, location, 0],
  ['a product', { sourceProductId: '7' }, location, 9],
])('stock of %s', (_case, item, place, stock) => {
  expect(getStockQuantity(item, place)).toBe(stock);
});

test('a location is proposed only where there is no other', () => {
  const shelf = { label: 'A区', children: [{ label: '01架' }] };
  const labels = (tree: object[]): unknown[] => extractFirstValues(tree).map(({ label }) => label);
  expect(labels([{ label: '原材料仓', children: [shelf] }])).toEqual(['原材料仓', 'A区', '01架']);
  expect(labels([{ label: '原材料仓', children: [shelf, { label: 'B区' }] }])).toEqual([]);
  expect(labels([shelf, { label: '成品仓' }])).toEqual([]);
  expect(labels([])).toEqual([]);
});

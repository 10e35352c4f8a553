import { screen } from '@testing-library/react-native';
import { textChoice } from '@/components/form/entries';
import type { PurchaseDemand } from '@/api/records/purchasing/demands';
import { addProduct, headBody } from '@/screens/vodidi/purchasing/demand/productDemand';
import {
  type ClassTransfer,
  classTransferBody,
  productTransferBody,
  toggled,
  toLines,
  type TransferLine,
  withSharedDays,
} from '@/screens/vodidi/purchasing/demand/transfer';
import { VodidiPurchaseDemandDetail } from '@/screens/vodidi/purchasing/demand/demandScreens';
import { toTerms } from '@/screens/vodidi/saleProjects/kit/agreedTerms';
import { organization } from '../../server/handlers/organization';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { changeOrder, orders } from '../../server/world/ordering/orders';
import { transferDemand } from '../../server/world/purchasing/demand';
import { demands } from '../../server/world/saleProjects/demand';
import { connectStandIn, open } from '../standIn';

const agreed = (payType: string, total: number, days = '30') => {
  const values = { payType: { value: payType }, days: { value: days } };
  return { values, total, terms: toTerms(values), instalments: [{ payNumber: 1, payMoney: total }] };
};

const pieces = { value: '7', productId: '7', productCode: 'GJ', unitType: 'Quantity_Unit', baseUnitName: '把' };
const entered = (change: Partial<ClassTransfer['values']> = {}, terms = agreed('HAVEMONEYGOODS', 0)): ClassTransfer => ({
  values: { supplierName: { value: '2' }, productName: pieces, price: textChoice('5'), number: textChoice('3'), ...change },
  agreed: terms,
});
const demand: PurchaseDemand = { approveNo: 'CX1', orderDemandId: '1' };

test.each<[string, ClassTransfer, string]>([
  ['finer than the company counts', entered({ price: textChoice('1.234') }), '单价请输入最多保留2位小数'],
  ['without a supplier', entered({ supplierName: undefined }), '供应商名称不能为空'],
  ['in parts of a piece', entered({ number: textChoice('1.5') }), '数量请输入正整数'],
  ['after no days', entered({ date: textChoice('0') }), '供货周期请输入正整数'],
  ['in instalments of another amount', entered({}, agreed('PERIODPAYMONEY', 10)), '付款条件不能为空'],
])('goods of a class are not bought %s', (_case, transfer, fault) => expect(() => classTransferBody(demand, transfer, 2)).toThrow(fault));

test('prices of a class are compared without a quantity', () => {
  const line = { materialId: '7', unitName: '把', orderQuantity: 3, unitPrice: 5, deliveryDate: '' };
  expect(
    classTransferBody(demand, entered({ number: textChoice('3.0'), price: textChoice('05') }), 2).orderDemandMerchandiseDTO,
  ).toMatchObject(line);
  const compared = classTransferBody(demand, { ...entered({ number: undefined }, undefined), isComparison: true }, 2);
  expect(compared).toMatchObject({ workflowFlag: 'TRANSFER_PRICE', orderDemandMerchandiseDTO: { unitPrice: 5 } });
});

const [tiles, paint] = toLines({
  orderDemandItemDTOS: [
    { materialId: '1', productName: '砖', unitType: 'Quantity_Unit', orderQuantity: '4' },
    { materialId: '2', productName: '漆', orderQuantity: '2.5' },
  ],
}) as [TransferLine, TransferLine];
const fromSupplier = (line: TransferLine, more: Partial<TransferLine>): TransferLine => ({
  ...line,
  values: { ...line.values, supplierName: { label: '甲', value: '2' }, price: textChoice('10') },
  ...more,
});

test.each<[string, TransferLine[], string]>([
  ['nothing', [toggled(tiles), toggled(paint)], '请填写商品信息'],
  [
    'a line for nothing',
    [
      fromSupplier(tiles, {
        usual: 'HAVEMONEYGOODS',
        values: { supplierName: { value: '2' }, number: textChoice('4'), price: textChoice('0') },
      }),
    ],
    '单价请输入最多保留四位小数',
  ],
  ['a line without a supplier', [fromSupplier(paint, { usual: 'HAVEMONEYGOODS' }), tiles], '砖：请选择供应商名称'],
  ['a line without terms', [fromSupplier(tiles, {})], '请选择付款条件'],
  ['instalments that nobody has settled', [fromSupplier(tiles, { usual: 'PERIODPAYMONEY' })], '请补充分期付款'],
  ['instalments of another amount', [fromSupplier(tiles, { agreed: agreed('PERIODPAYMONEY', 39) })], '请补充分期付款'],
])('products are not bought with %s', (_case, lines, fault) => expect(() => productTransferBody(demand, lines)).toThrow(fault));

test('a supplier who is paid on delivery waits equally long for all lines', () => {
  const lines = [
    fromSupplier(tiles, { agreed: agreed('GOODSPAYMONEY', 40, '30') }),
    fromSupplier(paint, { agreed: agreed('GOODSPAYMONEY', 25, '7') }),
    // This supplier is usually paid in this way, and nothing else was agreed on.
    fromSupplier(tiles, { usual: 'GOODSPAYMONEY' }),
    fromSupplier(tiles, { usual: 'PERIODPAYMONEY', agreed: agreed('HAVEMONEYGOODS', 40) }),
  ];
  const sent = productTransferBody(demand, withSharedDays(lines, lines[0]!)).orderDemandMerchandiseDTOS;
  expect(sent?.map(({ paymentTerms }) => paymentTerms?.maxPayDayAfterReceipt)).toEqual(['30', '30', '30', null]);
});

test('a product is demanded once, and a file with its title', () => {
  const product = { ...pieces, label: '刀' };
  const [line] = addProduct([], { product, number: textChoice('3') });
  expect(line).toMatchObject({ materialId: '7', unitName: '把', orderQuantity: '3' });
  expect(() => addProduct([line!], { product, number: textChoice('1') })).toThrow('请勿重复添加');
  expect(() => addProduct([], { product: { ...product, unitType: undefined }, number: textChoice('2.5') })).toThrow(
    '下单量为0以上11位以下的正整数',
  );
  expect(() => headBody({ file: ['a.pdf'] }, 1)).toThrow('请补充附件信息');
});

test('an order keeps the day and the price that were agreed for its demand, the price until other goods are ordered', () => {
  const { approveNo } = demands.find(({ orderType, state }) => orderType === 'Purchase' && state === 'Approval_Agree')!;
  const day = { demandDeliveryTime: '2027-01-01 00:00:00' };
  const line = { materialId: '7001', orderQuantity: 4, unitPrice: 5, supplierEnterpriseId: '2001', ...day };
  transferDemand({ approveNo, orderType: 'Purchase', orderDemandMerchandiseDTOS: [line] }, 'wangfang');
  const [order] = orders;
  expect(order!.orderMerchandiseDTO).toMatchObject([day]);
  const change = (more: object) => changeOrder({ orderId: order!.orderId, customerId: '3001', ...more })['orderDealTotalPrice'];
  expect(change({ orderMerchandiseDTO: [line], orderRemarks: '急用' })).toBe(20);
  // The line has the supplier's own price, which the client has shown.
  expect(change({ orderMerchandiseDTO: [{ ...line, orderQuantity: 5 }] })).toBeGreaterThan(25);
});

test('what is bought of a demand leaves its other products where they were', () => {
  const demand = demands.find(({ state, orderDemandItemDTOS }) => state === 'Approval_Agree' && orderDemandItemDTOS?.length === 2)!;
  const { approveNo } = demand;
  const [bought, left] = demand.orderDemandItemDTOS!;
  const line = { materialId: bought!.materialId, orderQuantity: 25, unitPrice: 5, supplierEnterpriseId: '2001' };
  transferDemand({ approveNo, orderType: 'Purchase', orderDemandMerchandiseDTOS: [line] }, 'wangfang');
  expect(demand).toMatchObject({ state: 'Approval_Agree', orderDemandItemDTOS: [left] });
  const handled = demands.find(({ orderDemandItemDTOS: products }) => products?.[0] === bought);
  expect(handled).toMatchObject({ state: 'Already_Handle', orderDemandMerchandiseDTOS: [{ materialId: bought!.materialId }] });
  transferDemand({ approveNo, orderType: 'Purchase', orderDemandMerchandiseDTOS: [{ ...line, materialId: left!.materialId }] }, 'wangfang');
  expect(demand).toMatchObject({ state: 'Already_Handle', orderDemandItemDTOS: [left] });
});

test('what was bought for products says when it arrives, though its details leave out what it is about', async () => {
  connectStandIn([saleDemands, organization]);
  const bought = demands.find(({ state, demandType }) => state === 'Already_Handle' && demandType === 'Sure_Product')!;
  open(VodidiPurchaseDemandDetail, { approveNo: bought.approveNo, tabValue: 'Already_Handle', subject: 'Sure_Product' });
  expect(await screen.findAllByText('到货时间')).not.toHaveLength(0);
  expect(screen.queryByText('用途')).toBeNull();
});

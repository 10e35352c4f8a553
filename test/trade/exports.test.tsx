import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ExportDocument, ExportState } from '@/api/records/trade/exportOrders';
import type { Inquiry } from '@/api/records/trade/inquiries';
import type { RouteParams } from '@/components/page/pageProps';
import { ungranted } from '@/components/page/permissions';
import { Toast } from '@/core/overlay/Toast';
import { unit } from '@/core/unit';
import { depositEntry } from '@/screens/vodidi/trade/deposits/depositForm';
import { productLabel } from '@/screens/vodidi/trade/entry/entrySides';
import { packedFault, packingEntry } from '@/screens/vodidi/trade/exports/exportLines';
import { detail } from '@/screens/vodidi/trade/exports/exportOrders';
import { VodidiInterExportOrderDetail } from '@/screens/vodidi/trade/exports/exportScreens';
import { formatItem as formatSold, packingId } from '@/screens/vodidi/trade/exports/exportStates';
import { VodidiInterInquiryOffer } from '@/screens/vodidi/trade/inquiries/inquiryScreens';
import { formatItem, stepsOf } from '@/screens/vodidi/trade/inquiries/inquiryStates';
import { counterOfferEntry, latestTerms, offeredLines, offerEntry, type OfferedLine } from '@/screens/vodidi/trade/inquiries/offers';
import { exportTrade } from '@/screens/vodidi/trade/kit/tradeSide';
import { formatItem as formatOrdered } from '@/screens/vodidi/trade/orders/importStates';
import { exportOrders } from '../../server/handlers/trade/exports';
import { inquiries as inquiryHandlers } from '../../server/handlers/trade/inquiries';
import { foreignTrade } from '../../server/handlers/trade/parties';
import { importOrders } from '../../server/handlers/trade/orders';
import { organization } from '../../server/handlers/organization';
import { packingsWith, transportsWith } from '../../server/world/trade/exports';
import { counterOffer, inquiries } from '../../server/world/trade/inquiries';
import { closeKeyboard, connectStandIn, open, pointsOf, tap } from '../standIn';

afterEach(() => Toast.hide());

const inState = (exportOrderStatus: ExportState) => [{ exportOrderStatus }];

test.each<[ExportDocument & RouteParams, string, object]>([
  [
    { tabValue: 'all', exportOrderId: '1', orderItems: inState('INSTOCK') },
    'orderDetailsApp',
    { choiceType: 'Multiple', orderId: '1', exportOrderStatus: 'INSTOCK' },
  ],
  [
    { tabValue: 'WAITGO', exportTransportId: '2', transportStatus: 'WAITGO' },
    'orderDetailsApp',
    { choiceType: 'Single', orderId: '2', exportOrderStatus: 'WAITGO' },
  ],
  [
    { tabValue: 'PACKING_FOR_APPROVAL', internationalEncasementId: '3' },
    'getInternationalEncasementItem',
    { internationalEncasementId: '3' },
  ],
  [{ tabValue: 'ENCASEMENT', batch: 'B4', status: 'ENCASEMENT' }, 'orderDetailsApp', { batch: 'B4', exportOrderStatus: 'ENCASEMENT' }],
  [
    { tabValue: 'PENGING', _sourceType: 'approval', dispatchNo: 'CK1' },
    'orderDetailsApp',
    { choiceType: 'Single', orderNo: 'CK1', exportOrderStatus: 'PENGING' },
  ],
  [{ tabValue: 'total', _sourceType: 'approval', dispatchNo: 'CK1' }, 'getExportOrderByJump', { choiceType: 'Single', orderNo: 'CK1' }],
])('the details of %j are read by %s', (named, method, body) => {
  const asked = detail(named);
  expect(asked.method.path).toMatch(new RegExp(`${method}$`));
  const isPacking = method === 'getInternationalEncasementItem';
  expect(JSON.parse(JSON.stringify(asked.body))).toEqual({ ...body, ...(!isPacking && { orderType: 'EXPORT' }) });
});

test.each<[string, ExportDocument, string | undefined]>([
  ['an order', { id: '77002', exportOrderId: '5', orderItems: inState('ENCASEMENT') }, undefined],
  ['a packing', { id: '77002', orderItems: inState('PACKING_FOR_APPROVAL') }, '77002'],
  ['a packed batch', { id: '77002', exportOrderId: '5', batch: 'B4', orderItems: inState('ENCASEMENT') }, '77002'],
])('the id of %s is that of a packing, or not', (_what, document, id) => expect(packingId(document)).toBe(id));

test('as much is packed as was sold, and no more', () => {
  const line = { baseQuantity: '20.5', inputCount: '20.5' };
  expect([packedFault(line), ...['20.6', '0', '1.00001'].map((text) => packedFault(line, text))]).toEqual([
    undefined,
    '商品量不能大于销售量',
    '发货量不能为空',
    '请输入正确格式的商品量(四位小数)',
  ]);
});

test.each([
  ['-5', '0.6', '净重'],
  ['abc', '0.6', '净重'],
  ['812', '-1', '体积'],
  ['812', '1,2', '体积'],
])('nothing is packed that weighs %s kg and takes %s m³', (weight, volume, name) => {
  const values = { weight2: { value: weight }, volume: { value: volume } };
  expect(() => packingEntry({}, { values, lines: [] })).toThrow(`${name}应为不小于零的数字`);
});

test.each([
  [0.1234, '$0.1234'],
  [1250, '$1,250.00'],
  [undefined, '--'],
])('a price of %p reads %s on an order', (price, text) => {
  const order = { currencyMark: '$' };
  expect([formatOrdered({ price }, order).price, formatSold({ price }, order).price]).toEqual([text, text]);
});

test('goods say in what they are counted, unless nobody knows how much there is', () => {
  const shown = [
    formatOrdered({ quantity: 40, baseUnitName: '片' }, {}),
    formatSold({ quantity: '2.5', baseUnit: '千克' }, {}),
    formatItem({ quantity: 8, baseUnit: '把' }),
    formatItem({ quantity: undefined, baseUnit: '把' }),
  ];
  expect(shown.map(({ quantity }) => quantity)).toEqual(['40片', '2.5千克', '8把', '']);
});

test.each([
  ['[{"packingId":9001,"packageValue":4,"smallUnitName":"片","bigUnitName":"箱"}]', '4片/箱'],
  ['4片/箱', '4片/箱'],
])('the packing %s reads %s', (packageJsonValue, text) => {
  expect(formatItem({ packageJsonValue }).packageValueList).toBe(text);
  expect(productLabel({ productName: '抛光砖', packageJsonValue })).toMatch(new RegExp(`^抛光砖\\S*\\s+${text}`));
});

test('a customer abroad secures an order under the id of the catalogue', () => {
  const customer = { label: '南岸建材', value: '1', customerId: '1', sourceId: 'S1' };
  const money = { value: '5', currency: { label: '人民币', currencyUnit: '人民币' }, exchangeRate: '1' };
  const values = { customer, money, type: { value: 'Cash_Pledge' }, recoveryTime: { value: '2030-01-02' } };
  expect(depositEntry(exportTrade, values)).toMatchObject({
    customerId: 'S1',
    internationalType: 'EXPORTTYPE',
    billTypeId: 63,
    billName: '押金申请单',
  });
});

// Inquiries

const offered = (price: string): OfferedLine[] => [{ productName: '釉面砖', item: { inquiryAndOfferItemId: '1', productId: '2' }, price }];

test.each(['', '0', '1.23456', '123456789012'])('nothing is offered for "%s"', (price) =>
  expect(() => offerEntry({}, offered(price))).toThrow('釉面砖：价格应为大于零11位以下数字(四位小数)'),
);

test('a counter-offer has instalments only where these were agreed on', () => {
  const instalments = {
    firstText: { value: '30' },
    date1: { value: '2030-01-01' },
    secondText: { value: '70' },
    date2: { value: '2030-02-01' },
  };
  jest.useFakeTimers({ now: new Date('2029-12-01') });
  const send = (paymentTypeName: string) =>
    counterOfferEntry({ inquiryAndOfferId: '5' }, { ...instalments, payCondition: { paymentTypeName } }, offered('2.5'));
  expect(send('分期付款').arrSale).toEqual([
    { paymentRatio: 0.3, paymentTermNo: 1, payDate: '2030-01-01' },
    { paymentRatio: 0.7, paymentTermNo: 2, payDate: '2030-02-01' },
  ]);
  expect(send('预付全款')).not.toHaveProperty('arrSale');
  jest.useRealTimers();
});

test('another counter-offer begins with what was proposed last', async () => {
  connectStandIn([foreignTrade]);
  const inDays = (days: number) => unit.formatDate(Date.now() + days * 86_400_000);
  const arrSale = [
    { paymentRatio: 0.3, paymentTermNo: 1, payDate: inDays(20) },
    { paymentRatio: 0.7, paymentTermNo: 2, payDate: inDays(50) },
  ];
  const counter = (day: string, price: string) => ({
    createDate: `2026-01-${day}`,
    paymentType: '分期付款',
    arrSale,
    inquiryAndOfferItemList: [{ inquiryAndOfferItemId: '1', price }],
  });
  const inquiry: Inquiry = {
    inquiryAndOfferItemDTOList: [{ inquiryAndOfferItemId: '1', price: 5 }],
    counterofferDTOList: [counter('07', '4.5'), counter('09', '4.62')],
  };
  const terms = await latestTerms(inquiry, ungranted);
  expect(counterOfferEntry(inquiry, terms, offeredLines(inquiry))).toMatchObject({
    paymentType: '分期付款',
    arrSale,
    offerProductList: [{ price: '4.62' }],
  });
});

test.each([
  ['are known by ids of their own', { inquiryAndOfferItemId: '91' }],
  ['have none', {}],
])('the last prices count, also where the lines of a counter-offer %s', (_case, named) => {
  const inquiry: Inquiry = {
    inquiryAndOfferItemDTOList: [
      { inquiryAndOfferItemId: '1', price: 5 },
      { inquiryAndOfferItemId: '2', price: 8 },
    ],
    counterofferDTOList: [
      {
        inquiryAndOfferItemList: [
          { ...named, price: 4 },
          { ...named, price: 7 },
        ],
      },
    ],
  };
  expect(offeredLines(inquiry).map(({ price }) => price)).toEqual(['4', '7']);
});

test('whoever bargains from the list begins with what was proposed since it was read', async () => {
  connectStandIn([foreignTrade, inquiryHandlers, organization]);
  const inquiry = inquiries.find(({ orderStatus }) => orderStatus === 'OFFER_COUNTEROFFER')!;
  const { inquiryAndOfferId, inquiryAndOfferItemDTOList: items } = inquiry;
  open(VodidiInterInquiryOffer, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('报盘/还盘');
  await screen.findAllByText('还盘');
  const offerProductList = items.map(({ inquiryAndOfferItemId }) => ({ inquiryAndOfferItemId, price: '3.33' }));
  counterOffer({ inquiryAndOfferId, offerProductList, ...inquiry.agreed }, 'linjianjun');
  await tap('还盘');
  await screen.findByDisplayValue('3.33');
  // The price is for one piece, not for the pack beside it.
  screen.getByText(`${inquiry.currencyUnit}/${items[0]!.baseUnit}`);
  await tap('返回');
});

test('prices and the course of the bargaining are shown once there is an offer', () => {
  const inquiry: Inquiry = { createDate: '2026-01-01', offerCreateDate: '2026-01-05', currencyMark: '$' };
  expect([formatItem({ price: 12.5 }, inquiry, 'OFFER_COUNTEROFFER').price, formatItem({ price: 12.5 }, inquiry, 'INQUIRY').price]).toEqual(
    ['$12.5', ''],
  );
  const titles = (changed: Inquiry) => stepsOf({ ...inquiry, ...changed }, 'OFFER_COUNTEROFFER').map(({ title }) => title);
  expect(titles({})).toEqual(['2026-01-05 报盘', '2026-01-01 询盘']);
  expect(titles({ counterofferDTOList: [{ createDate: '2026-01-07' }] })).toEqual([
    '2026-01-07 还盘',
    '2026-01-01 报盘',
    '2026-01-01 询盘',
  ]);
});

test('what is packed weighs what all its goods do, or what somebody has measured', async () => {
  connectStandIn([foreignTrade, exportOrders, importOrders, organization]);
  const transport = transportsWith('OUTBOUND').find(({ orderItems }) => orderItems!.length > 1)!;
  const before = packingsWith().length;
  const pointList = pointsOf(['查询', '停启用']);
  open(VodidiInterExportOrderDetail, { authorityId: 7, pointList, tabValue: 'OUTBOUND', ...transport } as RouteParams);
  await tap('装箱');
  fireEvent.changeText(await screen.findByLabelText('抛光砖 600×600发货量'), '100');
  fireEvent.changeText(screen.getByLabelText('内墙乳胶漆发货量'), '10');
  closeKeyboard();
  await waitFor(() => expect(screen.getByDisplayValue('790.00')).toBeOnTheScreen());
  const refused = { vodidiInternational: { getWeightAndVolume: () => Promise.reject('网络异常') } };
  connectStandIn([refused, foreignTrade, exportOrders, importOrders, organization]);
  fireEvent.changeText(screen.getByLabelText('内墙乳胶漆发货量'), '12');
  closeKeyboard();
  // The weight of this quantity is unknown, so it has to be typed.
  await waitFor(() => expect(screen.queryByDisplayValue('790.00')).toBeNull());
  await tap('确定');
  await screen.findByText('“净重,体积”不能为空！');
  fireEvent.changeText(screen.getByLabelText('净重'), '812');
  fireEvent.changeText(screen.getByLabelText('体积'), '2.5');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(packingsWith()).toHaveLength(before + 1);
  expect(packingsWith()[0]).toMatchObject({ weight: '812', orderItems: [{ quantity: 100 }, { quantity: 12 }] });
  // The rest can be packed later. A late answer doesn't fill in the weight of another quantity.
  connectStandIn([foreignTrade, exportOrders, importOrders, organization]);
  open(VodidiInterExportOrderDetail, { authorityId: 7, pointList, tabValue: 'OUTBOUND', ...transport } as RouteParams);
  await tap('装箱');
  fireEvent.changeText(await screen.findByDisplayValue('1100'), '50');
  await tap('确定');
  await waitFor(() => expect(packingsWith()).toHaveLength(before + 2));
  expect(packingsWith()[0]).toMatchObject({ weight: '638.50', orderItems: [{ quantity: 50 }, { quantity: 248.5 }] });
});

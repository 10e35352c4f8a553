import { fireEvent, screen } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { VodidiStockoutUse } from '@/screens/vodidi/issuing/stockOutScreens';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { stock } from '../../server/handlers/stock';
import { stockOut } from '../../server/handlers/issuing/stockOut';
import { consignments, informWarehouse, inStock, ship, takeBack, travel } from '../../server/world/ordering/consignments';
import { orders, specialOrders } from '../../server/world/ordering/orders';
import { customCategory } from '../../server/world/specialSales/making';
import '../../server/world/specialSales/personalized';
import { stockOf, stocks, takeAll } from '../../server/world/stock';
import { closePlan, issue, plans, records, takeBack as bringBackIssued } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([receiving, organization, stock, stockOut]));
afterEach(() => Toast.hide());

const pointList = pointsOf(['查询', '新增', '修改', '停启用']);

it('another product leaves in place of the one that was asked for', async () => {
  const plan = plans.filter(({ planType }) => planType === 'USE')[1]!;
  const [, tiles] = plan.storageOutPlanItemList;
  stocks.filter(({ productId }) => productId === '7001').forEach((held) => void (held.stock = 0));
  open(VodidiStockoutUse, { authorityId: 7, pointList });
  await tap('出库', 1);
  await press(/^仓库名称/);
  await tap('成品仓');
  await press(/^商品信息/);
  await press(/^抛光砖 600×600.*去添加 >$/);
  await press(/^添加分类/);
  await tap('仿古砖 800×800 禾砖 瓷质');
  await press(/^仓库位置/);
  for (const place of ['B区', '03架', '04位']) await tap(place);
  fireEvent.changeText(await screen.findByLabelText(/^出库量/), '3');
  // Each dialog hands its entry to the one below.
  for (const sign of ['已添加 >', '已添加', '操作成功']) {
    await tap('确定', -1);
    await screen.findByText(sign);
  }
  expect(tiles).toMatchObject({ sourceProductId: '7001', outPlanCount: 3, remainingStockOutCount: 5 });
  expect(records[0]).toMatchObject({ outType: 'OUT_OF_STORAGE', storageOutItemList: [{ sourceProductId: '7002', outPlanCount: 3 }] });
});

it('whoever closes a plan reads what has not left yet', async () => {
  const [, other] = plans.filter(({ planType }) => planType === 'USE');
  const [brushes, tiles] = other!.storageOutPlanItemList;
  Object.assign(brushes!, { outPlanCount: brushes!['planCount'], remainingStockOutCount: 0 });
  Object.assign(tiles!, { outPlanCount: 3, remainingStockOutCount: 5 });
  open(VodidiStockoutUse, { authorityId: 7, pointList });
  await screen.findByText('出库量：3');
  await tap('结案', 1);
  await screen.findByText('您确认已完成结案了吗?\n未出库：抛光砖 600×600 5片');
});

it('goods leave all of their places, or none if one lacks them', () => {
  const held = stocks.find(({ stock }) => stock > 1)!;
  const before = held.stock;
  const missing = { ...held, batch: 'B0', quantity: 1 };
  expect(() => takeAll([{ ...held, quantity: 1 }, missing])).toThrow('库存不足');
  expect(held.stock).toBe(before);
});

/** Ships three pieces of an order, which can be issued one after the other. */
function shipThree() {
  const order = orders.find(({ orderType, orderStatus }) => orderType === 'Sale' && orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS')!;
  const [line] = order.orderMerchandiseDTO;
  const asked = [{ id: line!['id'], shipmentsQuantity: 3 }];
  informWarehouse(ship({ orderMerchandiseDTOS: asked, logisticsCompanyType: 'NO_VEHICLE' }));
  const [consignment] = consignments;
  const [plan] = plans;
  const { storageOutPlanId, storageOutPlanItemList } = plan!;
  const [item] = storageOutPlanItemList;
  const issueSome = (outPlanCount: number): void => {
    const { placeId, batch: batchNo } = stocks.find(({ productId, stock }) => productId === item!['productId'] && stock >= 3)!;
    const { storageOutPlanItemId } = item!;
    issue({ storageOutPlanId, storageOutItemList: [{ storageOutPlanItemId, placeId, batchNo, outPlanCount }] });
    travel();
  };
  return { order, consignment: consignment!, plan: plan!, issueSome };
}

it('what is shipped to a customer leaves with the last of its goods, and cannot be taken back after the first', () => {
  const { consignment, issueSome } = shipThree();
  const planned = (): number => stockOut.vodidiStorage.storageOutCountToday({ planType: 'SALES_ORDER', plateStatus: 'CAR_NOT_ARRIVED' });
  const before = planned();
  issueSome(1);
  expect(consignment.orderStatus).toBe('TO_BE_DELIVERED_ORDER_STATUS');
  expect(() => takeBack(consignment)).toThrow('商品已出库，不能取消');
  issueSome(2);
  expect(consignment.orderStatus).toBe('ON_THE_WAY_ORDER_STATUS');
  expect(planned()).toBe(before - 1);
});

it('a consignment has what has left with it, and its order the rest', () => {
  const { order, consignment, plan, issueSome } = shipThree();
  const left = (): number => inStock(order).orderMerchandiseDTO[0]!['businessQuantity'];
  const before = left();
  issueSome(3);
  const bringBack = (outQuantity: number): void => {
    const { storageOutId, storageOutItemList } = records.find(({ outType }) => outType === 'OUT_OF_STORAGE')!;
    bringBackIssued({ storageOutId, storageOutItemList: [{ ...storageOutItemList[0], outQuantity }] });
    travel();
  };
  bringBack(1);
  expect(consignment).toMatchObject({ orderStatus: 'ON_THE_WAY_ORDER_STATUS', orderMerchandiseDTOS: [{ businessQuantity: 2 }] });
  expect(left()).toBe(before + 1);
  bringBack(2);
  expect(consignment).toMatchObject({ orderStatus: 'TO_BE_DELIVERED_ORDER_STATUS', orderMerchandiseDTOS: [{ businessQuantity: 3 }] });
  issueSome(2);
  closePlan(plan);
  travel();
  expect(consignment).toMatchObject({ orderStatus: 'ON_THE_WAY_ORDER_STATUS', orderMerchandiseDTOS: [{ businessQuantity: 2 }] });
  expect(left()).toBe(before + 1);
});

it('goods of a plan that was closed before any had left can be shipped again', () => {
  const { order, consignment, plan } = shipThree();
  const left = inStock(order).orderMerchandiseDTO[0]!['businessQuantity'];
  closePlan(plan);
  expect(travel()).not.toContain(consignment);
  expect(inStock(order).orderMerchandiseDTO[0]!['businessQuantity']).toBe(left + 3);
});

it('what was made to measure leaves as what it is, and not as what it is made of', () => {
  const { orderMerchandiseDTO } = specialOrders.find(({ orderCategory, orderStatus, orderMerchandiseDTO: [line] }) => {
    return orderCategory === customCategory && orderStatus === 'IN_THE_WAREHOUSE_ORDER_STATUS' && line!['customTypeName'] === '一字型';
  })!;
  informWarehouse(ship({ orderMerchandiseDTOS: [{ id: orderMerchandiseDTO[0]!['id'], shipmentsQuantity: 2 }] }));
  const [{ storageOutPlanId, storageOutPlanItemList }] = plans as [(typeof plans)[number]];
  const [item] = storageOutPlanItemList as [(typeof storageOutPlanItemList)[number]];
  expect(item).toMatchObject({ productName: '定制橱柜 一字型', dimension: '3200*600*850', unitName: '套' });
  const boards = stockOf('7701');
  const { placeId } = stocks.find(({ productId, stock }) => productId === item['productId'] && stock >= 2)!;
  issue({ storageOutPlanId, storageOutItemList: [{ storageOutPlanItemId: item['storageOutPlanItemId'], placeId, outPlanCount: 2 }] });
  expect(stockOf('7701')).toBe(boards);
});

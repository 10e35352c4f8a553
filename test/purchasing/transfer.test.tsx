import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { ClassTransferDialog } from '@/screens/vodidi/purchasing/demand/ClassTransferDialog';
import { VodidiPurchaseDemand } from '@/screens/vodidi/purchasing/demand/demandScreens';
import { ProductTransferDialog } from '@/screens/vodidi/purchasing/demand/ProductTransferDialog';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { saleDemands } from '../../server/handlers/saleProjects/demand';
import { findPartner } from '../../server/world/partners';
import { transferDemand } from '../../server/world/purchasing/demand';
import { demands } from '../../server/world/saleProjects/demand';
import { connectStandIn, open, pointsOf, press, tap, type } from '../standIn';

const products = { orderDemandItemDTOS: [{ materialId: '7005', productName: '滚筒刷', orderQuantity: 8 }] };
const asked = { rel: { check: true, rel: '1' }, onSubmit: jest.fn(), close: jest.fn() };

test.each([
  ['products', () => <ProductTransferDialog demand={products} {...asked} />],
  ['a class of goods', () => <ClassTransferDialog demand={{ classId: '503' }} {...asked} />],
])('terms that were agreed on with a supplier of %s come back with it', async (_case, draw) => {
  connectStandIn([purchasing, ordering, orderOperations], 'wangfang');
  render(<OverlayHost />);
  act(() => void Layer.show(draw));
  const choose = async (supplier: string): Promise<void> => {
    await press(/^供应商名称/);
    await tap(supplier, -1);
  };
  await choose('杭州青禾建材有限公司');
  await press(/^付款条件/);
  await press(/^付款条件/, -1);
  await tap('货到付款', -1);
  await type('货到付款时间', '30');
  await tap('确定', -1);
  await screen.findByText('货到付款，30天内');
  await choose('无锡白塔包装有限公司');
  await waitFor(() => expect(screen.queryByText('货到付款，30天内')).toBeNull());
  await choose('杭州青禾建材有限公司');
  await screen.findByText('货到付款，30天内');
  act(() => Layer.closeAll());
});

test('of many products, the one without a supplier is named', async () => {
  connectStandIn([purchasing, ordering, orderOperations], 'wangfang');
  render(<OverlayHost />);
  const demand = {
    orderDemandItemDTOS: [{ materialId: '7004', productName: '瓷砖切割刀', orderQuantity: 2 }, ...products.orderDemandItemDTOS],
  };
  act(() => void Layer.show(() => <ProductTransferDialog demand={demand} {...asked} />));
  await press('商品01');
  await tap('确定');
  await screen.findByText('“滚筒刷的供应商名称,滚筒刷的单价”不能为空！');
  act(() => Layer.closeAll());
});

test('a product that a colleague has transferred meanwhile is not bought twice', async () => {
  const odrerDemandTransfer = jest.fn();
  connectStandIn([{ vodidiOrder: { odrerDemandTransfer } }, saleDemands, purchasing, ordering, orderOperations, organization], 'wangfang');
  const { approveNo, orderDemandItemDTOS: [first] = [] } = demands.find(
    ({ state, demandType, orderDemandItemDTOS }) =>
      state === 'Approval_Agree' && demandType === 'Sure_Product' && orderDemandItemDTOS?.length === 2,
  )!;
  open(VodidiPurchaseDemand, { subject: 'Sure_Product', tabIndex: 'Approval_Agree', pointList: pointsOf(['查询']) });
  await tap('转采购');
  await press('商品02');
  await press(/^供应商名称/, 0);
  await tap('杭州青禾建材有限公司', -1);
  fireEvent.changeText(screen.getAllByLabelText('单价')[0]!, '5');
  const line = { materialId: first!.materialId, orderQuantity: 25, unitPrice: 5, supplierEnterpriseId: '2001' };
  transferDemand({ approveNo, orderType: 'Purchase', orderDemandMerchandiseDTOS: [line] }, 'shenguoping');
  await tap('确定');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(odrerDemandTransfer).not.toHaveBeenCalled();
});

test('what a colleague has found by comparing prices is looked at before goods are bought', async () => {
  const odrerDemandTransfer = jest.fn();
  connectStandIn([{ vodidiOrder: { odrerDemandTransfer } }, saleDemands, purchasing, ordering, orderOperations, organization], 'wangfang');
  const { approveNo } = demands.find(({ state, demandType }) => state === 'Approval_Agree' && demandType === 'Not_Sure_Product')!;
  open(VodidiPurchaseDemand, { subject: 'Not_Sure_Product', tabIndex: 'Approval_Agree', pointList: pointsOf(['查询']) });
  await tap('转比价');
  await press(/^供应商名称/);
  await tap('杭州青禾建材有限公司', -1);
  await press(/^商品信息/);
  await tap(/内墙乳胶漆/, -1);
  await type('单价', '15');
  const line = { materialId: '7003', unitPrice: 11.2 };
  const { relationId } = findPartner('2002')!;
  transferDemand(
    { approveNo, orderType: 'Purchase', workflowFlag: 'TRANSFER_PRICE', relationId, orderDemandMerchandiseDTO: line },
    'shenguoping',
  );
  await tap('确定');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(odrerDemandTransfer).not.toHaveBeenCalled();
  act(() => Layer.closeAll());
  await tap('已转比价');
  await screen.findByText('苏州石桥五金有限公司');
  await screen.findByText('¥11.2000');
});

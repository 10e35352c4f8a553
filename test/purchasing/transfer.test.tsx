import { act, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { Layer } from '@/core/overlay/Layer';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { ClassTransferDialog } from '@/screens/vodidi/purchasing/demand/ClassTransferDialog';
import { ProductTransferDialog } from '@/screens/vodidi/purchasing/demand/ProductTransferDialog';
import { ordering } from '../../server/handlers/ordering/entry';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { connectStandIn, press, tap, type } from '../standIn';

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

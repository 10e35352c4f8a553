import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { Toast } from '@/core/overlay/Toast';
import {
  VodidiAssetsEquipmentPurchase,
  VodidiAssetsEquipmentPurchaseDetail,
} from '@/screens/vodidi/finance/equipmentOrders/equipmentOrderScreens';
import { equipmentOrders as handlers } from '../../server/handlers/finance/equipmentOrders';
import { financeDocuments } from '../../server/handlers/finance/documents';
import { fixedAssets } from '../../server/handlers/finance/assets';
import { forklifts } from '../../server/handlers/issuing/forklift';
import { organization } from '../../server/handlers/organization';
import { sharedMethods } from '../../server/handlers/sharedMethods';
import { equipmentOrders } from '../../server/world/finance/equipmentOrders';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

const granted = { authorityId: 1, pointList: pointsOf(['查询', '新增', '修改', '停启用']) };
const sent: object[] = [];

beforeAll(() => {
  const { orderMerchandiseUpdate } = handlers.vodidiOrder;
  const update: typeof orderMerchandiseUpdate = (body) => {
    sent.push(body);
    orderMerchandiseUpdate(body);
  };
  const table = { ...handlers, vodidiOrder: { ...handlers.vodidiOrder, orderMerchandiseUpdate: update } };
  connectStandIn([table, financeDocuments, fixedAssets, forklifts, sharedMethods, organization]);
});
afterEach(() => {
  Layer.closeAll();
  Toast.hide();
});

/** Begins an order for a laser cutter. */
async function beginCutter(): Promise<void> {
  open(VodidiAssetsEquipmentPurchase, granted);
  await press('新增');
  await press(/^供应商/);
  await pick('天工机械');
  await press(/^设备 /);
  await pick(/^激光切割机/);
}

test('equipment is offered once its supplier is known, and may cost less than it should', async () => {
  await beginCutter();
  await type('数量', '1.5');
  await type('单价', '100');
  await tap('添加');
  await screen.findByText('数量请输入正整数');
  await type('数量', '1');
  await type('单价', '1.00001');
  await tap('添加');
  await screen.findByText('单价请输入最多保留四位小数的正数');
  await type('单价', '100');
  await tap('添加');
  await screen.findByText('单价不能小于380000');
  await screen.findByLabelText('激光切割机 数量');
});

test('equipment is not ordered at the price of another one', async () => {
  await beginCutter();
  await type('单价', '380000');
  await press(/^设备 /);
  await pick(/^检测平台/);
  await waitFor(() => expect(screen.queryByDisplayValue('380000')).toBeNull());
});

test('nobody orders below the lowest price before they have read it', async () => {
  const before = equipmentOrders.length;
  await beginCutter();
  await type('数量', '1');
  await type('单价', '100');
  await tap('确定');
  await screen.findByText('单价不能小于380000');
  await screen.findByLabelText('激光切割机 数量');
  expect(equipmentOrders).toHaveLength(before);
  await tap('确定');
  await screen.findByText('操作成功');
  expect(equipmentOrders).toHaveLength(before + 1);
});

test('a changed order is never settled with what its supplier owes', async () => {
  const order = equipmentOrders.find(({ orderMerchandiseDTO: lines }) => lines?.length === 2)!;
  open(VodidiAssetsEquipmentPurchaseDetail, { ...granted, orderNo: order['orderNo'], tabValue: '0' });
  await tap('修改');
  await screen.findByLabelText('检测平台 数量');
  await type('检测平台 数量', '5');
  await tap('确定');
  await waitFor(() => expect(order['orderMerchandiseDTO'][1].orderQuantity).toBe(5));
  expect(sent).toMatchObject([{ orderNo: order['orderNo'], useCutBillFlag: '1', purchasePageId: 1973, salePageId: 204 }]);
});

test('whoever reads an order can enter its deposit', async () => {
  const { orderNo } = equipmentOrders.find(({ orderStatus }) => orderStatus === 'PENDING_REVIEW_ORDER_STATUS')!;
  open(VodidiAssetsEquipmentPurchaseDetail, { ...granted, pointList: pointsOf(['查询']), orderNo, tabValue: '0' });
  await tap('添加');
  await screen.findByLabelText('订金');
});

import { screen, waitFor } from '@testing-library/react-native';
import { Layer } from '@/core/overlay/Layer';
import { VodidiPurchaseQuantityDiscount } from '@/screens/vodidi/purchasing/policies/policyScreens';
import { ordering } from '../../server/handlers/ordering/entry';
import { purchasing } from '../../server/handlers/purchasing/purchasing';
import { connectStandIn, open, pick, pointsOf, press, tap, type } from '../standIn';

afterEach(() => Layer.closeAll());

test('whoever leaves a supplier by mistake finds the ladder of its discounts again', async () => {
  connectStandIn([purchasing]);
  open(VodidiPurchaseQuantityDiscount, { authorityId: 7, pointList: pointsOf(['查询', '修改']) });
  await tap('修改', -1);
  await press(/^供应商名称/);
  await pick('苏州石桥五金有限公司');
  await waitFor(() => expect(screen.queryByDisplayValue('5000')).toBeNull());
  await press(/^供应商名称/);
  await pick('杭州青禾建材有限公司');
  await screen.findByDisplayValue('5000');
  await tap('确定');
  await screen.findByText('操作成功');
});

test('a ladder that was typed before its products is emptied with them: it counts in their unit', async () => {
  connectStandIn([purchasing, ordering]);
  open(VodidiPurchaseQuantityDiscount, { authorityId: 7, pointList: pointsOf(['查询', '新增']) });
  await press('新增');
  await press(/^供应商名称/);
  await pick('杭州青禾建材有限公司');
  await type('首档数量', '7777');
  await press(/^商品名称/);
  await screen.findAllByRole('checkbox');
  await tap(/抛光砖 600×600/, -1);
  await tap('确定(1)');
  await waitFor(() => expect(screen.queryByDisplayValue('7777')).toBeNull());
  await screen.findByLabelText('首档数量');
});

import { fireEvent, screen } from '@testing-library/react-native';
import React from 'react';
import { ungranted } from '@/components/page/permissions';
import { Toast } from '@/core/overlay/Toast';
import { TransferDialog } from '@/screens/vodidi/issuing/transferForm/TransferDialog';
import { VodidiStorageTransferRemote, VodidiStorageTransferRemoteDetail } from '@/screens/vodidi/issuing/transferRemote/transferScreens';
import { approvals } from '../../server/handlers/people/approvals';
import { orderOperations } from '../../server/handlers/ordering/orders';
import { organization } from '../../server/handlers/organization';
import { remoteTransfers } from '../../server/handlers/issuing/transferRemote';
import { availableIn, relocations, remoteTransfers as transfers } from '../../server/world/issuing/transferRemote';
import { plans } from '../../server/world/issuing/stockOut';
import { connectStandIn, open, pick, pointsOf, press, tap } from '../standIn';

beforeAll(() => connectStandIn([approvals, organization, orderOperations, remoteTransfers]));
afterEach(() => Toast.hide());

const pointList = pointsOf(['查询', '新增', '修改', '删除', '提交', '停启用']);
const page = { authorityId: 7, pointList };

/** Opens a row's picker and chooses one of its entries. */
async function choose(row: string, name: string): Promise<void> {
  await press(new RegExp(`^${row}`));
  await pick(name);
}

it('a transfer that is changed keeps to warehouses elsewhere, and brings no stock of its own to another', async () => {
  open(VodidiStorageTransferRemote, page);
  await tap('修改');
  for (const name of [/^删除镀锌钢管/, /^删除镀锌钢管/, /^删除/]) await press(name);
  await press(/^移入仓/);
  await screen.findByRole('radio', { name: '华南中转仓' });
  expect(screen.queryByRole('radio', { name: '原材料仓' })).toBeNull();
  fireEvent.press(screen.getByRole('radio', { name: '华南中转仓' }));
  const own = transfers.find(({ status }) => status === 'WAIT_SUBMIT')!.items.find(({ productId }) => productId === '7003')!;
  await choose('商品信息', '云彩 内墙乳胶漆');
  await screen.findByDisplayValue(String(availableIn('8001', '7003') + Number(own.planQuantity)));
  await choose('移出仓', '原材料仓');
  await choose('移入仓', '华东中转仓');
  await choose('商品信息', '云彩 内墙乳胶漆');
  await screen.findByDisplayValue(String(availableIn('8002', '7003')));
  await tap('确定');
  await screen.findByText('操作成功');
});

it('goods are entered for one way, and another warehouse forgets them', async () => {
  open(VodidiStorageTransferRemote, page);
  await press('新增');
  await press(/^移入仓/);
  await screen.findByText('请先选择移出仓');
  await choose('移出仓', '成品仓');
  await choose('移入仓', '华东中转仓');
  await choose('商品信息', '云彩 内墙乳胶漆');
  await screen.findByDisplayValue(String(availableIn('8001', '7003')));
  await choose('移出仓', '原材料仓');
  await choose('移入仓', '华南中转仓');
  await tap('确定');
  await screen.findByText('请先添加数据');
  await choose('商品信息', '禾砖 抛光砖 600×600 瓷质');
  await screen.findByDisplayValue('1240');
  fireEvent.changeText(screen.getByDisplayValue('1240'), '1241');
  await tap('确定');
  await screen.findByText(/不能大于当前商品最大库存量：1240$/);
  fireEvent.changeText(screen.getByDisplayValue('1241'), '96');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(transfers[0]).toMatchObject({
    status: 'WAIT_SUBMIT',
    warehouseOutName: '原材料仓',
    warehouseInputName: '华南中转仓',
    sourceRemoteType: 'PC',
    items: [{ sourceProductId: '7001', planQuantity: 96 }],
  });
});

it('a notice leads to material for an installation, which leaves the warehouse once it is approved', async () => {
  const { transfer } = relocations.find(({ relocationState }) => relocationState === 'PENDING')!;
  const notice = { _sourceType: 'approval', approvalType: 'TRANSFER_APPROVAL_SCENE', dispatchNo: transfer.remoteTransferSn };
  const navigate = open(VodidiStorageTransferRemoteDetail, { ...page, ...notice, auditState: 'Wait_Audit', path: 'list' });
  await screen.findByText('所属产品');
  await tap('审批');
  await tap('审批结果');
  await tap('同意');
  await tap('确定');
  await screen.findByText('操作成功');
  expect(plans[0]).toMatchObject({ planType: 'MOVE_STOCK', moveBillNo: transfer.remoteTransferSn });
  expect(navigate).toHaveBeenCalledWith('list', expect.objectContaining({ subject: 'onSiteInstall' }), { merge: true });
});

it('an automatic warehouse takes good goods only; of all others the form asks which, and counts those', async () => {
  const stockTypes = [
    { label: '合格品', value: 'QUALIFIED' },
    { label: '不良品', value: 'DEFECTIVE' },
  ];
  const settings = { gradeQuery: {}, stockField: 'stock' as const, stockTypes, receivesAnywhere: true };
  const onSubmit = jest.fn();
  open(() => <TransferDialog title="新增" settings={settings} rel={ungranted} onSubmit={onSubmit} close={jest.fn()} />);
  await choose('移出仓', '成品仓');
  await choose('移入仓', '立体仓');
  await screen.findByText('合格品');
  await choose('商品信息', '禾砖 仿古砖 800×800 瓷质');
  await screen.findByDisplayValue(String(availableIn('8001', '7002')));

  await choose('移入仓', '原材料仓');
  await press(/^商品信息/);
  fireEvent.changeText(await screen.findByLabelText('搜索'), '闭门器');
  await pick('石匠 闭门器');
  await press(/^库存类型/);
  await tap('不良品');
  const defective = availableIn('8001', '7207', { stockType: 'DEFECTIVE' });
  await screen.findByDisplayValue(String(defective));
  await tap('确定');
  const [{ lines }] = onSubmit.mock.lastCall!;
  expect(lines).toMatchObject([{ sourceProductId: '7207', stockType: 'DEFECTIVE', inputCount: String(defective), numberTotal: defective }]);
});

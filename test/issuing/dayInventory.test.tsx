import { fireEvent, screen } from '@testing-library/react-native';
import type { DayInventory } from '@/api/records/issuing/dayInventory';
import { Toast } from '@/core/overlay/Toast';
import { standingOf } from '@/documents/standing';
import { dayInventory as kind } from '@/screens/vodidi/issuing/dayInventory/dayInventory';
import { VodidiStorageDayInventory, VodidiStorageDayInventoryDetail } from '@/screens/vodidi/issuing/dayInventory/dayInventoryScreens';
import { dayInventory } from '../../server/handlers/issuing/dayInventory';
import { stock } from '../../server/handlers/stock';
import { counts } from '../../server/world/issuing/dayInventory';
import { connectStandIn, open, press, tap } from '../standIn';

const pointList = ['新增', '停启用'].map((authorityName, index) => ({ authorityName, authorityNum: index + 1 }));

beforeAll(() => connectStandIn([dayInventory, stock]));
afterEach(() => Toast.hide());

test.each<[string, DayInventory, object, string | undefined]>([
  ['from its list', {}, { tabValue: 'WAIT_SUBMIT' }, 'WAIT_SUBMIT'],
  ['that waits for its approver', {}, { _sourceType: 'workTasks', auditState: 'Wait_Audit' }, 'UN_APPROVAL'],
  ['that was approved', {}, { _sourceType: 'approval', auditState: 'Already_Ratify' }, 'APPROVAL'],
  ['that somebody else has refused', { status: 'EXPIRE' }, { _sourceType: 'approval', auditState: 'Already_Ratify' }, 'EXPIRE'],
  ['that was refused since', { status: 'EXPIRE' }, { _sourceType: 'approval', auditState: 'Wait_Audit' }, 'EXPIRE'],
])('a stock-take %s opens in its state', (_case, count, route, state) => {
  expect(standingOf({ kind, route }, count).tab.value).toBe(state);
});

test('no more is written off than lies there', async () => {
  const { id } = counts.find(({ inventoryNum }) => inventoryNum === 900)!;
  open(VodidiStorageDayInventoryDetail, { id, tabValue: 'UN_APPROVAL', authorityId: 1, pointList });
  await tap('审批');
  await screen.findByText(/^单号为：PD\d+ 的盘亏量不可大于可用库存$/);
});

test('whoever approves reads what is written off', async () => {
  const { id } = counts.find(({ inventoryNum, inventoryCategory }) => inventoryNum === 3 && inventoryCategory === 'LOSS')!;
  open(VodidiStorageDayInventoryDetail, { id, tabValue: 'UN_APPROVAL', authorityId: 1, pointList });
  await tap('审批');
  await screen.findByText(/^PD\d+ .* 盘亏3片$/);
  await tap('返回');
});

async function chooseProduct(): Promise<void> {
  await press('商品信息 请选择');
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, '镀锌钢管');
  await tap(/镀锌钢管.*合格品/);
}

test('what is entered depends on whether there was too much or too little', async () => {
  open(VodidiStorageDayInventory, { authorityId: 1, pointList });
  await press('新增');
  await press(/^仓库库位/);
  for (const name of ['成品仓', 'A区', '01架', '01位']) await tap(name);
  await press(/^盘点类型/);
  await tap('盘盈', -1);
  await screen.findByText('元/个');
  await chooseProduct();
  await screen.findByText('元/根');
  await press(/^长度范围/);
  await tap('5m~6m');
  // The typed price belongs to the first product only.
  fireEvent.changeText(screen.getByLabelText('未税单价'), '58');
  await press(/^商品信息/);
  fireEvent.changeText((await screen.findAllByLabelText('搜索')).at(-1)!, '乳胶漆');
  await tap(/乳胶漆.*合格品/);
  await screen.findByText('元/千克');
  expect(screen.getByLabelText('未税单价')).toHaveProp('value', '');

  await press(/^盘点类型/);
  await tap('盘亏', -1);
  expect(screen.queryByText('未税单价')).toBeNull();
  await chooseProduct();
  await press('等级/分组 请选择');
  await tap('25mm~27mm 3m~4m');
  await press('批号 请选择');
  await tap('B1202');
  expect(screen.getByLabelText('盘亏量')).toHaveProp('placeholder', expect.stringMatching(/^不能超出库存量:\d+$/));
  fireEvent.changeText(screen.getByLabelText('盘亏量'), '1.5');
  await tap('确定', -1);
  await screen.findByText('数量输入格式不正确');
  fireEvent.changeText(screen.getByLabelText('盘亏量'), '2');
  await tap('确定', -1);
  await screen.findByText('操作成功');
  expect(counts[0]).toMatchObject({
    inventoryCategory: 'LOSS',
    sourceProductId: '7305',
    warehouseTopId: '8001',
    warehouseId: '8001010101',
    gradeProductId: '9702',
    batch: 'B1202',
    inventoryNum: '2',
    status: 'WAIT_SUBMIT',
  });
});

test('goods whose batches are unknown have to be chosen again', async () => {
  const failing = {
    vodidiStorage: {
      getCanInventoryLossBatchStock: () => {
        throw '网络异常';
      },
    },
  };
  connectStandIn([failing, dayInventory, stock]);
  open(VodidiStorageDayInventory, { authorityId: 1, pointList });
  await press('新增');
  await press(/^仓库库位/);
  for (const name of ['成品仓', 'A区', '01架', '02位']) await tap(name);
  await press(/^盘点类型/);
  await tap('盘亏', -1);
  await press('商品信息 请选择');
  await tap(/闭门器 次品/);
  await screen.findByText('网络异常');
  await screen.findByLabelText('商品信息 请选择');
});

import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Toast } from '@/core/overlay/Toast';
import { documentsChanged } from '@/documents/changes';
import { VodidiStoragePickingUse, VodidiStorageShelving } from '@/screens/vodidi/issuing/shelving/screens';
import { organization } from '../../server/handlers/organization';
import { receiving } from '../../server/handlers/receiving/stockIn';
import { shelving } from '../../server/handlers/issuing/shelving';
import { waiting } from '../../server/world/issuing/shelving';
import { stocks } from '../../server/world/stock';
import { connectStandIn, open, pointsOf, press, tap } from '../standIn';

const mockCamera: { onRead?: (reading: { data: string; type: string }) => void } = {};
jest.mock('@/components/scanner/CodeCamera', () => ({
  askForCamera: async () => undefined,
  CodeCamera: (props: object) => {
    Object.assign(mockCamera, props);
    return null;
  },
}));

beforeAll(() => connectStandIn([receiving, organization, shelving]));
afterEach(() => Toast.hide());

const pointList = pointsOf(['查询', '修改']);

async function scan(label: string | RegExp, data: string): Promise<void> {
  delete mockCamera.onRead;
  await press(label);
  await waitFor(() => expect(mockCamera.onRead).toBeDefined());
  act(() => mockCamera.onRead!({ data, type: 'qr' }));
}

test('a part of the goods is put on a shelf, and found there by its code', async () => {
  open(VodidiStorageShelving, { authorityId: 7, pointList });
  await screen.findByText('x120片');
  await tap('上架', 1);
  await press(/^库位/);
  for (const place of ['C区', '01架', '02位']) await tap(place);
  fireEvent.changeText(screen.getByLabelText('上架量'), '121');
  await tap('确定');
  await screen.findByText('上架量不能大于待上架量:120');
  fireEvent.changeText(screen.getByLabelText('上架量'), '100');
  await tap('确定');
  await screen.findByText('x20片');
  expect(stocks.at(-1)).toMatchObject({ productId: '7001', placeId: '8001030102', batch: 'B1221', stock: 100 });
  await tap('已上架');
  await screen.findByText('x100片');
  await scan('扫码', 'TL-20');
  await screen.findByText('当前暂无数据,请扫码查询');
  // What wasn't found isn't followed by other goods.
  await act(async () => documentsChanged());
  await screen.findByText(/已按条件搜索/);

  // Once the scanned goods are on the shelf, the waiting goods are listed again.
  await tap('待上架');
  await scan('扫码', 'TL-20');
  await screen.findByText('共有1条业务信息');
  await tap('上架', -1);
  await screen.findByLabelText('上架量');
  // A colleague puts some of them on another shelf.
  waiting.find(({ count }) => count === 60.5)!.count = 15;
  await act(async () => documentsChanged());
  await waitFor(() => expect(screen.getByLabelText('上架量')).toHaveProp('value', '15'));
  await press(/^库位/);
  for (const place of ['A区', '01架', '01位']) await tap(place);
  await tap('确定');
  await screen.findByText('x20片');
});

test('goods are handed out by their own code only, and a document is done with its last ones', async () => {
  open(VodidiStoragePickingUse, { authorityId: 7, pointList });
  await scan('扫码领取内墙乳胶漆', 'CZ-600');
  await screen.findByText('条码与内墙乳胶漆不符');
  await scan('扫码领取内墙乳胶漆', 'TL-20');
  await screen.findByText('已领取');
  await press('扫码领取内墙乳胶漆');
  await screen.findByText('该商品已领取');
  await scan(/^扫码领取抛光砖/, 'CZ-600');
  await screen.findByText('共有3条业务信息');
  await tap('已领用/料');
  await screen.findByText('调色一组');
});

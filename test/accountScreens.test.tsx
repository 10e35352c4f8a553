import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import RegCompany from '@/app/account/RegCompany';
import RegLocation from '@/app/account/RegLocation';
import VodidiMenuList from '@/app/home/VodidiMenuList';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { Toast } from '@/core/overlay/Toast';
import { appStore } from '@/core/store/appStore';
import { frame } from '../server/handlers/frame';
import { signUp } from '../server/handlers/signUp';
import { connectStandIn, open, press, tap } from './standIn';

beforeAll(() => connectStandIn([frame, signUp], 'xinan_admin'));
afterEach(() => Toast.hide());

test('a tax rate reads as it is offered, and has to be chosen anew for another kind of taxpayer', async () => {
  open(RegCompany);
  await screen.findByText('13%');
  await tap('一般纳税人');
  await tap('小规模纳税人');
  await waitFor(() => expect(Boolean(screen.queryByText('13%'))).toBe(false));
  await tap('税率');
  await screen.findByText('3%');
});

test('a company that pays no tax is sent in with the place that was chosen on the map', async () => {
  const place = { longitude: 121.5, latitude: 29.9 };
  const send = jest.spyOn(signUp.account, 'accountUpdatePerson');
  open(RegLocation, { place });
  await tap('非零税率企业');
  await tap('零税率企业');
  await tap('下一步');
  await waitFor(() => expect(send).toHaveBeenCalled());
  expect(send.mock.lastCall![0]).toMatchObject({ ...place, area: '330205', toExamine: true });
});

test('a double tap keeps a page at hand once', async () => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, ['VodidiSaleOrder']) });
  const [add, remove] = [jest.spyOn(frame.account, 'addActionBills'), jest.spyOn(frame.account, 'deleteActionBills')];
  open(VodidiMenuList);
  await tap('编辑');
  await press('加入我的业务 销售订单');
  fireEvent.press(screen.getByLabelText('加入我的业务 销售订单'));
  await press('移出我的业务 销售订单');
  expect([add.mock.calls.length, remove.mock.calls.length]).toEqual([1, 0]);
});

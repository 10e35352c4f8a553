import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import MapVerifyAddress from '@/app/account/MapVerifyAddress';
import RegAccount from '@/app/account/RegAccount';
import RegCompany from '@/app/account/RegCompany';
import RegLocation from '@/app/account/RegLocation';
import { AccountField } from '@/components/account/AccountField';
import { MenuEditor, type OwnMenu } from '@/app/home/MenuEditor';
import VodidiMenuList from '@/app/home/VodidiMenuList';
import { authoritiesOf } from '@/core/menus/authoritiesOf';
import { menuTables } from '@/core/menus/menuTables';
import { PullControl } from '@/components/base/PullControl';
import { momMenu } from '@/core/menus/mom';
import { navigationHelper } from '@/core/navigationHelper';
import { Toast } from '@/core/overlay/Toast';
import { mapWebService, type Poi } from '@/core/services/mapWebService';
import { appStore } from '@/core/store/appStore';
import { getFlatData } from '@/core/trees';
import { frame } from '../../server/handlers/frame';
import { signUp } from '../../server/handlers/account/signUp';
import { connectStandIn, open, press, tap } from '../standIn';

beforeAll(() => connectStandIn([frame, signUp], 'xinan_admin'));
const company = signUp.account.getCompanyInfo({}, 'xinan_admin');
const before = { ...company };
afterEach(() => {
  Toast.hide();
  Object.assign(company, before);
});

test('a tax rate reads as it is offered, and has to be chosen anew for another kind of taxpayer', async () => {
  open(RegCompany);
  await screen.findByText('13%');
  await tap('一般纳税人');
  await tap('小规模纳税人');
  await waitFor(() => expect(Boolean(screen.queryByText('13%'))).toBe(false));
  await tap('税率');
  await screen.findByText('3%');
});

describe('the place of a company that pays no tax', () => {
  const send = jest.spyOn(signUp.account, 'accountUpdatePerson');
  const place = { longitude: 121.5, latitude: 29.9 };
  const chosenFor = { area: '330205', address: '洪塘街道长兴路199号' };
  const submit = async (): Promise<void> => {
    send.mockClear();
    await tap('非零税率企业');
    await tap('零税率企业');
    await tap('下一步');
    await waitFor(() => expect(send).toHaveBeenCalled());
  };

  test('is sent as it was chosen on the map', async () => {
    open(RegLocation, { place: { ...place, ...chosenFor } });
    await submit();
    expect(send.mock.lastCall![0]).toMatchObject({ ...place, area: '330205', toExamine: true });
  });

  test('is not that of an address that was changed since', async () => {
    open(RegLocation, { place: { ...place, ...chosenFor } });
    // The keyboard stays open while the button is pressed, so the field keeps the focus.
    fireEvent.changeText(await screen.findByDisplayValue(chosenFor.address), '长兴路1号');
    await submit();
    const { address, longitude, latitude } = send.mock.lastCall![0];
    expect([address, longitude, latitude]).toEqual(['长兴路1号', undefined, undefined]);
  });
});

test.each([
  ['registration', '没有收到服务器的回复，可能已经成功，请先核对'],
  // The company is already registered when the login fails.
  ['login', '注册成功，请登录'],
])('whoever registers, and gets no answer to the %s, is led to the sign-in', async (method, text) => {
  const unanswered = { [method]: () => Promise.reject('网络连接失败，请检查网络后重试') };
  connectStandIn([{ account: { getCaptcha: () => '', registration: () => {}, ...unanswered } }]);
  const reset = jest.spyOn(navigationHelper, 'reset').mockImplementation(() => {});
  open(RegAccount);
  const typed = { 公司名称: '万和五金', 账号名称: 'wanhe_admin', 手机号码: '13800000000', 验证码: '123456' };
  for (const [label, value] of Object.entries(typed)) fireEvent.changeText(screen.getByPlaceholderText(label), value);
  await tap('提交注册');
  // An empty password would lock the company out.
  await screen.findByText('登录密码不能为空');
  for (const label of ['登录密码', '确认密码']) fireEvent.changeText(screen.getByPlaceholderText(label), 'Wanhe2026');
  await tap('提交注册');
  await screen.findByText(text);
  expect(reset.mock.lastCall![1]).toBe('Login');
  connectStandIn([frame, signUp], 'xinan_admin');
});

test('a name of several words can be typed, and is kept without the blanks at its ends', () => {
  const names: string[] = [];
  const Field = (): React.ReactNode => {
    const [name, setName] = React.useState('');
    return <AccountField placeholder="公司名称" value={name} onChange={(text) => (names.push(text), setName(text))} />;
  };
  render(<Field />);
  const field = screen.getByPlaceholderText('公司名称');
  // A phone appends each key to the field's present text.
  for (const key of 'ABC Co ') fireEvent.changeText(field, field.props.value + key);
  expect(names.at(-1)).toBe('ABC Co');
});

test('a company in a city without districts can be registered', async () => {
  jest.spyOn(signUp.account, 'getCompanyInfo').mockReturnValueOnce({ ...company, province: '440000', city: '441900', area: undefined });
  const send = jest.spyOn(signUp.account, 'companyMessageUpdate');
  open(RegLocation);
  await screen.findByText('广东省 / 东莞市');
  await tap('下一步');
  await waitFor(() => expect(send).toHaveBeenCalled());
  expect(send.mock.lastCall![0]).toMatchObject({ province: '440000', city: '441900', area: '441900', toExamine: false });
  send.mockRestore();
});

test('the map shows the place that was chosen before, and finds one for a new address', async () => {
  const search = jest.spyOn(mapWebService, 'placeText').mockResolvedValue([{ location: '121.6,30.1' } as Poi]);
  const address = { area: '330205', address: '长兴路1号' };
  const corrected = { ...address, longitude: 121.5, latitude: 29.9 };
  for (const [given, place] of [
    [address, { ...address, longitude: 121.6, latitude: 30.1 }],
    [corrected, corrected],
  ]) {
    const back = open(MapVerifyAddress, given);
    await screen.findByText('位置不对时，请在地图上点击正确的位置');
    await tap('确定');
    expect(back).toHaveBeenCalledWith('RegLocation', { place }, { merge: true });
    screen.unmount();
  }
  expect(search.mock.calls).toEqual([['长兴路1号', '330205']]);
});

test('a double tap keeps a page at hand once', async () => {
  appStore.dispatch({ type: 'SET_AUTHORITIES', auth: authoritiesOf(menuTables, ['VodidiSaleOrder']) });
  const [add, remove] = [jest.spyOn(frame.account, 'addActionBills'), jest.spyOn(frame.account, 'deleteActionBills')];
  open(VodidiMenuList);
  await tap('编辑');
  const entry = await screen.findByLabelText('加入我的业务 销售订单');
  for (let tapped = 0; tapped < 2; tapped += 1) fireEvent.press(entry);
  await press('移出我的业务 销售订单');
  expect([add.mock.calls.length, remove.mock.calls.length]).toEqual([1, 0]);
});

test('pages that are pressed while one is being saved are kept, too, each in a place of its own', async () => {
  const kept: { name: string; actionBillId: string; sort: number }[] = [];
  const own: OwnMenu = {
    title: '本日任务',
    menu: () => getFlatData(momMenu),
    load: async () => [...kept],
    pagesOf: () => [...kept],
    add: async ({ name }, sort) => {
      await new Promise((saved) => setTimeout(saved, 20));
      kept.push({ name, sort, actionBillId: String(sort + 1) });
    },
    remove: jest.fn(),
  };
  open((props) => <MenuEditor {...props} own={own} isEditing />);
  await screen.findByText('暂无数据');
  for (const name of ['工序报产', '整线报产']) fireEvent.press(screen.getByLabelText(`加入本日任务 ${name}`));
  await waitFor(() =>
    expect(kept.map(({ name, sort }) => [name, sort])).toEqual([
      ['工序报产', 0],
      ['整线报产', 1],
    ]),
  );
});

test('why a page was not kept can be read, also where the kept ones cannot be read then', async () => {
  const own: OwnMenu = {
    title: '本日任务',
    menu: () => getFlatData(momMenu),
    load: jest.fn().mockResolvedValueOnce([]).mockRejectedValue('网络异常'),
    add: () => Promise.reject('最多添加12个业务'),
    remove: jest.fn(),
  };
  open((props) => <MenuEditor {...props} own={own} isEditing />);
  await press('加入本日任务 工序报产');
  await waitFor(() => expect(own.load).toHaveBeenCalledTimes(2));
  expect(await screen.findByText('最多添加12个业务')).toBeOnTheScreen();
});

test('who loses all pages of the chosen area sees those of another one', async () => {
  const area = (code: string) => [
    { name: `区${code}`, level: 1, code },
    { name: `组${code}`, level: 2, code: `${code}1`, parent: code },
    { name: `页${code}`, level: 3, code: `${code}2`, parent: `${code}1`, path: 'VodidiSaleOrder' },
  ];
  let menu = [...area('甲'), ...area('乙')] as ReturnType<OwnMenu['menu']>;
  const own: OwnMenu = { title: '本日任务', menu: () => menu, load: async () => [], add: jest.fn(), remove: jest.fn() };
  open((props) => <MenuEditor {...props} own={own} />);
  await tap('区乙');
  expect(screen.getByText('页乙')).toBeOnTheScreen();
  menu = menu.slice(0, 3);
  await act(() => screen.UNSAFE_getByType(PullControl).props.onRefresh());
  expect(screen.getByText('页甲')).toBeOnTheScreen();
});

test('another system has its own menu arranged, and stores it in its own way', async () => {
  const own = {
    title: '本日任务',
    menu: () => getFlatData(momMenu),
    load: jest.fn(async () => []),
    add: jest.fn(async () => {}),
    remove: jest.fn(),
  };
  open((props) => <MenuEditor {...props} own={own} />);
  await tap('编辑');
  expect(screen.queryAllByRole('tab')).toEqual([]);
  await press('加入本日任务 工序报产');
  expect(own.add.mock.calls).toEqual([[expect.objectContaining({ path: 'MomProcedureReport', mPath: '/mom/procedure-report' }), 0]]);
  expect(own.load).toHaveBeenCalledTimes(2);
});

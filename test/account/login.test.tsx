import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import React from 'react';
import { account } from '@/api/account';
import { connectApi } from '@/api/endpoint';
import { Login } from '@/app/account/Login';
import { ResetForm } from '@/app/account/ResetForm';
import { session } from '@/app/session';
import { KtDialog } from '@/components/form/KtDialog';
import type { TabPageProps } from '@/components/page/pageProps';
import { App } from '@/core/App';
import { Layer } from '@/core/overlay/Layer';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { signUp } from '../../server/handlers/account/signUp';
import { findAccount, smsCode } from '../../server/world/account/accounts';
import { comeBack, connectStandIn, open, press, tap, type } from '../standIn';

let mockRemembered = '{}';
jest.mock('@/platform/secrets', () => ({ getSecret: async () => mockRemembered, setSecret: async () => {}, removeSecret: async () => {} }));

const erp = { userName: 'wang', sysId: [1, 16] };
const trade = { userName: 'wang_trade', sysId: [2] };
const otherTrade = { userName: 'wang_trade2', sysId: [4] };

/** Signs in by code. Returns the codes that the server was sent. */
async function signIn(accountList: object[]): Promise<string[]> {
  const codes: string[] = [];
  const answer = async (path: string, body: any) => {
    if (path === account.loginSwitch.path) throw '授权已过期';
    if (path !== account.login.path) return '';
    codes.push(body.password);
    return { accountList, authorizationCode: 'a' };
  };
  connectApi({ get: answer, post: answer });
  open(Login);
  await tap('验证码登录');
  fireEvent.changeText(screen.getByLabelText('手机号'), '13900136601');
  fireEvent.changeText(screen.getByLabelText('验证码'), '111111');
  await tap('登录');
  return codes;
}

beforeEach(() => void jest.spyOn(unit.Toast, 'show').mockImplementation());

it.each([
  ['those of the ERP', [erp, trade, { ...erp, userName: 'li' }], ['wang', 'li']],
  ['all, where nobody works in the ERP', [trade, otherTrade], ['wang_trade', 'wang_trade2']],
])('offers the accounts of a number: %s', async (_what, accounts, offered) => {
  await signIn(accounts);
  await screen.findByText('请选择登录账号');
  expect(accounts.map(({ userName }) => userName).filter((name) => screen.queryByText(name))).toEqual(offered);
});

it('offers them again under the same code, and asks anew with another one', async () => {
  const codes = await signIn([erp, { ...erp, userName: 'li' }]);
  await tap('li');
  await waitFor(() => expect(unit.Toast.show).toHaveBeenCalledWith('授权已过期'));
  await tap('登录');
  await tap('取消');
  expect(codes).toEqual(['111111']);
  fireEvent.changeText(screen.getByLabelText('验证码'), '222222');
  await tap('登录');
  await waitFor(() => expect(codes).toEqual(['111111', '222222']));
});

it('forgets the password of whoever goes to set a new one, and takes up the account for which they did', async () => {
  const navigate = open(Login);
  fireEvent.changeText(screen.getByLabelText('登录账号'), 'chenyv');
  fireEvent.changeText(screen.getByLabelText('登录密码'), 'old');
  expect(screen.getByLabelText('登录密码').props.value).toBe('old');
  await tap('忘记密码');
  await act(async () => navigate.mock.lastCall[1].cb('chenyu'));
  expect(['登录账号', '登录密码'].map((field) => screen.getByLabelText(field).props.value)).toEqual(['chenyu', '']);
});

it.each([
  ['1', '账号', 'chenyu'],
  ['2', '手机号', findAccount('chenyu')!.mobile],
])('names the account that was reset: way %s by %s', async (tabValue, field, typed) => {
  connectStandIn([signUp]);
  const cb = jest.fn();
  open((props: TabPageProps) => <ResetForm {...props} tabValue={tabValue} />, { cb });
  await type(field, typed);
  await tap('下一步');
  await type('图片验证码', '1234');
  await type('验证码', smsCode);
  await tap('下一步');
  if (tabValue === '2') {
    await tap('chenyu');
    await tap('下一步');
  }
  await type('新密码', 'new');
  await type('确认密码', 'new');
  await tap('下一步');
  await screen.findByText('账号 chenyu 的密码已重设，请用新密码登录。');
  expect(cb.mock.calls).toEqual([['chenyu']]);
});

it('asks for the text of each new picture, and sends none twice', async () => {
  const sent: string[] = [];
  let pictures = 0;
  const answer = async (path: string, body: any) => {
    if (path === account.getCaptcha.path) pictures += 1;
    if (path === account.checkPicCode.path && sent.push(body.picCode) === 1) throw '图形验证码错误';
    return '';
  };
  connectApi({ get: answer, post: answer });
  open(Login);
  await tap('验证码登录');
  await type('手机号', '13900136601');
  const ask = async (text?: string): Promise<unknown[]> => {
    if (text) await type('图片验证码', text);
    await tap('获取验证码');
    return [jest.mocked(unit.Toast.show).mock.lastCall![0], screen.getByLabelText('图片验证码').props.value, pictures];
  };
  expect(await ask('1111')).toEqual(['图形验证码错误', '1111', 2]);
  expect(await ask()).toEqual(['请输入新的图片验证码', '', 2]);
  expect(await ask('2222')).toEqual(['验证码已发送', '2222', 3]);
  await comeBack(1);
  expect(await ask()).toEqual(['请输入新的图片验证码', '', 3]);
  expect(sent).toEqual(['1111', '2222']);
});

it.each([
  ['the same user goes on with what was being entered', 'wang', true],
  ['so does who signs in by their account in another company', 'wang_trade', true],
  ['for another one it closes', 'li', false],
])('signs in above what stands open once the session has run out: %s', async (_who, uname, goesOn) => {
  const reset = jest.fn();
  App.navigator = { reset } as never;
  appStore.dispatch({ type: 'SET_USERINFO', userInfo: { uname: 'wang', token: 't1' } });
  appStore.dispatch({ type: 'SET_COMPANYLIST', list: [{ userName: 'wang' }] as never });
  const sentWith: (string | undefined)[] = [];
  const login = (name: string) => ({ uname: name, token: `of ${name}`, companyStatus: 'examine_pass' });
  const answer = async (path: string) => {
    if (path === account.login.path) {
      sentWith.push(appStore.getState().account.token);
      return login(uname);
    }
    if (path === account.getListByMobile.path)
      return uname === 'li' ? [{ userName: 'li' }] : [{ userName: 'wang' }, { userName: 'wang_trade' }];
    return path === account.loginSwitch.path ? login('wang') : [];
  };
  connectApi({ get: answer, post: answer });
  open(() => <KtDialog title="请假" list={[{ type: 'input', title: '事由', name: 'reason' }]} close={() => {}} onSubmit={() => {}} />);
  fireEvent.changeText(screen.getByLabelText('事由'), '搬家');
  await act(session.end);
  // A screen may close all open layers.
  act(() => Layer.closeAll());
  fireEvent.changeText(await screen.findByLabelText('登录账号'), uname);
  fireEvent.changeText(screen.getByLabelText('登录密码'), 'secret');
  await tap('登录');
  if (!goesOn) await tap('确认');
  await waitFor(() => expect(appStore.getState().account.token).toBe(goesOn ? 'of wang' : 'of li'));
  expect(sentWith).toEqual([undefined]);
  expect(reset).toHaveBeenCalledTimes(goesOn ? 0 : 1);
  expect(screen.queryByLabelText('登录账号')).toBeNull();
  expect(appStore.getState().account.companyList).toHaveLength(goesOn ? 1 : 0);
  if (goesOn) expect(screen.getByLabelText('事由').props.value).toBe('搬家');
});

it.each([
  ['their own one', 'wang', ['wang', true]],
  ['that of their account in another company', 'wang_trade', ['wang_trade', true]],
  ["not a colleague's", 'li', ['wang', false]],
])('offers the remembered login to whoever has work open: %s', async (_whose, username, offered) => {
  mockRemembered = JSON.stringify({ username, password: 'secret' });
  appStore.dispatch({ type: 'SET_COMPANYLIST', list: [{ userName: 'wang' }, { userName: 'wang_trade' }] as never });
  const above = { userName: 'wang', goOn: async () => true, leave: () => {} };
  open((props: TabPageProps) => <Login {...props} above={above} />);
  await act(async () => {});
  expect([screen.getByLabelText('登录账号').props.value, Boolean(screen.queryByLabelText('清空登录密码'))]).toEqual(offered);
  mockRemembered = '{}';
});

it('signs in by a remembered password that the field never holds, and shows what is typed over it', async () => {
  mockRemembered = JSON.stringify({ username: 'li', password: 'secret' });
  const sent: string[] = [];
  const answer = async (_path: string, { password }: any) => void sent.push(password);
  connectApi({ get: answer, post: answer });
  open(Login);
  await screen.findByLabelText('清空登录密码');
  const field = () => screen.getByLabelText('登录密码').props;
  expect([field().value, screen.queryByLabelText('显示密码')]).toEqual(['', null]);
  await tap('登录');
  await type('登录密码', 's');
  await press('显示密码');
  expect(field()).toMatchObject({ value: 's', secureTextEntry: false });
  await tap('登录');
  expect(sent).toEqual(['secret', 's'].map(unit.md5Encode));
  mockRemembered = '{}';
});

it('forgets a remembered password with the first key that deletes', async () => {
  mockRemembered = JSON.stringify({ username: 'li', password: 'secret' });
  open(Login);
  await screen.findByLabelText('清空登录密码');
  fireEvent(screen.getByLabelText('登录密码'), 'keyPress', { nativeEvent: { key: 'Backspace' } });
  expect(screen.queryByLabelText('清空登录密码')).toBeNull();
  mockRemembered = '{}';
});

it.each([
  ['1', '账号', '13900136601'],
  ['2', '手机号', 'wang'],
])('asks for no code where nobody is found: way %s by %s', async (tabValue, field, typed) => {
  const answers: Record<string, unknown> = { [account.checkUserExist.path!]: true, [account.getUserAccountListByMobile.path!]: [] };
  const answer = async (path: string) => answers[path];
  connectApi({ get: answer, post: answer });
  open((props: TabPageProps) => <ResetForm {...props} tabValue={tabValue} />);
  fireEvent.changeText(screen.getByPlaceholderText(field), typed);
  await tap('下一步');
  await waitFor(() => expect(unit.Toast.show).toHaveBeenCalledWith('账号不存在'));
  expect(screen.getByPlaceholderText(field)).toBeTruthy();
});

import React from 'react';
import { account } from '@/api/account';
import { askToGiveUp, mayLeave } from '@/components/overlay/openWork';
import { App } from '@/core/App';
import { Layer } from '@/core/overlay/Layer';
import { appStore } from '@/core/store/appStore';
import type { UserInfo } from '@/core/store/records';
import { user } from '@/core/user';
import { documentsChanged } from '@/documents/changes';
import { forgetUser, signInAgain } from '../session/signIn';
import { startVendors } from '../startVendors';
import { Login } from './Login';

const enter = (userInfo: UserInfo): void => void appStore.dispatch({ type: 'SET_USERINFO', userInfo });

/** The login above what stands open, until somebody has signed in. The user goes on there; for anybody else it closes. */
export function showLoginAbove(): void {
  // With the token of the ended session, the server would refuse the login as well.
  const ended: UserInfo = { ...appStore.getState().account.userInfo, token: undefined };
  const { uname = '' } = ended;
  enter(ended);

  /** People have an account in each company, and sign in by any of them. Nothing for somebody else's. */
  const loginOfUser = async (result: UserInfo): Promise<UserInfo | undefined> => {
    if (result.uname === uname) return result;
    enter(result);
    try {
      const own = (await account.getListByMobile({ username: result.uname, loginTypeEnum: 'MOBILE_AFTER_LOGIN' })) ?? [];
      return own.some(({ userName }) => userName === uname) ? await account.loginSwitch({ username: uname }) : undefined;
    } finally {
      enter(ended);
    }
  };
  const goOn = async (result: UserInfo): Promise<boolean> => {
    const login = await loginOfUser(result);
    if (login) {
      signInAgain(login);
      layer.close();
      documentsChanged();
      void startVendors();
    } else {
      if (!(await mayLeave(true))) return true;
      forgetUser();
    }
    return Boolean(login);
  };
  const leave = (): void => askToGiveUp(user.logout);
  const layer = Layer.show(
    () => <Login navigation={App.navigator as never} route={{ name: 'Login' }} above={{ userName: uname, goOn, leave }} />,
    {
      onBack: leave,
      // A screen below may close whatever is open, such as an exam whose time is over.
      onClose: () => appStore.getState().account.userInfo === ended && showLoginAbove(),
    },
  );
}

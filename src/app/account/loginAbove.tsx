import React from 'react';
import { BackHandler } from 'react-native';
import { App } from '@/core/App';
import { Layer } from '@/core/overlay/Layer';
import { appStore } from '@/core/store/appStore';
import { documentsChanged } from '@/documents/changes';
import { signInAgain } from '../session/signIn';
import { Login } from './Login';

/** The login above what stands open. For another user than the one before, that closes. */
export function showLoginAbove(): void {
  const { uname } = appStore.getState().account.userInfo;
  const layer = Layer.show(
    () => (
      <Login
        navigation={App.navigator as never}
        route={{ name: 'Login' }}
        goOn={async (result) => {
          if (result.uname !== uname) return false;
          signInAgain(result);
          layer.close();
          documentsChanged();
          return true;
        }}
      />
    ),
    { onBack: () => BackHandler.exitApp() },
  );
}

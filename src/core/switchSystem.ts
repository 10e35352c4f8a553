import { App } from '@/core/App';
import { appStore } from '@/core/store/appStore';
import { navigationHelper } from './navigationHelper';
import { landingRoute } from './user/landing';

const messaging = 7;

/** Goes to another of the platform's systems. Its first screen gets the parameters. */
export function switchSystem(sysId: number, params?: object): void {
  appStore.dispatch({ type: 'SET_SYSID', sysId });
  const { registrationType } = appStore.getState().account.userInfo;
  const route = sysId === messaging ? 'YavelMainTab' : landingRoute(sysId, registrationType);
  if (App.navigator) navigationHelper.reset(App.navigator, route, params);
}

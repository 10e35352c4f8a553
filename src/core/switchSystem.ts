import { App } from '@/core/App';
import { config } from '@/core/config/config';
import { appStore } from '@/core/store/appStore';
import { systemList } from './systemList';
import { navigationHelper } from './navigationHelper';
import { landingRoute } from './user/landing';
import { keepLogin } from './user/session';

const erp = 1;
export const messaging = 7;

const heldSystems = (): number[] | undefined => appStore.getState().account.userInfo.sysId;

/** Whether the account may work in the system. If the login did not say so, it may work in any known system. */
export function holdsSystem(sysId: number): boolean {
  return heldSystems()?.includes(sysId) ?? (sysId === erp || config.domainList.some(({ id }) => id === sysId));
}

/** The system from which the user went to messaging. */
let leftFor: number | undefined;

/** The system in which the account works: the last one before messaging, else the ERP, else the first system that it holds. */
export function homeSystem(): number {
  if (leftFor !== undefined && holdsSystem(leftFor)) return leftFor;
  return holdsSystem(erp) ? erp : (heldSystems()?.[0] ?? erp);
}

/** The short name of the system in which the account works. */
export const homeName = (): string => systemList.find(({ id }) => id === homeSystem())?.short ?? 'ERP';

/** Goes to another of the platform's systems. Its first screen gets the parameters. */
export function switchSystem(sysId: number, params?: object): void {
  const { sysId: current } = appStore.getState().account;
  if (sysId === messaging && current !== messaging) leftFor = current;
  appStore.dispatch({ type: 'SET_SYSID', sysId });
  const { userInfo } = appStore.getState().account;
  if (sysId !== messaging) void keepLogin(userInfo);
  const route = sysId === messaging ? 'YavelMainTab' : landingRoute(sysId, userInfo.registrationType);
  if (App.navigator) navigationHelper.reset(App.navigator, route, params);
}

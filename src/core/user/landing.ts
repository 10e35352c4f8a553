import { config } from '@/core/config/config';
import type { UserInfo } from '@/core/store/records';

/** Small trading companies have tabs of their own in the ERP. */
export const getVodidiMainTab = (registrationType?: UserInfo['registrationType']): string =>
  registrationType === 'COMMERCIAL' ? 'VodidiCommercialMainTab' : 'VodidiMainTab';

/** The route on which a user of the system lands. */
export function landingRoute(sysId: number, registrationType?: UserInfo['registrationType']): string {
  const system = sysId !== 1 && config.domainList.find(({ id }) => id === sysId);
  return system ? system.path : getVodidiMainTab(registrationType);
}

import { Platform } from 'react-native';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';

/**
 * Whether the vendors' services may run. While an Android store reviews the application they wait for the accepted privacy
 * policy, unless an ordinary user is signed in. So ask again after the policy was accepted and after each login.
 */
export async function mayUseVendors(): Promise<boolean> {
  const consent = await unit.store.get(config.store.yavelPolicy);
  const { uname } = appStore.getState().account.userInfo;
  const isReview = config.APPREVIEW && (!uname || uname === config.AUDIT_ACCOUNT);
  return Platform.OS !== 'android' || !isReview || consent === 'true';
}

import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { amap3d } from '@/core/services/locationServices';
import { bindPushDevice } from './push/bindPushDevice';
import { createDefaultPushChannels, hasInitAlipushKey, initPushService, setForegroundNotice } from './push/pushService';
import { mayUseVendors } from '@/core/services/vendorConsent';

/**
 * Starts maps and notifications, if the user has agreed, and registers this device for the signed-in account's notifications. Called at the
 * start, after the user has accepted the privacy policy, and after each login. If one of these services fails, the user can still work.
 */
export async function startVendors(): Promise<void> {
  try {
    if (!(await mayUseVendors())) return;
    await amap3d.init();
    if (!hasInitAlipushKey) {
      await initPushService();
      createDefaultPushChannels();
      await setForegroundNotice(true);
    }
    if (appStore.getState().account.userInfo.uname) await bindPushDevice();
  } catch (failure) {
    unit.warn(['startVendors', failure]);
  }
}

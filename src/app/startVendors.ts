import { unit } from '@/core/unit';
import { appStore } from '@/core/store/appStore';
import { amap3d } from '@/core/services/locationServices';
import { bindPushDevice } from './push/bindPushDevice';
import { createDefaultPushChannels, hasInitAlipushKey, initPushService, setForegroundNotice } from './push/pushService';
import { mayUseVendors } from '@/core/services/vendorConsent';

/**
 * Starts maps and notifications as far as they may run, and has the signed-in account's notifications sent here. Asked at start, after
 * the privacy policy was accepted and after each login. A vendor that fails must not keep anybody from working.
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

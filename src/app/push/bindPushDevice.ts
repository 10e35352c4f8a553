import { account } from '@/api/account';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { push } from '@/platform/push';
import { errorReporter } from '@/core/services/errorReporter';

/** The makers' own channels, by which notifications reach a phone while the application is closed. */
const channelOfBrand: Record<string, string | undefined> = {
  APPLE: 'APNS',
  HUAWEI: 'HUAWEI',
  HONOR: 'HONOR',
  OPPO: 'OPPO',
  XIAOMI: 'XIAOMI',
  REDMI: 'XIAOMI',
  VIVO: 'VIVO',
};

/** Has the signed-in account's notifications sent to this device. */
export async function bindPushDevice(): Promise<void> {
  const deviceId = await push.getDeviceId();
  if (!deviceId || config.APPREVIEW) return;
  const device = {
    deviceId,
    deviceType: unit.getSystemName().toUpperCase().replace('IPADOS', 'IPAD'),
    sendChannel: channelOfBrand[unit.getBrand().toUpperCase()] ?? 'ACCS',
    sendTerminal: 'APP',
  };
  try {
    await account.addPushDevice(device);
  } catch (failure) {
    unit.warn(`❌ 账号绑定推送id失败 (${String(failure)})`);
    errorReporter.dingding({ type: '推送', name: '推送绑定设备接口异常', message: String(failure), stack: JSON.stringify(device) });
  }
}

import { account } from '@/api/account';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { push } from '@/platform/push';
import { errorReporter } from '@/core/services/errorReporter';
import type { PushMakers } from '../../../modules/kt-push';

const makerOfBrand: Record<string, keyof PushMakers | undefined> = {
  HUAWEI: 'huawei',
  HONOR: 'honor',
  OPPO: 'oppo',
  XIAOMI: 'xiaomi',
  REDMI: 'xiaomi',
  VIVO: 'vivo',
};

/** The push channel of the phone's maker if the company has its keys, otherwise the service's own. */
function channelOf(brand: string): string {
  if (brand === 'APPLE') return 'APNS';
  const maker = makerOfBrand[brand];
  return maker && config.aliyunpush.makers?.[maker] ? maker.toUpperCase() : 'ACCS';
}

/** Asks the server to send the signed-in account's notifications to this device. */
export async function bindPushDevice(): Promise<void> {
  const deviceId = await push.getDeviceId();
  if (!deviceId || config.APPREVIEW) return;
  const device = {
    deviceId,
    deviceType: unit.getSystemName().toUpperCase().replace('IPADOS', 'IPAD'),
    sendChannel: channelOf(unit.getBrand().toUpperCase()),
    sendTerminal: 'APP',
  };
  try {
    await account.addPushDevice(device);
  } catch (failure) {
    unit.warn(`❌ 账号绑定推送id失败 (${String(failure)})`);
    errorReporter.dingding({ type: '推送', name: '推送绑定设备接口异常', message: String(failure), stack: JSON.stringify(device) });
  }
}

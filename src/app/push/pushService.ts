import { Platform } from 'react-native';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { push } from '@/platform/push';
import type { PushAnswer, PushChannel } from '../../../modules/kt-push';

export interface PushResult {
  isOk: boolean;
  errorMsg: string;
  code: string;
}

const toResult = ({ code, errorMsg = '' }: PushAnswer): PushResult => ({ isOk: code === '10000', errorMsg, code });

const defaultChannel: PushChannel = {
  id: 'new_msg',
  name: '新消息通知',
  importance: 3,
  desc: '通知栏',
  allowBubbles: true,
  showBadge: true,
  vibration: true,
};

/** Whether the push service runs. */
export let hasInitAlipushKey = false;

export async function initPushService(): Promise<PushResult> {
  const result = toResult(await push.start(config.aliyunpush));
  hasInitAlipushKey ||= result.isOk;
  return result;
}

export async function createPushChannel(channel: PushChannel): Promise<Pick<PushResult, 'isOk'>> {
  if (!channel.id) {
    unit.warn('❌ 请输入Channel名称');
    return { isOk: false };
  }
  const { isOk, errorMsg } = toResult(await push.createChannel(channel));
  if (!isOk) unit.warn(`❌ 创建通道${channel.id}失败, error: ${errorMsg}`);
  return { isOk };
}

/** Android shows no notification without a channel; other systems have none. */
export function createDefaultPushChannels(): void {
  if (Platform.OS === 'android') void createPushChannel(defaultChannel);
}

/** Sets whether notifications are shown while the application is open. */
export const setForegroundNotice = async (show?: unknown): Promise<PushResult> => toResult(await push.showInForeground(show !== false));

/** Sets the number on the application's icon. */
export const syncIosBadge = async (count = 0): Promise<PushResult> => toResult(await push.syncBadge(count));

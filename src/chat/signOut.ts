import { alert } from '@/components/overlay/alert';
import { config } from '@/core/config/config';
import { warn } from '@/core/unit/warn';
import { getUniqueId } from '@/platform/device';
import type { DecodedMessage } from './records';

/** Warns the user if the messaging account has signed in on another device. */
export async function isUserSignOut({ loginDate = '', clientName = '' }: DecodedMessage, clientNo: string): Promise<void> {
  const ownNo = await getUniqueId().catch((error: unknown) => warn('getUniqueId err', error));
  if (clientNo === ownNo) return;
  const name = config.yavel.chatName;
  const text = `你的${name}账号于${loginDate}在${clientName}设备上登录。如果这不是你的操作，你的${name}密码已经泄漏。请尽快修改密码。`;
  alert('', text, [{ text: '确定' }]);
}

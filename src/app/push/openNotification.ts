import { unit } from '@/core/unit';
import { session } from '../session';
import type { PushPayload } from '@/platform/push';
import { type BusinessMessage, businessHandOver } from '@/documents/opening/businessHandOver';
import { chatHandOver, type ChatMessage } from './chatHandOver';
import { toPlatform } from './toPlatform';

/** What the server sends with a notification. */
interface PushMessage {
  userName?: string;
  companyId?: string | number;
  sysId?: string | number;
  pushMessageType?: string;
  /** JSON texts. */
  chatMessageDto?: string;
  approveMessageDto?: string;
}

const erp = 1;
const messaging = 7;

/** Whether the user is, or could go, where the notification belongs. */
async function enterCompany(message: PushMessage): Promise<boolean> {
  if (session.checkSameCompanyPushMsg(message)) return true;
  const companies = await session.getCompanyList().catch(() => []);
  const company = companies.find(({ companyId, adminFlag }) => Number(companyId) === Number(message.companyId) && adminFlag !== '0');
  return Boolean(company && (await session.loginSwitch(company)).pathname);
}

async function route(message: PushMessage): Promise<void> {
  const sysId = Number(message.sysId) || erp;
  const isMine = await session.checkSameAccountPushMsg(message).catch(() => false);
  if (!isMine || !(await enterCompany(message))) return;
  if (sysId !== messaging) {
    const business = JSON.parse(message.approveMessageDto ?? '{}') as BusinessMessage;
    toPlatform(sysId, await businessHandOver(message.pushMessageType, business));
  } else if (message.pushMessageType === 'CHAT') {
    toPlatform(erp, chatHandOver(JSON.parse(message.chatMessageDto ?? '{}') as ChatMessage));
  }
}

/** Opens what a notification is about. One for somebody else, or one that cannot be read, leaves the user where they are. */
export async function openNotification(payload: PushPayload): Promise<void> {
  try {
    await route(payload.extra ? (JSON.parse(payload.extra) as PushMessage) : (payload as PushMessage));
  } catch (error) {
    unit.warn(['openNotification', error]);
  }
}

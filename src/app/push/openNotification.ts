import { mayCloseAll } from '@/components/overlay/openWork';
import { behindWait, waitFor } from '@/components/overlay/waitFor';
import { App } from '@/core/App';
import { navigationHelper } from '@/core/navigationHelper';
import { rightsAsked } from '@/core/requests/rights';
import { holdsSystem, messaging } from '@/core/switchSystem';
import { unit } from '@/core/unit';
import { isMain } from '@/core/user/authorities';
import { session } from '../session';
import type { PushPayload } from '@/platform/push';
import { type BusinessMessage, businessHandOver } from '@/documents/opening/businessHandOver';
import { chatHandOver, type ChatMessage } from './chatHandOver';
import { toPlatform } from './toPlatform';

/** What the server sends with a notification. */
interface PushMessage {
  userName?: string;
  companyId?: string;
  sysId?: string | number;
  pushMessageType?: string;
  /** JSON texts. */
  chatMessageDto?: string;
  approveMessageDto?: string;
}

const erp = 1;

/** A text that holds anything but a record counts as unreadable. */
function toRecord<Fields extends object>(value: unknown): Fields {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) throw new TypeError('a notification without a record');
  return value as Fields;
}

/** Whether the user is where the notification belongs. Who has an account there goes on in that company, from its first screen. */
async function enterCompany(message: PushMessage): Promise<boolean> {
  if (session.checkSameCompanyPushMsg(message)) return true;
  const companies = await session.getCompanyList().catch(() => []);
  const company = companies.find((each) => Number(each.companyId) === Number(message.companyId) && !isMain(each));
  if (!company) return false;
  // What is still pressed on the screens of this company would be sent in the name of the other.
  const { pathname } = await behindWait('公司切换中……', () => session.loginSwitch(company));
  // What was open shows the other company's records.
  if (pathname && App.navigator) navigationHelper.reset(App.navigator, pathname);
  return Boolean(pathname);
}

async function route(message: PushMessage): Promise<void> {
  const { pushMessageType, chatMessageDto, approveMessageDto } = message;
  const sysId = Number(message.sysId) || erp;
  const isChat = sysId === messaging;
  if (isChat && pushMessageType !== 'CHAT') return;
  // Read first: what cannot be read must not lead to another company.
  const about = toRecord(JSON.parse((isChat ? chatMessageDto : approveMessageDto) ?? '{}'));
  const isMine = await session.checkSameAccountPushMsg(message).catch(() => false);
  // Whatever it leads to closes all that is open, and perhaps the company with it.
  if (!isMine || !(await mayCloseAll()) || !(await enterCompany(message))) return;
  // They say which page a record belongs to. The home stands before they are known.
  const rights = rightsAsked();
  if (rights && !(await waitFor('正在加载中...', () => rights))) return;
  // Whoever does not work in the ERP reads it among their chats.
  if (isChat) toPlatform(holdsSystem(erp) ? erp : messaging, chatHandOver(about as ChatMessage));
  else toPlatform(sysId, await behindWait('正在加载中...', () => businessHandOver(pushMessageType, about as BusinessMessage)));
}

/** Opens what a notification is about. One for somebody else, or one that cannot be read, leaves the user where they are. */
export async function openNotification(payload: PushPayload): Promise<void> {
  try {
    const { extra } = payload;
    await route(toRecord(extra ? JSON.parse(extra) : payload));
  } catch (error) {
    unit.warn(['openNotification', error]);
  }
}

import { mayCloseAll } from '@/components/overlay/openWork';
import { behindWait, waitFor } from '@/components/overlay/waitFor';
import { App } from '@/core/App';
import { navigationHelper } from '@/core/navigationHelper';
import { isUnanswered } from '@/core/requests/requestClient';
import { rightsAsked } from '@/core/requests/rights';
import { holdsSystem, messaging } from '@/core/switchSystem';
import { unit } from '@/core/unit';
import { isMain } from '@/core/user/authorities';
import { session } from '../session';
import type { PushPayload } from '@/platform/push';
import { type BusinessMessage, businessHandOver } from '@/documents/opening/businessHandOver';
import { chatHandOver, type ChatMessage } from './chatHandOver';
import { toPlatform } from './toPlatform';

/** The data that the server sends with a notification. */
interface PushMessage {
  userName?: string;
  companyId?: string;
  sysId?: string | number;
  pushMessageType?: string;
  /** This field and `approveMessageDto` are JSON texts. */
  chatMessageDto?: string;
  approveMessageDto?: string;
}

const erp = 1;

/** Throws if the value isn't a record. */
function toRecord<Fields extends object>(value: unknown): Fields {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) throw new TypeError('a notification without a record');
  return value as Fields;
}

/** Changes to the notification's company if necessary, and opens its first screen. False if the user has no account there. */
async function enterCompany(message: PushMessage): Promise<boolean> {
  if (session.checkSameCompanyPushMsg(message)) return true;
  const companies = await session.getCompanyList().catch(() => []);
  const company = companies.find((each) => Number(each.companyId) === Number(message.companyId) && !isMain(each));
  if (!company) return false;
  // Blocks the screens during the change: a press on them would be sent in the name of the new company.
  const { pathname } = await behindWait('公司切换中……', () => session.loginSwitch(company));
  // Closes the open screens, because they show records of the old company.
  if (pathname && App.navigator) navigationHelper.reset(App.navigator, pathname);
  return Boolean(pathname);
}

async function route(message: PushMessage): Promise<void> {
  const { pushMessageType, chatMessageDto, approveMessageDto } = message;
  const sysId = Number(message.sysId) || erp;
  const isChat = sysId === messaging;
  if (isChat && pushMessageType !== 'CHAT') return;
  // Reads the record first, so that an unreadable notification doesn't lead to another company.
  const about = toRecord(JSON.parse((isChat ? chatMessageDto : approveMessageDto) ?? '{}'));
  const isMine = await session.checkSameAccountPushMsg(message).catch(() => false);
  // Opening a notification closes all screens and may change the company, so the user is asked about unsaved entries first.
  if (!isMine || !(await mayCloseAll()) || !(await enterCompany(message))) return;
  // The user's rights say to which page a record belongs. The home may be shown before they are known.
  const rights = rightsAsked();
  if (rights && !(await waitFor('正在加载中...', () => rights))) return;
  // Users of the ERP read the message there, other users in messaging.
  if (isChat) toPlatform(holdsSystem(erp) ? erp : messaging, chatHandOver(about as ChatMessage));
  else toPlatform(sysId, await behindWait('正在加载中...', () => businessHandOver(pushMessageType, about as BusinessMessage)));
}

/** Opens the record of a notification. If the notification is for another user or can't be read, nothing happens. */
export async function openNotification(payload: PushPayload): Promise<void> {
  try {
    const { extra } = payload;
    await route(toRecord(extra ? JSON.parse(extra) : payload));
  } catch (error) {
    if (isUnanswered(error)) unit.Toast.show(error);
    else unit.warn(['openNotification', error]);
  }
}

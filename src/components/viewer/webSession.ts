import { holdsSystem, switchSystem } from '@/core/switchSystem';
import { appStore } from '@/core/store/appStore';
import { mayCloseAll } from '../overlay/openWork';

/** Hands the session to a page of the web application: as `window.ktSession`, with an event of that name for pages that wait for it. */
export function sessionScript(): string {
  const { token, sysId, userInfo } = appStore.getState().account;
  return `window.ktSession = ${JSON.stringify({ token, sysId, userInfo })}; window.dispatchEvent(new Event('ktSession'));`;
}

/** What a page may ask for, as JSON text. */
export type PageMessage = { type: 'back' } | { type: 'switchSystem'; sysId: number | string } | { type: 'copy'; text: string };

export function readMessage(text: string): PageMessage | undefined {
  try {
    return JSON.parse(text) as PageMessage;
  } catch {
    return undefined;
  }
}

/** Goes to the system that the user chose on a page, if their account holds it. */
export async function chooseSystem(sysId: number): Promise<void> {
  if (holdsSystem(sysId) && (await mayCloseAll())) switchSystem(sysId);
}

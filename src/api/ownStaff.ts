import { isUnanswered } from '@/core/requests/requestClient';
import { rightsAsked } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import type { StaffInfo } from '@/core/store/records';
import { altered, type Endpoint } from './endpoint';
import { vodidiHuman } from './vodidiHuman';

const signedIn = () => appStore.getState().account;

async function readStaff(): Promise<void> {
  const { userInfo } = signedIn();
  const answer = await vodidiHuman.selectStaffInfoByToken({});
  if (answer?.staff && signedIn().userInfo === userInfo) appStore.dispatch({ type: 'SET_STAFFINFO', info: answer.staff });
}

/** After so long, a record that could not be had is asked for even if nothing waits for it: many screens only look whose it is. */
const pause = 10_000;

/** Asks for the staff record of whoever has signed in. A failure stops nobody: `ownStaff` is for what needs the record. */
export async function learnStaff(): Promise<void> {
  const { userInfo } = signedIn();
  const isMissing = (): boolean => signedIn().userInfo === userInfo && !signedIn().staffInfo.staffId;
  await readStaff().catch((reason: unknown) => {
    if (isUnanswered(reason)) setTimeout(() => isMissing() && void learnStaff(), pause);
  });
}

/**
 * The user's staff record, for what can't do without. It was asked for when they signed in, and is asked for again if it could not be had
 * then. That of a main account is empty.
 */
export async function ownStaff(): Promise<StaffInfo> {
  const isKnown = () => Boolean(signedIn().staffInfo.staffId);
  // Whoever needs the rights is told of their failure.
  if (!isKnown()) await rightsAsked()?.catch(() => undefined);
  if (!isKnown()) await readStaff();
  return signedIn().staffInfo;
}

/** Has a method answer with what is the user's own. Without their `staffId` it would be everybody's. */
export const ofUser = <Body extends object, Answer>(method: Endpoint<Body, Answer>): Endpoint<Body, Answer> =>
  altered(method, async (asked) => {
    const { staffId } = await ownStaff();
    if (!staffId) throw '没有找到您的员工信息';
    return method({ ...asked, staffId });
  });

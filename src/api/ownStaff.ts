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

/** If the server didn't answer, the staff record is read again after so many milliseconds: many screens use it without waiting for it. */
const pause = 10_000;

/** Reads the staff record of the signed-in user. Never rejects: code that needs the record calls `ownStaff`. */
export async function learnStaff(): Promise<void> {
  const { userInfo } = signedIn();
  const isMissing = (): boolean => signedIn().userInfo === userInfo && !signedIn().staffInfo.staffId;
  await readStaff().catch((reason: unknown) => {
    if (isUnanswered(reason)) setTimeout(() => isMissing() && void learnStaff(), pause);
  });
}

/**
 * The user's staff record, for code that needs it. It was read at the login, and is read again if that has failed. Empty for main accounts.
 */
export async function ownStaff(): Promise<StaffInfo> {
  const isKnown = () => Boolean(signedIn().staffInfo.staffId);
  // If the rights can't be read, the code that needs them tells the user.
  if (!isKnown()) await rightsAsked()?.catch(() => undefined);
  if (!isKnown()) await readStaff();
  return signedIn().staffInfo;
}

/** Adds the user's `staffId` to the requests of a method. Without it, the server would return everybody's records. */
export const ofUser = <Body extends object, Answer>(method: Endpoint<Body, Answer>): Endpoint<Body, Answer> =>
  altered(method, async (asked) => {
    const { staffId } = await ownStaff();
    if (!staffId) throw '没有找到您的员工信息';
    return method({ ...asked, staffId });
  });

import { rightsAsked } from '@/core/requests/rights';
import { appStore } from '@/core/store/appStore';
import type { StaffInfo } from '@/core/store/records';
import { altered, type Endpoint } from './endpoint';
import { vodidiHuman } from './vodidiHuman';

const signedIn = () => appStore.getState().account;

/** Asks for the staff record of whoever has signed in. */
export async function readStaff(): Promise<void> {
  const { userInfo } = signedIn();
  const answer = await vodidiHuman.selectStaffInfoByToken({});
  if (answer?.staff && signedIn().userInfo === userInfo) appStore.dispatch({ type: 'SET_STAFFINFO', info: answer.staff });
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
    if (!staffId) throw '账号没有员工档案';
    return method({ ...asked, staffId });
  });

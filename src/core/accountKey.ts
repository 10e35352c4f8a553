import { appStore } from './store/appStore';

/** Names the signed-in account in its company. What the device keeps under this name is never the next user's. */
export function accountKey(): string {
  const { cid = '', uname = '' } = appStore.getState().account.userInfo;
  return `${cid}:${uname}`;
}

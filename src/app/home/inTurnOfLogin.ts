import { inTurn } from '@/chat/inTurn';
import { appStore } from '@/core/store/appStore';

/**
 * A queue for each login. Work that hangs doesn't delay the work of the next login. Work that still waits when the user changes the company
 * is dropped, because it would be sent in the name of the new company.
 */
export function inTurnOfLogin(): <T>(work: () => Promise<T>) => Promise<T | undefined> {
  const signedIn = () => appStore.getState().account.userInfo;
  let own = { login: signedIn(), inOrder: inTurn() };
  return (work) => {
    const login = signedIn();
    if (own.login !== login) own = { login, inOrder: inTurn() };
    return own.inOrder(async () => (signedIn() === login ? work() : undefined));
  };
}

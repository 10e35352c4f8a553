import { inTurn } from '@/chat/inTurn';
import { appStore } from '@/core/store/appStore';

/**
 * A queue for each login. What hangs in the company before doesn't hold up the next one, and what still waits there is dropped: it would
 * be asked in the name of the other.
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

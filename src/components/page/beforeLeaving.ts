import { finishFirst } from '../overlay/openWork';
import type { PageProps } from './pageProps';

/** Actions that go back from a screen. Other actions replace it with another screen, or end the session. */
export const leavingActions = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP'];

type Leaving = Pick<PageProps, 'navigation'>;

/** Screens that are asked before they are left. */
const guarded = new WeakSet<PageProps['navigation']>();

/** Allows or forbids swiping back. A guarded screen never allows it: the swipe would remove the screen before it is asked. */
export const allowSwipe = ({ navigation }: Leaving, isAllowed: boolean): void =>
  navigation.setOptions({ gestureEnabled: isAllowed && !guarded.has(navigation) });

/**
 * Makes a screen finish something before it is left, whichever way the user goes back, or by a notice that closes all screens. `finish`
 * says whether they may leave. `isAgreed`: they have given up already what isn't saved. Returns a function that ends this.
 */
export function beforeLeaving({ navigation }: Leaving, finish: (isAgreed?: boolean) => Promise<boolean>): () => void {
  let isFree = false;
  guarded.add(navigation);
  allowSwipe({ navigation }, false);
  const stop = navigation.addListener('beforeRemove', (event) => {
    if (isFree || !leavingActions.includes(event.data.action.type)) return;
    event.preventDefault();
    void finish().then((mayGo) => {
      if (!mayGo || isFree) return;
      isFree = true;
      navigation.dispatch(event.data.action);
    });
  });
  const endFinishing = finishFirst(() => finish(true));
  return () => {
    endFinishing();
    guarded.delete(navigation);
    allowSwipe({ navigation }, true);
    stop();
  };
}

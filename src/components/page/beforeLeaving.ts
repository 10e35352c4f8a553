import type { PageProps } from './pageProps';

/** Actions that leave a screen. All others bring up what lies above it, or end the session. */
export const leavingActions = ['GO_BACK', 'POP', 'POP_TO', 'POP_TO_TOP'];

/**
 * Has a screen finish something before it is left, whichever way the user goes back. `finish` says whether they may go. Answers what
 * ends this.
 */
export function beforeLeaving({ navigation }: PageProps, finish: () => Promise<boolean>): () => void {
  let isFree = false;
  // The screen would be gone from under a swipe before it was asked.
  navigation.setOptions({ gestureEnabled: false });
  return navigation.addListener('beforeRemove', (event) => {
    if (isFree || !leavingActions.includes(event.data.action.type)) return;
    event.preventDefault();
    void finish().then((mayGo) => {
      if (!mayGo || isFree) return;
      isFree = true;
      navigation.dispatch(event.data.action);
    });
  });
}

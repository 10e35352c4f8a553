import type { NavigationAction, NavigationState, PartialState, Router, StackNavigationState } from '@react-navigation/native';
import { leavingActions } from '@/components/page/beforeLeaving';

type Stack = StackNavigationState<Record<string, object | undefined>>;
type Tabs = NavigationState | PartialState<NavigationState>;

interface Open {
  key?: string;
  /** Of a screen with tabs. */
  state?: Tabs;
}

/** A screen goes by its own key, or by that of one of its tabs. */
const keysOf = ({ key = '', state }: Open): string[] => [key, ...(state?.routes ?? []).flatMap(keysOf)];
const seenKeysOf = ({ key = '', state }: Open): string[] => [key, ...(state ? seenKeysOf(state.routes[state.index ?? 0]!) : [])];

const opening = ['NAVIGATE', 'PUSH'];
const closing = [...leavingActions, 'REPLACE'];

/**
 * Screens act once an answer has come, and the user may be elsewhere by then. So a screen closes and replaces only itself, whatever
 * lies above it by now, and opens another one only while it is in front. `openScreens` knows their tabs, unlike the stack.
 */
export const screenRouter = (openScreens: () => readonly Open[] | undefined) => {
  /** A tab that acts before it has been drawn is not known yet. All others that are not open have been left. */
  const known = new Set<string>();
  return <Action extends NavigationAction>(original: Router<Stack, Action>): Partial<Router<Stack, Action>> => ({
    getStateForAction(state, action, options) {
      const { type, source } = action;
      const screens = openScreens() ?? state.routes;
      screens.flatMap(keysOf).forEach((key) => known.add(key));
      const isOwn = source && known.has(source) && [...opening, ...closing].includes(type);
      if (!isOwn || seenKeysOf(screens[state.index]!).includes(source)) return original.getStateForAction(state, action, options);

      const place = screens.findIndex((screen) => keysOf(screen).includes(source));
      if (place < 0 || opening.includes(type)) return state;
      // As if it were in front. What lies above it stays there.
      const below = { ...state, routes: state.routes.slice(0, place + 1), index: place };
      const changed = original.getStateForAction(below, action, options) as Stack | null;
      if (!changed) return null;
      const routes = [...changed.routes, ...state.routes.slice(place + 1)];
      return { ...changed, routes, index: routes.length - 1 };
    },
  });
};

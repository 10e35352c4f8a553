import type { NavigationAction, NavigationState, PartialState, Router, StackNavigationState } from '@react-navigation/native';
import { leavingActions } from '@/components/page/beforeLeaving';

type Stack = StackNavigationState<Record<string, object | undefined>>;
type Tabs = NavigationState | PartialState<NavigationState>;

interface Open {
  key?: string;
  /** The tabs of the screen, if it has any. */
  state?: Tabs;
}

/** The keys that belong to a screen: its own, and those of its tabs. */
const keysOf = ({ key = '', state }: Open): string[] => [key, ...(state?.routes ?? []).flatMap(keysOf)];
const seenKeysOf = ({ key = '', state }: Open): string[] => [key, ...(state ? seenKeysOf(state.routes[state.index ?? 0]!) : [])];

const opening = ['NAVIGATE', 'PUSH'];
const closing = [...leavingActions, 'REPLACE'];

/**
 * A screen may act late, when the user has already gone on to another one. So a screen only closes or replaces itself, even below other
 * screens, and only opens another screen while it is in front. Unlike the stack, `openScreens` knows the tabs of the screens.
 */
export const screenRouter = (openScreens: () => readonly Open[] | undefined) => {
  /** All keys that were ever open. An unknown key is that of a tab that acts before it is drawn. */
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
      // Runs the action as if the screen were in front. The screens above it stay.
      const below = { ...state, routes: state.routes.slice(0, place + 1), index: place };
      const changed = original.getStateForAction(below, action, options) as Stack | null;
      if (!changed) return null;
      const routes = [...changed.routes, ...state.routes.slice(place + 1)];
      return { ...changed, routes, index: routes.length - 1 };
    },
  });
};

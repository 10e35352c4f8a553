import { StackActions } from '@react-navigation/native';
import type { ScreenProps } from './screenProps';

type Screen = Pick<ScreenProps<unknown>, 'navigation' | 'route'>;

/**
 * What a screen does with itself once an answer has come. The user may have left it meanwhile: `goBack` and `replace` would take the
 * screen that is in front by then.
 */
function act({ navigation, route }: Screen, action: ReturnType<typeof StackActions.pop | typeof StackActions.replace>): void {
  const { key: target, routes } = navigation.getState();
  if (routes.some(({ key }) => key === route.key)) navigation.dispatch({ ...action, source: route.key, target });
}

export const closeScreen = (screen: Screen): void => act(screen, StackActions.pop());
export const replaceScreen = (screen: Screen, name: string, params: object): void => act(screen, StackActions.replace(name, params));

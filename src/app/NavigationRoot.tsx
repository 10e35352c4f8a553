import { createNavigationContainerRef, type NavigationAction, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import { lazyComponent } from '@/components/lazyComponent';
import { ToastLoading } from '@/components/overlay/ToastLoading';
import { config } from '@/core/config/config';
import type { Environment } from '@/core/config/settings';
import { ErrorBoundary } from '@/core/ErrorBoundary';
import { onceSeen } from '@/core/onceSeen';
import { noteTouch } from '@/core/overlay/OverlayHost';
import { Toast } from '@/core/overlay/Toast';
import type { Screen } from '@/core/route';
import { screenRouter } from './screenRouter';

type ParamList = Record<string, object | undefined>;

const Stack = createNativeStackNavigator<ParamList>();
export const navigator = createNavigationContainerRef<ParamList>();
const router = screenRouter(() => navigator.current?.getRootState()?.routes);

const EnvSwitch = lazyComponent(async () => (await import('./EnvSwitch')).EnvSwitch);

/** Screens have no URLs. Otherwise, the tabs would compute theirs and delay the first picture. */
const noLinks = { enabled: false, prefixes: [] };

const firstKey = (): string | undefined => navigator.getRootState()?.routes[0]?.key;

/** The routes that an action opens: one for a step, several for a reset. */
function routeNames(action: NavigationAction): string[] {
  const { name, routes = [] } = (action.payload ?? {}) as { name?: string; routes?: { name: string }[] };
  return [...(name ? [name] : []), ...routes.map((route) => route.name)];
}

/** Shows a loading sign if a screen isn't there at once, as on a weak network. */
async function withSign<Answer>(loading: Promise<Answer>): Promise<Answer | undefined> {
  let isShown = false;
  const timer = setTimeout(() => {
    isShown = true;
    ToastLoading.show('正在加载中...');
  }, 50);
  try {
    return await loading;
  } catch {
    Toast.show('页面加载失败，请检查网络后重试');
    return undefined;
  } finally {
    clearTimeout(timer);
    if (isShown) ToastLoading.hide();
  }
}

interface Props {
  /** Loads a route's screen. Undefined if there is no route with this name. */
  load: (name: string) => Promise<Screen | undefined>;
  first: string;
  firstScreen: Screen;
  onReady?: () => void;
}

interface State {
  opened: Record<string, Screen>;
  /** For development only, after the first picture. */
  hasEnvSwitch: boolean;
}

/**
 * One stack for all routes. Each time it is drawn, the navigator goes through all routes that it knows, so it only gets those that were
 * opened. An action for another route comes back unhandled: then the route's screen is loaded, and the action is sent again.
 */
export class NavigationRoot extends React.PureComponent<Props, State> {
  override state: State = { opened: { [this.props.first]: this.props.firstScreen }, hasEnvSwitch: false };
  private callOff?: () => void;

  override componentDidMount(): void {
    if (config.environment === 'dev') this.callOff = onceSeen(() => this.setState({ hasEnvSwitch: true }));
  }

  override componentWillUnmount(): void {
    this.callOff?.();
  }

  private openRoutes = async (action: NavigationAction): Promise<void> => {
    const home = firstKey();
    const names = routeNames(action).filter((name) => !this.state.opened[name]);
    const loaded = await withSign(Promise.all(names.map(async (name) => [name, await this.props.load(name)] as const)));
    if (!loaded) return;
    const found = loaded.filter((entry): entry is [string, Screen] => Boolean(entry[1]));
    if (!found.length) {
      console.error('Unhandled navigation action', action.type, names);
      return;
    }
    this.setState(
      ({ opened }) => ({ opened: { ...opened, ...Object.fromEntries(found) } }),
      () => {
        // While the screen was loading, the user may have been logged out. Then it must not open above the login.
        const isLate = home && home !== firstKey() && action.type !== 'RESET';
        if (!isLate) navigator.dispatch(action);
      },
    );
  };

  /** Uses the storage and the uploads of another environment until the application ends. */
  private useEnvironment = (environment: Environment): void => {
    config.environment = environment;
    this.setState({ hasEnvSwitch: environment === 'dev' });
  };

  override render(): React.ReactNode {
    return (
      <NavigationContainer
        ref={navigator}
        linking={noLinks}
        onReady={this.props.onReady}
        onUnhandledAction={(action) => void this.openRoutes(action)}
      >
        <View style={styles.screens} onTouchStart={noteTouch}>
          <Stack.Navigator initialRouteName={this.props.first} screenOptions={{ headerShown: false }} UNSTABLE_router={router}>
            {Object.entries(this.state.opened).map(([name, screen]) => (
              <Stack.Screen key={name} name={name} component={screen} />
            ))}
          </Stack.Navigator>
          <ErrorBoundary place="切换环境">{this.state.hasEnvSwitch && <EnvSwitch onPress={this.useEnvironment} />}</ErrorBoundary>
        </View>
      </NavigationContainer>
    );
  }
}

const styles = StyleSheet.create({ screens: { flex: 1 } });

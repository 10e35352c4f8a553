import * as SplashScreen from 'expo-splash-screen';
import React from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { OverlayHost } from '@/core/overlay/OverlayHost';
import { allCode } from '@/platform/allCode';
import { AppFrame } from '@/platform/AppFrame';
import { App } from '@/core/App';
import { session } from './session';
import { NavigationRoot, navigator } from './NavigationRoot';
import { loadScreen } from './routes/loadScreen';
import { PushReceiver } from './push/PushReceiver';
import { startVendors } from './startVendors';
import { fillApp, showFirstScreen, type FirstScreen } from './startApp';
import { appStore } from '@/core/store/appStore';

void SplashScreen.preventAutoHideAsync();
fillApp();

interface State {
  first?: FirstScreen;
  /** Screens can be opened. A notification that started the application needs that. */
  isReady: boolean;
}

/** The whole application: the store, one stack of screens, and the layers above them. */
export class RootApp extends React.Component<object, State> {
  override state: State = { isReady: false };

  override componentDidMount(): void {
    // Services that the user doesn't see start after the first screen is shown.
    void showFirstScreen((first) => this.setState({ first })).then(() => setTimeout(this.startServices, 300));
  }

  private startServices = (): void => {
    void allCode().then(async () => (await import('./allApi')).addApi());
    void startVendors();
    void import('./hotUpdate').then(({ watchForUpdates }) => watchForUpdates());
    // Rejects if there is no newer version.
    session.checkAppVersion().catch(() => undefined);
  };

  private onReady = (): void => {
    App.navigator = navigator;
    this.setState({ isReady: true });
    void SplashScreen.hideAsync();
  };

  override render(): React.ReactNode {
    const { first, isReady } = this.state;
    return (
      <AppFrame>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <Provider store={appStore}>
            {first && (
              <NavigationRoot key={first.name} load={loadScreen} first={first.name} firstScreen={first.screen} onReady={this.onReady} />
            )}
            {isReady && <PushReceiver />}
            <OverlayHost />
          </Provider>
        </SafeAreaProvider>
      </AppFrame>
    );
  }
}

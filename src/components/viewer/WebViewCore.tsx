import React from 'react';
import { StyleSheet, View } from 'react-native';
import { config } from '@/core/config/config';
import { unit } from '@/core/unit';
import { phoneUserAgent } from '@/platform/userAgent';
import { WebFrame } from '@/platform/WebFrame';
import type { WebFailure, WebFrameHandle } from '@/platform/webFrameProps';
import { Header } from '../base/Header';
import { LoadingView } from '../base/LoadingView';
import type { PageProps } from '../page/pageProps';
import { WebViewError } from './WebViewError';
import { chooseSystem, readMessage, sessionScript } from './webSession';

export interface WebViewCoreProps extends Partial<PageProps> {
  url: string;
  /** Draws a header bar above the page. */
  showHeader?: boolean;
  /** Lets the page put text on the clipboard. */
  htmlCopy?: boolean;
}

interface State {
  url?: string;
  /** The url with the time of its opening, so that the newest page is loaded, not a cached one. */
  address: string;
  isLoading: boolean;
  /** Null until it is known. */
  userAgent: string | null | undefined;
}

/** The web view that was opened last. */
export const webviewRefs: { current: WebFrameHandle | null } = { current: null };

/** A page of the web application, which takes over the user's session. */
export class WebViewCore extends React.Component<WebViewCoreProps, State> {
  override state: State = { address: '', isLoading: true, userAgent: null };
  webview: WebFrameHandle | null = null;

  static getDerivedStateFromProps({ url }: WebViewCoreProps, state: State): Partial<State> | null {
    if (url === state.url) return null;
    const address = `${url}${url.includes('?') ? '&' : '?'}t=${Date.now()}`;
    unit.warn(['urlPath', address]);
    return { url, address };
  }

  override componentDidMount(): void {
    void phoneUserAgent().then((userAgent) => this.setState({ userAgent }));
  }

  private publish = (webview: WebFrameHandle | null): void => {
    this.webview = webview;
    webviewRefs.current = webview;
  };

  private receive = (text: string): void => {
    const message = readMessage(text);
    if (message?.type === 'back') this.props.navigation?.goBack();
    if (message?.type === 'switchSystem') void chooseSystem(Number(message.sysId));
    if (message?.type === 'copy' && this.props.htmlCopy) void this.copy(message.text);
  };

  private async copy(text: string): Promise<void> {
    const { setStringAsync } = await import('expo-clipboard');
    await setStringAsync(text);
  }

  private renderError = (error: WebFailure): React.ReactElement => <WebViewError error={error} onPress={() => this.webview?.reload()} />;

  override render(): React.ReactNode {
    const { address, isLoading, userAgent } = this.state;
    return (
      <View style={styles.page}>
        {this.props.showHeader && <Header onBack={this.props.navigation?.goBack} />}
        {userAgent !== null && (
          <WebFrame
            ref={this.publish}
            url={address}
            trusted={new URL(config.webUrl).origin}
            script={sessionScript()}
            onMessage={this.receive}
            userAgent={userAgent}
            onLoadEnd={() => this.setState({ isLoading: false })}
            renderError={this.renderError}
          />
        )}
        {isLoading && (
          <View pointerEvents="none" style={styles.loading}>
            <LoadingView />
          </View>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1 }, loading: { ...StyleSheet.absoluteFill, justifyContent: 'center' } });

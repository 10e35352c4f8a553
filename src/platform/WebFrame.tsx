import React from 'react';
import { WebView, type WebViewMessageEvent } from 'react-native-webview';
import type { WebFrameHandle, WebFrameProps } from './webFrameProps';

/** The package's types leave out `reload`, which a reference to the view offers. */
const View = WebView as React.ComponentType<React.ComponentProps<typeof WebView> & { ref?: React.Ref<WebFrameHandle> }>;

/** A web page. */
export class WebFrame extends React.Component<WebFrameProps> implements WebFrameHandle {
  private view = React.createRef<WebFrameHandle>();

  reload = (): void => this.view.current?.reload();

  /** Only takes messages of the trusted origin, as links may lead anywhere. Android gives the sender's origin, iOS its whole address. */
  private receive = ({ nativeEvent: { url, data } }: WebViewMessageEvent): void => {
    const { trusted, onMessage } = this.props;
    if (trusted && `${url}/`.startsWith(`${trusted}/`)) onMessage?.(data);
  };

  override render(): React.ReactNode {
    const { url, trusted, script = '', userAgent, onLoadEnd, renderError } = this.props;
    return (
      <View
        ref={this.view}
        source={{ uri: url }}
        userAgent={userAgent}
        javaScriptEnabled
        injectedJavaScript={`if (location.origin === ${JSON.stringify(trusted)}) { ${script} } true;`}
        onMessage={this.receive}
        mixedContentMode="always"
        geolocationEnabled
        androidLayerType="hardware"
        onLoadEnd={onLoadEnd}
        renderError={renderError && ((domain, code, description) => renderError({ domain, code, description }))}
      />
    );
  }
}

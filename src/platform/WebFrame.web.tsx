import React from 'react';
import type { WebFrameHandle, WebFrameProps } from './webFrameProps';

type PageWindow = Window & { ReactNativeWebView?: { postMessage: (text: string) => void }; eval: (script: string) => void };

/** A web page in an iframe. `script` runs only in pages of the application's own origin. */
export class WebFrame extends React.Component<WebFrameProps> implements WebFrameHandle {
  private frame = React.createRef<HTMLIFrameElement>();

  private get isSameOrigin(): boolean {
    return new URL(this.props.url, location.href).origin === location.origin;
  }

  reload = (): void => {
    if (this.frame.current) this.frame.current.src = this.props.url;
  };

  private receive = (event: MessageEvent): void => {
    const isOurs = event.source === this.frame.current?.contentWindow && event.origin === this.props.trusted;
    if (isOurs) this.props.onMessage?.(String(event.data));
  };

  /** The shown page, if it is trusted. Browsers give no access to pages of another origin. */
  private get trustedPage(): PageWindow | undefined {
    try {
      const page = this.frame.current?.contentWindow as PageWindow;
      return page.location.origin === this.props.trusted ? page : undefined;
    } catch {
      return undefined;
    }
  }

  private finish = (): void => {
    const { script, onMessage, onLoadEnd } = this.props;
    const page = this.trustedPage;
    if (page) page.ReactNativeWebView = { postMessage: (text) => onMessage?.(text) };
    if (script) page?.eval(script);
    onLoadEnd?.();
  };

  override componentDidMount(): void {
    window.addEventListener('message', this.receive);
  }

  override componentWillUnmount(): void {
    window.removeEventListener('message', this.receive);
  }

  override render(): React.ReactNode {
    // SQLite needs the application's page to be isolated. An isolated page may frame another origin only with this attribute.
    const isolation: object = this.isSameOrigin ? {} : { credentialless: '' };
    return (
      <iframe
        {...isolation}
        ref={this.frame}
        src={this.props.url}
        title="网页"
        onLoad={this.finish}
        style={{ border: 0, flex: 1, width: '100%', height: '100%' }}
      />
    );
  }
}

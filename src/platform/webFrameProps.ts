import type React from 'react';

export interface WebFailure {
  domain?: string;
  code?: number;
  description?: string;
}

export interface WebFrameProps {
  url: string;
  /** The one origin, as "https://host", whose pages get the script and may post messages. */
  trusted?: string;
  /** Runs in each of those pages once it is loaded. They answer through `window.ReactNativeWebView.postMessage(text)`. */
  script?: string;
  onMessage?: (text: string) => void;
  userAgent?: string;
  /** A page was loaded, or has failed to. */
  onLoadEnd?: () => void;
  /** Takes the place of a page that failed. Browsers do not tell of it. */
  renderError?: (failure: WebFailure) => React.ReactElement;
}

export interface WebFrameHandle {
  reload(): void;
}

import type React from 'react';

export interface WebFailure {
  domain?: string;
  code?: number;
  description?: string;
}

export interface WebFrameProps {
  url: string;
  /** Only pages of this origin, such as "https://host", get the script and may post messages. */
  trusted?: string;
  /** Runs in each trusted page once it is loaded. The page answers through `window.ReactNativeWebView.postMessage(text)`. */
  script?: string;
  onMessage?: (text: string) => void;
  userAgent?: string;
  /** Called when a page was loaded or has failed to load. */
  onLoadEnd?: () => void;
  /** Replaces a page that failed to load. In browsers it isn't called, because they don't report failures. */
  renderError?: (failure: WebFailure) => React.ReactElement;
}

export interface WebFrameHandle {
  reload(): void;
}

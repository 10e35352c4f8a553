import React from 'react';
import { config } from '@/core/config/config';
import { WebFrame } from '@/platform/WebFrame';

/** An office document, drawn by an online viewer. Nothing without an address. */
export const Official = ({ url }: { url?: string }): React.ReactNode =>
  url ? <WebFrame url={config.urls.documentViewer + encodeURIComponent(url)} /> : null;

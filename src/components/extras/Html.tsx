import { lazyComponent } from '../lazyComponent';

/** Rich text as native views; the parser loads with the first text. */
export const Html = lazyComponent(async () => (await import('./HtmlView')).HtmlView);

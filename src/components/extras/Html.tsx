import { lazyComponent } from '../lazyComponent';

/** Rich text as native views; the parser loads with the first text. */
export const Html = lazyComponent(async () => (await import('./HtmlView')).HtmlView);

/** Rich text as it reads without its looks. */
export const plainText = async (html: string): Promise<string> => (await import('./HtmlView')).plainText(html);

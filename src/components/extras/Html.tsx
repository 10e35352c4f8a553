import { lazyComponent } from '../lazyComponent';

/** Rich text as native views; the parser loads with the first text. */
export const Html = lazyComponent(async () => (await import('./HtmlView')).HtmlView);

/** The plain text of a rich text. */
export const plainText = async (html: string): Promise<string> => (await import('./HtmlView')).plainText(html);

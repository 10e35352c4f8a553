import { DomUtils, parseDocument } from 'htmlparser2';

/** Rich text as it reads without its looks: lines stay lines, cells stay apart. */
export const plainText = (html: string): string =>
  DomUtils.textContent(parseDocument(html.replace(/<br[^>]*>|<\/(p|div|li|tr|h\d)>/gi, '$&\n').replace(/<\/t[dh]>/gi, '$& '))).trim();

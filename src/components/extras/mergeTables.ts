import type { Element } from 'domhandler';
import { DomUtils, parseDocument } from 'htmlparser2';

const rowsOf = (table: Element): Element[] => DomUtils.getElementsByTagName('tr', table);
const columnsOf = (row: Element): string =>
  row.children
    .filter(DomUtils.isTag)
    .map((cell) => DomUtils.textContent(cell).trim())
    .join('\n');

/** Joins all tables with the same columns into the first of them. */
export function mergeTables(html: string): string {
  const answer = parseDocument(html);
  const tables = new Map<string, Element>();
  for (const table of DomUtils.getElementsByTagName('table', answer)) {
    const [head, ...rows] = rowsOf(table);
    if (!head) continue;
    const earlier = tables.get(columnsOf(head));
    if (earlier) {
      rows.reduce((above, row) => (DomUtils.append(above, row), row), rowsOf(earlier).at(-1)!);
      DomUtils.removeElement(table);
    } else {
      tables.set(columnsOf(head), table);
    }
  }
  return DomUtils.getOuterHTML(answer, { encodeEntities: 'utf8' });
}

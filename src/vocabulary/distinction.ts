import { getDocumentProductName, getUnitName, type ProductRecord, unsaidFacts } from '@/core/productTexts';
import { getFormatShowName } from '@/core/unit/texts';

/** A record of any sort, as a picker offers it. */
interface Offered extends ProductRecord {
  staffName?: string;
  staffNo?: string;
  departmentName?: string;
  positionName?: string;
  shortname?: string;
  shortName?: string;
  companyName?: string;
  customerName?: string;
  /** A file's name, and the supplier that it is about. */
  name?: string;
  supplierName?: string;
  semiProductName?: string;
  /** The customer of a document that is scanned. */
  sponsor?: string;
  /** The number of a manufacture order. */
  manufactureSn?: string;
  // The lines of a document, as the servers name them
  orderItemList?: ProductRecord[];
  orderItems?: ProductRecord[];
  items?: ProductRecord[];
  storageOutPlanItemList?: ProductRecord[];
}

/** What a document is about, by the names of its goods: the first one, and "等3种". */
export function goodsInShort(names: (string | undefined)[]): string[] {
  const [name = '', ...others] = new Set(names.flatMap((each) => each || []));
  return [name, others.length ? `等${others.length + 1}种` : ''];
}

/** "和顺装饰 抛光砖 600×600 等3种", in its parts. A repair and a manufacture order have no lines: they are about one product. */
function contentOf(document: Offered): (string | undefined)[] {
  const { sponsor, customerName, manufactureSn, orderItemList, orderItems, items, storageOutPlanItemList } = document;
  const lines = orderItemList ?? orderItems ?? items ?? storageOutPlanItemList ?? (customerName || manufactureSn ? [document] : []);
  // Some answers contain empty records.
  return [sponsor || customerName, ...goodsInShort(lines.filter(Boolean).map(getDocumentProductName))];
}

/**
 * What tells a record from another one of its name, as far as its label leaves that out: where somebody works, the whole name of a
 * company, the facts of a product. Of a document that is offered by its number alone: whose it is, and its goods. The other one may
 * stand on a page that isn't loaded yet, so this is known of each record by itself.
 * `isShared`: another one has the same label, so a product's unit and code are told, too.
 */
export function distinction(offered: object, label = '', isShared = false): string {
  const record: Offered = offered;
  // The names of projects may contain that of a class of goods, and mean none of them.
  const isNamedBy = (...names: (string | undefined)[]): boolean => names.some((name) => name && label.startsWith(name));
  const unsaid = (...facts: (string | undefined)[]): string => getFormatShowName(facts.filter((fact) => fact && !label.includes(fact)));
  const { staffName, staffNo, departmentName, positionName, shortname, shortName, companyName, customerName, name, supplierName } = record;
  if (isNamedBy(staffName)) return unsaid(departmentName, positionName, staffNo);
  if (isNamedBy(shortname, shortName)) return unsaid(companyName || customerName);
  if (supplierName && isNamedBy(name)) return unsaid(supplierName);
  const content = /^[\w-]*\d[\w-]*$/.test(label) ? unsaid(...contentOf(record)) : '';
  const facts = unsaidFacts(record, `${label} ${content}`);
  if (isShared) return getFormatShowName([content, facts, getUnitName(record), record.productCode ?? record.materialCode]);
  return isNamedBy(record.productName, record.goodsName, record.className, record.semiProductName) ? facts : content;
}

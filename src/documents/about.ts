import type { Subject } from '@/components/overlay/About';
import { getDistinctProductName } from '@/core/productTexts';
import { getFormatShowName } from '@/core/unit/texts';
import { goodsInShort } from '@/vocabulary/distinction';
import { staffLabel } from '@/vocabulary/staff';
import { toRow } from './facts';
import type { Page } from './operation';

const isMoney = (text: string): boolean => /^([A-Z]{0,3}[¥$€£฿₩₫₽][\d,.]+|[\d,.]+ ?\D?元)$/.test(text);

/** A figure, a day, a dash or a secret price names nothing by itself. "2号窑" does. */
const isName = (text: string): boolean => !isMoney(text) && !/^([-—*¥$€£]|\d[^号#]*$)/.test(text);

/** "托运单号：TY1" says more than a line has room for. */
const numberIn = (caption = ''): string => caption.replace(/^[^:：]*[单号][:：]\s*/, '');

/**
 * What a form or a question is about: the number, the names and the amount or day on its card. The form covers that card, and the one of the next
 * document looks alike. Empty for several documents, and for a new one.
 * `isDocument`: false for goods and people that are part of a document, which go by their own names.
 */
export function aboutOf(doc: unknown, page: Page, isDocument = true): Subject {
  if (!(doc instanceof Object) || Array.isArray(doc)) return { document: '' };
  const { tab } = page;
  if (!tab || !isDocument) return { document: getDistinctProductName(doc) || staffLabel(doc) };
  // Lists of the user's own documents leave their owner out. An approver opens these documents, too.
  const owner = (tab.owner ?? tab.onDetail?.owner)?.(doc);
  const ownerName = owner && ('person' in owner ? staffLabel(owner.person) : owner.company.name);
  // Where others have their day, the card of a machine's part names the machine.
  const [place = ''] = owner && 'company' in owner ? String(owner.company.date ?? '').split('\n') : [];
  const facts = [...(tab.headFacts?.(doc, page) ?? []), ...(tab.facts?.(doc, page) ?? [])]
    .map(toRow)
    .map(({ label, value }) => ({ label, text: String(value) }));
  const named = facts.filter(({ label, text }) => label !== '状态' && isName(text)).map(({ text }) => text);
  const money = facts.filter(({ text }) => isMoney(text)).map(({ label, text }) => `${label} ${text}`);
  const sum = /\S*(¥|金额|总额).*\d.*/.exec(tab.sum?.(doc, page) ?? '')?.[0];
  // What was allowed isn't what is asked for.
  const amount = money.find((text) => text.includes('金额') && !text.startsWith('标准')) ?? sum ?? money[0];
  // One person may have asked for several days off. The day of the last repair isn't that of this one.
  const day = facts.find(({ label, text }) => !label.startsWith('上次') && /^\d{4}[-.]\d\d[-.]\d\d/.test(text) && !isName(text));
  const amountOrDay = amount ?? (day && `${day.label} ${day.text.split('\n')[0]}`);
  const isSaid = (name?: string): boolean => name !== '-';
  const caption = (page.isDetail && tab.onDetail?.caption) || tab.caption;
  const lines = (tab.lines ?? tab.onDetail?.lines)?.(doc, page) ?? [];
  const orderNo = lines.every(({ billNo }) => billNo === lines[0]!.billNo) ? numberIn(lines[0]?.billNo) : '';
  const names = [numberIn(caption?.(doc)?.left), ownerName, ...[place].filter(isName), ...named.slice(0, 3), orderNo].filter(isSaid);
  // Where only some goods are ticked, it may be for these or for all.
  const isForAll = [0, lines.length].includes(page.chosen(lines).length);
  const said = isForAll ? lines.map(({ className, productName }) => className || productName) : [];
  const goods = goodsInShort(said.filter(isSaid)).filter((part) => !names.includes(part));
  return { document: getFormatShowName([...new Set(names), amountOrDay]), goods: getFormatShowName(goods) };
}

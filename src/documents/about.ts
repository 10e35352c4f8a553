import type { ProductLine } from '@/components/card/KtProductItem';
import type { Subject } from '@/components/overlay/About';
import { getDistinctProductName } from '@/core/productTexts';
import { getFormatShowName } from '@/core/unit/texts';
import { goodsInShort } from '@/vocabulary/distinction';
import { staffLabel } from '@/vocabulary/staff';
import { toRow } from './facts';
import type { Drawing, Owner } from './kind';
import type { Page } from './operation';

/** What a text on a card is. A figure, a dash or a secret price names nothing by itself. "2号窑" does. */
function sortOf(text: string): 'money' | 'name' | 'day' | 'other' {
  if (/^([A-Z]{0,3}[¥$€£฿₩₫₽][\d,.]+|[\d,.]+ ?\D?元)$/.test(text)) return 'money';
  if (!/^([-—*¥$€£]|\d[^号#]*$)/.test(text)) return 'name';
  return /^\d{4}[-.]\d\d[-.]\d\d/.test(text) ? 'day' : 'other';
}

const numberMark = /^[^:：]*[单号][:：]\s*/;

/** "托运单号：TY1" says more than a line has room for. */
const numberIn = (caption: string | undefined): string => caption?.replace(numberMark, '') ?? '';

const isSaid = (text: string): boolean => text !== '' && text !== '-';

interface Told {
  label: string;
  text: string;
}

const factsOf = (tab: Drawing<unknown>, doc: unknown, page: Page): Told[] =>
  [...(tab.headFacts?.(doc, page) ?? []), ...(tab.facts?.(doc, page) ?? [])]
    .map(toRow)
    .map(({ label, value }) => ({ label, text: String(value) }));

/** What is asked for: the amount, or else the day. One person may have asked for several days off. */
function matterOf(facts: Told[], sum = ''): string | undefined {
  const amounts = facts.filter(({ text }) => sortOf(text) === 'money');
  // What was allowed isn't what is asked for.
  const asked = amounts.find(({ label }) => label.includes('金额') && !label.startsWith('标准'));
  const total = /\S*(¥|金额|总额).*\d.*/.exec(sum)?.[0];
  if (!asked && total) return total;
  // The day of the last repair isn't that of this one.
  const day = facts.find(({ label, text }) => sortOf(text) === 'day' && !label.startsWith('上次'));
  const matter = asked ?? amounts[0] ?? day;
  return matter && `${matter.label} ${matter.text.split('\n')[0]}`;
}

/** Its number. Some details leave out the one that their card has. */
const numberOf = (tab: NonNullable<Page['tab']>, doc: unknown, { isDetail }: Page): string =>
  numberIn((isDetail && tab.onDetail?.caption?.(doc)?.left) || tab.caption?.(doc)?.left);

/** Whose it is. Where others have their department or day, some cards have a number, or the machine of a part. */
function namesOf(owner: Owner | undefined): string[] {
  if (!owner) return [];
  if ('person' in owner) {
    const { departmentName = '' } = owner.person;
    return [staffLabel(owner.person), numberMark.test(departmentName) ? numberIn(departmentName) : ''];
  }
  const { name, date } = owner.company;
  const places = String(date ?? '').split('\n', 1);
  return [name || '', ...places.filter((place) => sortOf(place) === 'name')];
}

/** What else its card names, beside whose it is. */
function othersIn(facts: Told[], owners: string[]): string[] {
  // A fact may name the same person without their number, or the same company in short.
  const isOwner = (text: string): boolean => owners.some((name) => name !== text && name.includes(text));
  // Who has entered a lead isn't who follows it.
  const named = facts.filter(({ label, text }) => !['状态', '添加人'].includes(label) && sortOf(text) === 'name' && !isOwner(text));
  const texts = named.slice(0, 4).map(({ text }) => text);
  // A long fourth one is a reason, a list or an address, and takes a line more.
  return texts.filter((text, place) => place < 3 || !/\n|.{24}/.test(text));
}

/** The number of the order, if all its goods are for the same one. */
const orderOf = (lines: ProductLine[]): string =>
  lines.every(({ billNo }) => billNo === lines[0]!.billNo) ? numberIn(lines[0]?.billNo) : '';

/** Its goods in short, unless a fact has named them all. Where only some are ticked, it may be for these or for all, so none is named. */
function goodsOf(lines: ProductLine[], page: Page, told: string[]): string[] {
  if (![0, lines.length].includes(page.chosen(lines).length)) return [];
  const goods = lines.map(({ className, productName }) => className || productName || '').filter(isSaid);
  const named = told.flatMap((text) => text.split('、'));
  return goods.every((name) => named.includes(name)) ? [] : goodsInShort(goods).filter((part) => !told.includes(part));
}

/**
 * What a form or a question is about: the number, the names and the amount or day on its card. The form covers that card, and the one of
 * the next document looks alike. Empty for several documents, and for a new one.
 * `isDocument`: false for goods and people that are part of a document, which go by their own names.
 */
export function aboutOf(doc: unknown, page: Page, isDocument = true): Subject {
  if (!(doc instanceof Object) || Array.isArray(doc)) return { document: '' };
  const { tab } = page;
  if (!tab || !isDocument) return { document: getDistinctProductName(doc) || staffLabel(doc) };
  const facts = factsOf(tab, doc, page);
  const lines = (tab.lines ?? tab.onDetail?.lines)?.(doc, page) ?? [];
  // Lists of the user's own documents leave their owner out. An approver opens these documents, too.
  const owners = namesOf((tab.owner ?? tab.onDetail?.owner)?.(doc));
  const parts = [numberOf(tab, doc, page), ...owners, ...othersIn(facts, owners), orderOf(lines)];
  const names = [...new Set(parts)].filter(isSaid);
  const document = getFormatShowName([...names, matterOf(facts, tab.sum?.(doc, page))]);
  return { document, goods: getFormatShowName(goodsOf(lines, page, names)) };
}

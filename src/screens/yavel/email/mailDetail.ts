import { type MailDetail, yavelEmail } from '@/api/yavelEmail';
import type { Person } from '@/api/yavelFriend';
import { unit } from '@/core/unit';

/** The details of a mail. Fields that the server sets to null are left out. */
export const queryMailDetail = async (id: string, mailboxType = ''): Promise<MailDetail> =>
  Object.fromEntries(Object.entries((await yavelEmail.queryMailDetail({ id, mailboxType })) ?? {}).filter(([, value]) => value !== null));

export const splitNumbers = (numbers = ''): string[] => numbers.split(',').filter(Boolean);

/** The receivers of a mail. The server joins their names in different ways. If they can't be separated, the first one gets all. */
export function receiversOf({ reveUserMailNos, receiveUserName = '' }: MailDetail): Person[] {
  const numbers = splitNumbers(reveUserMailNos);
  const names = receiveUserName.split(/[、,，;；]/);
  const all = names.length === numbers.length ? names : [receiveUserName];
  return numbers.map((mailNo, index) => ({ mailNo, nikeName: all[index] ?? '' }));
}

const escaped: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escapeHtml = (text = ''): string => text.replace(/[&<>"]/g, (character) => escaped[character]!);

/** The quote of a mail in its answer. Typed text is escaped, so that it stays text. */
export function quoteMail({ sendUserName, receiveUserName, dateTime, mailTheme, mailContent, replyMail = '' }: MailDetail): string {
  const head = [
    ['发件人', sendUserName],
    ['收件人', receiveUserName],
    ['时间', unit.formatDate(dateTime, 'YYYY-MM-DD HH:mm')],
    ['主题', mailTheme],
  ].map(([label, text]) => `<p>${label}：${escapeHtml(text)}</p>`);
  const body = escapeHtml(mailContent).replaceAll('\n', '<br>');
  return `<div>${head.join('')}</div><p>${body}</p>${replyMail}`;
}

import { type MailDetail, yavelEmail } from '@/api/yavelEmail';
import type { Person } from '@/api/yavelFriend';
import { unit } from '@/core/unit';

/** What the server sets to null is as good as left out. */
export const queryMailDetail = async (id: string, mailboxType = ''): Promise<MailDetail> =>
  Object.fromEntries(Object.entries((await yavelEmail.queryMailDetail({ id, mailboxType })) ?? {}).filter(([, value]) => value !== null));

export const splitNumbers = (numbers = ''): string[] => numbers.split(',').filter(Boolean);

/** The server joins the names in ways of its own. Where they cannot be told apart, all stand with the first receiver. */
export function receiversOf({ reveUserMailNos, receiveUserName = '' }: MailDetail): Person[] {
  const numbers = splitNumbers(reveUserMailNos);
  const names = receiveUserName.split(/[、,，;；]/);
  const all = names.length === numbers.length ? names : [receiveUserName];
  return numbers.map((mailNo, index) => ({ mailNo, nikeName: all[index] ?? '' }));
}

const escaped: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };
const escapeHtml = (text = ''): string => text.replace(/[&<>"]/g, (character) => escaped[character]!);

/** A mail as the answer to it quotes it. What people typed stays text. */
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

/*
 * Keeps mails in memory as rows, one for each owner and box. Sending and saving build the common
 * content with `contentOf`, then store rows with `put`, which adds the id, date and unread state.
 * Lists and details look only at rows of the calling user, so reading or deleting a mail never
 * touches another person's copy. New rows go to the front of `mails`, and the lists keep that
 * order.
 */
import type { Annex, OutgoingMail } from '@/api/yavelEmail';
import { type Handlers, refuse } from '../handlers/handler';
import { page } from '../handlers/page';
import { asUser } from './answers';
import { dateText } from './messages';
import { type ChatUser, findUser } from './state';

/**
 * Clients send these numbers as `mailboxType` when they delete, so they are part of the protocol.
 */
const boxes = { drafts: 1, inbox: 2, sent: 3, deleted: 4 };

/** A mail in one of its owner's boxes. The sender and each receiver have a row of their own. */
interface Mail {
  id: string;
  /**
   * Shared by the rows of one sending, whereas `id` belongs to a single row.
   */
  mailId: string;
  owner: string;
  box: number;
  sender: string;
  receivers: string[];
  dateTime: string;
  /**
   * "0" when stored, "5" once the owner has marked it as read.
   */
  mailState: '0' | '5';
  mailTheme: string;
  mailContent: string;
  replyMail: string;
  chatMailAnnexList: Annex[];
}

let mails: Mail[] = [];
let lastId = 0;

const nameOf = (id: string): string => findUser(id)?.nikeName ?? id;
const namesOf = (ids: string[]): string => ids.map(nameOf).join('、');

function put(mail: Omit<Mail, 'id' | 'dateTime' | 'mailState'>): void {
  mails.unshift({ ...mail, id: String(++lastId), dateTime: dateText(), mailState: '0' });
}

function contentOf(me: ChatUser, outgoing: OutgoingMail) {
  const { reveMailNos: receivers, mailTheme = '', mailContent = '', replyMailContent = '', mailAnnexList = [] } = outgoing;
  const mail = { sender: me.chatUserId, receivers, mailTheme, mailContent, replyMail: replyMailContent, chatMailAnnexList: mailAnnexList };
  // Looks ahead to the id of the next row without using it up, so `put` must follow before other
  // content is built. If the last id is 7, a mail to two people gets "M8" and the rows 8, 9 and
  // 10.
  return { ...mail, mailId: `M${lastId + 1}` };
}

/**
 * A mail that never was a draft has no `sendId`; "undefined" matches no row, so nothing is
 * dropped.
 */
const dropDraft = (me: ChatUser, id: unknown): void =>
  void (mails = mails.filter((mail) => !(mail.owner === me.chatUserId && mail.box === boxes.drafts && mail.id === String(id))));

export function sendMail(me: ChatUser, outgoing: OutgoingMail): void {
  const mail = contentOf(me, outgoing);
  // Receivers are checked before anything changes, so a refused mail leaves its draft in place.
  const unknown = mail.receivers.find((receiver) => !findUser(receiver));
  if (!mail.receivers.length || unknown) throw `收件人${unknown ?? ''}不存在`;
  dropDraft(me, outgoing.sendId);
  put({ ...mail, owner: me.chatUserId, box: boxes.sent });
  // Runs once per listed receiver. Somebody who writes to themselves gets a row in the inbox
  // beside the one in the sent box.
  mail.receivers.forEach((owner) => put({ ...mail, owner, box: boxes.inbox }));
}

const list = (box: number) =>
  asUser((me, body: object) => {
    // Filtering comes before paging, so `total` counts this box alone.
    const own = mails.filter((mail) => mail.owner === me.chatUserId && mail.box === box);
    const { records, total } = page(own, body);
    const data = records.map(({ id, mailId, sender, receivers, dateTime, mailState, mailTheme, mailContent, chatMailAnnexList }) => ({
      id,
      mailId,
      headPortrait: findUser(sender)?.headPortrait,
      userName: box === boxes.inbox ? nameOf(sender) : namesOf(receivers),
      dateTime,
      mailState,
      fileFlag: chatMailAnnexList.length > 0,
      mailTheme,
      summary: mailContent.slice(0, 50),
    }));
    return { data, total };
  });

function detail(me: ChatUser, { id }: { id: string }) {
  // Another owner's row is reported as missing, just like an id that doesn't exist.
  const mail = mails.find((candidate) => candidate.owner === me.chatUserId && candidate.id === id) ?? refuse('邮件不存在');
  const { sender, receivers, owner: _owner, box: _box, ...rest } = mail;
  return {
    ...rest,
    headPortrait: findUser(sender)?.headPortrait,
    reveUserMailNos: receivers.join(','),
    receiveUserName: namesOf(receivers),
    sendUserMailNo: sender,
    sendUserName: nameOf(sender),
  };
}

/** Deletes mails. The client names drafts by `mailId`. Mails in the box of deleted ones are removed for good. */
function remove(me: ChatUser, { idList: ids, mailboxType: box }: { idList: string[]; mailboxType: number }): void {
  // The row must still be in the box that the client names, so a repeated request can't move on to
  // the final deletion by itself.
  const isMeant = ({ owner, box: own, id, mailId }: Mail): boolean =>
    owner === me.chatUserId && own === box && ids.includes(box === boxes.drafts ? mailId : id);
  if (box === boxes.deleted) mails = mails.filter((mail) => !isMeant(mail));
  else mails.filter(isMeant).forEach((mail) => (mail.box = boxes.deleted));
}

export const yavelEmail = {
  queryReceiveMailList: list(boxes.inbox),
  querySendMailList: list(boxes.sent),
  queryDraftMailList: list(boxes.drafts),
  queryDeleteMailList: list(boxes.deleted),
  queryMailDetail: asUser(detail),
  sendMail: asUser(sendMail),
  saveMail: asUser((me, outgoing) => {
    // Saving again replaces the draft by a new row with a new `id` and `mailId`. Unlike `remove`,
    // this looks for the row's `id`.
    dropDraft(me, outgoing.sendId);
    put({ ...contentOf(me, outgoing), owner: me.chatUserId, box: boxes.drafts });
  }),
  markMailRead: asUser((me, read) => {
    mails.filter(({ owner, id }) => owner === me.chatUserId && read.includes(id)).forEach((mail) => (mail.mailState = '5'));
  }),
  deleteMail: asUser(remove),
} satisfies Handlers['yavelEmail'];

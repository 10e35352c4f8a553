import { byPage, change, group, json } from './endpoint';

export interface Mail {
  id: string;
  /** A second id, by which drafts are deleted. */
  mailId?: string;
  headPortrait?: string;
  userName?: string;
  dateTime?: string | number;
  /** "5" if the mail was read. */
  mailState?: string;
  fileFlag?: boolean;
  mailTheme?: string;
  summary?: string;
}

export interface Annex {
  annexName?: string;
  annexType?: string;
  linkAddress?: string;
}

export interface MailDetail {
  mailTheme?: string;
  headPortrait?: string;
  /** The receivers' mail numbers, separated by commas. */
  reveUserMailNos?: string;
  receiveUserName?: string;
  sendUserMailNo?: string;
  sendUserName?: string;
  dateTime?: string | number;
  mailContent?: string;
  /** The earlier mail that is answered, as rich text. */
  replyMail?: string;
  chatMailAnnexList?: Annex[];
}

export interface OutgoingMail {
  /** The id of the draft that is sent. */
  sendId?: string;
  mailTheme?: string;
  /** The receivers' mail numbers. */
  reveMailNos: string[];
  mailContent?: string;
  mailAnnexList?: Annex[];
  /** The earlier mail that is answered, as rich text. */
  replyMailContent?: string;
}

interface MailPage {
  data?: Mail[];
  total?: number;
}

export const yavelEmail = group(
  'yavelEmail',
  {
    queryReceiveMailList: byPage<object, MailPage | undefined>(),
    querySendMailList: byPage<object, MailPage | undefined>(),
    queryDraftMailList: byPage<object, MailPage | undefined>(),
    queryDeleteMailList: byPage<object, MailPage | undefined>(),

    queryMailDetail: json<{ id: string; mailboxType: string }, MailDetail | undefined>(),
    sendMail: change<OutgoingMail>(),
    saveMail: change<OutgoingMail>('/chat/mail/saveMailDraft'),
    markMailRead: json<string[], void>(),
    deleteMail: change<{ idList: string[]; mailboxType: number }>(),
  },
  '/chat/mail/',
);

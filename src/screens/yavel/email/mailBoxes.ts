import { type Mail, yavelEmail } from '@/api/yavelEmail';
import { ListLoader } from '@/components/list/ListLoader';
import { tellUnread } from '@/core/overlay/unread';
import { pagedAs } from '@/api/endpoint';

export interface MailBox {
  name: string;
  mailboxType: number;
  icon: string;
  list: typeof yavelEmail.queryReceiveMailList;
}

export const inbox: MailBox = { name: '收件箱', mailboxType: 2, icon: 'email-inbox', list: yavelEmail.queryReceiveMailList };
export const drafts: MailBox = { name: '草稿箱', mailboxType: 1, icon: 'email-drafts', list: yavelEmail.queryDraftMailList };
const deleted: MailBox = { name: '已删除', mailboxType: 4, icon: 'email-del', list: yavelEmail.queryDeleteMailList };

export const mailBoxes = [
  inbox,
  { name: '已发送', mailboxType: 3, icon: 'email-sent', list: yavelEmail.querySendMailList },
  drafts,
  deleted,
];

export const findBox = (name: unknown): MailBox => mailBoxes.find((box) => box.name === name) ?? inbox;

/** The state of a mail that was read. */
export const readState = '5';

/** Whether a mail is unread. Only mails in the inbox can be unread. */
export const isUnread = (box: MailBox, { mailState }: Mail): boolean => box === inbox && mailState !== readState;

/** Whether the mails of a box can be marked as read. */
export const canBeMarked = (box: MailBox): boolean => box !== drafts && box !== deleted;

/** The id by which the server deletes a mail. */
export const deletionId = (box: MailBox, { id, mailId = '' }: Mail): string => (box === drafts ? mailId : id);

const pageSize = 20;

export const mailList = (box: MailBox, onChange: () => void): ListLoader<Mail> =>
  new ListLoader<Mail>(
    {
      pageSize,
      load: pagedAs(box.list, async (params) => {
        const { data = [], total = 0 } = (await box.list(params)) ?? {};
        return { itemList: data, totalNumber: total, totalPage: Math.ceil(total / pageSize) };
      }),
      onError: tellUnread,
    },
    onChange,
  );

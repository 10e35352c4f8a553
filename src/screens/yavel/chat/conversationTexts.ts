import { groupTypes } from '@/chat/chatTypes';
import { parseRecord, showBaseMsg, showSystemMsg, withMention } from '@/chat/previews';
import type { ChatListRow, ChatTemplateRow, Template } from '@/chat/records';
import { unit } from '@/core/unit';
import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { YavelUser } from '@/core/store/records';

export interface NoticeDescriptor {
  icon: string;
  name: string;
  content: string;
  bgColor: string;
}

type Row = Pick<ChatListRow, 'chat_type' | 'chat_last_msg' | 'chat_last_msg_type' | 'chat_num' | 'chat_reminders' | 'template'>;

const businessNotice = { icon: 'business-notice', name: '业务通知', bgColor: '#00bdab' };

const valuesOf = ({ body }: Template, key: string): string[] =>
  (Array.isArray(body) ? body : []).filter((entry) => entry.key === key).map(({ value = '' }) => value);

/** The text of a notice in one line, depending on its chat type. */
function noticeContent(type: number, template: Template): string {
  const { title = '', menuName = '', mainContent = '', body = [] } = template;
  switch (type) {
    case 4:
      return body.map(({ key, value = '' }) => (key ? `${key}：${value}` : value)).join(' ');
    case 9:
      return title + menuName;
    case 10:
      return valuesOf(template, '会议内容')[0] ?? '';
    case 12:
      return mainContent || title + menuName;
    case 13:
      return title;
    default:
      return mainContent;
  }
}

/** A notice as it stands in the list of conversations. Undefined for a chat between people. */
export function getNoticeMsg({ chat_type: type, chat_last_msg, template }: Row): NoticeDescriptor | undefined {
  if (!noticeTypeMaps.chatNoticeMsg.includes(type)) return undefined;
  const content = noticeContent(type, parseRecord<Template>(chat_last_msg || template?.temp_msg) ?? {});
  if (type === 4) return { ...businessNotice, content };
  const category = noticeTypeMaps.templateNoticeMenu.find(({ id }) => id === noticeTypeMaps.chatNoticeTypes[type]);
  return category && { icon: category.icon, name: category.name, bgColor: category.color, content };
}

/** The last message of a conversation in one line. */
export function previewOf(row: Row, reader: YavelUser): string {
  const text = showBaseMsg(row, reader);
  return withMention(row.chat_last_msg_type === 99 ? showSystemMsg(text) : text, row, reader);
}

/** Splits a preview that begins with a mention of the reader. Without a mention, the first part is empty. */
export function splitMention(preview: string): [mention: string, rest: string] {
  const [mention = ''] = /^\[有人\s*@\s*我\]/.exec(preview) ?? [];
  return [mention, preview.slice(mention.length)];
}

export const templateOf = (template?: ChatTemplateRow | null): Template => parseRecord<Template>(template?.temp_msg) ?? {};

/** The products and the subjects of a complaint. */
export const complaintLine = (template: Template): string =>
  [...valuesOf(template, '商品信息: '), ...valuesOf(template, '投诉项目: ')].join('  ');

/** The two lines of a business group, which describe its record instead of the last message. */
export function templateLines(groupType: number, row: Pick<ChatListRow, 'template'>): [string, string] | undefined {
  const template = templateOf(row.template);
  const { billNo = '', title = '', sendDate } = template;
  if (groupType === groupTypes.afterSales) return [title, complaintLine(template)];
  if (groupType !== groupTypes.shipment) return undefined;
  return [`托运单号：${billNo}`, `${title}    ${unit.formatDate(sendDate, 'YYYY.MM.DD HH:mm')}`];
}

export const countText = (count: number): string => (count > 99 ? '99+' : String(count));

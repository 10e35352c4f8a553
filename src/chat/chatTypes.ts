import { noticeTypeMaps } from '@/vocabulary/noticeTypes';
import type { Person } from './records';

export const messageTypes = {
  text: 1,
  image: 2,
  file: 3,
  template: 4,
  location: 5,
  card: 6,
  collection: 7,
  reminder: 8,
  voice: 9,
  system: 99,
} as const;

/** The protocol message of each message type. Locations have none. */
export const msgProtoList: Record<number, string | undefined> = {
  1: 'Text',
  2: 'Image',
  3: 'File',
  4: 'Template',
  6: 'Card',
  7: 'Collection',
  8: 'Reminder',
  9: 'Voice',
};

export const chatTypes = {
  SINGLE: 1,
  GROUP: 2,
  TEMPORARY: 3,
  BUSINESS_NOTICE: 4,
  COMPANY_NOTICE: 5,
  DEPT_NOTICE: 6,
  WORK_NOTICE: 7,
  WARNING_NOTICE: 9,
  MEETING_NOTICE: 10,
  SYSTEM_NOTICE: 11,
  TASK_NOTICE: 12,
  CLOCK_NOTICE: 13,
  BUSINESS_MESSAGE: 14,
  APPROVAL_MESSAGE: 15,
  CC_MESSAGE: 16,
  CUSTOMER_MESSAGE: 17,
} as const;

export const systemTypes = {
  FriendAgree: 1,
  FriendAdd: 2,
  FriendDelete: 3,
  GroupUserAdd: 4,
  GroupUserRemove: 5,
  GroupDelete: 6,
  GroupUpdate: 7,
  RedEnvelopeReceive: 8,
  MessageRecall: 9,
  SystemTaskCollaboration: 10,
} as const;

/** The protocol message of each system message type. */
export const sysMsgProtoList = Object.fromEntries(Object.entries(systemTypes).map(([name, type]) => [type, name])) as Record<
  number,
  keyof typeof systemTypes | undefined
>;

/** What a template is about. Notices have a business type for each chat type, starting with 441. */
export const templateTypes = { APPROVAL: 41, OUT_PLAN: 42, COMPLAIN: 43, RED_ENVELOPE: 44, other: 45 } as const;
const templateNames = ['UNKNOWN2', 'APPROVAL', 'OUT_PLAN', 'COMPLAIN', 'RED_ENVELOPE'];

/** The protocol and the server send template types as names or as numbers. */
export const getTemplateName = (type: string | number = 0): string => templateNames[Number(type)] ?? String(type);

/** Whether a message is about a consignment or a complaint. The group's row in the list keeps the last such message. */
export const keepsTemplate = (busType?: number): boolean => busType === templateTypes.OUT_PLAN || busType === templateTypes.COMPLAIN;

/** The sender of notices. All notices stand in its conversation. */
export const systemUser: Person = { id: '99', name: '系统', avatar: '' };

/** Chat types come as names or as numbers. */
export const getChatType = (type: string | number = 0): number => chatTypes[type as keyof typeof chatTypes] ?? (Number(type) || 0);

export function getChatTempType(templateType?: string | number, chatType?: string | number): number {
  const type = templateTypes[getTemplateName(templateType) as keyof typeof templateTypes];
  return type ?? noticeTypeMaps.chatNoticeTypes[getChatType(chatType)] ?? templateTypes.other;
}

/** Business groups belong to a record: a shipment, a consultation before a sale, a complaint after it. The platform chooses their names. */
export const groupTypes = { shipment: 4, common: 5, consultation: 6, afterSales: 7 } as const;
export const isBusinessGroup = (type: number): boolean => type === 4 || type === 6 || type === 7;

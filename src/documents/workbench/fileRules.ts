import type { WorkFile } from '@/api/records/people/workFiles';
import { getFileType } from '@/core/fileKinds';
import { timestamp } from '@/core/unit/dates';

/** A text as it stands in the editor. */
export interface Writing {
  name: string;
  content: string;
}

/** Refuses a text that cannot be kept. */
export function checkWriting({ name, content }: Writing): void {
  if (!name) throw '标题不能为空';
  if (name.length > 30) throw '标题不能大于30个字';
  if (!content.trim()) throw '内容不能为空';
  if (content.length > 10_000) throw '内容不能大于10000个字';
}

export function checkFileName(title: string, name: string): void {
  if (!name) throw `${title}不能为空`;
  if (name.length > 20) throw `${title}不能大于20个字`;
}

/** A name that only begins with a dot has no extension. */
export function withoutExtension(name: string): string {
  const end = name.lastIndexOf('.');
  return end > 0 ? name.slice(0, end) : name;
}

/** A title may hold points of its own: 会议纪要12.25. */
export const titleOf = (typed: string): string => (getFileType(typed) === 'unkown' ? typed : withoutExtension(typed));

export const isWritten = ({ fileType, editOrNot }: WorkFile): boolean => fileType === 'EDIT' || editOrNot === 'CAN';

const day = 24 * 3600 * 1000;
const numerals = '今一二三四五六七';

/** Asks before a file goes, and says until when it could still go later. Throws the reason why it cannot go any more. */
export function deletionText({ whetherOrNot, createDate }: WorkFile, now = Date.now()): string {
  if (whetherOrNot !== 'CAN') throw '文件已超过7天，不能删除';
  // The server alone decides: it may allow more than this.
  const left = numerals[Math.floor((timestamp(createDate, true) + 8 * day - now) / day)];
  return ['您确认要删除吗?', ...(left ? [`${left}天之后将无法删除`] : [])].join('\n');
}

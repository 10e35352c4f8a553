import type { OtherMatter, OtherMatterEntry, TemplateState } from '@/api/records/administration/otherMatters';
import { staffChoice, staffField } from '@/components/business/staffFields';
import { textChoice, textOf } from '@/components/form/entries';
import type { Chosen, FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import type { Page } from '@/documents/operation';

interface Approver {
  staffId: string;
  staffName: string;
  staffNo?: string;
}

export interface OtherMatterForm {
  approvalUser: Chosen<Approver>;
  enableTemplate: Chosen<{ value: TemplateState }>;
  title: Choice;
  content: Choice;
  image?: UploadEntry[];
}

const templateStates: Chosen<{ value: TemplateState }>[] = [
  { label: '启用', value: 'TAKE_EFFECT' },
  { label: '停用', value: 'LOSE_EFFICACY' },
];

export const otherMatterFields = (): FormField<OtherMatterForm>[] => [
  staffField('审批人', 'approvalUser'),
  { type: 'input', title: '标题', name: 'title', required: true, attr: { maxLen: 50 } },
  { type: 'input', title: '内容', name: 'content', required: true, attr: { numberOfLines: 6, maxLen: 500 } },
  { type: 'picker', title: '页面模板', name: 'enableTemplate', required: true, attr: { items: templateStates } },
  { type: 'upload', title: '图片', name: 'image', attr: { fileType: 'image', num: 9 } },
];

export function otherMatterEntry(values: OtherMatterForm, page: Page): OtherMatterEntry {
  const { approvalUser, enableTemplate, title, content, image } = values;
  return {
    approvalUser: approvalUser.staffName ?? '',
    approvalUserId: approvalUser.value,
    approvalUserNo: approvalUser.staffNo,
    title: textOf(title),
    content: textOf(content),
    enableTemplate: enableTemplate.value,
    moduleState: 'admin_center',
    imageUrl: JSON.stringify(filePaths(image).filter((path) => path.trim())),
    pageId: page.pageId,
  };
}

/** The paths of the request's pictures. Empty if the text is no list. */
export function picturesOf({ imageUrl }: Pick<OtherMatter, 'imageUrl'>): string[] {
  try {
    const pictures: unknown = JSON.parse(imageUrl || '[]');
    return Array.isArray(pictures) ? filePaths(pictures as UploadEntry[]) : [];
  } catch {
    return [];
  }
}

export function givenMatter(matter: OtherMatter): Partial<Record<keyof OtherMatterForm, unknown>> {
  const { approvalUser: staffName, approvalUserNo: staffNo, approvalUserId: staffId, enableTemplate } = matter;
  return {
    approvalUser: staffId ? staffChoice({ staffName, staffNo, staffId }) : undefined,
    enableTemplate: templateStates.find(({ value }) => value === enableTemplate) ?? templateStates[1],
    title: textChoice(matter.title ?? ''),
    content: textChoice(matter.content ?? ''),
    image: picturesOf(matter),
  };
}

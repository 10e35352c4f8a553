import { extensionOf } from '@/core/fileKinds';
import { unit } from '@/core/unit';
import type { LocalFile } from '@/platform/pickFile';
import { acceptedAttachments } from '../viewer/attachments';
import type { Choice } from '../picker/choice';
import type { FieldSettings, FormField, UploadEntry } from './formField';

export type UploadValues = { file?: UploadEntry[]; orderAccessoryName?: Choice };

function beforeRead({ name }: LocalFile): boolean {
  const extension = extensionOf(name);
  const isAccepted = acceptedAttachments.includes(extension);
  if (!isAccepted) unit.Toast.show(`app端暂不支持${extension}文件上传,请去pc端操作`);
  return isAccepted;
}

/** Settings of a row for one file, of any type that a phone can attach. */
export const documentUpload: FieldSettings = { fileType: 'all', num: 1, placeholder: '请选择', beforeRead };

export const fileFields: FormField<UploadValues>[] = [
  { type: 'upload', title: '上传附件', name: 'file', required: true, attr: documentUpload },
];

export const uploadFields: FormField<UploadValues>[] = [
  { type: 'input', title: '附件名称', name: 'orderAccessoryName', required: true, attr: { maxLen: 20 } },
  ...fileFields,
];

import type { PromoVideo } from '@/api/records/afterSale/promoVideos';
import { textOf } from '@/components/form/entries';
import type { FormField, UploadEntry } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { filePaths } from '@/components/form/uploads';
import { extensionOf } from '@/core/fileKinds';
import { unit } from '@/core/unit';

export const videoTypes = [
  { label: '公司介绍', value: 'COMPANY_PROFILE' },
  { label: '企业文化', value: 'CORPORATE_CULTURE' },
  { label: '产品介绍', value: 'PRODUCT_INTRODUCTION' },
  { label: '使用技巧', value: 'USE_SKILLS' },
] as const;

export const videoForms = [
  { label: '横屏', value: 'HORIZONTAL_SCREEN' },
  { label: '竖屏', value: 'VERTICAL_SCREEN' },
] as const;

interface VideoForm {
  videoType?: Choice;
  videoForm?: Choice;
  introduction?: Choice;
  images?: UploadEntry[];
  media?: UploadEntry[];
}

/** Why a chosen file cannot be uploaded as a video. */
export function videoFault({ name, size }: { name: string; size: number }): string | undefined {
  if (extensionOf(name) !== 'mp4') return '仅支持MP4视屏上传';
  return size / 1024 / 1024 < 100 ? undefined : '视频大小过大,仅支持100M以内';
}

function beforeRead(file: { name: string; size: number }): boolean {
  const fault = videoFault(file);
  if (fault) unit.Toast.show(fault);
  return !fault;
}

export const videoFields: FormField<VideoForm>[] = [
  { type: 'picker', title: '类型', name: 'videoType', required: true, attr: { items: [...videoTypes] } },
  { type: 'picker', title: '视频格式', name: 'videoForm', required: true, attr: { items: [...videoForms] } },
  { type: 'input', title: '简介', name: 'introduction', required: true, attr: { numberOfLines: 3, maxLen: 30 } },
  { type: 'upload', title: '上传封面', name: 'images', required: true, attr: { fileType: 'image', num: 1 } },
  { type: 'upload', title: '上传视频', name: 'media', required: true, attr: { fileType: 'all', onlyFiles: true, num: 1, beforeRead } },
];

export const videoBody = ({ videoType, videoForm, introduction, images, media }: VideoForm): PromoVideo => ({
  videoType: videoType?.value,
  videoForm: videoForm?.value,
  introduction: textOf(introduction),
  images: filePaths(images)[0],
  media: filePaths(media)[0],
});

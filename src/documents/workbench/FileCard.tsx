import React from 'react';
import { call } from '@/api/endpoint';
import type { WorkFile } from '@/api/records/people/workFiles';
import type { Staff } from '@/api/records/people/staff';
import { vodidiControl } from '@/api/vodidiControl';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { pictures } from '@/components/pictures';
import { showFile } from '@/components/viewer/showFile';
import { unit } from '@/core/unit';
import { type CardProps, operationsOf } from '../kind';
import { buttonsOf } from '../run';
import { isWritten } from './fileRules';
import { ItemCard } from './ItemCard';

/** Files of other people come with their makers. */
export type ListedFile = WorkFile & { staff?: Staff };

/** A file in a list. A press reads it: what was written on a page of its own, what was uploaded in the viewer for its kind. */
export function FileCard({ doc, tab, page, onOpen }: CardProps<ListedFile>): React.ReactNode {
  const [read, setRead] = React.useState<WorkFile>();
  const { fileId, fileName, coverPath, filePath, fileStatus, createDate, readOrNot, staff } = doc;
  const icon = isWritten(doc) ? pictures.documentCover : fileTypeIcons.getFileIcon(filePath);
  const open = (): void => {
    setRead(doc);
    page.read(call(vodidiControl.saveFileReadLog, { fileId })).catch(() => undefined);
    if (isWritten(doc)) onOpen(doc);
    else showFile(filePath);
  };
  return (
    <ItemCard
      picture={coverPath ? { uri: coverPath } : icon}
      name={fileName || '-'}
      mark={readOrNot === 'UNREAD' && read !== doc ? '未读' : undefined}
      text={[
        isWritten(doc) ? '新增' : '上传',
        staff ? staff.staffName : fileStatus && (fileStatus === 'FULLY_OPEN' ? '公开' : '私享'),
        unit.formatDate(createDate),
      ]
        .filter(Boolean)
        .join(' · ')}
      buttons={buttonsOf(operationsOf(tab, doc), doc, page)}
      onPress={open}
    />
  );
}

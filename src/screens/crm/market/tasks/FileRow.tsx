import React from 'react';
import { StyleSheet } from 'react-native';
import type { TaskFile } from '@/api/records/crm/tasks';
import { TextTips } from '@/components/base/TextTips';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { role } from '@/components/theme';
import { isPicture } from '@/components/viewer/attachments';
import { showFile } from '@/components/viewer/showFile';
import { unit } from '@/core/unit';
import type { CardProps } from '@/documents/kind';
import { ItemCard } from '@/documents/workbench/ItemCard';

/** A size in megabytes. A small file is shown as 0.01, not as 0. */
export const sizeText = (bytes: number): string =>
  `${unit.currency(Math.max(0.01, unit.math.divide(bytes, 1024 * 1024)), { prefix: '', fixed: 2 })}MB`;

/** A document of an activity. A press on it opens it, if it was uploaded. A press on its description shows the whole text. */
export const FileRow = ({ doc }: CardProps<TaskFile>): React.ReactNode => {
  const { fileName, filePath, fileUrl, fileSize, blurb, createDate, staffName } = doc;
  // The server may have converted a document into a picture.
  const pictured = isPicture(fileUrl) ? fileUrl : filePath;
  return (
    <ItemCard
      picture={fileTypeIcons.getFileIcon(pictured)}
      ground={fileTypeIcons.getFileGround(filePath)}
      name={fileName || '-'}
      text={[unit.formatDate(createDate), fileSize && sizeText(fileSize), staffName].filter(Boolean).join(' ')}
      buttons={[]}
      onPress={filePath ? () => showFile(filePath, fileTypeIcons.getFileSuffix(filePath) ? filePath : fileUrl) : undefined}
    >
      {blurb ? (
        <TextTips
          value={blurb}
          numberOfLines={4}
          textStyle={styles.blurb}
          style={styles.more}
          placement="bottom-start"
          offset={50}
          tipsWidth={200}
        />
      ) : null}
    </ItemCard>
  );
};

/** A document of an activity, without its description. */
export const NamedFileRow = ({ doc, ...props }: CardProps<TaskFile>): React.ReactNode => (
  <FileRow {...props} doc={{ ...doc, blurb: undefined }} />
);

const styles = StyleSheet.create({
  more: { paddingHorizontal: 12, paddingBottom: 12 },
  blurb: { fontSize: 14, lineHeight: 20, color: role.ink },
});

import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { KtImage } from '../base/KtImage';
import { Touch } from '../base/Touch';
import type { UploadEntry } from '../form/formField';
import { filePaths } from '../form/uploads';
import { waitFor } from '../overlay/waitFor';
import { role } from '../theme';
import { unit } from '@/core/unit';
import { getFileType, isPicture, PreviewOrDownloadFile } from './attachments';

interface Props {
  files: UploadEntry[];
  name?: string;
}

/** An attachment: its name, and a picture of it. Both open the file. */
export function AccessoryPreview({ files, name }: Props): React.ReactNode {
  const [path] = filePaths(files);
  if (!path) return <Text style={styles.add}>添加</Text>;
  const address = unit.getUploadUrl(path);
  const open = (): void => void waitFor('正在加载中...', () => PreviewOrDownloadFile(address));
  return (
    <Touch accessibilityRole="imagebutton" accessibilityLabel={`查看附件 ${name ?? ''}`} onPress={open} style={styles.row}>
      <Text numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <KtImage source={isPicture(path) ? { uri: address } : getFileType(path)} style={styles.picture} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 14, color: role.ink },
  picture: { width: 36, height: 36, borderRadius: 4 },
  add: { fontSize: 14, color: role.action },
});

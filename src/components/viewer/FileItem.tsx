import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { KtImage, type KtImageProps } from '../base/KtImage';
import { Touch } from '../base/Touch';
import { fileTypeIcons } from '../fileTypeIcons';
import { role } from '../theme';
import { showFile } from './showFile';

interface Props {
  name?: string;
  /** Stored path of the file. */
  path?: string;
  picture?: KtImageProps['source'];
  /** Opens the item, if it is not a stored file. */
  onPress?: () => void;
}

/** A file that a press opens. */
export const FileItem = ({
  name,
  path,
  picture = fileTypeIcons.getFileIcon(path),
  onPress = () => showFile(path),
}: Props): React.ReactNode => (
  <Touch accessibilityRole="button" accessibilityLabel={`打开${name ?? '文件'}`} onPress={onPress} style={styles.item}>
    <KtImage source={picture} style={styles.picture} />
    <Text style={styles.name}>{name || '未命名文件'}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 12, paddingVertical: 4 },
  picture: { width: 32, height: 32 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: role.action },
});

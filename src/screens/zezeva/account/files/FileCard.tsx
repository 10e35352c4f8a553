import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { KtImage, type PictureSource } from '@/components/base/KtImage';
import { TextTips } from '@/components/base/TextTips';
import { role } from '@/components/theme';
import type { Page } from '@/documents/operation';
import { FilePreview } from '@/screens/vodidi/purchasing/files/FilePreview';

/** The content of a file's row. */
export interface FileRow {
  picture: PictureSource;
  /** The colour behind the picture, which then stands smaller. */
  ground?: string;
  name?: string;
  /** The texts below the name. A `long` text stands on one line, and a press shows all of it. */
  lines: (string | { long: string })[];
  /** The path of the file: see `FilePreview`. */
  path: React.ComponentProps<typeof FilePreview>['path'];
}

export const FileCard = ({ picture, ground, name, lines, path, page }: FileRow & { page: Page }): React.ReactNode => (
  <View style={styles.card}>
    <View style={[styles.tile, ground && { padding: 6, backgroundColor: ground }]}>
      <KtImage source={picture} contentFit="contain" style={styles.picture} />
    </View>
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      {lines.map((line, index) =>
        typeof line === 'string' ? (
          <Text key={index} numberOfLines={1} style={styles.line}>
            {line}
          </Text>
        ) : (
          <TextTips key={index} value={line.long} numberOfLines={1} tipsColor={role.notice} textStyle={styles.link} />
        ),
      )}
    </View>
    <FilePreview name={name} page={page} path={path} missing="该格式文件暂不支持预览内容" />
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 8,
    marginTop: 8,
    paddingVertical: 12,
    paddingLeft: 12,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
  tile: { width: 44, height: 44, borderRadius: 6 },
  picture: { flex: 1 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  line: { fontSize: 14, lineHeight: 20, color: role.quiet },
  link: { color: role.action },
});

/*
 * Makes the fact that shows a survey's document as a tinted file icon, which opens the file when
 * pressed. Without a path the fact keeps its label and has an empty value.
 */
import React from 'react';
import { StyleSheet } from 'react-native';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';
import { fileTypeIcons } from '@/components/fileTypeIcons';
import { showFile } from '@/components/viewer/showFile';
import type { Fact } from '@/documents/kind';

/** The colours behind the icons, by file type. */
const tints: Record<string, string> = {
  ppt: '#fff1e2',
  pptx: '#fff1e2',
  pdf: '#ffe8e8',
  xlsx: '#ddf6ec',
  xls: '#ddf6ec',
  doc: '#dbe8ff',
  docx: '#dbe8ff',
};

/** The document of a survey. A press opens it. */
export function documentFact(path?: string): Fact {
  const label = '调研文档';
  if (!path) return [label, ''];
  // The suffix picks the tint. A type not listed in `tints` gives undefined, so its icon is drawn
  // without a background colour.
  const backgroundColor = tints[fileTypeIcons.getFileSuffix(path)];
  return {
    label,
    // Drawn as an element instead of text, so the button carries its own accessibility label.
    render: () => (
      <Touch
        accessibilityRole="button"
        accessibilityLabel="查看调研文档"
        onPress={() => showFile(path)}
        style={[styles.ground, { backgroundColor }]}
      >
        <KtImage source={fileTypeIcons.getFileIcon(path)} style={styles.picture} />
      </Touch>
    ),
  };
}

const styles = StyleSheet.create({ ground: { padding: 8, borderRadius: 6 }, picture: { width: 28, height: 28 } });

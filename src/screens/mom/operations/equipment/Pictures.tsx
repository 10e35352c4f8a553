import React from 'react';
import { StyleSheet, View } from 'react-native';
import { UploadPicker } from '@/components/form/UploadPicker';
import { extensionOf } from '@/core/fileKinds';
import { storedPaths } from './fields';

interface Pictured {
  /** Stored paths. */
  pictureUrlList?: (string | null)[] | null;
}

/** The pictures among the stored files. Empty if there are more than three files. */
export const shownPictures = (paths: Pictured['pictureUrlList']): string[] => {
  const stored = storedPaths(paths);
  return stored.length > 3 ? [] : stored.filter((path) => ['png', 'jpg', 'jpeg'].includes(extensionOf(path)));
};

/** The pictures of a document, on its card. */
export function Pictures({ doc }: { doc: Pictured }): React.ReactNode {
  const pictures = shownPictures(doc.pictureUrlList);
  return (
    pictures.length > 0 && (
      <View style={styles.pictures}>
        <UploadPicker disabled list={pictures} />
      </View>
    )
  );
}

const styles = StyleSheet.create({ pictures: { paddingHorizontal: 12, paddingBottom: 12 } });

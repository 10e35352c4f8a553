import React from 'react';
import { StyleSheet } from 'react-native';
import { Touch, type TouchProps } from '../base/Touch';
import { yavelColor } from '../theme';
import { ImageZoomViewer } from '../viewer/ImageZoomViewer';
import { RefererImage } from './RefererImage';

/** `onLongPress` opens the message's menu. */
interface Props extends Pick<TouchProps, 'onLongPress' | 'delayLongPress'> {
  msg?: { message?: { content?: string }; user?: { self?: boolean } };
  /** Gets the text of a code that the viewer reads in the picture. */
  onReadQrcode?: (text: string) => void;
}

/** The address of a picture's thumbnail, which the storage makes. */
export const thumbnail = (address: string): string => address && `${address}?x-oss-process=image/resize,w_300`;

/** A sent picture, small; a press shows it whole. */
export function ChatImageBubble({ msg = {}, onReadQrcode, ...held }: Props): React.ReactNode {
  const url = msg.message?.content ?? '';
  return (
    <Touch
      {...held}
      accessibilityRole="imagebutton"
      accessibilityLabel="图片"
      onPress={() => url && ImageZoomViewer.show(url, { saveToLocalByLongPress: true, onReadQrcode })}
      style={msg.user?.self && styles.self}
    >
      <RefererImage source={{ uri: thumbnail(url) }} resizeMode="cover" style={styles.picture} />
    </Touch>
  );
}

const styles = StyleSheet.create({
  self: { alignSelf: 'flex-end' },
  picture: { width: 140, height: 140, borderRadius: 8, backgroundColor: yavelColor.gray2 },
});

import React from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { KtImage } from '@/components/base/KtImage';

interface Props {
  image?: string;
  fileName?: string;
  sendPress?: (picture: { address: string; fileName?: string }) => void;
}

export const isPicture = (name: string): boolean => /\.(jpe?g|png|gif|webp)$/i.test(name);

/** An attached picture. */
export const MailImageTile = ({ image = '', fileName, sendPress }: Props): React.ReactNode => (
  <Pressable accessibilityRole="imagebutton" accessibilityLabel={fileName} onPress={() => sendPress?.({ address: image, fileName })}>
    <KtImage source={{ uri: image }} style={styles.picture} />
  </Pressable>
);

const styles = StyleSheet.create({ picture: { width: 86, height: 60, borderRadius: 3 } });

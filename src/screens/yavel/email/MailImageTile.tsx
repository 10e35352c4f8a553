import React from 'react';
import { StyleSheet } from 'react-native';
import { KtImage } from '@/components/base/KtImage';
import { Touch } from '@/components/base/Touch';

interface Props {
  image?: string;
  fileName?: string;
  sendPress?: (picture: { address: string; fileName?: string }) => void;
}

/** An attached picture. */
export const MailImageTile = ({ image = '', fileName, sendPress }: Props): React.ReactNode => (
  <Touch accessibilityRole="imagebutton" accessibilityLabel={fileName} onPress={() => sendPress?.({ address: image, fileName })}>
    <KtImage source={{ uri: image }} style={styles.picture} />
  </Touch>
);

const styles = StyleSheet.create({ picture: { width: 86, height: 60, borderRadius: 3 } });

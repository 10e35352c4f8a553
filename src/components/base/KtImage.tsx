import { Image, type ImageProps } from 'expo-image';
import React from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { sendsReferer } from '@/platform/sendsReferer';
import { fileTypeIcons } from '../fileTypeIcons';
import { role } from '../theme';
import { Icon } from './Icon';

export type PictureSource = { uri?: string; width?: number } | number;

export interface KtImageProps extends Omit<ImageProps, 'source' | 'style'> {
  /** An address, a stored path, or a packaged picture. */
  source?: PictureSource;
  /** Replaces a picture that is missing or cannot be loaded. */
  empty?: React.ReactNode;
  style?: StyleProp<ImageStyle>;
}

/** Packaged pictures are numbers on phones, and records with their size in a browser. */
const isPackaged = (source: PictureSource | undefined): source is number =>
  typeof source === 'number' || (typeof source === 'object' && source.width !== undefined);

/**
 * A picture, scaled to its place and kept on the device once it was seen. Most have their name beside them: a picture is read aloud only if
 * it has an `accessibilityLabel`.
 */
export class KtImage extends React.Component<KtImageProps, { failed?: string }> {
  override state: { failed?: string } = {};

  private renderEmpty(): React.ReactNode {
    const { empty = <Icon name="no-pictures" style={styles.icon} />, style } = this.props;
    return <View style={[styles.empty, style as StyleProp<ViewStyle>]}>{empty}</View>;
  }

  override render(): React.ReactNode {
    const { source, empty: _empty, style, ...props } = this.props;
    if (isPackaged(source)) return <Image contentFit="cover" accessibilityLabel="" {...props} source={source} style={style} />;
    const uri = unit.getUploadUrl(source?.uri);
    if (!uri || uri === this.state.failed) return this.renderEmpty();
    const headers = sendsReferer ? { ...fileTypeIcons.getImageReferer() } : undefined;
    return (
      <Image
        contentFit="cover"
        accessibilityLabel=""
        transition={120}
        {...props}
        source={{ uri, headers }}
        recyclingKey={uri}
        style={[styles.picture, style]}
        onError={() => this.setState({ failed: uri })}
      />
    );
  }
}

const styles = StyleSheet.create({
  picture: { backgroundColor: role.page },
  empty: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: role.page },
  icon: { fontSize: 22, color: role.edge },
});

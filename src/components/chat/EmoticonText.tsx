/*
 * Draws the pieces of a split message inside one `Text`, so that pictures flow with the words. A
 * picture keeps its code as its label. The index is the key because an emoticon can occur twice.
 */
import React from 'react';
import { Image, StyleSheet, Text, type TextProps } from 'react-native';
import { splitEmoticons } from './emoticonList';

/** A text in which the drawn emoticons are shown. */
export const EmoticonText = ({ children, ...props }: TextProps & { children: string }): React.ReactNode => (
  <Text {...props}>
    {splitEmoticons(children).map((piece, index) =>
      'pic' in piece ? <Image key={index} source={piece.pic} style={styles.picture} accessibilityLabel={piece.text} /> : piece.text,
    )}
  </Text>
);

const styles = StyleSheet.create({ picture: { width: 22, height: 22 } });

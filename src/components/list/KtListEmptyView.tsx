import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { pictures } from '../pictures';
import { role } from '../theme';

interface Props {
  desc?: string;
  showPic?: boolean;
  isSmall?: boolean;
}

export const KtListEmptyView = ({ desc = '暂无数据', showPic = true, isSmall }: Props): React.ReactNode => (
  <View style={[styles.view, isSmall && styles.small]}>
    {showPic && <Image source={pictures.nodata} style={[styles.picture, isSmall && styles.smallPicture]} />}
    <Text style={styles.text}>{desc}</Text>
  </View>
);

const styles = StyleSheet.create({
  view: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  picture: { width: 93, height: 112 },
  small: { padding: 12 },
  smallPicture: { width: 62, height: 75 },
  text: { marginTop: 14, fontSize: 14, color: role.quiet, textAlign: 'center' },
});

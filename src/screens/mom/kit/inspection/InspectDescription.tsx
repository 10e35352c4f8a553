import React from 'react';
import { StyleSheet } from 'react-native';
import { TextTips } from '@/components/base/TextTips';

/** What a reading is of, on one line. A press shows all of it. */
export const InspectDescription = ({ value }: { value: string }): React.ReactNode => (
  <TextTips value={value} numberOfLines={1} placement="top-end" style={styles.caption} />
);

/** As large to hit as anything, it reaches into the free space above its text. */
const styles = StyleSheet.create({ caption: { justifyContent: 'flex-end', paddingBottom: 2, marginTop: -16 } });

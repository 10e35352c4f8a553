import React from 'react';
import { StyleSheet } from 'react-native';
import { TextTips } from '@/components/base/TextTips';

/** The description of a reading, on one line. A press shows all of it. */
export const InspectDescription = ({ value }: { value: string }): React.ReactNode => (
  <TextTips value={value} numberOfLines={1} placement="top-end" style={styles.caption} />
);

/** The area to press has the usual size, and reaches into the free space above the text. */
const styles = StyleSheet.create({ caption: { justifyContent: 'flex-end', paddingBottom: 2, marginTop: -16 } });

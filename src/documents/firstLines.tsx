import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { role } from '@/components/theme';

/** How many lines a card shows of a long document: the next one has to stay in reach. A search may have found it by a later line. */
const most = { usually: 5, found: 15 };

/** The first lines of a document, for its card. All of them stand on its detail: a card that opens none has to show them itself. */
export const firstLines = <Line,>(lines: Line[], isFound: boolean): Line[] => lines.slice(0, isFound ? most.found : most.usually);

/** Says how many lines a card leaves out. A press on the card leads to them. */
export const MoreLines = ({ count }: { count: number }): React.ReactNode =>
  count > 0 && <Text style={styles.more}>还有{count}项，点击查看全部</Text>;

const styles = StyleSheet.create({
  more: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, lineHeight: 20, textAlign: 'center', color: role.action },
});

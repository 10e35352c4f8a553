import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { role } from '@/components/theme';

/** A number with its caption. A missing number is unknown, and shown as "--". */
export type Figure = readonly [caption: string, value: string | number | undefined];

/** Numbers side by side, each above its caption. */
export const Figures = ({ figures, isSmall }: { figures: readonly Figure[]; isSmall?: boolean }): React.ReactNode => (
  <View style={styles.figures}>
    {figures.map(([caption, value]) => (
      <View key={caption} style={styles.figure}>
        <Text style={[styles.number, isSmall && styles.smaller]}>{value ?? '--'}</Text>
        <Text style={styles.caption}>{caption}</Text>
      </View>
    ))}
  </View>
);

interface Props {
  /** The colour of the dot beside the title. */
  dot: string;
  title: string;
  caption: string;
  figures: readonly Figure[];
}

/** A few large numbers about one thing. */
export const StatisticsPanel = ({ dot, title, caption, figures }: Props): React.ReactNode => (
  <View style={styles.panel}>
    <View style={styles.head}>
      <View style={[styles.dot, { backgroundColor: dot }]} />
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.caption}>{caption}</Text>
    </View>
    <Figures figures={figures} />
  </View>
);

/** A title above panels or rows, with a line below it. */
export const TitleRow = ({ title, caption }: { title: string; caption: string }): React.ReactNode => (
  <View style={[styles.head, styles.ruled]}>
    <Text accessibilityRole="header" style={styles.title}>
      {title}
    </Text>
    <Text style={styles.caption}>{caption}</Text>
  </View>
);

const styles = StyleSheet.create({
  panel: { marginBottom: 8, paddingBottom: 12, backgroundColor: role.surface },
  head: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, backgroundColor: role.surface },
  ruled: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  dot: { width: 8, height: 8, borderRadius: 4 },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  figures: { flexDirection: 'row', paddingHorizontal: 8 },
  figure: { flex: 1, alignItems: 'center', paddingHorizontal: 4 },
  number: { fontSize: 18, lineHeight: 26, fontWeight: '600', textAlign: 'center', color: role.ink },
  smaller: { fontSize: 14, lineHeight: 20 },
  caption: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/base/Icon';
import { KtTextList } from '@/components/card/KtTextList';
import { role } from '@/components/theme';

export interface InfoEntry {
  iconName: IconName;
  /** The background of the icon. */
  color: string;
  title?: string;
  rows: { label: string; value?: string }[];
}

interface Props {
  title?: string;
  list?: InfoEntry[];
}

/** The people, places and lines of a record, each with an icon. The facts of an entry are in two columns. */
export const InfoList = ({ title = '其他', list = [] }: Props): React.ReactNode => (
  <KtTextList title={title}>
    {list.map(({ iconName, color, title: heading, rows }) => (
      <View key={iconName} style={styles.entry}>
        <View style={[styles.circle, { backgroundColor: color }]}>
          <Icon name={iconName} style={styles.icon} />
        </View>
        <View style={styles.content}>
          {Boolean(heading) && <Text style={styles.heading}>{heading}</Text>}
          <View style={styles.rows}>
            {rows.map(({ label, value }, index) => (
              <View key={index} style={rows.length > 1 ? styles.half : styles.whole}>
                <Text style={styles.label}>{label}</Text>
                <Text style={styles.value}>{value || '-'}</Text>
              </View>
            ))}
          </View>
        </View>
      </View>
    ))}
  </KtTextList>
);

const styles = StyleSheet.create({
  entry: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  circle: { width: 32, height: 32, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 16, color: role.surface },
  content: { flex: 1, gap: 4 },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  rows: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4 },
  half: { width: '50%', paddingRight: 8 },
  whole: { width: '100%' },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
  value: { fontSize: 14, lineHeight: 20, color: role.ink },
});

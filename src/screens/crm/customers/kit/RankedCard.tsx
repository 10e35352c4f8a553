import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touch } from '@/components/base/Touch';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { PlaceMark } from './PlaceMark';

interface Props {
  place?: number;
  name?: string;
  facts?: Fact[];
  onPress?: () => void;
}

/** A person or a thing in a ranking, with the facts behind its place. */
export function RankedCard({ place, name, facts = [], onPress }: Props): React.ReactNode {
  const Card = onPress ? Touch : View;
  return (
    <Card {...(onPress && { accessibilityRole: 'button', accessibilityLabel: `查看${name ?? ''}`, onPress })} style={styles.card}>
      <View style={styles.head}>
        <PlaceMark place={place} />
        <Text style={styles.name}>{name || '-'}</Text>
      </View>
      <KtTextItemList list={facts.map(toRow)} textStyle={styles.fact} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, padding: 12, borderRadius: 12, backgroundColor: role.surface },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 8 },
  name: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  fact: { fontSize: 14, lineHeight: 20 },
});

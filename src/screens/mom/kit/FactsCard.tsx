import React from 'react';
import { StyleSheet, View } from 'react-native';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';

/** A card with facts, for dialogs. `children` stand at its right. */
export const FactsCard = ({ facts, children }: React.PropsWithChildren<{ facts: Fact[] }>): React.ReactNode => (
  <View style={styles.card}>
    <View style={styles.facts}>
      <KtTextItemList list={facts.map(toRow)} />
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    marginHorizontal: 8,
    marginVertical: 4,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: role.surface,
    overflow: 'hidden',
  },
  facts: { flex: 1, paddingHorizontal: 12 },
});

import React from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { pictures } from '@/components/pictures';
import { role } from '@/components/theme';

const medals = [pictures.gold, pictures.silver, pictures.copper];

/** A place in a ranking: a medal for the first three. */
export function PlaceMark({ place }: { place?: number }): React.ReactNode {
  const medal = place ? medals[place - 1] : undefined;
  if (!medal) return <Text style={styles.number}>{place ?? '--'}</Text>;
  return <Image source={medal} accessibilityLabel={`第${place}名`} style={styles.medal} />;
}

const styles = StyleSheet.create({
  medal: { width: 32, height: 32, resizeMode: 'contain' },
  number: { minWidth: 32, fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink, textAlign: 'center' },
});

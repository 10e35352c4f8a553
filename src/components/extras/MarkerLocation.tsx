import React from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { unit } from '@/core/unit';
import { pictures } from '../pictures';
import { role } from '../theme';

interface Place {
  shortname?: string;
  /** In metres. */
  distance?: number;
  address?: string;
}

interface Props {
  markerItem: { address?: string; children?: Place[] };
}

const kilometres = ({ distance }: Place): string =>
  distance ? ` ${unit.currency(unit.math.divide(distance, 1000), { prefix: '' })}公里` : '';

/** The bubble of a customer on a map. */
export function MarkerLocation({ markerItem }: Props): React.ReactNode {
  const { address, children = [] } = markerItem;
  const places = children.length > 1 ? children : [{ address }];
  return (
    <View style={styles.bubble}>
      {places.map((place: Place, index) => (
        <View key={index} style={index > 0 && styles.next}>
          {Boolean(place.shortname) && (
            <Text style={styles.name}>
              {place.shortname}
              {kilometres(place)}
            </Text>
          )}
          <Text numberOfLines={3} style={styles.address}>
            {place.address}
          </Text>
        </View>
      ))}
      <View style={styles.next}>
        <Image source={pictures.mapNavi} style={styles.picture} accessibilityLabel="导航" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { width: 220, padding: 12, borderRadius: 10, backgroundColor: role.surface },
  next: { marginTop: 8, paddingTop: 8, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line, alignItems: 'flex-start' },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  address: { fontSize: 12, lineHeight: 18, color: role.quiet },
  picture: { width: 24, height: 24, alignSelf: 'center' },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clusterPlaces, type Position } from '@/core/services/geography';
import { MapMarker } from '@/platform/Map';
import { color, role } from '../theme';

interface Props {
  places: Position[];
  /** The zoom that the map's camera has reported last. */
  zoom: number;
  /** How near places must lie to be counted together, in points of the screen. */
  radius?: number;
}

/** Groups of places that lie near each other on the map, each drawn as a number. A single place is not drawn. */
export const MapClusters = ({ places, zoom, radius = 80 }: Props): React.ReactNode =>
  clusterPlaces(places, zoom, radius).map(({ latitude, longitude, places: { length } }) => (
    <MapMarker key={`${latitude},${longitude},${length}`} position={{ latitude, longitude }} accessibilityLabel={`${length}个地点`}>
      <View style={styles.bubble}>
        <Text style={styles.count}>{length}</Text>
      </View>
    </MapMarker>
  ));

const styles = StyleSheet.create({
  bubble: {
    minWidth: 36,
    height: 36,
    paddingHorizontal: 8,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: color.white,
    backgroundColor: role.action,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { fontSize: 14, fontWeight: '600', color: color.white },
});

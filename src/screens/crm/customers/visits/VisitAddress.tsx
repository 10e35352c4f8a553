import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Visit } from '@/api/records/crm/visits';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { AddressMapView } from '@/components/map/AddressMapView';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { addressParts } from '@/core/regions';

/** An address in the form in which the map looks for it. */
export const mapText = (regions: string[], street?: string): string => addressParts(...regions, street).join(' ');

function showMap(address: string): void {
  const layer = Layer.show(() => (
    <View style={styles.shade}>
      <Touch accessibilityLabel="关闭地图" onPress={() => layer.close()} style={StyleSheet.absoluteFill} />
      <View style={styles.panel}>
        <Text style={styles.title}>{address}</Text>
        <AddressMapView keywords={address} style={styles.map} />
      </View>
    </View>
  ));
}

/** The address of a visit. A press shows it on a map. */
export function VisitAddress({ visit: { endLocation, addressDetail } }: { visit: Visit }): React.ReactNode {
  const address = mapText((endLocation ?? '').split(/\s+/), addressDetail);
  return (
    <View style={styles.line}>
      <Text style={styles.text}>{[endLocation, addressDetail].filter(Boolean).join(' ') || '-'}</Text>
      {address !== '' && (
        <Touch accessibilityRole="button" accessibilityLabel="在地图上查看" onPress={() => showMap(address)} style={styles.button}>
          <Icon name="crm-locate" style={styles.icon} />
        </Touch>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flex: 1, flexDirection: 'row' },
  text: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  // The area to press is larger than the icon, which stands beside the first line.
  button: { marginVertical: -12, marginRight: -12, alignItems: 'center', justifyContent: 'center' },
  icon: { fontSize: 18, color: role.action },
  shade: { flex: 1, justifyContent: 'center', padding: 16, backgroundColor: role.shade },
  panel: { borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  title: { padding: 12, fontSize: 16, lineHeight: 22, color: role.ink },
  map: { height: 360 },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../base/Button';
import { Header } from '../base/Header';
import { SafeBottom } from '../base/SafeBottom';
import { role } from '../theme';
import { AddressMapView, type KnownPlace } from './AddressMapView';

interface Props {
  title: string;
  address?: string;
  /** The code of the region in which the address lies. */
  region?: string;
  /** The place of the address, if it is known already. */
  place?: KnownPlace;
  /** The text while the place is unknown. */
  hint: string;
  onConfirm: (place: KnownPlace) => void;
  onBack: () => void;
}

/** Shows the place of an address on a map, where the user can correct it and confirm. */
export function AddressCheck({ title, address, region, place: known, hint, onConfirm, onBack }: Props): React.ReactNode {
  const [place, setPlace] = React.useState<KnownPlace>({ ...known });
  return (
    <View style={styles.page}>
      <Header title={title} onBack={onBack} />
      <AddressMapView keywords={address} region={region} place={known} canCorrect onPlace={setPlace} style={styles.map} />
      <View style={styles.footer}>
        <Text style={styles.address}>{address}</Text>
        <Text style={styles.hint}>{place.longitude ? '位置不对时，请在地图上点击正确的位置' : hint}</Text>
        <Button title="确定" disabled={!place.longitude} onPress={() => onConfirm(place)} />
        <SafeBottom />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  map: { flex: 1, height: undefined },
  footer: { padding: 16, gap: 8 },
  address: { fontSize: 16, lineHeight: 22, color: role.ink },
  hint: { marginBottom: 4, fontSize: 14, lineHeight: 19, color: role.quiet },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { SafeBottom } from '@/components/base/SafeBottom';
import { AddressMapView } from '@/components/map/AddressMapView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import type { CompanyRecord } from '@/api/records/account/companyRecord';

/** An address, and where it lies on the map. */
export type CompanyPlace = Pick<CompanyRecord, 'area' | 'address' | 'longitude' | 'latitude'>;

/** Where the new company's address lies. The page before gets the place. */
export default class MapVerifyAddress extends React.Component<PageProps<CompanyPlace>, CompanyPlace> {
  override state = { ...this.props.route.params };

  private confirm = (): void => this.props.navigation.popTo('RegLocation', { place: this.state }, { merge: true });

  override render(): React.ReactNode {
    const { area, address, longitude, latitude } = this.state;
    return (
      <View style={styles.page}>
        <Header title="地图核对地址" onBack={this.props.navigation.goBack} />
        <AddressMapView
          keywords={address}
          region={area}
          place={{ longitude, latitude }}
          canCorrect
          onPlace={(place) => this.setState(place)}
          style={styles.map}
        />
        <View style={styles.footer}>
          <Text style={styles.address}>{address}</Text>
          <Text style={styles.hint}>{longitude ? '位置不对时，请在地图上点击正确的位置' : '请在地图上点击公司所在的位置'}</Text>
          <Button title="确定" disabled={!longitude} onPress={this.confirm} />
          <SafeBottom />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  map: { flex: 1, height: undefined },
  footer: { padding: 16, gap: 8 },
  address: { fontSize: 16, lineHeight: 22, color: role.ink },
  hint: { marginBottom: 4, fontSize: 14, lineHeight: 19, color: role.quiet },
});

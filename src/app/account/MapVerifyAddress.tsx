import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { AddressMapView } from '@/components/map/AddressMapView';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import type { Position } from '@/core/services/geography';

/** Where the new company's address lies. The page before gets the place. */
export default class MapVerifyAddress extends React.Component<PageProps<{ address?: string; region?: string[] }>, { place?: Position }> {
  override state: { place?: Position } = {};

  private confirm = (): void => this.props.navigation.popTo('RegLocation', { place: this.state.place }, { merge: true });

  override render(): React.ReactNode {
    const { navigation, route } = this.props;
    const { address, region } = route.params ?? {};
    return (
      <View style={styles.page}>
        <Header title="地图核对地址" onBack={navigation.goBack} />
        <AddressMapView keywords={address} region={region} canCorrect onPlace={(place) => this.setState({ place })} style={styles.map} />
        <View style={styles.footer}>
          <Text style={styles.address}>{address}</Text>
          <Text style={styles.hint}>{this.state.place ? '位置不对时，请在地图上点击正确的位置' : '请在地图上点击公司所在的位置'}</Text>
          <Button title="确定" disabled={!this.state.place} onPress={this.confirm} />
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

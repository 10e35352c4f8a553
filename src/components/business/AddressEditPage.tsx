import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '../base/Header';
import { plainValue } from '../form/entries';
import type { Choice, FormField } from '../form/formField';
import { type GivenValues, KtDialogPageList } from '../form/KtDialogPageList';
import { AddressMapView } from '../map/AddressMapView';
import { color, surface } from '../theme';
import type { Address } from './KtAddressList';

interface Props {
  type?: 'ship' | 'delivery';
  address?: Address;
  onSubmit: (address: Address) => void;
  onClose: () => void;
}

type Entries = { contactName?: Choice; phone?: Choice; region?: Choice; address?: Choice };

const rows = (type: Props['type']): FormField<Entries>[] => [
  { type: 'input', title: type === 'delivery' ? '发货人' : '收货人', name: 'contactName', required: true },
  { type: 'input', title: '手机号码', name: 'phone', required: true, attr: { keyboardType: 'phone-pad' } },
  { type: 'city', title: '所在地区', name: 'region', required: true },
  { type: 'input', title: '详细地址', name: 'address', required: true, attr: { numberOfLines: 2 } },
];

const regionOf = ({ province, provinceCode, city, cityCode, area, areaCode }: Address) =>
  [
    { label: province, value: provinceCode },
    { label: city, value: cityCode },
    { label: area, value: areaCode },
  ].filter(({ label }) => label);

/** One address with its place on the map. */
export class AddressEditPage extends React.Component<Props, { values: GivenValues<Entries> }> {
  override state = {
    values: { ...this.props.address, region: this.props.address && regionOf(this.props.address) } as GivenValues<Entries>,
  };
  private form: KtDialogPageList<Entries> | null = null;
  private place: Pick<Address, 'latitude' | 'longitude'> = this.props.address ?? {};
  private rows = rows(this.props.type);

  private submit = (): void =>
    this.form?.onSubmit((values) => {
      const [province, city, area] = values.region?.value ?? [];
      this.props.onSubmit({
        contactName: values.contactName?.value,
        phone: values.phone?.value,
        address: values.address?.value,
        province: province?.label,
        provinceCode: province?.value,
        city: city?.label,
        cityCode: city?.value,
        area: area?.label,
        areaCode: area?.value,
        latitude: this.place.latitude,
        longitude: this.place.longitude,
      });
    });

  override render(): React.ReactNode {
    const { address, onClose } = this.props;
    const { values } = this.state;
    const region = (plainValue(values.region) ?? []) as { label?: string }[];
    const street = (plainValue(values.address) ?? '') as string;
    return (
      <View style={styles.page}>
        <Header
          title={address ? '编辑地址' : '新增地址'}
          onBack={onClose}
          right={
            <Text accessibilityRole="button" onPress={this.submit} style={styles.save}>
              保存
            </Text>
          }
        />
        <ScrollView keyboardShouldPersistTaps="handled">
          <KtDialogPageList<Entries>
            ref={(form) => void (this.form = form)}
            list={this.rows}
            itemValue={this.state.values}
            onChange={({ itemValues }) => this.setState({ values: itemValues })}
          />
          <View style={styles.map}>
            <AddressMapView
              keywords={street && region.map(({ label }) => label).join('') + street}
              place={address}
              onPlace={(place) => void (this.place = place)}
            />
          </View>
        </ScrollView>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.page },
  save: { paddingHorizontal: 14, paddingVertical: 12, fontSize: 14, color: color.white },
  map: { height: 200, marginHorizontal: 15, marginVertical: 20, borderRadius: 8, overflow: 'hidden' },
});

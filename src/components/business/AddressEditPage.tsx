import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Header } from '../base/Header';
import type { FormField, FormValues } from '../form/formField';
import { KtDialogPageList } from '../form/KtDialogPageList';
import { AddressMapView } from '../map/AddressMapView';
import { color, surface } from '../theme';
import type { Address } from './KtAddressList';

interface Props {
  type?: 'ship' | 'delivery';
  address?: Address;
  /** Saves the address; settles when that has succeeded or failed. */
  onSubmit: (address: FormValues) => Promise<unknown>;
  onClose: () => void;
}

const rows = (type: Props['type']): FormField[] => [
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

/** The address as the map looks for it; empty without a street. */
function keywordsOf(values: FormValues): string {
  const region = (values['region']?.value ?? values['region'] ?? []) as { label?: string }[];
  const street = values['address']?.value ?? values['address'] ?? '';
  return street && region.map(({ label }) => label).join('') + street;
}

/** One address with its place on the map. */
export class AddressEditPage extends React.Component<Props, { values: FormValues }> {
  override state = { values: { ...this.props.address, region: this.props.address && regionOf(this.props.address) } as FormValues };
  private form: KtDialogPageList | null = null;
  /** Where the address lies that these keywords name. */
  private place: Pick<Address, 'latitude' | 'longitude'> & { keywords: string } = {
    latitude: this.props.address?.latitude,
    longitude: this.props.address?.longitude,
    keywords: keywordsOf(this.state.values),
  };
  private rows = rows(this.props.type);
  private isSaving = false;

  private submit = (): void => this.form?.onSubmit((values) => void this.save(values));

  private async save(values: FormValues): Promise<void> {
    if (this.isSaving) return;
    this.isSaving = true;
    const [province, city, area] = values['region']?.value ?? [];
    // An address that was changed and not found has no place.
    const { latitude, longitude } = this.place.keywords === keywordsOf(values) ? this.place : {};
    try {
      await this.props.onSubmit({
        contactName: values['contactName']?.value,
        phone: values['phone']?.value,
        address: values['address']?.value,
        province: province?.label,
        provinceCode: province?.value,
        city: city?.label,
        cityCode: city?.value,
        area: area?.label,
        areaCode: area?.value,
        latitude,
        longitude,
      });
    } finally {
      this.isSaving = false;
    }
  }

  override render(): React.ReactNode {
    const { address, onClose } = this.props;
    const { values } = this.state;
    const keywords = keywordsOf(values);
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
          <KtDialogPageList
            ref={(form) => void (this.form = form)}
            list={this.rows}
            itemValue={this.state.values}
            onChange={({ itemValues }) => this.setState({ values: itemValues })}
          />
          <View style={styles.frame}>
            <AddressMapView
              keywords={keywords}
              name={values['contactName']?.value ?? values['contactName']}
              place={address}
              style={styles.map}
              onPlace={(place) => void (this.place = { ...place, keywords })}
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
  frame: { marginHorizontal: 15, marginVertical: 20, borderRadius: 8, overflow: 'hidden' },
  map: { height: 200 },
});

import React from 'react';
import { StyleSheet, View } from 'react-native';
import { unlessBusy } from '@/core/unlessBusy';
import { TextButton } from '../base/TextButton';
import { plainValue } from '../form/entries';
import type { Chosen, FormField, GivenValues } from '../form/formField';
import type { Choice } from '../picker/choice';
import { KtDialog } from '../form/KtDialog';
import { KtDialogPageList } from '../form/KtDialogPageList';
import { AddressMapView } from '../map/AddressMapView';
import { waitFor } from '../overlay/waitFor';
import { ungranted } from '../page/permissions';

import type { Address, KtAddressListProps } from './KtAddressList';
import { color } from '../theme';

interface Props extends Pick<KtAddressListProps, 'type' | 'contacts'> {
  address?: Address;
  /** Saves the address; settles when that has succeeded or failed. */
  onSubmit: (address: Address) => Promise<unknown>;
  onClose: () => void;
}

type Entries = { contactName?: Chosen<Address>; phone?: Choice; region?: Choice; address?: Choice };

function rows(type: Props['type'], contacts: Props['contacts']): FormField<Entries>[] {
  const person = { title: type === 'delivery' ? '发货人' : '收货人', name: 'contactName', required: true } as const;
  return [
    contacts
      ? {
          ...person,
          type: 'select',
          attr: { list: contacts, searchName: 'staffName', permission: ungranted },
          empties: ['phone'],
          together: [['region', 'address']],
          propose: ({ contactName }) => contactName && placeOf(contactName),
        }
      : { ...person, type: 'input' },
    { type: 'input', title: '手机号码', name: 'phone', required: true, attr: { keyboardType: 'phone-pad' } },
    { type: 'city', title: '所在地区', name: 'region', required: true },
    { type: 'input', title: '详细地址', name: 'address', required: true, attr: { numberOfLines: 2 } },
  ];
}

const regionOf = ({
  provinceName,
  province = provinceName,
  provinceCode,
  cityName,
  city = cityName,
  cityCode,
  areaName,
  area = areaName,
  areaCode,
}: Address) =>
  [
    { label: province, value: provinceCode },
    { label: city, value: cityCode },
    { label: area, value: areaCode },
  ].filter(({ label }) => label);

/** The phone, region and street of a person, as far as they are known. */
function placeOf(person: Address): GivenValues<Entries> {
  const { phone, address } = person;
  const region = regionOf(person);
  return { ...(phone && { phone }), ...(region.length && { region }), ...(address && { address }) };
}

function begun({ address, contacts }: Props): GivenValues<Entries> {
  if (!address) return {};
  const { contactName, staffId } = address;
  return {
    ...address,
    region: regionOf(address),
    ...(contacts && { contactName: { label: contactName, value: staffId } }),
  } as GivenValues<Entries>;
}

/** The address as the map looks for it; empty without a street. */
function keywordsOf(values: GivenValues<Entries>): string {
  const region = (plainValue(values.region) ?? []) as { label?: string }[];
  const street = (plainValue(values.address) ?? '') as string;
  return street && region.map(({ label }) => label).join('') + street;
}

/** One address with its place on the map. */
export class AddressEditPage extends React.Component<Props, { values: GivenValues<Entries> }> {
  override state = { values: begun(this.props) };
  private form: KtDialogPageList<Entries> | null = null;
  /** The place on the map, and the address (`keywords`) to which it belongs. */
  private place: Pick<Address, 'latitude' | 'longitude'> & { keywords: string } = {
    latitude: this.props.address?.latitude,
    longitude: this.props.address?.longitude,
    keywords: keywordsOf(this.state.values),
  };
  private rows = rows(this.props.type, this.props.contacts);
  private map = React.createRef<AddressMapView>();

  private submit = (): void => this.form?.onSubmit((values) => void unlessBusy(this, () => this.save(values)));

  private async save(values: Entries): Promise<void> {
    if (!(await waitFor('正在提交中...', async () => this.map.current?.search))) return;
    const [province, city, area] = values.region?.value ?? [];
    // An address that was changed and not found has no place.
    const { latitude, longitude } = this.place.keywords === keywordsOf(values) ? this.place : {};
    await this.props.onSubmit({
      ...(this.props.contacts
        ? { contactName: values.contactName?.label, staffName: values.contactName?.label, staffId: values.contactName?.value }
        : { contactName: values.contactName?.value }),
      phone: values.phone?.value,
      address: values.address?.value,
      province: province?.label,
      provinceCode: province?.value,
      city: city?.label,
      cityCode: city?.value,
      area: area?.label,
      areaCode: area?.value,
      latitude,
      longitude,
    });
  }

  override render(): React.ReactNode {
    const { address, contacts, onClose } = this.props;
    const { values } = this.state;
    const keywords = keywordsOf(values);
    return (
      <KtDialog
        title={address ? '编辑地址' : '新增地址'}
        right={<TextButton title="保存" onPress={this.submit} style={styles.save} />}
        showButton={false}
        holds={false}
        close={onClose}
      >
        <KtDialogPageList<Entries>
          ref={(form) => void (this.form = form)}
          list={this.rows}
          itemValue={this.state.values}
          onChange={({ itemValues }) => this.setState({ values: itemValues })}
          onFill={(values) => this.setState({ values })}
        />
        <View style={styles.frame}>
          <AddressMapView
            ref={this.map}
            keywords={keywords}
            name={(contacts ? (values.contactName as Choice | undefined)?.label : plainValue(values.contactName)) as string | undefined}
            place={address}
            style={styles.map}
            onPlace={(place) => void (this.place = { ...place, keywords })}
          />
        </View>
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  save: { color: color.white },
  frame: { marginHorizontal: 15, marginVertical: 20, borderRadius: 8, overflow: 'hidden' },
  map: { height: 200 },
});

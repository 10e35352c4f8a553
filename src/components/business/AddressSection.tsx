import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tellUnread } from '@/core/overlay/unread';
import { addressParts } from '@/core/regions';
import { Icon } from '../base/Icon';
import { ListItem } from '../base/ListItem';
import { readAll } from '../list/readAll';
import { color, role, textOn } from '../theme';
import { type Address, KtAddressList, type KtAddressListProps, type Save } from './KtAddressList';

export type AddressKind = 'delivery' | 'ship';

/** Loads, adds, changes and deletes the addresses of one kind; null if a dialog has none of this kind. */
export type AddressSettings = Omit<KtAddressListProps, 'type' | 'title' | 'onPress' | 'onClose'>;

interface Props {
  /** Who sends the goods. */
  delivery?: AddressSettings | null;
  /** Who receives them. */
  ship?: AddressSettings | null;
  chosen: Partial<Record<AddressKind, Address>>;
  onChange: (change: { name: AddressKind; value?: Address }) => void;
}

const titles: Record<AddressKind, string> = { delivery: '请选择发货人', ship: '请选择收货人' };
const icons: Record<AddressKind, { text: string; tint: string }> = {
  delivery: { text: '发', tint: color.menuBg2 },
  ship: { text: '收', tint: color.menuBg1 },
};

/** The addresses of the sender and the receiver, each chosen from a list. */
export class AddressSection extends React.Component<Props, { open?: AddressKind }> {
  override state: { open?: AddressKind } = {};

  private choose = (name: AddressKind, value?: Address): void => this.props.onChange({ name, value });

  private close = (): void => this.setState({ open: undefined });

  /** Updates the chosen address if it is changed or deleted in the list. Otherwise the old one would be sent. */
  private following(kind: AddressKind, settings: AddressSettings): AddressSettings {
    const isChosen = ({ value }: Address): boolean => value !== undefined && String(value) === String(this.props.chosen[kind]?.value);
    const { params, listMethod, editMethod, deleteMethod } = settings;
    const readAgain = async (): Promise<void> => {
      try {
        const addresses = await readAll<Address>(async (page) => listMethod?.({ ...params, currentPage: page, pageSize: 20 }));
        this.choose(kind, addresses.find(isChosen));
      } catch (message) {
        this.choose(kind, undefined);
        tellUnread(message);
      }
    };
    const followed = (save?: Save): Save | undefined =>
      save &&
      (async (address, done, entered) => {
        let isSaved = false;
        const isSent = (await save(address, () => void (isSaved = true), entered)) !== false;
        // The address may have been changed even if no answer came.
        if (isSent && isChosen(address)) await readAgain();
        if (isSaved) done();
      });
    return { ...settings, editMethod: followed(editMethod), deleteMethod: followed(deleteMethod) };
  }

  private renderAddress = (kind: AddressKind): React.ReactNode => {
    const settings = this.props[kind];
    if (!settings) return null;
    const chosen = this.props.chosen[kind];
    const { contactName, staffName, phone, label, province, city, area, address } = chosen ?? {};
    const name = contactName ?? staffName;
    const { text, tint } = icons[kind];
    return (
      <React.Fragment key={kind}>
        <ListItem
          onPress={() => this.setState({ open: kind })}
          accessibilityLabel={name ? `${text}货人${name}` : titles[kind]}
          left={
            <Text allowFontScaling={false} style={[styles.mark, { color: textOn(tint), backgroundColor: tint }]}>
              {text}
            </Text>
          }
          center={
            chosen ? (
              <View style={styles.texts}>
                <Text numberOfLines={1} style={styles.name}>
                  {name} {phone}
                </Text>
                <Text numberOfLines={2} style={styles.address}>
                  {addressParts(province, city, area, address).join('') || label}
                </Text>
              </View>
            ) : (
              <Text style={styles.placeholder}>{titles[kind]}</Text>
            )
          }
          right={<Icon name="back" style={styles.forward} />}
          style={styles.row}
        />
        {this.state.open === kind && (
          <KtAddressList
            {...this.following(kind, settings)}
            type={kind}
            title={titles[kind]}
            onPress={(value) => {
              this.close();
              this.choose(kind, value);
            }}
            onClose={this.close}
          />
        )}
      </React.Fragment>
    );
  };

  override render(): React.ReactNode {
    return <View>{(['delivery', 'ship'] as const).map(this.renderAddress)}</View>;
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 64 },
  mark: { width: 26, height: 26, lineHeight: 26, borderRadius: 13, overflow: 'hidden', textAlign: 'center', fontSize: 14 },
  texts: { marginLeft: 12, paddingVertical: 10 },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '600', color: role.ink },
  address: { fontSize: 12, lineHeight: 18, color: role.quiet },
  placeholder: { marginLeft: 12, fontSize: 16, color: role.quiet },
  forward: { marginLeft: 8, fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});

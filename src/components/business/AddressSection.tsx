import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../base/Icon';
import { ListItem } from '../base/ListItem';
import { color, role } from '../theme';
import { type Address, KtAddressList, type KtAddressListProps } from './KtAddressList';

export type AddressKind = 'delivery' | 'ship';

/** Loads, adds, changes and deletes the addresses of one kind; null where a dialog has none of them. */
export type AddressSettings = Omit<KtAddressListProps, 'type' | 'title' | 'onPress'>;

interface Props {
  /** Who sends the goods. */
  delivery?: AddressSettings | null;
  /** Who receives them. */
  ship?: AddressSettings | null;
  disabled?: boolean;
  /** The list of this kind was opened. */
  onOpen?: (kind: AddressKind) => void;
  onChange?: (change: { name: AddressKind; value?: Address }) => void;
}

type Chosen = Partial<Record<AddressKind, Address>>;

const titles: Record<AddressKind, string> = { delivery: '请选择发货人', ship: '请选择收货人' };
const icons: Record<AddressKind, { text: string; tint: string }> = {
  delivery: { text: '发', tint: color.menuBg2 },
  ship: { text: '收', tint: color.menuBg1 },
};

/** From whom goods go to whom: two addresses, each chosen from a list. */
export class AddressSection extends React.Component<Props, Chosen> {
  override state: Chosen = {};
  private lists: Partial<Record<AddressKind, KtAddressList | null>> = {};
  /** The chosen address was changed in its list, which is being read again. */
  private isChanged = false;

  setValues = ({ delivery, ship }: Chosen = {}): void => this.setState({ delivery, ship });

  private choose = (name: AddressKind, value?: Address): void => {
    this.setState({ [name]: value } as Chosen);
    this.props.onChange?.({ name, value });
  };

  /** What is changed or deleted in the list is not sent as it was when it was chosen. */
  private following(kind: AddressKind, settings: AddressSettings): AddressSettings {
    const isChosen = ({ value }: Address): boolean => value !== undefined && String(value) === String(this.state[kind]?.value);
    const { editMethod, deleteMethod, feedBack } = settings;
    return {
      ...settings,
      editMethod:
        editMethod &&
        ((address, done) =>
          editMethod(address, () => {
            this.isChanged = isChosen(address);
            done();
          })),
      deleteMethod:
        deleteMethod &&
        ((address, done) =>
          deleteMethod(address, () => {
            if (isChosen(address)) this.choose(kind, undefined);
            done();
          })),
      feedBack: (addresses) => {
        const changed = this.isChanged && addresses.find(isChosen);
        if (changed) this.choose(kind, changed);
        this.isChanged = false;
        feedBack?.(addresses);
      },
    };
  }

  private open = (kind: AddressKind): void => {
    this.props.onOpen?.(kind);
    this.lists[kind]?.show();
  };

  private renderAddress = (kind: AddressKind): React.ReactNode => {
    const settings = this.props[kind];
    if (!settings) return null;
    const { contactName, staffName, phone, label, province, city, area, address } = this.state[kind] ?? {};
    const name = contactName ?? staffName;
    const { text, tint } = icons[kind];
    return (
      <React.Fragment key={kind}>
        <ListItem
          disabled={this.props.disabled}
          onPress={() => this.open(kind)}
          accessibilityLabel={name ? `${text}货人${name}` : titles[kind]}
          left={
            <Text allowFontScaling={false} style={[styles.mark, { backgroundColor: tint }]}>
              {text}
            </Text>
          }
          center={
            this.state[kind] ? (
              <View style={styles.texts}>
                <Text numberOfLines={1} style={styles.name}>
                  {name} {phone}
                </Text>
                <Text numberOfLines={2} style={styles.address}>
                  {[province, city, area, address].filter(Boolean).join('') || label}
                </Text>
              </View>
            ) : (
              <Text style={styles.placeholder}>{titles[kind]}</Text>
            )
          }
          right={<Icon name="back" style={styles.forward} />}
          style={styles.row}
        />
        <KtAddressList
          {...this.following(kind, settings)}
          ref={(list) => void (this.lists[kind] = list)}
          type={kind}
          title={titles[kind]}
          onPress={(value) => this.choose(kind, value)}
        />
      </React.Fragment>
    );
  };

  override render(): React.ReactNode {
    return <View>{(['delivery', 'ship'] as const).map(this.renderAddress)}</View>;
  }
}

const styles = StyleSheet.create({
  row: { minHeight: 64 },
  mark: {
    width: 26,
    height: 26,
    lineHeight: 26,
    borderRadius: 13,
    overflow: 'hidden',
    textAlign: 'center',
    fontSize: 14,
    color: color.white,
  },
  texts: { marginLeft: 12, paddingVertical: 10 },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '600', color: role.ink },
  address: { fontSize: 12, lineHeight: 18, color: role.quiet },
  placeholder: { marginLeft: 12, fontSize: 16, color: role.quiet },
  forward: { marginLeft: 8, fontSize: 16, color: role.edge, transform: [{ rotate: '180deg' }] },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import { unit } from '@/core/unit';
import { Header } from '../base/Header';
import { Button } from '../base/Button';
import { Touch } from '../base/Touch';
import type { ChoiceLoader } from '../form/formField';
import { KtDataList } from '../list/KtDataList';
import { ListLoader } from '../list/ListLoader';
import { BackKey } from '@/core/overlay/BackKey';
import { Layer } from '@/core/overlay/Layer';
import { ktOperateBtn } from '../overlay/ktOperateBtn';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { role } from '../theme';
import { AddressEditPage } from './AddressEditPage';

/** An address as the list shows it; screens map their records to it and read their own fields back. */
export interface Address {
  id?: string | number;
  contactName?: string;
  phone?: string;
  province?: string;
  city?: string;
  area?: string;
  provinceCode?: string;
  cityCode?: string;
  areaCode?: string;
  /** The street. */
  address?: string;
  latitude?: number;
  longitude?: number;
  /** Can be neither changed nor deleted. */
  disabled?: boolean;

  /** Its text and id, and under what its service keeps it. */
  label?: string;
  value?: string | number;
  addressId?: string | number;
  addressSourceType?: string;
  addressType?: string;
  /** That of the warehouse where it is. */
  type?: string;
  staffId?: string | number;
  staffName?: string;
  receiverName?: string;
  senderAddress?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
}

/** Sends a change and calls `done` when it has succeeded. Settles in any case: until then nothing is sent a second time. */
type Save = (address: Address, done: () => void) => Promise<unknown>;

export interface KtAddressListProps {
  /** "ship": who receives the goods, "delivery": who sends them. */
  type?: 'ship' | 'delivery';
  title?: string;
  showEdit?: boolean;
  currentPageName?: string;
  params?: Params;
  listMethod?: ChoiceLoader;
  addMethod?: Save;
  editMethod?: Save;
  deleteMethod?: Save;
  /** Decides whether the edit page may open; the page opens once the callback got true. */
  beforeEidt?: (callback: (allowed: boolean) => void) => void;
  /** Hears of the addresses that were loaded. */
  feedBack?: (addresses: Address[]) => void;
  onPress?: (address: Address) => void;
  /** Left without a choice. */
  onClose?: () => void;
}

/** Addresses over the whole screen: to choose one, to add, change and delete. */
export class KtAddressList extends React.Component<KtAddressListProps, { isShown: boolean }> {
  override state = { isShown: false };
  private list = new ListLoader<Address>(
    {
      load: async (params) => {
        const answer = await this.props.listMethod?.(params);
        const addresses = Array.isArray(answer) ? answer : (answer?.itemList ?? answer?.records ?? []);
        this.props.feedBack?.(addresses);
        return answer;
      },
      pageNames: [this.props.currentPageName ?? 'currentPage', 'pageSize'],
      params: () => this.props.params ?? {},
      onError: (message) => unit.Toast.show(message),
    },
    () => this.forceUpdate(),
  );

  override componentWillUnmount(): void {
    this.list.stop();
  }

  show = (): void => {
    this.setState({ isShown: true });
    void this.list.reload();
  };

  close = (): void => this.setState({ isShown: false });

  private leave = (): void => {
    this.close();
    this.props.onClose?.();
  };

  private choose = (address: Address): void => {
    this.close();
    this.props.onPress?.(address);
  };

  private edit = (save: Save, address?: Address): void => {
    const open = (): void => {
      const layer = Layer.show(() => (
        <AddressEditPage
          type={this.props.type}
          address={address}
          onClose={() => layer.close()}
          onSubmit={(values) =>
            save({ ...address, ...values }, () => {
              layer.close();
              void this.list.reload();
            })
          }
        />
      ));
    };
    const { beforeEidt } = this.props;
    if (beforeEidt) beforeEidt((allowed) => allowed && open());
    else open();
  };

  private remove = (address: Address): void =>
    ktOperateBtn.delete(() => void this.props.deleteMethod?.(address, () => void this.list.reload()));

  private renderOperation(text: string, tint: string, address: Address, onPress: () => void): React.ReactNode {
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`${text}${address.contactName ?? '地址'}`}
        disabled={address.disabled}
        onPress={onPress}
        style={[styles.operation, address.disabled && styles.disabled]}
      >
        <Text style={{ fontSize: 14, color: tint }}>{text}</Text>
      </Touch>
    );
  }

  private renderAddress = ({ item }: { item: Address }): React.ReactElement => {
    const { showEdit = true, editMethod, deleteMethod } = this.props;
    const { contactName, phone, province, city, area, address } = item;
    return (
      <Touch accessibilityRole="button" onPress={() => this.choose(item)} style={styles.address}>
        <View style={styles.texts}>
          <View style={styles.person}>
            <Text numberOfLines={1} style={[styles.name, styles.half]}>
              {contactName}
            </Text>
            <Text style={styles.name}>{phone}</Text>
          </View>
          <Text numberOfLines={2} style={styles.street}>
            {[province, city, area, address].filter(Boolean).join('')}
          </Text>
        </View>
        {showEdit && editMethod && this.renderOperation('编辑', role.action, item, () => this.edit(editMethod, item))}
        {showEdit && deleteMethod && this.renderOperation('删除', role.danger, item, () => this.remove(item))}
      </Touch>
    );
  };

  override render(): React.ReactNode {
    if (!this.state.isShown) return null;
    const { type = 'ship', title = type === 'ship' ? '收货地址' : '发货地址', addMethod } = this.props;
    const { rows, paging, reload, phase } = this.list;
    return (
      <OverlayPortal>
        <BackKey onBack={this.leave} />
        <View style={styles.page}>
          <Header title={title} onBack={this.leave} />
          <KtDataList
            data={rows}
            {...paging}
            emptyText={unit.emptyData(phase)}
            onRefresh={() => void reload()}
            renderItem={this.renderAddress}
          />
          {addMethod && <Button title="新增地址" color="#00cbb8" onPress={() => this.edit(addMethod)} style={styles.add} />}
        </View>
      </OverlayPortal>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.surface },
  address: {
    minHeight: 85,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  texts: { flex: 1 },
  person: { flexDirection: 'row', gap: 18 },
  half: { maxWidth: '50%' },
  name: { fontSize: 16, lineHeight: 23, fontWeight: '700', color: role.ink },
  street: { fontSize: 12, lineHeight: 18, color: role.quiet },
  operation: { padding: 10 },
  disabled: { opacity: 0.5 },
  add: { marginHorizontal: 15, marginVertical: 12, borderRadius: 47, boxShadow: '0 4px 10px rgba(0, 189, 171, 0.35)' },
});

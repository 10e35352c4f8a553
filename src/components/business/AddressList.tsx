import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { Layer } from '@/core/overlay/Layer';
import { Button } from '../base/Button';
import { AboveBar, SafeBottom } from '../base/SafeBottom';
import { Touch } from '../base/Touch';
import { KtDataList } from '../list/KtDataList';
import { ListLoader } from '../list/ListLoader';
import { ktOperateBtn } from '../overlay/ktOperateBtn';
import { role } from '../theme';
import { AddressEditPage } from './AddressEditPage';
import type { Address, KtAddressListProps, Save } from './KtAddressList';
import { firstFilled } from '@/core/firstFilled';
import { addressParts } from '@/core/regions';

interface Props extends Omit<KtAddressListProps, 'title' | 'onPress' | 'onClose'> {
  onPress?: (address: Address) => void;
  /** What the user may not do. */
  denied?: { edit?: boolean; delete?: boolean };
}

/** Addresses to add, change and delete, and maybe to choose from. */
export class AddressList extends React.Component<Props> {
  private list = new ListLoader<Address>(
    {
      load: async (params) => {
        const answer = await this.props.listMethod?.(params);
        const addresses = Array.isArray(answer) ? answer : firstFilled(answer?.itemList, answer?.records);
        this.props.feedBack?.(addresses);
        return answer;
      },
      // All address lists take the page under these names, whatever method they use.
      method: () => ({ pageNames: ['currentPage', 'pageSize'] }),
      params: () => this.props.params ?? {},
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  override componentWillUnmount(): void {
    this.list.stop();
  }

  override componentDidMount(): void {
    this.reload();
  }

  private reload = (): void => void this.list.readAgain();

  private edit = (save: Save, address?: Address): void => {
    const open = (): void => {
      const entered = {};
      const layer = Layer.show(() => (
        <AddressEditPage
          type={this.props.type}
          contacts={this.props.contacts}
          address={address}
          onClose={() => layer.close()}
          onSubmit={async (values) => {
            await save({ ...address, ...values }, () => layer.close(), entered);
            // The address may have been saved even if no answer came.
            this.reload();
          }}
        />
      ));
    };
    const { beforeEidt } = this.props;
    if (beforeEidt) beforeEidt((allowed) => allowed && open());
    else open();
  };

  private remove = (address: Address): void =>
    ktOperateBtn.delete(() => void this.props.deleteMethod?.(address, () => {}, {}).then(this.reload));

  private renderOperation(
    text: string,
    tint: string,
    address: Address,
    isDenied: boolean | undefined,
    onPress: () => void,
  ): React.ReactNode {
    const disabled = address.disabled || isDenied;
    return (
      <Touch
        accessibilityRole="button"
        accessibilityLabel={`${text}${address.contactName ?? '地址'}`}
        disabled={disabled}
        onPress={onPress}
        style={[styles.operation, disabled && styles.disabled]}
      >
        <Text style={{ fontSize: 14, color: tint }}>{text}</Text>
      </Touch>
    );
  }

  private renderAddress = ({ item }: { item: Address }): React.ReactElement => {
    const { showEdit = true, editMethod, deleteMethod, denied = {}, onPress } = this.props;
    const { contactName, phone, province, city, area, address } = item;
    const texts = (
      <View style={styles.texts}>
        <View style={styles.person}>
          <Text numberOfLines={1} style={[styles.name, styles.half]}>
            {contactName}
          </Text>
          <Text style={styles.name}>{phone}</Text>
        </View>
        <Text numberOfLines={2} style={styles.street}>
          {addressParts(province, city, area, address).join('')}
        </Text>
      </View>
    );
    const operations = showEdit && (
      <>
        {editMethod && this.renderOperation('编辑', role.action, item, denied.edit, () => this.edit(editMethod, item))}
        {deleteMethod && this.renderOperation('删除', role.danger, item, denied.delete, () => this.remove(item))}
      </>
    );
    return onPress ? (
      <Touch accessibilityRole="button" onPress={() => onPress(item)} style={styles.address}>
        {texts}
        {operations}
      </Touch>
    ) : (
      <View style={styles.address}>
        {texts}
        {operations}
      </View>
    );
  };

  override render(): React.ReactNode {
    const { addMethod } = this.props;
    const { rows, paging, phase } = this.list;
    const list = (
      <KtDataList data={rows} {...paging} emptyText={unit.emptyData(phase)} onRefresh={this.reload} renderItem={this.renderAddress} />
    );
    if (!addMethod) return list;
    return (
      <>
        <AboveBar>{list}</AboveBar>
        <Button title="新增地址" onPress={() => this.edit(addMethod)} style={styles.add} />
        <SafeBottom />
      </>
    );
  }
}

const styles = StyleSheet.create({
  address: {
    minHeight: 85,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: role.surface,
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
  add: { margin: 12 },
});

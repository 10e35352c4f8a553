import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import { BackKey } from '@/core/overlay/BackKey';
import { Header } from '../base/Header';
import type { ChoiceLoader } from '../picker/choice';
import { OverlayPortal } from '../overlay/OverlayPortal';
import { role } from '../theme';
import { AddressList } from './AddressList';

/** An address as the list shows it; screens map their records to it and read their own fields back. */
export interface Address {
  id?: string;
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

  /** The text and the id of the address, and further fields by which its service knows it. */
  label?: string;
  value?: string | number;
  addressId?: string;
  addressSourceType?: string;
  addressType?: string;
  /** The type of the warehouse at this address. */
  type?: string;
  staffId?: string;
  staffName?: string;
  receiverName?: string;
  senderAddress?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
}

/**
 * Sends a change and calls `done` when it has succeeded. Settles in any case: until then nothing is sent a second time. `entered` is the
 * same as long as the user tries the same change again.
 */
export type Save = (address: Address, done: () => void, entered: object) => Promise<unknown>;

export interface KtAddressListProps {
  /** "ship": who receives the goods, "delivery": who sends them. */
  type?: 'ship' | 'delivery';
  title?: string;
  showEdit?: boolean;

  params?: Params;
  listMethod?: ChoiceLoader;
  addMethod?: Save;
  editMethod?: Save;
  deleteMethod?: Save;
  /** Loads the staff who can be the contact. Without it, the contact is typed. The records may hold phone and address. */
  contacts?: ChoiceLoader;
  /** Decides whether the edit page may open; the page opens once the callback got true. */
  beforeEidt?: (callback: (allowed: boolean) => void) => void;
  /** Gets the addresses that were loaded. */
  feedBack?: (addresses: Address[]) => void;
  onPress: (address: Address) => void;
  /** The user has left without a choice. */
  onClose: () => void;
}

/** Addresses over the whole screen: to choose one, to add, change and delete. */
export function KtAddressList(props: KtAddressListProps): React.ReactNode {
  const { type = 'ship', title = type === 'ship' ? '收货地址' : '发货地址', onClose } = props;
  return (
    <OverlayPortal onFault={onClose}>
      <BackKey onBack={onClose} />
      <View style={styles.page}>
        <Header title={title} onBack={onClose} />
        <AddressList {...props} />
      </View>
    </OverlayPortal>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.surface } });

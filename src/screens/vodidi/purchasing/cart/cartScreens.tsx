import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartEntry } from '@/api/records/purchasing/carts';
import { pagePermissions } from '@/components/page/granted';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { documentsChanged } from '@/documents/changes';
import { listOf } from '@/documents/screens';
import { cart } from './cart';
import { formOrder } from './cartOrder';
import { CartOrderForm } from './CartOrderForm';

export const VodidiPurchaseDomesticCartList = listOf(cart);

/** One order of the cart, with all vouchers that can pay for it. Closing it leads back to the cart. */
export function VodidiPurchaseDomesticCart({ navigation, route }: PageProps): React.ReactNode {
  const { params = {} } = route;
  const [isOpen, setOpen] = React.useState(true);
  const leave = (): void => {
    setOpen(false);
    navigation.goBack();
  };
  const done = (): void => {
    documentsChanged();
    leave();
  };
  const order = formOrder(params as CartEntry);
  return (
    <View style={styles.page}>
      {isOpen && (
        <CartOrderForm
          rel={pagePermissions(params)}
          pageId={params.authorityId}
          order={order}
          onSubmit={done}
          onCancel={documentsChanged}
          close={leave}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });

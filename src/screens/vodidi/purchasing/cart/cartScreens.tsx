import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { CartEntry } from '@/api/records/purchasing/carts';
import { pagePermissions } from '@/components/page/permissions';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { documentsChanged } from '@/documents/changes';
import { listOf } from '@/documents/screens';
import { cart } from './cart';
import { formOrder } from './cartOrder';
import { CartOrderForm } from './CartOrderForm';

export const VodidiPurchaseDomesticCartList = listOf(cart);

/** One order of the cart, with all that it can be paid with. Leaving it leads back to the cart. */
export function VodidiPurchaseDomesticCart({ navigation, route }: PageProps): React.ReactNode {
  const { params = {} } = route;
  const leave = (): void => navigation.goBack();
  return (
    <View style={styles.page}>
      <CartOrderForm
        rel={pagePermissions(params)}
        pageId={params.authorityId}
        order={formOrder(params as CartEntry)}
        onSubmit={() => {
          documentsChanged();
          leave();
        }}
        onCancel={documentsChanged}
        close={leave}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });

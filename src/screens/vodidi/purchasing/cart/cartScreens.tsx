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
  const open = React.useCallback((form: CartOrderForm | null) => form?.showEdit(formOrder(params as CartEntry)), [params]);
  return (
    <View style={styles.page}>
      <CartOrderForm
        ref={open}
        rel={pagePermissions(params)}
        pageId={params.authorityId}
        onDone={documentsChanged}
        onCancel={documentsChanged}
        close={() => navigation.goBack()}
      />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });

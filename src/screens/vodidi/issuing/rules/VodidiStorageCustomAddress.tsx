import React from 'react';
import { call, type Change, pagedAs, type Params } from '@/api/endpoint';
import { AddressList } from '@/components/business/AddressList';
import type { Address, Save } from '@/components/business/KtAddressList';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { TabPageProps } from '@/components/page/pageProps';
import { pagePermissions } from '@/components/page/granted';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { sendChange } from '@/documents/sendOnce';
import { warehouseReceivers, warehouseSenders } from '@/orders/shipping/addressBooks';
import { addressFault } from '@/orders/shipping/addressForms';

const books = { ship: warehouseReceivers, delivery: warehouseSenders };

/** The addresses at which the own warehouses receive, or from which they send. */
function Addresses({ route, tabValue }: Omit<TabPageProps, 'tabValue'> & { tabValue: keyof typeof books }): React.ReactNode {
  const { list, contacts, toRecord, idOf, add, change, remove } = books[tabValue];
  const { perSearchRel, perAddRel, perEditRel, perDelRel } = pagePermissions(route.params ?? {});
  /** Changes the address book, and tells the user. */
  const save =
    (method: Change<any>, bodyOf: (address: Address) => object, permission: PermissionRecord, success: string): Save =>
    async (address, done, entered) => {
      if (await sendChange(entered, call(method, bodyOf(address)), { permission, done: success })) done();
    };
  /** Checks an entered address before it is sent. */
  const checked =
    (send: Save): Save =>
    async (address, ...sent) => {
      const fault = addressFault(address);
      if (fault) unit.Toast.show(fault);
      else await send(address, ...sent);
    };
  return (
    <AddressList
      type={tabValue}
      listMethod={(query) => list(withRel(query, perSearchRel), {})}
      contacts={contacts && pagedAs(contacts, (query: Params) => contacts(withRel(query, perSearchRel)))}
      addMethod={checked(save(add, (address) => toRecord(address, {}), perAddRel, '新增成功'))}
      editMethod={checked(save(change, (address) => ({ ...toRecord(address, {}), ...idOf(address) }), perEditRel, '修改成功'))}
      deleteMethod={remove && save(remove, idOf, perDelRel, '删除成功')}
      denied={{ edit: !perEditRel.check, delete: !perDelRel.check }}
    />
  );
}

export const VodidiStorageCustomAddress = createTabScreen({
  title: '自定义地址',
  tabs: [
    { title: '收货地址', value: 'ship' },
    { title: '发货地址', value: 'delivery' },
  ],
  Tab: Addresses,
  search: false,
});

import { account } from '@/api/account';
import type { Change, PageQuery } from '@/api/endpoint';
import type { Order } from '@/api/records/ordering/orders';
import type { PartnerAddress, WarehouseAddress } from '@/api/records/ordering/shipping';
import { vodidiHuman } from '@/api/vodidiHuman';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Address } from '@/components/business/KtAddressList';
import type { ChoiceLoader } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { addressParts } from '@/core/regions';
import { purchaseAddress, saleAddress, storageAddress } from './addressForms';

/** The partners of an order: their addresses are meant. */
export type Partners = Pick<
  Order,
  'supplierId' | 'customerId' | 'supplierEnterpriseId' | 'purchaseEnterpriseId' | 'orderCategory' | 'orderMerchandiseDTO'
>;

interface AddressPage<Row = Address> {
  itemList: Row[];
  currentPage?: number;
  totalPage: number;
  totalNum?: number;
}

/** Where the addresses of one kind are kept, and what they look like there. */
export interface AddressBook {
  list: (query: PageQuery & { addressTypeEnum?: string; status?: string }, partners: Partners) => Promise<AddressPage>;
  /** The record of an address that is added or changed. */
  toRecord: (address: Address, partners: Partners) => object;
  /** What names an address that is changed or removed. */
  idOf: (address: Address) => object;
  add: Change<any>;
  change: Change<any>;
  remove?: Change<any>;
  /** Who can be named as the contact of an address; anybody without this. */
  contacts?: ChoiceLoader;
}

export const toCoordinate = (value: unknown): number | undefined =>
  value === undefined || value === null || value === '' ? undefined : Number(value);

export function toPage<Row, Shown>(answer: PageAnswer<Row>, toAddress: (row: Row) => Shown): AddressPage<Shown> {
  const { rows, page, pages, total } = readPage(answer);
  return { itemList: rows.map(toAddress), currentPage: page, totalPage: pages, totalNum: total };
}

export function partnerAddress(record: PartnerAddress): Address {
  const { addressId, provinceName = '', cityName = '', areaName = '', receiverName = '', phone, address, coordinate } = record;
  const [longitude, latitude] = (coordinate ?? '').split(',');
  return {
    ...record,
    label: `${addressParts(provinceName, cityName, areaName, address).join('')}  ${receiverName} ${phone ?? ''} `,
    value: addressId ?? '',
    id: addressId,
    staffName: receiverName,
    contactName: receiverName,
    phone,
    address,
    province: provinceName,
    city: cityName,
    area: areaName,
    longitude: toCoordinate(longitude),
    latitude: toCoordinate(latitude),
    // Addresses that the partner's own system keeps are changed there.
    disabled: Boolean(record.addressSourceType),
  };
}

export function warehouseAddress(record: WarehouseAddress): Address {
  const { addressId, addressType, addressSourceType, provinceCode, marketCode, distinguishCode, linkmanName = '', linkmanId } = record;
  const { province = '', market = '', distinguish = '', address, phone } = record;
  return {
    label: `${addressParts(province, market, distinguish, address).join('')}  ${linkmanName} ${phone ?? ''} `,
    value: addressId ?? '',
    addressId,
    addressType,
    addressSourceType,
    type: record.type,
    id: linkmanId,
    staffId: linkmanId,
    staffName: linkmanName,
    contactName: linkmanName,
    phone,
    address,
    province,
    provinceCode,
    provinceName: province,
    city: market,
    cityCode: marketCode,
    cityName: market,
    area: distinguish,
    areaCode: distinguishCode,
    areaName: distinguish,
    longitude: toCoordinate(record.longitude),
    latitude: toCoordinate(record.latitude),
  };
}

/** From where a supplier sends. */
export const supplierSenders: AddressBook = {
  list: async (query, { supplierId }) => toPage(await account.supplierDeliveryAddressListSearch({ ...query, supplierId }), partnerAddress),
  toRecord: (address, { supplierId }) => purchaseAddress(address, supplierId),
  idOf: ({ addressId }) => ({ deliveryAddressId: addressId }),
  add: account.addSupplierDeliveryAddress,
  change: account.updateCustomerShipAddress,
};

/** Where a supplier takes goods back. */
export const supplierReceivers: AddressBook = {
  ...supplierSenders,
  list: async ({ currentPage = 1, pageSize = 20, ...query }, { supplierId }) =>
    toPage(
      await account.supplierDeliveryAddressListSearchCondition({ ...query, pageIndex: currentPage, pageSize, supplierId }),
      partnerAddress,
    ),
};

/** Where a customer receives. */
export const customerReceivers: AddressBook = {
  list: async ({ currentPage = 1, pageSize = 20, ...query }, { customerId }) =>
    toPage(await account.customerReceivingAddressListSearch({ ...query, pageIndex: currentPage, pageSize, customerId }), partnerAddress),
  toRecord: (address, { customerId }) => saleAddress(address, customerId),
  idOf: ({ addressId }) => ({ receivingAddressId: addressId }),
  add: account.addCustomerReceivingAddress,
  change: account.updateCustomerReceivingAddress,
  remove: account.deleteCustomerReceivingAddressStatus,
};

const ownWarehouses = {
  idOf: ({ addressId, addressSourceType, addressType }: Address) => ({ addressId, addressSourceType, addressType }),
  add: vodidiStorage.addressAdd,
  change: vodidiStorage.addressUpdate,
  remove: vodidiStorage.addressDeleteOverLoad,
};

/** The contact of an own warehouse is somebody of the own staff. */
const contacts = choices(vodidiHuman.getAllStaffByDepartmentId, 'staffName', 'staffId');

/** Where the own warehouses receive. */
export const warehouseReceivers: AddressBook = {
  ...ownWarehouses,
  contacts,
  list: async (query) => toPage(await vodidiStorage.customerReceivingAddressListSearch(query), warehouseAddress),
  toRecord: (address) => storageAddress(address, 'OBTAIN'),
};

/** Addresses of the own warehouses by what they serve for. */
const ownAddresses = (addressType: 'OBTAIN' | 'DELIVER'): AddressBook => ({
  ...ownWarehouses,
  list: async ({ currentPage = 1, pageSize = 20, ...query }) => {
    const asked = { ...query, current: currentPage, size: pageSize, addressType };
    const { itemList, ...page } = toPage(await vodidiStorage.addressListSearchByCompanyId(asked), (record) => record);
    // No vehicle drives up to an automatic warehouse.
    return { ...page, itemList: itemList.filter(({ type }) => type !== 'AUTOMATIC_WAREHOUSE').map(warehouseAddress) };
  },
  toRecord: (address) => storageAddress(address, addressType),
});

/** From where the own warehouses send. */
export const warehouseSenders: AddressBook = { ...ownAddresses('DELIVER'), contacts };

/** Where goods of the own warehouses can be sent. */
export const transferReceivers = ownAddresses('OBTAIN');

/** The book without automatic warehouses, where nobody loads or unloads a vehicle. */
export const staffed = (book: AddressBook): AddressBook => ({
  ...book,
  list: async (query, partners) => {
    const page = await book.list(query, partners);
    return { ...page, itemList: page.itemList.filter(({ type }) => type !== 'AUTOMATIC_WAREHOUSE') };
  },
});

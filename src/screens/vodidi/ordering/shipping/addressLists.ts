/*
 * Fetches supplier addresses, receiving addresses and vehicles, and reshapes each record into an
 * option with a label and a string value. The server names the same things differently from list
 * to list, so both address mappers add the common names that the address forms read. The original
 * fields stay on the option, because editing and deleting send some of them back. An absent answer
 * becomes an empty list, while a failed request is passed on to the caller.
 */
import { account } from '@/api/account';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Address } from '@/components/business/KtAddressList';
import type { Choice } from '@/components/form/formField';
import { matching } from '@/components/form/lookup';

/** Addresses and vehicles from the server, as lists choose among them. */

const toCoordinate = (value: unknown): number | undefined =>
  value === undefined || value === null || value === '' ? undefined : Number(value);

interface SupplierAddress {
  addressId?: number | string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  address?: string;
  receiverName?: string;
  phone?: string;
  /**
   * Longitude first, then latitude, parted by a comma, which is also how `addressForms` writes it.
   */
  coordinate?: string;
  /**
   * Any non-empty value makes the option disabled.
   */
  addressSourceType?: string;
}

function deliveryOption(record: SupplierAddress): Address {
  const {
    addressId,
    provinceName = '',
    cityName = '',
    areaName = '',
    address = '',
    receiverName = '',
    phone = '',
    coordinate = '',
  } = record;
  // "120.5,30.2" gives 120.5 and 30.2. An empty text splits into one empty part, and
  // `toCoordinate` turns that and the absent second part into undefined, where a bare Number would
  // make the empty one 0.
  const [longitude, latitude] = coordinate.split(',');
  return {
    ...record,
    label: `${provinceName}${cityName}${areaName}${address}  ${receiverName} ${phone} `,
    value: String(addressId ?? ''),
    id: addressId,
    staffName: receiverName,
    contactName: receiverName,
    province: provinceName,
    city: cityName,
    area: areaName,
    longitude: toCoordinate(longitude),
    latitude: toCoordinate(latitude),
    // Addresses that the supplier's own system keeps are changed there.
    disabled: Boolean(record.addressSourceType),
  };
}

export async function supplierAddresses(params: Params) {
  const answer = ((await account.supplierDeliveryAddressListSearch(params)) ?? {}) as { itemList?: SupplierAddress[] };
  // Whatever else the answer holds, such as paging fields, is kept; only the items are replaced.
  return { ...answer, itemList: (answer.itemList ?? []).map(deliveryOption) };
}

/** A plain list as the one page that it is. */
const onePage = <Item>(itemList: Item[]) => ({ currentPage: 1, totalPage: 1, totalNum: itemList.length, itemList });

function receivingOption(record: Record<string, any>): Address {
  // This service calls the city `market` and the district `distinguish`. They are renamed to city
  // and area for the form, and `storageAddress` turns them back when the address is saved. Note
  // that `id` is the contact's id here but the address's id in `deliveryOption`; `value` holds the
  // address id in both.
  const { addressId, province = '', market = '', distinguish = '', address = '', linkmanName = '', linkmanId, phone = '' } = record;
  return {
    ...record,
    label: `${province}${market}${distinguish}${address}  ${linkmanName} ${phone} `,
    value: String(addressId ?? ''),
    provinceName: province,
    cityCode: record['marketCode'],
    cityName: market,
    areaCode: record['distinguishCode'],
    areaName: distinguish,
    staffName: linkmanName,
    contactName: linkmanName,
    staffId: linkmanId,
    id: linkmanId,
    province,
    city: market,
    area: distinguish,
    longitude: toCoordinate(record['longitude']),
    latitude: toCoordinate(record['latitude']),
  };
}

export async function receivingAddresses(params: Params) {
  const records = (await vodidiStorage.customerReceivingAddressListSearch(params)) as Record<string, any>[] | undefined;
  // The records arrive as a plain array, so the result reports one page in total and a list has no
  // second page to ask for.
  return onePage((records ?? []).map(receivingOption));
}

/** The vehicles of a logistics category; a searched plate may stand anywhere in an option's label. */
export async function vehicles({ logisticsType, ...params }: Params) {
  // Callers say `logisticsType`, the service `logisticsCompanyType`; the other params, the plate
  // included, are sent under their own names.
  const records = (await vodidiStorage.getVehicleList({ logisticsCompanyType: logisticsType, ...params })) as
    | Record<string, any>[]
    | undefined;
  const options = (records ?? []).map((vehicle): Choice => {
    const { driverName = '', plateNumber = '', driverPhone = '' } = vehicle;
    // The plate is the option's value, always as a string, so callers such as EditDriverName must
    // compare it with a string.
    return { ...vehicle, label: [driverName, plateNumber, driverPhone].join(' '), value: String(plateNumber) };
  });
  // The filter runs before the page is built, so `totalNum` counts the matches and not all fetched
  // vehicles.
  return onePage(matching(options, params['plateNumber']));
}

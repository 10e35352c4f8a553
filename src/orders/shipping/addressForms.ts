import type { PartnerAddressEntry, Vehicle, WarehouseAddress } from '@/api/records/ordering/shipping';
import type { Address } from '@/components/business/KtAddressList';
import { regexp } from '@/core/regexp';

/** How wide a text is drawn: letters and half-width signs count 1, all others 2. A missing text has no width. */
export function stringNum(text?: unknown): number {
  if (text === undefined || text === null) return 0;
  const isNarrow = (code: number): boolean => (code >= 1 && code <= 126) || (code >= 0xff60 && code <= 0xff9f);
  const codes = String(text)
    .split('')
    .map((sign) => sign.charCodeAt(0));
  return codes.reduce((width, code) => width + (isNarrow(code) ? 1 : 2), 0);
}

/** The first fault of an address, as the user reads it. */
export function addressFault(form: Address): string | undefined {
  const { phone = '', address = '', contactName = '', province, provinceCode, city, cityCode, area, areaCode } = form;
  if (!regexp.mobile.test(phone)) return '请填写正确的手机号码';
  if (address.length > 36) return '详细地址不能超过36个字符';
  if (![province, provinceCode, city, cityCode, area, areaCode].some(Boolean)) return '区域不能为空';
  // Nobody can shorten the name of a member of the staff.
  return !form.staffId && contactName.length > 11 ? '姓名不能超过11个字符' : undefined;
}

/** The first fault of a vehicle and its driver. */
export function vehicleFault(vehicle: Vehicle): string | undefined {
  const { phone = '', driverName = '' } = vehicle;
  if (!regexp.mobile.test(phone)) return '请填写正确的手机号码';
  const tooWide = (name: keyof Vehicle, label: string, width: number): string | undefined =>
    stringNum(vehicle[name]) > width ? `${label}不能超过${width}个字符` : undefined;
  return (
    tooWide('plateNumber', '车牌号码', 20) ??
    tooWide('motorcycleType', '车型', 20) ??
    tooWide('driverName', '司机名称', 20) ??
    (/\d/.test(driverName) ? '司机名称不能包含数字' : undefined) ??
    tooWide('loadingVolume', '装载体积', 20) ??
    tooWide('loadCount', '装载重量', 100)
  );
}

const join = (parts: unknown[], separator = ''): string => parts.filter(Boolean).join(separator);

const regionFields = ({ phone, address, province, provinceCode, city, cityCode, area, areaCode, longitude, latitude }: Address) => ({
  phone,
  address,
  AreaName: join([province, city, area]),
  provinceCode,
  provinceName: province,
  cityCode,
  cityName: city,
  areaCode,
  areaName: area,
  coordinate: join([longitude, latitude], ','),
});

/** A customer's receiving address, as the account service takes it. */
export const saleAddress = (form: Address, customerId?: string): PartnerAddressEntry => ({
  receiverName: form.contactName ?? '',
  customerId,
  ...regionFields(form),
});

/** The address from which a supplier sends. */
export const purchaseAddress = (form: Address, supplierId?: string): PartnerAddressEntry => ({
  deliverName: form.contactName ?? '',
  supplierId,
  ...regionFields(form),
});

/** An address of the warehouse, which receives ("OBTAIN") or sends ("DELIVER"). */
export const storageAddress = (form: Address, addressType: 'OBTAIN' | 'DELIVER'): WarehouseAddress => ({
  linkmanName: form.contactName,
  // Another name is another person, whom the address book does not know yet.
  linkmanId: (form.contactName === form.staffName && form.staffId) || '',
  phone: form.phone,
  address: form.address,
  sourceType: 'ECTOCYST',
  makeUse: 'ENABLE',
  addressType,
  provinceCode: form.provinceCode,
  province: form.province,
  marketCode: form.cityCode,
  market: form.city,
  distinguishCode: form.areaCode,
  distinguish: form.area,
  // An address that was not found has no coordinates. If they were left out, it would keep those of the last one.
  longitude: form.longitude ?? '',
  latitude: form.latitude ?? '',
});

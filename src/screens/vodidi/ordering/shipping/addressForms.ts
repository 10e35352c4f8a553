import type { Params } from '@/api/endpoint';
import type { FormValues } from '@/components/form/formField';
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
export function addressFault({ phone, address, contactName, ...region }: FormValues): string | undefined {
  const codes = ['area', 'areaCode', 'city', 'cityCode', 'province', 'provinceCode'];
  if (!regexp.mobile.test(phone ?? '')) return '请填写正确的手机号码';
  if (String(address ?? '').length > 36) return '详细地址不能超过36个字符';
  if (!codes.some((name) => region[name])) return '区域不能为空';
  return String(contactName ?? '').length > 11 ? '姓名不能超过11个字符' : undefined;
}

/** The first fault of a vehicle and its driver. */
export function vehicleFault(vehicle: FormValues): string | undefined {
  const { phone, driverName = '' } = vehicle;
  if (!regexp.mobile.test(phone ?? '')) return '请填写正确的手机号码';
  const tooWide = (name: string, label: string, width: number): string | undefined =>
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

const regionFields = (form: FormValues): Params => ({
  phone: form['phone'],
  address: form['address'],
  AreaName: join([form['province'], form['city'], form['area']]),
  provinceCode: form['provinceCode'],
  provinceName: form['province'],
  cityCode: form['cityCode'],
  cityName: form['city'],
  areaCode: form['areaCode'],
  areaName: form['area'],
  coordinate: join([form['longitude'], form['latitude']], ','),
});

/** A customer's receiving address, as the account service takes it. */
export const saleAddress = (form: FormValues, customerId: unknown, more: Params = {}): Params => ({
  receiverName: form['contactName'] ?? '',
  customerId,
  ...regionFields(form),
  ...more,
});

/** The address from which a supplier sends. */
export const purchaseAddress = (form: FormValues, supplierId: unknown, more: Params = {}): Params => ({
  deliverName: form['contactName'] ?? '',
  supplierId,
  ...regionFields(form),
  ...more,
});

/** An address of the warehouse, which receives ("OBTAIN") or sends ("DELIVER"). */
export const storageAddress = (form: FormValues, more: Params = {}): Params => ({
  linkmanName: form['contactName'],
  linkmanId: '',
  phone: form['phone'],
  address: form['address'],
  sourceType: 'ECTOCYST',
  makeUse: 'ENABLE',
  addressType: 'OBTAIN',
  provinceCode: form['provinceCode'],
  province: form['province'],
  marketCode: form['cityCode'],
  market: form['city'],
  distinguishCode: form['areaCode'],
  distinguish: form['area'],
  longitude: form['longitude'],
  latitude: form['latitude'],
  ...more,
});

/*
 * Builds sample addresses and vehicles once, at load, from staff and addressIn. Each list counts
 * its ids from a base of its own, and nextId begins at 4901, above those bases.
 */
import { addressIn } from './cities';
import { staff } from './staff';

/** Addresses between which goods travel, and the vehicles that carry them. */

type Body = Record<string, any>;

const senders = ['沈立 杭州市 13800000021', '陆萍 苏州市 13800000022', '顾海峰 无锡市 13800000023'];

export const supplierAddresses: Body[] = senders.map((sender, index) => {
  const [receiverName, city = '', phone] = sender.split(' ');
  // The position leaves the address as two fields and comes back as one string, longitude first.
  const { longitude, latitude, ...address } = addressIn(city, 4001 + index);
  return { ...address, addressId: String(4001 + index), receiverName, phone, coordinate: `${longitude},${latitude}` };
});

/** The own warehouses, where the storekeepers take deliveries. */
export const receivingAddresses: Body[] = staff
  .filter(({ departmentName }) => departmentName === '仓储部')
  .slice(0, 3)
  .map(({ staffId: linkmanId, staffName: linkmanName, phone }, index) => {
    const { provinceName, cityName, areaName, cityCode, areaCode, ...address } = addressIn('上海市', 4101 + index);
    // The region fields get other names here; taking them out of the rest above keeps the old
    // names from staying in the record.
    const regions = { province: provinceName, market: cityName, distinguish: areaName, marketCode: cityCode, distinguishCode: areaCode };
    return { ...address, ...regions, addressId: String(4101 + index), linkmanName, linkmanId, phone };
  });

const plates =
  '沪A·D8356 浙A·K2071 苏E·88P16 沪A·F2290 沪B·06K17 苏B·M5521 浙B·33T08 皖A·Q7164 沪A·D1183 苏A·9H205 沪C·N6637 浙A·L4092'.split(' ');
const drivers = staff.filter(({ positionName }) => positionName === '司机');

/** The first ones belong to the company, the others to those who drive for it. */
export const vehicles: Body[] = plates.map((plateNumber, index) => {
  // Undefined once the drivers run out. Index 5 then gets the second of the four names, a phone
  // number ending in 4305 and the driver id 4306.
  const driver = drivers[index];
  return {
    vehicleId: String(4201 + index),
    plateNumber,
    driverName: driver?.staffName ?? ['郝师傅', '雷师傅', '邵师傅', '葛师傅'][index % 4],
    driverPhone: driver?.phone ?? `1370000${4300 + index}`,
    driverId: driver?.staffId ?? String(4301 + index),
    logisticsCompanyType: driver ? 'AUTOTROPHY' : 'ECTOCYST',
  };
});

let lastId = 4900;
export const nextId = (): string => String(++lastId);

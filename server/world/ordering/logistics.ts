import { type Address, addressIn } from '../cities';
import { ownCompany } from '../companies';
import { findPartner, partners } from '../partners';
import { type Body, idsAfter } from '../record';
import { staff } from '../staff';

/** Addresses of senders and receivers, and vehicles. */

/** The addresses of partners. Each has its own one and a second one. */
export const partnerAddresses: Body[] = partners.flatMap((partner, index) => {
  const { relationId, linkmanName: receiverName, phone, cityName } = partner;
  const place = (
    { provinceName, provinceCode, areaName, areaCode, cityCode, address, longitude, latitude }: Address,
    addressId: number,
  ) => ({
    relationId,
    addressId: String(addressId),
    receiverName,
    phone,
    provinceName,
    provinceCode,
    cityName,
    cityCode,
    areaName,
    areaCode,
    address,
    coordinate: `${longitude},${latitude}`,
  });
  return [place(partner, 40_000 + index), place(addressIn(cityName, 41_000 + index), 41_000 + index)];
});

/** The addresses of a partner, by the id of the company or of the relation. */
export function addressesOf(partnerId: unknown): Body[] {
  const partner = findPartner(partnerId);
  return partnerAddresses.filter(({ relationId }) => (partner ? findPartner(relationId) === partner : relationId === partnerId));
}

const storekeepers = staff.filter(({ departmentName }) => departmentName === '仓储部').slice(0, 3);

/** The addresses of the company's warehouses: "OBTAIN" for receiving, and "DELIVER" for sending. */
export const warehouseAddresses: Body[] = ['OBTAIN', 'DELIVER'].flatMap((addressType, kind) =>
  storekeepers.map(({ staffId: linkmanId, staffName: linkmanName, phone }, index) => {
    const addressId = 4101 + 10 * kind + index;
    const { provinceName, cityName, areaName, cityCode, areaCode, ...address } = addressIn('上海市', addressId);
    const regions = { province: provinceName, market: cityName, distinguish: areaName, marketCode: cityCode, distinguishCode: areaCode };
    return { ...address, ...regions, addressId: String(addressId), addressType, linkmanName, linkmanId, phone };
  }),
);

const toWarehouse = ({ receiverName, provinceName, cityName, areaName, cityCode, areaCode, coordinate, ...place }: Body): Body => {
  const [longitude, latitude] = String(coordinate).split(',');
  const regions = { province: provinceName, market: cityName, distinguish: areaName, marketCode: cityCode, distinguishCode: areaCode };
  return { ...place, ...regions, linkmanName: receiverName, longitude, latitude };
};

/** Converts an address of a warehouse into the form of partners' addresses. */
export const toPartner = ({
  linkmanName,
  province,
  market,
  distinguish,
  marketCode,
  distinguishCode,
  longitude,
  latitude,
  ...place
}: Body): Body => {
  const regions = { provinceName: province, cityName: market, areaName: distinguish, cityCode: marketCode, areaCode: distinguishCode };
  return { ...place, ...regions, receiverName: linkmanName, coordinate: `${longitude},${latitude}` };
};

// Suppliers also know the addresses at which the company receives goods.
partnerAddresses.push(
  ...warehouseAddresses
    .filter(({ addressType }) => addressType === 'OBTAIN')
    .map((place) => ({ ...toPartner(place), relationId: ownCompany })),
);

/** The addresses of any company, in the form of warehouses' addresses. */
export const placesOf = (companyId: unknown, addressType: 'OBTAIN' | 'DELIVER'): Body[] =>
  findPartner(companyId)
    ? addressesOf(companyId).map(toWarehouse)
    : warehouseAddresses.filter((address) => address['addressType'] === addressType);

const plates =
  '沪A·D8356 浙A·K2071 苏E·88P16 沪A·F2290 沪B·06K17 苏B·M5521 浙B·33T08 皖A·Q7164 沪A·D1183 苏A·9H205 沪C·N6637 浙A·L4092'.split(' ');
const drivers = staff.filter(({ positionName }) => positionName === '司机');

/** The vehicles. The first ones belong to the company, the others to carriers. */
export const vehicles: Body[] = plates.map((plateNumber, index) => {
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

export const nextId = idsAfter(4900);

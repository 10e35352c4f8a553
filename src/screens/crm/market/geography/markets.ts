import type { GeographicMarket } from '@/api/records/crm/markets';
import { textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import { mapWebService, toPosition } from '@/core/services/mapWebService';
import { addressParts } from '@/core/regions';

export interface MarketValues {
  marketName?: Choice;
  industryName?: { value?: Choice[] };
  /** Province, city and district. */
  region?: { value?: Choice[] };
  address?: Choice;
}

/** A market as the form holds it. */
export function marketValues(market: GeographicMarket): MarketValues {
  const { marketName, geographicIndustryRelationDTOS, province, provinceCode, city, cityCode, district, districtCode } = market;
  const levels = [
    { label: province, value: provinceCode },
    { label: city, value: cityCode },
    { label: district, value: districtCode },
  ];
  return {
    marketName: { value: marketName ?? '' },
    industryName: {
      value: (geographicIndustryRelationDTOS ?? []).map(({ industrySubdivisionId, industryName }) => ({
        label: industryName ?? '',
        value: industrySubdivisionId ?? '',
      })),
    },
    region: { value: levels.filter(({ label, value }) => label && value) as Choice[] },
    address: { value: market.fullAddress ?? '' },
  };
}

/** The entered market as the server takes it, but without its position. */
export function marketOf({ marketName, industryName, region, address }: MarketValues): GeographicMarket {
  const [province, city, district] = region?.value ?? [];
  return {
    marketName: textOf(marketName),
    geographicIndustryRelationDTOS: (industryName?.value ?? []).map(({ label, value }) => ({
      industrySubdivisionId: value ?? '',
      industryName: label ?? '',
    })),
    province: province?.label ?? '',
    provinceCode: province?.value ?? '',
    city: city?.label ?? '',
    cityCode: city?.value ?? '',
    district: district?.label ?? '',
    districtCode: district?.value ?? '',
    fullAddress: textOf(address),
  };
}

const addressOf = ({ provinceCode, cityCode, districtCode, fullAddress }: GeographicMarket): string =>
  [provinceCode, cityCode, districtCode, fullAddress].map((part) => part ?? '').join();

type Place = Pick<GeographicMarket, 'latitude' | 'longitude'>;

export const nowhere: Place = { latitude: '', longitude: '' };

/** The position of a market. If the address is unchanged, the position stays: the map may not find the address again. */
export async function placeOf(entry: GeographicMarket, before?: GeographicMarket): Promise<Place> {
  if (before?.latitude && before.longitude && addressOf(before) === addressOf(entry))
    return { latitude: before.latitude, longitude: before.longitude };
  const regions = addressParts(entry.province, entry.city, entry.district);
  if (!regions.length) return nowhere;
  const [found] = await mapWebService.placeText([...regions, entry.fullAddress].filter(Boolean).join(','), regions);
  return found?.location ? toPosition(found.location) : nowhere;
}

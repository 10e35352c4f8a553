import type { Choice } from '@/components/picker/choice';
import { type Region, regionTable } from '@/core/regions';

const municipalities = ['110000', '120000', '310000', '500000'];

const toChoice = ({ name, adCode }: Region): Choice => ({ label: name, value: adCode });

export const provinces = (): Choice[] => regionTable.filter(({ level }) => level === 'PROVINCE').map(toChoice);

/** The cities of a province. For a municipality, which is a city itself: its districts. */
export function citiesIn(province: string): Choice[] {
  const level = municipalities.includes(province) ? 'AREA' : 'CITY';
  return regionTable.filter((region) => region.level === level && region.adCode.startsWith(province.slice(0, 2))).map(toChoice);
}

/** The chosen region, as the server takes it. */
export function regionQuery(province?: Choice, city?: Choice) {
  const chosen: string | null = city?.value ?? null;
  return {
    ...(province && { province: province.value as string }),
    ...(municipalities.includes(province?.value) ? { area: chosen } : { city: chosen }),
  };
}

export interface Region {
  /** Code of the national standard, six digits. */
  adCode: string;
  name: string;
  level: 'COUNTRY' | 'PROVINCE' | 'CITY' | 'AREA';
  parentCode: string;
}

const country: Region = { adCode: '100000', name: '中国', level: 'COUNTRY', parentCode: '' };

/**
 * The country and its administrative regions in the order of their codes. Empty until `loadRegions` has resolved, as only a few
 * screens need the data: they wait for it before they read the table.
 */
export const regionTable: Region[] = [];

/** Each entry writes only those digits of its code that follow its parent's. */
export function readRegions(data: string): Region[] {
  let code = '';
  return Array.from(data.matchAll(/(\d+)(\D+)/g), ([, digits = '', name = '']): Region => {
    const parent = code.slice(0, 6 - digits.length);
    code = parent + digits;
    if (digits.length === 6) return { adCode: code, name, level: 'PROVINCE', parentCode: country.adCode };
    return { adCode: code, name, level: digits.length === 4 ? 'CITY' : 'AREA', parentCode: parent.padEnd(6, '0') };
  });
}

let loading: Promise<Region[]> | undefined;

export function loadRegions(): Promise<Region[]> {
  loading ??= import('./regionData').then(
    ({ regionData }) => {
      regionTable.push(country, ...readRegions(regionData));
      return regionTable;
    },
    (error: unknown) => {
      loading = undefined;
      throw error;
    },
  );
  return loading;
}

/** These only group the districts and counties below them: no address has them, and no map knows them. */
const groups = ['市辖区', '县', '省直辖县级行政区划', '自治区直辖县级行政区划'];

export const isNamed = (part?: string): part is string => Boolean(part) && !groups.includes(part!);

/** What an address says, as people write it. A municipality may stand there as a province and once more as its city. */
export const addressParts = (...parts: (string | undefined)[]): string[] => [...new Set(parts.filter(isNamed))];

type Code = string | number | null | undefined;

export const regionName = (code: Code): string | undefined => regionTable.find(({ adCode }) => adCode === String(code))?.name;

/** The regions of an address by their codes, the largest first. Codes that are missing or unknown are left out. */
export const regionNames = (...codes: Code[]): string[] =>
  regionTable.flatMap(({ adCode, name }) => (codes.some((code) => String(code) === adCode) && isNamed(name) ? name : []));

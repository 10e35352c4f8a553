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

/** Names of the regions with these codes, the largest first. Codes that are missing or unknown are left out. */
export const regionNames = (...codes: (string | number | null | undefined)[]): string[] =>
  regionTable.filter(({ adCode }) => codes.some((code) => String(code) === adCode)).map(({ name }) => name);

import type { Region } from '@/core/regions';

/** What stands between a municipality and its districts has no name of its own: "市辖区". */
const nameless = ['110100', '120100', '310100', '500100', '500200'];

/** The name of the region with this code; empty when there is none. */
export function originName(regions: Region[], code: unknown): string {
  const named = (adCode: string): Region | undefined => regions.find((region) => region.adCode === adCode);
  const region = named(String(code));
  return (region && nameless.includes(region.adCode) ? named(region.parentCode) : region)?.name ?? '';
}

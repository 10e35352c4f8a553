import { isNamed, type Region } from '@/core/regions';

/** The name of the region with this code, or of the one around it; empty when there is none. */
export function originName(regions: Region[], code: unknown): string {
  const named = (adCode: string): Region | undefined => regions.find((region) => region.adCode === adCode);
  const region = named(String(code));
  return (region && !isNamed(region.name) ? named(region.parentCode) : region)?.name ?? '';
}

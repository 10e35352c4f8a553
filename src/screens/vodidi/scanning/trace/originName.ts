import { isNamed, type Region } from '@/core/regions';

/** The name of the region with this code. If it has none, that of the region around it, or an empty text. */
export function originName(regions: Region[], code: unknown): string {
  const named = (adCode: string): Region | undefined => regions.find((region) => region.adCode === adCode);
  const region = named(String(code));
  return (region && !isNamed(region.name) ? named(region.parentCode) : region)?.name ?? '';
}

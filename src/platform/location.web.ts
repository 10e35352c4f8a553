import type { Fix } from './location';

const options = { enableHighAccuracy: true, timeout: 10_000 };
const toFix = ({ coords: { latitude, longitude } }: GeolocationPosition): Fix => ({ latitude, longitude });

export async function startMaps(): Promise<void> {}

export const locate = (): Promise<Fix> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition((position) => resolve(toFix(position)), reject, options);
  });

export async function watch(onFix: (fix: Fix) => void): Promise<() => void> {
  const id = navigator.geolocation.watchPosition((position) => onFix(toFix(position)), undefined, options);
  return () => navigator.geolocation.clearWatch(id);
}

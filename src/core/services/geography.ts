/** A place on the maps that this country's providers use (GCJ-02). */
export interface Position {
  latitude: number;
  longitude: number;
}

const earthRadius = 6_371_000;
const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Metres in a straight line. A missing coordinate counts as 0. */
export function distanceBetween(from: Partial<Position>, to: Partial<Position>): number {
  const [latitude1, latitude2] = [radians(from.latitude ?? 0), radians(to.latitude ?? 0)];
  const turn = radians((to.longitude ?? 0) - (from.longitude ?? 0));
  const chord = Math.sin((latitude2 - latitude1) / 2) ** 2 + Math.cos(latitude1) * Math.cos(latitude2) * Math.sin(turn / 2) ** 2;
  return 2 * earthRadius * Math.asin(Math.min(1, Math.sqrt(chord)));
}

/** The same place on Baidu's maps, which have coordinates of their own (BD-09). */
export function toBaidu({ latitude, longitude }: Position): Position {
  const factor = Math.PI * (3000 / 180);
  const distance = Math.hypot(longitude, latitude) + 0.00002 * Math.sin(latitude * factor);
  const angle = Math.atan2(latitude, longitude) + 0.000003 * Math.cos(longitude * factor);
  return { latitude: distance * Math.sin(angle) + 0.006, longitude: distance * Math.cos(angle) + 0.0065 };
}

/** Width of the whole world on the screen. */
const worldSize = (zoom: number): number => 256 * 2 ** zoom;

/** Where a place lies on a map of the world, in points of the screen at that zoom. */
export function project({ latitude, longitude }: Position, zoom: number): { x: number; y: number } {
  const height = Math.log(Math.tan(Math.PI / 4 + radians(latitude) / 2));
  return { x: (longitude / 360 + 0.5) * worldSize(zoom), y: (0.5 - height / (2 * Math.PI)) * worldSize(zoom) };
}

export function unproject(point: { x: number; y: number }, zoom: number): Position {
  const height = (0.5 - point.y / worldSize(zoom)) * 2 * Math.PI;
  return { latitude: (Math.atan(Math.sinh(height)) * 180) / Math.PI, longitude: (point.x / worldSize(zoom) - 0.5) * 360 };
}

export interface Cluster<Place extends Position> extends Position {
  places: Place[];
}

/** Groups places that lie within `radius` points of each other on the screen. A place without others near it is left out. */
export function clusterPlaces<Place extends Position>(places: Place[], zoom: number, radius: number): Cluster<Place>[] {
  const clusters: (Cluster<Place> & { x: number; y: number })[] = [];
  for (const place of places) {
    const point = project(place, zoom);
    const near = clusters.find(({ x, y }) => Math.hypot(x - point.x, y - point.y) <= radius);
    if (near) near.places.push(place);
    else clusters.push({ ...point, latitude: place.latitude, longitude: place.longitude, places: [place] });
  }
  return clusters.filter((cluster) => cluster.places.length > 1);
}

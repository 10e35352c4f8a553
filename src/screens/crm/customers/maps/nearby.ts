import type { PlacedCustomer } from '@/api/records/crm/customerRecords';
import { distanceBetween, type Position, project, unproject } from '@/core/services/geography';

/** A customer with a position, and the distance to it in metres. */
export interface NearbyCustomer extends Omit<PlacedCustomer, 'latitude' | 'longitude'>, Position {
  /** Longitude and latitude as the server wrote them. */
  locationData: string;
  distance: number;
}

/** The customers at one place, the nearest place first. */
export interface CustomerPlace extends Position {
  location: string;
  address?: string;
  distance: number;
  children: NearbyCustomer[];
}

/** The customers with their distances from a place. Customers without a position are left out, as they can't be drawn. */
export const measured = (customers: PlacedCustomer[], origin: Position): NearbyCustomer[] =>
  customers.flatMap(({ latitude, longitude, ...customer }) => {
    const position = { latitude: Number(latitude), longitude: Number(longitude) };
    if (!position.latitude || !position.longitude) return [];
    return { ...customer, ...position, locationData: `${longitude},${latitude}`, distance: distanceBetween(origin, position) };
  });

export function placesOf(customers: NearbyCustomer[]): CustomerPlace[] {
  const places = new Map<string, CustomerPlace>();
  for (const customer of [...customers].sort((one, other) => one.distance - other.distance)) {
    const { locationData: location, latitude, longitude, address, distance } = customer;
    const place = places.get(location);
    if (place) place.children.push(customer);
    else places.set(location, { location, latitude, longitude, address, distance, children: [customer] });
  }
  return [...places.values()];
}

/** How many signs have room around the centre of a map. */
const room = 20;
/** Closer than this, a map shows single houses. */
const closest = 17;

/**
 * The zoom at which the signs around the centre can be read. At `whole` a map shows all within the radius, in metres, and with each step half of
 * that distance. Signs that all stand further away stay in sight, however many they are.
 */
export function readableZoom(places: CustomerPlace[], radius: number, whole: number): number {
  const shownAt = (zoom: number): number => places.filter(({ distance }) => distance < radius / 2 ** (zoom - whole)).length;
  let zoom = whole;
  while (zoom < closest && shownAt(zoom) > room && shownAt(zoom + 1)) zoom += 1;
  return zoom;
}

/** The parameters with which a map can be opened. */
export interface GivenPlace {
  latitude?: string | number;
  longitude?: string | number;
  location?: { latitude?: string | number; longitude?: string | number };
  /** "user" shows the map around the user, whatever other place was given. */
  _type?: string;
}

/** The place that a map was opened for. Undefined if it is the user's own, which is not known yet. */
export function placeGiven({ _type, location, ...place }: GivenPlace): Position | undefined {
  const { latitude, longitude } = _type !== 'user' && place.latitude ? place : (location ?? {});
  return Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined;
}

/** The position that many points further down on the screen. A sign at this position has its middle at the original one. */
export function below(position: Position, points: number, zoom: number): Position {
  const { x, y } = project(position, zoom);
  return unproject({ x, y: y + points }, zoom);
}

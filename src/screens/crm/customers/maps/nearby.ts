import type { PlacedCustomer } from '@/api/records/crm/customerRecords';
import { distanceBetween, type Position, project, unproject } from '@/core/services/geography';

/** A customer, and how far it is in metres. */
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

/** How far customers are from a place. Nobody knows where to draw one without a position. */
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

/** With what a map can be opened. */
export interface GivenPlace {
  latitude?: string | number;
  longitude?: string | number;
  location?: { latitude?: string | number; longitude?: string | number };
  /** "user": around the user, whatever else was given. */
  _type?: string;
}

/** Around what a map was asked to look. Nothing: around the user, whose position is not known yet. */
export function placeGiven({ _type, location, ...place }: GivenPlace): Position | undefined {
  const { latitude, longitude } = _type !== 'user' && place.latitude ? place : (location ?? {});
  return Number(latitude) && Number(longitude) ? { latitude: Number(latitude), longitude: Number(longitude) } : undefined;
}

/** So many points of the screen further down. A sign that stands there has its middle at the position. */
export function below(position: Position, points: number, zoom: number): Position {
  const { x, y } = project(position, zoom);
  return unproject({ x, y: y + points }, zoom);
}

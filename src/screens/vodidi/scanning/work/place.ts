import type { MoveBill, ScannedPlace } from '@/api/records/scanning/scanning';
import type { Warehouse } from '@/api/records/receiving/warehouses';
import type { Chosen } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';

/** Where goods are to go: a warehouse, an area in it, and a location there. Each level is chosen among the children of the one above. */
export interface Place {
  warehouse?: Chosen<Pick<Warehouse, 'clerkId' | 'clerkName'>>;
  area?: Choice;
  location?: Choice;
}

/** The locations of an area. If they are on shelves, a location is named with its shelf. */
export const locationsIn = ({ children = [] }: Choice = {}): Choice[] =>
  children.flatMap((child) =>
    child.children?.length
      ? locationsIn(child).map((location) => ({ ...location, label: `${child.label ?? ''} ${location.label ?? ''}` }))
      : [child],
  );

/** A single choice is made automatically. */
const only = (choices: Choice[]): Choice | undefined => (choices.length === 1 ? choices[0] : undefined);

const inArea = (area?: Choice): Pick<Place, 'area' | 'location'> => ({ area, location: only(locationsIn(area)) });

/** The place after a choice. Levels below the changed one are emptied, since they belong to another place. */
export function withChoice(place: Place, level: keyof Place, choice?: Choice): Place {
  if (level === 'warehouse') return { warehouse: choice, ...inArea(only(choice?.children ?? [])) };
  return level === 'area' ? { warehouse: place.warehouse, ...inArea(choice) } : { ...place, location: choice };
}

/** The place that needs no choice: the only warehouse, and the only places in it. */
export const onlyPlace = (warehouses: Choice[]): Place => withChoice({}, 'warehouse', only(warehouses));

const withoutBelow = (choice?: Choice): Choice | undefined => choice && { ...choice, children: undefined };

/** The place without the trees of all other places in its warehouse. */
export const placeAlone = ({ warehouse, area, location }: Place): Place => ({
  warehouse: withoutBelow(warehouse),
  area: withoutBelow(area),
  location,
});

/** Finds a place among the warehouses as they are now. */
export function placeAmong(warehouses: Choice[], place: Place): Place {
  const find = (choices: Choice[] = [], named?: Choice): Choice | undefined =>
    choices.find(({ value }) => named && String(value) === String(named.value));
  const warehouse = find(warehouses, place.warehouse);
  const area = find(warehouse?.children, place.area);
  return { warehouse, area, location: find(locationsIn(area), place.location) };
}

/** The level that is still to be chosen, if the warehouse has such places. */
export function placeFault({ warehouse, area, location }: Place): string | undefined {
  if (warehouse?.children?.length && !area) return '请选择库区';
  return locationsIn(area).length && !location ? '请选择库位' : undefined;
}

/** The names of places from the top, each place once. */
export const joinNames = (...levels: [id: unknown, name?: string][]): string =>
  levels
    .filter(([id, name], index) => name && levels.findIndex(([other]) => other === id) === index)
    .map(([, name]) => name)
    .join(' ');

/** A chosen place as goods are sent to it: the warehouse, and the last level below it. */
export function sentPlace({ warehouse, area, location }: Place) {
  const levels = [warehouse, area, location].filter((level) => level !== undefined);
  const { clerkId = '', clerkName = '' } = warehouse ?? {};
  return {
    warehouseTopId: warehouse?.value,
    warehouseId: levels.at(-1)?.value,
    warehouseName: joinNames(...levels.map(({ value, label }): [unknown, string | undefined] => [value, label])),
    clerkId,
    clerkName,
  };
}
/** A chosen place, as requests and records name it. */
export const toScannedPlace = ({ warehouse, area, location }: Place = {}): ScannedPlace => ({
  warehouseTopId: warehouse?.value ?? '',
  warehouseTopName: warehouse?.label ?? '',
  midWarehouseId: area?.value ?? '',
  midWarehouseName: area?.label ?? '',
  warehouseId: location?.value ?? '',
  warehouseName: location?.label ?? '',
});

/** Where scanned goods lie, as the user reads it. */
export const placeText = (place: ScannedPlace): string =>
  joinNames(
    [place.warehouseTopId, place.warehouseTopName],
    [place.midWarehouseId, place.midWarehouseName],
    [place.warehouseId, place.warehouseName],
  );

/** Where goods are moved to, as the user reads it. */
export const targetText = (bill: MoveBill): string =>
  joinNames(
    [bill.inputWarehouseTopId, bill.inputWarehouseTopName],
    [bill.inputMidWarehouseId, bill.inputMidWarehouseName],
    [bill.inputWarehouseId, bill.inputWarehouseName],
  );

import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PlacingValues } from '@/stock/placing/placing';

const placeField = (title: string, name: keyof PlacingValues, list: Choice[]): FormField<PlacingValues> => ({
  type: 'select',
  title,
  name,
  required: list.length > 0,
  disabled: !list.length,
  attr: { placeholder: `请选择${title}`, list },
});

/** The locations of an area, each as the way to it. */
const locationsIn = (area?: Choice): Choice[] => (area?.children ?? []).map((place) => ({ label: place.label, value: [area, place] }));

/** The location of an area that has only one. An area without locations holds the goods itself. */
function locationIn(area?: Choice): Pick<PlacingValues, 'location'> {
  const locations = locationsIn(area);
  if (area && !locations.length) return { location: { label: '', value: [area] } };
  return { location: locations.length === 1 ? locations[0] : undefined };
}

/** Rows for an area of the receiving warehouse and a location in it. */
export function placeForm(areas: Choice[]) {
  const only = areas.length === 1 ? areas[0] : undefined;
  return {
    fields: ({ reservoirArea }: PlacingValues): FormField<PlacingValues>[] => [
      placeField('库区', 'reservoirArea', areas),
      { ...placeField('库位', 'location', locationsIn(reservoirArea)), waitsFor: areas.length > 0 && !reservoirArea && '库区' },
    ],
    /** The first values of the form, and of each new line. */
    start: { reservoirArea: only, ...locationIn(only) },
    fillIn: (changed: string, { reservoirArea }: PlacingValues) => (changed === 'reservoirArea' ? locationIn(reservoirArea) : {}),
  };
}

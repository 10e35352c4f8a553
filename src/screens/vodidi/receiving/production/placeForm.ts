import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import type { PlacingValues } from '@/stock/placing/placing';

const placeField = (title: string, name: keyof PlacingValues): FormField<PlacingValues> => ({
  type: 'select',
  title,
  name,
  attr: { placeholder: `请选择${title}` },
});

function offer(field: FormField, list: Choice[]): void {
  field.required = list.length > 0;
  field.attr = { ...field.attr, list, disabled: !list.length };
}

/** Rows for an area of the receiving warehouse and a location in it. What leaves no choice is filled in. */
export function placeForm(areas: Choice[]) {
  const area = placeField('库区', 'reservoirArea');
  const location = placeField('库位', 'location');
  offer(area, areas);

  const enter = (chosen?: Choice): Pick<PlacingValues, 'location'> => {
    const locations = (chosen?.children ?? []).map((place) => ({ label: place.label, value: [chosen, place] }));
    offer(location, locations);
    location.waitsFor = areas.length > 0 && !chosen && area.title;
    // An area without locations holds the goods itself.
    if (chosen && !locations.length) return { location: { label: '', value: [chosen] } };
    return { location: locations.length === 1 ? locations[0] : undefined };
  };

  const only = areas.length === 1 ? areas[0] : undefined;
  return {
    fields: [area, location],
    /** What it holds at first, and anew for each line. */
    start: () => ({ reservoirArea: only, ...enter(only) }),
    fillIn: (changed: string, { reservoirArea }: PlacingValues) => (changed === 'reservoirArea' ? enter(reservoirArea) : {}),
  };
}

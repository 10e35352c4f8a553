import React from 'react';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { unit } from '@/core/unit';
import { choose } from './choose';
import { locationsIn, onlyPlace, type Place, placeAlone, placeAmong, placeFault, withChoice } from './place';

const row = (title: string, name: keyof Place, list: Choice[], isFixed?: boolean, required = list.length > 0): FormField<Place> => ({
  type: 'select',
  title,
  name,
  required,
  disabled: isFixed || !list.length,
  attr: { placeholder: list.length ? `请选择${title}` : ' ', list, showSearchBar: true },
});

interface RowsProps {
  warehouses: Choice[];
  place: Place;
  /** A warehouse has to be chosen. */
  isRequired?: boolean;
  /** The place cannot be changed now. */
  isFixed?: boolean;
  onChange: (place: Place) => void;
}

/** Chooses a place from the top down. A level can be chosen if the level above it has places below. */
export function PlaceRows({ warehouses, place, isRequired = false, isFixed, onChange }: RowsProps): React.ReactNode {
  const form = React.useRef<KtDialogPageList<Place>>(null);
  React.useEffect(() => form.current?.replace({ ...place }), [place]);
  /** The place before the last choice. If that was a mistake, the user comes back to all of it. */
  const before = React.useRef<Place>({});
  const choose = (level: keyof Place, choice?: Choice): void => {
    const { current: left } = before;
    before.current = place;
    onChange(choice?.value && choice.value === left[level]?.value ? left : withChoice(place, level, choice));
  };
  const fields = [
    row('仓库', 'warehouse', warehouses, isFixed, isRequired),
    row('库区', 'area', place.warehouse?.children ?? [], isFixed),
    row('库位', 'location', locationsIn(place.area), isFixed),
  ];
  return (
    <KtDialogPageList<Place>
      ref={form}
      list={fields}
      itemValue={{ ...place }}
      onChange={({ item }) => choose(item.name, item[item.name])}
    />
  );
}

interface Props {
  title?: string;
  warehouses: Choice[];
  /** The place that was chosen before, or the only possible one. */
  place?: Place;
  /** Why goods cannot go to a place. */
  fault?: (place: Place) => string | undefined;
  /** The question to users who go back after their first choice: whether that is to count. */
  unkept?: string;
  onSubmit: (place: Place) => void;
  close: () => void;
}

/** Where the scanned goods go. */
export function PlaceDialog({ title = '请选择仓库', warehouses, place: given, fault, unkept, onSubmit, close }: Props): React.ReactNode {
  const [start] = React.useState(() => (given ? placeAmong(warehouses, given) : onlyPlace(warehouses)));
  const [place, setPlace] = React.useState(start);
  const change = (changed: Place): void => {
    const wrong = fault?.(changed);
    if (wrong) unit.Toast.show(wrong);
    // A refused choice does not stay in its row.
    setPlace(wrong ? { ...place } : changed);
  };
  const submit = (): void => {
    const wrong = placeFault(place) ?? fault?.(place);
    if (wrong) unit.Toast.show(wrong);
    else if (place.warehouse) onSubmit(placeAlone(place));
    else close();
  };
  const askToKeep = async (question: string): Promise<void> => {
    const answer = await choose(question, ['否', '是']);
    if (answer === '是') submit();
    else if (answer) close();
  };
  const canKeep = unkept && !given && place.area;
  return (
    <KtDialog
      title={title}
      // The only place is chosen by itself, but not kept without a confirmation.
      holds={() => Boolean(canKeep) || !unit.isEqual(place, start)}
      onSubmit={submit}
      back={canKeep ? () => void askToKeep(unkept) : undefined}
      close={close}
    >
      <PlaceRows warehouses={warehouses} place={place} onChange={change} />
    </KtDialog>
  );
}

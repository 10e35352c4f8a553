import React from 'react';

/** Where a line stands. It goes with the line when others before it are removed, so read it when something is pressed. */
export interface Place {
  readonly key: number;
  index: number;
}

type Draw<Line> = (line: Line, place: Place) => React.ReactNode;

interface LineProps<Line> {
  line: Line;
  place: Place;
  draw: Draw<Line>;
}

const DrawnLine = React.memo(function DrawnLine<Line>({ line, place, draw }: LineProps<Line>): React.ReactNode {
  return draw(line, place);
}) as <Line>(props: LineProps<Line>) => React.ReactNode;

/** As many as a screen holds, and some more. */
const portion = 20;
/** Every portion has all that stands laid out again, so they grow: up to what a press can wait for. */
const largestPortion = 200;
/** What stands at once in a card: one that grows while its list is scrolled pushes away what is being read. */
const inCard = 100;

let lastKey = 0;

interface Standing<Line> {
  lines: readonly Line[];
  places: Place[];
}

/** The lines at the end stay the same when others are removed or added. All others are known by how many stand before them. */
function follow<Line>(before: Standing<Line>, lines: readonly Line[]): Standing<Line> {
  const shorter = Math.min(before.lines.length, lines.length);
  let same = 0;
  while (same < shorter && before.lines.at(-1 - same) === lines.at(-1 - same)) same++;
  const [oldEnd, end] = [before.lines.length - same, lines.length - same];
  const kept = before.places.slice(0, Math.min(oldEnd, end));
  const added = Array.from({ length: end - kept.length }, (_, index): Place => ({ key: ++lastKey, index: kept.length + index }));
  return { lines, places: [...kept, ...added, ...before.places.slice(oldEnd)] };
}

interface Props<Line> {
  lines: readonly Line[];
  draw: Draw<Line>;
  /** They stand in a card, and only those of a very long one wait. */
  atOnce?: boolean;
}

/**
 * The lines of a form, of which there may be hundreds. The first ones open with it, the others follow in portions: what is
 * pressed meanwhile is answered. As long as `draw` is the same function, only changed lines are drawn again.
 */
export function Lines<Line>({ lines, draw, atOnce = false }: Props<Line>): React.ReactNode {
  const [count, setCount] = React.useState(atOnce ? inCard : portion);
  const [known, setKnown] = React.useState<Standing<Line>>(() => follow({ lines: [], places: [] }, lines));
  const standing = known.lines === lines ? known : follow(known, lines);
  if (standing !== known) setKnown(standing);
  const { places } = standing;
  React.useLayoutEffect(() => places.forEach((place, index) => void (place.index = index)), [places]);
  const isShort = count < lines.length;
  React.useEffect(() => {
    if (isShort) React.startTransition(() => setCount(count + Math.min(count, largestPortion)));
  }, [isShort, count]);
  return lines.slice(0, count).map((line, index) => <DrawnLine key={places[index]!.key} line={line} place={places[index]!} draw={draw} />);
}

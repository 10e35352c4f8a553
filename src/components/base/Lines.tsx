import React from 'react';
import { useWindowDimensions, View } from 'react-native';
import { Scrolled } from '@/platform/scrolled';

/** The place of a line. `index` changes when lines before it are removed, so read it only when something is pressed. */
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

/** How many lines are drawn first: as many as a screen holds, and some more. */
const portion = 20;
/** Each portion lays out all drawn lines again, so portions grow, but only up to this size: a press has to wait for one. */
const largestPortion = 200;
/** How many lines a card draws at once. A card that grows while its list is scrolled would push away the text that is being read. */
const inCard = 100;
/** More lines than people enter. Above this number, only lines near the visible part are drawn. */
const many = 320;
/** The height of a line, until some are drawn and measured. */
const usualHeight = 90;

let lastKey = 0;

interface Standing<Line> {
  lines: readonly Line[];
  places: Place[];
}

/** Finds the places of changed lines. Unchanged lines at the end keep their places; all others are matched by their index. */
function follow<Line>(before: Standing<Line>, lines: readonly Line[]): Standing<Line> {
  const shorter = Math.min(before.lines.length, lines.length);
  let same = 0;
  while (same < shorter && before.lines.at(-1 - same) === lines.at(-1 - same)) same++;
  const [oldEnd, end] = [before.lines.length - same, lines.length - same];
  const kept = before.places.slice(0, Math.min(oldEnd, end));
  const added = Array.from({ length: end - kept.length }, (_, index): Place => ({ key: ++lastKey, index: kept.length + index }));
  return { lines, places: [...kept, ...added, ...before.places.slice(oldEnd)] };
}

interface GapProps {
  places: readonly Place[];
  /** The number of lines above the gap. */
  above: number;
  lineHeight: number;
  scrolled: Set<() => void>;
  onMeasure: (lineHeight: number) => void;
  onNear: (places: readonly Place[]) => void;
}

/** Leaves room for lines that are not drawn, and reports which of them come near the visible part. */
function Gap({ places, above, lineHeight, scrolled, onMeasure, onNear }: GapProps): React.ReactNode {
  const view = React.useRef<View>(null);
  const screen = useWindowDimensions().height;
  const look = (): void =>
    view.current?.measure((_x, y, _width, height, _pageX, top) => {
      // In a browser, elements behind another screen have no size.
      if (!height) return;
      onMeasure(y / above);
      const lineAt = (place: number): number => Math.max(0, Math.ceil((place - top) / lineHeight));
      const near = places.slice(lineAt(-screen), lineAt(2 * screen));
      if (near.length) onNear(near);
    });
  React.useEffect(() => {
    scrolled.add(look);
    return () => void scrolled.delete(look);
  });
  return <View ref={view} onLayout={look} style={{ width: '100%', height: places.length * lineHeight }} />;
}

interface Props<Line> {
  lines: readonly Line[];
  draw: Draw<Line>;
  /** For cards: draws all lines at once, unless there are very many. */
  atOnce?: boolean;
}

/**
 * The lines of a form or a document. The first ones are drawn at once, the others in portions, so that presses are answered
 * meanwhile. Of thousands, most are drawn only when they are scrolled to. As long as `draw` is the same function, only changed lines
 * are drawn again.
 */
export function Lines<Line>({ lines, draw, atOnce = false }: Props<Line>): React.ReactNode {
  const [count, setCount] = React.useState(atOnce ? inCard : portion);
  const [known, setKnown] = React.useState<Standing<Line>>(() => follow({ lines: [], places: [] }, lines));
  const standing = known.lines === lines ? known : follow(known, lines);
  if (standing !== known) setKnown(standing);
  const { places } = standing;
  React.useLayoutEffect(() => places.forEach((place, index) => void (place.index = index)), [places]);

  const scrolled = React.useContext(Scrolled);
  const waits = scrolled && lines.length > many;
  const isShort = !waits && count < lines.length;
  React.useEffect(() => {
    if (isShort) React.startTransition(() => setCount(count + Math.min(count, largestPortion)));
  }, [isShort, count]);

  /** Lines that were scrolled to. They stay drawn, since the user may have typed in them. */
  const [reached, setReached] = React.useState<ReadonlySet<Place>>(new Set());
  const [lineHeight, setLineHeight] = React.useState<number>();
  const isDrawn = (index: number): boolean => index < count || reached.has(places[index]!);
  const drawn: React.ReactNode[] = [];
  for (let index = 0; index < lines.length; index++) {
    const place = places[index]!;
    if (isDrawn(index)) drawn.push(<DrawnLine key={place.key} line={lines[index]!} place={place} draw={draw} />);
    else if (waits) {
      const above = index;
      while (index + 1 < lines.length && !isDrawn(index + 1)) index++;
      drawn.push(
        <Gap
          key={place.key}
          places={places.slice(above, index + 1)}
          above={above}
          lineHeight={lineHeight ?? usualHeight}
          scrolled={scrolled}
          onMeasure={(measured) => setLineHeight((before) => before ?? measured)}
          onNear={(near) => React.startTransition(() => setReached((before) => new Set([...before, ...near])))}
        />,
      );
    }
  }
  return drawn;
}

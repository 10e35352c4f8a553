import React from 'react';

interface LineProps<Line> {
  line: Line;
  index: number;
  draw: (line: Line, index: number) => React.ReactNode;
}

const DrawnLine = React.memo(function DrawnLine<Line>({ line, index, draw }: LineProps<Line>): React.ReactNode {
  return draw(line, index);
}) as <Line>(props: LineProps<Line>) => React.ReactNode;

/** As many as a screen holds, and some more. */
const portion = 20;

/**
 * The lines of a form, of which there may be hundreds. The first ones open with it, the others follow in portions: what is
 * pressed meanwhile is answered. As long as `draw` is the same function, only changed lines are drawn again.
 */
export function Lines<Line>({ lines, draw }: { lines: readonly Line[]; draw: LineProps<Line>['draw'] }): React.ReactNode {
  const [count, setCount] = React.useState(portion);
  const isShort = count < lines.length;
  React.useEffect(() => {
    if (isShort) React.startTransition(() => setCount(count + portion));
  }, [isShort, count]);
  return lines.slice(0, count).map((line, index) => <DrawnLine key={index} line={line} index={index} draw={draw} />);
}

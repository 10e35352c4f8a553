import React from 'react';

/** How many rows a list draws at first. */
export const drawnAtFirst = 4;

/**
 * Asks for the next page as long as the rows leave room on the screen. A FlatList does so only once it draws more rows than it began
 * with: a first page of a few would stay the only one. Of more rows only the FlatList knows when all of them are measured.
 */
export function useFilledScreen(count: number, askForMore: () => void) {
  const measured = React.useRef({ screen: 0, height: 0, count: -1 }).current;
  const look = (): void => {
    if (count <= drawnAtFirst && measured.screen && measured.count === count && measured.height <= measured.screen) askForMore();
  };
  // Other rows may be as high as those before them: then nothing is measured anew.
  React.useEffect(look);
  return {
    onLayout({ nativeEvent }: { nativeEvent: { layout: { height: number } } }): void {
      measured.screen = nativeEvent.layout.height;
      look();
    },
    onContentSizeChange(_width: number, height: number): void {
      Object.assign(measured, { height, count });
      look();
    },
  };
}

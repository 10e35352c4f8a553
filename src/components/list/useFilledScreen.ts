import React from 'react';

/** How many rows a list draws at first. */
export const drawnAtFirst = 4;

/**
 * Asks for the next page while the rows leave room on the screen. A FlatList does so only if it has more rows than it draws at first:
 * after a short first page, no other would come. With more rows this is left to the FlatList, which knows when all are measured.
 */
export function useFilledScreen(count: number, askForMore: () => void) {
  const measured = React.useRef({ screen: 0, height: 0, count: -1 }).current;
  const look = (): void => {
    if (count <= drawnAtFirst && measured.screen && measured.count === count && measured.height <= measured.screen) askForMore();
  };
  // New rows may be as high as the old ones: then the FlatList reports no new size.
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

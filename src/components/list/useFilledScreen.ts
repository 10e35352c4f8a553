import React from 'react';

/**
 * Asks for the next page as long as the rows leave room on the screen. A FlatList does so only once it draws more rows than it began
 * with: a first page of a few would stay the only one.
 */
export function useFilledScreen(count: number, askForMore: () => void) {
  const measured = React.useRef({ screen: 0, height: 0, count: -1 }).current;
  const look = (): void => {
    if (measured.screen && measured.count === count && measured.height <= measured.screen) askForMore();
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

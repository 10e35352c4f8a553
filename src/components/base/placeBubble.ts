export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type Placement = 'bottom-end' | 'top-end' | 'bottom-start' | 'top-start';

interface Size {
  width: number;
  height: number;
}

/** Between a bubble and the edges of the screen. */
export const screenMargin = 12;
const gap = 6;

const within = (place: number, size: number, screen: number): number =>
  Math.max(screenMargin, Math.min(place, screen - size - screenMargin));

/** The height that a bubble can have at that side of its anchor. */
const roomAt = (isBelow: boolean, anchor: Box, screen: Size): number =>
  (isBelow ? screen.height - anchor.y - anchor.height : anchor.y) - gap - screenMargin;

/** Where a bubble stands: at the asked side of its anchor if it fits there, else at the roomier one, and always on the screen. */
export function placeBubble(anchor: Box, bubble: Size, screen: Size, placement: Placement, offset = 0): { left: number; top: number } {
  const isEnd = placement.endsWith('end');
  const asked = placement.startsWith('bottom');
  const fits = bubble.height <= roomAt(asked, anchor, screen);
  const isBelow = fits ? asked : roomAt(true, anchor, screen) >= roomAt(false, anchor, screen);
  const left = isEnd ? anchor.x + anchor.width - bubble.width - offset : anchor.x + offset;
  const top = isBelow ? anchor.y + anchor.height + gap : anchor.y - gap - bubble.height;
  return { left: within(left, bubble.width, screen.width), top: within(top, bubble.height, screen.height) };
}

/** The height that a bubble may take: what the roomier side of its anchor has. */
export const tallestBubble = (anchor: Box, screen: Size): number => Math.max(roomAt(true, anchor, screen), roomAt(false, anchor, screen));

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type Placement = 'bottom-end' | 'top-end' | 'bottom-start' | 'top-start';

type Size = Pick<Box, 'width' | 'height'>;

/** The part of the screen between the phone's status bar and its own buttons. */
interface Screen {
  width: number;
  top: number;
  bottom: number;
}

/** The least distance between a bubble and the edges of the screen. */
export const screenMargin = 12;
const gap = 6;

const within = (place: number, size: number, start: number, end: number): number =>
  Math.max(start + screenMargin, Math.min(place, end - size - screenMargin));

/** The height that a bubble can have below its anchor, or above it. */
const roomAt = (isBelow: boolean, anchor: Box, screen: Screen): number =>
  (isBelow ? screen.bottom - anchor.y - anchor.height : anchor.y - screen.top) - gap - screenMargin;

/** Where a bubble stands: at the asked side of its anchor if it fits there, else at the roomier one, and always on the screen. */
export function placeBubble(anchor: Box, bubble: Size, screen: Screen, placement: Placement, offset = 0): { left: number; top: number } {
  const isEnd = placement.endsWith('end');
  const asked = placement.startsWith('bottom');
  const fits = bubble.height <= roomAt(asked, anchor, screen);
  const isBelow = fits ? asked : roomAt(true, anchor, screen) >= roomAt(false, anchor, screen);
  const left = isEnd ? anchor.x + anchor.width - bubble.width - offset : anchor.x + offset;
  const top = isBelow ? anchor.y + anchor.height + gap : anchor.y - gap - bubble.height;
  return { left: within(left, bubble.width, 0, screen.width), top: within(top, bubble.height, screen.top, screen.bottom) };
}

/** The greatest height of a bubble: the room at the roomier side of its anchor. */
export const tallestBubble = (anchor: Box, screen: Screen): number => Math.max(roomAt(true, anchor, screen), roomAt(false, anchor, screen));

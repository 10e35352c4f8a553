import { watchKeyboard } from '@/platform/keyboard';

/*
 * A text counts once the user does anything else: enters another field, closes the keyboard or presses something. On phones a press
 * leaves the focus in the field, so the screen gets the text here, before the press is answered.
 */

interface Typed {
  /** The field or the form in which the text is typed. */
  by: object;
  /** Hands the text to the screen. True if the screen has to be drawn before it answers a press. */
  enter: () => boolean;
}

/** The typed text that its screen doesn't have yet. There is at most one: a user who types elsewhere has left this field. */
let typed: Typed | undefined;
let stopWatching: (() => void) | undefined;
/** When a text was refused; 0 if the user has typed since. */
let refusedAt = 0;

/** Forgets a text that was entered in another way, or whose field is gone. */
export function dropTyped(by: object): void {
  if (typed?.by !== by) return;
  typed = undefined;
  stopWatching?.();
}

/** Hands a text that is still being typed to its screen. `Touch` does so before it answers a press. */
export function enterTyped(by = typed?.by): boolean {
  if (!typed || typed.by !== by) return false;
  const { enter } = typed;
  dropTyped(by);
  return enter();
}

/**
 * Keeps a text until the user has left its field, closed the keyboard or pressed anything. Phones need all three: there a press
 * does not take the focus away, and Android's keyboard can be closed without leaving the field.
 */
export function holdTyped(by: object, enter: Typed['enter']): void {
  if (typed?.by !== by) {
    enterTyped();
    stopWatching = watchKeyboard((isKeyboard) => isKeyboard || enterTyped(by));
  }
  typed = { by, enter };
  refusedAt = 0;
}

/** Has to be called if a field shows another value than the entered one: the old value, or the most that is possible. */
export const noteRefused = (): void => void (refusedAt = Date.now());

/**
 * Whether a press comes right after a refusal: it was meant for the entered value, not for the one that stands there now. In browsers
 * the field is left shortly before the press, and a hurried user presses twice.
 */
export const isRefused = (): boolean => Date.now() - refusedAt < 400;

export const isTypedIn = (by: object): boolean => typed?.by === by;

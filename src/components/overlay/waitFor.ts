import { App } from '@/core/App';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { ToastLoading } from './ToastLoading';

/** Runs a step behind the wait toast and returns its result. `onPress` is called for presses that the toast keeps from the screen. */
export async function behindWait<Result>(text: string, step: () => Promise<Result>, onPress?: () => void): Promise<Result> {
  ToastLoading.show(text, { onPress });
  try {
    return await step();
  } finally {
    ToastLoading.hide();
    // Whoever is tired of waiting presses again, and doesn't mean what opens now.
    catchSecondTap(Date.now());
  }
}

export const screenInFront = (): string | undefined => App.navigator?.getCurrentRoute()?.key;

/**
 * Like `behindWait`, for what has to be known before something opens. A notice may have led the user to another screen meanwhile:
 * nothing may open there, so this rejects with an empty text.
 */
export async function waitToOpen<Result>(text: string, step: () => Promise<Result>, onPress?: () => void): Promise<Result> {
  const screen = screenInFront();
  const result = await behindWait(text, step, onPress);
  if (screenInFront() !== screen) throw '';
  return result;
}

/**
 * Like `waitToOpen`, for a step that returns nothing, or a function that opens something afterwards. False if the step failed, which
 * the user is told, or if they are on another screen by then.
 */
export async function waitFor(text: string, step: () => Promise<unknown>, onPress?: () => void): Promise<boolean> {
  try {
    const open = await waitToOpen(text, step, onPress);
    if (typeof open === 'function') await open();
    return true;
  } catch (message) {
    unit.Toast.show(message);
    return false;
  }
}

/** `waitFor` for a dialog: the toast closes with the dialog, and later answers are ignored. */
export class DialogWait {
  private isOver = false;
  private end = (): void => {};
  private ended = new Promise<void>((resolve) => void (this.end = resolve));

  for = async (text: string, step: () => Promise<unknown>, onPress?: () => void): Promise<boolean> => {
    if (this.isOver) return false;
    const isDone = await waitFor(text, () => Promise.race([step(), this.ended]), onPress);
    return isDone && !this.isOver;
  };

  /** Has to be called when the dialog closes. */
  leave(): void {
    this.isOver = true;
    this.end();
  }
}

import { App } from '@/core/App';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { ToastLoading } from './ToastLoading';

/** Runs a step behind the wait toast, and hands on what becomes of it. `onPress` hears of presses that the toast keeps from the screen. */
export async function behindWait<Result>(text: string, step: () => Promise<Result>, onPress?: () => void): Promise<Result> {
  const pressed = Date.now();
  ToastLoading.show(text, { onPress });
  try {
    return await step();
  } finally {
    ToastLoading.hide();
    catchSecondTap(pressed);
  }
}

export const screenInFront = (): string | undefined => App.navigator?.getCurrentRoute()?.key;

/**
 * The same for what has to be known before something opens. A notice may have led the user to another screen meanwhile: nothing is
 * to open there, so that rejects with an empty text.
 */
export async function waitToOpen<Result>(text: string, step: () => Promise<Result>, onPress?: () => void): Promise<Result> {
  const screen = screenInFront();
  const result = await behindWait(text, step, onPress);
  if (screenInFront() !== screen) throw '';
  return result;
}

/**
 * The same for a step that answers nothing, or what opens after it. False when it failed, which the user has been told, or when they
 * are elsewhere by then.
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

/** The same for a dialog: the toast goes with it, and what is answered later is nobody's any more. */
export class DialogWait {
  private isOver = false;
  private end = (): void => {};
  private ended = new Promise<void>((resolve) => void (this.end = resolve));

  for = async (text: string, step: () => Promise<unknown>, onPress?: () => void): Promise<boolean> => {
    if (this.isOver) return false;
    const isDone = await waitFor(text, () => Promise.race([step(), this.ended]), onPress);
    return isDone && !this.isOver;
  };

  /** The dialog is gone. */
  leave(): void {
    this.isOver = true;
    this.end();
  }
}

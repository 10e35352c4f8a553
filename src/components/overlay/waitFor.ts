import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { ToastLoading } from './ToastLoading';

/** Runs a step behind the wait toast, and hands on what becomes of it. */
export async function behindWait<Result>(text: string, step: () => Promise<Result>): Promise<Result> {
  const pressed = Date.now();
  ToastLoading.show(text);
  try {
    return await step();
  } finally {
    ToastLoading.hide();
    catchSecondTap(pressed);
  }
}

/** The same for a step that answers nothing. False when it failed, which the user has been told. */
export async function waitFor(text: string, step: () => Promise<unknown>): Promise<boolean> {
  try {
    await behindWait(text, step);
    return true;
  } catch (message) {
    unit.Toast.show(message);
    return false;
  }
}

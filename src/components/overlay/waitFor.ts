import { catchSecondTap } from '@/core/overlay/OverlayHost';
import { ToastLoading } from './ToastLoading';
import { unit } from '@/core/unit';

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

/** The same where nobody needs the answer. False when it failed, which the user has been told. */
export async function waitFor(text: string, step: () => Promise<unknown>): Promise<boolean> {
  try {
    await behindWait(text, step);
    return true;
  } catch (message) {
    unit.Toast.show(message);
    return false;
  }
}

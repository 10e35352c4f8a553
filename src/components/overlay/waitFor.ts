import { ToastLoading } from './ToastLoading';
import { unit } from '@/core/unit';

/** Runs a step behind the wait toast. False when it failed, which the user has been told. */
export async function waitFor(text: string, step: () => Promise<unknown>): Promise<boolean> {
  ToastLoading.show(text);
  try {
    await step();
    return true;
  } catch (message) {
    unit.Toast.show(message);
    return false;
  } finally {
    ToastLoading.hide();
  }
}

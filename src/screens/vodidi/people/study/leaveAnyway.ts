import { failureText } from '@/core/unit/texts';
import { ask, confirmation } from '@/documents/ask';

/** Asks whether to leave a screen although saving has failed. Without this, the user could not leave it without a network. */
export const leaveAnyway = (reason: unknown, loss: string): Promise<boolean> =>
  ask(confirmation(`${failureText(reason)}\n${loss}，仍要离开吗？`, '离开'), async () => true);

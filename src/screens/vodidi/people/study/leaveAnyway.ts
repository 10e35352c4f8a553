import { failureText } from '@/core/unit/texts';
import { ask, confirmation } from '@/documents/ask';

/** What was to be saved before a screen is left could not be. Without a network nobody would get out otherwise. */
export const leaveAnyway = (reason: unknown, loss: string): Promise<boolean> =>
  ask(confirmation(`${failureText(reason)}\n${loss}，仍要离开吗？`, '离开'), async () => true);

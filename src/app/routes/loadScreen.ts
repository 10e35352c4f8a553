import type { Screen } from '@/core/route';
import { allCode } from '@/platform/allCode';
import { guarded } from '../FaultPage';
import { appRoutes } from './appRoutes';

async function loadPending(name: string): Promise<{ default: Screen } | undefined> {
  await allCode();
  return (await import('./pendingRoutes')).pendingRoutes[name]?.();
}

/** The screen of a route. Undefined if there is no such route. A page that is not built yet only shows its title. */
export async function loadScreen(name: string): Promise<Screen | undefined> {
  const screen = (await (appRoutes[name]?.() ?? loadPending(name)))?.default;
  return screen && guarded(name, screen);
}

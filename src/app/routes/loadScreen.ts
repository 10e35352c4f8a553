import type { Screen } from '@/core/route';
import { allCode } from '@/platform/allCode';
import { guarded } from '../FaultPage';
import { appRoutes } from './appRoutes';

/** The screen of a route; nothing when no route is called so. A page that is not built yet shows its title. */
export async function loadScreen(name: string): Promise<Screen | undefined> {
  if (name !== 'Login') await allCode();
  const load = appRoutes[name] ?? (await import('./pendingRoutes')).pendingRoutes[name];
  const screen = (await load?.())?.default;
  return screen && guarded(name, screen);
}

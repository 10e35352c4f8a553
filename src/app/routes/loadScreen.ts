import type { Screen } from '@/core/route';
import { allCode } from '@/platform/allCode';
import { appRoutes } from './appRoutes';

/** The screen of a route; nothing when no route is called so. A page that is not built yet shows its title. */
export async function loadScreen(name: string): Promise<Screen | undefined> {
  if (name !== 'Login') await allCode();
  const load = appRoutes[name] ?? (await import('./pendingRoutes')).pendingRoutes[name];
  return (await load?.())?.default;
}

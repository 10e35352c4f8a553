import type { Routes } from '@/core/route';
import { aiRoutes } from './ai/routes';
import { chatRoutes } from './chat/routes';
import { accountRoutes } from './account/routes';
import { discoverRoutes } from './discover/routes';
import { emailRoutes } from './email/routes';
import { peopleRoutes } from './people/routes';

export const yavelRoutes: Routes = { ...chatRoutes, ...peopleRoutes, ...accountRoutes, ...discoverRoutes, ...emailRoutes, ...aiRoutes };

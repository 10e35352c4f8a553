import { routesOf } from '@/core/route';

export const peopleRoutes = routesOf(
  () => import('./screens'),
  [
    'YavelContacts',
    'YavelContactAdd',
    'YavelContactNewList',
    'YavelContactUserInfo',
    'YavelContactSelect',
    'YavelGroupSetting',
    'YavelVideoNumber',
  ],
);

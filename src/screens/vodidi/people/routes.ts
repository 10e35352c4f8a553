import { routesOf } from '@/core/route';

export const peopleRoutes = routesOf(
  async () => (await import('../businessScreens')).businessScreens.people(),
  ['VodidiOvertimeManage', 'VodidiOvertimeManageDetail'],
);

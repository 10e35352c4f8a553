import { routesOf } from '@/core/route';

export const zezevaAgentRoutes = routesOf(
  () => import('../../vodidi/businessScreens'),
  ['ZezevaMyAgentOrderForm', 'ZezevaMyAgentOrderFormDetail', 'ZezevaMyAgentBalance', 'ZezevaMyAgentCutOff'],
);

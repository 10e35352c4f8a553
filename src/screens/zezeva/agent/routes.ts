import { routesOf } from '@/core/route';

export const zezevaAgentRoutes = routesOf(
  () => import('../../vodidi/businessScreens'),
  [
    'ZezevaMyAgentOrder',
    'ZezevaMyAgentOrderDetail',
    'ZezevaMyAgentInvoice',
    'ZezevaMyAgentInvoiceDetail',
    'ZezevaMyAgentOrderForm',
    'ZezevaMyAgentOrderFormDetail',
    'ZezevaMyAgentBalance',
    'ZezevaMyAgentCutOff',
  ],
);

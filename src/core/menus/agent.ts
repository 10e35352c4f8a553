import type { MenuTable } from './menu';

/** The menu of agents, who trade for others. Its access paths are those of the web application. */
export const agent: MenuTable = {
  firstId: 2_100_000,
  name: 'ZEZEVA模块',
  groups: {
    受托管理: [
      ['订单管理', 'ZezevaMyAgentOrder', 'order', '停启用', { id: 224, mPath: '/my-agent/order/management' }],
      ['预订单', 'ZezevaMyAgentOrderForm', 'trusteePicking', '', { mPath: '/my-agent/order/form' }],
      ['可用账款', 'ZezevaMyAgentBalance', 'trusteePicking', '', { mPath: '/my-agent/myaccount/balance' }],
      ['割账管理', 'ZezevaMyAgentCutOff', 'trusteePicking', '', { mPath: '/my-agent/myaccount/accountcutting' }],
      ['我的发票', 'ZezevaMyAgentInvoice', 'trusteePicking', '', { mPath: '/my-agent/invoice/info' }],
    ],
  },
};

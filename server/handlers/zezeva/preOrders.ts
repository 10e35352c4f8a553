import type { PreOrderQuery } from '@/api/records/zezeva/agentPreOrders';
import { math } from '@/core/unit/money';
import { changeLine, preOrders } from '../../world/zezeva/preOrders';
import { isWithin, search, unique } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

const find = ({ orderStatus, authCompanyId, ...period }: PreOrderQuery) =>
  search(preOrders, { orderStatus, authCompanyId }).filter(isWithin(period));

/** Drafts of orders that the staff enter for customers who have authorised them. */
export const agentPreOrders = {
  vodidiOrder: {
    preOrderPageList: (body) => {
      const found = find(body);
      const sumBusinessMoney = math.add(0, ...found.map(({ dealTotalPrice }) => dealTotalPrice ?? 0));
      return { ...page(found, body), calculationInfo: [{ sumBusinessMoney }] };
    },
    preOrderPageListDown: ({ orderStatus, authCompany = '', ...body }) => {
      const found = unique(search(preOrders, { orderStatus }), 'authCompanyId').filter((order) =>
        (order.authCompany ?? '').includes(authCompany),
      );
      return page(
        found.map(({ authCompanyId, authCompany: name }) => ({ authCompanyId, authCompany: name })),
        body,
      );
    },
    preOrderDetail: ({ id }) => preOrders.find((order) => order.id === String(id)),
    updateZezevaAgentOrder: (line) => changeLine(line),
  },
} satisfies Handlers;

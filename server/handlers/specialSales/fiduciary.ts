import { changeEntrusted, enterProcessing, entrust, progressOf } from '../../world/specialSales/fiduciary';
import { isEntrusted } from '../../world/equipment/materialBoms';
import { changeMade } from '../../world/specialSales/madeGoods';
import { customers, suppliers } from '../../world/partners';
import { priceOrder } from '../../world/ordering/pricing';
import { submitSpecial } from '../../world/specialSales/specialOrders';
import type { Body, Handlers } from '../handler';
import { page } from '../page';
import { readAsListed } from './configured';

/** The companies that make goods from our materials, or those whose materials we process. */
export const entrustingCompanies = ({ processType, customerName = '', ...asked }: Body) =>
  page(
    (processType === 'ENTRUST' ? suppliers.filter(({ companyId }) => isEntrusted(companyId)) : customers)
      .filter(({ shortname, resourceType }) => resourceType !== 'AGENT' && shortname.includes(customerName))
      .map(({ companyId, relationId, shortname, zezevaFlag, connectionFlag }) => ({
        companyId,
        relationId,
        shortname,
        zezevaFlag,
        connectionFlag,
      })),
    asked,
  );

/** Processing of customers' materials, and goods that are made as customers describe them. */
export const fiduciaryOrders = {
  vodidiOrder: {
    saleOrderProcessAddition: (body) => priceOrder(body, 'Sale'),
    saleOrderProcessCreate: (body, createUser) => void entrust(body, { createUser }),
    saleOrderProcessUpdate: changeEntrusted,
    getOrderInfoByParamPlus: (asked) => {
      const order = readAsListed(asked);
      // For these orders, the client gets instalments as a text.
      return order && { ...order, payTerm: order['payTerm'] === 'Installment' ? '分期付款' : order['payTerm'] };
    },

    addProcessCustomOrder: (body, createUser) => void enterProcessing(body, { createUser }),
    updateProcessCustomOrder: changeMade,
    getProcessCustomOrderDetail: readAsListed,
    submitProcessCustomOrder: submitSpecial,
  },
  vodidiProduction: { getInSystemDeliveryPeriod: ({ itemList }) => ({ itemList: itemList.map(progressOf) }) },
} satisfies Handlers;

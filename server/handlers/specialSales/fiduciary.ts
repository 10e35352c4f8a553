import { changeEntrusted, enterProcessing, entrust, progressOf } from '../../world/specialSales/fiduciary';
import { isEntrusted } from '../../world/equipment/materialBoms';
import { changeMade } from '../../world/specialSales/madeGoods';
import { customers, suppliers } from '../../world/partners';
import { priceOrder } from '../../world/ordering/pricing';
import { readSpecial, submitSpecial } from '../../world/specialSales/specialOrders';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

/** Companies that have something made of their own goods, or those that make it: what, and of whose materials, was approved before. */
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

/** Work on goods that customers have entrusted, and goods that are made as they describe them. */
export const fiduciaryOrders = {
  vodidiOrder: {
    saleOrderProcessAddition: (body) => priceOrder(body, 'Sale'),
    saleOrderProcessCreate: (body, createUser) => void entrust(body, { createUser }),
    saleOrderProcessUpdate: changeEntrusted,
    getOrderInfoByParamPlus: (asked) => {
      const order = readSpecial(asked);
      // Here instalments are named in words.
      return order && { ...order, payTerm: order['payTerm'] === 'Installment' ? '分期付款' : order['payTerm'] };
    },

    addProcessCustomOrder: (body, createUser) => void enterProcessing(body, { createUser }),
    updateProcessCustomOrder: changeMade,
    getProcessCustomOrderDetail: readSpecial,
    submitProcessCustomOrder: submitSpecial,
  },
  vodidiProduction: { getInSystemDeliveryPeriod: ({ itemList }) => ({ itemList: itemList.map(progressOf) }) },
} satisfies Handlers;

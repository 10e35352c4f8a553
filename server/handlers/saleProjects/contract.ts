import {
  changeContract,
  contractableOrders,
  contracts as all,
  customersAbroad,
  findContract,
  nextContractNo,
  signContract,
} from '../../world/saleProjects/contract';
import { issueCode } from '../../world/administration/codeRules';
import { nextAgreementNo } from '../../world/people/employment';
import { customers } from '../../world/partners';
import { search } from '../collection';
import type { Handlers } from '../handler';
import { page } from '../page';

/** Contracts, their numbers, and the orders that can belong to them. */
export const contracts = {
  account: {
    getSaleOrSupplierPeopleInfo: ({ companyName = '' }) =>
      [
        ...customers.map(({ companyId, companyName: name, shortname }) => ({ companyId, companyName: name, shortName: shortname })),
        ...customersAbroad,
      ].filter((company) => `${company.companyName} ${company.shortName ?? ''}`.includes(companyName)),
  },
  vodidiControl: {
    getFileCodeByCodeType: (asked) => {
      const { codeType, codeCategory } = asked;
      const issued = issueCode(asked);
      if (issued || (codeCategory && codeCategory !== 'LABOUR')) return issued;
      if (codeCategory) return { serialNumber: nextAgreementNo(), codeRuleId: '31', currentPlaces: 4 };
      return { serialNumber: codeType === 'CONTRACT_NUMBER' ? nextContractNo() : 'V1.0' };
    },
  },
  vodidiOrder: {
    queryContractMainPage: (body) => page(search(all, body), body),
    queryContractMain: findContract,
    addContractMain: (body) => void signContract(body),
    updateContractMain: changeContract,
    getSpecifiedStatusOrderByCustomerId: ({ customerEnterpriseId, filterOrderNoList, orderNo: asked, ...body }) =>
      page(
        search(contractableOrders(customerEnterpriseId, filterOrderNoList), { orderNo: asked }).map((order) => {
          const { orderNo, orderStatus, orderDealTotalPrice: total } = order;
          // The final amount of a new order is not known yet.
          return { orderNo, money: orderStatus === 'ACCEPT_ORDER_STATUS' ? undefined : total, initialTotalPrice: total };
        }),
        body,
      ),
  },
} satisfies Handlers;

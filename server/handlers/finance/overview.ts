import { math } from '@/core/unit/money';
import { balances, lastMonth, payablesOf, yearFigures } from '../../world/finance/overview';
import { suppliers } from '../../world/partners';
import { isWithin } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const payables = ({ customerId, ...period }: Body) => payablesOf(customerId).filter(isWithin(period));

/** The company's income, assets and debts. */
export const financeFigures = {
  vodidiFinance: {
    getCurrentYearRecPayInfoByincomeStatement: () => yearFigures,
    appHomePageImportantDataAcquisition: () => lastMonth,
    homePageImportantDataAcquisition: () => balances,
    getSupplierList: ({ supplierName = '', ...asked }) =>
      page(
        suppliers
          .filter(({ companyName }) => companyName.includes(supplierName))
          .map(({ companyId, companyName }) => ({ contactsId: companyId, contactsName: companyName })),
        asked,
      ),
    selectPaymentVerification: (asked) => page(payables(asked), asked),
    paymentVerificationSum: (asked) => ({
      money: math.add(...payables(asked).map(({ money }) => money)),
      pendingMoney: math.add(...payables(asked).map(({ pendingMoney }) => pendingMoney)),
    }),
  },
} satisfies Handlers;

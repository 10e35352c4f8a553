import type { CutBill } from '@/api/records/marketing/subsidies';
import type { SupplierAccount, SupplierBalance, SupplierCut } from '@/api/records/zezeva/supplierAccounts';
import { math } from '@/core/unit/money';
import { toPayTerm } from '@/vocabulary/orders';
import { billNumber, daysAgo } from '../../world/dates';
import { availableOf, isBinding, isNew, type StoredOrder } from '../../world/ordering/orders';
import { purchasesOf } from '../../world/ordering/orderSides';
import { cutBills } from '../../world/marketing/records';
import { suppliersOf } from '../../world/zezeva/accounts';
import { isWithin, search, unique } from '../collection';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

type Supplier = ReturnType<typeof suppliersOf>[number];

/** The payment terms that have a balance: "0" pays before ordering, "1" before shipping. */
const balanceTerms = { '0': 'CashPay', '1': 'CashShip' };

const balanceOf = ({ supplierId, supplierName, terms }: Supplier): SupplierBalance => ({
  supplierId,
  supplierName,
  payTerm: toPayTerm(terms.payment.codeListId),
  limitMoney: terms.payment.limitMoney && terms.payment.limitMoney * 1e4,
  availableBalance: availableOf(terms),
});
// The platform leaves out unknown values.
const nameless: SupplierBalance = {
  supplierId: '2999',
  supplierName: undefined,
  payTerm: 'CashShip',
  limitMoney: undefined,
  availableBalance: undefined,
};

const balancesOf = (userName: string): SupplierBalance[] => {
  const balances = suppliersOf(userName).map(balanceOf);
  return balances.length > 1 ? [...balances, nameless] : balances;
};

/** The states of orders whose goods were not shipped yet. */
const unsent = /^(PENDING_REVIEW|ACCEPT|PENDING|MAKING|IN_THE_WAREHOUSE)_ORDER_STATUS$/;

/** Orders that are covered by the balance with their supplier. */
function availableOrders(userName: string): StoredOrder[] {
  const balances = new Map(balancesOf(userName).map((balance) => [balance.supplierId, Number(balance.availableBalance)]));
  return purchasesOf(userName).filter(
    ({ orderStatus, payTerm, supplierId, orderDealTotalPrice }) =>
      unsent.test(orderStatus) && Object.values(balanceTerms).includes(payTerm) && orderDealTotalPrice <= (balances.get(supplierId) ?? 0),
  );
}

// Debts of suppliers. The platform leaves out unknown values.
const made = (serial: number, days: number) => ({ billNo: billNumber('GZ', serial, daysAgo(days)), createDate: daysAgo(days).getTime() });
const ofSuppliers: CutBill[] = [
  { ...made(4001, 12), customerId: '2001', natureCnValue: 'Commission', price: 800.5, cutBillComments: '样板间陈列' },
  { ...made(4002, 5), customerId: '2003', natureCnValue: undefined, price: undefined, cutBillComments: undefined },
];

/** The debts of a supplier: the bills that were entered, and the rest of an old one. */
function cutsWith({ supplierId, supplierName, debts }: Supplier): SupplierCut[] {
  const entered = [...cutBills, ...ofSuppliers].filter(({ customerId }) => customerId === debts.companyId);
  const price = math.subtract(debts.cutBill, ...entered.map((bill) => bill.price));
  const createDate = daysAgo(40);
  const old = { billNo: billNumber('GZ', debts.relationId, createDate), createDate: createDate.getTime(), natureCnValue: 'Rebate', price };
  return [...entered, ...(price > 0 ? [old] : [])].map((bill) => ({ ...bill, supplierId, supplierName }));
}

const summedUp = (cuts: SupplierCut[]): SupplierCut[] =>
  unique(cuts, 'supplierId').map(({ supplierId, supplierName }) => ({
    supplierId,
    supplierName,
    price: math.add(...cuts.filter((cut) => cut.supplierId === supplierId).map(({ price }) => price)),
  }));

/** The amount that was paid for an order: the deposit for unshipped and new orders, and the total for all others. */
const paidFor = (order: Body): number =>
  order['payTerm'] !== 'CashPay' && (unsent.test(order['orderStatus']) || isNew(order))
    ? Number(order['earnestMoney']) || 0
    : order['orderDealTotalPrice'];

function accountsOf(orders: StoredOrder[]): SupplierAccount[] {
  const binding = orders.filter(isBinding);
  return unique(binding as Body[], 'supplierId').map(({ supplierId, supplierName }) => {
    const own = binding.filter((order) => order['supplierId'] === supplierId);
    const orderMoney = math.add(...own.map(({ orderDealTotalPrice }) => orderDealTotalPrice));
    const paidMoney = math.add(...own.map(paidFor));
    return { supplierId, supplierName, orderMoney, paidMoney, unpaidMoney: math.subtract(orderMoney, paidMoney) };
  });
}

/** The company's accounts with its suppliers. */
export const supplierAccounts = {
  vodidiPurchase: {
    selectSupplierList: (body, userName) => page(search(suppliersOf(userName), body), body),
    getAvailableBalancePage: ({ type, ...body }, userName) => page(search(balancesOf(userName), { payTerm: balanceTerms[type] }), body),
    getAvailableOrderPage: ({ startTime, endTime, ...body }, userName) =>
      page(search(availableOrders(userName), body).filter(isWithin({ startTime, endTime })), body),
    getCutBillPage: ({ type, startTime, endTime, ...body }, userName) => {
      const cuts = search(suppliersOf(userName).flatMap(cutsWith), body).filter(isWithin({ startTime, endTime }));
      return page(type === '0' ? summedUp(cuts) : cuts, body);
    },
    getAccountCheckPage: ({ startTime, endTime, ...body }, userName) =>
      page(accountsOf(search(purchasesOf(userName), body).filter(isWithin({ startTime, endTime }))), body),
  },
} satisfies Handlers;

import { channelName } from '@/vocabulary/saleChannels';
import { crmCustomers } from '../../world/crm/customers';
import { peopleOf } from '../../world/crm/lifeCycle';
import { classes, likingsIn, preferences } from '../../world/crm/market';
import {
  byCustomer,
  creditOf,
  creditTypes,
  grouped,
  type Group,
  moneyOf,
  portraitOf,
  soldIn,
  type SoldLine,
  toCents,
} from '../../world/crm/marketSales';
import { daysAgo } from '../../world/dates';
import { at } from '../../world/record';
import { search, unique } from '../collection';
import { type Body, entryOf, type Handlers, refuse } from '../handler';
import { page } from '../page';

const named = ({ first: { customerId, customerName } }: Group) => ({ customerId, customerName });

/** One page of rows, with the total amount of all rows that were found. */
function summed<Row extends { saleMoney?: number }>(rows: Row[], asked: Body) {
  const found = search(rows, asked);
  return { ...page(found, asked), totalMoney: toCents(found.reduce((sum, { saleMoney = 0 }) => sum + saleMoney, 0)) };
}

const buyers = (asked: Body) => page(search(byCustomer().map(named), asked), asked);

/** Each customer's orders per month, in the last 90 days or in the given period. Undefined for customers without an order. */
function frequencies({ startTime = daysAgo(90).toISOString(), endTime = new Date().toISOString(), ...asked }: Body) {
  const months = Math.max(1, Math.round((Date.parse(endTime) - Date.parse(startTime)) / (30 * 86_400_000)));
  const groups = byCustomer({ startTime, endTime });
  const known = crmCustomers().map(({ companyId: customerId, companyName: customerName }) => ({ customerId, customerName }));
  const rows = unique([...known, ...groups.map(named)], 'customerId').map((customer) => {
    const own = groups.find(({ first }) => first.customerId === customer.customerId);
    return { ...customer, avgOrderBuyRate: own ? Math.round((own.orderTimes / months) * 10) / 10 : undefined };
  });
  return search(rows, asked);
}

const keys: Record<string, (line: SoldLine) => string> = { '0': ({ channel }) => channel, '1': ({ classId }) => classId };

/** A customer's favourite brand and its share. */
function favourite(lines: SoldLine[]) {
  const brands = grouped(lines, ({ brandName }) => brandName);
  const [best] = brands;
  const all = moneyOf(lines);
  return { brandNumber: brands.length, brandName: best?.first.brandName, brandRatio: all ? (best?.saleMoney ?? 0) / all : undefined };
}

const scoreOf = ({ saleMoney, orderTimes }: Group, most: number): number =>
  Math.round((saleMoney / most) * 80 + Math.min(20, orderTimes * 5));

const compositeType = (score: number): string => (score > 60 ? '重点客户' : score > 25 ? '潜力客户' : '一般客户');

const sameRecord = (entry: Body) => (row: Body) =>
  String(row['customerId']) === String(entry['customerId']) && String(row['classId']) === String(entry['classId']);

/** Statistics from the customers' orders. */
export const crmMarketFigures = {
  crmCustomer: {
    getCustomer: (asked) =>
      page(
        search(
          byCustomer().map(({ first: { customerId, customerName: customerShortName } }) => ({ customerId, customerShortName })),
          asked,
          { condition: 'customerShortName' },
        ),
        asked,
      ),
    getListSaleRank: buyers,
    getPageListDown: buyers,
    getSearchCustomer: buyers,
    getSearchCustomerComposite: buyers,
    getComprehensiveValueCustomerPage: buyers,
    getSearchBrand: (asked) =>
      page(
        search(
          unique(soldIn(), 'brandName').map(({ brandName }) => ({ brandName })),
          asked,
        ),
        asked,
      ),
    getCustomerChannel: ({ queryType, className = '', ...asked }) => {
      if (queryType === '1') return page(search(classes, { className }), asked);
      return page(
        unique(soldIn(), 'channel')
          .map(({ channel }) => ({ channel }))
          .filter(({ channel }) => channelName(channel).includes(className)),
        asked,
      );
    },

    getListPurchaseByMonth: (asked) => page(frequencies(asked), asked),
    getListPurchaseByOther: (asked) => {
      const all = frequencies(asked).filter(({ avgOrderBuyRate }) => avgOrderBuyRate);
      const rates = [...new Set(all.map(({ avgOrderBuyRate }) => avgOrderBuyRate))].sort((one, other) => Number(other) - Number(one));
      return page(
        rates.map((rate) => ({
          avgOrderBuyRate: rate,
          customerNumber: all.filter(({ avgOrderBuyRate }) => avgOrderBuyRate === rate).length,
        })),
        asked,
      );
    },
    getChannelAnalysisPage: ({ queryType, ...asked }) => {
      const lines = soldIn(asked);
      const all = moneyOf(lines);
      const figures = grouped(lines, keys[queryType]!).map(({ first: { channel, classId, className }, saleMoney, lines: own }) => ({
        ...(queryType === '0' ? { channel } : { classId, className }),
        saleMoney,
        saleRatio: saleMoney / all,
        customerNumber: unique(own, 'customerId').length,
      }));
      return page(search(figures, asked), asked);
    },
    getSaleRankPage: (asked) =>
      summed(
        byCustomer(asked).map((group, index) => ({
          ...named(group),
          rank: index + 1,
          orderTimes: group.orderTimes,
          saleMoney: group.saleMoney,
        })),
        asked,
      ),
    getCustomerPurchasePage: (asked) =>
      page(
        search(
          byCustomer(asked).map((group) => ({
            ...named(group),
            orderTimes: group.orderTimes,
            saleMoney: group.saleMoney,
            averageMoney: toCents(group.saleMoney / group.orderTimes),
            lastOrderDate: Math.max(...group.lines.map(({ createDate }) => createDate)),
          })),
          asked,
        ),
        asked,
      ),
    getCustomerBrandPage: (asked) =>
      summed(
        grouped(soldIn(asked), ({ customerId, brandName }) => `${customerId} ${brandName}`).map((group) => ({
          ...named(group),
          brandName: group.first.brandName,
          orderTimes: group.orderTimes,
          saleMoney: group.saleMoney,
        })),
        asked,
      ),
    getBrandValuePage: (asked) =>
      page(
        search(
          byCustomer(asked).map((group) => ({ ...named(group), ...favourite(group.lines) })),
          asked,
        ),
        asked,
      ),
    getCompositeValuePage: (asked) => {
      const groups = byCustomer(asked);
      const figures = groups.map((group) => {
        const compositeScore = scoreOf(group, groups[0]!.saleMoney || 1);
        return { ...named(group), saleMoney: group.saleMoney, compositeScore, compositeType: compositeType(compositeScore) };
      });
      const ranked = figures.sort((one, other) => other.compositeScore - one.compositeScore);
      return summed(
        ranked.map((figure, index) => ({ ...figure, rank: index + 1 })),
        asked,
      );
    },
    getProfitValuePage: (asked) => {
      // The profit of the fifth customer is unknown.
      const profitOf = ({ saleMoney, first }: Group, index: number) =>
        index === 4 ? undefined : toCents(saleMoney * (0.08 + (Number(first.customerId) % 12) / 100));
      return summed(
        byCustomer(asked).map((group, index) => ({
          ...named(group),
          rank: index + 1,
          saleMoney: group.saleMoney,
          profitMoney: profitOf(group, index),
        })),
        asked,
      );
    },
    getCreditScorePage: (asked) =>
      page(
        search(
          byCustomer(asked).map((group) => {
            const lost = creditOf({ companyId: group.first.customerId });
            return { ...named(group), creditScore: 100 + lost, creditType: creditTypes(lost)[0] };
          }),
          asked,
        ),
        asked,
      ),
    getCreditChangePage: (asked) =>
      page(
        search(
          byCustomer(asked).map((group, index) => ({
            ...named(group),
            changeScore: index % 3 ? -5 : 3,
            createDate: group.first.createDate,
            reason: at(['按期付清货款', '货款逾期7天', '临时取消订单'], index),
          })),
          asked,
        ),
        asked,
      ),

    getPortrait: ({ customerId, dateQueryType }) => portraitOf(customerId, dateQueryType),
    getCustomerList: (asked) =>
      page(
        search(
          crmCustomers().map(({ companyId, companyName }) => ({ companyId, companyName })),
          asked,
        ),
        asked,
      ),
    getCustomerStaffPortrait: ({ customerId }) => {
      const customer = crmCustomers().find(({ companyId }) => companyId === String(customerId)) ?? refuse('客户不存在');
      const { companyId, companyName } = customer;
      // Some customers have no known contacts.
      if (Number(companyId) % 6 === 1) return { companyId, companyName };
      return {
        companyId,
        companyName,
        customerStaffRoleDTOS: peopleOf(customer).map(({ staffName, positionName }, index) => ({
          staffName,
          businessRoleType: at(['决策人', '采购负责人', '付款负责人', undefined], index),
          departName: index === 3 ? undefined : positionName.replace(/经理|主管/, '部'),
        })),
      };
    },

    getListBuyPreference: (asked) => page(search(preferences, asked), asked),
    getPreferenceDown: ({ classId, preferences: text = '', ...asked }) => {
      const { className } = classes.find((each) => each.classId === String(classId)) ?? {};
      const found = likingsIn(className).filter((liking) => liking.includes(text));
      return page(
        found.map((liking) => ({ preferences: liking })),
        asked,
      );
    },
    getBuyPreferenceAdd: (entry) => {
      if (preferences.some(sameRecord(entry))) refuse('该客户在此品类下已有购买偏好');
      preferences.unshift({ ...entryOf(entry), time: Date.now() });
    },
    getBuyPreferenceUpdate: (entry) => {
      const known = preferences.find(sameRecord(entry)) ?? refuse('该记录不存在或已被删除');
      Object.assign(known, { customerPreferencesList: entry.customerPreferencesList, time: Date.now() });
    },
  },
} satisfies Handlers;

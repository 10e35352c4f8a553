import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { crmSatisfaction } from '@/api/crmSatisfaction';
import type { PointExchange, PointRecord, RecordView } from '@/api/records/crm/loyalty';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { unit } from '@/core/unit';
import { type Kind, noDetail, type Owner, type Tab, tab } from '@/documents/kind';

const customer = ({ purchaserName, logoUrl, createDate }: PointRecord | PointExchange): Owner => ({
  company: { name: purchaserName, avatar: logoUrl, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
});

const view = <Row>(title: '汇总' | '明细', type: RecordView, own: Omit<Tab<Row>, 'title' | 'detail'>) =>
  tab<Row>({ title, value: String(type), detail: noDetail, ...own });

// Points

const pointSearch = (): FormField[] => {
  const staff = choices(crmCustomerVisit.getCostStaffName, 'staffName', 'staffId');
  return [choiceField('员工名称', 'staffName', 'staffName', staff), periodField];
};

const points = (type: RecordView): Omit<Tab<PointRecord>, 'title' | 'detail'> => ({
  list: call(crmSatisfaction.getLoyaltyPointPage, { type }),
  search: pointSearch,
  searchNames: { staffName: 'staffId' },
  owner: customer,
});

/** The points that members got for their orders. */
export const loyaltyPoints: Kind<PointRecord> = {
  title: '积分管理',
  tabs: [
    view<PointRecord>('汇总', 1, {
      ...points(1),
      facts: (record) => [
        ['累计积分', String(record.points ?? '')],
        ['员工名称', record.staffName],
      ],
    }),
    view<PointRecord>('明细', 0, {
      ...points(0),
      facts: (record) => [
        ['积分', String(record.points ?? '')],
        ['积分来源', record.reason],
        ['订单编号', record.orderNo],
        ['员工名称', record.staffName],
      ],
    }),
  ],
};

// Exchanges of points for goods

const exchangeSearch = (type: RecordView) => (): FormField[] => {
  const customers = choices(vodidiOrder.getCustomerPointForPageToCrm, 'purchaserName', 'purchaserId', { type });
  return [choiceField('客户名称', 'customer', 'purchaserName', customers), periodField];
};

const exchanges = (type: RecordView): Omit<Tab<PointExchange>, 'title' | 'detail'> => ({
  list: call(crmSatisfaction.getLoyaltyPointExchangePage, { type }),
  search: exchangeSearch(type),
  searchNames: { customer: 'purchaserId' },
  owner: customer,
});

export const pointExchanges: Kind<PointExchange> = {
  title: '兑换记录',
  tabsAreViews: true,
  tabs: [
    view<PointExchange>('汇总', 1, {
      ...exchanges(1),
      facts: (exchange) => [
        ['兑换积分', String(exchange.points ?? '')],
        ['兑换次数', exchange.times ? `${exchange.times}次` : ''],
      ],
    }),
    view<PointExchange>('明细', 0, {
      ...exchanges(0),
      facts: (exchange) => [
        ['兑换内容', exchange.exchangeName],
        ['数量', exchange.quantity ? `${exchange.quantity}${exchange.unitName ?? ''}` : ''],
        ['兑换积分', String(exchange.points ?? '')],
      ],
    }),
  ],
};

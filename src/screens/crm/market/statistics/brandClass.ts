import { dateText } from '@/core/unit/dates';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import { call } from '@/api/endpoint';
import type { AttributeSales, AttributeType, DateType } from '@/api/records/crm/statistics';
import { choiceField, choices } from '@/components/form/lookup';
import type { Kind } from '@/documents/kind';
import { withUnitName } from '@/vocabulary/quantities';
import { amountOf } from '../../customers/kit/amount';
import { figures, periodRow } from './kit';

interface Attributes {
  title: string;
  /** The value of the grouping in routes. */
  value: string;
  type: AttributeType;
  label: string;
  name: 'className' | 'brandName';
  id: 'classId' | 'brandId';
}

const dateTypes: [title: string, value: DateType][] = [
  ['月度', 'MONTH'],
  ['季度', 'QUARTER'],
  ['年度', 'YEAR'],
];

/** Adds the current year to a statistic of quarters. */
const yearOf = (dateType: DateType) => (dateType === 'QUARTER' ? { statisticsTime: String(new Date().getFullYear()) } : {});

const salesBy = ({ title, value, type, label, name, id }: Attributes): Kind => ({
  title,
  subject: { value },
  tabsAreViews: true,
  tabs: dateTypes.map(([period, dateTypeEnum]) => {
    const asked = { dateTypeEnum, attributeTypeEnum: type };
    return figures<AttributeSales>({
      title: period,
      value: dateTypeEnum,
      list: call(crmCustomerVisit.getBrandClassStatisticsPage, asked),
      search: () => [
        {
          ...choiceField(
            '品牌名称',
            'brandName',
            'condition',
            choices(crmCustomerVisit.getSearchDown, name, id, () => ({ ...asked, ...yearOf(dateTypeEnum) })),
            { placeholder: '请选择' },
          ),
          required: true,
        },
        periodRow,
      ],
      searchNames: { brandName: 'attributeId' },
      facts: (row) => [
        [label, row[name]],
        ['统计时间', dateText(row.statisticsTime)],
        ['订单数量', withUnitName(row.orderTimes, '单')],
        ['客户数量', withUnitName(row.customerNumber, '家')],
        ['销售额', amountOf(row.money)],
      ],
    });
  }),
});

/** The sales of each category or brand, in a month, a quarter or a year. */
export const brandClassStatistics = [
  salesBy({ title: '品类统计', value: 'GroupByClass', type: 'CATEGORY', label: '品类名称', name: 'className', id: 'classId' }),
  salesBy({ title: '品牌统计', value: 'GroupByBrand', type: 'BRAND', label: '品牌名称', name: 'brandName', id: 'brandId' }),
];

import { type Call, call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { Period, SalesPoint, TargetSales } from '@/api/records/crm/statistics';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choiceField, choices } from '@/components/form/lookup';
import type { Amount } from '@/core/unit/money';
import { unit } from '@/core/unit';
import { type Chart, chart } from './chart';
import { type Cell, monthOnly } from './figures';

interface Asked {
  /** The chosen category or customer. */
  subject?: Choice;
  year: string;
}

interface Values {
  className?: Choice;
  company?: Choice;
  time?: Choice;
}

const thisYear = (): string => String(new Date().getFullYear());

/** The field for the year: this year or one of the four before it. */
const yearField = (): FormField<Values> => {
  const years = Array.from({ length: 5 }, (_year, index) => String(Number(thisYear()) - index));
  return { type: 'picker', title: '时间', name: 'time', attr: { items: years.map((year) => ({ label: `${year}年`, value: year })) } };
};

const percentOf = (ratio: Amount): string => (Number(ratio) ? unit.percent(ratio) : '-');

const cellsOf = ({ planValue, trueValue, timeRate, rate }: TargetSales): Cell[] => [
  { name: '年度总目标', value: Number(planValue) ? String(planValue) : '-' },
  { name: '年度实际销售额', value: Number(trueValue) ? String(trueValue) : '-' },
  { name: '时间进度', value: percentOf(timeRate) },
  { name: '完成率', value: percentOf(rate) },
];

interface View {
  name: string;
  /** The name of the condition beside the year. */
  label: string;
  subject: () => FormField<Values>;
  ask: (period: Required<Period>, id?: string) => Call<TargetSales | undefined>;
  isAslant?: boolean;
  nameOf: (point: SalesPoint) => string;
  plan: (point: SalesPoint) => Amount;
  reality: (point: SalesPoint) => Amount;
}

const targets = ({ name, label, subject, ask, isAslant, nameOf, plan, reality }: View): Chart =>
  chart<Asked, Values>({
    title: '统计分析图',
    name,
    legend: ['计划', '实际'],
    first: () => ({ year: thisYear() }),
    search: () => [subject(), yearField()],
    searched: ({ className, company, time }) => {
      const chosen = company ?? className;
      return { subject: chosen?.value ? chosen : undefined, year: time?.value || thisYear() };
    },
    strip: ({ subject: chosen, year }) => [
      [label, chosen?.label || '全部'],
      ['时间', year],
    ],
    read: async ({ subject: chosen, year }, read) => {
      const period = { startTime: `${year}-01-01 00:00:00`, endTime: `${year}-12-31 23:59:59` };
      const answer = (await read(ask(period, chosen?.value))) ?? {};
      return {
        bars: (answer.objectList ?? []).map((point) => ({ name: nameOf(point), value: plan(point) || 0, other: reality(point) || 0 })),
        axes: { yName: '销售额（万元）', isAslant },
        cells: cellsOf(answer),
      };
    },
  });

const ofCustomer: Omit<View, 'name' | 'ask'> = {
  label: '客户名称',
  isAslant: true,
  subject: () =>
    choiceField('客户名称', 'company', 'customerName', choices(crmCustomerVisit.getCustomerName, 'customerName', 'customerId'), {
      placeholder: '请选择',
    }),
  nameOf: ({ className, brandName }) => className || brandName || '',
  plan: ({ classPlanSales, brandPlanSales }) => classPlanSales || brandPlanSales,
  reality: ({ classRealitySales, brandRealitySales }) => classRealitySales || brandRealitySales,
};

const idOf = (customerId?: string) => (customerId ? { customerId } : {});

/** Planned and actual sales: by month for the whole company, or for one customer. */
export const salesTargets: [Chart, ...Chart[]] = [
  targets({
    name: '月度统计分析图',
    label: '品类',
    subject: () =>
      choiceField(
        '品类名称',
        'className',
        'condition',
        choices(crmCustomerVisit.getSearchDown, 'className', 'classId', { dateTypeEnum: 'YEAR', attributeTypeEnum: 'CATEGORY' }),
        { placeholder: '请选择' },
      ),
    ask: (period, classId) => call(crmCustomerVisit.getCompanyClassSalesByCondition, { ...period, ...(classId && { classId }) }),
    nameOf: ({ monthTime }) => monthOnly(monthTime),
    plan: ({ monthPlanSales }) => monthPlanSales,
    reality: ({ monthRealitySales }) => monthRealitySales,
  }),
  targets({
    ...ofCustomer,
    name: '品类统计分析图',
    ask: (period, id) => call(crmCustomerVisit.getCustomerClassSalesByCustomer, { ...period, ...idOf(id) }),
  }),
  targets({
    ...ofCustomer,
    name: '品牌统计分析图',
    ask: (period, id) => call(crmCustomerVisit.getCustomerBrandSalesByCustomer, { ...period, ...idOf(id) }),
  }),
];

import type { AdvertisingExpense } from '@/api/records/crm/markets';
import { namedChoice, textOf } from '@/components/form/entries';
import type { Choice } from '@/components/picker/choice';
import type { GivenValues } from '@/components/form/formField';
import { unit } from '@/core/unit';

/** The up to three payments, with the names of their fields in the form and in the record. */
export const payments = [
  { title: '第一次付款', time: 'onePayTime', money: 'onePayMoney' },
  { title: '第二次付款', time: 'twoPayTime', money: 'twoPayMoney' },
  { title: '第三次付款', time: 'threePayTime', money: 'threePayMoney' },
] as const;

type PaymentName = (typeof payments)[number]['time' | 'money'];

export type ExpenseValues = Partial<Record<'subjectName' | 'customerName' | 'relevancyName' | 'money' | PaymentName, Choice>>;

export function expenseValues(expense: AdvertisingExpense): GivenValues<ExpenseValues> {
  const { subjectName, subjectId, customerName, customerId, relevancyName, relevancyId } = expense;
  return {
    subjectName: namedChoice(subjectName, subjectId),
    customerName: namedChoice(customerName, customerId),
    relevancyName: namedChoice(relevancyName, relevancyId),
    money: expense.money ?? '',
    ...Object.fromEntries(
      payments.flatMap(({ time, money }) => [
        [time, unit.formatDate(expense[time], 'YYYY/MM/DD HH:mm')],
        // The server stores 0 if nothing is paid.
        [money, Number(expense[money]) ? expense[money] : ''],
      ]),
    ),
  };
}

/** A changed application as it is sent. Throws what is wrong. */
export function expenseOf(values: ExpenseValues): AdvertisingExpense {
  const { subjectName, customerName, relevancyName } = values;
  const money = textOf(values.money);
  const paid = payments.map(({ title, time: timeName, money: moneyName }) => {
    const [time, amount] = [textOf(values[timeName]), textOf(values[moneyName])];
    if (amount && !time) throw `${title}时间不能为空`;
    if (time && !amount) throw `${title}金额不能为空`;
    return { [timeName]: time, [moneyName]: amount };
  });
  const sum = unit.math.add(...payments.map(({ money: name }) => textOf(values[name])));
  if (unit.math.subtract(money, sum) < 0) throw '付款金额合计不能大于金额';
  return Object.assign(
    {
      subjectId: subjectName?.value ?? '',
      subjectName: subjectName?.label ?? '',
      customerId: customerName?.value ?? '',
      customerName: customerName?.label ?? '',
      relevancyId: relevancyName?.value ?? '',
      relevancyName: relevancyName?.label ?? '',
      money,
    },
    ...paid,
  ) as AdvertisingExpense;
}

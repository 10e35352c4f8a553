import React from 'react';
import { altered, call, type PageOf } from '@/api/endpoint';
import type { SalaryPayment } from '@/api/records/people/pay';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { mapRows } from '@/components/list/readPage';
import { periodField } from '@/components/form/periodField';
import { Alert } from '@/components/overlay/alert';
import { unit } from '@/core/unit';
import { yuan } from '@/core/unit/money';
import type { Question } from '@/documents/ask';
import type { Kind } from '@/documents/kind';
import { operation } from '@/documents/operation';
import { recordTabs } from '../kit/staffRecords';

/** The server takes no refusal. */
const tellUnconfirmed = (): void => unit.Toast.show('工资仍待确认，如有疑问请联系人事部门');

const opinion: Question<void> = ({ onSubmit, close }) => (
  <Alert
    title="审批意见"
    options={[
      { text: '同意', onPress: () => onSubmit(), confirms: true },
      { text: '拒绝', onPress: tellUnconfirmed },
      { text: '取消', confirms: false },
    ]}
    cancel={close}
  />
);

const confirm = operation({
  point: '查询',
  needed: 'never',
  title: '确认',
  isVerdict: true,
  ask: () => opinion,
  send: ({ salaryPayment }: SalaryPayment) => call(vodidiHuman.clickConfirmByBillNo, { billNo: salaryPayment?.billNo }),
});

/** The search field for the employee. The server finds everybody of that name, so the condition doesn't say a number. */
const staffRow = (): FormField =>
  choiceField('员工姓名', 'searchName', 'staffName', choices(vodidiHuman.staffListSearchByNameAdd, 'staffName', 'staffName'));

/** Adds the number to a payment, which may only have it in another field. */
const numbered = (payment: SalaryPayment): SalaryPayment => ({ ...payment, billNo: payment.billNo || payment.salaryPayment?.billNo });

const list = altered(
  vodidiHuman.salaryPaymentList,
  async (asked) => mapRows(await vodidiHuman.salaryPaymentList(asked), numbered) as PageOf<SalaryPayment>,
);

/** Approved wages, until the employee's department has confirmed them. */
export const salaryPayments: Kind<SalaryPayment> = {
  title: '工资发放确认',
  listRoute: 'VodidiSalaryPay',
  stateName: 'status',
  tabs: recordTabs<SalaryPayment, 'billNo'>({
    list,
    id: 'billNo',
    tabs: { 待确认: 'ADOPT', 已确认: 'CONFIRMED' },
    search: (state) => () => [staffRow(), state === 'ADOPT' ? { type: 'month', title: '工资月份', name: 'date' } : periodField],
    facts: ({ salaryPayment }) => [
      ['工资月份', salaryPayment?.month],
      ['应发工资', yuan(salaryPayment?.payable)],
      ['扣款', yuan(salaryPayment?.deducted)],
      ['实发工资', yuan(salaryPayment?.paid)],
    ],
  }).map((tab) => ({
    ...tab,
    searchNames: { searchName: 'staffName', ...(tab.value !== 'ADOPT' && { date: ['startDate', 'endDate'] as const }) },
    operations: tab.value === 'ADOPT' ? [confirm] : [],
  })),
};

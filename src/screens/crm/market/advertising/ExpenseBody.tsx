import React from 'react';
import type { AdvertisingExpense } from '@/api/records/crm/markets';
import type { ApprovalStep } from '@/api/vodidiControl';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { unit } from '@/core/unit';
import { DocumentBody } from '@/documents/DocumentBody';
import { type BodyProps, valueOf } from '@/documents/kind';
import { payments } from './expenseEntry';

type Payment = Record<'time' | 'money', string>;

const columns: TableColumn<Payment>[] = [
  { name: '付款时间', key: 'time' },
  { name: '付款金额', key: 'money' },
];

export const paymentsOf = (expense: AdvertisingExpense): Payment[] =>
  payments.map(({ time, money }) => ({
    time: unit.formatDate(expense[time], 'YYYY.MM.DD'),
    money: Number(expense[money]) ? `${unit.currency(expense[money], { prefix: '', fixed: 2, format: true })}元` : '',
  }));

/** The steps of the approval: the applicant and the approver. The server doesn't send the time of the decision. */
export function stepsOf({ approvalStaff, addUser, time }: AdvertisingExpense, state: string): ApprovalStep[] {
  const verdict = state === 'APPROVAL' ? 'Already_Ratify' : state === 'DISABLED' ? 'Already_Fail' : 'Wait_Audit';
  return [
    { staffName: approvalStaff || '暂时无人', auditState: approvalStaff ? verdict : '' },
    { staffName: addUser || '--', auditTime: unit.formatDate(time, 'YYYY.MM.DD HH:mm:ss'), auditState: 'Already_Ratify' },
  ];
}

/** An application with its payments and its approval. */
export const ExpenseBody = (props: BodyProps<AdvertisingExpense>): React.ReactNode => (
  <>
    <DocumentBody {...props} steps={[]} />
    <KtTextList title="付款时间">
      <KtTable columns={columns} data={paymentsOf(props.doc)} />
    </KtTextList>
    <KtApprovalLine list={stepsOf(props.doc, valueOf(props.tab))} />
  </>
);

import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { BudgetPrice, ProjectApplication, ProjectQuote } from '@/api/records/saleProjects/saleProjects';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { unit } from '@/core/unit';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { stepsOf } from './approvers';

type Amount = ProjectQuote['quatePrice'];

/** When somebody named which price. */
const priceText = (date: WrittenDate | undefined, staffName: string | undefined, price: Amount, unitName?: string): string =>
  `${unit.getFormatShowName([unit.formatDate(date, 'YYYY.MM.DD'), staffName, price])}元/${unitName ?? ''}`;

const profitText = (profit: Amount): string => `${profit ?? ''}元`;

const quoteColumns: TableColumn<ProjectQuote>[] = [
  { name: '报价', render: ({ row }) => priceText(row.createDate, row.staffName, row.quatePrice, row.quateUnitName) },
  { name: '利润', width: 100, render: ({ row }) => profitText(row.quateProfit) },
];

const budgetColumns: TableColumn<BudgetPrice>[] = [
  { name: '预算价格', render: ({ row }) => priceText(row.date, row.staffName, row.price, row.unitName) },
  { name: '利润', width: 100, render: ({ row }) => profitText(row.profit) },
];

const table = { marginBottom: 8 };

/** An application with its prices so far, and in which course it is approved. */
export function ApplicationBody(props: BodyProps<ProjectApplication>): React.ReactNode {
  const { projectQuateDTOS: quotes, projectBudgetDTOS: budgets, workflowFlag } = props.doc;
  return (
    <>
      <DocumentBody {...props} />
      {Boolean(quotes?.length) && <KtPolicyTable columns={quoteColumns} data={quotes!} style={table} />}
      {Boolean(budgets?.length) && <KtPolicyTable columns={budgetColumns} data={budgets!} style={table} />}
      {workflowFlag !== 'TO_BE_PROJECT' && <KtApprovalLine list={stepsOf(props.doc)} />}
    </>
  );
}

/** The same of a project that sells services. One that was refused waits anew, and says by whom and why. */
export function ServiceBody(props: BodyProps<ProjectApplication>): React.ReactNode {
  const said = stepsOf(props.doc).filter(({ auditState, approvalRemark }) => auditState || approvalRemark);
  return (
    <>
      <ApplicationBody {...props} />
      {props.doc.workflowFlag === 'TO_BE_PROJECT' && <KtApprovalLine list={said} />}
    </>
  );
}

import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import type { ApplicationState, BudgetPrice, ProjectApplication, ProjectQuote } from '@/api/records/saleProjects/saleProjects';
import type { ApprovalStep } from '@/api/vodidiControl';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { unit } from '@/core/unit';
import { DocumentBody } from '@/documents/DocumentBody';
import type { BodyProps } from '@/documents/kind';
import { stepsOf } from './approvers';

type Amount = ProjectQuote['quatePrice'];

/** A price, with the date and the person who named it. */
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

interface Props extends BodyProps<ProjectApplication> {
  approvers?: ApprovalStep[];
}

/** An application with its prices so far, and the course of its approval. */
function Application({ approvers, ...props }: Props): React.ReactNode {
  const { projectQuateDTOS: quotes, projectBudgetDTOS: budgets } = props.doc;
  return (
    <>
      <DocumentBody {...props} />
      {Boolean(quotes?.length) && <KtPolicyTable columns={quoteColumns} data={quotes!} style={table} />}
      {Boolean(budgets?.length) && <KtPolicyTable columns={budgetColumns} data={budgets!} style={table} />}
      {approvers && <KtApprovalLine list={approvers} />}
    </>
  );
}

/** The states in which the approval of a product project is shown: somebody decides on it, or has decided finally. */
const decided: (ApplicationState | undefined)[] = ['TO_BE_PROJECT_IN', 'WAIT_APPROVAL', 'AGREE_APPROVAL'];

export function ApplicationBody(props: BodyProps<ProjectApplication>): React.ReactNode {
  return <Application {...props} approvers={decided.includes(props.doc.workflowFlag) ? stepsOf(props.doc) : undefined} />;
}

/** An application for a service project. A refused one waits again, and shows only who has decided, and why. */
export function ServiceBody(props: BodyProps<ProjectApplication>): React.ReactNode {
  const steps = stepsOf(props.doc);
  const said = steps.filter(({ auditState, approvalRemark }) => auditState || approvalRemark);
  return <Application {...props} approvers={props.doc.workflowFlag === 'TO_BE_PROJECT' ? said : steps} />;
}

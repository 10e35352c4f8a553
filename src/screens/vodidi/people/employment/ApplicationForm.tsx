import React from 'react';
import type { ProbationForm, ProbationStandard } from '@/api/records/people/employment';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import type { TableColumn } from '@/components/card/KtTable';
import { KtTextList } from '@/components/card/KtTextList';
import { labelOf } from '@/components/form/entries';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { conclusions } from './conclusions';
import { fullScoreOf } from './marks';

const columns: TableColumn<ProbationStandard>[] = [
  { name: '评分标准', align: 'left', render: ({ row }) => row.standardName || '-' },
  { name: '满分', width: 56, render: ({ row }) => fullScoreOf(row) },
  { name: '自评', width: 56, render: ({ row }) => row.selfScore ?? '-' },
  { name: '评分', width: 56, render: ({ row }) => row.score ?? '-' },
];

/** All texts and marks about a probation, to be read. */
export const ApplicationForm = ({ application, close }: Asked<void> & { application: ProbationForm }): React.ReactNode => {
  const standards = application.standardList ?? [];
  const reviews = application.reviewList ?? [];
  return (
    <KtDialog title="转正申请表" holds={false} showButton={false} close={close}>
      <KtTextList title="试用期工作总结" list={[{ value: application.summary || '-' }]} />
      <KtTextList title="评分">
        <KtPolicyTable columns={columns} data={standards} />
      </KtTextList>
      {reviews.map(({ staffName, explanation, conclusion, createDate }, index) => (
        <KtTextList
          key={index}
          title={`${staffName ?? '-'}的评审意见`}
          list={[
            ...(conclusion ? [{ label: '结论', value: labelOf(conclusions, conclusion) }] : []),
            { label: '说明', value: explanation },
            { label: '时间', value: unit.formatDate(createDate, 'YYYY-MM-DD HH:mm') },
          ]}
        />
      ))}
    </KtDialog>
  );
};

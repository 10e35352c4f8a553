import { dateText } from '@/core/unit/dates';
import React from 'react';
import type { VisitRecord } from '@/api/records/crm/visits';
import { KtTextList } from '@/components/card/KtTextList';
import { KtDialog } from '@/components/form/KtDialog';
import type { Asked } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import { entryFacts, sections, wordChoice } from './recordEntries';
import { resultText } from './reports';

/** Shows a detailed record. */
export function VisitRecordView({ record, close }: Asked<void> & { record: VisitRecord }): React.ReactNode {
  const { customerName, recordNumber, dataStr, timeStr, result, visitDetailDTOS } = record;
  return (
    <KtDialog title="查看" holds={false} showButton={false} close={close}>
      <KtTextList
        list={[
          { label: '客户名称', value: customerName },
          { label: '记录编号', value: recordNumber },
          { label: '拜访日期', value: dateText(dataStr) },
          { label: '拜访时间', value: timeStr },
          { label: '拜访类型', value: wordChoice(record.visitType, record.visitOther)?.label },
          { label: '拜访产品', value: wordChoice(record.productName, record.productOther)?.label },
          { label: '客户评价', value: wordChoice(record.customerReviews, record.customerReviewsOther)?.label },
          { label: '达成结果', value: resultText(result) },
        ].map(toRow)}
      />
      {sections.map(({ name, label }) => {
        const entries = (visitDetailDTOS ?? []).filter(({ visitDetailType }) => visitDetailType === name);
        return entries.length > 0 && <KtTextList key={name} title={label} list={entries.flatMap(entryFacts)} />;
      })}
    </KtDialog>
  );
}

import React from 'react';
import { KtTextList } from '@/components/card/KtTextList';
import { KtDialog } from '@/components/form/KtDialog';
import { KtListEmptyView } from '@/components/list/KtListEmptyView';
import type { Asked } from '@/documents/ask';
import { toRow } from '@/documents/facts';
import type { Reported } from '../details';

/** Shows what was reported. The user has nothing to answer. */
export const ReportedDialog = ({ reported, close }: Asked<void> & { reported: Reported[] }): React.ReactNode => (
  <KtDialog title="查看详情" holds={false} showButton={false} close={close}>
    {reported.map(({ title, facts }, index) => (
      <KtTextList key={index} title={title} list={facts.map(toRow)} />
    ))}
    {!reported.length && <KtListEmptyView />}
  </KtDialog>
);

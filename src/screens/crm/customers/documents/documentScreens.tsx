import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { PageProps } from '@/components/page/pageProps';
import { user } from '@/core/user';
import { tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { workbenchOf } from '@/documents/workbench/workbench';
import { finished, type GroupOfVisits, groupsOf } from '../visits/visits';

/** What was written about visits stands under their customer, or under those who made them. */
const visitRecords = tab<GroupOfVisits>({
  ...finished,
  title: '拜访记录',
  value: 'visitRecord',
  list: groupsOf(crmCustomerVisit.getFileVisitResult),
  opens: async (group, page) => {
    const [route, params] = await finished.opens!(group, page);
    return [route, { ...params, _sourceType: 'home' }];
  },
});

/** Whoever may see the company's customers finds their documents here, too. */
const maySeeCustomers = (): boolean => user.isMainAccount() || Boolean(user.getPointRelPath('CrmCommonCustomerList').authorityId);

/** What people keep to be read, and what they wrote about their visits. */
export function CrmCommonDocumentList(props: PageProps): React.ReactNode {
  const [List] = React.useState(() => {
    const hasCustomers = maySeeCustomers();
    return listOf([workbenchOf('文档', 'FILE', { hasCustomers, others: [visitRecords] }), workbenchOf('视频', 'VIDEO', { hasCustomers })]);
  });
  return <List {...props} />;
}

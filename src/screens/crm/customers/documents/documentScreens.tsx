import React from 'react';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { PageProps } from '@/components/page/pageProps';
import { user } from '@/core/user';
import { tab } from '@/documents/kind';
import { listOf } from '@/documents/screens';
import { workbenchOf } from '@/documents/workbench/workbench';
import { finished, type GroupOfVisits, groupsOf } from '../visits/visits';

/** The records of visits, grouped by customer or by visitor. */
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

/** Users who may see the company's customers also find the customers' documents here. */
const maySeeCustomers = (): boolean => user.isMainAccount() || Boolean(user.getPointRelPath('CrmCommonCustomerList').authorityId);

/** Documents and videos of the staff, and the records of their visits. */
export function CrmCommonDocumentList(props: PageProps): React.ReactNode {
  const [List] = React.useState(() => {
    const hasCustomers = maySeeCustomers();
    return listOf([workbenchOf('文档', 'FILE', { hasCustomers, others: [visitRecords] }), workbenchOf('视频', 'VIDEO', { hasCustomers })]);
  });
  return <List {...props} />;
}

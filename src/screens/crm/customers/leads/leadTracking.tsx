import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { TrackedCustomer } from '@/api/records/crm/customers';
import type { DueCustomer } from '@/api/records/crm/leads';
import { type BodyProps, type Kind, tab } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { CustomerCard } from '../kit/CustomerCard';
import { Trackings } from '../tracking/CustomerLines';
import { dueTabs, lastAgreed, trackingRecords } from '../tracking/dueTabs';

/** The tab for a lead's tracking records, whichever tab the lead stands in. */
const records = tab<TrackedCustomer>({
  title: trackingRecords,
  isUnlisted: true,
  list: call(crmCustomerVisit.getClueNotTrackPageList, { customerTrackType: 'TODAY_TRACK' }),
  detail: ({ companyId }) => ({
    method: async (asked) => (await crmCustomerVisit.getClueNotTrackPageDetail(asked)) ?? {},
    body: { companyId },
  }),
  onDetail: {
    complete: (found) =>
      Promise.all(found.map(async (lead) => ({ ...lead, clueTrackDetailDTOS: await withMakers(lead.clueTrackDetailDTOS ?? []) }))),
  },
  Body: Trackings,
});

/** Leads that must be contacted again. */
export const leadTracking: Kind = {
  title: '线索跟踪',
  detailTitle: '详情',
  tabOf: (_lead, route, usual) => ((route as { type?: string }).type === trackingRecords ? trackingRecords : usual),
  tabs: [
    ...dueTabs({
      from: crmCustomerVisit.getClueNotTrackPageList,
      detail: ({ crmCompanyId }) => call(crmCustomerVisit.getClueCustomerPageDetail, { crmCompanyId }),
      onDetail: {
        complete: (found, page) =>
          Promise.all(
            found.map(async (lead) => ({ ...lead, ...(await lastAgreed(crmCustomerVisit.getClueNotTrackPageDetail, lead, page)) })),
          ),
      },
      Body: ({ doc }: BodyProps<DueCustomer>) => <CustomerCard customer={doc} />,
      records:
        () =>
        ({ companyId }, { routeParams: { authorityId, pointList } }) => [
          'CrmCustomerClueTrackingDetail',
          { type: trackingRecords, companyId, authorityId, pointList },
        ],
    }),
    records,
  ],
};

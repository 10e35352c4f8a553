import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CustomerTerms, DueCustomer } from '@/api/records/crm/leads';
import { KtTextList } from '@/components/card/KtTextList';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { tellUnread } from '@/core/overlay/unread';
import type { BodyProps, Kind } from '@/documents/kind';
import { toRow } from '@/documents/facts';
import { knowing } from '@/documents/knowing';
import type { Page } from '@/documents/operation';
import { CustomerCard } from '../kit/CustomerCard';
import { dueTabs, lastAgreed, trackingRecords } from './dueTabs';

const search = () => {
  const inUse = () => ({ status: '0' });
  const customers = choices(crmCustomerVisit.getCustomerTrackCustomerDown, 'companyName', 'companyId', inUse);
  const supervisors = choices(crmCustomerVisit.getCustomerTrackSaleSupervisorDown, 'saleSupervisor', 'saleSupervisorId', inUse);
  return [
    choiceField('客户名称', 'companyName', 'companyName', customers),
    choiceField('负责人', 'staffName', 'saleSupervisor', supervisors),
    periodField,
  ];
};

type Known = DueCustomer & CustomerTerms;

/** Adds the terms to customers, and what was agreed last. If these can't be read, the customer is shown without them. */
const withTerms = (customers: DueCustomer[], page: Page): Promise<Known[]> =>
  Promise.all(
    customers.map(async (customer) => {
      const { companyName, companyId } = customer;
      const [terms, agreed] = await Promise.all([
        // oxlint-disable-next-line local/unknown-is-not-none -- the terms are only shown.
        crmCustomerVisit.getCustomerTrackPolicy({ companyName, companyId }).catch(tellUnread),
        lastAgreed(crmCustomerVisit.getCustomerNotTrackPageListDetails, customer, page),
      ]);
      return { ...customer, ...terms, ...agreed };
    }),
  );

const CustomerBody = ({ doc }: BodyProps<Known>): React.ReactNode => (
  <>
    <CustomerCard customer={doc} />
    <KtTextList title="销售政策" list={[toRow(['政策名称', doc.policyName]), toRow(['付款方式', doc.paymentType])]} />
  </>
);

/** Customers that must be contacted again. */
export const customerTracking: Kind<DueCustomer> = {
  title: '客户跟踪',
  detailTitle: '客户详情',
  tabs: dueTabs({
    from: crmCustomerVisit.getCustomerNotTrackPageList,
    search,
    searchNames: { companyName: 'companyId', staffName: 'saleSupervisorId' },
    // The answer may leave out the customer's name and id, which are needed for terms and tracking records.
    detail: (opened) => {
      const { companyName, companyId } = opened;
      return knowing(opened, ['companyName', 'companyId'], call(crmCustomerVisit.getCustomerTrackDetail, { companyName, companyId }));
    },
    onDetail: { complete: withTerms },
    Body: CustomerBody,
    // From the records, the user can go on to the other customers of this list.
    records:
      (due) =>
      ({ companyId, companyName }, { listed, routeParams: { authorityId, pointList } }) => [
        'CrmCustomerTrackingDetail',
        {
          type: trackingRecords,
          companyId,
          companyName,
          authorityId,
          pointList,
          list: listed?.rows.map((row: DueCustomer) => ({ companyId: row.companyId, companyName: row.companyName })),
          pages: { pageIndex: listed?.page, totalPage: listed?.pages },
          path: 'getCustomerNotTrackPageList',
          searchParams: { customerTrackType: due, ...listed?.searchParams },
        },
      ],
  }),
};

import { isYes } from '@/core/flags';
import React from 'react';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmCustomer, Tracking } from '@/api/records/crm/customers';
import type { CustomerVisit, RoleHolder } from '@/api/records/crm/visits';
import { textOf } from '@/components/form/entries';
import { createTabScreen } from '@/components/list/createTabScreen';
import type { RouteParams, TabPageProps } from '@/components/page/pageProps';
import { unit } from '@/core/unit';
import { form } from '@/documents/ask';
import { DocumentList } from '@/documents/DocumentList';
import { type CardProps, type Fact, type Kind, noDetail, tab, valueOf } from '@/documents/kind';
import { withMakers } from '@/documents/makers';
import { operation, type Page } from '@/documents/operation';
import { CustomerCard } from '../kit/CustomerCard';
import { TrackingCard } from '../kit/TrackingList';
import { isOwnVisit } from '../visits/recording';
import { type ReportForm, reportRows, resultText } from '../visits/reports';
import { ofVisits, signingIn, signOut } from '../visits/signing';
import { photoFacts } from '../visits/visitRecords';
import { CustomerOrders } from './CustomerOrders';

/** The route's parameters: the screen is opened for one customer. Some lists name the customer's company `companyId`. */
type Opened = RouteParams & { customerId?: string; companyId?: string; crmCompanyId?: string; customerName?: string; companyName?: string };

const customerOf = ({ routeParams }: Pick<Page, 'routeParams'>) => {
  const { companyId, customerId = companyId, crmCompanyId, companyName, customerName = companyName }: Opened = routeParams;
  return { companyId: customerId, crmCompanyId, companyName: customerName };
};

const roles = (title: string, value: string, flag?: true) =>
  tab({
    title,
    value,
    list: (page: Page) => {
      const { companyId, crmCompanyId } = customerOf(page);
      return call(crmCustomerVisit.getCustomerStaffRole, { companyId, crmCompanyId, ...(flag && { flag }) });
    },
    detail: noDetail,
    owner: ({ staffName, departName, jobTitle, logoUrl, phone, mobile }: RoleHolder) => ({
      person: { staffName: staffName || '-', departmentName: departName, positionName: jobTitle, avatar: logoUrl, tel: phone || mobile },
    }),
    facts: ({ businessRoleType, phone, mobile, isVisit }) => [
      ['业务角色', businessRoleType],
      ['电话', phone || mobile],
      ...(isYes(isVisit) ? [['拜访', '已拜访'] as Fact] : []),
    ],
  });

/** A visit in the list. The user's newest one is the current visit: colleagues may visit the same customer. */
type Listed = CustomerVisit & { isCurrent?: boolean };

/** Whether the visitor still has to sign in or out. The result may be written before they sign out. */
const isGoingOn = ({ isCurrent, result, sign, signId }: Listed): boolean =>
  Boolean(isCurrent && (sign === 'SIGN_OUT' || (!result && (sign || !signId))));

const [signIn, leave] = [signingIn(1), signOut].map((signing) => ({
  ...signing,
  isFor: (visit: Listed, page: Page) => isGoingOn(visit) && signing.isFor!(visit, page),
}));

const writeResult = operation({
  ...ofVisits,
  title: '填写结果',
  type: 'white',
  stays: true,
  isFor: ({ isCurrent, result, signId }: Listed) => Boolean(isCurrent && !result && signId),
  ask: () =>
    form<ReportForm>(
      '拜访结果',
      reportRows.map((row) => ({ ...row, required: true })),
    ),
  send: ({ id: visitId }, { result, interviewee, info }) =>
    call(crmCustomerVisit.addVisitResult, { visitId, result: result?.value, interviewee: textOf(interviewee), info: textOf(info) }),
});

const visits = tab({
  title: '拜访',
  value: 'visits',
  list: (page: Page) => call(crmCustomerVisit.getCustomerVisitItem, customerOf(page)),
  complete: async (rows: Listed[]) => {
    const visits = await withMakers(rows);
    const own = visits.findIndex(({ staff }) => staff && isOwnVisit(staff));
    // Nobody knows whose it is if the visitor has no staff record, or if that could not be read.
    const current = own < 0 ? visits.findIndex(({ staff }) => !staff?.staffId) : own;
    return visits.map((visit, index) => ({ ...visit, isCurrent: index === current }));
  },
  detail: noDetail,
  owner: ({ staff, interviewee, createDate }) => ({
    person: { staffName: interviewee || '-', avatar: staff?.avatar, date: unit.formatDate(createDate, 'YYYY.MM.DD') },
  }),
  facts: (visit) => [
    ['拜访人', visit.staff?.staffName],
    ...(visit.result
      ? [['达成结果', resultText(visit.result)] as Fact, ...(visit.info ? [['详细内容', visit.info] as Fact] : [])]
      : photoFacts(visit)),
  ],
  operations: [signIn!, leave!, writeResult],
});

const trackings = tab({
  title: '跟踪',
  value: 'trackings',
  list: (page: Page) => ({
    method: async (asked) => (await crmCustomerVisit.getCustomerNotTrackPageListDetails(asked))?.clueTrackDetailDTOS ?? [],
    body: { companyId: customerOf(page).companyId },
  }),
  complete: withMakers<Tracking>,
  total: (count) => `共有${count}条来往信息`,
  detail: noDetail,
  Card: ({ doc }: CardProps<Tracking>) => <TrackingCard tracking={doc} />,
});

const details = tab({
  title: '详情',
  value: 'details',
  list: (page: Page) => ({
    method: async (asked) => [await crmCustomerVisit.getClueCustomerPageDetail(asked)].flatMap((customer) => customer ?? []),
    body: { crmCompanyId: customerOf(page).crmCompanyId },
  }),
  total: () => '',
  detail: noDetail,
  Card: ({ doc }: CardProps<CrmCustomer>) => <CustomerCard customer={doc} />,
});

const kind: Kind = { title: '客户资料', tabs: [roles('服务人员', '0'), roles('对接人员', '1', true), visits, trackings, details] };

const orders = { title: '订单', value: 'orders' };
const [serving, contacts, ...others] = kind.tabs.map((each) => ({ title: each.title, value: valueOf(each) }));

/** Everything about one customer. */
export const CrmCommonCustomerTab = createTabScreen({
  title: ({ route }) => customerOf({ routeParams: route.params ?? {} }).companyName || kind.title,
  tabs: [serving!, contacts!, orders, ...others],
  Tab: ({ ref: _ref, ...props }: TabPageProps & { ref?: unknown }) =>
    props.tabValue === orders.value ? (
      <CustomerOrders {...props} customerId={customerOf({ routeParams: props.route.params ?? {} }).companyId} />
    ) : (
      <DocumentList {...props} kind={kind} />
    ),
  search: false,
});

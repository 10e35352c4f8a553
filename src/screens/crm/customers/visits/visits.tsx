import React from 'react';
import { StyleSheet, View } from 'react-native';
import { accountHelpers } from '@/api/accountHelpers';
import { type Call, call, type PageOf, pagedAs } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { GroupedBy, Visit, VisitGroup } from '@/api/records/crm/visits';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { SearchBar } from '@/components/base/SearchBar';
import { readPage } from '@/components/list/readPage';
import type { PageProps, RouteParams } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { isUnanswered } from '@/core/requests/requestClient';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { type Fact, type HeadProps, type Kind, noDetail, type Owner, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { listOf } from '@/documents/screens';
import { adding } from '@/documents/usual';
import { askForVisit, outVisitOf } from './outVisit';
import { ofVisits, signingIn, signOut } from './signing';
import { VisitAddress } from './VisitAddress';

/** The parameters of a message, which opens the list for one visit. */
type Message = RouteParams & {
  _getList_id?: string;
  customerId?: string;
  customerName?: string;
  /** The value of the subject: business trips, or other visits. */
  navTabValue?: string | number;
  /** Shared by all tabs. Once the user has added a visit, the lists show all visits, not only the one of the message. */
  since?: { hasAdded: boolean };
};

/** Adds the visitors to visits. If they can't be read, the visits are shown without them. */
export const withStaff = <Row extends object>(rows: Row[]): Promise<Row[]> =>
  // oxlint-disable-next-line local/unknown-is-not-none -- the visitors are only shown.
  accountHelpers.account.getUserByStaffId(rows).catch((message: unknown) => {
    tellUnread(message);
    return rows;
  });

export const visitorName = ({ staff, staffName }: Visit): string | undefined => staff?.staffName || staffName;

export const visitor = (visit: Visit, date?: string): Owner => ({
  person: { staffName: visitorName(visit) || '-', avatar: visit.staff?.avatar, date },
});

export const addressFact = (visit: Visit): Fact => ({ label: '拜访地址', render: () => <VisitAddress visit={visit} /> });

/** The groupings of finished visits, each with its search. */
const groupings: { label: string; value: GroupedBy; searchName: string; placeholder: string }[] = [
  { label: '按客户搜索', value: 'CUSTOMER', searchName: 'customerName', placeholder: '请输入公司名称' },
  { label: '按员工搜索', value: 'EMPLOYEE', searchName: 'staffName', placeholder: '请输入员工姓名' },
];

function GroupHead({ narrowed, onNarrow }: HeadProps): React.ReactNode {
  const index = Math.max(
    0,
    groupings.findIndex(({ value }) => value === narrowed.responsibleType),
  );
  const { value: responsibleType, searchName, placeholder } = groupings[index]!;
  // A search finds all visits, not only those to the customer of the message that opened the list.
  const all = { customerId: undefined, customerName: undefined };
  const search = (text: string): void => onNarrow({ responsibleType, ...(text.trim() && { ...all, [searchName]: text.trim() }) });
  return (
    <View style={styles.head}>
      <KtHeaderMenu
        list={groupings}
        index={index}
        onPress={({ value }) => value !== responsibleType && onNarrow({ responsibleType: value })}
        color={role.action}
      />
      <SearchBar key={responsibleType} placeholder={placeholder} onSearch={search} style={styles.search} />
    </View>
  );
}

/** A group of visits with its kind of grouping. Groups of customers may also name a visitor. */
export type GroupOfVisits = VisitGroup & { responsibleType?: GroupedBy };

export function groupsOf(
  method: typeof crmCustomerVisit.getCustomerVisitTaskClose | typeof crmCustomerVisit.getFileVisitResult,
  asked: Pick<VisitGroup, 'customerId' | 'customerName'> = {},
): Call<PageOf<GroupOfVisits>> {
  const load = pagedAs(method, async (sent: Parameters<typeof method>[0]) => {
    const answer = await method(sent);
    return { ...answer, itemList: readPage(answer).rows.map((group) => ({ ...group, responsibleType: sent?.responsibleType })) };
  });
  return { method: load, body: { responsibleType: 'CUSTOMER', ...asked } };
}

const isOfStaff = ({ responsibleType }: GroupOfVisits): boolean => responsibleType === 'EMPLOYEE';

/** Finished visits, grouped by customer or by visitor. */
export const finished = tab({
  title: '已完成',
  value: 'FINISH',
  list: ({ routeParams }: Page) => {
    const { customerId, customerName, since }: Message = routeParams;
    return groupsOf(crmCustomerVisit.getCustomerVisitTaskClose, since?.hasAdded ? {} : { customerId, customerName });
  },
  complete: async (groups: GroupOfVisits[]) =>
    groups.some(isOfStaff) ? withStaff(groups) : accountHelpers.getCompanyListByIds(groups, 'customerId'),
  Head: GroupHead,
  keptByPull: ['responsibleType'],
  detail: noDetail,
  opens: (group, { routeParams: { authorityId, pointList } }) => {
    // Without an id, the list would show the visits of all customers. Customers that were only typed have no id.
    if (!(isOfStaff(group) ? group.staffId : group.customerId)) throw `请按${isOfStaff(group) ? '客户' : '员工'}搜索该拜访`;
    return ['CrmBusinessTripTaskApplyVisitTypeList', { ...group, authorityId, pointList }];
  },
  owner: ({ customerName, companyInfo, ...group }) =>
    isOfStaff(group) ? visitor(group) : { company: { name: customerName || companyInfo?.companyName, avatar: companyInfo?.logoUrl } },
});

interface Subject {
  title: string;
  value: '0' | '1';
  facts: (visit: Visit) => Fact[];
  headFacts: (visit: Visit) => Fact[];
  add?: Kind['add'];
}

function visits({ title, value: subject, headFacts, facts, add }: Subject): Kind {
  const inState = (name: string, businessStatus: string, isUnderway = false) =>
    tab({
      title: name,
      value: businessStatus,
      list: (page: Page) => {
        const { _getList_id: id, since }: Message = page.routeParams;
        const isOne = id && !since?.hasAdded;
        return call(crmCustomerVisit.getCustomerVisitTask, { businessStatus, sign: Number(subject), ...(isOne && { id }) });
      },
      complete: withStaff,
      detail: noDetail,
      owner: (visit: Visit) => visitor(visit),
      headFacts,
      facts,
      operations: isUnderway ? [signingIn(3), signOut] : [],
    });
  return { title, subject: { value: subject }, add, tabs: [inState('待拜访', 'WAIT'), inState('进行中', 'UNDERWAY', true), finished] };
}

const add = adding({
  ...ofVisits,
  title: '新增',
  ask: () => askForVisit(),
  send: (entered, { routeParams }) => {
    const { method, body } = call(crmCustomerVisit.addVisitOut, outVisitOf(entered));
    const { since }: Message = routeParams;
    const widen = (): void => {
      if (since) since.hasAdded = true;
    };
    const add = async (asked: object): Promise<void> =>
      method(asked).then(widen, (refusal) => {
        // The visit may have been added although no answer came.
        if (isUnanswered(refusal)) widen();
        throw refusal;
      });
    return { method: add, body };
  },
});

const kinds = [
  visits({
    title: '出差拜访',
    value: '0',
    headFacts: ({ visitNo, startTime }) => [
      ['出差单号', visitNo],
      ['计划时间', unit.formatDate(startTime, 'YYYY.MM.DD')],
    ],
    facts: (visit) => [
      ['客户名称', visit.customerName],
      ['受访人姓名', visit.intervieweeList?.join(' ')],
      addressFact(visit),
      ['拜访目的', visit.purpose],
    ],
  }),
  visits({
    title: '外出拜访',
    value: '1',
    headFacts: ({ visitNo }) => [['出差单号', visitNo]],
    facts: (visit) => [
      ['客户名称', visit.customerName],
      addressFact(visit),
      ...(visit.purpose ? [['拜访目的', visit.purpose] as Fact] : []),
    ],
    add,
  }),
];

const VisitList = listOf(kinds);

/** The list of visits. A message opens it at the subject and the tab of its visit. Otherwise it opens with the current visits. */
export function CrmBusinessTripTaskApplyVisit(props: PageProps): React.ReactNode {
  const { route } = props;
  const { _getList_id: id }: Message = route.params ?? {};
  // Another message starts with its own visit again.
  const since = React.useMemo(() => ({ id, hasAdded: false }), [id]);
  const opened = React.useMemo(() => {
    const { navTabValue, tabValue, ...params }: Message = route.params ?? {};
    return {
      ...route,
      params: {
        ...params,
        since,
        ...(navTabValue !== undefined && { subject: String(navTabValue) }),
        tabIndex: tabValue ?? params.tabIndex ?? 'UNDERWAY',
      },
    };
  }, [route, since]);
  return <VisitList {...props} route={opened} />;
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12, backgroundColor: role.surface },
  search: { flex: 1 },
});

import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { CrmCustomer, TrackedCustomer } from '@/api/records/crm/customers';
import type { Lead, LeadCount, LeadGrouping, LeadSearch } from '@/api/records/crm/leads';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { createTabScreen } from '@/components/list/createTabScreen';
import { periodField } from '@/components/form/periodField';
import type { RouteParams, TabPageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { loadRegions, regionName } from '@/core/regions';
import { unit } from '@/core/unit';
import { DocumentList } from '@/documents/DocumentList';
import { type CardProps, type HeadProps, type Kind, noDetail, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { CustomerCard, customerOwner, phoneText, sourceText } from '../kit/CustomerCard';
import { RingChart, ringColours } from '../kit/RingChart';
import { Supervisors, Trackings } from '../tracking/CustomerLines';
import { track } from '../tracking/tracking';
import { leads, placeOf } from './leads';

interface Group {
  title: string;
  value: string;
  groupType: LeadGrouping;
  /** The name of the search condition by which the list is limited to one group. */
  condition: 'clueCustomerType' | 'province';
  nameOf: (value: string) => string;
}

/** The shares of the groups of leads. A press on a group only shows its leads, and another press shows all leads again. */
const shares = ({ condition, nameOf }: Group) =>
  function Shares({ figure, narrowed, onNarrow }: HeadProps<LeadCount[]>): React.ReactNode {
    const chosen = narrowed[condition] as string | undefined;
    const counts = [...(figure ?? [])];
    // The search may find no lead in the chosen group. The group stays in the chart, so that the choice can be taken back.
    if (chosen && !counts.some(({ value }) => value === chosen)) counts.push({ value: chosen, number: figure && 0 });
    // Before the first answer, the total is unknown.
    const total = figure ? String(unit.math.add(...counts.map(({ number }) => number))) : '--';
    return (
      <View style={styles.head}>
        <View style={styles.ring}>
          <RingChart
            height={120}
            text="线索总数"
            subtext={total}
            data={counts.map(({ value, number }) => ({ name: nameOf(value), value: number ?? 0 }))}
          />
        </View>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.parts}>
          {counts.map(({ value, number }, index) => {
            const isChosen = chosen === value;
            return (
              <Touch
                key={value}
                accessibilityRole="button"
                accessibilityState={{ selected: isChosen }}
                onPress={() => onNarrow(isChosen ? {} : { [condition]: value })}
                style={[styles.part, isChosen && styles.chosen]}
              >
                <View style={[styles.dot, { backgroundColor: ringColours[index % ringColours.length] }]} />
                <Text style={styles.name}>{nameOf(value)}</Text>
                <Text style={styles.number}>{number ?? '--'}</Text>
              </Touch>
            );
          })}
        </ScrollView>
      </View>
    );
  };

const grouped = (group: Group) =>
  tab<Lead, LeadCount[]>({
    title: group.title,
    value: group.value,
    list: call(crmCustomerVisit.getClueInfoPageList, {}),
    // The chart shows all groups, whichever is chosen, so that another one can be chosen.
    figure: async ({ read }, { [group.condition]: _chosen, ...searched }: LeadSearch) =>
      (await read(call(crmCustomerVisit.getClueDistribution, { groupType: group.groupType, ...searched }))) ?? [],
    Head: shares(group),
    search: () => [{ type: 'input', title: '客户名称', name: 'companyName' }, periodField],
    detail: noDetail,
    opens: ({ crmCompanyId, companyId, companyName }, { routeParams: { authorityId, pointList } }) => [
      'CrmCustomerClueInfoDetail',
      { crmCompanyId, companyId, companyName, authorityId, pointList },
    ],
    owner: customerOwner,
    facts: (lead) => [
      ['联系人', lead.concatName],
      ['联系方式', phoneText(lead.phone)],
      ['来源', sourceText(lead)],
      ['地址', placeOf(lead)],
    ],
    CardExtra: Supervisors,
  });

const stateNames = Object.fromEntries(leads.tabs.map(({ value, title }) => [value, title]));

/** All leads, grouped by state or by region. */
export const leadInfo: Kind<Lead> = {
  title: '线索信息',
  prepare: () => loadRegions(),
  tabs: [
    grouped({
      title: '线索信息',
      value: '0',
      groupType: 'STATUS',
      condition: 'clueCustomerType',
      nameOf: (state) => stateNames[state] ?? '其他',
    }),
    grouped({ title: '线索分布', value: '1', groupType: 'PROVINCE', condition: 'province', nameOf: (code) => regionName(code) ?? '其他' }),
  ],
};

// One lead

type Opened = RouteParams & { crmCompanyId?: string; companyId?: string; companyName?: string };

/** A list with a single record. */
const only = <Row,>(read: (opened: Opened) => Promise<Row | undefined>) => ({
  list: ({ routeParams }: Page) => ({ method: async () => [await read(routeParams)].flatMap((row) => row ?? []), body: {} }),
  total: () => '',
  detail: noDetail,
});

const lead: Kind = {
  title: '详情',
  tabs: [
    tab<CrmCustomer>({
      title: '基本信息',
      value: '0',
      ...only(async ({ crmCompanyId }) => {
        const found = await crmCustomerVisit.getClueCustomerPageDetail({ crmCompanyId });
        return unit.isEmptyObject(found) ? {} : { crmCompanyId, ...found };
      }),
      Card: ({ doc }: CardProps<CrmCustomer>) => <CustomerCard customer={doc} phoneLabel="联系方式" />,
      Footer: ({ page, rows: [shown] }) => <KtDetailButton list={shown && buttonsOf([track], shown, page)} />,
    }),
    tab<TrackedCustomer>({
      title: '跟踪记录',
      value: '1',
      ...only(({ companyId, companyName }) => crmCustomerVisit.getClueNotTrackPageDetail({ companyId, companyName })),
      Card: Trackings,
    }),
  ],
};

/** The details of a lead, and the records of its tracking. */
export const CrmCustomerClueInfoDetail = createTabScreen({
  title: lead.title,
  tabs: lead.tabs.map(({ title, value }) => ({ title, value })),
  Tab: ({ ref: _ref, ...props }: TabPageProps & { ref?: unknown }) => <DocumentList {...props} kind={lead} />,
  search: false,
});

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: role.surface },
  ring: { width: 120 },
  /** There may be thirty provinces, and the list needs room: a half visible row shows that more follow. */
  parts: { flex: 1, maxHeight: 198 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 8, borderRadius: 6 },
  chosen: { backgroundColor: role.chosen },
  dot: { width: 10, height: 10, borderRadius: 5 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  number: { fontSize: 14, lineHeight: 20, fontWeight: 'bold', color: role.ink },
});

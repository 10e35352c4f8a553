import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { MonitoredLead } from '@/api/records/crm/leads';
import { KtComCard } from '@/components/card/KtComCard';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type CardProps, type Kind, noDetail, tab } from '@/documents/kind';

const badges = { SELF_CUSTOMER: { text: '个人', color: role.action }, COMPANY_CUSTOMER: { text: '企业', color: role.amount } };

function MonitorCard({ doc }: CardProps<MonitoredLead>): React.ReactNode {
  const { companyName, logoUrl, createDate, customerType, saleSupervisor, trackNumer, avgTrackInterval } = doc;
  const badge = customerType && badges[customerType];
  return (
    <View style={styles.card}>
      <KtComCard
        com={{ name: companyName, avatar: logoUrl, date: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') }}
        right={badge && <Text style={[styles.badge, { color: badge.color, borderColor: badge.color }]}>{badge.text}</Text>}
      />
      <KtTextItemList
        list={[
          { label: '销售主管', value: saleSupervisor },
          { label: '跟踪次数', value: trackNumer || '' },
          { label: '平均跟踪间隔', value: avgTrackInterval ? `${avgTrackInterval}天` : '' },
        ]}
        style={styles.facts}
        textStyle={styles.fact}
      />
    </View>
  );
}

const search = () => {
  const departments = choices(crmCustomerVisit.getClueTrackDepartmentDown, 'saleSupervisorDepartName', 'saleSupervisorDepartId', {
    customerType: 'SELF_CUSTOMER',
  });
  const supervisors = choices(crmCustomerVisit.getClueTrackSaleSupervisorDown, 'saleSupervisor', 'saleSupervisorId', { status: 0 });
  return [
    choiceField('部门名称', 'departmentName', 'saleSupervisorDepartName', departments),
    choiceField('销售主管', 'saleSupervisor', 'saleSupervisor', supervisors),
    periodField,
  ];
};

/** How often leads are tracked, and who does it. */
export const trackMonitor: Kind<MonitoredLead> = {
  title: '跟踪监控',
  tabs: [
    tab<MonitoredLead>({
      title: '跟踪监控',
      list: call(crmCustomerVisit.getClueTrackMonitorPageList, {}),
      search,
      searchNames: { departmentName: 'saleSupervisorDepartId', saleSupervisor: 'saleSupervisorId' },
      total: () => '',
      detail: noDetail,
      Card: MonitorCard,
    }),
  ],
};

const styles = StyleSheet.create({
  card: { marginHorizontal: 8, marginTop: 8, borderRadius: 12, overflow: 'hidden', backgroundColor: role.surface },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderWidth: 1, borderRadius: 6, fontSize: 12 },
  facts: { paddingHorizontal: 12, paddingBottom: 8 },
  fact: { fontSize: 14, lineHeight: 20 },
});

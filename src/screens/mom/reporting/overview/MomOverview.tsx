import React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { momCommon } from '@/api/momCommon';
import { Header } from '@/components/base/Header';
import { PullControl } from '@/components/base/PullControl';
import { SafeBottom } from '@/components/base/SafeBottom';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { AlertBar, useAlerts } from '@/screens/mom/kit/AlertBar';
import { openPage } from '@/screens/mom/kit/openPage';
import { Bars, CustomerOrders, DepartmentProgress, PlanFigures, Section } from './sections';
import { summaries } from './summaries';
import { useAnswers } from './useAnswers';

async function selectCompletion(): Promise<number | undefined> {
  try {
    return await momCommon.selectCompletion({});
  } catch (message) {
    tellUnread(message);
    throw message;
  }
}

const figures = {
  progress: selectCompletion,
  orders: () => momCommon.selectCustomerOrderCounts({}),
  plan: () => momCommon.selectProductionPlanCounts({}),
};
const bars = Object.fromEntries(summaries.map(({ route, read }) => [route, read]));

/** One page with the figures of all of manufacturing. A press on a figure opens the screen behind it. */
export default function MomOverview({ navigation }: PageProps): React.ReactNode {
  const alerts = useAlerts();
  const [{ progress, orders, plan }, readFigures] = useAnswers(figures);
  const [known, readBars] = useAnswers(bars);
  const read = (): Promise<unknown> => Promise.all([readFigures(), alerts.load(), readBars()]);
  return (
    <View style={styles.page}>
      <Header title="生产运营信息概览" />
      <ScrollView keyboardShouldPersistTaps="handled" refreshControl={<PullControl onRefresh={read} />}>
        <DepartmentProgress progress={progress} />
        <AlertBar {...alerts} />
        <Section title="客户订单">
          <CustomerOrders orders={orders} openRoute={navigation.navigate} />
        </Section>
        <Section title="生产计划">
          <PlanFigures plan={plan} />
        </Section>
        {summaries.map(({ title, route }) => (
          <Section key={route} title={title} onMore={() => openPage(navigation, route)}>
            <Bars bars={known[route]!} />
          </Section>
        ))}
        <SafeBottom />
      </ScrollView>
      <FocusRefresh onUpdate={() => void read()} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: role.page } });

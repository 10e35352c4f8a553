import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { HomeCardSkeleton, KtHomeCard } from '@/components/card/KtHomeCard';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { AlertBar, useAlerts } from '@/screens/mom/kit/AlertBar';
import { openPage } from '@/screens/mom/kit/openPage';
import { DailyTasks } from './dailyTasks';
import { HomeFrame, HomePull } from './HomeFrame';
import { ManageButton } from './ManageButton';

/** The home of manufacturing: today's tasks, with live counts. */
export default function MomHome({ navigation }: PageProps): React.ReactNode {
  const [, draw] = React.useReducer((count: number) => count + 1, 0);
  const [tasks] = React.useState(() => new DailyTasks(draw));
  const alerts = useAlerts();
  React.useEffect(() => tasks.listen(), [tasks]);

  const read = (): Promise<unknown> => Promise.all([tasks.read(), alerts.load()]);

  return (
    <HomeFrame refreshControl={<HomePull onRefresh={read} />}>
      <AlertBar {...alerts} />
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          本日任务
        </Text>
        <ManageButton onPress={() => navigation.navigate('MomMenuList')} />
      </View>
      {tasks.isFailed && <PhaseView isSmall phase="error" />}
      {tasks.tiles.length ? (
        <KtHomeCard taskName="任务" theme="light" list={tasks.tiles} onPress={({ path }) => openPage(navigation, path)} />
      ) : (
        <HomeCardSkeleton />
      )}
      <FocusRefresh onUpdate={() => void read()} />
    </HomeFrame>
  );
}

const styles = StyleSheet.create({
  head: { marginTop: 8, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 16 },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
});

import { isYes } from '@/core/flags';
import dayjs from 'dayjs';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { crmCustomerVisit } from '@/api/crmCustomerVisit';
import type { EmployeeRecord } from '@/api/records/crm/messages';
import { Header } from '@/components/base/Header';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtMenuCard } from '@/components/card/KtMenuCard';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import { PhaseView } from '@/components/list/PhaseView';
import { FocusRefresh } from '@/components/page/FocusRefresh';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { crmCards } from '@/core/menus/crm';
import type { RootState } from '@/core/store/appStore';
import { tellUnread } from '@/core/overlay/unread';
import { user } from '@/core/user';
import { alipushJumpDetail } from '@/documents/opening/alipushJumpDetail';
import type { HandOver } from '@/documents/opening/handOver';
import { type ListedMessage, loadMessages } from '@/screens/crm/customers/messages/messages';
import { MessageRow } from '@/screens/crm/customers/messages/MessageRow';
import { crmHomePages } from './crmPages';
import { HomeCards } from './HomeCards';
import { HomePull, HomeTop } from './HomeFrame';
import { isBuilt } from './isBuilt';
import { ManageButton } from './ManageButton';
import { useKeptPages } from './useKeptPages';
import { entryParams } from './workMenus';

const figures: [caption: string, figure: Exclude<keyof EmployeeRecord, 'flag'>][] = [
  ['今日待跟踪', 'todayTrackNum'],
  ['我的线索', 'clueNum'],
  ['我的客户', 'customerNum'],
  ['本月拜访', 'visitNum'],
];

/** The user's own figures. Users who are responsible for no customers have none. */
const OwnFigures = ({ record }: { record: EmployeeRecord }): React.ReactNode =>
  isYes(record.flag) && (
    <View style={[styles.card, styles.figures]}>
      {figures.map(([caption, figure]) => (
        <View key={caption} style={styles.figure}>
          <Text style={styles.number}>{record[figure] ?? '--'}</Text>
          <Text style={styles.caption}>{caption}</Text>
        </View>
      ))}
    </View>
  );

/** The latest messages of today. */
function useMessages(): ListLoader<ListedMessage> {
  const [, draw] = React.useReducer((count: number) => count + 1, 0);
  const [list] = React.useState(
    () =>
      new ListLoader<ListedMessage>(
        {
          load: loadMessages,
          params: () => ({ startTime: dayjs().format('YYYY-MM-DD 00:00:00'), endTime: dayjs().format('YYYY-MM-DD 23:59:59') }),
          onError: tellUnread,
        },
        draw,
      ),
  );
  React.useEffect(() => list.stop, [list]);
  return list;
}

/** The home of customer relations: everybody's daily tasks, the user's chosen pages, and today's messages. */
export default function CrmHome({ navigation, route }: PageProps): React.ReactNode {
  // Draws again when the authorities arrive: the user's pages depend on them.
  useSelector((state: RootState) => state.account.authorities);
  const kept = useKeptPages(crmHomePages);
  const messages = useMessages();
  // The figures take their room before they are loaded, so that no button moves when the user is about to press it.
  const [record, setRecord] = React.useState<EmployeeRecord>({ flag: true });

  const openRoute = React.useCallback((name: string, params?: object): void => navigation.navigate(name, params), [navigation]);

  // If a notification opened the system, its record is opened next.
  const opened = React.useRef(route.params as Partial<HandOver> | undefined);
  React.useEffect(() => {
    alipushJumpDetail(openRoute, opened.current);
    opened.current = undefined;
  }, [openRoute]);

  const readRecord = (): Promise<void> => crmCustomerVisit.statisticsEmployeeRecord({}).then((found) => setRecord(found ?? {}), tellUnread);
  const read = (): Promise<unknown> => Promise.all([messages.readAgain(), kept.load(), readRecord()]);

  const { rows, phase, paging } = messages;
  const hasPages = crmHomePages.menu().some(({ path }) => path);
  const noPages = user.isMainAccount() ? '主账号请在下方“功能”中打开业务' : '您没有任何模块的使用权限，请联系管理员';
  return (
    <View style={styles.page}>
      <Header headerStyle={styles.noBar} />
      <KtDataList
        {...paging}
        refreshing={false}
        data={rows}
        renderItem={({ item }) => <MessageRow message={item} openRoute={openRoute} />}
        refreshControl={<HomePull onRefresh={read} />}
        ListEmptyComponent={phase === 'error' ? <PhaseView isSmall phase={phase} /> : null}
        ListHeaderComponent={
          <>
            <HomeTop />
            <HomeCards cards={crmCards} onPress={({ path }) => openRoute(path!)} />
            <View style={styles.room} />
            <OwnFigures record={record} />
            <KtMenuCard
              data={[{ name: crmHomePages.title, children: kept.pages }]}
              isBuilt={isBuilt}
              emptyShowTitle
              empty={<PhaseView isSmall phase={kept.phase} emptyText={hasPages ? '还没有常用功能，请在“管理”中添加' : noPages} />}
              titleRightComponent={() => <ManageButton disabled={!hasPages} onPress={() => openRoute('CrmMenuList')} />}
              onPress={(entry) => entry.path && openRoute(entry.path, entryParams(entry))}
            />
            {(rows.length > 0 || phase === 'error') && (
              <View style={styles.head}>
                <Text accessibilityRole="header" style={styles.title}>
                  最新消息提醒
                </Text>
                <Touch accessibilityRole="button" onPress={() => openRoute('CrmMessage')} style={styles.more}>
                  <Icon name="workbench" style={styles.moreIcon} />
                  <Text style={styles.moreText}>更多</Text>
                </Touch>
              </View>
            )}
          </>
        }
      />
      <FocusRefresh onUpdate={() => void read()} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  noBar: { height: 0 },
  room: { height: 8 },
  card: { marginHorizontal: 8, marginBottom: 8, borderRadius: 12, backgroundColor: role.surface },
  figures: { flexDirection: 'row', paddingVertical: 12 },
  figure: { flex: 1, alignItems: 'center' },
  number: { fontSize: 22, lineHeight: 30, fontWeight: '600', color: role.ink },
  caption: { fontSize: 12, lineHeight: 18, color: role.quiet },
  head: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    backgroundColor: role.surface,
  },
  title: { fontSize: 16, fontWeight: '600', color: role.ink },
  more: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  moreIcon: { fontSize: 16, color: role.action },
  moreText: { fontSize: 14, color: role.action },
});

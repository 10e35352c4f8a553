import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { unit } from '@/core/unit';
import { Header } from '../base/Header';
import { Touch } from '../base/Touch';
import { KtDetailHeader } from '../card/KtDetailHeader';
import { KtTabList, type Tab } from '../list/KtTabList';
import { role } from '../theme';
import { DetailView } from './DetailView';
import type { PageProps } from './pageProps';

interface DemoList {
  lines: readonly string[];
  /** The screen that the last line opens. */
  detailRoute?: string;
}

interface DemoFeature extends DemoList {
  title: string;
  tabs: readonly Tab[];
}

/** The placeholder under every tab of a feature that is not built yet. */
export const DemoListStub = ({ lines, detailRoute, navigation }: PageProps & DemoList): React.ReactNode => (
  <View style={styles.list}>
    {(detailRoute ? lines.slice(0, -1) : lines).map((line) => (
      <Text key={line} style={styles.text}>
        {line}
      </Text>
    ))}
    {detailRoute && (
      <Touch accessibilityRole="link" onPress={() => navigation.navigate(detailRoute)}>
        <Text style={[styles.text, styles.link]}>{lines.at(-1)}</Text>
      </Touch>
    )}
  </View>
);

/** The list screen of a feature that is not built yet. */
export const DemoTabsStub = ({ title, tabs, lines, detailRoute, ...screen }: PageProps & DemoFeature): React.ReactNode => (
  <KtTabList
    {...screen}
    tabs={tabs}
    HeaderComponent={() => <Header title={title} onBack={() => screen.navigation.goBack()} />}
    ListComponent={(page: PageProps) => <DemoListStub {...page} lines={lines} detailRoute={detailRoute} />}
  />
);

export const demoTabs = (feature: DemoFeature) => (props: PageProps) => <DemoTabsStub {...props} {...feature} />;

/** A feature with tabs for documents that wait for approval and for approved ones. `listed` is their name in the list. */
export const demoApprovals = (title: string, detailRoute: string, listed = title) =>
  demoTabs({
    title,
    tabs: [
      { title: '待审批', value: '0' },
      { title: '已审批', value: '1' },
    ],
    lines: [` ${listed} - 数据列表 `],
    detailRoute,
  });

const rows = [
  { label: '办理部门', value: '销售部' },
  { label: '办理岗位', value: '销售经理' },
  { label: '办理项目', value: '电脑' },
];

/** The detail of a feature that is not built yet, with fixed sample content. */
export class DemoDetailStub extends React.Component<PageProps & { title: string }> {
  private refresh = (): Promise<void> => new Promise((resume) => setTimeout(resume, 1000));

  override render(): React.ReactNode {
    const { title, navigation } = this.props;
    const date = unit.formatDate(new Date(), 'YYYY-MM-DD HH:mm');
    const staff = { staffName: '李明', departmentName: '技术部', positionName: '前端攻城师', date, tel: '' };
    return (
      <DetailView title={title} onRefresh={this.refresh} onBack={() => navigation.goBack()}>
        <KtDetailHeader staff={{ user: staff }} textList={rows} />
      </DetailView>
    );
  }
}

export const demoDetail = (title: string) => (props: PageProps) => <DemoDetailStub {...props} title={title} />;

const styles = StyleSheet.create({
  list: { flex: 1, alignItems: 'center', paddingTop: 24 },
  text: { fontSize: 16, lineHeight: 24, color: role.ink },
  link: { color: role.action },
});

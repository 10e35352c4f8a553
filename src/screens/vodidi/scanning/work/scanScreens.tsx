import React from 'react';
import { useIsFocused } from '@react-navigation/native';
import { Header, HeaderIcon } from '@/components/base/Header';
import { KtHeaderMenu } from '@/components/base/KtHeaderMenu';
import { periodField } from '@/components/form/periodField';
import { KtTabList } from '@/components/list/KtTabList';
import type { PageProps, TabPageProps } from '@/components/page/pageProps';
import { DocumentList } from '@/documents/DocumentList';
import type { Kind } from '@/documents/kind';
import { detailOf } from '@/documents/screens';
import { findUnfinished } from './keptWork';
import type { ScanJob } from './scanJob';
import { ScanTab } from './ScanTab';

/** A scanning screen. Several kinds of work can share it: a menu in its header switches between them. */
export interface ScanScreen {
  title: string;
  detailTitle?: string;
  /** What the screen does with goods, such as "出库". */
  operation: string;
  jobs: readonly ScanJob[];
}

const tabs = [
  { title: '扫码作业', value: 'scan' },
  { title: '已办作业', value: 'done' },
];

/** The finished work of each job, as documents. */
const doneOf = ({ title, detailTitle }: ScanScreen, { route, done }: ScanJob): Kind => ({
  title,
  detailTitle,
  subject: { value: route },
  tabs: [{ search: () => [periodField], ...done, onDetail: { facts: done.headFacts, ...done.onDetail } }],
});

/** The screen on which goods are scanned, with the finished work in its second tab. */
export function scanOf(screen: ScanScreen): React.ComponentType<PageProps> {
  const { title, operation, jobs } = screen;
  const kinds = jobs.map((job) => doneOf(screen, job));
  return function ScanScreenOfJobs(props: PageProps): React.ReactNode {
    const { route, navigation } = props;
    const { name } = route;
    const asked = jobs.findIndex((job) => job.route === route.params?.path);
    const [index, choose] = React.useState(Math.max(0, asked));
    // Unfinished work is opened again, unless the user comes for another kind of work.
    React.useEffect(() => {
      if (asked < 0) void findUnfinished(name, jobs).then((place) => place > 0 && choose(place));
    }, [name, asked]);
    const isFocused = useIsFocused();
    const scanTab = React.useRef<ScanTab>(null);
    const doneTab = React.useRef<DocumentList>(null);
    const job = jobs[index]!;
    const header = ({ tab }: { tab: (typeof tabs)[number] }): React.ReactNode => (
      <Header
        title={title}
        center={jobs.length > 1 ? <KtHeaderMenu list={jobs} index={index} onPress={(_job, place) => choose(place)} /> : undefined}
        onBack={() => navigation.goBack()}
        right={
          tab.value === 'scan' ? (
            <HeaderIcon name="scan" label="扫码" onPress={() => scanTab.current?.scan()} />
          ) : (
            <HeaderIcon name="search" label="搜索" onPress={() => doneTab.current?.showSearch()} />
          )
        }
      />
    );
    const draw = ({ tabValue, isActive, ...tab }: TabPageProps): React.ReactElement =>
      tabValue === 'scan' ? (
        <ScanTab {...tab} key={job.route} ref={scanTab} job={job} operation={operation} isActive={isActive && isFocused} />
      ) : (
        <DocumentList {...tab} key={job.route} ref={doneTab} kind={kinds[index]!} tabValue={tabValue} isActive={isActive} />
      );
    return <KtTabList {...props} tabs={tabs} HeaderComponent={header} ListComponent={draw} />;
  };
}

/** The details of a screen's finished work. */
export const scanDetailOf = (screen: ScanScreen): React.ComponentType<PageProps> => detailOf(screen.jobs.map((job) => doneOf(screen, job)));

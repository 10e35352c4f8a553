import React from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { Course, CourseEvaluation } from '@/api/records/people/study';
import type { Staff } from '@/api/records/people/staff';
import { accountHelpers } from '@/api/accountHelpers';
import { call, pagedAs } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import { Button } from '@/components/base/Button';
import { Header } from '@/components/base/Header';
import { KtImage } from '@/components/base/KtImage';
import { AboveBar } from '@/components/base/SafeBottom';
import { Touch } from '@/components/base/Touch';
import { KtDetailButton } from '@/components/card/KtDetailButton';
import { KtTable, type TableColumn } from '@/components/card/KtTable';
import { KtUserCard } from '@/components/card/KtUserCard';
import { KtDataList, type KtDataListProps } from '@/components/list/KtDataList';
import type { ListPhase } from '@/components/list/ListLoader';
import { ListPage } from '@/components/list/ListPage';
import { PhaseView } from '@/components/list/PhaseView';
import { TabBar } from '@/components/list/TabBar';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { saidByList, tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { documentsVersion, ReadAgain } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { buttonsOf } from '@/documents/run';
import { CourseItem, isFilm } from './CourseCard';
import { courseOperations, evaluate } from './courses';
import { criteria } from './criteria';

/** The average as points. Courses are rated with up to five stars, and shown with up to ten points. */
const points = (average?: number): number => 2 * (average ?? 0);

const columns: TableColumn<Course>[] = [
  { name: '学习人数', render: ({ row }) => `${row.studyCount ?? 0}人` },
  { name: '综合评分', render: ({ row }) => `${points(row.averageScoreTotal)}分` },
];
const filmColumns: TableColumn<Course>[] = [...columns, { name: '时长', render: ({ row }) => lengthOf(row) }];

function lengthOf({ learningInformationEntity: learning }: Course): string {
  const seconds = learning?.totalTime;
  return `${seconds ? (seconds / 60).toFixed(2) : 0}分钟`;
}

/** The picture that describes a course, as wide as the screen. */
function Brief({ path }: { path: string }): React.ReactNode {
  const { width } = useWindowDimensions();
  const [ratio, setRatio] = React.useState(4 / 3);
  const url = unit.getUploadUrl(path);
  return (
    <Touch accessibilityRole="imagebutton" accessibilityLabel="查看简介" onPress={() => ImageZoomViewer.show([{ url }], { index: 0 })}>
      <KtImage
        source={{ uri: url }}
        contentFit="contain"
        onLoad={({ source }) => source.height > 0 && setRatio(source.width / source.height)}
        style={{ width, height: width / ratio }}
      />
    </Touch>
  );
}

const Averages = ({ course }: { course: Course }): React.ReactNode => (
  <View style={styles.averages}>
    <Text style={styles.total}>{points(course.averageScoreTotal).toFixed(1)}</Text>
    <View>
      {criteria.map(({ title, average }) => (
        <Text key={average} style={styles.average}>
          {title} {points(course[average]).toFixed(1)}
        </Text>
      ))}
    </View>
  </View>
);

interface State {
  course?: Course;
  phase: ListPhase;
  /** Why the course could not be read. */
  reason?: string;
  tab: number;
}

/** A course with its description, and the ratings of the staff. */
export class CourseDetail extends ListPage<CourseEvaluation, PageProps<Course>, State> implements Page {
  readonly isDetail = true;
  override state: State = { phase: 'before', tab: 0 };
  private id = this.props.route.params?.id ?? '';
  private readAt = documentsVersion();

  override list = this.createList({
    load: pagedAs(vodidiHuman.findLearningManagerEvaluateDetail, async (params) =>
      vodidiHuman.findLearningManagerEvaluateDetail({ ...params, id: this.id }),
    ),
    enrich: (rows) => accountHelpers.account.getUserByStaffId(rows),
  });

  private getCourse = async (): Promise<void> => {
    try {
      const course = await this.read(call(vodidiHuman.findLearningManagerDetail, { id: this.id }));
      saidByList();
      this.setState({ course, phase: 'after' });
    } catch (reason) {
      if (this.state.course) tellUnread(reason);
      else this.setState({ phase: 'error', reason: failureText(reason) });
    }
  };

  override async getList(again = true): Promise<void> {
    if (again) this.readAt = documentsVersion();
    await Promise.all([again && this.getCourse(), super.getList(again)]);
  }

  override onRefresh = (): void => void this.getList();

  private renderHead(course: Course): React.ReactElement {
    const { tab } = this.state;
    return (
      <>
        <View style={styles.head}>
          <CourseItem course={course} />
          <KtTable columns={isFilm(course) ? filmColumns : columns} data={[course]} />
        </View>
        <TabBar titles={['简介', '评价']} index={tab} onPress={(index) => this.setState({ tab: index })} />
        {tab === 1 && (
          <View style={styles.evaluate}>
            {this.list.rows.length > 0 ? <Averages course={course} /> : <View />}
            {buttonsOf([evaluate], course, this).map((button) => (
              <Button key={button.title} {...button} type="white" font={14} isSmall />
            ))}
          </View>
        )}
      </>
    );
  }

  override renderItem({ item }: { item: CourseEvaluation & { staff?: Staff } }): React.ReactElement {
    const { staff, staffName, createDate, context } = item;
    const user = { staffName, avatar: staff?.avatar, date: unit.formatDate(createDate, 'YYYY.MM.DD HH:mm') };
    return (
      <View style={styles.evaluation}>
        <KtUserCard user={user} avatar={{ width: 40, height: 40 }} />
        {Boolean(context) && <Text style={styles.context}>{context}</Text>}
      </View>
    );
  }

  override listProps(): KtDataListProps<CourseEvaluation> {
    const { course, phase, reason, tab } = this.state;
    const list = { ...super.listProps(), headerTotal: '', ListHeaderComponent: course && this.renderHead(course) };
    if (tab === 1 && course) return { ...list, emptyText: '暂无评价' };
    const path = course?.learningInformationEntity?.briefIntroduction;
    const emptyText = course ? '暂无简介' : '课程不存在或已被删除';
    return {
      ...list,
      data: [],
      loading: false,
      hasMore: false,
      refreshing: false,
      onEndReached: undefined,
      onRetry: undefined,
      ListEmptyComponent: path ? <Brief path={path} /> : <PhaseView phase={phase} reason={reason} emptyText={emptyText} />,
    };
  }

  override renderContent(): React.ReactNode {
    const { course } = this.state;
    return (
      <>
        <Header title="详情" onBack={() => this.props.navigation.goBack()} />
        <AboveBar>
          <KtDataList {...this.listProps()} />
        </AboveBar>
        {course && <KtDetailButton list={buttonsOf(courseOperations(course), course, this)} />}
        <ReadAgain readAt={() => this.readAt} onOutdated={() => void this.getList()} />
      </>
    );
  }
}

const styles = StyleSheet.create({
  head: { marginBottom: 8, backgroundColor: role.surface },
  evaluate: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12, backgroundColor: role.surface },
  averages: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  total: { fontSize: 30, fontWeight: '600', color: role.ink },
  average: { fontSize: 14, lineHeight: 20, color: role.quiet },
  evaluation: { marginTop: 1, paddingBottom: 8, backgroundColor: role.surface },
  context: { paddingHorizontal: 12, fontSize: 14, lineHeight: 20, color: role.ink },
});

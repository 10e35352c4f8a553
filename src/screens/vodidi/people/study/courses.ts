import { call, onceAccepted } from '@/api/endpoint';
import type { Course, CourseKind, StudyState } from '@/api/records/people/study';
import { vodidiHuman } from '@/api/vodidiHuman';
import { dialog } from '@/documents/ask';
import { asListed, type Kind, tab } from '@/documents/kind';
import { type Operation, operation } from '@/documents/operation';
import { free } from '@/documents/usual';
import { CourseCard } from './CourseCard';
import { criteria } from './criteria';
import { EvaluateDialog } from './EvaluateDialog';

/** The states of courses that the user has not begun. The server is told when they do. */
const untouched: unknown[] = ['WAIT_STUDY', 'NOT_STUDY'] satisfies StudyState[];

const collect = ({ collectFlag }: Course): Operation<Course> => {
  const isCollected = collectFlag === 'COLLECT';
  return operation({
    ...free,
    title: '收藏',
    icon: isCollected ? 'star' : 'unstar',
    type: 'white',
    stays: true,
    wait: '数据加载中...',
    send: ({ id }: Course) => call(vodidiHuman.collectLearningManager, { id, collectStatus: isCollected ? 'NOT_COLLECT' : 'COLLECT' }),
  });
};

const learning = { ...free, title: '开始学习', icon: 'learning' } as const;
const preview = 'VodidiDailyStudyPreview';

const begin = operation({
  ...learning,
  isSilent: true,
  stays: true,
  wait: '正在加载中...',
  send: (course: Course, _answer, page) =>
    onceAccepted(call(vodidiHuman.startLearning, { id: course.id }), () => page.openRoute(preview, course)),
});

const goOn: Operation<Course> = { ...learning, opens: (course) => [preview, course] };

/** The operations of a course, in the list and on the details. */
export const courseOperations = (course: Course): Operation<Course>[] => [
  collect(course),
  untouched.includes(course.staffStatus) ? begin : goOn,
];

export const evaluate = operation({
  ...free,
  title: '评价',
  stays: true,
  wait: '数据加载中...',
  ask: () => dialog(EvaluateDialog, {}),
  send: ({ id }: Course, { practicalScore, understandScore, logisticsScore, context = '' }) => {
    if (!practicalScore || !understandScore || !logisticsScore) throw `请为${criteria.map(({ title }) => title).join('、')}评分`;
    return call(vodidiHuman.evaluateLearningManager, { id, practicalScore, understandScore, logisticsScore, context });
  },
});

const coursesOf = (title: string, learningType: CourseKind): Kind<Course> => {
  const inState = (name: string, value: string, asked: { staffStatus?: StudyState; collectFlag?: 'COLLECT' } = {}) =>
    tab<Course>({
      title: name,
      value,
      list: call(vodidiHuman.findLearningManagerPage, { learningType, ...asked }),
      detail: asListed,
      search: () => [{ type: 'input', title: '课程名称', name: 'learningName' }],
      total: (count) => `共有${count}门课程`,
      Card: CourseCard,
      operations: courseOperations,
    });
  return {
    title,
    subject: { value: learningType },
    detailRoute: 'VodidiDailyStudyDetail',
    tabCount: 5,
    tabs: [
      inState('全部', 'total'),
      inState('待学习', 'WAIT_STUDY', { staffStatus: 'WAIT_STUDY' }),
      inState('未学习', 'NOT_STUDY', { staffStatus: 'NOT_STUDY' }),
      inState('学习中', 'STUDYING', { staffStatus: 'STUDYING' }),
      inState('已学习', 'FINISH_STUDY', { staffStatus: 'FINISH_STUDY' }),
      inState('收藏', 'COLLECT', { collectFlag: 'COLLECT' }),
    ],
  };
};

/** Courses for the staff. */
export const documentCourses = coursesOf('文档课程', 'DOCUMENT');
export const videoCourses = coursesOf('视频课程', 'VIDEO');

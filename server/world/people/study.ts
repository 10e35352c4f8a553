/*
 * Holds the courses, their evaluations and the exams with their question papers, built once when
 * the module loads. The evaluations are derived from the courses that have an average score, so
 * courses must come first. An exam points to its paper by examinationId, a key of papers, and
 * keeps the answers given so far. Times of exams are relative to the start of the process: an exam
 * that is open at first runs out if the process lives long enough.
 */
import type { Course, CourseEvaluation, CourseKind, Exam, Question, StudentAnswer } from '@/api/records/people/study';
import { dateTime, daysAgo } from '../dates';
import { idsAfter } from '../record';
import { findStaff, staff } from '../staff';

export interface StoredCourse extends Course {
  learningType: CourseKind;
  /** The name, by which the course can be searched for. */
  learningName: string;
}

const nextId = idsAfter(5200);

/** A course. `file` is its document or video, and needn't exist. */
const course = (learningType: CourseKind, learningName: string, file: string, own: Partial<Course> = {}): StoredCourse => ({
  id: nextId(),
  learningType,
  learningName,
  staffStatus: 'WAIT_STUDY',
  collectFlag: 'NOT_COLLECT',
  videoTime: 0,
  ...own,
  learningInformationEntity: {
    learningName,
    fileUrl: file,
    photoUrl: undefined,
    briefIntroduction: undefined,
    ...own.learningInformationEntity,
  },
});

/** The duration of the stand-in's video in seconds. */
const totalTime = 90;
/**
 * The total is the mean of the three single averages: (4.5 + 4 + 4.25) / 3 = 4.25. Courses that
 * spread this also get evaluations below.
 */
const popular = { studyCount: 128, averageScoreTotal: 4.25, practicalAverage: 4.5, understandAverage: 4, logisticsAverage: 4.25 };

/**
 * course merges learningInformationEntity after the other fields, so an entry that gives just a
 * photo keeps its name and file. The course without a file replaces the whole entity after the
 * call instead.
 */
export const courses: StoredCourse[] = [
  course('DOCUMENT', '仓库安全操作规程', 'study/safety.pdf', {
    ...popular,
    learningInformationEntity: { photoUrl: 'sample-2.png', briefIntroduction: 'sample.png' },
  }),
  course('DOCUMENT', '瓷砖出库装车与防破损作业指导书（2026年修订版，含外贸集装箱装柜要求）', 'study/loading.docx', {
    staffStatus: 'NOT_STUDY',
  }),
  course('DOCUMENT', '员工手册', 'study/handbook.pdf', { staffStatus: 'FINISH_STUDY', collectFlag: 'COLLECT', studyCount: 46 }),
  // A file that can't be shown, and a course without a file
  course('DOCUMENT', '现场改善案例', 'study/cases.zip', { staffStatus: 'STUDYING' }),
  { ...course('DOCUMENT', '待上传资料的课程', ''), learningInformationEntity: { learningName: '待上传资料的课程', fileUrl: undefined } },
  course('VIDEO', '叉车驾驶与日常点检', 'study/forklift.mp4', {
    ...popular,
    staffStatus: 'STUDYING',
    videoTime: 47,
    learningInformationEntity: { photoUrl: 'sample.png', briefIntroduction: 'sample-2.png', totalTime },
  }),
  course('VIDEO', '新员工入职培训', 'study/welcome.mp4', { learningInformationEntity: { totalTime } }),
  // This video was watched to its end.
  course('VIDEO', '消防器材的使用', 'study/fire.mp4', {
    staffStatus: 'FINISH_STUDY',
    videoTime: totalTime,
    learningInformationEntity: { totalTime },
  }),
  // The duration of this video is unknown.
  course('VIDEO', '客户接待礼仪', 'study/guests.mp4', { staffStatus: 'NOT_STUDY', learningInformationEntity: { totalTime: undefined } }),
];

export interface StoredEvaluation extends CourseEvaluation {
  /**
   * Links the evaluation to its course; the ids of courses are turned into text for this.
   */
  courseId: string;
}

/**
 * The user must be in the staff list. Without a date the evaluation counts as written now.
 */
export const evaluationOf = (courseId: string, userName: string, context: string, date = new Date()): StoredEvaluation => {
  const { staffId, staffName } = findStaff(userName)!;
  return { courseId, staffId, staffName, context, createDate: dateTime(date) };
};

/**
 * One comment is empty on purpose of variety in length; the list is repeated by index % 4, so the
 * sixth evaluation of a course, index 5, takes the empty one.
 */
const comments = ['讲得很清楚，照着做就不会错', '', '希望增加夜班作业的部分', '图例再大一些就更好了，车间里光线强，手机上看不太清楚'];
/**
 * A missing or zero average leaves a course out. Each course that remains gets up to 26
 * evaluations, from the staff at positions 3 to 28, each a day older than the one before.
 */
const rated = courses.filter(({ averageScoreTotal }) => averageScoreTotal);
/** The evaluations of courses. They need more than one page. */
export const evaluations: StoredEvaluation[] = rated.flatMap(({ id }) =>
  staff
    .slice(3, 29)
    .map(({ userName }, index) => evaluationOf(String(id), userName, comments[index % comments.length]!, daysAgo(index + 1))),
);

// Exams

const safety: Question[] = [
  { id: 'q1', questionType: 'Judge_Question', questionContext: '叉车叉齿上可以短时间载人', score: 5, questionSolution: 'false' },
  {
    id: 'q2',
    questionType: 'Single_Choice',
    questionContext: '仓库内叉车的最高时速是',
    score: 5,
    questionSolution: 'A',
    choiceA: '5公里',
    choiceB: '15公里',
    choiceC: '25公里',
    choiceD: undefined,
  },
  {
    id: 'q3',
    questionType: 'Computer_Question',
    questionContext: '写出在系统中登记破损商品的步骤',
    score: 20,
    questionSolution: undefined,
  },
  {
    id: 'q4',
    questionType: 'Multiple_Choice',
    questionContext: '进入仓库须佩戴',
    score: 10,
    questionSolution: 'A,C',
    choiceA: '安全帽',
    choiceB: '耳机',
    choiceC: '防砸鞋',
    choiceD: '围巾',
  },
  {
    id: 'q5',
    questionType: 'Short_Easy_Question',
    questionContext: '发现货架变形时应该怎么做？',
    score: 20,
    questionSolution: '停止作业，设置警示，报告仓库主管',
  },
  // A type of question that only the web application knows
  { id: 'q6', questionType: 'Drawing_Question', questionContext: '画出疏散路线', score: 10 },
];

/** The questions of a very long paper. */
const knowledge = Array.from({ length: 300 }, (_, index): Question => {
  const id = `k${index + 1}`;
  // Every tenth question, k10, k20 and so on, is an open one with 2 points and no solution. That
  // makes 30 × 2 + 270 × 1 = 330 points, the totalScore given to the exam with this paper. Change
  // both together.
  if (index % 10 === 9) return { id, questionType: 'Short_Easy_Question', questionContext: `请简述第${index + 1}条规定的要点`, score: 2 };
  const options = { choiceA: '立即报告', choiceB: '自行处理', choiceC: '继续作业' };
  return {
    id,
    questionType: 'Single_Choice',
    questionContext: `遇到第${index + 1}种异常时应`,
    score: 1,
    questionSolution: 'A',
    ...options,
  };
});

/** The questions by the id of their paper. */
export const papers: Record<string, Question[]> = { 'p-safety': safety, 'p-knowledge': knowledge, 'p-empty': [] };

export interface StoredExam extends Exam {
  /**
   * Filled for exams that were begun or finished; the default is an empty list.
   */
  answers: StudentAnswer[];
}

/**
 * Negative minutes lie in the past. The result is fixed text, worked out once for each call.
 */
const inMinutes = (minutes: number): string => dateTime(new Date(Date.now() + minutes * 60_000));

/**
 * The default total of 60 is the sum of the first five questions of the safety paper, 5 + 5 + 20 +
 * 10 + 20, without the 10 points of the drawing. An exam with another paper has to give its own
 * total.
 */
const exam = (id: string, testName: string, from: number, to: number, own: Partial<StoredExam> = {}): StoredExam => ({
  id,
  examinationId: 'p-safety',
  testName,
  testStatus: 'WAIT_TEST',
  totalScore: 60,
  score: undefined,
  answers: [],
  startTime: inMinutes(from),
  endTime: inMinutes(to),
  ...own,
});

/**
 * Counted in minutes, to suit inMinutes.
 */
const day = 24 * 60;

/**
 * The pairs of numbers place each exam before, around or after the present. -10 and 110 give one
 * that began ten minutes ago and lasts two hours; -2 * day and -2 * day + 60 give one that ended
 * 47 hours ago. Explicit undefined times override the defaults, so that exam has no limits, and
 * the last one is finished but has neither score nor answers.
 */
export const exams: StoredExam[] = [
  // This exam was begun. One answer has empty parts.
  exam('t1', '仓库安全考试', -10, 110, {
    answers: [
      { id: 'q1', studentAnswer: 'false' },
      { id: 'q4', studentAnswer: ',A,,' },
    ],
  }),
  exam('t2', '年度安全知识竞赛', -day, day, { examinationId: 'p-knowledge', totalScore: 330 }),
  exam('t3', '叉车上岗考试', day, day + 60),
  // This exam was not submitted in time.
  exam('t4', '班组长季度考核', -2 * day, -2 * day + 60, { answers: [{ id: 'q1', studentAnswer: 'true' }] }),
  exam('t5', '新员工入职考试', 0, 0, { startTime: undefined, endTime: undefined }),
  exam('t6', '尚未出题的考试', -60, day, { examinationId: 'p-empty', totalScore: undefined }),
  exam('t7', '消防安全考试', -9 * day, -9 * day + 60, {
    testStatus: 'FINISH_TEST',
    score: 33,
    answers: [
      { id: 'q1', studentAnswer: 'false' },
      { id: 'q2', studentAnswer: 'B' },
      { id: 'q3', studentAnswer: '扫码后选择破损入库', answerScore: 15 },
      { id: 'q4', studentAnswer: 'A,B,C' },
      { id: 'q5', studentAnswer: '继续使用', answerScore: -2 },
    ],
  }),
  exam('t8', '礼仪考试', -3 * day, -3 * day + 60, { testStatus: 'FINISH_TEST' }),
];

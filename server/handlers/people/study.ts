import { courses, evaluationOf, evaluations, exams, papers, type StoredExam } from '../../world/people/study';
import { collection, search } from '../collection';
import { type Handlers, refuse } from '../handler';
import { page } from '../page';

const course = collection(courses, 'id');
const test = collection(exams, 'id');

/** A test that was not submitted yet. Its time may be over, since clients submit it at that moment. */
function openTest(testId: unknown): StoredExam {
  const found = test.find(testId);
  if (found.testStatus === 'FINISH_TEST') refuse('试卷已提交，不能重复作答');
  return found;
}

/** Courses and exams for the staff. */
export const study = {
  vodidiHuman: {
    findLearningManagerPage: (asked) => page(search(courses, asked), asked),
    findLearningManagerDetail: ({ id }) => course.find(id),
    collectLearningManager: ({ id, collectStatus }) => void (course.find(id).collectFlag = collectStatus),
    startLearning: ({ id }) => {
      const begun = course.find(id);
      begun.studyCount = (begun.studyCount ?? 0) + 1;
      begun.staffStatus = 'STUDYING';
    },
    finishLearning: ({ id, videoTime }) => {
      const studied = course.find(id);
      const { totalTime } = studied.learningInformationEntity ?? {};
      Object.assign(studied, { videoTime, ...(totalTime && videoTime >= totalTime && { staffStatus: 'FINISH_STUDY' }) });
    },
    findLearningManagerEvaluateDetail: ({ id, ...asked }) =>
      page(
        evaluations.filter(({ courseId }) => courseId === String(id)),
        asked,
      ),
    evaluateLearningManager: ({ id, practicalScore, understandScore, logisticsScore, context }, userName) => {
      const rated = course.find(id);
      if (['WAIT_STUDY', 'NOT_STUDY'].includes(rated.staffStatus!)) refuse('请先学习课程再评价');
      const evaluation = evaluationOf(String(id), userName, context);
      const others = evaluations.filter(({ courseId }) => courseId === String(id));
      if (others.some(({ staffId }) => staffId === evaluation.staffId)) refuse('您已评价过该课程');
      evaluations.unshift(evaluation);
      const joined = (average: number | undefined, score: number): number =>
        Math.round(100 * (((average ?? 0) * others.length + score) / (others.length + 1))) / 100;
      Object.assign(rated, {
        practicalAverage: joined(rated.practicalAverage, practicalScore),
        understandAverage: joined(rated.understandAverage, understandScore),
        logisticsAverage: joined(rated.logisticsAverage, logisticsScore),
        averageScoreTotal: joined(rated.averageScoreTotal, (practicalScore + understandScore + logisticsScore) / 3),
      });
    },
    findTestPage: (asked) => page(search(exams, asked), asked),
    findExaminationDetail: ({ examinationId }) => ({ questionEntities: papers[examinationId] ?? refuse('试卷不存在') }),
    findExaminationDetailWithAnswer: ({ testId }) => test.find(testId).answers,
    excuteTestSave: ({ testId, examTestAnswer }) =>
      void (openTest(testId).answers = examTestAnswer.map(({ id, answer }) => ({ id, studentAnswer: answer }))),
    completeTest: ({ testId, examTestAnswer }) =>
      void (openTest(testId).answers = examTestAnswer.map(({ id, answer }) => ({ id, studentAnswer: answer }))),
    excuteTest: ({ testId }) => void (openTest(testId).testStatus = 'FINISH_TEST'),
  },
} satisfies Handlers;

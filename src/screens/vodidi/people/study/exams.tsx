import type { WrittenDate } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { Exam } from '@/api/records/people/study';
import { vodidiHuman } from '@/api/vodidiHuman';
import { PhaseView } from '@/components/list/PhaseView';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type BodyProps, type Fact, type Kind, noDetail, tab } from '@/documents/kind';
import type { Operation } from '@/documents/operation';
import { free } from '@/documents/usual';
import { withUnitName } from '@/vocabulary/quantities';
import { MarkedPaper } from './PaperView';
import { type PaperQuestion, questionsOf } from './paper';

const minute = (time?: WrittenDate): string => unit.formatDate(time, 'YYYY-MM-DD HH:mm');

const sit: Operation<Exam> = {
  ...free,
  title: '进入考试',
  opens: (exam) => {
    const { startTime } = exam;
    if (startTime && unit.timestamp(startTime, true) > Date.now()) throw `考试尚未开始，请于${minute(startTime)}后进入`;
    return ['VodidiDailyStudyExam', exam];
  },
};

/** The score. It is unknown until the exam is marked. */
const scoreOf = ({ score }: Exam): string => withUnitName(score, '分') ?? '待评分';

const caption = ({ testName }: Exam) => ({ left: testName ?? '未命名考试' });

const facts = ({ startTime, endTime, totalScore }: Exam): Fact[] => [
  ['考试时间', [startTime, endTime].filter(Boolean).map(minute).join('～\n')],
  ['总分', withUnitName(totalScore, '分')],
];

interface MarkedExam extends Exam {
  questions?: PaperQuestion[];
}

/** Reads an exam that was handed in, with the score of each answer. */
const marked = (exam: MarkedExam) => ({
  method: async ({ testId, examinationId }: { testId: Exam['id']; examinationId: Exam['examinationId'] }): Promise<MarkedExam> => {
    const [paper, answers] = await Promise.all([
      vodidiHuman.findExaminationDetail({ examinationId }),
      vodidiHuman.findExaminationDetailWithAnswer({ testId, examinationId }),
    ]);
    return { ...exam, questions: questionsOf(paper?.questionEntities ?? [], answers ?? []) };
  },
  body: { testId: exam.id, examinationId: exam.examinationId },
});

const ExamScore = ({ doc: exam }: BodyProps<MarkedExam>): React.ReactNode => (
  <>
    <View style={styles.head}>
      <Text style={styles.name}>{exam.testName}</Text>
      <Text style={styles.score}>{scoreOf(exam)}</Text>
    </View>
    {exam.questions?.length ? <MarkedPaper questions={exam.questions} /> : <PhaseView phase="after" />}
  </>
);

const search = () => [{ type: 'input', title: '考试名称', name: 'testName' } as const];
const total = (count: number): string => `共有${count}场考试`;

/** Exams of the staff. */
export const exams: Kind<Exam> = {
  title: '考试',
  detailTitle: '考试成绩',
  subject: { value: 'EXAM' },
  detailRoute: 'VodidiDailyStudyExamScore',
  tabs: [
    tab<Exam>({
      title: '待考试',
      value: 'WAIT_TEST',
      list: call(vodidiHuman.findTestPage, { testStatus: 'WAIT_TEST' }),
      detail: noDetail,
      search,
      total,
      caption,
      facts,
      operations: [sit],
    }),
    tab<MarkedExam>({
      title: '已考试',
      value: 'FINISH_TEST',
      list: call(vodidiHuman.findTestPage, { testStatus: 'FINISH_TEST' }),
      detail: marked,
      search,
      total,
      caption,
      facts: (exam) => [...facts(exam), ['成绩', scoreOf(exam)]],
      Body: ExamScore,
    }),
  ],
};

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 4, marginBottom: 8, padding: 16, backgroundColor: role.surface },
  name: { fontSize: 16, lineHeight: 22, color: role.ink, textAlign: 'center' },
  score: { fontSize: 30, fontWeight: '600', color: role.amount },
});

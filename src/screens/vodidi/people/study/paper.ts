import type { Exam, ExamAnswers, Question, QuestionType, StudentAnswer } from '@/api/records/people/study';

interface TypeSettings {
  name: string;
  /** The sort of answer: one option, several options, or a text. */
  kind: 'one' | 'several' | 'text';
}

/** The types of questions, in the order of an exam. Other types can only be answered in the web application. */
const types: Record<QuestionType, TypeSettings> = {
  Single_Choice: { name: '单选', kind: 'one' },
  Multiple_Choice: { name: '多选', kind: 'several' },
  Judge_Question: { name: '判断', kind: 'one' },
  Short_Easy_Question: { name: '简答', kind: 'text' },
  Computer_Question: { name: '机试', kind: 'text' },
};

/** A question of an exam. */
export interface PaperQuestion extends TypeSettings {
  id: Question['id'];
  /** The question with its number, its type and its score. */
  label: string;
  score: number;
  solution: string;
  /** The letter that is sent as the answer, and the text of the option. */
  options: { answer: string; label: string }[];
  /** The user's answer. Several options are joined with commas. */
  answer: string;
  /** The score that the answer got, once the exam is marked. */
  answerScore?: number;
}

/** The single options of an answer. */
export const partsOf = (answer?: string): string[] => (answer ?? '').split(',').filter(Boolean);

function optionsOf(question: Question): PaperQuestion['options'] {
  if (question.questionType === 'Judge_Question')
    return [
      { answer: 'true', label: '对' },
      { answer: 'false', label: '错' },
    ];
  return Object.entries(question)
    .filter(([name, text]) => name.includes('choice') && text)
    .map(([name, text]) => {
      const letter = name.replaceAll('choice', '');
      return { answer: letter, label: `${letter}. ${text}` };
    });
}

/** The questions in the order of the exam, with the answers so far. */
export function questionsOf(questions: Question[], answers: StudentAnswer[] = []): PaperQuestion[] {
  const ordered = (Object.keys(types) as QuestionType[]).flatMap((type) => questions.filter(({ questionType }) => questionType === type));
  return ordered.map((question, index) => {
    const { id, questionContext, questionSolution, score } = question;
    const { name, kind } = types[question.questionType as QuestionType];
    const { studentAnswer, answerScore } = answers.find((answer) => answer.id === id) ?? {};
    const type = kind === 'text' ? '' : `(${name})`;
    return {
      id,
      name,
      kind,
      answerScore,
      label: `${index + 1}、${type} ${questionContext ?? ''} (${score ?? 0}分)`,
      score: score ?? 0,
      solution: questionSolution ?? '',
      options: kind === 'text' ? [] : optionsOf(question),
      answer: kind === 'several' ? partsOf(studentAnswer).join(',') : (studentAnswer ?? ''),
    };
  });
}

/** The answer after an option was pressed. Several options stand in their original order. */
export function chosen({ kind, options, answer }: PaperQuestion, pressed: string): string {
  if (kind !== 'several') return pressed;
  const parts = partsOf(answer);
  return options
    .map((option) => option.answer)
    .filter((option) => parts.includes(option) !== (option === pressed))
    .join(',');
}

/** Whether an answer is right. If all right options are chosen, further ones don't count as a mistake. */
function isRight({ kind, solution, answer }: PaperQuestion): boolean {
  if (kind !== 'several') return answer === solution;
  const parts = partsOf(answer);
  return partsOf(solution).every((option) => parts.includes(option));
}

/** The score of a marked question. For texts, it was given by the person who has marked the exam. */
export function markOf(question: PaperQuestion): { isRight: boolean; text: string } {
  const { kind, score, answerScore } = question;
  const right = isRight(question);
  if (kind !== 'text') return { isRight: right, text: `(${right ? '+' : '-'}${score})` };
  const points = answerScore ?? 0;
  return { isRight: points ? points > 0 : right, text: `(${points > 0 ? '+' : points < 0 ? '-' : ''}${Math.abs(points)})` };
}

export const answersOf = ({ id, examinationId }: Exam, questions: PaperQuestion[]): ExamAnswers => ({
  testId: id,
  examinationId,
  examTestAnswer: questions.map((question) => ({ id: question.id, answer: question.answer })),
});

export const isUnfinished = (questions: PaperQuestion[]): boolean => !questions.length || questions.some(({ answer }) => !answer.trim());

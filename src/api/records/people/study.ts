import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
/** The state of a course for an employee. Some courses are assigned, others can be started without that. */
export type StudyState = 'WAIT_STUDY' | 'NOT_STUDY' | 'STUDYING' | 'FINISH_STUDY';

/** Documents and films. */
export type CourseKind = 'DOCUMENT' | 'VIDEO';

/** The content of a course. */
export interface Learning {
  learningName?: string;
  /** The stored paths of the document or film, of its picture, and of the picture that describes it. */
  fileUrl?: string;
  photoUrl?: string;
  briefIntroduction?: string;
  /** Seconds. */
  totalTime?: number;
}

/** A course, and the user's progress in it. */
export interface Course {
  id: Id;
  staffStatus?: StudyState;
  collectFlag?: 'COLLECT' | 'NOT_COLLECT';
  learningInformationEntity?: Learning;
  /** The second at which the user has left the film. */
  videoTime?: number;
  studyCount?: number;
  /** The average scores that the staff have given, out of 5. */
  averageScoreTotal?: number;
  practicalAverage?: number;
  understandAverage?: number;
  logisticsAverage?: number;
}

/** An employee's opinion of a course. */
export interface CourseEvaluation {
  staffId?: string;
  staffName?: string;
  createDate?: WrittenDate;
  context?: string;
}

/** Stars, from 1 to 5, and a comment. */
export interface CourseEvaluationBody {
  id: Course['id'];
  practicalScore: number;
  understandScore: number;
  logisticsScore: number;
  context: string;
}

export interface CourseVisit {
  id: Course['id'];
  /** The length of this visit in seconds. `videoTime` is the second at which the film was left. */
  watchTime: number;
  videoTime: number;
}

/** The user's test on a paper. */
export interface Exam {
  id: Id;
  examinationId: Id;
  testName?: string;
  testStatus?: 'WAIT_TEST' | 'FINISH_TEST';
  startTime?: WrittenDate;
  endTime?: WrittenDate;
  totalScore?: number;
  score?: number;
}

export type QuestionType = 'Single_Choice' | 'Multiple_Choice' | 'Judge_Question' | 'Short_Easy_Question' | 'Computer_Question';

/** A question. Each option has its own field: `choiceA`, `choiceB`. */
export interface Question {
  [option: `choice${string}`]: string | undefined;
  id: Id;
  /** Papers may have types that only the web application knows. */
  questionType?: string;
  questionContext?: string;
  score?: number;
  /** The right answer. For several options, their letters with commas. */
  questionSolution?: string;
}

export interface ExamPaper {
  questionEntities?: Question[];
}

/** The user's answer, and the points that it was given. */
export interface StudentAnswer {
  id: Question['id'];
  studentAnswer?: string;
  answerScore?: number;
}

export interface ExamAnswers {
  testId: Exam['id'];
  examinationId: Exam['examinationId'];
  examTestAnswer: { id: Question['id']; answer: string }[];
}

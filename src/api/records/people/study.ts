import type { Id } from '@/api/endpoint';
import type { WrittenDate } from '@/core/unit/dates';
/** How far somebody is with a course: others may take it up by themselves, without having been told to. */
export type StudyState = 'WAIT_STUDY' | 'NOT_STUDY' | 'STUDYING' | 'FINISH_STUDY';

/** Documents and films. */
export type CourseKind = 'DOCUMENT' | 'VIDEO';

/** What a course consists of. */
export interface Learning {
  learningName?: string;
  /** Stored paths of the document or the film, of its picture, and of the picture that tells what it is about. */
  fileUrl?: string;
  photoUrl?: string;
  briefIntroduction?: string;
  /** Seconds. */
  totalTime?: number;
}

/** A course, and how far the user is with it. */
export interface Course {
  id: Id;
  staffStatus?: StudyState;
  collectFlag?: 'COLLECT' | 'NOT_COLLECT';
  learningInformationEntity?: Learning;
  /** The second at which the user has left the film. */
  videoTime?: number;
  studyCount?: number;
  /** Averages of what staff gave it, of 5. */
  averageScoreTotal?: number;
  practicalAverage?: number;
  understandAverage?: number;
  logisticsAverage?: number;
}

/** What a member of staff says about a course. */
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
  /** Seconds of this visit, and the second at which the film was left. */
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

/** A question. Each of its options is a field: `choiceA`, `choiceB`. */
export interface Question {
  [option: `choice${string}`]: string | undefined;
  id: Id;
  /** Papers may have types that only the web application knows. */
  questionType?: string;
  questionContext?: string;
  score?: number;
  /** The right answer; of several options their letters, with commas. */
  questionSolution?: string;
}

export interface ExamPaper {
  questionEntities?: Question[];
}

/** What the user has answered, and what that was worth to whoever has marked it. */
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

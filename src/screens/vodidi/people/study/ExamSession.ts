import type { Exam } from '@/api/records/people/study';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { ListPhase } from '@/components/list/ListLoader';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { answersOf, type PaperQuestion, questionsOf } from './paper';

/** An exam that the user takes: its questions, the answers, and how these are saved. */
export class ExamSession {
  phase: ListPhase = 'before';
  /** Why the exam could not be read. */
  reason?: string;
  questions: PaperQuestion[] = [];
  /** True when the time is over, or the exam was handed in: no answer can be changed any more. */
  isLocked = false;
  private isCompleted = false;
  private last: Promise<unknown> = Promise.resolve();

  constructor(
    readonly exam: Exam,
    private onChange: () => void,
  ) {}

  /** Reads the questions and the earlier answers. Both are needed: without the answers, new ones would overwrite them. */
  load = async (): Promise<void> => {
    const { id: testId, examinationId } = this.exam;
    try {
      const [paper, answers] = await Promise.all([
        vodidiHuman.findExaminationDetail({ examinationId }),
        vodidiHuman.findExaminationDetailWithAnswer({ testId, examinationId }),
      ]);
      this.questions = questionsOf(paper?.questionEntities ?? [], answers ?? []);
      this.phase = 'after';
    } catch (reason) {
      this.phase = 'error';
      this.reason = failureText(reason);
    }
    this.onChange();
  };

  get isOver(): boolean {
    const { endTime } = this.exam;
    return Boolean(endTime) && unit.timestamp(endTime, true) <= Date.now();
  }

  answer = (place: number, answer: string): void => {
    if (this.isLocked) return;
    this.questions = this.questions.map((question, index) => (index === place ? { ...question, answer } : question));
    this.onChange();
  };

  lock(): void {
    this.isLocked = true;
    this.onChange();
  }

  /** Sends one request after the other: an older one that arrives last would undo later changes. */
  private inTurn(step: () => Promise<void>): Promise<void> {
    const next = this.last.catch(() => undefined).then(step);
    this.last = next;
    return next;
  }

  /** Saves the answers, unless the questions aren't loaded yet, or the exam was handed in. */
  save = (): Promise<void> =>
    this.inTurn(async () => {
      if (this.questions.length && !this.isLocked) await vodidiHuman.excuteTestSave(answersOf(this.exam, this.questions));
    });

  /** Hands in the exam. If a step fails, the next try continues with that step. */
  submit = (): Promise<void> =>
    this.inTurn(async () => {
      const complete = call(vodidiHuman.completeTest, answersOf(this.exam, this.questions));
      if (!this.isCompleted) await complete.method(complete.body);
      this.isCompleted = true;
      this.lock();
      const end = call(vodidiHuman.excuteTest, { testId: this.exam.id });
      await end.method(end.body);
    });
}

import type { Exam } from '@/api/records/people/study';
import { call } from '@/api/endpoint';
import { vodidiHuman } from '@/api/vodidiHuman';
import type { ListPhase } from '@/components/list/ListLoader';
import { unit } from '@/core/unit';
import { failureText } from '@/core/unit/texts';
import { answersOf, type PaperQuestion, questionsOf } from './paper';

/** An exam that somebody sits: its paper, their answers, and how these reach the server. */
export class ExamSession {
  phase: ListPhase = 'before';
  /** Why the paper could not be read. */
  reason?: string;
  questions: PaperQuestion[] = [];
  /** The time is over, or the answers are in: nothing can be changed any more. */
  isLocked = false;
  private isCompleted = false;
  private last: Promise<unknown> = Promise.resolve();

  constructor(
    readonly exam: Exam,
    private onChange: () => void,
  ) {}

  /** Without what was answered earlier the paper is not shown: it would be saved over that. */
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
    return Boolean(endTime) && unit.toDate(endTime!).getTime() <= Date.now();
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

  /** One after the other: an older record that comes last would bring back what was changed since. */
  private inTurn(step: () => Promise<void>): Promise<void> {
    const next = this.last.catch(() => undefined).then(step);
    this.last = next;
    return next;
  }

  /** Keeps the answers. There are none before the paper is there, nor are they kept once they are in. */
  save = (): Promise<void> =>
    this.inTurn(async () => {
      if (this.questions.length && !this.isLocked) await vodidiHuman.excuteTestSave(answersOf(this.exam, this.questions));
    });

  /** Hands the paper in. After a failure the next try goes on from there. */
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

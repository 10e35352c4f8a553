import type { ScannedGoods } from '@/api/records/scanning/scanning';
import { waitFor } from '@/components/overlay/waitFor';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { documentsVersion } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import type { Entered } from '@/documents/sendOnce';
import { agrees, tell } from './choose';
import { type Code, holds, isCounted, isRead, type ScannedLine, withGoods, withListed, withoutGoods } from './lines';
import type { Found, ScanJob, Work, WorkDocument } from './scanJob';
import { keptWork } from './keptWork';

export const illegal = '这是一条非法指令,请核实后再扫';
export const submission = '您确认提交吗？';
const otherDocument = '您正在更换作业单据,如确定继续,前一单据作业内容将删除';

/** A job in hand: its document, what was scanned for it, and how each code changes that. Knows nothing of drawing. */
export class ScanSession<Goods extends ScannedGoods = ScannedGoods, Doc extends WorkDocument = WorkDocument> {
  work: Work<Goods, Doc> = { lines: [] };
  /** Codes are taken back instead of counted. */
  isBack = false;
  private scanNo = newScanNo();
  private last: Promise<unknown> = Promise.resolve();
  /** Grows with each work that was given up: the codes that were read for it mean nothing to the next one. */
  private givenUp = 0;
  private readonly kept: ReturnType<typeof keptWork<Work<Goods, Doc>>>;

  /** `screen` tells apart what several screens have of the same job. */
  constructor(
    readonly job: ScanJob<Goods, Doc>,
    readonly page: Page,
    screen: string,
    private readonly onChange: () => void,
  ) {
    this.kept = keptWork(screen, job.route);
  }

  /** What was left behind when the application was closed, or kept for later. */
  async resume(): Promise<void> {
    const kept = await this.kept.read();
    if (kept && !this.hasBegun) this.change(kept);
  }

  get hasBegun(): boolean {
    return Boolean(this.work.document || this.work.lines.length);
  }

  change(changed: Partial<Work<Goods, Doc>>): void {
    this.work = { ...this.work, ...changed };
    // What the document lists stands among the lines by now.
    if (this.work.document?.lines) this.work.document = { ...this.work.document, lines: undefined };
    void (this.hasBegun ? this.kept.write(this.work) : this.kept.remove());
    this.onChange();
  }

  changeLine(line: ScannedLine<Goods>, changed: Partial<ScannedLine<Goods>>): void {
    this.change({ lines: this.work.lines.map((other) => (other === line ? { ...line, ...changed } : other)) });
  }

  clear(work?: Work<Goods, Doc>): void {
    this.givenUp += 1;
    this.startAnew(work);
  }

  private startAnew(work: Work<Goods, Doc> = { lines: [] }): void {
    this.work = work;
    this.isBack = false;
    this.scanNo = newScanNo();
    this.change({});
  }

  setBack(isBack: boolean): void {
    this.isBack = isBack;
    this.onChange();
  }

  /** A terminal reads faster than the server answers: each code waits for the one before it, and for work that is being submitted. */
  read = (code: string): Promise<unknown> => {
    const { givenUp } = this;
    this.last = this.last.then(() => this.take(code.trim(), () => givenUp === this.givenUp));
    return this.last;
  };

  /** Resolves once every code that was read so far is counted or refused. */
  allRead = (): Promise<unknown> => this.last;

  private async take(code: string, isWanted: () => boolean): Promise<void> {
    const { job, page, isBack, scanNo } = this;
    if (!code || !isWanted()) return;
    const refusal = job.refusal?.(this.work);
    if (refusal) return tell(refusal);
    if (isBack && !this.work.lines.length) return tell(illegal);
    try {
      const meant = job.codeOf ? await job.codeOf(code, page, this.work) : { code };
      if (!meant) return undefined;
      if (!isBack && isCounted(this.work.lines, meant)) throw job.duplicate ?? '不能重复扫货品码或包装码';
      let found: Found<Goods, Doc> | undefined;
      await waitFor('数据加载中...', async () => {
        found = await job.lookUp({ ...meant, scanNo, isBack }, page, this.work).catch((refusal: unknown) => {
          // Goods that somebody has moved meanwhile are still to come off the work.
          if (isBack && !isUnanswered(refusal) && holds(this.work.lines, meant.code)) return { goods: [] };
          throw refusal;
        });
      });
      if (!found || !isWanted()) return undefined;
      if (found.take) await found.take(this);
      else await this.add(found, meant, isBack);
    } catch (message) {
      unit.Toast.show(message);
    }
    return undefined;
  }

  private async add({ codeType, goods, document, refusal }: Found<Goods, Doc>, read: Code, isBack: boolean): Promise<void> {
    const { isSame, doubt } = this.job;
    const { code } = read;
    if (refusal) return tell(refusal);
    if (isBack) {
      const left = withoutGoods(this.work.lines, goods, code, isSame);
      if (!left) return tell(illegal);
      // The work on a container bears its code, and ends with it.
      if (code === this.work.document?.sn) this.clear({ lines: [], isTakenBack: true });
      else this.change({ lines: left });
      return;
    }
    if (!goods.length && !document) throw '没有找到该条码的货品';
    const { document: previous } = this.work;
    if (document && previous && document.sn !== previous.sn) {
      if (!(await this.agreesToLeave())) return;
      // The goods that have led to the other document are the first of its work.
      this.begin(document);
    }
    const { lines } = this.work;
    const current = document && this.work.document ? withFacts(this.work.document, document) : (this.work.document ?? document);
    const listed = { ...this.work, lines: document?.lines ? withListed(lines, document.lines as Goods[], isSame) : lines };
    if (codeType === 'DOCUMENT') {
      this.change({ ...listed, document: current });
      return;
    }
    const question = doubt?.(goods, listed);
    if (!question || (await agrees(question))) this.count(goods, read, { ...listed, document: current });
  }

  /** What was counted before one of the goods is refused stays. */
  private count(goods: Goods[], { code, pallet }: Code, work: Work<Goods, Doc>): void {
    const { allot, isSame } = this.job;
    let counted = work;
    try {
      for (const item of goods)
        counted = { ...counted, lines: withGoods(counted.lines, allot?.(item, counted) ?? item, code, isSame, pallet) };
    } finally {
      this.change(counted);
    }
  }

  agreesToLeave = (): Promise<boolean> => agrees(this.job.otherDocument ?? otherDocument);

  /** The work on another document starts anew. */
  begin(document: Doc, lines = withListed([], (document.lines ?? []) as Goods[], this.job.isSame)): void {
    // A container that is read once more is still in doubt.
    const isInDoubt = this.work.isInDoubt && document.sn === this.work.document?.sn;
    this.change({ document, lines, staff: undefined, place: undefined, isInDoubt });
  }

  /** Whose the goods are, as the user enters it: that begins work of its own. */
  enterParty = async (party: string): Promise<void> => {
    if (!this.work.lines.some(isRead) || (await this.agreesToLeave())) this.clear({ lines: [], party });
  };

  /** A document that the user has chosen by hand. */
  async choose(choice: { label?: string }): Promise<void> {
    const { job, page, work } = this;
    const isSame = choice.label === work.document?.sn;
    if (isSame || (work.lines.some(isRead) && !(await this.agreesToLeave()))) return this.onChange();
    await waitFor('数据加载中...', async () => this.begin(await job.document!.open(choice, page, this.scanNo)));
    return undefined;
  }

  /** One press sends once, however long its questions stand. Codes that are read meanwhile wait, since they belong to the next work. */
  submit = (): Promise<unknown> =>
    unlessBusy(this, () => {
      this.last = this.send(this.last).catch((message: unknown) => unit.Toast.show(message));
      return this.last;
    });

  /** That an answer is missing is kept with the work, which outlives a restart. */
  private get entered(): Entered {
    const session = this;
    return {
      get isInDoubt() {
        return session.work.isInDoubt;
      },
      set isInDoubt(isInDoubt) {
        session.change({ isInDoubt });
      },
    };
  }

  /** The work as it is submitted. */
  get picked(): Work<Goods, Doc> {
    const { job, work } = this;
    return { ...work, lines: work.lines.filter((line) => isRead(line) && (!job.picksLines || line.check)) };
  }

  private async send(reading: Promise<unknown>): Promise<void> {
    const { job, page } = this;
    if (!job.submit.ask && !this.work.isInDoubt && !(await agrees(submission))) return;
    await reading;
    const { work, picked } = this;
    if (job.check && !(await job.check(picked, page))) return;
    const sentAt = documentsVersion();
    if (!(await run(job.submit, picked, page, this.entered))) {
      // The work may have come in although its answer was lost, or a colleague was faster: the document says so. If it can't be
      // read, the refusal is still what the user has to know.
      if (documentsVersion() !== sentAt) await this.listAgain().catch(() => {});
      return;
    }
    // What was read and not picked is there for the next submission, with its document.
    const lines = work.lines.filter((line) => isRead(line) && !picked.lines.includes(line));
    this.startAnew(lines.length ? { document: work.document, lines } : undefined);
    if (lines.length) await this.listAgain();
  }

  /** After a submission, its document lists other quantities. */
  private async listAgain(): Promise<void> {
    const { job, page, scanNo } = this;
    const { document } = this.work;
    const update = document && (await job.document?.listAgain?.(document, page, scanNo));
    if (update && document === this.work.document) this.change({ lines: update(this.work.lines) });
  }
}

/** The document of the work, with what only the answer to its goods has said of it. */
const withFacts = <Doc extends WorkDocument>(document: Doc, found: Doc): Doc => ({
  ...found,
  ...Object.fromEntries(Object.entries(document).filter(([, fact]) => fact !== undefined)),
});

/** The server counts the scans of a job together by a number of ours. */
const newScanNo = (): string => `${Date.now()}${Math.floor(Math.random() * 1000)}`;

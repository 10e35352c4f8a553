import type { ScannedGoods } from '@/api/scanning';
import { waitFor } from '@/components/overlay/waitFor';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import { agrees, tell } from './choose';
import { countedLines, holds, type ScannedLine, withGoods, withListed, withoutGoods } from './lines';
import type { Found, ScanJob, Work, WorkDocument } from './scanJob';
import { keptWork } from './keptWork';

export const illegal = '这是一条非法指令,请核实后再扫';
const otherDocument = '您正在更换作业单据,如确定继续,前一单据作业内容将删除';

/** A job in hand: its document, what was scanned for it, and how each code changes that. Knows nothing of drawing. */
export class ScanSession<Goods extends ScannedGoods = ScannedGoods, Doc extends WorkDocument = WorkDocument> {
  work: Work<Goods, Doc> = { lines: [] };
  /** Codes are taken back instead of counted. */
  isBack = false;
  private scanNo = newScanNo();
  private last: Promise<unknown> = Promise.resolve();
  private readonly kept: ReturnType<typeof keptWork<Work<Goods, Doc>>>;

  constructor(
    readonly job: ScanJob<Goods, Doc>,
    readonly page: Page,
    private readonly onChange: () => void,
    /** Several screens can share a job's route. */
    screen = '',
  ) {
    this.kept = keptWork(`${screen}:${job.route}`);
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
    void (this.hasBegun ? this.kept.write(this.work) : this.kept.remove());
    this.onChange();
  }

  changeLine(line: ScannedLine<Goods>, changed: Partial<ScannedLine<Goods>>): void {
    this.change({ lines: this.work.lines.map((other) => (other === line ? { ...line, ...changed } : other)) });
  }

  clear(): void {
    this.work = { lines: [] };
    this.scanNo = newScanNo();
    this.change({});
  }

  setBack(isBack: boolean): void {
    this.isBack = isBack;
    this.onChange();
  }

  /** A terminal reads faster than the server answers: each code waits for the one before it, and for work that is being submitted. */
  read = (code: string): Promise<unknown> => this.inTurn(() => this.take(code.trim()));

  private inTurn(step: () => Promise<unknown>): Promise<unknown> {
    this.last = this.last.then(step).catch(unit.Toast.show);
    return this.last;
  }

  private async take(code: string): Promise<void> {
    const { job, page, isBack, scanNo } = this;
    if (!code) return;
    const refusal = job.refusal?.(this.work);
    if (refusal) return tell(refusal);
    if (isBack && !this.work.lines.length) return tell(illegal);
    try {
      const meant = job.codeOf ? await job.codeOf(code, page, this.work) : code;
      if (!meant) return undefined;
      if (!isBack && holds(this.work.lines, meant)) throw job.duplicate ?? '不能重复扫货品码或包装码';
      let found: Found<Goods, Doc> | undefined;
      await waitFor('数据加载中...', async () => (found = await job.lookUp({ code: meant, scanNo, isBack }, page, this.work)));
      if (found?.take) await found.take(this);
      else if (found) await this.add(found, meant, isBack);
    } catch (message) {
      unit.Toast.show(message);
    }
    return undefined;
  }

  private async add({ codeType, goods, document }: Found<Goods, Doc>, code: string, isBack: boolean): Promise<void> {
    const { isSame, doubt } = this.job;
    const { document: current, lines } = this.work;
    if (document && current && document.sn !== current.sn) {
      if (await this.canLeaveDocument()) this.begin(document);
      return;
    }
    if (isBack) {
      const left = withoutGoods(lines, goods, code, isSame);
      if (!left) return tell(illegal);
      this.change({ lines: left });
      return;
    }
    const listed = document?.lines ? withListed(lines, document.lines as Goods[], isSame) : [...lines];
    if (codeType === 'DOCUMENT') {
      this.change({ document, lines: listed });
      return;
    }
    const question = doubt?.(goods, { ...this.work, lines: listed });
    if (question && !(await agrees(question))) return;
    this.change({ document: current ?? document, lines: goods.reduce((all, item) => withGoods(all, item, code, isSame), listed) });
  }

  canLeaveDocument = (): Promise<boolean> => agrees(this.job.otherDocument ?? otherDocument);

  /** The work on another document starts anew. */
  begin(document: Doc, lines = withListed([], (document.lines ?? []) as Goods[], this.job.isSame)): void {
    this.change({ document, lines, staff: undefined, place: undefined });
  }

  /** A document that the user has chosen by hand. */
  async choose(choice: { label?: string }): Promise<void> {
    const { job, page, work } = this;
    if (countedLines(work.lines).length && !(await this.canLeaveDocument())) return this.onChange();
    await waitFor('数据加载中...', async () => this.begin(await job.document!.open(choice, page)));
    return undefined;
  }

  /** One press sends once, however long its questions stand. */
  submit = (): Promise<unknown> =>
    unlessBusy(this, () =>
      this.inTurn(async () => {
        const { job, page } = this;
        const work = { ...this.work, lines: countedLines(this.work.lines) };
        if (!job.submit.ask && !(await agrees('您确认提交吗？'))) return;
        if (job.check && !(await job.check(work, page))) return;
        if (await run(job.submit, work, page)) this.clear();
      }),
    );
}

/** The server counts the scans of a job together by a number of ours. */
const newScanNo = (): string => `${Date.now()}${Math.floor(Math.random() * 1000)}`;

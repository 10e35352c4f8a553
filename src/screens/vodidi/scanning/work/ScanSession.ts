import type { ScannedGoods } from '@/api/records/scanning/scanning';
import { behindWait, waitFor } from '@/components/overlay/waitFor';
import { isRefused, tellUncounted } from '@/components/scanner/tellUncounted';
import { tellUnread } from '@/core/overlay/unread';
import { getDistinctProductName } from '@/core/productTexts';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import { documentsVersion } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { run } from '@/documents/run';
import type { Entered } from '@/documents/sendOnce';
import { agrees } from './choose';
import { type Code, holds, isCounted, isRead, type ScannedLine, withGoods, withListed, withoutGoods } from './lines';
import type { Found, Read, ScanJob, Work, WorkDocument } from './scanJob';
import { keptWork } from './keptWork';

export const illegal = '这是一条非法指令,请核实后再扫';
export const submission = '您确认提交吗？';
const otherDocument = '您正在更换作业单据,如确定继续,前一单据作业内容将删除';

/** A job in hand: its document, the scanned lines, and how each code changes them. Knows nothing of drawing. */
export class ScanSession<Goods extends ScannedGoods = ScannedGoods, Doc extends WorkDocument = WorkDocument> {
  work: Work<Goods, Doc> = { lines: [] };
  /** Whether codes are taken back instead of counted. */
  isBack = false;
  /** The version of all documents at which the work's own was read. */
  readAt = documentsVersion();
  /** The screen is gone: nothing more is asked about its work. */
  isLeft = false;
  private scanNo = newScanNo();
  private last: Promise<unknown> = Promise.resolve();
  /** The code that was read last, until it is done with. A terminal often reads a label twice: the second time counts for nothing. */
  private current?: string;
  /** Grows when work is given up. Codes that were read for that work are ignored after that. */
  private givenUp = 0;
  private readonly kept: ReturnType<typeof keptWork<Work<Goods, Doc>>>;

  /** `screen` separates the kept work of several screens with the same job. */
  constructor(
    readonly job: ScanJob<Goods, Doc>,
    readonly page: Page,
    screen: string,
    private readonly onChange: () => void,
  ) {
    this.kept = keptWork(screen, job.route);
  }

  /** Restores the work that was left when the application was closed, or kept for later. */
  async resume(): Promise<void> {
    const kept = await this.kept.read();
    if (!kept || this.hasBegun) return;
    this.change(kept);
    this.readAgain();
  }

  get hasBegun(): boolean {
    return Boolean(this.work.document || this.work.lines.length);
  }

  change(changed: Partial<Work<Goods, Doc>>): void {
    this.work = { ...this.work, ...changed };
    // The document's lines are among those of the work now.
    if (this.work.document?.lines) this.work.document = { ...this.work.document, lines: undefined };
    void (this.hasBegun ? this.kept.write(this.work) : this.kept.remove());
    this.onChange();
  }

  changeLine(line: ScannedLine<Goods>, changed: Partial<ScannedLine<Goods>>): void {
    this.change({ lines: this.work.lines.map((other) => (other === line ? { ...line, ...changed } : other)) });
  }

  clear(work?: Work<Goods, Doc>): void {
    this.givenUp += 1;
    this.current = undefined;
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
    this.current = undefined;
    this.onChange();
  }

  /** A terminal reads faster than the server answers: each code waits for the one before it, and for work that is being submitted. */
  read = (code: string): Promise<unknown> => {
    const { givenUp } = this;
    if (code === this.current || isRefused(code)) return this.last;
    this.current = code;
    this.last = this.last.then(async () => {
      await this.take(code, () => givenUp === this.givenUp);
      this.release(code);
    });
    return this.last;
  };

  /** From now on the code counts again. */
  private release(code: string): void {
    if (this.current === code) this.current = undefined;
  }

  /** Resolves once every code that was read so far is counted or refused. */
  allRead = (): Promise<unknown> => this.last;

  private async take(code: string, isWanted: () => boolean): Promise<void> {
    const { job, page, isBack, scanNo } = this;
    if (!code || !isWanted()) return;
    try {
      const refusal = job.refusal?.(this.work);
      if (refusal) throw refusal;
      if (isBack && !this.work.lines.length) throw illegal;
      const meant = job.codeOf ? await job.codeOf(code, page, this.work) : { code };
      if (!meant) return;
      if (!isBack && isCounted(this.work.lines, meant)) return unit.Toast.show(job.duplicate ?? '不能重复扫货品码或包装码');
      const lookUp = (): Promise<Found<Goods, Doc>> => job.lookUp({ ...meant, scanNo, isBack }, page, this.work);
      const found = await behindWait('数据加载中...', lookUp).catch((refusal: unknown): Found<Goods, Doc> => {
        // Goods that somebody has moved meanwhile are still to come off the work.
        if (isBack && !isUnanswered(refusal) && holds(this.work.lines, meant.code)) return { goods: [] };
        throw refusal;
      });
      if (!isWanted()) return;
      if (found.take) await found.take(this);
      else await this.add(found, meant, isBack);
    } catch (refusal) {
      if (!isWanted()) return;
      // Many read a box that the network has lost again before they confirm.
      if (isUnanswered(refusal)) this.release(code);
      await tellUncounted(code, refusal);
    }
  }

  private async add({ codeType, goods, document, refusal }: Found<Goods, Doc>, read: Code, isBack: boolean): Promise<void> {
    const { isSame, doubt } = this.job;
    const { code } = read;
    if (refusal) throw refusal;
    if (isBack) {
      const left = withoutGoods(this.work.lines, goods, code, isSame);
      if (!left) throw illegal;
      // The code of a container stands for all of its work, which ends when it is taken back.
      if (code === this.work.document?.sn) this.clear({ lines: [], isTakenBack: true });
      else this.change({ lines: left });
      return;
    }
    if (!goods.length && !document) throw '没有找到该条码的货品';
    const { document: previous } = this.work;
    if (document && previous && document.sn !== previous.sn) {
      if (!(await this.agreesToLeave())) return;
      // The goods that belong to the other document are the first ones of its work.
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
    if (!question || (await agrees(question))) await this.count(goods, read, { ...listed, document: current });
  }

  /** Counts goods. If one of them is refused, those before it stay counted, and those behind it aren't. */
  private async count(goods: Goods[], { code, pallet }: Code, work: Work<Goods, Doc>): Promise<void> {
    const { allot, isSame } = this.job;
    let counted = work;
    for (const item of goods)
      try {
        counted = { ...counted, lines: withGoods(counted.lines, allot?.(item, counted) ?? item, code, isSame, pallet) };
      } catch (refusal) {
        this.change(counted);
        const others = item === goods.at(-1) ? '' : '和其后的货品';
        return tellUncounted(goods.length > 1 ? `${code}中的【${getDistinctProductName(item)}】${others}` : code, refusal);
      }
    this.change(counted);
  }

  agreesToLeave = (): Promise<boolean> => agrees(this.job.otherDocument ?? otherDocument);

  /** Begins new work on another document. */
  begin(document: Doc, lines = withListed([], (document.lines ?? []) as Goods[], this.job.isSame)): void {
    this.change({ document, lines, staff: undefined, place: undefined });
  }

  /** Enters the department that gets the goods, which begins new work. */
  enterParty = async (party: string): Promise<void> => {
    if (!this.work.lines.some(isRead) || (await this.agreesToLeave())) this.clear({ lines: [], party });
  };

  /** Begins work on a document that the user has chosen by hand. */
  async choose(choice: { label?: string }): Promise<void> {
    const { job, page, work } = this;
    const isSame = choice.label === work.document?.sn;
    if (isSame || (work.lines.some(isRead) && !(await this.agreesToLeave()))) return this.onChange();
    await waitFor('数据加载中...', async () => this.begin(await job.document!.open(choice, page, this.scanNo)));
    return undefined;
  }

  /** Submits the work once, even if the button is pressed again. Codes that are read meanwhile wait: they belong to the next work. */
  submit = (): Promise<unknown> =>
    unlessBusy(this, () => {
      this.last = this.send(this.last).catch((message: unknown) => unit.Toast.show(message));
      return this.last;
    });

  /** What is sent for these lines. Which of their codes wait for an answer is kept with the work, so that a restart doesn't lose it. */
  private enteredFor(lines: readonly ScannedLine[]): Entered {
    const session = this;
    const codes = lines.flatMap(({ barcodeNum }) => barcodeNum);
    return {
      get isInDoubt(): Entered['isInDoubt'] {
        const inDoubt = codes.filter((code) => session.work.inDoubt?.includes(code));
        return inDoubt.length > 0 && inDoubt;
      },
      set isInDoubt(isInDoubt) {
        const others = (session.work.inDoubt ?? []).filter((code) => !codes.includes(code));
        const inDoubt = typeof isInDoubt === 'object' ? isInDoubt : codes.filter(() => isInDoubt);
        session.change({ inDoubt: [...others, ...inDoubt] });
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
    if (!job.submit.ask) {
      const { picked } = this;
      // Making the request tells what is wrong with the work: the user reads that before the question.
      job.submit.send?.(picked, undefined, page);
      if (!this.enteredFor(picked.lines).isInDoubt && !(await agrees(submission))) return;
    }
    await reading;
    const { work, picked } = this;
    if (job.check && !(await job.check(picked, page))) return;
    const version = documentsVersion();
    if (!(await run(job.submit, picked, page, this.enteredFor(picked.lines)))) {
      // A refusal counts as a change. Otherwise the user has only thought better of it.
      if (documentsVersion() !== version) void this.offerWithoutMoved();
      return;
    }
    // Scanned lines that were not picked stay for the next submission, with their document.
    const lines = work.lines.filter((line) => isRead(line) && !picked.lines.includes(line));
    this.startAnew(lines.length ? { document: work.document, lines, inDoubt: this.work.inDoubt } : undefined);
  }

  /**
   * After a refusal, asks whether codes come off whose goods seem to have been dealt with since they were read, by a colleague or by a
   * submission whose answer was lost: the server refuses all work with one of them.
   */
  private async offerWithoutMoved(): Promise<void> {
    const { work } = this;
    const scanNo = newScanNo();
    const reads = work.lines.flatMap((line) => (line.reads ?? []).map((read) => ({ ...read, line })));
    // After a lost answer there is nothing to ask about, and the network has enough to do.
    if (this.picked.lines.every(({ barcodeNum }) => barcodeNum.every((code) => work.inDoubt?.includes(code)))) return;
    const moved: string[] = [];
    for (const { code, oldBarcodeNum: label, line } of reads) {
      if (this.isLeft) return;
      const read = { code, label, isSingle: line.singleStorageOutState, scanNo, isBack: false };
      // oxlint-disable-next-line no-await-in-loop -- one after the other: a server may refuse many requests at once.
      if (await this.isMoved(line, read, work)) moved.push(code);
    }
    // If the server takes none any more, that has another reason, which the user has read.
    if (moved.length === reads.length) return;
    this.last = this.last.then(async () => {
      // Some may have come off meanwhile. A pack has one code for all of its goods.
      const codes = [...new Set(moved)].filter((code) => holds(this.work.lines, code));
      if (this.isLeft || !codes.length) return;
      if (!(await agrees(`条码${codes.join('、')}的货品可能已被处理或移走，要从作业中移除吗？`))) return;
      this.change({ lines: codes.reduce((lines, code) => withoutGoods(lines, [], code, this.job.isSame) ?? lines, this.work.lines) });
    });
  }

  /** Whether the server refuses a code by now that it took before, or has its goods elsewhere. Without an answer, nothing has changed. */
  private async isMoved(line: Goods, read: Read, work: Work<Goods, Doc>): Promise<boolean> {
    const { job, page } = this;
    try {
      const { goods, refusal } = await job.lookUp(read, page, work);
      // Other goods of the same pack may have gone elsewhere.
      const isThere = ({ productId, warehouseTopId, midWarehouseId, warehouseId }: Goods): boolean =>
        productId === line.productId && job.isSame(line, { ...line, warehouseTopId, midWarehouseId, warehouseId });
      return Boolean(refusal) || (goods.length > 0 && !goods.some(isThere));
    } catch (error) {
      // oxlint-disable-next-line local/unknown-is-not-none -- the server checks all goods again when they are submitted.
      return typeof error === 'string' && !isUnanswered(error);
    }
  }

  /**
   * Reads the document again: a submission or a colleague has changed what is left of it. No code waits for that, since whoever scans
   * box after box would see none of them for as long as the network takes.
   */
  readAgain = (): void => {
    this.readAt = documentsVersion();
    void this.last.then(() => this.readDocument()).catch(tellUnread);
  };

  private async readDocument(): Promise<void> {
    const { job, page, scanNo, readAt } = this;
    const { document } = this.work;
    const update = document && (await job.document?.readAgain?.(document, page, scanNo));
    const isLatest = (): boolean => readAt === this.readAt && document?.sn === this.work.document?.sn;
    // A code that is being counted changes the work as it was before.
    if (update) this.last = this.last.then(() => isLatest() && this.change(update(this.work))).catch(tellUnread);
  }
}

/** The document of the work, with further facts from the answer to its goods. */
const withFacts = <Doc extends WorkDocument>(document: Doc, found: Doc): Doc => ({
  ...found,
  ...Object.fromEntries(Object.entries(document).filter(([, fact]) => fact !== undefined)),
});

/** A number of our own, by which the server counts the scans of a job together. */
const newScanNo = (): string => `${Date.now()}${Math.floor(Math.random() * 1000)}`;

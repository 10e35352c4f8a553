import { call } from '@/api/endpoint';
import { momProduction } from '@/api/momProduction';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { tellUnread } from '@/core/overlay/unread';
import { isUnanswered } from '@/core/requests/requestClient';
import { unit } from '@/core/unit';
import { documentsChanged } from '@/documents/changes';
import type { Page } from '@/documents/operation';
import { lost, tell } from '@/documents/sendOnce';
import type { ProductQuality } from '@/vocabulary/manufacturing';
import { onePiece } from '../ProcedureReport';

/** How long the last report can be read. */
const shownFor = 3000;

/** Pieces that are reported beside a drawing, a press each. No press waits for the one before it. */
export class TapReports {
  /** What was reported last, for a while. */
  last?: ProductQuality;
  private timer?: ReturnType<typeof setTimeout>;
  private newest = 0;
  private hasReported = false;
  /** The row could not be read after the last piece. */
  private isUnread = false;
  private isOver = false;
  /** The pieces that were sent since the row was read, and whether the server has answered. */
  private sent = new Map<string, boolean>();
  /** All pieces have one number: it isn't used up. */
  private readonly isOneNumber: boolean;
  /** By what the row is read again, also once there was nothing to read. */
  private readonly place: { lineNodeId?: string; manufactureOrderId?: string };

  constructor(
    public row: LineProcedureRow | undefined,
    private readonly page: Page,
    private readonly onChange: () => void,
  ) {
    this.isOneNumber = row?.sortNo?.length === 1;
    this.place = { lineNodeId: row?.lineNodeId, manufactureOrderId: row?.lineManufactureOrderId };
  }

  /** The row on which something can be reported. Throws that there is none. */
  get current(): LineProcedureRow {
    if (unit.isEmptyObject(this.row)) throw '数据不存在,请刷新列表';
    return this.row!;
  }

  /** The piece that is next. The row still offers those that were sent meanwhile. */
  private next(): LineProcedureRow {
    const row = this.current;
    return this.isOneNumber ? row : { ...row, sortNo: row.sortNo?.filter((piece) => !this.sent.has(piece)) };
  }

  report = async (quality: ProductQuality): Promise<void> => {
    this.show(undefined);
    let piece = '';
    try {
      // A piece without an answer comes first once more, unless it was reported after all.
      await this.catchUp();
      const next = this.next();
      const body = onePiece(next, quality);
      piece = next.sortNo?.[0] ?? '';
      this.sent.set(piece, false);
      // The usual wait keeps the next press away.
      unit.Toast.show('正在加载中...');
      await this.page.read(call(momProduction.reportProcedure, body));
      unit.Toast.Toast.hide();
      this.show(quality);
    } catch (reason) {
      tell(isUnanswered(reason) ? lost : reason);
      if (!isUnanswered(reason)) {
        this.sent.delete(piece);
        // Pieces may have come since, or a colleague was faster: the next press must not be refused for that.
        return this.readAgain();
      }
    }
    this.sent.set(piece, true);
    this.hasReported = true;
    if (this.isOver) documentsChanged();
    await this.readAgain();
  };

  /** Whoever is asked to check what became of a piece looks at the quantities. */
  catchUp = async (): Promise<void> => {
    if (this.isUnread) await this.readAgain();
  };

  /** What is left to do by now. */
  readAgain = async (): Promise<void> => {
    if (this.isOver) return;
    const asked = ++this.newest;
    const answered = [...this.sent].filter(([, isAnswered]) => isAnswered);
    try {
      const row = await this.page.read(call(momProduction.queryLineProcedureDetailByOrder, this.place));
      if (asked !== this.newest) return;
      this.isUnread = false;
      this.row = row;
      // It knows of these.
      for (const [piece] of answered) this.sent.delete(piece);
      this.onChange();
    } catch (reason) {
      this.isUnread = true;
      tellUnread(reason);
    }
  };

  private show(quality?: ProductQuality): void {
    clearTimeout(this.timer);
    this.last = quality;
    if (quality) this.timer = setTimeout(() => this.show(), shownFor);
    this.onChange();
  }

  /** The drawing is closed. Only now the lists are seen again: each press would have had them read in vain. */
  stop = (): void => {
    this.isOver = true;
    clearTimeout(this.timer);
    if (this.hasReported) documentsChanged();
  };
}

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

/** How long the last report is shown, in milliseconds. */
const shownFor = 3000;

/** Reports pieces beside a drawing, one for each press. A press doesn't wait for the answer to the press before it. */
export class TapReports {
  /** The quality of the last reported piece. Undefined again after a short time. */
  last?: ProductQuality;
  private timer?: ReturnType<typeof setTimeout>;
  private newest = 0;
  private hasReported = false;
  /** The row could not be read after the last piece. */
  private isUnread = false;
  private isOver = false;
  /** The pieces that were sent since the row was read. The value tells whether the server has answered. */
  private sent = new Map<string, boolean>();
  /** Whether all pieces share one number. It can then be reported again and again. */
  private readonly isOneNumber: boolean;
  /** The parameters with which the row is read again, even if the last answer was empty. */
  private readonly place: { lineNodeId?: string; manufactureOrderId?: string };

  constructor(
    public row: LineProcedureRow | undefined,
    private readonly page: Page,
    private readonly onChange: () => void,
  ) {
    this.isOneNumber = row?.sortNo?.length === 1;
    this.place = { lineNodeId: row?.lineNodeId, manufactureOrderId: row?.lineManufactureOrderId };
  }

  /** The row whose pieces are reported. Throws if there is none. */
  get current(): LineProcedureRow {
    if (unit.isEmptyObject(this.row)) throw '数据不存在,请刷新列表';
    return this.row!;
  }

  /** The row without the pieces that were sent since it was read, so that the next piece comes first. */
  private next(): LineProcedureRow {
    const row = this.current;
    return this.isOneNumber ? row : { ...row, sortNo: row.sortNo?.filter((piece) => !this.sent.has(piece)) };
  }

  report = async (quality: ProductQuality): Promise<void> => {
    this.show(undefined);
    let piece = '';
    try {
      // A piece without an answer is reported again first, unless the server knows it already.
      await this.catchUp();
      const next = this.next();
      const body = onePiece(next, quality);
      piece = next.sortNo?.[0] ?? '';
      this.sent.set(piece, false);
      // This text is no real wait: a wait would block the next press.
      unit.Toast.show('正在加载中...');
      await this.page.read(call(momProduction.reportProcedure, body));
      unit.Toast.Toast.hide();
      this.show(quality);
    } catch (reason) {
      tell(isUnanswered(reason) ? lost : reason);
      if (!isUnanswered(reason)) {
        this.sent.delete(piece);
        // More pieces may wait now, or a colleague was faster. The next press must not be refused because of an outdated row.
        return this.readAgain();
      }
    }
    this.sent.set(piece, true);
    this.hasReported = true;
    if (this.isOver) documentsChanged();
    await this.readAgain();
  };

  /** Reads the quantities if they are outdated. A user who has to check whether a piece was reported looks at them. */
  catchUp = async (): Promise<void> => {
    if (this.isUnread) await this.readAgain();
  };

  /** Reads the row again, with the quantity that still waits. */
  readAgain = async (): Promise<void> => {
    if (this.isOver) return;
    const asked = ++this.newest;
    const answered = [...this.sent].filter(([, isAnswered]) => isAnswered);
    try {
      const row = await this.page.read(call(momProduction.queryLineProcedureDetailByOrder, this.place));
      if (asked !== this.newest) return;
      this.isUnread = false;
      this.row = row;
      // The new row takes these pieces into account.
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

  /** The drawing is closed. The lists are only read again now, as they can't be seen behind the drawing. */
  stop = (): void => {
    this.isOver = true;
    clearTimeout(this.timer);
    if (this.hasReported) documentsChanged();
  };
}

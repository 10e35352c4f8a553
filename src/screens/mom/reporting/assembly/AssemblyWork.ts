import { call, pagedAs } from '@/api/endpoint';
import { momScan } from '@/api/momScan';
import type { AssemblyLine } from '@/api/records/mom/assembly';
import type { LineProcedureRow } from '@/api/records/mom/lineProcedures';
import { ListLoader } from '@/components/list/ListLoader';
import { socket } from '@/core/socket';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { Page } from '@/documents/operation';
import { assemblyOf, withMessage } from './assemblyRules';

/** The components of one assembly, and how many of each are in it by now: others work on it, too. */
export class AssemblyWork {
  readonly lines: ListLoader<AssemblyLine>;
  private client = socket.momClientSocket();
  private isLive = false;
  private hasBeenLive = false;

  constructor(
    private row: LineProcedureRow,
    private page: Page,
    private onChange: () => void,
  ) {
    const { prodLineId = '', productId = '' } = row;
    this.lines = new ListLoader<AssemblyLine>(
      {
        load: pagedAs(momScan.getScanCodeAssemblyItem, (params) =>
          page.read(call(momScan.getScanCodeAssemblyItem, { ...assemblyOf(row), prodLineId, productId, ...params })),
        ),
        pageSize: 50,
        dropsRows: true,
        onError: tellUnread,
      },
      onChange,
    );
  }

  open = (): void => {
    void this.lines.search(this.page.listed?.searchParams ?? {});
    this.client.connect({}, this.follow, (error) => {
      this.isLive = false;
      unit.warn(error);
    });
  };

  close = (): void => {
    this.lines.stop();
    this.client.disconnect();
  };

  private follow = (): void => {
    // What was told while the network was away is lost.
    if (this.hasBeenLive) void this.lines.reload();
    this.isLive = this.hasBeenLive = true;
    this.client.subscribe(socket.scanCodeAssemblingProduce(this.row.procedureAttributeId ?? ''), ({ body }) => {
      this.lines.rows = withMessage(this.lines.rows, body);
      this.onChange();
    });
  };

  /** Something was put in or taken out. The platform tells, unless its live topic can't be reached. */
  changed = (): void => {
    if (!this.isLive) void this.lines.reload();
  };
}

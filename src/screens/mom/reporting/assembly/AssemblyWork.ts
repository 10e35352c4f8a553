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

/** The most milliseconds until the platform's live message about a change arrives. */
const toldWithin = 2000;

/** The components of one assembly, with the quantities that are in it now. Colleagues work on it, too. */
export class AssemblyWork {
  readonly lines: ListLoader<AssemblyLine>;
  private client = socket.momClientSocket();
  private isLive = false;
  private hasBeenLive = false;
  /** The number of live messages so far. */
  told = 0;
  private untold?: ReturnType<typeof setTimeout>;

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
    clearTimeout(this.untold);
    this.lines.stop();
    this.client.disconnect();
  };

  private follow = (): void => {
    // Messages that came while the network was away are lost.
    if (this.hasBeenLive) void this.lines.readAgain();
    this.isLive = this.hasBeenLive = true;
    this.client.subscribe(socket.scanCodeAssemblingProduce(this.row.procedureAttributeId ?? ''), ({ body }) => {
      this.told++;
      this.lines.rows = withMessage(this.lines.rows, body);
      this.onChange();
    });
  };

  /**
   * A component was put in or taken out after `told` live messages. The platform sends a message about that, too. The list is read again if
   * none arrives: a connection that the network has cut may look open for minutes.
   */
  changed = (told: number): void => {
    clearTimeout(this.untold);
    const readAgain = (): void => {
      if (this.told === told) void this.lines.readAgain();
    };
    this.untold = setTimeout(readAgain, this.isLive ? toldWithin : 0);
  };
}

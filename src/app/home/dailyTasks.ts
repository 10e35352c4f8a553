import { momCommon } from '@/api/momCommon';
import type { TaskCount } from '@/api/records/mom/home';
import { momMenu } from '@/core/menus/mom';
import type { MenuEntry } from '@/core/menus/menu';
import { tellUnread } from '@/core/overlay/unread';
import { rightsAsked } from '@/core/requests/rights';
import { socket } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { chooseBills } from './chooseBills';
import { homeBills, type NamedBill } from './homeBills';

export const tileLimit = 12;

/** These tasks fill up the home if the user has chosen too few. */
const defaultTasks = [
  '整线报产',
  '工序报产',
  '预防式保养',
  '点检',
  '离散工序检验',
  '产品换型',
  '呼叫处理',
  '现场呼叫',
  '产线次品返工',
  '工序次品返工',
  '工装更换',
  '交接班',
];

/** A kind of task on the home of manufacturing. */
export interface TaskTile {
  name: string;
  icon?: string;
  /** The route that the tile opens. Undefined if the menu no longer has it. */
  path?: string;
  /** The number of open tasks. Undefined until it is known. */
  values?: number;
}

const pages = unit.getFlatData(momMenu).filter(({ path }) => path);

/** The groups and pages of manufacturing that the account may open, in one list. */
export const grantedMenu = (): MenuEntry[] =>
  unit.getFlatData(user.getAuthMenuList(momMenu, appStore.getState().account.authorities, 'MENU'));

/** The user's chosen tasks in their order, filled up with default tasks. */
export function tilesOf(bills: NamedBill[]): TaskTile[] {
  const own = bills.map(({ name = '' }) => name);
  const names = own.length < tileLimit ? [...own, ...defaultTasks.filter((name) => !own.includes(name))] : own;
  return names.slice(0, tileLimit).map((name) => {
    const { icon, path } = pages.find((page) => page.name === name) ?? {};
    return { name, icon, path };
  });
}

/** Adds a change to the count of its tile. Changes of other tasks, or to a count below 0, are ignored. */
export function withChange(tiles: TaskTile[], { name, values }: TaskCount): TaskTile[] {
  return tiles.map((tile) => {
    const count = (tile.values ?? NaN) + Number(values);
    return tile.name === name && count >= 0 ? { ...tile, values: count } : tile;
  });
}

/** Adds the counts to their tiles. `otherwise` is the count of tiles that `counts` doesn't name. */
const withCounts = (tiles: TaskTile[], counts: TaskCount[], otherwise?: number): TaskTile[] =>
  tiles.map((tile) => {
    const { values = otherwise } = counts.find(({ name }) => name === tile.name) ?? {};
    return { ...tile, values: values === undefined ? undefined : Number(values) };
  });

/** The change in a live message. Undefined if the message can't be read. */
function readChange(body: unknown): TaskCount | undefined {
  try {
    return (JSON.parse(String(body)) as { data?: TaskCount } | null)?.data;
  } catch {
    return undefined;
  }
}

/** Today's tasks on the home: one tile for each kind, with live counts. */
export class DailyTasks {
  /** Empty until the tasks are first read. */
  tiles: TaskTile[] = [];
  /** There are no tiles because the tasks could not be read. */
  isFailed = false;
  private reads = 0;

  constructor(private onChange: () => void) {}

  /** Reads the tasks. A late answer never replaces a newer one. */
  read = async (): Promise<void> => {
    const read = (this.reads += 1);
    const show = (tiles: TaskTile[]): void => {
      if (read !== this.reads) return;
      this.isFailed = !tiles.length;
      this.show(tiles);
    };
    try {
      await rightsAsked();
      const granted = grantedMenu();
      const add = (bills: NamedBill[]) => homeBills.add(bills, granted);
      const bills = await chooseBills({ load: homeBills.load, add, firstCount: 0 }, granted);
      if (!bills) return show(this.tiles);
      const tiles = tilesOf(bills);
      // The tiles can be used before their counts are known.
      show(withCounts(tiles, this.tiles));
      const asked = momCommon.selectMyTaskNew({ task: tiles.map(({ name }) => name) });
      show(
        await asked.then(
          (counts) => withCounts(tiles, counts ?? [], 0),
          () => tiles,
        ),
      );
    } catch (message) {
      show(this.tiles);
      tellUnread(message);
    }
  };

  /** Receives live counts until the returned function is called. */
  listen(): () => void {
    const client = socket.momClientSocket();
    let wasConnected = false;
    const subscribe = (): void => {
      const topic = socket.momSocketDailyTask(appStore.getState());
      client.subscribe(topic, ({ body }) => this.show(withChange(this.tiles, readChange(body) ?? {})));
      // Changes during a lost connection were not reported, so all counts are read again.
      if (wasConnected) void this.read();
      wasConnected = true;
    };
    client.connect({}, subscribe, (error) => unit.warn('connect err', error));
    return () => client.disconnect();
  }

  private show(tiles: TaskTile[]): void {
    this.tiles = tiles;
    this.onChange();
  }
}

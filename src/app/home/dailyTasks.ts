import { momCommon } from '@/api/momCommon';
import type { TaskCount } from '@/api/records/mom/home';
import { momMenu } from '@/core/menus/mom';
import type { MenuEntry } from '@/core/menus/menu';
import { rightsAsked } from '@/core/requests/rights';
import { socket } from '@/core/socket';
import { appStore } from '@/core/store/appStore';
import { unit } from '@/core/unit';
import { user } from '@/core/user';
import { chooseBills } from './chooseBills';
import { homeBills, type NamedBill } from './homeBills';

export const tileLimit = 12;

/** What the home shows of those who have chosen fewer tasks of their own. */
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
  /** The route that it opens; the menu may lack it by now. */
  path?: string;
  /** How many are open; absent while nobody knows. */
  values?: number;
}

const pages = unit.getFlatData(momMenu).filter(({ path }) => path);

/** What the account may open of manufacturing, as one list: groups with their pages behind them. */
export const grantedMenu = (): MenuEntry[] =>
  unit.getFlatData(user.getAuthMenuList(momMenu, appStore.getState().account.authorities, 'MENU'));

/** The user's own tasks in their order, then as many of the usual ones as there is room for. */
export function tilesOf(bills: NamedBill[]): TaskTile[] {
  const own = bills.map(({ name = '' }) => name);
  const names = own.length < tileLimit ? [...own, ...defaultTasks.filter((name) => !own.includes(name))] : own;
  return names.slice(0, tileLimit).map((name) => {
    const { icon, path } = pages.find((page) => page.name === name) ?? {};
    return { name, icon, path };
  });
}

/** The tiles once more or fewer tasks of a kind are open. What is told of others, or can't be right, changes nothing. */
export function withChange(tiles: TaskTile[], { name, values }: TaskCount): TaskTile[] {
  return tiles.map((tile) => {
    const count = (tile.values ?? NaN) + Number(values);
    return tile.name === name && count >= 0 ? { ...tile, values: count } : tile;
  });
}

/** `otherwise`: how many there are of those that aren't named. */
const withCounts = (tiles: TaskTile[], counts: TaskCount[], otherwise?: number): TaskTile[] =>
  tiles.map((tile) => {
    const { values = otherwise } = counts.find(({ name }) => name === tile.name) ?? {};
    return { ...tile, values: values === undefined ? undefined : Number(values) };
  });

/** What a live message tells, where it can be read. */
function readChange(body: unknown): TaskCount | undefined {
  try {
    return (JSON.parse(String(body)) as { data?: TaskCount } | null)?.data;
  } catch {
    return undefined;
  }
}

/** The tasks of today, by kinds, as the home shows them: counted when they are read, and live from then on. */
export class DailyTasks {
  /** None before the first are read. */
  tiles: TaskTile[] = [];
  /** There are none because they could not be read. */
  isFailed = false;
  private reads = 0;

  constructor(private onChange: () => void) {}

  /** An earlier reading never takes the place of a later one. */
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
      unit.Toast.show(message);
    }
  };

  /** Follows the counts until the returned function is called. */
  listen(): () => void {
    const client = socket.momClientSocket();
    let wasConnected = false;
    const subscribe = (): void => {
      const topic = socket.momSocketDailyTask(appStore.getState());
      client.subscribe(topic, ({ body }) => this.show(withChange(this.tiles, readChange(body) ?? {})));
      // What has changed while the connection was lost, nobody has told.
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

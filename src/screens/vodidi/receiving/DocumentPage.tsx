import type { Params } from '@/api/endpoint';
import { ListPage } from '@/components/list/ListPage';
import { waitFor } from '@/components/overlay/waitFor';
import { baseState, type BaseState } from '@/components/page/BasePage';
import type { RouteParams, TabPageProps } from '@/components/page/pageProps';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';

interface State<Document> {
  /** The document of a detail; nothing before it has been loaded. */
  item?: Document;
  refreshing: boolean;
}

/** Counts the changes that were made on any tab, by which the others know that they are out of date. */
let changes = 0;

/**
 * A tab of a list of documents (`type` "list"), or the details of one. Operations move documents on: each is one request,
 * after which the list is read again, or the detail returns to its list.
 */
export abstract class DocumentPage<Document extends object> extends ListPage<Document, object, State<Document>> {
  type: 'list' | 'detail' = this.isTab ? 'list' : 'detail';
  override state: State<Document> & BaseState = { ...baseState, refreshing: false };
  /** A change is being sent. */
  loading = false;
  private seenChanges = 0;

  /** Reads the document that the route names. */
  protected abstract fetch(route: RouteParams): Promise<unknown>;

  override componentDidUpdate({ isActive }: TabPageProps): void {
    if (this.type === 'list' && this.props.isActive && !isActive && this.seenChanges !== changes) void this.getList();
  }

  override getList(again = true): Promise<void> {
    if (this.type === 'detail') return this.getData();
    if (again) this.seenChanges = changes;
    return super.getList(again);
  }

  getData = async (): Promise<void> => {
    try {
      this.setState({ item: ((await this.fetch(this.routeParams)) ?? {}) as Document });
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState({ refreshing: false });
  };

  protected refreshData = (): void => this.setState({ refreshing: true }, () => void this.getData());

  /** Sends a change. A second press while it is under way is ignored. True once the server has accepted it. */
  protected async operate(
    send: (body: any) => Promise<unknown>,
    body: Params,
    permission: PermissionRecord,
    after = this.getListFun,
  ): Promise<boolean> {
    if (this.loading) return false;
    this.loading = true;
    const isDone = await waitFor('正在提交中...', () => send(withRel(body, permission)));
    this.loading = false;
    if (isDone) after();
    return isDone;
  }

  private tellDone(): void {
    changes += 1;
    unit.Toast.show('操作成功');
  }

  /** What follows a change that leaves the document where it is. */
  protected readAgain = (): void => {
    this.tellDone();
    void this.getList();
  };

  /** What follows a change that moves it on. */
  override getListFun = (): void => {
    if (this.type === 'list') {
      this.readAgain();
      return;
    }
    this.tellDone();
    this.detailGoback();
  };
}

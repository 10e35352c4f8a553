import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ButtonProps } from '@/components/base/Button';
import type { ProductLine } from '@/components/card/KtProductItem';
import { ListPage } from '@/components/list/ListPage';
import type { PageAnswer } from '@/components/list/readPage';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { baseState, type BaseState } from '@/components/page/BasePage';
import type { TabPageProps } from '@/components/page/pageProps';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { accountHelpers } from '@/frame/core/accountHelpers';
import { unit } from '@/frame/core/unit';
import type { FormValues } from '@/components/form/formField';
import { StockInCard } from './StockInCard';
import { closingBody, deletionBody, detailQuery } from './stockInCalls';
import { StockInDetail } from './StockInDetail';
import { itemsOf, type StockInItem, type StockInPlan } from './stockInRecords';
import { findTab, type StockInSource, type StockInTab } from './stockInTabs';

interface State {
  /** The list counts what came today; after a search, what was found. */
  showToday: boolean;
  /** Today's count. */
  showNum: number;
  /** The record of a detail. */
  item?: StockInPlan;
  refreshing: boolean;
}

/** Counts the changes that were made on any tab, by which the others know that they are out of date. */
let changes = 0;

/**
 * The base of all stock-in screens: one tab of a list (`type` "list"), or the details of one record. `source` holds what
 * they show; a subclass adds the operations and dialogs of its source.
 */
export abstract class StockInPage extends ListPage<StockInPlan, object, State> {
  abstract source: StockInSource;
  type: 'list' | 'detail' = this.isTab ? 'list' : 'detail';
  override state: BaseState & State = { ...baseState, showToday: true, showNum: 0, refreshing: false };
  /** The record that is being operated on. */
  rowItem: StockInPlan = {};
  /** A change is being sent. */
  loading = false;
  private seenChanges = 0;

  override list = this.createList({
    load: async (params) => (await this.tab.list(params)) as PageAnswer<StockInPlan>,
    params: () => ({ ...this.tab.filter }),
    enrich: async (rows) => (this.tab.withUsers ? accountHelpers.account.getUserInfoList(rows).catch(this.showFailure(rows)) : rows),
  });

  get tab(): StockInTab {
    return findTab(this.source, this.getTabState()) ?? this.source.tabs[0]!;
  }

  private showFailure =
    <Instead,>(instead: Instead) =>
    (message: unknown): Instead => {
      unit.Toast.show(message);
      return instead;
    };

  // Loading

  override componentDidMount(): void {
    const { search, searchNames = {} } = this.source;
    if (this.type === 'list' && search) this.searchList = search(this.tab, this.perSearchRel);
    this.searchNames = searchNames;
    // Draws the fields that only now are known.
    this.forceUpdate();
    super.componentDidMount();
  }

  /** An operation on one tab moves a record to another. */
  override componentDidUpdate({ isActive }: TabPageProps): void {
    if (this.type === 'list' && this.props.isActive && !isActive && this.seenChanges !== changes) void this.getList();
  }

  override getList(again = true): Promise<void> {
    if (this.type === 'detail') return this.getData();
    if (again) {
      this.seenChanges = changes;
      void this.getStockNumber();
    }
    return super.getList(again);
  }

  /** Today's count of the tab. */
  getStockNumber = async (): Promise<void> => {
    try {
      this.setState({ showNum: Number(await this.tab.countToday()) || 0 });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  override getSearch(values: FormValues): void {
    this.setState({ showToday: false });
    super.getSearch(values);
  }

  override onRefresh = (): void => {
    this.setState({ showToday: true });
    this.searchDialogRef?.clearSearch();
    void this.getStockNumber();
    void this.list.refresh();
  };

  override _onUpdate = (): void => {
    if (!this.routeParams.refresh) return;
    this.setState({ showToday: true });
    void this.getList();
  };

  override headerTotal(total: number): string {
    const { showToday, showNum } = this.state;
    return this.tab.headerTotal(showToday ? showNum : total, showToday);
  }

  /** The record of a detail. */
  getData = async (): Promise<void> => {
    try {
      const query = withRel(detailQuery(this.tab, this.routeParams), this.perSearchRel);
      this.setState({ item: ((await this.tab.detail(query)) ?? {}) as StockInPlan });
    } catch (message) {
      unit.Toast.show(message);
    }
    this.setState({ refreshing: false });
  };

  // Operations

  /** What the buttons of the tabs do, by their titles. */
  protected operations(): Record<string, ((plan: StockInPlan) => void) | undefined> {
    return { 结案: this.confirmClosing, 删除: this.delete };
  }

  getBtnList = (plan: StockInPlan): ButtonProps[] => {
    const operations = this.operations();
    return this.tab.buttons.map((title) => ({
      title,
      onPress: () => {
        this.rowItem = plan;
        operations[title]?.(plan);
      },
    }));
  };

  /** The lines that an operation is about: in a list all of the record's, on a detail the ticked ones. */
  protected chosenItems(plan: StockInPlan): StockInItem[] {
    return this.type === 'list' ? itemsOf(plan) : itemsOf(plan).filter(({ check }) => check);
  }

  /** Sends a change. A second press while it is under way is ignored. True once the server has accepted it. */
  protected async operate(send: (body: any) => Promise<unknown>, body: Params, permission: PermissionRecord): Promise<boolean> {
    if (this.loading) return false;
    this.loading = true;
    const isDone = await waitFor('正在提交中...', () => send(withRel(body, permission)));
    this.loading = false;
    if (isDone) this.getListFun();
    return isDone;
  }

  /** What follows a change: a list reloads, a detail returns to its list. */
  override getListFun = (): void => {
    changes += 1;
    unit.Toast.show('操作成功');
    if (this.type === 'list') void this.getList();
    else this.detailGoback();
  };

  protected confirmClosing = (plan: StockInPlan): void =>
    ktOperateBtn.confirm('您确认已完成结案了吗?', [{ text: '取消' }, { text: '确认', onPress: () => void this.endCasePlan(plan) }]);

  protected endCasePlan(plan: StockInPlan): Promise<boolean> {
    return this.operate(vodidiStorage.warehousingPlanClosing, closingBody(this.source.inboundCategory, plan), this.perSwitchRel);
  }

  protected delete = (plan: StockInPlan): void =>
    ktOperateBtn.delete(() => void this.operate(vodidiStorage.warehousingPlanDelete, deletionBody(plan), this.perDelRel));

  // Drawing

  private open = (plan: StockInPlan): void => {
    const { authorityId, pointList } = this.routeParams;
    const { route } = this.source;
    this.props.navigation.navigate(`${route}Detail`, { ...plan, authorityId, pointList, tabValue: this.tab.value, path: route });
  };

  private check = (checks: boolean[]): void =>
    this.setState(({ item = {} }) => ({
      item: { ...item, items: itemsOf(item).map((line, index) => ({ ...line, check: checks[index] })) },
    }));

  /** Takes the place of a line's quantity. */
  renderItemRight?: (line: ProductLine, index: number) => React.ReactNode;

  override renderItem({ item }: { item: StockInPlan }): React.ReactElement {
    const { source, tab, getBtnList, renderItemRight, open } = this;
    return <StockInCard plan={item} source={source} tab={tab} buttonsOf={getBtnList} renderRight={renderItemRight} onOpen={open} />;
  }

  /** What a detail shows between its head and its goods. */
  renderEntrance(_plan: StockInPlan): React.ReactNode {
    return null;
  }

  /** The dialogs of the source's operations. */
  renderDialogs(): React.ReactNode {
    return null;
  }

  override renderContent(): React.ReactNode {
    const { item, refreshing } = this.state;
    return (
      <>
        {this.type === 'list' ? (
          super.renderContent()
        ) : (
          <StockInDetail
            plan={item}
            source={this.source}
            tab={this.tab}
            buttons={item ? this.getBtnList(item) : []}
            refreshing={refreshing}
            renderRight={this.renderItemRight}
            onCheck={this.check}
            onRefresh={() => this.setState({ refreshing: true }, () => void this.getData())}
            onBack={() => this.props.navigation.goBack()}
          >
            {item && this.renderEntrance(item)}
          </StockInDetail>
        )}
        {this.renderDialogs()}
      </>
    );
  }
}

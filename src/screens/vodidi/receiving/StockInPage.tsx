import React from 'react';
import type { Params } from '@/api/endpoint';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { ButtonProps } from '@/components/base/Button';
import type { ProductLine } from '@/components/card/KtProductItem';
import type { FormValues } from '@/components/form/formField';
import type { PageAnswer } from '@/components/list/readPage';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import type { RouteParams } from '@/components/page/pageProps';
import { type PermissionRecord, ungranted, withRel } from '@/components/page/permissions';
import { accountHelpers } from '@/api/accountHelpers';
import { unit } from '@/core/unit';
import { dispatchedTo, type Job } from './dispatch/roles';
import { DocumentPage } from './DocumentPage';
import { entranceRows } from './entranceRows';
import type { DispatchRecord } from './kit/dispatchApi';
import { DispatchInfo } from './kit/DispatchInfo';
import { DispatchModal } from './kit/DispatchModal';
import type { PlacingSource } from './placing/GoodsPlacing';
import { StockInCard } from './StockInCard';
import { closingBody, deletionBody, detailQuery } from './stockInCalls';
import { StockInDetail } from './StockInDetail';
import { StockInDialog } from './StockInDialog';
import { itemsOf, type StockInItem, type StockInPlan } from './stockInRecords';
import { findTab, type StockInSource, type StockInTab } from './stockInTabs';

/**
 * The base of all stock-in screens. `source` holds what a kind of goods shows under its tabs; a subclass adds the operations
 * and dialogs of that kind.
 */
export abstract class StockInPage extends DocumentPage<StockInPlan> {
  abstract source: StockInSource;
  /** How its goods are put away. */
  abstract placing: PlacingSource;
  /** The dialog of "入库"; a source with further rows extends it. */
  protected ReceivingDialog: typeof StockInDialog = StockInDialog;
  stockInRef: StockInDialog | null = null;
  private dispatchRef: DispatchModal<StockInPlan> | null = null;
  /** The list counts what came today; after a search, what was found. */
  showToday = true;
  /** Today's count. */
  showNum = 0;

  override list = this.createList({
    load: async (params) => (await this.tab.list(params)) as PageAnswer<StockInPlan>,
    params: () => ({ ...this.tab.filter }),
    enrich: async (rows) => (this.tab.withUsers ? this.addUsers(rows) : rows),
  });

  get tab(): StockInTab {
    return findTab(this.source, this.getTabState()) ?? this.source.tabs[0]!;
  }

  // Loading

  override componentDidMount(): void {
    const { search, searchNames = {} } = this.source;
    if (this.type === 'list' && search) this.searchList = search(this.tab, this.perSearchRel);
    this.searchNames = searchNames;
    super.componentDidMount();
  }

  private async addUsers(rows: StockInPlan[]): Promise<StockInPlan[]> {
    return accountHelpers.account.getUserInfoList(rows).catch((message: unknown) => {
      unit.Toast.show(message);
      return rows;
    });
  }

  /** What names the record of a detail. */
  protected queryOf(route: RouteParams): Params {
    return detailQuery(this.tab, route);
  }

  protected override fetch(route: RouteParams): Promise<unknown> {
    return this.tab.detail(withRel(this.queryOf(route), this.perSearchRel));
  }

  override getList(again = true): Promise<void> {
    if (again && this.type === 'list') void this.getStockNumber();
    return super.getList(again);
  }

  /** Today's count of the tab. */
  getStockNumber = async (): Promise<void> => {
    try {
      this.showNum = Number(await this.tab.countToday()) || 0;
      this.forceUpdate();
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  override headerTotal(total: number): string {
    return this.tab.headerTotal(this.showToday ? this.showNum : total, this.showToday);
  }

  override getSearch(values: FormValues): void {
    this.showToday = false;
    super.getSearch(values);
  }

  override onRefresh = (): void => {
    this.showToday = true;
    this.searchDialogRef?.clearSearch();
    void this.getStockNumber();
    void this.list.refresh();
  };

  override _onUpdate = (): void => {
    if (!this.routeParams.refresh) return;
    this.showToday = true;
    void this.getList();
  };

  // Operations

  /** What the buttons of the tabs do, by their titles. */
  protected operations(): Record<string, ((plan: StockInPlan) => void) | undefined> {
    return {
      入库: (plan) => this.showStockIn(plan),
      结案: (plan) => this.confirmClosing(plan),
      派工: (plan) => void this.showDispatch(plan),
      删除: this.delete,
    };
  }

  /** Some plans lack what an operation of their tab needs. */
  protected allows(_title: string, _plan: StockInPlan): boolean {
    return true;
  }

  getBtnList = (plan: StockInPlan): ButtonProps[] => {
    const operations = this.operations();
    return this.tab.buttons.map((title) => ({
      title,
      disabled: !this.allows(title, plan),
      onPress: () => operations[title]?.(plan),
    }));
  };

  /** The lines that an operation is about: in a list all of the plan's, on a detail the ticked ones. */
  protected chosenItems(plan: StockInPlan): StockInItem[] {
    return this.type === 'list' ? itemsOf(plan) : itemsOf(plan).filter(({ check }) => check);
  }

  protected showStockIn(plan: StockInPlan): void {
    const chosen = this.chosenItems(plan);
    if (chosen.length) void this.openStockIn(plan, chosen);
    else unit.Toast.show('请选择');
  }

  /** A source that must know more before it receives asks for it here. */
  protected openStockIn(plan: StockInPlan, items: StockInItem[]): void | Promise<void> {
    this.stockInRef?.show(plan, items);
  }

  private addStockIn = async (body: Params): Promise<void> => {
    if (await this.operate(vodidiStorage.stockInput, body, this.perAddRel)) this.stockInRef?.close();
  };

  /** Who works on a plan is read with the permission to change it. */
  private get dispatchRel(): PermissionRecord {
    return { check: this.perSearchRel.check && this.perEditRel.check, rel: this.perEditRel.rel };
  }

  private async showDispatch(plan: StockInPlan): Promise<void> {
    let sent: DispatchRecord[] = [];
    await waitFor('正在加载中...', async () => void (sent = await dispatchedTo(plan.storageInputPlanId, this.dispatchRel)));
    this.dispatchRef?.showModal(plan, sent);
  }

  /** Somebody sent to a plan, as the request names them. */
  protected toJob({ dispatchType, staffName, staffId }: Job): Params {
    return { storageDispatchId: '', dispatchType, staffName, staffId };
  }

  private sendJob = async ({ storageInputPlanId }: StockInPlan, jobs: Job[]): Promise<void> => {
    const items = jobs.map((job) => this.toJob(job));
    if (await this.operate(vodidiStorage.sendJob, { storageInputPlanId, items }, ungranted)) this.dispatchRef?.closeModal();
  };

  protected confirmClosing(plan: StockInPlan): void {
    ktOperateBtn.confirm('您确认已完成结案了吗?', [{ text: '取消' }, { text: '确认', onPress: () => void this.endCasePlan(plan) }]);
  }

  protected endCasePlan(plan: StockInPlan): Promise<boolean> {
    return this.operate(vodidiStorage.warehousingPlanClosing, closingBody(this.source.inboundCategory, plan), this.perSwitchRel);
  }

  protected delete = (plan: StockInPlan): void =>
    ktOperateBtn.delete(() => void this.operate(vodidiStorage.warehousingPlanDelete, deletionBody(plan), this.perDelRel));

  // Drawing

  private open = (plan: StockInPlan): void => this.openDetail(plan, this.tab.value);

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

  /** The dialogs of the operations. */
  renderDialogs(): React.ReactNode {
    const { ReceivingDialog } = this;
    return (
      <>
        <ReceivingDialog
          ref={(dialog) => void (this.stockInRef = dialog)}
          placing={this.placing}
          inboundCategory={this.source.inboundCategory}
          rel={this.perSearchRel}
          dispatchRel={this.dispatchRel}
          onSubmit={(body) => void this.addStockIn(body)}
        />
        <DispatchModal
          ref={(dialog: DispatchModal<StockInPlan> | null) => void (this.dispatchRef = dialog)}
          rel={this.perSearchRel}
          onOk={(jobs, plan: StockInPlan) => void this.sendJob(plan, jobs)}
        />
      </>
    );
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
            onRefresh={this.refreshData}
            onBack={() => this.props.navigation.goBack()}
          >
            {item && this.source.showsEntrance && (
              <DispatchInfo title="仓库与人员" list={entranceRows(item, this.tab.value === 'INVALID')} />
            )}
          </StockInDetail>
        )}
        {this.renderDialogs()}
      </>
    );
  }
}

import React from 'react';
import type { Params } from '@/api/endpoint';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { dispatchedTo, type Helper, positionNames, type Role, roleNames, toWorkers } from './dispatch/roles';
import { StaffRows } from './dispatch/StaffRow';
import { getDispatchItem } from './kit/getDispatchItem';
import { GoodsPlacing, type PlacingSource } from './placing/GoodsPlacing';
import { stockInBody, type Worker } from './stockInCalls';
import type { StockInItem, StockInPlan } from './stockInRecords';

export interface StockInDialogProps {
  placing: PlacingSource;
  inboundCategory: string;
  rel: PermissionRecord;
  /** The permission to read who works on a plan, where it is another. */
  dispatchRel?: PermissionRecord;
  /** Gets the request's body. */
  onSubmit: (body: Params) => void;
}

interface State {
  plan: StockInPlan;
  items: StockInItem[];
  helpers: Record<Role, Helper[]>;
}

/** "入库": who moves the goods, and where they go. Subclasses add rows, or put other goods in the place of these. */
export class StockInDialog extends React.Component<StockInDialogProps, State> {
  override state: State = { plan: {}, items: [], helpers: { FORKLIFT: [], LOADER: [] } };
  protected title = '入库';
  protected dialog: KtDialog | null = null;
  protected goods: { getItems: () => Params[] } | null = null;
  /** The company's names of the positions. */
  private positionMap?: Record<string, string>;

  /** Opens with those who were sent to the plan already. */
  show = (plan: StockInPlan, items: StockInItem[]): void => void this.open(plan, items);

  private async open(plan: StockInPlan, items: StockInItem[]): Promise<void> {
    const { rel, dispatchRel = rel } = this.props;
    const helpers: State['helpers'] = { FORKLIFT: [], LOADER: [] };
    await waitFor('正在加载中...', async () => {
      for (const record of await dispatchedTo(plan.storageInputPlanId, dispatchRel)) {
        helpers[record.dispatchType === 'FORKLIFT' ? 'FORKLIFT' : 'LOADER'].push(getDispatchItem(record));
      }
      this.positionMap ??= await positionNames(rel);
    });
    this.setState({ plan, items, helpers }, () => this.dialog?.show());
  }

  close = (): void => this.dialog?.close();

  /** The request. */
  protected bodyOf(workers: Worker[], items: Params[]): Params {
    return stockInBody(this.props.inboundCategory, this.state.plan, workers, items);
  }

  protected submit = (): void => {
    const { helpers } = this.state;
    const items = this.goods?.getItems() ?? [];
    const workers = roleNames.flatMap((role) => toWorkers(role, helpers[role]));
    if (items.length) this.props.onSubmit(this.bodyOf(workers, items));
    else unit.Toast.show('请添加数据');
  };

  /** The rows above the goods. */
  protected renderRows(): React.ReactNode {
    const { helpers } = this.state;
    return (
      <StaffRows
        names={this.positionMap}
        rel={this.props.rel}
        helpers={helpers}
        onChange={(changed) => this.setState({ helpers: changed })}
      />
    );
  }

  protected renderGoods(): React.ReactNode {
    const { placing, rel } = this.props;
    const { plan, items } = this.state;
    return (
      <GoodsPlacing ref={(goods) => void (this.goods = goods)} source={placing} plan={plan} items={items} rel={rel} title="货品信息">
        {this.renderRows()}
      </GoodsPlacing>
    );
  }

  override render(): React.ReactNode {
    return (
      <KtDialog ref={(dialog) => void (this.dialog = dialog)} title={this.title} onSubmit={this.submit}>
        {this.renderGoods()}
      </KtDialog>
    );
  }
}

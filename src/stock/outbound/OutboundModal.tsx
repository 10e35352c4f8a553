import React from 'react';
import type { StockPlace } from '@/api/records/receiving/stock';
import type { MovedLine, StockMove } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen, FormField } from '@/components/form/formField';
import type { Choice, ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type Asked, askFor, dialog } from '@/documents/ask';
import { ReadLeft, withLeft } from '@/documents/changes';
import { type FullText, positionNames, type PositionNames, type Role, roleNames, toWorker } from '../dispatch/roles';
import { StaffRows } from '../dispatch/StaffRow';
import { askForOther } from '../otherWarehouse';
import { allThatMayLeave } from './alternatives';
import { ChoiceRow } from './ChoiceRow';
import { getDispatchItem, type StaffEntry } from '../dispatch/getDispatchItem';
import { OutboundProductModal, type ProductModalProps } from './OutboundProductModal';
import { stockRelation } from './stockLookups';
import { type OutItem, type OutPlan, settingsOf, type StockLine, type StockOutSettings } from './stockOut';

export interface OutboundModalProps extends StockOutSettings, Asked<StockMove> {
  title: string;
  plan: OutPlan;
  /** The one that the plan's goods have to leave, if any. */
  warehouse?: Choice;
  /** The plan's goods as they are now. */
  readGoods?: () => Promise<OutItem[]>;
}

interface State {
  /** The plan's goods, with what was entered for them. */
  goods: OutItem[];
  staff: Record<Role, StaffEntry[]>;
  /** The warehouses to choose from, and the chosen one. The dialog opens once they are there. */
  offered?: Choice[];
  warehouse?: Chosen<StockPlace>;
  /** The company's names of the positions. */
  positionMap?: PositionNames;
}

/** What a line says of which nothing is left to issue, or to come back. */
const nothingToMove = (): OutItem => ({ remainingStockOutCount: 0, outPlanCount: 0, convertOutPlanCount: 0 });

const firstPage = { current: 1, size: 20 };

/** "出库": turns a plan into what leaves the warehouse, and says who moves it. */
export class OutboundModal extends React.Component<OutboundModalProps, State> {
  override state: State = { goods: this.goodsOf(this.props.plan), staff: this.sentStaff(), warehouse: this.props.warehouse };
  private form: KtDialogPageList | null = null;
  protected emptyMessage = '请先添加要出库的商品信息';
  protected fullText?: FullText;
  /** The dialog of the goods. */
  protected ProductModal: React.ComponentType<ProductModalProps> = OutboundProductModal;

  /** The goods of the plan that the dialog is about. */
  protected goodsOf({ storageOutPlanItemList }: OutPlan): OutItem[] {
    return storageOutPlanItemList ?? [];
  }

  /** The warehouses to choose from. */
  protected loadWarehouses: ChoiceLoader = choices(vodidiStorage.getStockAll, 'warehouseName', 'warehouseId', () => {
    const { rel, planType, batchParams, plan } = this.props;
    const query = { isTop: true, isRelation: false, planType, sourceType: plan.sourceType };
    const stockByRelationList = this.state.goods.flatMap(allThatMayLeave).map((item) => stockRelation(item, batchParams));
    return withRel({ ...query, stockByRelationList }, rel);
  });

  /** The rows above the staff. */
  protected editListOne: FormField[] = [
    { ...select('仓库名称', 'warehouse', 'warehouseName', (params) => this.loadWarehouses(params)), required: true },
  ];

  /** Those who were sent to the plan already. */
  private sentStaff(): State['staff'] {
    const { sendStaffList, storageOutPlanId: stockOutPlanId } = this.props.plan;
    const sent = (sendStaffList ?? []).map((record) => getDispatchItem(record, { stockOutPlanId }));
    const staffOf = (role: Role): StaffEntry[] => sent.filter(({ dispatchType }) => dispatchType === role);
    return { FORKLIFT: staffOf('FORKLIFT'), LOADER: staffOf('LOADER') };
  }

  private given = this.entered;

  /** Who moves the goods, and from where they leave. */
  protected get entered(): unknown[] {
    const { goods, staff } = this.state;
    return [staff, goods.flatMap(({ selected = [] }) => selected)];
  }

  private holds = (): boolean => !unit.isEqual(this.entered, this.given);

  override componentDidMount(): void {
    void this.open();
  }

  private async open(): Promise<void> {
    void positionNames(this.props.rel).then((positionMap) => this.setState({ positionMap }));
    let { warehouse } = this.state;
    let offered: Choice[] = [];
    await waitFor('正在加载中...', async () => {
      offered = readPage<Choice>(await this.loadWarehouses(firstPage)).rows;
      // The plan names its warehouse alone: the rest, such as the keeper, is known from the choices.
      const given = offered.find(({ value }) => String(value) === String(warehouse?.value));
      warehouse = offered.length === 1 && !warehouse ? offered[0] : (given ?? warehouse);
    });
    this.setState({ warehouse, offered });
  }

  private dialogChange = ({ item: { warehouse } }: FormChange): void => {
    const { forget } = this;
    const change = (): void => {
      this.setState({ warehouse });
      forget?.();
    };
    if (forget) askForOther(this.form, { warehouse: this.state.warehouse }, { warehouse }, change);
    else change();
  };

  /** Drops the lines that were entered for one warehouse. Usually goods may leave several, and the lines stay. */
  protected get forget(): (() => void) | undefined {
    return undefined;
  }

  /** Shows how much of the goods colleagues have left. The lines that were entered stay. */
  private update = (now: OutItem[]): void =>
    this.setState(({ goods }) => ({ goods: withLeft(goods, now, nothingToMove, 'storageOutPlanItemId', 'storageOutItemId') }));

  protected forgetLines(): void {
    this.setState(({ goods }) => ({ goods: goods.map((item) => ({ ...item, selected: undefined })) }));
  }

  /** What the row of the goods says before they are entered, and after. */
  protected goodsStates: [toDo: string, done: string] = ['去添加', '已添加'];

  /** The row of the goods, and their dialog. */
  protected get goodsTitle(): string {
    return '商品信息';
  }

  /** The goods of which the chosen warehouse has some, or an alternative, and those with lines for another warehouse. */
  protected goodsIn({ sourceProductIdList }: StockPlace): OutItem[] {
    const held = (sourceProductIdList ?? []).map(String);
    const isHeld = ({ sourceProductId }: OutItem): boolean => held.includes(String(sourceProductId));
    return this.state.goods.filter((item) => !held.length || item.selected?.length || allThatMayLeave(item).some(isHeld));
  }

  private showList = (): void => {
    const { goods, offered: topWarehouses, warehouse = {} } = this.state;
    const list = this.goodsIn(warehouse);
    const plan = { ...this.props.plan, _warehouse: warehouse };
    const about = { ...settingsOf({ ...this.props, topWarehouses }), rowItem: plan, list };
    void askFor(dialog(this.ProductModal, about), (entered) =>
      this.setState({ goods: goods.map((item) => entered[list.indexOf(item)] ?? item) }),
    );
  };

  /** A line as the server takes it. */
  protected toSent({ stockId, quantity, storageOutPlanItemId = '', productName: _name, unitName: _unit, ...line }: StockLine): MovedLine {
    return { ...line, storageOutPlanItemId, warehouseId: stockId, outPlanCount: quantity };
  }

  protected onSubmit = (): void => {
    const { goods, staff } = this.state;
    const lines = goods.flatMap(({ selected = [] }) => selected);
    if (!lines.length) {
      unit.Toast.show(this.emptyMessage);
      return;
    }
    this.props.onSubmit({
      sendStaffList: roleNames.flatMap((dispatchType) =>
        staff[dispatchType].map((entry) => ({ ...entry, ...toWorker(dispatchType, entry) })),
      ),
      storageOutPlanId: this.props.plan.storageOutPlanId,
      planType: this.props.planType,
      storageOutItemList: lines.map((line) => this.toSent(line)),
    });
  };

  protected renderEditListTwo(): React.ReactNode {
    const { staff, goods, warehouse, positionMap } = this.state;
    const isAdded = goods.some(({ selected }) => selected?.length);
    return (
      <>
        <StaffRows names={positionMap} helpers={staff} fullText={this.fullText} onChange={(changed) => this.setState({ staff: changed })} />
        <ChoiceRow
          title={this.goodsTitle}
          required
          disabled={!warehouse?.value}
          state={this.goodsStates[isAdded ? 1 : 0]}
          onPress={this.showList}
        />
      </>
    );
  }

  override render(): React.ReactNode {
    const { title, close, readGoods } = this.props;
    const { offered, warehouse } = this.state;
    if (!offered) return null;
    return (
      <KtDialog title={title} onSubmit={this.onSubmit} holds={this.holds} close={close}>
        {readGoods && <ReadLeft read={readGoods} onRead={this.update} />}
        <KtDialogPageList
          ref={(form) => void (this.form = form)}
          list={this.editListOne}
          itemValue={{ warehouse }}
          onChange={this.dialogChange}
        />
        {this.renderEditListTwo()}
      </KtDialog>
    );
  }
}

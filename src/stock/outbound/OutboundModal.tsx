import React from 'react';
import type { StockPlace } from '@/api/records/receiving/stock';
import type { MovedLine, StockMove } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Choice, ChoiceLoader, Chosen, FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { type FullText, positionNames, type PositionNames, type Role, roleNames, toWorker } from '../dispatch/roles';
import { StaffRows } from '../dispatch/StaffRow';
import { allThatMayLeave } from './alternatives';
import { ChoiceRow } from './ChoiceRow';
import { DialogWithSelect } from './DialogWithSelect';
import { getDispatchItem, type StaffEntry } from './getDispatchItem';
import { OutboundProductModal, type ProductModalProps } from './OutboundProductModal';
import { stockRelation } from './stockLookups';
import { type OutItem, type OutPlan, settingsOf, type StockLine, type StockOutSettings } from './stockOut';

export interface OutboundModalProps extends StockOutSettings {
  title: string;
  /** Gets what is to be sent. The screen closes the dialog once the server has it. */
  onOk: (result: StockMove) => void;
  close?: () => void;
  onChange?: (change: FormChange) => void;
}

interface State {
  rowItem: OutPlan;
  /** The plan's goods, with what was entered for them. */
  goods: OutItem[];
  staff: Record<Role, StaffEntry[]>;
  /** The warehouses to choose from, and the chosen one. */
  offered: Choice[];
  warehouse?: Chosen<StockPlace>;
  /** The company's names of the positions. */
  positionMap?: PositionNames;
}

const nobody: State['staff'] = { FORKLIFT: [], LOADER: [] };
const firstPage = { current: 1, size: 20 };

/** "出库": turns a plan into what leaves the warehouse, and says who moves it. */
export class OutboundModal extends DialogWithSelect<OutboundModalProps, State> {
  override state: State = { rowItem: {}, goods: [], staff: nobody, offered: [] };
  protected form: KtDialogPageList | null = null;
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
    const { rel, planType, batchParams } = this.props;
    const { rowItem, goods } = this.state;
    const query = { isTop: true, isRelation: false, planType, sourceType: rowItem.sourceType ?? undefined };
    const stockByRelationList = goods.flatMap(allThatMayLeave).map((item) => stockRelation(item, batchParams));
    return withRel({ ...query, stockByRelationList }, rel);
  });

  /** The rows above the staff. */
  protected editListOne: FormField[] = [
    { ...select('仓库名称', 'warehouse', 'warehouseName', (params) => this.loadWarehouses(params)), required: true },
  ];

  /** Opens for a plan. Some leave a certain warehouse. */
  showModal = (row: OutPlan, warehouse?: Choice): void => {
    const sent = (row.sendStaffList ?? []).map((record) => getDispatchItem(record));
    const staffOf = (role: Role): StaffEntry[] => sent.filter(({ dispatchType }) => dispatchType === role);
    const staff = { FORKLIFT: staffOf('FORKLIFT'), LOADER: staffOf('LOADER') };
    this.setState({ rowItem: row, goods: this.goodsOf(row), staff, warehouse }, () => void this.open());
  };

  private async open(): Promise<void> {
    void this.initDispatchModal();
    let { warehouse } = this.state;
    let offered: Choice[] = [];
    await waitFor('正在加载中...', async () => {
      offered = readPage<Choice>(await this.loadWarehouses(firstPage)).rows;
      // One that was given lacks what only the server knows of it.
      const given = offered.find(({ value }) => String(value) === String(warehouse?.value));
      warehouse = offered.length === 1 && !warehouse ? offered[0] : (given ?? warehouse);
    });
    this.setState({ warehouse, offered }, () => this.dialogRef?.show(() => this.form?.setValues({ warehouse })));
  }

  /** Without the company's names the positions have the system's. */
  protected async initDispatchModal(): Promise<void> {
    if (this.state.positionMap) return;
    await positionNames(this.props.rel).then((positionMap) => this.setState({ positionMap }), unit.Toast.show);
  }

  protected dialogChange = (change: FormChange): void => {
    const { item } = change;
    if (item.name === 'warehouse') {
      this.setState({ warehouse: item['warehouse'] });
      this.warehouseChanged();
    }
    this.props.onChange?.(change);
  };

  /** Goods may leave several warehouses, so what was entered for another one stays. */
  protected warehouseChanged(): void {}

  /** The row of the goods, and their dialog. */
  protected get goodsTitle(): string {
    return '商品信息';
  }

  /** Those of the goods that the chosen warehouse has, or something in their place. */
  protected goodsIn({ sourceProductIdList }: StockPlace): OutItem[] {
    const held = (sourceProductIdList ?? []).map(String);
    const isHeld = ({ sourceProductId }: OutItem): boolean => held.includes(String(sourceProductId));
    return this.state.goods.filter((item) => !held.length || allThatMayLeave(item).some(isHeld));
  }

  protected showList = (): void => {
    const { ProductModal } = this;
    const { rowItem, goods, offered: topWarehouses, warehouse = {} } = this.state;
    const list = this.goodsIn(warehouse);
    this.showSelect(
      <ProductModal
        {...settingsOf({ ...this.props, topWarehouses })}
        title={this.goodsTitle}
        rowItem={{ ...rowItem, _warehouse: warehouse }}
        list={list}
        onOk={({ data }) => this.setState({ goods: goods.map((item) => data[list.indexOf(item)] ?? item) })}
        close={this.destroySelect}
      />,
    );
  };

  /** A line as the server takes it. */
  protected toSent({ stockId, quantity, storageOutPlanItemId = '', productName: _name, ...line }: StockLine): MovedLine {
    return { ...line, storageOutPlanItemId, warehouseId: stockId, outPlanCount: quantity };
  }

  protected onSubmit = (): void => {
    const { rowItem, goods, staff } = this.state;
    const lines = goods.flatMap(({ selected = [] }) => selected);
    if (!lines.length) {
      unit.Toast.show(this.emptyMessage);
      return;
    }
    this.props.onOk({
      sendStaffList: roleNames.flatMap((dispatchType) =>
        staff[dispatchType].map((entry) => ({ ...entry, ...toWorker(dispatchType, entry) })),
      ),
      storageOutPlanId: rowItem.storageOutPlanId,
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
          state={isAdded ? '已添加' : '去添加'}
          onPress={this.showList}
        />
      </>
    );
  }

  override render(): React.ReactNode {
    const { title, close } = this.props;
    return (
      <KtDialog ref={(dialog) => void (this.dialogRef = dialog)} title={title} onSubmit={this.onSubmit} close={close}>
        <KtDialogPageList ref={(form) => void (this.form = form)} list={this.editListOne} onChange={this.dialogChange} />
        {this.renderEditListTwo()}
      </KtDialog>
    );
  }
}

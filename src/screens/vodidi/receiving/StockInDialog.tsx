import React from 'react';
import type { WarehouseStaff, Worker } from '@/api/records/receiving/dispatch';
import type { ReceivedItem, StockInDocument } from '@/api/records/receiving/stockIn';
import type { PickedForGoods } from '@/api/records/receiving/usedMaterials';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { Chosen, FormField } from '@/components/form/formField';
import { type Choice, matching } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices, select } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { staffLabel } from '@/vocabulary/staff';
import { type Crew, type Helpers, helpersOf, workersOf } from '@/stock/dispatch/crew';
import { StaffRows } from '@/stock/dispatch/StaffRow';
import { askForOther } from '@/stock/otherWarehouse';
import { ChoiceRow } from '@/stock/outbound/ChoiceRow';
import { GoodsDialog } from '@/stock/placing/GoodsDialog';
import { LocationDialog } from '@/stock/placing/LocationDialog';
import {
  goodsFor,
  type PlacedGoods,
  placedWithLeft,
  type Placing,
  type PlacingForm,
  type ReceivableItem,
  toPlacedGoods,
  type TopWarehouse,
} from '@/stock/placing/placing';

/** Goods that were put away, and who moved them. */
export interface Received {
  workers: Worker[];
  items: ReceivedItem[];
  /** The materials that their production has used up. */
  material?: PickedForGoods[];
}

interface Props extends Asked<Received> {
  doc: StockInDocument;
  items: ReceivableItem[];
  /** Reads the items again, as they are now. */
  readItems?: () => Promise<ReceivableItem[]>;
  crew: Crew;
  placing: Placing;
  rel: PermissionRecord;
}

interface RowValues {
  topWarehouse?: TopWarehouse;
  /** Each warehouse has clerks of its own, and so a row: whoever comes back to it finds the one that was chosen there. */
  [clerk: `clerk${string}`]: Chosen<WarehouseStaff> | undefined;
}

interface State {
  helpers: Helpers;
  warehouse: TopWarehouse;
  goods: PlacedGoods[];
  /** The list of the goods is open. */
  isListed: boolean;
  /** The product whose locations are being entered. A plan's line may stand in the list once for each grade, so its place tells which. */
  opened?: { place: number; form: PlacingForm };
}

/** "入库": the receiving warehouse, who moves the goods, and in which locations they are put. */
export class StockInDialog extends React.Component<Props, State> {
  override state: State = {
    helpers: helpersOf(this.props.crew),
    warehouse: {},
    goods: this.props.items.map(toPlacedGoods),
    isListed: false,
  };
  private items = this.props.items;
  private form: KtDialogPageList<RowValues> | null = null;
  private warehouses?: Promise<TopWarehouse[]>;
  /** The warehouses last offered. */
  private offered: TopWarehouse[] = [];
  private locations?: { warehouse: TopWarehouse; tree: Choice[] };

  private given = this.entered;

  /** Who moves the goods, and where they go. */
  private get entered(): unknown {
    const { helpers, goods } = this.state;
    return [helpers, goods.flatMap(({ dataList }) => dataList)];
  }

  private holds = (): boolean => !unit.isEqual(this.entered, this.given);

  override componentDidMount(): void {
    this.getWarehouses().then(([only, ...others]) => {
      if (!only || others.length) return;
      this.form?.set({ topWarehouse: only });
      this.changeTopWarehouse(only);
    }, unit.Toast.show);
  }

  // The receiving warehouse, and its clerk

  /** Asked once, and again after a failure. */
  private getWarehouses(): Promise<TopWarehouse[]> {
    const { placing, items, rel } = this.props;
    const { loadWarehouses = async () => [] } = placing;
    this.warehouses ??= loadWarehouses(items, rel).then(
      (found) => (this.offered = found),
      (message) => {
        this.warehouses = undefined;
        throw message;
      },
    );
    return this.warehouses;
  }

  private changeTopWarehouse(warehouse: TopWarehouse = {}): void {
    const { placing } = this.props;
    // If the user chooses the same warehouse again, the placed goods stay.
    if (warehouse.value === this.state.warehouse.value) return;
    const change = (): void => this.setState({ warehouse, goods: goodsFor(this.items, warehouse, placing.byProduct) });
    // What was placed lies in the other one.
    if (this.state.goods.some(({ flag }) => flag))
      askForOther(this.form, { topWarehouse: this.state.warehouse }, { topWarehouse: warehouse }, change);
    else change();
  }

  /** The warehouse whose clerks can be named. */
  private get clerksWarehouse(): string | undefined {
    const { items, placing } = this.props;
    return this.state.warehouse.value ?? (placing.clerksOf === 'planned' ? items[0]?.inputWarehouseId : undefined);
  }

  private get clerkRow(): `clerk${string}` {
    return `clerk${this.clerksWarehouse}`;
  }

  private clerkQuery = () => {
    const { doc, rel } = this.props;
    return withRel({ departmentId: doc.productionTeamId, warehouseId: this.clerksWarehouse }, rel);
  };

  private get rows(): FormField<RowValues>[] {
    const { loadWarehouses, clerksOf } = this.props.placing;
    const warehouse: FormField<RowValues> = {
      type: 'select',
      title: '仓库名称',
      name: 'topWarehouse',
      required: true,
      attr: {
        placeholder: '请选择仓库名称',
        searchName: 'warehouseName',
        list: async ({ warehouseName }) => matching(await this.getWarehouses(), warehouseName),
      },
    };
    const refusal = () => (this.clerksWarehouse ? undefined : '请先选择仓库名称');
    const clerks = choices(vodidiStorage.getClerkAssociatedByWarehouseId, staffLabel, 'staffId', this.clerkQuery);
    return [
      ...(loadWarehouses ? [warehouse] : []),
      ...(clerksOf ? [select('仓管员', this.clerkRow, 'staffName', clerks, { refusal })] : []),
    ];
  }

  private changeRow = ({ item }: FormChange<RowValues>): void => {
    if (item.name === 'topWarehouse') this.changeTopWarehouse(item.topWarehouse);
  };

  // The goods, and their locations

  private showGoods = (): void => {
    if (this.state.warehouse.value || !this.props.placing.loadWarehouses) this.setState({ isListed: true });
    else unit.Toast.show('请先选择仓库名称');
  };

  private async getLocations(): Promise<Choice[]> {
    const { placing, items, rel } = this.props;
    const { warehouse } = this.state;
    if (this.locations?.warehouse !== warehouse) {
      this.locations = { warehouse, tree: await placing.loadLocations(warehouse, items, rel) };
    }
    return this.locations.tree;
  }

  private openProduct = (goods: PlacedGoods, place: number): void =>
    void waitFor('正在加载中...', async () => {
      const { placing, doc, rel } = this.props;
      const others = this.state.goods.filter((_entry, index) => index !== place);
      this.setState({ opened: { place, form: await placing.formOf(goods, await this.getLocations(), doc, rel, others) } });
    });

  private placeProduct = (placed: PlacedGoods): void =>
    this.setState(({ goods, opened }) => ({
      goods: goods.map((entry, place) => (place === opened?.place ? placed : entry)),
      opened: undefined,
    }));

  /** Says how much there is left to receive: nothing of goods that are not named any more. What was placed stays. */
  private update = (items: ReceivableItem[]): void => {
    this.items = items;
    this.setState(({ goods }) => ({ goods: placedWithLeft(goods, items) }));
  };

  private submit = (): void => {
    const { placing, onSubmit } = this.props;
    const { goods, helpers } = this.state;
    const clerk = this.form?.values[this.clerkRow];
    const named = clerk?.value && { clerkId: clerk.value, clerkName: clerk.staffName ?? '' };
    const items = goods.flatMap((entry) => entry.dataList.map((line, index) => ({ ...placing.toSent(line, entry, index), ...named })));
    if (items.length) onSubmit({ workers: workersOf(helpers), items, material: placing.pickedFor?.(goods) });
    else unit.Toast.show(placing.nothing ?? '请添加数据');
  };

  override render(): React.ReactNode {
    const { doc, items, readItems, crew, placing, rel, close } = this.props;
    const { helpers, warehouse, goods, isListed, opened } = this.state;
    const places = {
      rel,
      warehouseTopId: doc.type === 'ON_SITE_INSTALLATION' ? items[0]?.inputWarehouseId : undefined,
      offered: this.offered,
      chosen: warehouse.value,
    };
    return (
      <KtDialog title="入库" onSubmit={this.submit} holds={this.holds} close={close}>
        {readItems && <ReadLeft read={readItems} onRead={this.update} />}
        <KtDialogPageList<RowValues> ref={(form) => void (this.form = form)} list={this.rows} onChange={this.changeRow} />
        <StaffRows
          names={crew.names}
          dialogTitle={placing.crewTitle}
          helpers={helpers}
          onChange={(changed) => this.setState({ helpers: changed })}
        />
        <ChoiceRow title="货品信息" required state={goods.some(({ flag }) => flag) ? '去修改' : '去入库'} onPress={this.showGoods} />
        {isListed && <GoodsDialog goods={goods} onOpen={this.openProduct} close={() => this.setState({ isListed: false })} />}
        {opened && (
          <LocationDialog
            goods={goods[opened.place]!}
            form={opened.form}
            warehouse={warehouse}
            places={places}
            placing={placing}
            onSubmit={this.placeProduct}
            close={() => this.setState({ opened: undefined })}
          />
        )}
      </KtDialog>
    );
  }
}

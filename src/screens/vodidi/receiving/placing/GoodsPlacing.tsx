import React from 'react';
import type { Params } from '@/api/endpoint';
import type { Choice } from '@/components/form/formField';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { ChoiceRow } from '../kit/ChoiceRow';
import { GoodsDialog } from './GoodsDialog';
import { LocationDialog, type LocationForm } from './LocationDialog';
import { goodsFor, type PlaceableItem, type PlacedGoods, type PlacedLine, toPlacedGoods, type TopWarehouse } from './placing';

/** How the goods of one source are put away. */
export interface PlacingSource<Plan = any> {
  /** Types of warehouses that are kept for products; all others are kept for classes of goods. */
  byProduct?: readonly string[];
  /** Loads what can be chosen as the receiving warehouse of all goods. Without it the locations begin with their warehouses. */
  loadWarehouses?: (items: PlaceableItem[], rel: PermissionRecord) => Promise<TopWarehouse[]>;
  /** The tree of a warehouse's locations. */
  loadLocations: (warehouse: TopWarehouse, items: PlaceableItem[], rel: PermissionRecord) => Promise<Choice[]>;
  /** How one product is entered. */
  formOf: (product: PlaceableItem, locations: Choice[], plan: Plan, rel: PermissionRecord) => LocationForm | Promise<LocationForm>;
  describe: (line: PlacedLine) => { label: string; value?: string | number }[];
  /** A line as the stock-in sends it. */
  toSent: (line: PlacedLine) => Params;
}

interface Props extends React.PropsWithChildren {
  source: PlacingSource;
  plan: unknown;
  items: PlaceableItem[];
  rel: PermissionRecord;
  title: string;
}

interface State {
  warehouse: TopWarehouse;
  goods: PlacedGoods[];
}

/**
 * The rows of a stock-in that say where its goods go: the receiving warehouse, and in it the locations of each product.
 * Further rows may stand between the two.
 */
export class GoodsPlacing extends React.Component<Props, State> {
  override state: State = { warehouse: {}, goods: this.props.items.map(toPlacedGoods) };
  private warehouses?: Promise<TopWarehouse[]>;
  private locations?: { warehouse: TopWarehouse; tree: Choice[] };
  /** Place of the product whose locations are being entered: a plan's line may stand in the list once for each grade. */
  private opened = 0;
  private form: KtDialogPageList | null = null;
  private goodsDialog: GoodsDialog | null = null;
  private locationDialog: LocationDialog | null = null;

  /** What is placed, for the request. */
  getItems = (): Params[] => this.state.goods.flatMap(({ dataList }) => dataList.map(this.props.source.toSent));

  override componentDidMount(): void {
    this.getWarehouses().then(([only, ...others]) => {
      if (!only || others.length) return;
      this.form?.setValues({ topWarehouse: only });
      this.changeTopWarehouse(only);
    }, unit.Toast.show);
  }

  /** Asked once, and again after a failure. */
  private getWarehouses(): Promise<TopWarehouse[]> {
    const { source, items, rel } = this.props;
    const { loadWarehouses = async () => [] } = source;
    this.warehouses ??= loadWarehouses(items, rel).catch((message) => {
      this.warehouses = undefined;
      throw message;
    });
    return this.warehouses;
  }

  private offerWarehouses = async ({ warehouseName }: Params): Promise<TopWarehouse[]> =>
    matching(await this.getWarehouses(), warehouseName);

  private changeTopWarehouse(warehouse: TopWarehouse = {}): void {
    const { items, source } = this.props;
    this.setState(({ goods }) => ({ warehouse, goods: goodsFor(items, warehouse, source.byProduct) ?? goods }));
  }

  private showGoods = (): void => {
    if (this.state.warehouse.value || !this.props.source.loadWarehouses) this.goodsDialog?.show();
    else unit.Toast.show('请先选择仓库名称');
  };

  private async getLocations(): Promise<Choice[]> {
    const { source, items, rel } = this.props;
    const { warehouse } = this.state;
    if (this.locations?.warehouse !== warehouse) {
      this.locations = { warehouse, tree: await source.loadLocations(warehouse, items, rel) };
    }
    return this.locations.tree;
  }

  private openProduct = (product: PlacedGoods, index: number): void =>
    void waitFor('正在加载中...', async () => {
      const { source, plan, rel } = this.props;
      const form = await source.formOf(product, await this.getLocations(), plan, rel);
      this.opened = index;
      this.locationDialog?.show(product, form);
    });

  private placeProduct = (dataList: PlacedLine[]): void =>
    this.setState(({ goods }) => ({
      goods: goods.map((product, index) => (index === this.opened ? { ...product, dataList, flag: dataList.length > 0 } : product)),
    }));

  override render(): React.ReactNode {
    const { source, title, children } = this.props;
    const { warehouse, goods } = this.state;
    const warehouseField = {
      type: 'select' as const,
      title: '仓库名称',
      name: 'topWarehouse',
      required: true,
      attr: { placeholder: '请选择仓库名称', list: this.offerWarehouses, searchName: 'warehouseName' },
    };
    return (
      <>
        {source.loadWarehouses && (
          <KtDialogPageList
            ref={(form) => void (this.form = form)}
            list={[warehouseField]}
            onChange={({ item }) => this.changeTopWarehouse(item['topWarehouse'])}
          />
        )}
        {children}
        <ChoiceRow title="货品信息" required state={goods.some(({ flag }) => flag) ? '去修改' : '去入库'} onPress={this.showGoods} />
        <GoodsDialog ref={(dialog) => void (this.goodsDialog = dialog)} title={title} goods={goods} onOpen={this.openProduct} />
        <LocationDialog
          ref={(dialog) => void (this.locationDialog = dialog)}
          warehouse={warehouse}
          describe={source.describe}
          onSubmit={this.placeProduct}
        />
      </>
    );
  }
}

import React from 'react';
import type { BatchStockQuery, StockPlace } from '@/api/records/receiving/stock';
import type { Alternative } from '@/api/records/issuing/stockOut';
import type { StockCheck } from '@/api/records/receiving/usedMaterials';
import type { LineFact } from '@/components/form/EnteredLine';
import type { Chosen, FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { waitFor } from '@/components/overlay/waitFor';
import { showPicker } from '@/components/picker/showPicker';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { shownQuantity } from '@/vocabulary/quantities';
import { checkedLine, onceStockAllows } from '../stockCheck';
import { asAlternative, ownIndex } from './alternatives';
import { ChoiceRow } from './ChoiceRow';
import { LinesForm } from '@/components/form/LinesForm';
import { type BatchStock, extractFirstValues, getBatchNoList, getStockQuantity, placeName, type StockLocation } from './stock';
import { getCanInventoryLossBatchStock } from './stockLookups';
import {
  formatFault,
  openToIssue,
  type OutItem,
  type StockLine,
  type StockOutSettings,
  type TakenLine,
  takenOf,
  withStockLine,
} from './stockOut';

export interface ItemModalProps extends StockOutSettings, Asked<StockLine[]> {
  title?: string;
  productItem: OutItem;
  /** The form: "warehouse", a tree of locations; "batchNo", where batches are told apart; and the quantity. */
  fieldsOf: (item: OutItem) => FormField[];
  /** The lines that were entered before. */
  selected?: StockLine[];
  /** The chosen warehouse, with who keeps it. */
  warehouse?: Chosen<StockPlace>;
  /** The lines of the plan's other goods, which may be the same product. */
  taken?: TakenLine[];
}

interface State {
  /** The form's first values. The dialog opens once they are known. */
  begun?: FormValues;
  /** Which of the products that may leave was chosen. */
  selectedIndex: number;
  /** The tree of locations, once it was loaded. */
  locations?: Choice[];
}

const pathOf = ({ warehouse }: FormValues): Choice[] => warehouse?.value ?? [];

/** The batches at the chosen location. The form keeps them beside its rows. */
const batchesIn = ({ batches }: FormValues): BatchStock[] => batches?.value ?? [];

/** From which locations one item of a plan is issued. */
export class OutboundProductItemModal<Props extends ItemModalProps = ItemModalProps> extends React.Component<Props, State> {
  override state: State = { selectedIndex: ownIndex(this.props.productItem) };
  protected lines: LinesForm<StockLine> | null = null;
  /** What brings back the line that was begun for each product. Once the lines change, other quantities are left. */
  private kept = new Map<number, (() => void) | undefined>();
  protected verb = '出库';
  protected quantityName = 'outPlanCount';
  /** More may leave than was planned, as far as the stock goes. */
  protected canExceedPlan = false;

  override componentDidMount(): void {
    void this.open();
  }

  private async open(): Promise<void> {
    let begun: FormValues = {};
    await waitFor('正在加载中...', async () => void (begun = await this.startValues()));
    this.setState({ begun });
  }

  /** What leaves: the planned product, or the one that was chosen in its place. */
  protected get item(): OutItem {
    return asAlternative(this.props.productItem, this.state.selectedIndex);
  }

  protected fieldOf(name: string): FormField | undefined {
    return this.props.fieldsOf(this.item).find((field) => field.name === name);
  }

  // What the form fills in by itself

  protected proposedPlace(locations: Choice[]): Choice[] {
    return extractFirstValues(locations);
  }

  /** The only location, with its batch and what it can give. */
  protected async startValues(): Promise<FormValues> {
    const { data = [] } = this.fieldOf('warehouse')?.attr ?? {};
    const locations = typeof data === 'function' ? await data({}) : data;
    this.setState({ locations });
    const path = this.proposedPlace(locations);
    if (!path.length) return {};
    const values = { warehouse: { value: path }, ...(await this.batchesAt(path.at(-1)!)) };
    // Lines of the other products that may leave count, too.
    return { ...values, ...this.quantityAt(values, this.lines?.state.lines ?? this.props.selected) };
  }

  /** The batches of a location, of which the only one is chosen. */
  protected async batchesAt(location: StockLocation): Promise<FormValues> {
    const batches = await this.getCanInventoryLossBatchStock(location);
    const [only, ...others] = getBatchNoList(batches);
    return { batches: { value: batches }, batchNo: others.length ? undefined : only };
  }

  /** The quantity that is proposed for the chosen location. */
  protected quantityAt(chosen: FormValues, lines: StockLine[] = []): FormValues | undefined {
    const location = pathOf(chosen).at(-1);
    const item = this.itemWith(batchesIn(chosen), chosen['batchNo']);
    return location && { [this.quantityName]: { value: this.proposed(item, location, lines) } };
  }

  /** The batches of a location; none where they are not told apart. */
  getCanInventoryLossBatchStock = async (location: StockLocation): Promise<BatchStock[]> => {
    const { params, list = [] } = this.fieldOf('batchNo')?.attr ?? {};
    const { batchStockParam: [about, ...others] = [], ...occasion }: BatchStockQuery = params ?? {};
    if (!about) return list as BatchStock[];
    const batchStockParam = [{ ...about, warehouseId: location.value ?? '', gradeProductId: about.gradeProductId || 0 }, ...others];
    return getCanInventoryLossBatchStock({ ...occasion, batchStockParam }, this.props.rel);
  };

  protected itemWith(batches: BatchStock[], batchNo?: BatchStock): OutItem {
    return { ...this.item, batchNoList: batches, batchNo: batchNo?.batch };
  }

  /** How much of the item the location can give. */
  protected stockOf(item: OutItem, location: StockLocation): number {
    return getStockQuantity(item, location);
  }

  /** The same, less the lines of the plan's other goods. */
  protected stockLeft(item: OutItem, location: StockLocation): number {
    const { taken = [] } = this.props;
    return Math.max(0, unit.math.subtract(this.stockOf(item, location), takenOf(item, this.placeOf(item, location), taken)));
  }

  /** The quantity that the form proposes. Without batches it is entered by hand. */
  protected proposed(item: OutItem, location: StockLocation, lines: StockLine[]): number | undefined {
    if (!this.fieldOf('batchNo')) return undefined;
    const { planned, stocked } = openToIssue(item, this.stockLeft(item, location), lines, this.placeOf(item, location));
    return Math.min(planned, stocked) || undefined;
  }

  /** The form's values after a line was added. */
  protected valuesFor?: (lines: StockLine[]) => FormValues;

  /** Another product lies at other locations: the form begins anew. Whoever comes back to a product goes on with its line. */
  private replace = (selectedIndex: number): void => {
    this.kept.set(this.state.selectedIndex, this.lines?.keep());
    this.setState({ selectedIndex, locations: undefined }, () => void this.startAgain());
  };

  private async startAgain(): Promise<void> {
    this.lines?.fill();
    let values: FormValues = {};
    await waitFor('正在加载中...', async () => void (values = await this.startValues()));
    this.lines?.fill(values);
    this.kept.get(this.state.selectedIndex)?.();
  }

  // Lines

  protected placeOf({ batchNo, classGoods, sourceProductId, storageIndefiniteInfoDTO }: OutItem, location: Choice) {
    const indefiniteId = storageIndefiniteInfoDTO?.indefiniteId;
    return { placeId: location.value, batchNo, ...(classGoods && { sourceProductId, indefiniteId }) };
  }

  /** Why the quantity cannot leave that location. */
  protected faultOf(text: string, item: OutItem, location: StockLocation, lines: StockLine[]): string | undefined {
    const fault = formatFault(this.verb, text, item);
    if (fault) return fault;
    const stock = this.stockOf(item, location);
    if (!stock && !item.batchNo && getBatchNoList(item.batchNoList).length) return '请选择批号';
    const { planned, stocked } = openToIssue(item, this.stockLeft(item, location), lines, this.placeOf(item, location));
    if (Number(text) > planned && !this.canExceedPlan) return `出库量不能大于剩余计划量：${planned}`;
    return Number(text) > stocked ? `出库量不能大于剩余库存量：${stocked}` : undefined;
  }

  /** Adds a line with the form's values. */
  protected modalListAdd(values: FormValues, lines: StockLine[], take: (lines: StockLine[]) => void): void {
    const path = pathOf(values);
    const location = path.at(-1) ?? {};
    const item = this.itemWith(batchesIn(values), values['batchNo']);
    const text = String(values[this.quantityName]?.value ?? '');
    const fault = this.faultOf(text, item, location, lines);
    if (fault) throw fault;
    const added = this.lineOf(item, path, Number(text));
    const { stockOutType } = this.props;
    const keep = (): void => take(withStockLine(lines, added));
    if (stockOutType) void onceStockAllows(this.checkOf(stockOutType, added, lines), this.props.rel, keep);
    else keep();
  }

  /** Asks whether the stock allows one more line. */
  private checkOf(stockOutType: StockCheck['stockOutType'], added: StockLine, lines: StockLine[]): StockCheck {
    const { productItem, topWarehouses = [], taken = [] } = this.props;
    const { sourceProductId } = productItem;
    const same = taken.filter((line) => line.sourceProductId === (added.sourceProductId ?? sourceProductId));
    return {
      warehouseTopIds: topWarehouses.map(({ value }) => value),
      stockOutType,
      execWayEnum: 'APP',
      warehouseStockCheckList: [checkedLine(added, sourceProductId)],
      excludeStockList: [...lines, ...same].map((line) => checkedLine(line, sourceProductId)),
    };
  }

  /** The unit in which quantities are entered. */
  protected unitOf({ unitName }: OutItem): string | undefined {
    return unitName;
  }

  protected lineOf(item: OutItem, path: Choice[], quantity: number): StockLine {
    const { warehouse = {} } = this.props;
    const { storageOutPlanItemId, storageOutItemId, sourceType, classGoods, productName } = item;
    return {
      storageOutPlanItemId,
      storageOutItemId,
      sourceType,
      quantity,
      unitName: this.unitOf(item),
      ...this.placeOf(item, path.at(-1) ?? {}),
      ...(classGoods && { productName }),
      stockId: warehouse.value ?? path[0]?.value,
      warehouseName: placeName(warehouse, path),
      custodianId: warehouse.clerkId,
      custodianName: warehouse.clerkName,
    };
  }

  getTextList = ({ productName, warehouseName, batchNo, quantity, unitName }: StockLine): LineFact[] => [
    ...(productName ? [{ label: '物料信息', value: productName }] : []),
    { label: '仓库位置', value: warehouseName },
    ...(this.props.showBatch ? [{ label: '批号', value: batchNo }] : []),
    { label: `${this.verb}量`, value: shownQuantity(quantity, unitName) },
  ];

  private submit = (): void => this.lines?.submit((lines) => this.props.onSubmit(lines));

  // Drawing

  /** The form's rows, with the locations and batches as far as they are known, and what follows from them. */
  private fields = (lines: StockLine[], held: FormValues): FormField[] => {
    const { locations } = this.state;
    const propose = (chosen: FormValues): FormValues | undefined => this.quantityAt(chosen, lines);
    const known: Record<string, Partial<FormField>> = {
      warehouse: {
        ...(locations && { attr: { data: locations } }),
        empties: ['batches', 'batchNo'],
        follow: async (chosen: FormValues) => {
          const location = pathOf(chosen).at(-1);
          return location && this.batchesAt(location);
        },
        propose,
      },
      batchNo: { attr: { list: getBatchNoList(batchesIn(held)) }, propose },
    };
    return this.props.fieldsOf(this.item).map((field) => {
      const more = known[field.name];
      return { ...field, ...more, attr: { ...field.attr, ...more?.attr } };
    });
  };

  /** What the picker of alternatives calls one. */
  protected alternativeName({ productName }: Alternative): string {
    return productName ?? '';
  }

  private chooseAlternative = (): void => {
    const { classGoods = [] } = this.props.productItem;
    const items = classGoods.map((alternative, value) => ({ label: this.alternativeName(alternative), value }));
    const { selectedIndex } = this.state;
    showPicker({
      items,
      value: selectedIndex,
      placeholder: '添加分类',
      onSubmit: ({ value }) => value !== selectedIndex && this.replace(value),
    });
  };

  /** Stands above the form: which product leaves, where there is a choice. */
  protected renderTopItem(): React.ReactNode {
    const { classGoods = [] } = this.props.productItem;
    const chosen = classGoods[this.state.selectedIndex];
    if (classGoods.length < 2 || !chosen) return null;
    return <ChoiceRow title="添加分类" state={this.alternativeName(chosen)} onPress={this.chooseAlternative} />;
  }

  /** The heading of an added line. */
  protected renderLeftItem(_index: number): string {
    return this.props.title ?? '货品信息';
  }

  override render(): React.ReactNode {
    const { title = '添加货品信息', selected, close } = this.props;
    const { begun } = this.state;
    if (!begun) return null;
    return (
      <KtDialog title={title} holds={false} onSubmit={this.submit} close={close}>
        {this.renderTopItem()}
        <LinesForm
          ref={(lines: LinesForm<StockLine> | null) => void (this.lines = lines)}
          fields={this.fields}
          begun={begun}
          valuesFor={this.valuesFor}
          selected={selected}
          add={(values, lines, take) => this.modalListAdd(values, lines, take)}
          onLines={() => this.kept.clear()}
          titleOf={(index) => this.renderLeftItem(index)}
          describe={this.getTextList}
        />
      </KtDialog>
    );
  }
}

import type { HoldersQuery } from '@/api/records/issuing/exchanges';
import { call } from '@/api/endpoint';
import type { MovedLine } from '@/api/records/issuing/stockOut';
import { vodidiStorage } from '@/api/vodidiStorage';
import type { FormField, FormValues } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { send } from '@/documents/run';
import { isQuantity, shownQuantity } from '@/vocabulary/quantities';
import { type FullText, roles } from '@/stock/dispatch/roles';
import { OutboundModal } from '@/stock/outbound/OutboundModal';
import { OutboundProductItemModal } from '@/stock/outbound/OutboundProductItemModal';
import { OutboundProductModal } from '@/stock/outbound/OutboundProductModal';
import { firstPlace, type StockLocation } from '@/stock/outbound/stock';
import { openToIssue, type OutItem, type StockLine } from '@/stock/outbound/stockOut';
import { toLocations } from '@/stock/placing/warehouseLookups';
import { goodsName } from '@/stock/productLabel';

/** Why the quantity cannot leave that location. Before anything was entered the plan's limit is named first, later the location's. */
export function outFault(
  text: string,
  item: OutItem,
  { value: placeId, stock = 0 }: StockLocation,
  lines: StockLine[],
): string | undefined {
  const { planned, stocked } = openToIssue(item, stock, lines, { placeId });
  if (!isQuantity(text, item.unitType, { wholes: [planned, stocked] })) return '出库量输入格式不正确';
  const unitName = item.unitName ?? '';
  const faults = [
    Number(text) > planned && `出库量不能大于未出库量${shownQuantity(item.remainingStockOutCount, unitName)}`,
    Number(text) > stocked && `出库量不能大于仓库储存量${stock}${unitName}`,
  ];
  return (lines.length ? faults.reverse() : faults).find((fault) => fault !== false);
}

/** From which locations one product is issued. Returned goods have no batches. */
class ExchangeItemModal extends OutboundProductItemModal {
  protected override proposedPlace = firstPlace;

  protected override proposed(item: OutItem, location: StockLocation, lines: StockLine[]): number | undefined {
    const { planned, stocked } = openToIssue(item, this.stockLeft(item, location), lines, { placeId: location.value });
    return Math.min(planned, stocked) || undefined;
  }

  protected override stockOf(_item: OutItem, { stock = 0 }: StockLocation): number {
    return stock;
  }

  protected override faultOf(text: string, item: OutItem, location: StockLocation, lines: StockLine[]): string | undefined {
    return outFault(text, item, { ...location, stock: this.stockLeft(item, location) }, lines);
  }

  /** Proposes the same warehouse for the next line, which may even leave the same location. */
  protected override valuesFor = (lines: StockLine[]): FormValues => {
    const { warehouse } = this.lines?.form?.values ?? {};
    return { warehouse, ...this.quantityAt({ warehouse }, lines) };
  };

  override getTextList = ({ warehouseName, quantity, unitName }: StockLine) => [
    { label: '仓库名称', value: warehouseName },
    { label: '出库量', value: shownQuantity(quantity, unitName) },
  ];
}

/** The goods. A product can only be opened if the chosen warehouse has it at some location. */
class ExchangeProductModal extends OutboundProductModal {
  protected override ItemModal = ExchangeItemModal;
  protected override links: [string, string] = ['去出库 >', '去修改 >'];
  private locations: Choice[] = [];

  protected override nameOf(item: OutItem): string {
    return [goodsName(item), item.unitName].filter(Boolean).join(' ');
  }

  private async findLocations({ sourceProductId }: OutItem): Promise<Choice[]> {
    const { rowItem, rel } = this.props;
    const query = { picking: true, stockType: 'QUALIFIED', sourceProductId, warehouseTopId: rowItem._warehouse?.value } as const;
    const found = toLocations((await send(call(vodidiStorage.stockByWarehouse, query), rel)) ?? []);
    // A warehouse without locations stands for itself.
    return found.flatMap((warehouse) => (warehouse.children?.length ? warehouse.children : [warehouse]));
  }

  protected override showProductItem(item: OutItem, index: number): void {
    void waitFor('正在加载中...', async () => {
      this.locations = await this.findLocations(item);
      // Goods that were already entered from another warehouse can still be removed.
      if (!this.locations.length && !item.selected?.length) throw '该商品无可出库库位';
      super.showProductItem(item, index);
    });
  }

  protected override fieldsOf({ unitName }: OutItem): FormField[] {
    return [
      {
        type: 'cascader',
        title: '仓库位置',
        name: 'warehouse',
        required: true,
        attr: { placeholder: '请选择仓库位置', data: this.locations },
      },
      { type: 'input', title: '出库量', name: 'outPlanCount', required: true, number: 'byScreen', attr: { suffix: unitName } },
    ];
  }
}

export const crewIsFull: FullText = (role) => `${roles[role].position}最多只能添加${roles[role].most}人`;

/** "出库": goods that go back to a supplier, or replace what a customer has sent back. */
export class ExchangeOutDialog extends OutboundModal {
  protected override emptyMessage = '请填写出库商品信息';
  protected override fullText = crewIsFull;
  protected override ProductModal = ExchangeProductModal;
  protected override goodsStates: [string, string] = ['去出库', '去修改'];

  protected override get goodsTitle(): string {
    return '货品信息';
  }

  private holdersQuery = (): HoldersQuery => {
    const items = this.state.goods.map(({ sourceCompanyId, sourceProductId }) => ({ sourceCompanyId, sourceProductId }));
    return withRel({ items, stockType: 'QUALIFIED' }, this.props.rel);
  };

  protected override loadWarehouses = choices(vodidiStorage.stockByTopWarehouse, 'warehouseName', 'warehouseId', this.holdersQuery);

  protected override toSent(line: StockLine): MovedLine {
    return { ...super.toSent(line), personLiableId: '', personLiableName: '', wasteCount: '' };
  }
}

import React from 'react';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { type Asked, askFor, dialog } from '@/documents/ask';
import { goodsName } from '../productLabel';
import { GoodsList, GoodsText } from './GoodsList';
import { type ItemModalProps, OutboundProductItemModal } from './OutboundProductItemModal';
import { stockLocations, stockRelation } from './stockLookups';
import { type OutItem, type OutPlan, settingsOf, type StockOutSettings, takenFor } from './stockOut';
import { shownQuantity } from '@/vocabulary/quantities';

/** Hands over all goods, each with its lines in `selected`. */
export interface ProductModalProps extends StockOutSettings, Asked<OutItem[]> {
  /** The plan, with the chosen `_warehouse`. */
  rowItem: OutPlan;
  /** The plan's goods that are offered. */
  list: OutItem[];
}

export const batchField = (attr: FormField['attr']): FormField => ({
  type: 'select',
  title: '批号',
  name: 'batchNo',
  attr: { placeholder: '请选择批号', ...attr },
});

/** The goods of a plan, each of which is issued in a dialog of its own. */
export class OutboundProductModal<Props extends ProductModalProps = ProductModalProps> extends React.Component<Props, { list: OutItem[] }> {
  override state = { list: this.props.list };
  /** The dialog of one of the goods. */
  protected ItemModal: React.ComponentType<ItemModalProps> = OutboundProductItemModal;
  /** The link of goods that are still to be entered, and of those that were. */
  protected links: [toDo: string, done: string] = ['去添加 >', '已添加 >'];

  /** The form of one of the goods. */
  protected fieldsOf(item: OutItem): FormField[] {
    const { rowItem, planType, moduleEnum, batchParams, showBatch, rel } = this.props;
    const { _warehouse = {}, sourceType } = rowItem;
    const { sourceProductId, gradeProductId, unitName } = item;
    const batchStockParam = [{ ...batchParams, sourceProductId, gradeProductId }];
    const { stockType } = stockRelation(item, batchParams);
    const data = (): ReturnType<typeof stockLocations> => stockLocations(item, _warehouse, { planType, sourceType }, rel, { stockType });
    return [
      { type: 'cascader', title: '仓库位置', name: 'warehouse', required: true, attr: { placeholder: '请选择仓库位置', data } },
      ...(showBatch ? [batchField({ params: moduleEnum && { moduleEnum, batchStockParam } })] : []),
      {
        type: 'input',
        title: '出库量',
        name: 'outPlanCount',
        required: true,
        number: 'byScreen',
        attr: { placeholder: '请填写', suffix: unitName },
      },
    ];
  }

  protected showProductItem(item: OutItem, index: number): void {
    const about = {
      ...settingsOf(this.props),
      title: this.nameOf(item),
      productItem: item,
      fieldsOf: (chosen: OutItem) => this.fieldsOf(chosen),
      selected: item.selected,
      taken: this.state.list.flatMap((other, place) => (place === index ? [] : takenFor(other))),
      warehouse: this.props.rowItem._warehouse,
    };
    void askFor(dialog(this.ItemModal, about), (selected) =>
      this.setState(({ list }) => ({ list: list.map((each, place) => (place === index ? { ...each, selected } : each)) })),
    );
  }

  protected nameOf(item: OutItem): string {
    return goodsName(item);
  }

  /** How much of the goods is still planned. The quantity also tells two lines of the same product apart. */
  protected openText({ remainingStockOutCount, unitName }: OutItem): string {
    return `剩余计划量：${shownQuantity(remainingStockOutCount, unitName)}`;
  }

  override render(): React.ReactNode {
    const name = this.props.planType === 'SALES_ORDER' ? '商品' : '货品';
    return (
      <KtDialog
        title={`添加${name}信息`}
        holds={() => !unit.isEqual(this.state.list, this.props.list)}
        onSubmit={() => this.props.onSubmit(this.state.list)}
        close={this.props.close}
      >
        <GoodsList
          goods={this.state.list}
          name={name}
          nameOf={(item) => this.nameOf(item)}
          isDone={({ selected }) => Boolean(selected?.length)}
          links={this.links}
          onOpen={(item, index) => this.showProductItem(item, index)}
          renderCenter={(item) => <GoodsText goods={{ ...item, productName: this.nameOf(item), entered: this.openText(item) }} />}
        />
      </KtDialog>
    );
  }
}

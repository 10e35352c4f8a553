import React from 'react';
import type { Params } from '@/api/endpoint';
import type { FormField, FormValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { unit } from '@/core/unit';
import { isQuantity } from '@/vocabulary/quantities';
import { ChoiceRow } from '../kit/ChoiceRow';
import { GoodsDialog } from '../placing/GoodsDialog';
import { type PlaceableItem, type PlacedGoods, toPlacedGoods } from '../placing/placing';

interface Props extends React.PropsWithChildren {
  items: PlaceableItem[];
  title: string;
}

/** `num` is what is returned of the product. */
type ReturnedGoods = PlacedGoods & { num?: number };

const returnFields: FormField[] = [
  { type: 'input', title: '退回量', name: 'number', attr: { type: 'number', placeholder: '请填写退回量' } },
];

/** Nothing may be returned of a product. */
export const isReturnQuantity = (text: string, unitType?: string): boolean => Number(text) === 0 || isQuantity(text, unitType);

/** The rows of a return: how much of each product, without warehouse or location. */
export class GoodsReturn extends React.Component<Props, { goods: ReturnedGoods[] }> {
  override state = { goods: this.props.items.map(toPlacedGoods) as ReturnedGoods[] };
  private opened?: ReturnedGoods;
  private goodsDialog: GoodsDialog | null = null;
  private quantityDialog: KtDialog | null = null;

  /** What is returned, for the request. */
  getItems = (): Params[] =>
    this.state.goods.map(({ storageInputPlanItemId, num = 0 }) => ({ storageInputPlanItemId, qualifiedQuantity: num }));

  private openProduct = (product: ReturnedGoods): void => {
    this.opened = product;
    const number = String(product.num ?? product.noInboundQuantity ?? 0);
    this.forceUpdate(() => this.quantityDialog?.show(() => this.quantityDialog?.setValues({ number })));
  };

  private enter = ({ number }: FormValues): void => {
    const text = String(number?.value || 0);
    if (!isReturnQuantity(text, this.opened?.unitType)) {
      unit.Toast.show('入库量输入格式不正确');
      return;
    }
    this.setState(({ goods }) => ({
      goods: goods.map((product) => (product === this.opened ? { ...product, num: Number(text) } : product)),
    }));
    this.quantityDialog?.close();
  };

  override render(): React.ReactNode {
    const { title, children } = this.props;
    const { goods } = this.state;
    return (
      <>
        {children}
        <ChoiceRow title="货品信息" required state="去退回" onPress={() => this.goodsDialog?.show()} />
        <GoodsDialog
          ref={(dialog) => void (this.goodsDialog = dialog)}
          title={title}
          goods={goods}
          toDo="去退回"
          onOpen={this.openProduct}
        />
        <KtDialog
          ref={(dialog) => void (this.quantityDialog = dialog)}
          title={this.opened?.productName}
          list={returnFields}
          onSubmit={this.enter}
        />
      </>
    );
  }
}

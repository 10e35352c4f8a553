import React from 'react';
import { textOf } from '@/components/form/entries';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { KtDialogPageList } from '@/components/form/KtDialogPageList';
import { settleLine } from '@/components/form/settleLine';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { productPicker } from '@/orders/tradeFields';
import { addProduct, addReformed, type ChosenProduct, type Reform, toReform } from './reformProducts';
import { ReformTables } from './ReformTables';

interface Props extends Asked<Reform> {
  /** The setting that is changed. */
  given?: Reform;
}

interface ProductForm {
  product?: ChosenProduct;
}

interface ReformedForm {
  productName?: ChosenProduct;
  warehouseTime?: Choice;
}

/** Asks for products, and for those into which they can be made. */
export class ReformDialog extends React.Component<Props, Reform> {
  override state: Reform = this.props.given ?? toReform();
  private product: KtDialogPageList<ProductForm> | null = null;
  private reformed: KtDialogPageList<ReformedForm> | null = null;

  private productFields: FormField<ProductForm>[] = [
    { type: 'select', title: '产品信息', name: 'product', required: true, attr: productPicker() },
  ];

  private reformedFields: FormField<ReformedForm>[] = [
    { type: 'select', title: '可改制产品', name: 'productName', required: true, attr: productPicker() },
    { type: 'input', title: '入库时间', name: 'warehouseTime', required: true, number: 'byScreen', attr: { suffix: '天' } },
  ];

  /** Adds a product, and calls `next` once it is in its table. */
  private take(add: () => Reform, next?: () => void): void {
    try {
      this.setState(add(), next);
    } catch (fault) {
      unit.Toast.show(fault);
    }
  }

  private addProduct = (next?: () => void): void =>
    this.product?.onSubmit(({ product = {} }) => {
      this.take(() => addProduct(this.state, product), next);
      // Empties the field: a product that cannot be added would keep the others from being submitted.
      this.product?.replace();
    });

  private addReformed = (next?: () => void): void =>
    this.reformed?.onSubmit(({ productName = {}, warehouseTime }) =>
      this.take(
        () => addReformed(this.state, productName, warehouseTime),
        () => {
          // The number of days stays, since it is often the same for the next product.
          this.reformed?.replace({ warehouseTime: textOf(warehouseTime) });
          next?.();
        },
      ),
    );

  private remove = (list: keyof Reform, place: number): void =>
    this.setState((reform) => ({ ...reform, [list]: reform[list].filter((_product, index) => index !== place) }));

  private submit = (): void => {
    const hand = (): void => this.props.onSubmit(this.state);
    const withReformed = (): void => settleLine(this.reformed, !this.state.reformed.length, () => this.addReformed(hand), hand);
    settleLine(this.product, !this.state.products.length, () => this.addProduct(withReformed), withReformed);
  };

  override render(): React.ReactNode {
    const { given, close } = this.props;
    return (
      <KtDialog
        title={given ? '修改' : '新增'}
        holds={() => !unit.isEqual(this.state, given ?? toReform())}
        close={close}
        onSubmit={this.submit}
      >
        <KtDialogPageList<ProductForm> ref={(form) => void (this.product = form)} list={this.productFields} />
        <KtAddBtn onPress={() => this.addProduct()} />
        <KtDialogPageList<ReformedForm>
          ref={(form) => void (this.reformed = form)}
          list={this.reformedFields}
          itemValue={{ warehouseTime: '30' }}
        />
        <KtAddBtn onPress={() => this.addReformed()} />
        <ReformTables reform={this.state} onRemove={this.remove} />
      </KtDialog>
    );
  }
}

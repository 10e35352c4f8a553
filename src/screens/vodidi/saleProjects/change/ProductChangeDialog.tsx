import { isYes } from '@/core/flags';
import React from 'react';
import type { ChangeableLine } from '@/api/records/saleProjects/orderChanges';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { ChoiceLoader } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { choices } from '@/components/form/lookup';
import { alert } from '@/components/overlay/alert';
import { DialogWait } from '@/components/overlay/waitFor';
import { withRel } from '@/components/page/permissions';
import { getDistinctProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import type { Product } from '@/orders/entry/orderSide';
import { withPackings } from '@/orders/goods/packing';
import type { ProductEntry } from '../kit/productLine';
import { ProductLineForm } from '../kit/ProductLineForm';
import { orderFields, type OrderValues } from './changedOrder';
import type { EntryProps } from './changeOperations';
import { additionBody, type EnteredProducts, entryFault, isAdded, placeOf, toLines } from './productChange';
import { ProductLines } from './ProductLines';

type Props = EntryProps<EnteredProducts, EnteredProducts>;

/** Asks for further products of an order, or for products that are to be cancelled. */
export class ProductChangeDialog extends React.Component<Props, EnteredProducts> {
  override state: EnteredProducts = this.props.given ?? { order: {}, lines: [] };
  /** The lines with which the dialog began. A chosen order replaces them by its own. */
  private given = this.state.lines;
  /** The changed lines of orders that gave way to another choice. */
  private changed = new Map<unknown, EnteredProducts['lines']>();
  private orderForm: KtDialogPageList<OrderValues> | null = null;
  private lineForm: ProductLineForm | null = null;
  private wait = new DialogWait();

  override componentWillUnmount(): void {
    this.wait.leave();
  }

  override componentDidMount(): void {
    const { remarks } = this.state;
    if (remarks) alert('请注意:', remarks, [{ text: '取消' }, { text: '确认' }]);
  }

  private get isChanged(): boolean {
    return !unit.isEqual(this.state.lines, this.given);
  }

  private withRel = <Body extends object>(body: Body): Body => withRel(body, this.props.rel);

  /** Whoever comes back to an order finds its lines as they were changed, and the one that was begun. */
  private changeOrder = ({ itemValues }: FormChange<OrderValues>): void => {
    const { order: before, lines } = this.state;
    const { orderNo: order } = itemValues;
    if (this.isChanged) this.changed.set(before.orderNo?.value, lines);
    this.lineForm?.leave(before.orderNo?.value);
    this.given = order ? toLines(order, order.orderItemList ?? []) : [];
    this.setState({ order: itemValues, lines: this.changed.get(order?.value) ?? this.given }, () => this.lineForm?.resume(order?.value));
    this.changed.delete(order?.value);
  };

  private orderFields(): FormField<OrderValues & { warehouse?: unknown }>[] {
    const { given } = this.props;
    const { orderNo: order } = this.state.order;
    return [
      ...(orderFields(() => this.state.order, Boolean(given)) as FormField[]),
      { type: 'text', title: '仓库', name: 'warehouse', value: order?.warehouseName, disabled: true },
    ];
  }

  /** The conditions for products and packings: whose order it is, and how they are connected. */
  private get buyer() {
    const { customerName, orderNo } = this.state.order;
    return { purchaserId: customerName?.value, orderType: 'Sale', connectionFlag: orderNo?.connectionFlag } as const;
  }

  private get isGraded(): boolean {
    return this.state.order.orderNo?.pageType === 'GRADE_GROUP';
  }

  /** The order takes no further products. */
  private get isClosed(): boolean {
    const { orderNo: order } = this.state.order;
    return Boolean(order?.value) && !isYes(order?.addFlag);
  }

  private get products(): ChoiceLoader | undefined {
    const { orderNo: order } = this.state.order;
    if (!order?.value) return undefined;
    const query = { ...this.buyer, ...(this.isGraded && { type: 'TECHNOLOGY' }), ...placeOf(order) };
    return choices(product.pageQueryAutonomousOrderProduct, getDistinctProductName, 'productId', () => this.withRel(query));
  }

  private packings = async ({ productId, classId }: Product) => {
    const { zezevaFlag } = this.state.order.orderNo ?? {};
    return (await product.getAutonomousProductUnit(this.withRel({ ...this.buyer, productId, classId, zezevaFlag }))) ?? [];
  };

  private add = async (entry: ProductEntry): Promise<boolean> => {
    const fault = this.isClosed ? '该订单不能再添加商品' : entryFault(entry);
    if (fault) {
      unit.Toast.show(fault);
      return false;
    }
    return this.wait.for('正在计算价格...', async () => {
      const answer = await vodidiOrder.additionByProductChange(this.withRel(additionBody(this.state, entry)));
      const added = (answer?.orderMerchandiseDTO ?? []).map((line) => ({ ...withPackings(line), operateStatus: 'ADD' }));
      const withAdded = ({ lines }: EnteredProducts) => ({ lines: [...lines.filter((line) => !isAdded(line)), ...added] });
      // Waits until the lines are stored, since the same press may submit them next.
      await new Promise<void>((done) => this.setState(withAdded, done));
    });
  };

  private changeLine = (line: ChangeableLine, changed?: ChangeableLine): void =>
    this.setState(({ lines }) => ({ lines: lines.flatMap((other) => (other === line ? (changed ?? []) : other)) }));

  /** Submits the request. A product that was entered and not added yet is added first. */
  private submit = async (): Promise<void> => {
    if (this.orderForm?.requiredForm() || !(await this.lineForm?.settle())) return;
    this.props.onSubmit(this.state);
  };

  override render(): React.ReactNode {
    const { title, rel, money, close } = this.props;
    const { order, lines } = this.state;
    return (
      <KtDialog title={title} holds={() => this.isChanged || this.changed.size > 0} close={close} onSubmit={() => void this.submit()}>
        <KtDialogPageList<OrderValues>
          ref={(form) => void (this.orderForm = form)}
          list={this.orderFields()}
          itemValue={order}
          onChange={this.changeOrder}
        />
        <ProductLineForm
          ref={(form) => void (this.lineForm = form)}
          products={this.products}
          isClosed={this.isClosed}
          packings={this.packings}
          isGraded={this.isGraded}
          lines={lines}
          rel={rel}
          onAdd={this.add}
        />
        <ProductLines lines={lines} money={money} onChange={this.changeLine} />
      </KtDialog>
    );
  }
}

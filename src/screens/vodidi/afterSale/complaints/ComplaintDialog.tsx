import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import { readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { deliveredProducts, isComing, orderField, partnerField } from '../returnable/lookups';
import { reasonFields } from '../returnable/reason';
import type { ComplaintValues } from './complaintEntry';
import type { ComplaintSide } from './complaintSide';

interface Props extends Asked<ComplaintValues> {
  title: '新增' | '修改';
  side: ComplaintSide;
  rel: PermissionRecord;
  /** What a complaint says that is there already. */
  given?: ComplaintValues;
}

type Row = 'orderNo' | 'product';

interface State {
  values: ComplaintValues;
  /** Why there is nothing to choose from in a row. */
  barred: Partial<Record<Row, string>>;
}

const firstPage = { currentPage: 1, pageSize: 20 };

/** Takes down what somebody complains about: a product of an order that was delivered. */
export class ComplaintDialog extends React.Component<Props, State> {
  override state: State = { values: this.props.given ?? {}, barred: {} };

  /** The other company, and the order as far as it is chosen. */
  private query(): { orderType: ComplaintSide['orderType']; orderNo?: string } {
    const { side } = this.props;
    const { customer, orderNo } = this.state.values;
    return { orderType: side.orderType, [side.partner]: customer?.value, orderNo: orderNo?.value };
  }

  private change = ({ item: { name }, itemValues }: FormChange<ComplaintValues>): void =>
    this.setState({ values: itemValues }, () => {
      const { partnerTitle, orderTitle } = this.props.side;
      if (name === 'customer') void this.look('orderNo', this.noOrder(), partnerTitle);
      if (name === 'orderNo') void this.look('product', this.noProduct(), orderTitle);
    });

  /** Why no order of the company can be chosen. */
  private async noOrder(): Promise<string | undefined> {
    const orders = await vodidiOrder.pageQueryDeliveredOrder(withRel({ ...firstPage, ...this.query() }, this.props.rel));
    return readPage(orders).rows.length ? undefined : '没有可投诉的订单';
  }

  /** Why no product of the order can be chosen. */
  private async noProduct(): Promise<string | undefined> {
    const { side, rel } = this.props;
    const query = this.query();
    if (await isComing(side, query.orderNo, rel)) {
      unit.Toast.show('当前采购订单存在入库未结案，请结案后重新操作！');
      return '采购订单存在入库未结案';
    }
    const products = await vodidiOrder.pageQueryDeliveredProduct(withRel({ ...firstPage, ...query }, rel));
    return readPage(products).rows.length ? undefined : '没有可投诉的商品';
  }

  /** Whether there is anything to choose in a row, which depends on the one above it. A later choice may have asked again since. */
  private async look(row: Row, asked: Promise<string | undefined>, above: string): Promise<void> {
    const { customer, orderNo } = this.state.values;
    // oxlint-disable-next-line local/unknown-is-not-none -- it becomes the reason why nothing can be chosen.
    const reason = await asked.catch((message: unknown) => {
      unit.Toast.show(message);
      return `请重新选择${above}`;
    });
    this.setState(({ values, barred }) => {
      if (values.customer !== customer || (row === 'product' && values.orderNo !== orderNo)) return null;
      return { barred: row === 'orderNo' ? { orderNo: reason } : { ...barred, product: reason } };
    });
  }

  private fields(): FormField<ComplaintValues>[] {
    const { side } = this.props;
    const { values, barred } = this.state;
    const orders = orderField(side, 'orderNo', 'customer');
    const products = deliveredProducts(() => this.query());
    const settings = (row: Row, missing?: string) => ({
      disabled: Boolean(barred[row]),
      placeholder: barred[row] ?? '请选择',
      refusal: () => missing,
    });
    const noPartner = values.customer?.value ? undefined : `请先选择${side.partnerTitle}`;
    const noOrder = values.orderNo?.value ? undefined : `请先选择${side.orderTitle}`;
    return [
      { ...partnerField(side, 'customer'), required: true },
      { ...orders, required: true, attr: { ...orders.attr, ...settings('orderNo', noPartner) } },
      {
        ...choiceField('商品信息', 'product', 'condition', products, settings('product', noPartner ?? noOrder)),
        required: true,
        within: { row: 'orderNo', as: 'orderNo' },
      },
      ...(reasonFields(true) as FormField<ComplaintValues>[]),
    ];
  }

  override render(): React.ReactNode {
    const { title, given, onSubmit, close } = this.props;
    return (
      <KtDialog<ComplaintValues>
        title={title}
        list={this.fields()}
        values={given}
        onChange={this.change}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}

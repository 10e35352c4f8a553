import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import { type PageAnswer, readPage } from '@/components/list/readPage';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { deliveredProducts, orderField, partnerField } from '../returnable/lookups';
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
  /** Rows that have nothing to choose from. */
  empty: Row[];
}

const firstPage = { currentPage: 1, pageSize: 20 };

/** Takes down what somebody complains about: a product of an order that was delivered. */
export class ComplaintDialog extends React.Component<Props, State> {
  override state: State = { values: this.props.given ?? {}, empty: [] };

  /** The other company, and the order as far as it is chosen. */
  private query(): { orderType: ComplaintSide['orderType']; orderNo?: string } {
    const { side } = this.props;
    const { customer, orderNo } = this.state.values;
    return { orderType: side.orderType, [side.partner]: customer?.value, orderNo: orderNo?.value };
  }

  private change = ({ item: { name }, itemValues }: FormChange<ComplaintValues>): void =>
    this.setState({ values: itemValues }, () => {
      const query = withRel({ ...firstPage, ...this.query() }, this.props.rel);
      if (name === 'customer') void this.look('orderNo', vodidiOrder.pageQueryDeliveredOrder(query));
      if (name === 'orderNo') void this.look('product', vodidiOrder.pageQueryDeliveredProduct(query));
    });

  /** Whether there is anything to choose in a row. A later choice may have asked again since. */
  private async look(row: Row, answer: Promise<PageAnswer<unknown>>): Promise<void> {
    const { customer, orderNo } = this.state.values;
    const isEmpty = await answer.then(
      (page) => !readPage(page).rows.length,
      (message: unknown) => {
        unit.Toast.show(message);
        return true;
      },
    );
    this.setState(({ values, empty }) => {
      if (values.customer !== customer || (row === 'product' && values.orderNo !== orderNo)) return null;
      return { empty: [...empty.filter((name) => name !== row), ...(isEmpty ? [row] : [])] };
    });
  }

  private fields(): FormField<ComplaintValues>[] {
    const { side, rel } = this.props;
    const { values, empty } = this.state;
    const orders = orderField(side, 'orderNo', 'customer', rel);
    const products = deliveredProducts(() => this.query(), rel);
    /** Why a row cannot be filled in. */
    const barred = (row: Row, text: string, missing?: string) => ({
      disabled: empty.includes(row),
      placeholder: empty.includes(row) ? text : '请选择',
      refusal: () => missing,
    });
    const noPartner = values.customer?.value ? undefined : `请先选择${side.partnerTitle}`;
    const noOrder = values.orderNo?.value ? undefined : '请先选择订单号';
    return [
      { ...partnerField(side, 'customer', rel), required: true },
      { ...orders, required: true, attr: { ...orders.attr, ...barred('orderNo', '没有可投诉的订单', noPartner) } },
      {
        ...choiceField('商品信息', 'product', 'condition', products, barred('product', '没有可投诉的商品', noPartner ?? noOrder)),
        ...{ required: true, within: { row: 'orderNo', as: 'orderNo' } },
      },
      ...(reasonFields(true) as FormField<ComplaintValues>[]),
    ];
  }

  override render(): React.ReactNode {
    const { title, given, onSubmit, close } = this.props;
    return (
      <KtDialog<ComplaintValues>
        opened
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

import React from 'react';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField, GivenValues } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unlessBusy } from '@/core/unlessBusy';
import type { Asked } from '@/documents/ask';
import { GROUP } from './sides';
import { type CommissionForm, groupQuery, payments } from './commission';
import { chosenPicker, customerOrGroupPicker, customerPicker, kindItems } from './pickers';

interface Props extends Asked<CommissionForm> {
  /** The policy that is changed. Its customer stays. */
  given?: GivenValues<CommissionForm>;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State {
  hasCustomer: boolean;
  kind?: unknown;
}

/** Asks for the commission that somebody gets when a customer buys certain products. */
export class CommissionDialog extends React.Component<Props, State> {
  override state: State = { hasCustomer: Boolean(this.props.given), kind: this.props.given?.type };
  /** Whether the customer can buy anything of the chosen group. Undefined if that could not be read. */
  private hasProducts: Promise<boolean | undefined> = Promise.resolve(undefined);

  private fields(): FormField<CommissionForm>[] {
    const { given } = this.props;
    const { hasCustomer, kind } = this.state;
    const products = chosenPicker('商品', kind);
    const isReady = hasCustomer && Boolean(kind);
    const missing = hasCustomer ? '请先选择商品类型' : '请先选择客户名称';
    return [
      {
        type: 'select',
        title: '客户名称',
        name: 'customerName',
        required: true,
        disabled: Boolean(given),
        attr: customerOrGroupPicker(),
        empties: ['type', 'rate', 'date'],
      },
      {
        type: 'picker',
        title: '商品类型',
        name: 'type',
        required: true,
        attr: { items: kindItems('商品'), placeholder: '请选择商品类型' },
        empties: ['product'],
      },
      {
        type: 'select',
        title: kind === GROUP ? '商品群组' : '商品',
        name: 'product',
        required: true,
        disabled: !isReady,
        attr: { ...products, placeholder: isReady ? products.placeholder : missing },
      },
      {
        type: 'input',
        title: '佣金比例',
        name: 'rate',
        required: true,
        number: { decimals: 2, most: 100, fault: '佣金比例为大于0小于等于100的数字(最多两位小数)' },
        attr: { suffix: '%' },
      },
      {
        type: 'select',
        title: '受益客户',
        name: 'revenueCustomer',
        required: true,
        attr: { ...customerPicker('companyId'), placeholder: '请选择受益客户' },
      },
      { type: 'picker', title: '兑现方式', name: 'cashEnum', required: true, attr: { items: payments, placeholder: '请选择兑现方式' } },
      { type: 'daterange', title: '有效期', name: 'date', required: true, attr: { placeholder: '请选择有效期' } },
    ];
  }

  private change = ({ item, itemValues }: FormChange<CommissionForm>): void => {
    this.setState({ hasCustomer: Boolean(itemValues.customerName?.value), kind: itemValues.type?.value });
    // oxlint-disable-next-line local/unknown-is-not-none -- this is read again before anything is sent.
    if (item.name === 'product') this.hasProducts = this.lookUp(itemValues).catch(() => undefined);
  };

  private async lookUp(values: CommissionForm): Promise<boolean> {
    if (values.type?.value !== GROUP) return true;
    const products = await vodidiOrder.productListForSelectorSearchById(withRel(groupQuery(values), this.props.rel));
    return Boolean(products?.length);
  }

  /** Refuses a group without products. If they could not be read before, they are read again. */
  private check = async (values: CommissionForm): Promise<void> => {
    if (!((await this.hasProducts) ?? (await this.lookUp(values)))) throw '群组商品为空';
  };

  private submit = (values: CommissionForm): void =>
    void unlessBusy(this, async () => {
      if (await waitFor('正在校验中...', () => this.check(values))) this.props.onSubmit(values);
    });

  override render(): React.ReactNode {
    const { given, close } = this.props;
    return (
      <KtDialog<CommissionForm>
        title={given ? '修改' : '新增'}
        list={this.fields()}
        values={given}
        onChange={this.change}
        onSubmit={this.submit}
        close={close}
      />
    );
  }
}

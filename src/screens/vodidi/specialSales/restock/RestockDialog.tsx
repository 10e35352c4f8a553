import React from 'react';
import type { Restock } from '@/api/records/specialSales/restocks';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { KtDialog } from '@/components/form/KtDialog';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import type { Asked } from '@/documents/ask';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { moneyOf, type RestockForm } from './restockEntry';

interface Props extends Asked<RestockForm> {
  goods: Restock;
  /** The own warehouses with their locations. */
  warehouses: Choice[];
  rel: PermissionRecord;
}

/** Buys goods that a warehouse lacks. Once a supplier is chosen, the last price from there is proposed. */
export class RestockDialog extends React.Component<Props> {
  private dialog: KtDialog<RestockForm> | null = null;
  private start: RestockForm = { businessQuantity: { value: String(this.props.goods.lackQuantity ?? '') } };

  private fields: FormField<RestockForm>[] = [
    {
      type: 'select',
      title: '供应商',
      name: 'supplierName',
      required: true,
      attr: {
        placeholder: '请选择供应商',
        searchName: 'shortname',
        list: purchaseSide((params) => withRel(params, this.props.rel)).partners,
      },
      empties: ['price'],
      propose: (held) => this.proposePrice(held),
    },
    {
      type: 'cascader',
      title: '仓库库位',
      name: 'warehouseName',
      required: true,
      attr: { placeholder: '请选择仓库库位', data: this.props.warehouses },
    },
    { type: 'input', title: '单价', name: 'price', required: true, number: 'byScreen', attr: { suffix: '元' } },
    {
      type: 'input',
      title: '数量',
      name: 'businessQuantity',
      required: true,
      number: 'byScreen',
      attr: { suffix: this.props.goods.unitName ?? '' },
    },
    { type: 'input', title: '金额', name: 'money', disabled: true, attr: { placeholder: '', suffix: '元' } },
  ];

  private count = (values: RestockForm): void => this.dialog?.set({ money: moneyOf(values) });

  /** Proposes the price that was last paid to this supplier. */
  private proposePrice = async ({ supplierName: supplier }: RestockForm): Promise<RestockForm | undefined> => {
    if (!supplier?.value) return undefined;
    const { goods, rel } = this.props;
    const query = {
      productId: goods.productId ?? goods.materialId,
      customerId: supplier.companyId,
      connectionFlag: supplier.connectionFlag,
      ...({ orderType: 'Purchase', orderCategory: 'OrderCategory_Normal_Order' } as const),
    };
    return { price: { value: String((await vodidiOrder.queryProductLaseDealPrice(withRel(query, rel))) ?? '') } };
  };

  override render(): React.ReactNode {
    const { onSubmit, close } = this.props;
    return (
      <KtDialog<RestockForm>
        ref={(dialog) => void (this.dialog = dialog)}
        title="补货"
        list={this.fields}
        values={this.start}
        onChange={({ itemValues }) => this.count(itemValues)}
        onFill={this.count}
        onSubmit={onSubmit}
        close={close}
      />
    );
  }
}

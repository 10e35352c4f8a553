import React from 'react';
import { account } from '@/api/account';
import type { FormField } from '@/components/form/formField';
import { KtAddBtn } from '@/components/form/KtAddBtn';
import { KtDialog } from '@/components/form/KtDialog';
import { type FormChange, KtDialogPageList } from '@/components/form/KtDialogPageList';
import { matching } from '@/components/picker/choice';
import { settleLine } from '@/components/form/settleLine';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Asked } from '@/documents/ask';
import { downLimit } from '@/orders/entry/lookups';
import { buyerPicker, productPicker } from '@/orders/tradeFields';
import { MarkupLines } from './MarkupLines';
import { addMarkups, codesOf, type MarkupForm, type MarkupLine, markupOf, type Markups, type MarkupScope, markupUnit } from './markupLines';

interface Props extends Asked<Markups> {
  /** The price list that is changed. */
  given?: Markups;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

interface State {
  lines: MarkupLine[];
  hasCustomer: boolean;
  /** The unit of the chosen products. */
  unitName: string;
}

/** Asks how much more a customer pays for goods from a warehouse. Customer and warehouse cannot be changed while there are products. */
export class MarkupDialog extends React.Component<Props, State> {
  override state: State = { lines: this.props.given?.lines ?? [], hasCustomer: Boolean(this.props.given), unitName: markupUnit({}) };
  private scope: KtDialogPageList<MarkupScope> | null = null;
  private goods: KtDialogPageList<MarkupForm> | null = null;

  private scopeFields(): FormField<MarkupScope>[] {
    const disabled = this.state.lines.length > 0;
    return [
      { type: 'select', title: '客户名称', name: 'customer', required: true, disabled, attr: buyerPicker() },
      {
        type: 'select',
        title: '仓库名称',
        name: 'warehouseName',
        required: true,
        disabled,
        within: { row: 'customer', as: 'purchaseEnterpriseId' },
        attr: {
          placeholder: '请选择仓库名称',
          searchName: 'warehouseName',
          refusal: () => (this.state.hasCustomer ? undefined : '请先选择客户名称'),
          list: async ({ rel, purchaseEnterpriseId, warehouseName }) => {
            const customer = { purchaseEnterpriseId: String(purchaseEnterpriseId), orderType: 'SALE' };
            const warehouses = await downLimit({ ...customer, rel });
            // Only goods from a warehouse elsewhere cost more. The own one has no name.
            return matching(
              warehouses.filter((warehouse) => warehouse.warehouseName),
              warehouseName,
            );
          },
        },
      },
    ];
  }

  private goodsFields(): FormField<MarkupForm>[] {
    return [
      {
        type: 'select',
        title: '商品名称',
        name: 'product',
        required: true,
        attr: { ...productPicker(), placeholder: '请选择商品名称', multiple: true },
      },
      { type: 'input', title: '加价', name: 'orderNum', required: true, number: 'byScreen', attr: { suffix: this.state.unitName } },
    ];
  }

  private changeScope = ({ itemValues }: FormChange<MarkupScope>): void =>
    this.setState({ hasCustomer: Boolean(itemValues.customer?.value) });

  private changeGoods = ({ itemValues }: FormChange<MarkupForm>): void => this.setState({ unitName: markupUnit(itemValues) });

  private remove = (line: MarkupLine): void => this.setState(({ lines }) => ({ lines: lines.filter((other) => other !== line) }));

  /** Asks the server whether these products can be added for this customer and warehouse. */
  private check({ customer, warehouseName }: MarkupScope, entered: MarkupForm): Promise<boolean> {
    const { given, rel } = this.props;
    const warehouseId = warehouseName?.value as string;
    const asked = {
      purchaseEnterpriseId: customer?.value as string,
      warehouseId,
      merchandiseCodeList: codesOf(entered),
      ...(given && { warehouseAttributeId: warehouseId }),
    };
    return waitFor('正在校验中...', () => account.checkWarehouseProductExist(withRel(asked, rel)));
  }

  private addEntered = async (scope: MarkupScope, entered: MarkupForm, done?: () => void): Promise<void> => {
    try {
      markupOf(entered);
    } catch (fault) {
      unit.Toast.show(fault);
      return;
    }
    if (!(await this.check(scope, entered))) return;
    this.setState(({ lines }) => ({ lines: addMarkups(lines, entered), unitName: markupUnit({}) }), done);
    this.goods?.replace();
  };

  private add = (done?: () => void): void =>
    this.scope?.onSubmit((scope) => this.goods?.onSubmit((entered) => void unlessBusy(this, () => this.addEntered(scope, entered, done))));

  private hand = (): void => this.scope?.onSubmit((scope) => this.props.onSubmit({ ...scope, lines: this.state.lines }));

  private submit = (): void => settleLine(this.goods, !this.state.lines.length, () => this.add(this.hand), this.hand);

  override render(): React.ReactNode {
    const { given, close } = this.props;
    const { lines } = this.state;
    return (
      <KtDialog title={given ? '修改' : '新增'} holds={() => !unit.isEqual(lines, given?.lines ?? [])} close={close} onSubmit={this.submit}>
        <KtDialogPageList<MarkupScope>
          ref={(form) => void (this.scope = form)}
          list={this.scopeFields()}
          itemValue={given && { customer: given.customer, warehouseName: given.warehouseName }}
          onChange={this.changeScope}
        />
        <KtDialogPageList<MarkupForm> ref={(form) => void (this.goods = form)} list={this.goodsFields()} onChange={this.changeGoods} />
        <KtAddBtn onPress={() => this.add()} />
        {lines.length > 0 && <MarkupLines lines={lines} onRemove={this.remove} />}
      </KtDialog>
    );
  }
}

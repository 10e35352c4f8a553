import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CustomPurchase, CustomPurchaseEntry, CustomPurchaseLine } from '@/api/records/specialSales/customPurchases';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import type { StartValues } from '@/orders/entry/entryFields';
import type { Warehouse } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { getFormatProductAttrs, getShowLine } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';
import { pricingOf, type Transfer, transferBody } from './transfer';

interface Props extends Asked<CustomPurchaseEntry> {
  /** The sales order that is bought in. */
  order: CustomPurchase;
  /** The permission to search. */
  rel: PermissionRecord;
}

const noProducts = '商品信息不能为空';

/** A priced line as the table shows it. */
const shownLine = (line: CustomPurchaseLine): ProductLine => ({
  productName: line.productName,
  picture: unit.getUploadUrl(line.picturePath),
  smallUnitName: line.unitName,
  packageValueList: getFormatProductAttrs(line),
  gradeName: getShowLine([line.customMateriaName || line.materialName, line.gradeName, line.sizeValue || line.customDriftSizeTwo]),
  price: line.unitPrice,
  quantity: line.businessQuantity,
});

/** "转单": from whom a sales order is bought, and what that costs. */
export class TransferModal extends React.Component<Props> {
  private dialog: KtDialog<StartValues> | null = null;
  private side = purchaseSide((params) => withRel(params, this.props.rel));
  private warehouses: Warehouse[] = [];
  private transfer: Partial<Transfer> = {};
  private lines: CustomPurchaseLine[] = [];

  private get fields(): FormField<StartValues>[] {
    return [
      { ...choiceField('供应商', 'customer', 'shortname', this.side.partners, { placeholder: '请选择供应商' }), required: true },
      {
        type: 'picker',
        title: '仓库选择',
        name: 'warehouse',
        required: true,
        within: { row: 'customer', as: 'customer', isNeeded: true },
        attr: { placeholder: '请选择仓库', items: this.warehouses, disabled: !this.warehouses.length },
      },
    ];
  }

  private async wait(step: () => Promise<void>): Promise<void> {
    await waitFor('数据加载中...', step);
    this.forceUpdate();
  }

  private change = ({ item }: FormChange<StartValues>): void => {
    this.lines = [];
    if (item.name === 'customer') void this.wait(() => this.changeSupplier(item.customer));
    else void this.wait(() => this.price(item.warehouse));
  };

  /** Nothing that one supplier offers holds for the next. */
  private async changeSupplier(supplier: Partner = {}): Promise<void> {
    const { order, rel } = this.props;
    this.transfer = { supplier };
    this.warehouses = [];
    this.dialog?.setRelationValues({ warehouse: undefined });
    const terms = await this.side.paymentKind(supplier);
    if (!terms.codeListId) throw '该供应商没有付款条件，请先设置付款条件';
    const { companyId: supplierId } = supplier;
    const [warehouses, offers] = await Promise.all([
      this.side.warehouses(supplier),
      product.getMateriaAndSize(withRel({ supplierId, orderNo: order.orderNo }, rel)),
    ]);
    if (this.transfer.supplier !== supplier) return;
    this.warehouses = warehouses;
    this.transfer = { supplier, terms, offers: offers ?? [] };
  }

  private async price(warehouse?: Warehouse): Promise<void> {
    const transfer = { ...this.transfer, warehouse } as Transfer;
    this.transfer = transfer;
    if (!transfer.offers?.length) throw noProducts;
    const answer = await vodidiOrder.customPurchaseOrderAdditon(withRel(pricingOf(transfer), this.props.rel));
    if (this.transfer !== transfer) return;
    this.lines = answer?.orderMerchandiseDTO ?? [];
    if (!this.lines.length) throw noProducts;
  }

  private submit = (): void => {
    const { lines, props, transfer } = this;
    if (lines.length) props.onSubmit(transferBody(props.order, transfer as Transfer, lines));
    // Perhaps only the prices did not get through.
    else void this.wait(() => this.price(transfer.warehouse));
  };

  override render(): React.ReactNode {
    const { lines, props } = this;
    return (
      <KtDialog<StartValues>
        holds={false}
        ref={(dialog) => void (this.dialog = dialog)}
        title="转单"
        list={this.fields}
        onChange={this.change}
        onSubmit={this.submit}
        close={props.close}
      >
        {lines.length > 0 && (
          <KtProductList
            list={lines.map(shownLine)}
            showProductName
            numColumns={1}
            ProRightComponent={({ price, quantity, smallUnitName }) => (
              <>
                <Text style={styles.price}>{unit.currency(Number(price) || 0)}</Text>
                <Text style={styles.quantity}>
                  {quantity}
                  {smallUnitName}
                </Text>
              </>
            )}
            style={styles.lines}
          />
        )}
      </KtDialog>
    );
  }
}

const styles = StyleSheet.create({
  lines: { marginTop: 8 },
  price: { fontSize: 14, lineHeight: 20, color: role.ink },
  quantity: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { CustomOffer, CustomPurchase, CustomPurchaseEntry, CustomPurchaseLine } from '@/api/records/specialSales/customPurchases';
import { product } from '@/api/product';
import { vodidiOrder } from '@/api/vodidiOrder';
import type { ProductLine } from '@/components/card/KtProductItem';
import { KtProductList } from '@/components/card/KtProductList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField } from '@/components/form/lookup';
import { waitFor } from '@/components/overlay/waitFor';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { isOutdated } from '@/core/outdated';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import type { Asked } from '@/documents/ask';
import type { StartValues } from '@/orders/entry/entryFields';
import { repriced } from '@/orders/entry/OrderDraft';
import type { Warehouse } from '@/orders/entry/orderSide';
import { purchaseSide } from '@/orders/entry/purchaseSide';
import { getFormatProductAttrs, getShowLine } from '@/orders/goods/orderLines';
import type { Partner } from '@/orders/goods/orderRecords';
import { pricingOf, type Transfer, transferBody } from './transfer';

interface Props extends Asked<CustomPurchaseEntry> {
  /** The sales order for which goods are bought. */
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

/** "转单": chooses the supplier from whom the goods of a sales order are bought, and shows the price. */
export class TransferModal extends React.Component<Props> {
  private side = purchaseSide((params) => withRel(params, this.props.rel));
  private warehouses: Warehouse[] = [];
  private transfer: Partial<Transfer> = {};
  private lines: CustomPurchaseLine[] = [];
  private pricedAt = 0;

  private get fields(): FormField<StartValues>[] {
    return [
      {
        ...choiceField('供应商', 'customer', 'shortname', this.side.partners, { placeholder: '请选择供应商' }),
        required: true,
        follow: this.followSupplier,
      },
      {
        type: 'picker',
        title: '仓库选择',
        name: 'warehouse',
        required: true,
        within: { row: 'customer', as: 'customer', isNeeded: true },
        follow: this.followWarehouse,
        attr: { placeholder: '请选择仓库', items: this.warehouses },
      },
    ];
  }

  /** Changes the supplier, and reads their offers again. */
  private followSupplier = async ({ customer: supplier }: StartValues): Promise<void> => {
    this.transfer = { supplier };
    this.warehouses = [];
    this.lines = [];
    this.forceUpdate();
    if (!supplier?.value) return;
    const terms = await this.side.paymentKind(supplier);
    if (!terms.codeListId) throw '该供应商没有付款条件，请先设置付款条件';
    const [warehouses, offers] = await Promise.all([this.side.warehouses(supplier), this.offersOf(supplier)]);
    this.warehouses = warehouses;
    this.transfer = { supplier, terms, offers };
    this.forceUpdate();
  };

  private async offersOf({ companyId: supplierId }: Partner): Promise<CustomOffer[]> {
    const { order, rel } = this.props;
    return (await product.getMateriaAndSize(withRel({ supplierId, orderNo: order.orderNo }, rel))) ?? [];
  }

  /** Changes the warehouse, and asks for the price from there. */
  private followWarehouse = async ({ warehouse }: StartValues): Promise<void> => {
    const transfer = { ...this.transfer, warehouse } as Transfer;
    this.transfer = transfer;
    this.lines = [];
    this.forceUpdate();
    if (warehouse) await this.price(transfer);
  };

  private async price(transfer: Transfer): Promise<void> {
    if (!transfer.offers?.length) throw noProducts;
    const answer = await vodidiOrder.customPurchaseOrderAdditon(withRel(pricingOf(transfer), this.props.rel));
    const lines = answer?.orderMerchandiseDTO ?? [];
    if (!lines.length) throw noProducts;
    Object.assign(this, { transfer, lines, pricedAt: Date.now() });
    this.forceUpdate();
  }

  /** Prices of hours ago may no longer hold. The user reads the new ones before anything is bought. */
  private async priceAgain(): Promise<boolean> {
    if (!isOutdated(this.pricedAt)) return true;
    const transfer = this.transfer as Transfer;
    // A colleague may have changed the quantity of the sales order.
    const read = (): unknown[] => this.lines.map(({ unitPrice, orderQuantity }) => [Number(unitPrice), Number(orderQuantity)]);
    const before = read();
    const price = async (): Promise<void> => this.price({ ...transfer, offers: await this.offersOf(transfer.supplier) });
    if (!(await waitFor('正在计算价格...', price))) return false;
    const isSame = unit.isEqual(read(), before);
    if (!isSame) unit.Toast.show(repriced);
    return isSame;
  }

  private submit = async (): Promise<void> => {
    if (await this.priceAgain()) this.props.onSubmit(transferBody(this.props.order, this.transfer as Transfer, this.lines));
  };

  override render(): React.ReactNode {
    const { lines, props } = this;
    return (
      <KtDialog<StartValues> title="转单" holds={false} list={this.fields} onSubmit={() => void this.submit()} close={props.close}>
        {lines.length > 0 && (
          <KtProductList
            list={lines.map(shownLine)}
            showProductName
            numColumns={1}
            ProRightComponent={({ price, quantity, smallUnitName }) => (
              <>
                <Text style={styles.price}>{knownCurrency(price) ?? '--'}</Text>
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

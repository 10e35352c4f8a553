import type { InstallAddress } from '@/api/records/specialSales/customOrders';
import type { CustomPurchase, CustomPurchaseEntry, CustomPurchaseLine } from '@/api/records/specialSales/customPurchases';
import type { OrderEntry, OrderIds, OrderLine } from '@/api/records/ordering/orders';
import { regexp } from '@/core/regexp';
import { isSame } from '@/core/trees';
import type { Amount } from '@/core/unit/money';
import { OrderDraft } from '@/orders/entry/OrderDraft';
import { minimumFault, orderQuantityFault } from '@/orders/goods/quantityChecks';
import { type CustomNewLine, madeAs, ownFields } from './customPurchaseLine';
import { placeOf } from './transfer';

type Entry = OrderEntry & Pick<CustomPurchaseEntry, 'customOrderType' | 'customizeInstallAddressDTO'>;

/** A purchase order for custom-made products. The prices always follow from the supplier's policies, connected or not. */
export class CustomPurchaseDraft extends OrderDraft {
  install: InstallAddress = {};

  override get hasPolicies(): boolean {
    return true;
  }

  override get typesPrice(): boolean {
    return false;
  }

  protected override async loadMoney(): Promise<void> {}

  override validateDialog({ product, quantity, packings }: CustomNewLine): string | undefined {
    if (!this.paymentKind.codeListId) return '请设置付款条件!';
    const { lowVolume, unitType, baseUnitName: unitName = '' } = product;
    return minimumFault({ quantity, lowVolume, packings, unitType, unitName: unitName ?? '' }) ?? orderQuantityFault(quantity, unitType);
  }

  /** A purchase for a sales order has the quantity that the customer wants. The minimum only holds for typed quantities. */
  override validateOrderNum(row: OrderLine, quantity: Amount): string | undefined {
    const { lowVolume, unitType, packingUnitDTOList: packings, baseUnitName, orderQuantity } = row;
    const isTyped = Number(quantity) !== Number(orderQuantity);
    return (
      (isTyped ? minimumFault({ quantity, lowVolume, packings: packings ?? [], unitType, unitName: baseUnitName ?? '' }) : undefined) ??
      orderQuantityFault(quantity, unitType)
    );
  }

  protected override toLine(added: CustomNewLine): OrderLine {
    return { ...super.toLine(added), ...(this.warehouse && placeOf(this.warehouse)), ...madeAs(added) };
  }

  /** Each material and each size has a line of its own. */
  protected override isOneLine(line: CustomPurchaseLine, added: CustomPurchaseLine): boolean {
    return (
      super.isOneLine(line, added) &&
      isSame(line.customMateriaId ?? '', added.customMateriaId ?? '') &&
      (line.customDriftSizeTwo ?? '') === (added.customDriftSizeTwo ?? '')
    );
  }

  protected override formatSubmitItem(line: OrderLine): OrderLine {
    return { ...super.formatSubmitItem(line), ...ownFields(line) };
  }

  protected override submitFault(): string | undefined {
    const { contactPhone } = this.install;
    if (!this.rows.length) return '商品信息不能为空';
    return super.submitFault() ?? (contactPhone && !regexp.phone.test(contactPhone) ? '请输入正确的电话格式' : undefined);
  }

  protected override toBody(): Entry {
    const { orderMerchandiseDTO, ...body } = super.toBody();
    const { mainRows, install, editing } = this;
    return {
      ...body,
      orderMerchandiseDTO: orderMerchandiseDTO?.map((line, index) => ({ ...line, ...ownFields(mainRows[index]!) })),
      ...(!editing && { customOrderType: 'FromByPurchase' }),
      customizeInstallAddressDTO: { ...install, orderType: 'Purchase' },
    };
  }

  override async edit(editing: OrderIds): Promise<void> {
    await super.edit(editing);
    this.install = (this.answer as CustomPurchase).customizeInstallAddressDTO ?? {};
  }
}

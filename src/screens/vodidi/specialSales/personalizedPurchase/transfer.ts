import type { InstallAddress } from '@/api/records/specialSales/customOrders';
import type {
  CustomOffer,
  CustomPurchase,
  CustomPurchaseEntry,
  CustomPurchaseLine,
  Sizes,
} from '@/api/records/specialSales/customPurchases';
import type { PaymentKind } from '@/api/records/ordering/trade';
import { warehouseOf } from '@/vocabulary/orders';
import type { Warehouse } from '@/orders/entry/orderSide';
import { getAddParams } from '@/orders/entry/pricingBody';
import type { Partner } from '@/orders/goods/orderRecords';

/** A purchase of a sales order's goods, as the server takes it. */

export interface Transfer {
  supplier: Partner;
  warehouse: Warehouse;
  terms: PaymentKind;
  /** The products that the supplier makes for the order. */
  offers: CustomOffer[];
}

/** The warehouse that serves a line. The own one is named, too. */
export const placeOf = (warehouse: Warehouse) => ({ warehouseName: warehouse.label, ...warehouseOf(warehouse) });

export const sizesIn = ({ customHigh, customLength, customWidth, customThick, customRadius }: Sizes): Sizes => ({
  customHigh: customHigh ?? '',
  customLength: customLength ?? '',
  customWidth: customWidth ?? '',
  customThick: customThick ?? '',
  customRadius: customRadius ?? '',
});

const nothingElse = { packingUnitDTOList: [], orderMerchandiseDTOList: [], selectedPolicyList: [] };

const paymentOf = ({ supplier, terms }: Transfer) => ({
  customerId: supplier.relationId,
  useCutBillFlag: 0 as const,
  paymentTerms: { payTerm: terms.codeListId },
});

/** The lines that the server is to price. */
export function pricingOf(transfer: Transfer): CustomPurchaseEntry {
  const orderMerchandiseDTO = transfer.offers.map((offer): CustomPurchaseLine => ({
    ...nothingElse,
    customBaseSize: offer.regularSizeValue,
    customDiscountFormula: offer.customDiscountFormula,
    floatingDiscountFormula: offer.floatingDiscountFormula,
    customMaterialId: offer.materialId,
    customMaterialName: offer.materialName,
    ...sizesIn(offer),
    materialId: offer.productId,
    materialCode: offer.productCode,
    materialName: offer.materialName,
    ...placeOf(transfer.warehouse),
    sizeValue: offer.customDriftSizeTwo,
    customDriftSizeTwo: offer.customDriftSizeTwo,
    unitPrice: offer.dealUnitPrice,
    standardUnitPrice: offer.standardUnitPrice,
    orderQuantity: offer.orderQuantity,
    customRate: offer.customRate,
  }));
  const { useCutBillFlag, ...payment } = paymentOf(transfer);
  return { ...getAddParams({ ...payment, zezevaFlag: transfer.supplier.zezevaFlag }), useCutBillFlag, orderMerchandiseDTO };
}

const installAddress = ({ customerName, customizeInstallAddressDTO }: CustomPurchase): InstallAddress => {
  const { contactPerson, contactPhone, province, provinceCode, city, cityCode, area, areaCode, address } = customizeInstallAddressDTO ?? {};
  return {
    customerName: customerName ?? '',
    orderType: 'Purchase',
    contactPerson: contactPerson ?? '',
    contactPhone: contactPhone ?? '',
    address: address ?? '',
    province: province ?? '',
    provinceCode: provinceCode ?? '',
    city: city ?? '',
    cityCode: cityCode ?? '',
    area: area ?? '',
    areaCode: areaCode ?? '',
  };
};

/** The purchase as it is sent. All lines of a sales order are of one product. */
export function transferBody(order: CustomPurchase, transfer: Transfer, lines: CustomPurchaseLine[]): CustomPurchaseEntry {
  const { productId = '', productCode = '' } = transfer.offers[0] ?? {};
  const { paymentTerms, ...payment } = paymentOf(transfer);
  return {
    ...payment,
    paymentTerms: getAddParams({ paymentTerms }).paymentTerms,
    orderMerchandiseDTO: lines.map((line) => ({
      ...nothingElse,
      materialId: productId,
      materialCode: productCode,
      orderQuantity: line.orderQuantity ?? '',
      unitPrice: line.unitPrice,
      packageValueList: '',
      finalTotalTax: line.totalTax ?? 0,
      finalDealTotalPrice: line.dealTotalPrice ?? '',
      ...placeOf(transfer.warehouse),
      customRate: line.customRate ?? '',
      ...sizesIn(line),
      floatingDiscountFormula: line.floatingDiscountFormula,
      customDriftSizeTwo: line.customDriftSizeTwo,
      standardUnitPrice: line.standardUnitPrice,
      // A priced line may have its material in other fields.
      customMateriaName: line.customMateriaName ?? line.materialName,
      customMateriaId: line.customMateriaId ?? line.materialId,
    })),
    transferOrderNo: order.orderNo ?? '',
    itemNumber: order.itemNumber ?? '',
    earnestMoney: order.earnestMoney ?? '',
    customOrderType: 'FromBySale',
    customizeInstallAddressDTO: installAddress(order),
  };
}

import { isYes } from '@/core/flags';
import type { CartEntry, CartLine, CartOrder } from '@/api/records/purchasing/carts';
import type { CouponQuery, Order, OrderLine } from '@/api/records/ordering/orders';

const read = (json: string | undefined): any[] => (json ? JSON.parse(json) : []);

/** The fields that main lines and tied ones share. */
const orderedLine = (line: CartLine): OrderLine => ({
  materialId: line.saleProductId,
  materialCode: line.saleProductCode,
  packageValueList: line.packageRelationName ?? '',
  packingUnitDTOList: read(line.packageRelationJson),
  producePackageJson: line.packageRelationJson,
  orderQuantity: line.orderQuantity,
  unitPrice: line.unitPrice,
  finalTotalTax: line.totalTax,
  finalDealTotalPrice: line.dealTotalPrice,
});

const tiedLine = (line: CartLine): OrderLine => ({
  ...orderedLine(line),
  // A gift may cost nothing.
  finalTotalTax: line.totalTax ?? 0,
  finalDealTotalPrice: line.dealTotalPrice ?? 0,
  kind: 'Gift',
  policyId: line.tyingPolicyId,
  policyType: 'Tying',
  policyInfoId: '',
});

/** An entry of the cart as it is ordered. */
export function cartOrder(entry: CartEntry, pages: { purchasePageId: number; salePageId: number }): CartOrder {
  const { relationId, businessNo, useCutBillFlag, connectionFlag, zezevaFlag, earnestMoney, payTermsJson } = entry;
  return {
    customerId: relationId,
    applicationNo: businessNo,
    useCutBillFlag,
    connectionFlag,
    earnestMoney,
    ...pages,
    zezevaFlag: !isYes(zezevaFlag),
    paymentTerms: read(payTermsJson),
    orderMerchandiseDTO: (entry.preOrderMerchandiseDTOList ?? []).map((line) => ({
      ...orderedLine(line),
      orderMerchandiseDTOList: (line.preOrderMerchandiseDTOList ?? []).map(tiedLine),
      selectedPolicyList: read(line.policyIdList),
      warehouseType: line.warehouseType,
      warehouseId: line.warehouseId,
      warehouseName: line.warehouseName,
    })),
  };
}

/** The main lines, each followed by the products that are tied to it. */
export const cartLines = ({ preOrderMerchandiseDTOList }: CartEntry): CartLine[] =>
  (preOrderMerchandiseDTOList ?? []).flatMap((line) => [line, ...(line.preOrderMerchandiseDTOList ?? [])]);

/** The query for coupons that fit an entry. */
export const cartCoupons = (entry: CartEntry): CouponQuery => ({
  supplierEnterpriseId: entry.supplierId,
  purchaseEnterpriseId: entry.purchaserId,
  orderMerchandiseDTO: cartLines(entry).map(({ classId, className, brandId, brandName, dealTotalPrice }) => ({
    classId,
    className,
    brandId,
    brandName,
    dealTotalPrice: dealTotalPrice ?? 0,
  })),
  policyCouponInfoDTOList: [],
});

/** An entry with the field names that the order form expects. */
export const formOrder = (entry: CartEntry): Order => {
  const [line] = entry.preOrderMerchandiseDTOList ?? [];
  return {
    orderNo: entry.businessNo,
    supplierEnterpriseId: entry.supplierId,
    supplierName: entry.supplierName ?? '',
    supplierId: entry.relationId,
    zezevaDemandConnection: entry.connectionFlag,
    zezevaFlag: !isYes(entry.zezevaFlag),
    orderMerchandiseDTO: [{ warehouseId: line?.warehouseId, warehouseName: line?.warehouseName }],
  };
};

import type { CartEntry, CartLine } from '@/api/records/purchasing/carts';
import { ownCompany } from '../companies';
import { billNumber } from '../dates';
import { findGoods } from '../goods';
import { findPartner, suppliers } from '../partners';
import { lineOf } from '../ordering/orders';
import { priceOrder } from '../ordering/pricing';
import { type Body, idsAfter, refuse } from '../record';
import { termsOf } from '../specialSales/specialOrders';

/** Orders to suppliers that wait in the cart. */

interface StoredCart {
  businessNo: string;
  createDate: number;
  /** The order from the form, and the priced order. */
  body: Body;
  order: Body;
}

export const carts: StoredCart[] = [];
const nextId = idsAfter(74_000);

const toLine = (line: Body): CartLine => ({
  saleProductId: line['materialId'],
  saleProductCode: line['materialCode'],
  productName: line['productName'],
  classId: line['classId'],
  className: line['className'],
  brandId: line['brandId'],
  brandName: line['brandName'],
  orderQuantity: line['orderQuantity'],
  businessQuantity: line['businessQuantity'],
  smallestUnitName: line['smallestUnitName'],
  unitPrice: line['unitPrice'],
  totalTax: line['totalTax'],
  dealTotalPrice: line['dealTotalPrice'],
  packageRelationName: line['packageValueList'],
  packageRelationJson: line['packageJsonValue'] || '[]',
  policyIdList: JSON.stringify(line['selectedPolicyList'] ?? []),
  tyingPolicyId: line['policyId'],
  picturePath: line['picturePath'] ?? line['pic1'],
  warehouseType: line['warehouseType'],
  warehouseId: line['warehouseId'],
  warehouseName: line['warehouseName'],
  // Gifts are left out, as they follow from the policies later.
  preOrderMerchandiseDTOList: ((line['orderMerchandiseDTOList'] ?? []) as Body[])
    .filter(({ policyType }) => policyType === 'Tying')
    .map(toLine),
});

/** An order in the cart, as the list shows it. */
export function cartEntry({ businessNo, body, order }: StoredCart): CartEntry {
  const supplier = findPartner(body['customerId']);
  return {
    businessNo,
    supplierId: supplier?.companyId,
    supplierName: supplier?.shortname,
    relationId: supplier?.relationId,
    purchaserId: ownCompany,
    useCutBillFlag: body['useCutBillFlag'],
    connectionFlag: supplier?.connectionFlag,
    zezevaFlag: !supplier?.zezevaFlag,
    earnestMoney: body['earnestMoney'],
    payTermsJson: body['paymentTerms'] && JSON.stringify(body['paymentTerms']),
    dealTotalPrice: order['orderDealTotalPrice'],
    preOrderMerchandiseDTOList: (order['orderMerchandiseDTO'] as Body[]).map(toLine),
  };
}

export const findCart = (businessNo: unknown): StoredCart => {
  return carts.find((cart) => cart.businessNo === businessNo) ?? refuse('购物车中没有该商品，请刷新后重试');
};

export function addToCart(body: Body): void {
  const businessNo = billNumber('GW', nextId().slice(-4), new Date());
  carts.unshift({ businessNo, createDate: Date.now(), body, order: priceOrder(body, 'Purchase') });
}

export const changeCart = ({ businessNo, ...body }: Body): void =>
  void Object.assign(findCart(businessNo), { body, order: priceOrder(body, 'Purchase') });

export function takeFromCart(businessNo: unknown): void {
  carts.splice(carts.indexOf(findCart(businessNo)), 1);
}

/** An order in the cart, as the form needs it. */
export function cartContent(businessNo: unknown): Body {
  const { body, order } = findCart(businessNo);
  return { ...body, ...order, ...(body['paymentTerms'] && termsOf(body['paymentTerms'] as Body)) };
}

const line = (materialId: string, orderQuantity: number): Body => ({ materialId, orderQuantity, warehouseType: 'LOCAL_WAREHOUSE' });

addToCart({ customerId: suppliers[5]!.relationId, useCutBillFlag: '1', orderMerchandiseDTO: [{ ...line('7005', 4), unitPrice: 14 }] });
// This supplier offers coupons.
addToCart({
  customerId: suppliers[0]!.relationId,
  useCutBillFlag: '1',
  paymentTerms: { payTerm: '1' },
  orderMerchandiseDTO: [lineOf(findGoods('7001')!, 10), line('7002', 10)],
});
// An order from another warehouse, with a tied product
addToCart({
  customerId: suppliers[0]!.relationId,
  useCutBillFlag: '1',
  orderMerchandiseDTO: [
    {
      materialId: '7003',
      orderQuantity: 60,
      warehouseType: 'DIFFERENT_WAREHOUSE',
      warehouseId: '8101',
      warehouseName: '华东中转仓',
      orderMerchandiseDTOList: [{ materialId: '7005', orderQuantity: 2, policyType: 'Tying', policyId: '42' }],
    },
  ],
});

import Big from 'big.js';
import { ownCompany } from '../companies';
import { findGoods, type Goods } from '../goods';
import { markupOf } from '../saleProjects/markup';
import { findPartner } from '../partners';
import { type Body, refuse } from '../record';
import { stockFor } from '../stock';
import { couponsFor, redEnvelopesOf } from './vouchers';
import { isBetweenPartners, sellerIn } from '../zezeva/partnerRelations';

/** The platform's calculation of orders. The client shows the results, and never calculates them itself. */

const sum = (amounts: (Big | number)[]): Big => amounts.reduce<Big>((total, amount) => total.plus(amount), Big(0));
const cents = (amount: Big): Big => amount.round(2, Big.roundHalfUp);

/** The tax that is included in a price. */
export const taxIn = (total: Big, rate: number): Big => cents(total.minus(total.div(Big(1).plus(rate))));

const packs = ({ packingUnitDTOList = [] }: Body): Big =>
  (packingUnitDTOList as Body[]).reduce<Big>((factor, { packageValue }) => factor.times(packageValue || 1), Big(1));

interface Priced {
  goods: Goods;
  /** The quantity in base units. */
  quantity: Big;
  price: Big;
  dealPrice: Big;
}

/** A priced line with the server's field names. */
function lineRecord(line: Body, { goods, quantity, price, dealPrice }: Priced): Body {
  const dealTotalPrice = cents(dealPrice.times(quantity));
  const { productCode, productName, classId, className, brandId, brandName, unitType, baseUnitName, lowVolume } = goods;
  // Products have the tax rate in per cent, orders as a ratio.
  const taxRate = goods.taxRate / 100;
  return {
    ...line,
    materialId: goods.productId,
    materialCode: productCode,
    productName,
    className,
    classId,
    brandId,
    brandName,
    unitType,
    baseUnitName,
    taxRate,
    lowVolume,
    categoryName: className,
    picturePath: goods.pic1,
    smallestUnitId: `u${classId}`,
    smallestUnitName: baseUnitName,
    stockQuantity: stockFor(goods.productId, line),
    packageJsonValue: line['packingUnitDTOList']?.length ? JSON.stringify(line['packingUnitDTOList']) : '',
    packingUnitDTOList: undefined,
    producePackageJson: undefined,
    unitPrice: price.toNumber(),
    businessDealPrice: dealPrice.toNumber(),
    dealPrice: dealPrice.toNumber(),
    businessQuantity: quantity.toNumber(),
    dealTotalPrice: dealTotalPrice.toNumber(),
    totalTax: taxIn(dealTotalPrice, taxRate).toNumber(),
  };
}

/** A gift or a tied product, with the policy that grants it. */
function childRecord(productId: string, quantity: Big, price: Big, policy: Body, line: Body = {}): Body {
  const goods = findGoods(productId) ?? refuse('搭配的商品已下架');
  const full = Big(goods.unitPrice);
  return lineRecord(
    { ...line, ...policy, kind: '1', orderQuantity: quantity.div(packs(line)).toNumber() },
    { goods, quantity, price: full, dealPrice: price },
  );
}

function giftsOf({ policies }: Goods, quantity: Big): Body[] {
  const gift = policies?.gift;
  const free = gift ? quantity.div(gift.every).round(0, Big.roundDown).times(gift.free) : Big(0);
  return gift && free.gt(0)
    ? [childRecord(gift.productId, free, Big(0), { policyType: 'Buy_Gifts', policyId: '41', policyInfoId: '411' })]
    : [];
}

function tiedTo({ policies, productName }: Goods, quantity: Big, children: Body[]): Body[] {
  const tying = policies?.tying;
  // Submitted orders also contain the gifts. They are left out here, as they follow from the quantity.
  return children
    .filter(({ policyType }) => policyType !== 'Buy_Gifts')
    .map((child) => {
      const wanted = Big(child['orderQuantity'] || 0).times(packs(child));
      const most = tying ? Math.min(tying.most, quantity.times(tying.ratio).toNumber()) : 0;
      if (!tying || String(child['materialId']) !== tying.productId) throw `${productName}没有该搭售商品`;
      if (wanted.gt(most)) throw `搭售数量超过${productName}允许的最大数量${most}`;
      return childRecord(tying.productId, wanted, Big(tying.price), { policyType: 'Tying', policyId: '42', policyInfoId: '421' }, child);
    });
}

/** A priced line with another quantity. */
export function withQuantity<Line extends Body>(line: Line, businessQuantity: number) {
  const dealTotalPrice = cents(Big(line['dealPrice'] ?? 0).times(businessQuantity));
  const totalTax = taxIn(dealTotalPrice, line['taxRate'] ?? 0).toNumber();
  return { ...line, businessQuantity, dealTotalPrice: dealTotalPrice.toNumber(), totalTax };
}

/** The total of some lines, and the tax in it. */
export const totalsOf = (lines: Body[]) => ({
  orderDealTotalPrice: sum(lines.map(({ dealTotalPrice }) => dealTotalPrice ?? 0)).toNumber(),
  tax: sum(lines.map(({ totalTax }) => totalTax ?? 0)).toNumber(),
});

/** The benefits of a line besides its price. */
function enjoyed({ policies }: Goods, dealTotal: Big, isReduced: boolean): Body {
  const { points, cashBack, quantity } = policies ?? {};
  return {
    ...(isReduced &&
      quantity && { Quantity: [{ orderEnjoymentValue: 0, policyDesc: `满${quantity.from}享${Number(quantity.rebate) * 10}折` }] }),
    ...(points && {
      Integral: [
        { orderEnjoymentValue: dealTotal.times(points).round(0, Big.roundDown).toNumber(), policyDesc: `每消费1元得${points}积分` },
      ],
    }),
    ...(cashBack && {
      Buy_Rebate: [
        { orderEnjoymentValue: cents(dealTotal.times(cashBack)).toNumber(), policyDesc: `按成交额返利${Number(cashBack) * 100}%` },
      ],
    }),
  };
}

function priceLine(line: Body, hasPolicies: boolean, typedPrice: unknown, counts = packs): Body {
  const goods = findGoods(line['materialId']) ?? refuse('商品不存在或已下架，请重新选择');
  const quantity = Big(line['orderQuantity'] || 0).times(counts(line));
  if (quantity.lte(0)) throw `${goods.productName}的业务量必须大于0`;
  if (!hasPolicies) {
    const price = Big(line['unitPrice'] || 0);
    if ((line['unitPrice'] ?? '') === '') throw `请填写${goods.productName}的单价`;
    return { ...lineRecord(line, { goods, quantity, price, dealPrice: price }), selectedPolicyList: [], orderMerchandiseDTOList: [] };
  }
  const { policies = {} } = goods;
  const isReduced = Boolean(policies.quantity && quantity.gte(policies.quantity.from));
  const price = Big(Number(typedPrice) || goods.unitPrice);
  const dealPrice = isReduced ? price.times(policies.quantity!.rebate).round(4) : price;
  const children = [...giftsOf(goods, quantity), ...tiedTo(goods, quantity, line['orderMerchandiseDTOList'] ?? [])];
  const kinds = [isReduced && 'Quantity', policies.tying && 'Tying', policies.gift && 'Buy_Gifts'].filter(Boolean);
  const record = lineRecord(line, { goods, quantity, price, dealPrice });
  return {
    ...record,
    selectedPolicyList: kinds.length ? kinds : ['Base'],
    policyType: kinds,
    otherPolicyList: enjoyed(goods, Big(record['dealTotalPrice']), isReduced),
    orderMerchandiseDTOList: children,
  };
}

/** The discount by the chosen coupons and red packets. A refusal names the coupon, so that the client can remove it. */
function reduction(seller: string, total: Big, { policyCouponInfoDTOList: coupons = [], promoPolicyGetDTOS: red = [] }: Body): Big {
  if (coupons.length && red.length) throw '优惠劵和红包不能叠加使用';
  const usable = couponsFor(seller, total.toNumber());
  for (const { id, name } of coupons as Body[]) if (!usable.some((coupon) => coupon.id === id)) throw `优惠劵“${name}”不满足使用条件`;
  const packets = redEnvelopesOf(seller);
  for (const { id } of red as Body[]) if (!packets.some((packet) => packet.id === id)) throw '红包已失效，请重新选择';
  return sum([...coupons, ...red].map(({ money }) => Big(money)));
}

/**
 * The source of an order's prices: the policies, or the typed prices. These count for open packing, for special units, for work that is
 * paid by piece, and for offers.
 */
export type Pricing = 'policies' | 'openPacking' | 'typed' | 'worked' | 'offered';

/** Whether the payment terms were defined for this order only. */
export const hasOwnTerms = (pricing: Pricing): boolean => pricing === 'typed' || pricing === 'worked';

/** Adds the markup that some buyers pay for goods from a warehouse elsewhere. */
function withMarkup(line: Body, companyId: string): Body {
  const makeUpPrice = line['warehouseType'] === 'DIFFERENT_WAREHOUSE' ? markupOf(companyId, line['warehouseId'], line['materialId']) : 0;
  if (!makeUpPrice) return { ...line, makeUpPrice: 0, totalMakeUpPrice: 0 };
  const { businessQuantity } = line;
  const totalMakeUpPrice = cents(Big(makeUpPrice).times(businessQuantity)).toNumber();
  const dealPrice = Big(line['dealPrice']).plus(makeUpPrice).toNumber();
  return withQuantity({ ...line, makeUpPrice, totalMakeUpPrice, dealPrice }, businessQuantity);
}

/** Calculates the prices of an order from the client. An order that can't be sold is refused with a text. */
export function priceOrder(body: Body, orderType: 'Purchase' | 'Sale', pricing: Pricing = 'policies'): Body {
  const partner = findPartner(body['customerId']) ?? refuse('往来单位不存在');
  const isConnected = partner.connectionFlag === 'connect' || partner.resourceType === 'AGENT';
  const hasPolicies = pricing === 'policies' && (orderType === 'Sale' || isConnected);
  const lines = ((body['orderMerchandiseDTO'] ?? []) as Body[]).map((line) => {
    // In a sale, the user may type another price than the usual one.
    const priced = priceLine(line, hasPolicies, orderType === 'Sale' && line['unitPrice'], pricing === 'typed' ? () => Big(1) : packs);
    return withMarkup(priced, orderType === 'Sale' ? partner.companyId : ownCompany);
  });
  if (!lines.length) throw '请添加商品';
  const all = lines.flatMap((line) => [line, ...(line['orderMerchandiseDTOList'] as Body[])]);
  const total = sum(all.map((line) => Big(line['dealTotalPrice'])));
  // The company that has issued the coupons. Between two partners, it is the seller.
  const issuer = isBetweenPartners(body['customerId']) ? sellerIn(body['customerId']) : partner.companyId;
  const reduced = total.minus(reduction(issuer, total, body));
  const due = reduced.lt(0) ? 0 : reduced.toNumber();
  const [supplier, buyer] = orderType === 'Purchase' ? [partner.companyId, ownCompany] : [ownCompany, partner.companyId];
  return {
    orderMerchandiseDTO: lines,
    supplierEnterpriseId: supplier,
    purchaseEnterpriseId: buyer,
    policyCouponInfoDTOList: body['policyCouponInfoDTOList'] ?? [],
    promoPolicyGetDTOS: body['promoPolicyGetDTOS'] ?? [],
    orderTotalPrice: total.toNumber(),
    orderDealTotalPrice: due,
    orderDealTotalPoint: sum(lines.map((line) => Big(line['otherPolicyList']?.Integral?.[0]?.orderEnjoymentValue ?? 0))).toNumber(),
    ordercutbillTotalPrice: Math.min(partner.cutBill, due),
    tax: sum(all.map((line) => Big(line['totalTax']))).toNumber(),
  };
}

import { cartContent } from '../../world/purchasing/cart';
import { offeredAssets } from '../../world/finance/assets';
import { depositWithin } from '../../world/deposits';
import { findGoods, goods, type Goods, type Packing } from '../../world/goods';
import { availableOf, findUndecided, lastPriceOf, openOrder, placeOrder } from '../../world/ordering/orders';
import { findPartner, type PartnerRecord } from '../../world/partners';
import { changePurchase, placePurchase, pricePurchase } from '../../world/ordering/partnerOrders';
import { priceOrder } from '../../world/ordering/pricing';
import { changeWithinLimit } from '../../world/purchasing/limited';
import { projects } from '../../world/projects';
import { buyersFor, companyName, type Listed, sellersFor, tradingCompany } from '../../world/zezeva/accounts';
import { couponsFor, redEnvelopesOf, unspent } from '../../world/ordering/vouchers';
import { stockFor } from '../../world/stock';
import { paymentOf } from '../../world/marketing/policies';
import { search } from '../collection';
import { type Body, type Handlers, refuse } from '../handler';
import { page } from '../page';

const partnerRow = ({ companyId, relationId, shortname, connectionFlag, resourceType, zezevaFlag }: Listed) => ({
  companyId,
  companyName: companyName(companyId),
  relationId,
  shortname,
  connectionFlag,
  resourceType,
  zezevaFlag,
  taxRate: 13,
});

const partnersOf = (records: Listed[]) => (body: Body) => {
  const { shortname = '', connectionFlag, resourceType } = body;
  const found = records.filter(
    (partner) =>
      partner.shortname.includes(shortname) &&
      (resourceType !== 'NOT_AGENT' || partner.resourceType !== 'AGENT') &&
      (!connectionFlag || partner.connectionFlag === connectionFlag),
  );
  return page(found.map(partnerRow), body);
};

/** Finds a trading partner. For a customer's account, this can also be the company itself. */
function partnerOf(id: unknown, userName = ''): PartnerRecord {
  return findPartner(id) ?? sellersFor(userName).find(({ companyId }) => companyId === String(id)) ?? refuse('往来单位不存在');
}

/** A product as it can be ordered from the warehouse that was asked for. */
export const productRow =
  (warehouse: Body) =>
  ({ policies: _policies, packings, isForbidden, firstStock: _firstStock, ...product }: Goods) => ({
    ...product,
    price: product.unitPrice,
    packingUnitDTO: packings[0],
    purchaseBomId: `b${product.productId}`,
    useTypeEnum: isForbidden ? 'FORBIDDEN' : 'ALLOWED',
    stockQuantity: stockFor(product.productId, warehouse),
  });

function products(body: Body) {
  const { condition: searched = '', classId: asked, subjectId } = body;
  if (subjectId) {
    const assets = search(offeredAssets, { subjectId, productName: searched });
    return page(
      assets.map(({ productId, productName }) => ({ productId, productName })),
      body,
    );
  }
  const isOffered = ({ productName, productCode, classId }: Goods): boolean =>
    `${productName}${productCode}`.includes(searched) && (!asked || classId === String(asked));
  return page(goods.filter(isOffered).map(productRow(body)), body);
}

/** The last price between the user's company and a partner. */
export function lastPrice({ productId, customerId, orderType }: Body, userName: string): number | undefined {
  const [own, partner] = [tradingCompany(userName), String(customerId)];
  return orderType === 'Purchase' ? lastPriceOf(productId, own, partner) : lastPriceOf(productId, partner, own);
}

/** The policies of products: one to choose, and others that apply by themselves. */
function policies({ merchandiseDTOList = [] }: Body) {
  return (merchandiseDTOList as Body[]).flatMap(({ materialId }) => {
    const product = findGoods(materialId);
    if (!product) return [];
    const { quantity, tying, points, cashBack } = product.policies ?? {};
    const merchandise = {
      unitPrice: product.unitPrice,
      hidePolicyList: { Base: [{ rebate: '1', initialPolicyId: '40' }] },
      optionPolicyList: {
        ...(tying && {
          Tying: [{ tyingPolicyDetailList: [{ tyingId: '42', policyDesc: `可搭售${findGoods(tying.productId)?.productName}` }] }],
        }),
        ...(quantity && {
          Quantity: [{ numId: '43', policyDesc: `满${quantity.from}${product.baseUnitName}享${Number(quantity.rebate) * 10}折` }],
        }),
      },
      otherPolicyList: {
        ...(points && { Integral: [{ pointId: '44', policyDesc: `每消费1元得${points}积分` }] }),
        ...(cashBack && { Buy_Rebate: [{ basePolicyId: '45', policyDesc: '按成交额返利' }] }),
      },
    };
    return [{ materialId, merchandise }];
  });
}

/** The products that can be tied to each product of the order. */
function tyingProducts({ merchandiseDTOList = [] }: Body) {
  const lines = (merchandiseDTOList as Body[]).map(({ materialId }) => {
    const tying = findGoods(materialId)?.policies?.tying;
    const tied = findGoods(tying?.productId);
    const option = tying &&
      tied && {
        sonProductId: tied.productId,
        materialId: tied.productId,
        materialCode: tied.productCode,
        classId: tied.classId,
        productName: tied.productName,
        unitName: tied.baseUnitName,
        taxRate: tied.taxRate,
        reBate: tying.price,
        ratio: tying.ratio,
        maxTyNum: tying.most,
        tyingId: '42',
        tyingInfoId: '421',
      };
    return { materialId, optionPolicyList: option ? { Tying: [option] } : {} };
  });
  return { merchandiseDTOList: lines };
}

const packingRow = (packing: Packing): Body => ({ ...packing, childList: packing.childList?.map(packingRow) });

const cutBill = ({ customerId }: Body) => ({ money: partnerOf(customerId).cutBill });
const paymentKinds = ({ customerId, customerEnterpriseId = customerId }: Body) => [paymentOf(partnerOf(customerEnterpriseId))];

/** Entering orders: partners, products, the computation of an order and its submission. */
export const ordering = {
  account: {
    downLimit: ({ supplierEnterpriseId, purchaseEnterpriseId }: Body, userName: string) => {
      const { warehouses, limitFlag } = partnerOf(supplierEnterpriseId ?? purchaseEnterpriseId, userName);
      return { storageWarehouseList: warehouses, limitFlag };
    },
  },
  product: {
    pageQueryAuthorizedProduct: products,
    getAuthorizedProductUnit: ({ productId }: Body) => findGoods(productId)?.packings.map(packingRow),
  },
  vodidiPurchase: {
    purchaseAuthorizeCompanyInfoFilter: (body: Body, userName: string) => partnersOf(sellersFor(userName))(body),
    selectCutBillByCondition: cutBill,
  },
  vodidiSale: {
    getAuthSupplierNew: (body: Body, userName: string) => partnersOf(buyersFor(userName))(body),
    selectCutBillByCondition: cutBill,
    payKindSearchByCondition: paymentKinds,
    salePayKindSearchByCondition: paymentKinds,
    purchasePolicySearchByMerchandiseAll: policies,
    policySearchByMerchandise: policies,
    salePolicyMerchandiseQuery: tyingProducts,
  },
  vodidiOrder: {
    orderAddition: (body: Body) => pricePurchase(body),
    saleOrderAddition: (body: Body) => priceOrder(body, 'Sale'),
    checkIndefinitePackingOrder: (body: Body) => pricePurchase(body, 'openPacking'),
    insertPurchaseInfo: (body: Body, createUser: string) => void placePurchase(body, { createUser }),
    insertSaleInfo: (body: Body, createUser: string) => void placeOrder(body, 'Sale', { createUser }),
    createIndefinitePackingOrder: (body: Body, createUser: string) => void placePurchase(body, { createUser, pricing: 'openPacking' }),
    updateIndefinitePackingOrder: changePurchase,
    updateOrder: changeWithinLimit,
    pusrchaseUpdateSearch: (body: Body) => (body['businessNo'] ? cartContent(body['businessNo']) : openOrder(body)),
    getDemandLastPrice: lastPrice,
    getAvailableOrderInfo: ({ customerId, purchaseEnterpriseId }: Body) => ({
      itemList: [{ availableBalance: availableOf(partnerOf(customerId ?? purchaseEnterpriseId)) }],
    }),
    getAvailableBalanceBySupplierId: ({ supplierId }: Body, userName: string) => availableOf(partnerOf(supplierId, userName)),
    getCustomerUnShippedAmount: ({ customerId }: Body, userName: string) => availableOf(partnerOf(customerId, userName)),
    querySupplierPaymentAmount: ({ supplierId }: Body, userName: string) => ({
      paymentAmount: partnerOf(supplierId, userName).firstPayment ?? 0,
    }),
    getOrderCouponForPage: (body: Body) => {
      const lines = (body['orderMerchandiseDTO'] ?? []) as Body[];
      const total = lines.reduce((sum, { dealTotalPrice }) => sum + Number(dealTotalPrice), 0);
      const usable = unspent(couponsFor(String(body['supplierEnterpriseId']), total), body['policyCouponInfoDTOList']);
      return page(
        usable.map((coupon) => ({ ...coupon, enableQuantity: usable.length })),
        body,
      );
    },
    getPolicyRedPackPage: (body: Body) => page(unspent(redEnvelopesOf(String(body['enterpriseId'])), body['promoPolicyGetDTOS']), body),
    orderAddDeposit: ({ orderNo, orderDeposit }: Body) => {
      const { orderDealTotalPrice } = findUndecided({ orderNo });
      edit(orderNo, { earnestMoney: depositWithin(orderDealTotalPrice, orderDeposit) });
    },
    updateOrderRemarks: noteRemarks,
    updateOrderAccessory: ({ orderNo, orderAccessory, orderAccessoryName }: Body) => edit(orderNo, { orderAccessory, orderAccessoryName }),
  },
  vodidiFixedAssets: {
    project: {
      findProjectNoInfo: (body: Body) =>
        page(
          projects.map((project) => ({ ...project, projectNoName: project.projectName })),
          body,
        ),
    },
  },
} satisfies Handlers;

const edit = (orderNo: unknown, fields: Body): void => void Object.assign(findUndecided({ orderNo }), fields);

/** Once an order is submitted, a connected buyer reads it, too: then the seller keeps remarks of its own. */
function noteRemarks({ orderNo, orderRemarks }: Body, userName: string): void {
  const { orderStatus, zezevaDemandConnection, supplierEnterpriseId: seller } = findUndecided({ orderNo });
  const isShared = orderStatus !== 'Wait_Submit' && zezevaDemandConnection === 'connect';
  edit(orderNo, isShared && seller === tradingCompany(userName) ? { sellerRemarks: orderRemarks } : { orderRemarks });
}

import { findGoods, goods, type Goods } from '../../world/goods';
import { findPartner, suppliers } from '../../world/partners';
import type { Body, Handlers } from '../handler';
import { page } from '../page';

const policyTypes = ({ policies = {} }: Goods): string[] => [
  ...(policies.tying ? ['Tying'] : []),
  ...(policies.quantity ? ['Quantity'] : []),
  ...(policies.gift ? ['Buy_Gifts'] : []),
];

/** A product as a connected supplier's shop shows it. */
function shopRow(product: Goods): Body {
  const { packings, policies, isForbidden: _isForbidden, firstStock: _firstStock, unitPrice, ...row } = product;
  const types = policyTypes(product);
  return {
    ...row,
    className: row.productName,
    price: unitPrice,
    discountedPrices: policies?.quantity ? String(Number(unitPrice) * Number(policies.quantity.rebate)) : unitPrice,
    packingUnitDTO: packings[0],
    basePolicyDTOS: types.map((policyType, index) => ({ policyType, basePolicyId: `${product.productId}${index}` })),
    selectedPolicyList: types.filter((type) => type !== 'Buy_Gifts').slice(0, 1),
  };
}

const onSale = (): Goods[] => goods.filter(({ isForbidden }) => !isForbidden);

/** The days on which the user has signed in, by supplier. */
const signedDays = new Map<string, string[]>();
const today = (): string => new Date().toLocaleDateString('sv');
const daysOf = (supplierId: unknown): string[] => signedDays.get(String(supplierId)) ?? [];

/** The mall of the connected suppliers, and their rewards for daily sign-ins. */
export const mall = {
  product: {
    queryConnectionProductGroupByClass: (body: Body) =>
      page([...new Map(onSale().map(({ classId, className }) => [classId, { classId, className }])).values()], body),
    queryConnectionProductByCondition: (body: Body) => {
      const { classId, condition = '' } = body;
      const found = onSale().filter(
        (product) => (!classId || product.classId === String(classId)) && product.productName.includes(condition),
      );
      return page(found.map(shopRow), body);
    },
    queryProductPackingByOrder: ({ productId }: Body) => ({ onePackingUnitDTOList: findGoods(productId)?.packings ?? [] }),
  },
  vodidiPurchase: { specialCheck: ({ supplierId }: Body) => String(supplierId) === suppliers[0]!.companyId },
  vodidiSale: {
    userSignInCheck: ({ supplierId }: Body) => findPartner(supplierId)?.connectionFlag === 'connect',
    checkBasePolicyByIds: ({ basePolicyDTOS }: Body) => basePolicyDTOS,
    selectUserSignInPage: ({ supplierId }: Body) => {
      const signed = daysOf(supplierId).length;
      return Array.from({ length: 7 }, (_day, index) => ({ day: `第${index + 1}天`, flag: index < signed ? 1 : 0 }));
    },
    getUserSignIn: ({ supplierId }: Body) => {
      const days = daysOf(supplierId);
      return days.length
        ? { continuedays: days.length, availableNumber: Math.floor(days.length / 7), lastUpdatetime: `${days.at(-1)} 08:00:00` }
        : undefined;
    },
    insertUserSignIn: ({ supplierId }: Body) => {
      const days = daysOf(supplierId);
      if (days.includes(today())) throw '今天已经签到过了';
      signedDays.set(String(supplierId), [...days, today()]);
    },
    queryPurchaseAuthorizedProduct: (body: Body) => page(onSale().slice(0, 2).map(shopRow), body),
  },
} satisfies Handlers;

/*
 * Defines the approval requests of a group's companies, one kind for each category. Each kind gets
 * a tab for every entry of `groupStates`, and the tab asks the server for its category and state.
 * Categories with goods are drawn with product lines and a sum, the others with a few facts about
 * the amount. Details show the request as it was listed.
 */
import { call } from '@/api/endpoint';
import { groupGm } from '@/api/groupGm';
import type { ApprovalRequest, GroupState, RequestCategory, RequestedProduct } from '@/api/records/group/approvalRequests';
import type { ProductLine } from '@/components/card/KtProductItem';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { asListed, type Drawing, type Fact, type Kind, tab } from '@/documents/kind';
import { groupStates, memberSearch, memberSearchNames, numberName, totalOf } from '../kit/groupLists';

/**
 * A quantity that is missing or not a number becomes 0, so the text never shows `NaN`: `3` with
 * the unit 箱 gives 3箱. A missing price shows as `-`, but a price of 0 is kept.
 */
const toLine = (product: RequestedProduct): ProductLine => ({
  className: product.productName,
  picture: unit.getUploadUrl(product.picturePath),
  price: product.businessDealPrice ?? '-',
  quantity: `${Number(product.businessQuantity) || 0}${product.smallUnitName ?? ''}`,
  packageValueList: product.packageValueList,
  taxRate: product.taxRate ?? 0,
});

/** The quantity and the price of all goods. Undefined for a request without goods. */
export function sumOf({ productInfoDTOS }: ApprovalRequest): string | undefined {
  if (!productInfoDTOS?.length) return undefined;
  const quantity = unit.math.add(0, ...productInfoDTOS.map(({ businessQuantity }) => businessQuantity));
  // Renames the fields to the pairs that `totalOf` takes. For 2 pieces at 10 and 3 at 5 it
  // receives `{ price: 10, quantity: 2 }` and `{ price: 5, quantity: 3 }`, while the quantity
  // above is 5.
  const total = totalOf(productInfoDTOS.map(({ businessDealPrice: price, businessQuantity }) => ({ price, quantity: businessQuantity })));
  return `共${unit.currency(quantity, { prefix: '' })}件商品 总额：${total}`;
}

const asGoods: Drawing<ApprovalRequest> = {
  caption: ({ billNo, childrenCompanyName }) => ({ left: `单据号:${billNo ?? ''}`, right: childrenCompanyName ?? '' }),
  lines: ({ productInfoDTOS }) => (productInfoDTOS ?? []).map(toLine),
  sum: sumOf,
};

/**
 * The label of the number depends on the state, so the caller must pass the state of the tab. An
 * empty `applyNo` falls back to `billNo`.
 */
export const moneyFacts = ({ applyNo, billNo, childrenCompanyName, applyMoney }: ApprovalRequest, status: GroupState): Fact[] => [
  [numberName(status), applyNo || billNo],
  ['成员公司名称', childrenCompanyName],
  ['金额', knownCurrency(applyMoney, { format: true })],
];

/**
 * Works in two steps: the first call fixes the category and the drawing, and the function it
 * returns is given to `map` and makes one tab from a pair of title and state.
 */
const inState =
  (approvalCategory: RequestCategory, hasGoods: boolean) =>
  ([title, status]: (typeof groupStates)[number]) =>
    tab<ApprovalRequest>({
      title,
      value: status,
      list: call(groupGm.selectManagerApproval, { approvalCategory, status }),
      search: memberSearch,
      searchNames: memberSearchNames,
      total: (count) => `共有${count}条业务信息`,
      detail: asListed,
      owner: ({ customerName, picture, createDate }) => ({
        person: { staffName: customerName || '-', avatar: picture, date: unit.formatDate(createDate ?? Date.now(), 'YYYY-MM-DD HH:mm') },
      }),
      ...(hasGoods ? asGoods : { facts: (request) => moneyFacts(request, status) }),
    });

/** Requests of the group's companies to the head office, of one category. The head office decides on another screen. */
const requests = (title: string, approvalCategory: RequestCategory, { hasGoods = false } = {}): Kind<ApprovalRequest> => ({
  title,
  detailTitle: `${title}详情`,
  tabs: groupStates.map(inState(approvalCategory, hasGoods)),
});

export const saleRequests = requests('销售审批', 'SALE_APPROVAL', { hasGoods: true });
export const purchaseRequests = requests('采购审批', 'PURCHASE_APPROVAL', { hasGoods: true });
/**
 * Without `hasGoods` the tabs show `moneyFacts`, so the amount comes from `applyMoney` and not
 * from product lines.
 */
export const paymentRequests = requests('付款审批', 'PAY_APPROVAL');
export const projectRequests = requests('项目审批', 'PROJECT_APPROVAL');
export const financingRequests = requests('融资审批', 'FINANCE_APPROVAL');
export const investmentRequests = requests('投资审批', 'INVESTMENT_APPROVAL');

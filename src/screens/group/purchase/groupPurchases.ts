/*
 * Defines the purchases of the group as one Kind, with a tab for each state in groupStates. Adding
 * and changing share PurchaseDialog and differ in what they pass to it and in the call that sends
 * the entry. Only pending purchases can be changed, and no tab has a detail screen. The texts of
 * the goods come from the same helpers that the dialog uses, so both show a line alike.
 */
import { call } from '@/api/endpoint';
import { groupGm } from '@/api/groupGm';
import { product as productApi } from '@/api/product';
import type { GroupState } from '@/api/records/group/approvalRequests';
import type { GroupPurchase, GroupPurchaseEntry, GroupPurchaseLine } from '@/api/records/group/groupPurchases';
import type { ProductSupplier } from '@/api/records/ordering/trade';
import type { Chosen } from '@/components/form/formField';
import { choices, select } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import { isSame } from '@/core/trees';
import { dialog } from '@/documents/ask';
import { type Kind, noDetail, tab } from '@/documents/kind';
import type { Page } from '@/documents/operation';
import { customerOwner } from '@/documents/owners';
import { adding, editing } from '@/documents/usual';
import { getPayTerm } from '@/vocabulary/orders';
import { groupStates, numberName } from '../kit/groupLists';
import { PurchaseDialog } from './PurchaseDialog';
import { countedIn, priceText, productLine, quantityOf, totalPrice } from './purchaseLines';

/** The supplier of a purchase, with the relation to the company. If the supplier isn't found any more, the purchase's own data are used. */
async function supplierOf({ suppierId, suppierName, relationId }: GroupPurchase, page: Page): Promise<Chosen<ProductSupplier>> {
  // The search goes by name and may return other suppliers too, so the id decides which one is
  // meant.
  const found = await page.read(call(productApi.getNoLinkSupplierForCentralized, { condition: suppierName ?? '' }));
  const current = found?.itemList?.find(({ companyId }) => isSame(companyId, suppierId));
  // The order matters: data of the supplier found replace the saved relationId, while label and
  // value come last and keep the saved name and id.
  return { relationId, ...current, label: suppierName || '-', value: suppierId ?? '' };
}

const add = adding({
  needed: 'never',
  // No purchase is passed, so the dialog opens empty.
  ask: ({ permissions }) => dialog(PurchaseDialog, { rel: permissions.perSearchRel }),
  send: (entry: GroupPurchaseEntry) => call(groupGm.addManagerPurchase, entry),
});

const edit = editing({
  needed: 'never',
  // The supplier is awaited before the dialog is made, because the dialog takes its starting
  // values once, on its first render.
  ask: async (purchase: GroupPurchase, page) =>
    dialog(PurchaseDialog, { purchase, supplier: await supplierOf(purchase, page), rel: page.permissions.perSearchRel }),
  // The dialog's entry has no id, so it is added here from the purchase being changed.
  send: ({ id }, entry) => call(groupGm.updateManagerPurchase, { ...entry, id }),
});

const linesOf = ({ prductionList }: GroupPurchase): GroupPurchaseLine[] => prductionList ?? [];

/**
 * The status drives the whole tab: the list, the product search, the name of the number and the
 * operations. For "EFFECTIVE" the caption begins with "批准单号", for the other two states with
 * "申请单号".
 */
const inState = ([title, status]: readonly [string, GroupState]) =>
  tab<GroupPurchase>({
    title,
    value: status,
    list: call(groupGm.selectManagerPurchase, { status }),
    search: () => [
      select('货品信息', 'product', 'productSelectName', choices(groupGm.findProductPage, 'productName', 'productId', { status })),
      periodField,
    ],
    searchNames: { product: 'productId' },
    detail: noDetail,
    owner: ({ childrenCompanyName, createDate }) => customerOwner(childrenCompanyName, createDate),
    caption: ({ billNo, payCategory }) => ({ left: `${numberName(status)}：${billNo ?? ''}`, right: getPayTerm(payCategory) }),
    lines: (purchase) =>
      linesOf(purchase).map((line) => ({
        ...productLine(line),
        price: priceText(line),
        quantity: `${quantityOf(line) ?? ''}${countedIn(line)}`,
      })),
    // Reckoned from base quantities, even where the lines above show packs.
    sum: (purchase) => `总额：${totalPrice(linesOf(purchase))}`,
    facts: ({ suppierName }) => [['供应商名称', suppierName]],
    operations: status === 'PENDING_APPROVAL' ? [edit] : [],
  });

/** Purchases by the head office for the group's companies. */
export const groupPurchases: Kind<GroupPurchase> = { title: '集团采购', tabs: groupStates.map(inState), add };

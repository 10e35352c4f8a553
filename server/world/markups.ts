/** What a customer pays more for goods from a warehouse elsewhere, for each unit. */
export interface MarkupList {
  purchaseEnterpriseId: string;
  warehouseId: string;
  merchandiseList: { merchandiseId: string; makeUpPrice: number }[];
}

export const markupLists: MarkupList[] = [
  {
    purchaseEnterpriseId: '2108',
    warehouseId: '8101',
    merchandiseList: [
      { merchandiseId: '7001', makeUpPrice: 0.35 },
      { merchandiseId: '7300', makeUpPrice: 0.6 },
    ],
  },
];

/**
 * Lists for exactly this customer and warehouse are searched, and the first entry for the product
 * wins. Ids are compared as text, so warehouse 8101 may be a number. Customer 2108 gets 0.35 for
 * product 7001 there, and 0 for an unlisted one.
 */
export const markupOf = (companyId: string, warehouseId: unknown, productId: unknown): number =>
  markupLists
    .filter((list) => list.purchaseEnterpriseId === companyId && list.warehouseId === String(warehouseId))
    .flatMap(({ merchandiseList }) => merchandiseList)
    .find(({ merchandiseId }) => merchandiseId === String(productId))?.makeUpPrice ?? 0;

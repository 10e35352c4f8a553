import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { DeliveredProduct, GoodsReturn, ReturnItem, ReturnState } from '@/api/records/afterSale/returns';
import type { ProductLine } from '@/components/card/KtProductItem';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { role } from '@/components/theme';
import { getBaseUnitName, getDocumentProductName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown, knownCurrency, math, reckoned } from '@/core/unit/money';

/** A returned product, without price and quantity. */
export const returnedProduct = (item: DeliveredProduct & { baseUnitName?: string }): ProductLine => ({
  productName: getDocumentProductName(item),
  brandName: item.brandName,
  packageValueList: item.packageValueList,
  picture: unit.getUploadUrl(item.picturePath),
  smallUnitName: getBaseUnitName(item),
});

export const LinePrice = ({ price }: { price: Amount }): React.ReactNode => (
  <Text style={styles.price}>{knownCurrency(price, { fixed: knownPriceDecimals() }) ?? '--'}</Text>
);

type Count = [label: string, quantityOf: (item: ReturnItem) => Amount];

/** The quantities that are shown in each state. */
const counts: Partial<Record<ReturnState, Count[]>> = {
  Sale_Return_It_Has_Arrived: [['实际量', ({ newToGoodsNum }) => newToGoodsNum]],
  Sale_Return_Tested: [
    ['实际量', ({ newTheActuaQuantity }) => newTheActuaQuantity],
    ['合格量', ({ newQualifiedQuantity }) => newQualifiedQuantity],
    ['不合格量', ({ newFailedQuantity }) => newFailedQuantity],
  ],
  Sale_Return_Warehousing: [['入库量', ({ actualStorageQuantity }) => actualStorageQuantity]],
};

export const itemsOf = ({ returnOfGoodsBillDetailDTOList }: GoodsReturn): ReturnItem[] => returnOfGoodsBillDetailDTOList ?? [];

const quantityOf = (item: ReturnItem, state: ReturnState): Amount =>
  (state === 'Sale_Return_Expired' ? item.newSaleTheFailureOf : undefined) ?? item.plannedReturnQuantity;

/** How much was counted, if that isn't what was planned. */
function countedOtherwise(item: ReturnItem, state: ReturnState): Count[] {
  const [first] = counts[state] ?? [];
  const counted = first?.[1](item);
  return first && isKnown(counted) && Number(counted) !== Number(quantityOf(item, state)) ? [first] : [];
}

/** What the returned goods come to. Undefined if others came than planned: the customer doesn't get the planned sum then. */
export const totalOf = (doc: GoodsReturn, state: ReturnState): Amount =>
  itemsOf(doc).some((item) => countedOtherwise(item, state).length)
    ? undefined
    : reckoned(math.add, ...itemsOf(doc).map((item) => reckoned(math.multiply, item.returnPrice, quantityOf(item, state))));

/** A returned product with price and quantity, for lists and details. */
export function returnItem(item: ReturnItem, state: ReturnState, orderLabel: string, isDetail = false): ProductLine {
  const product = returnedProduct(item);
  const quantity = quantityOf(item, state);
  return {
    ...product,
    billNo: `${orderLabel}${item.orderNo ?? ''}`,
    price: item.returnPrice,
    unitPriceDecimal: knownPriceDecimals(),
    quantity: quantity === undefined ? undefined : `${quantity}${product.smallUnitName}`,
    expandList: (isDetail ? (counts[state] ?? []) : countedOtherwise(item, state)).map(([label, countOf]) => ({
      label,
      value: countOf(item) ?? 0,
    })),
  };
}

const styles = StyleSheet.create({ price: { fontSize: 14, lineHeight: 20, color: role.ink } });

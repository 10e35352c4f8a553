import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { RemoteTransfer, RemoteTransferItem } from '@/api/records/issuing/remoteTransfers';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { ProductLine } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
import { getUnitName } from '@/core/productTexts';
import type { Amount } from '@/core/unit/money';
import type { Operation, Page } from '@/documents/operation';
import { changedBy } from '@/documents/run';
import { productNatureMap } from '@/vocabulary/orders';
import { shownProduct } from '../transferForm/shownProduct';
import { shownQuantity, timesText } from '@/vocabulary/quantities';

type Fact = NonNullable<ProductLine['expandList']>[number];

export const planned = (item: RemoteTransferItem): Amount => item.planQuantity;
export const moved = (item: RemoteTransferItem): Amount => item.transferQuantity;

/** A line of a transfer, with the quantity that counts in its state. */
export const transferLine = (item: RemoteTransferItem, quantityOf = planned): ProductLine => ({
  ...shownProduct(item),
  quantity: shownQuantity(quantityOf(item), getUnitName(item)),
});

/** "12件/3.6平方米": the second quantity only for goods that are counted twice. */
function inBothUnits(item: RemoteTransferItem, quantity: Amount, converted: Amount): string {
  const own = shownQuantity(quantity, getUnitName(item));
  return item.convertRatio ? `${own}/${shownQuantity(converted, item.convertUnitName)}` : own;
}

const natureOf = ({ productNature }: RemoteTransferItem): string => productNatureMap[productNature ?? ''] ?? '';

/** Figures under a line of a detail. */
export const counts = {
  planned: (item: RemoteTransferItem): Fact => ({ label: '计划量', value: shownQuantity(item.planQuantity) }),
  plannedInBoth: (item: RemoteTransferItem): Fact => ({
    label: '计划量',
    value: inBothUnits(item, item.planQuantity, item.convertPlanNum),
  }),
  movedInBoth: (item: RemoteTransferItem): Fact => ({
    label: '已移库量',
    value: inBothUnits(item, item.transferQuantity, item.convertTransferQuantity),
  }),
  nature: (item: RemoteTransferItem): Fact => ({ label: '性质', value: natureOf(item) }),
};

interface QuantityProps {
  item: RemoteTransferItem;
  /** Shows the moved quantity, not the planned one. */
  isMoved?: boolean;
}

const Quantity = ({ item, isMoved = false }: QuantityProps): React.ReactNode => {
  const { convertRatio, convertUnitName, oldUnitName } = item;
  const count = isMoved ? item.transferQuantity : item.planQuantity;
  const converted = isMoved ? item.convertTransferQuantity : item.convertPlanNum;
  const isCountedTwice = Boolean(convertRatio) && Number(count) > 0 && Number(converted) > 0;
  return (
    <>
      <Text style={styles.quantity}>{timesText(shownQuantity(count, (isCountedTwice && oldUnitName) || getUnitName(item)))}</Text>
      {isCountedTwice && <Text style={styles.text}>{`/ ${converted}${convertUnitName ?? ''}`}</Text>}
    </>
  );
};

interface RemovalProps {
  item: RemoteTransferItem;
  doc: RemoteTransfer;
  page: Page;
  operation: Operation<RemoteTransfer>;
}

const Removal = ({ item, doc, page, operation }: RemovalProps): React.ReactNode => {
  const { onPress } = changedBy(operation, doc, page) ?? {};
  return (
    <Touch accessibilityRole="button" accessibilityLabel={`删除${item.productName ?? ''}`} disabled={!onPress} onPress={onPress}>
      <Icon name="del" style={[styles.delete, !onPress && styles.disabled]} />
    </Touch>
  );
};

type LineRight = (doc: RemoteTransfer, index: number, page: Page) => React.ReactNode;

/** A quantity, also in the goods' second unit. */
export const quantity: LineRight = ({ items }, index) => items?.[index] && <Quantity item={items[index]} />;
export const movedQuantity: LineRight = ({ items }, index) => items?.[index] && <Quantity item={items[index]} isMoved />;

/** The quantity, and a button to remove the line unless it is the only one. */
export const removable =
  (removalOf: (item: RemoteTransferItem) => Operation<RemoteTransfer>): LineRight =>
  (doc, index, page) => {
    const item = doc.items?.[index];
    if (!item) return null;
    return (
      <>
        <Quantity item={item} />
        {doc.items!.length > 1 && <Removal item={item} doc={doc} page={page} operation={removalOf(item)} />}
      </>
    );
  };

/** What stands in place of the button if material has to stay: some of it has left, or the warehouse doesn't decide on it. */
export function stayMark({ items, sourceRemoteType }: RemoteTransfer, item: RemoteTransferItem): '删除' | '--' | undefined {
  const isAuxiliary = natureOf(item) === '安装辅料';
  if (isAuxiliary && Number(item.convertTransferQuantity || item.transferQuantity)) return '删除';
  return !isAuxiliary || (items ?? []).length <= 1 || sourceRemoteType === 'RDS' ? '--' : undefined;
}

/** The quantity of installation material, and a button to remove the line if that is possible. */
export const removableMaterial =
  (removalOf: (item: RemoteTransferItem) => Operation<RemoteTransfer>): LineRight =>
  (doc, index, page) => {
    const item = doc.items?.[index];
    if (!item) return null;
    const mark = stayMark(doc, item);
    return (
      <>
        <Quantity item={item} />
        {mark ? <Text style={styles.text}>{mark}</Text> : <Removal item={item} doc={doc} page={page} operation={removalOf(item)} />}
      </>
    );
  };

const styles = StyleSheet.create({
  quantity: { fontSize: 16, lineHeight: 20, fontWeight: '600', color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  delete: { fontSize: 20, color: role.danger },
  disabled: { color: role.edge },
});

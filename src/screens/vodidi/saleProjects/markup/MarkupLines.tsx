import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { DeleteIcon } from '@/components/base/DeleteIcon';
import { Lines } from '@/components/base/Lines';
import { KtProductItem, type ProductLine } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';
import type { MarkupLine } from './markupLines';

/** How much more a unit costs. */
export const MarkupPrice = ({ markup }: Pick<MarkupLine, 'markup'>): React.ReactNode => (
  <View style={styles.price}>
    <Text style={styles.label}>加价</Text>
    <Text style={styles.amount}>{unit.currency(markup, { prefix: '¥' })}</Text>
  </View>
);

export const shownProduct = ({ product }: MarkupLine): ProductLine => ({
  productName: getDistinctProductName(product),
  picture: unit.getUploadUrl(product.pic1),
});

interface Props {
  lines: MarkupLine[];
  onRemove: (line: MarkupLine) => void;
}

/** Products with their markups. Each can be removed. */
export const MarkupLines = React.memo(function MarkupLines({ lines, onRemove }: Props): React.ReactNode {
  const draw = React.useCallback(
    (line: MarkupLine) => (
      <KtProductItem
        data={shownProduct(line)}
        right={
          <View style={styles.right}>
            <MarkupPrice markup={line.markup} />
            <DeleteIcon name={line.product.productName} onPress={() => onRemove(line)} style={styles.bin} />
          </View>
        }
      />
    ),
    [onRemove],
  );
  return (
    <View style={styles.list}>
      <Lines lines={lines} draw={draw} />
    </View>
  );
});

const styles = StyleSheet.create({
  list: { marginTop: 8, backgroundColor: role.surface },
  right: { flexDirection: 'row', alignItems: 'center' },
  price: { alignItems: 'flex-end' },
  label: { fontSize: 12, lineHeight: 18, color: role.quiet },
  amount: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  // The pressed area is larger than the icon. The margin aligns the icon with the text.
  bin: { alignItems: 'center', marginRight: -12 },
});

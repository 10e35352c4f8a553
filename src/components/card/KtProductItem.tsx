import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { KtImage } from '../base/KtImage';
import { pictures } from '../pictures';
import { role } from '../theme';

/** A line of products as orders and stock documents show it. Only what is there is drawn. */
export interface ProductLine {
  productName?: string | null;
  className?: string | null;
  brandName?: string | null;
  stardName?: string | null;
  sizeName?: string | null;
  regularSizeValue?: string | null;
  modelName?: string | null;
  materialName?: string | null;
  gradeName?: string | null;
  colorName?: string | null;
  /** Further lines under the name. */
  productExtendList?: string[];
  packageValue?: string | number;
  packageValueList?: string | string[] | null;
  smallUnitName?: string | null;
  /** Stands above the name. */
  billNo?: string | null;
  picture?: string;
  price?: number | string;
  /** The price after discounts. */
  disPrice?: number | string;
  quantity?: number | string;
  quantityLabel?: string;
  taxRate?: number | string;
  /** Labels of the policies that apply. */
  policy?: string[];
  unitPriceDecimal?: number;
  expandList?: { label: string; value?: React.ReactNode }[];
  inputCount?: number | string;
  check?: boolean;
}

export interface ProductItemProps {
  data: ProductLine;
  index?: number;
  /** False: prices stand as they were given. */
  priceFormat?: boolean;
  showProductName?: boolean;
  showPolicy?: boolean;
  /** Columns of the `expandList`. */
  numColumns?: number;
  right?: React.ReactNode;
  ProCenterComponent?: (line: ProductLine, index: number) => React.ReactNode;
  ProRightComponent?: (line: ProductLine, index: number) => React.ReactNode;
  children?: React.ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** What tells a product from its siblings. */
function specification(line: ProductLine): string {
  const { brandName, stardName, sizeName, regularSizeValue, modelName, materialName, gradeName, colorName } = line;
  return [brandName, stardName, sizeName || regularSizeValue, modelName, materialName, gradeName, colorName].filter(Boolean).join(' ');
}

const packing = ({ packageValueList, packageValue, smallUnitName }: ProductLine): string => {
  const values = [packageValueList ?? packageValue ?? []].flat().filter((value) => value !== '');
  return values.length ? `${values.join(' / ')}${packageValueList ? '' : (smallUnitName ?? '')}` : '';
};

function Price({ line, format }: { line: ProductLine; format: boolean }): React.ReactNode {
  const { price, disPrice, unitPriceDecimal } = line;
  // A text that is no amount stands in the place of one that the user may not see.
  const show = (value: number | string): string =>
    format && !Number.isNaN(Number(value)) ? unit.currency(value, { fixed: unitPriceDecimal, format: true }) : String(value);
  const current = disPrice ?? price;
  if (current === undefined || current === '') return null;
  const isReduced = disPrice !== undefined && price !== undefined && Number(price) !== Number(disPrice);
  return (
    <>
      <Text style={styles.price}>{show(current)}</Text>
      {isReduced && <Text style={styles.oldPrice}>{show(price)}</Text>}
    </>
  );
}

/** One product with its picture, price and quantity. */
export function KtProductItem(props: ProductItemProps): React.ReactNode {
  const { data: line, index = 0, priceFormat = true, showProductName = true, showPolicy = true, numColumns = 2 } = props;
  const { right, ProCenterComponent, ProRightComponent, children, style } = props;
  const texts = [specification(line), packing(line), ...(line.productExtendList ?? [])].filter(Boolean);
  const quantity = line.quantity ?? '';
  return (
    <View style={[styles.item, style]}>
      <View style={styles.row}>
        <KtImage source={line.picture ? { uri: line.picture } : pictures.defaultProduct} style={styles.picture} />
        <View style={styles.center}>
          {Boolean(line.billNo) && <Text style={styles.bill}>{line.billNo}</Text>}
          {showProductName && (
            <Text numberOfLines={2} style={styles.name}>
              {line.className || line.productName}
            </Text>
          )}
          {texts.map((text, place) => (
            <Text key={place} numberOfLines={2} style={styles.text}>
              {text}
            </Text>
          ))}
          {showPolicy && Boolean(line.policy?.length) && (
            <View style={styles.policies}>
              {line.policy?.map((label) => (
                <Text key={label} style={styles.policy}>
                  {label}
                </Text>
              ))}
            </View>
          )}
          {ProCenterComponent?.(line, index)}
        </View>
        <View style={styles.right}>
          {right ?? ProRightComponent?.(line, index) ?? (
            <>
              <Price line={line} format={priceFormat} />
              {quantity !== '' && (
                <Text style={styles.text}>{line.quantityLabel ? `${line.quantityLabel}${quantity}` : `x${quantity}`}</Text>
              )}
              {Boolean(line.taxRate) && <Text style={styles.text}>税率{line.taxRate}%</Text>}
            </>
          )}
        </View>
      </View>
      {Boolean(line.expandList?.length) && (
        <View style={styles.expand}>
          {line.expandList?.map(({ label, value }, place) => (
            <Text key={place} numberOfLines={2} style={[styles.text, { width: `${100 / numColumns}%` }]}>
              {label}：{value}
            </Text>
          ))}
        </View>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { backgroundColor: role.surface, paddingHorizontal: 16, paddingVertical: 12 },
  row: { flexDirection: 'row', gap: 10 },
  picture: { width: 64, height: 64, borderRadius: 6, backgroundColor: role.page },
  center: { flex: 1 },
  bill: { fontSize: 12, lineHeight: 18, color: role.quiet },
  name: { fontSize: 16, lineHeight: 21, fontWeight: '600', color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  policies: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginTop: 4 },
  policy: { fontSize: 12, lineHeight: 16, paddingHorizontal: 5, borderRadius: 3, color: role.quiet, backgroundColor: role.page },
  right: { alignItems: 'flex-end', maxWidth: '40%' },
  price: { fontSize: 16, lineHeight: 21, fontWeight: '600', color: role.ink },
  oldPrice: { fontSize: 12, lineHeight: 18, color: role.quiet, textDecorationLine: 'line-through' },
  expand: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 8 },
});

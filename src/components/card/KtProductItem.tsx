import React from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { unit } from '@/core/unit';
import { timesText } from '@/vocabulary/quantities';
import { KtImage } from '../base/KtImage';
import { TextTips } from '../base/TextTips';
import { pictures } from '../pictures';
import { role } from '../theme';

/** A line of products as orders and stock documents show it. Missing facts are not drawn. */
export interface ProductLine {
  productName?: string;
  className?: string;
  brandName?: string;
  stardName?: string;
  sizeName?: string;
  regularSizeValue?: string;
  modelName?: string;
  materialName?: string;
  gradeName?: string;
  colorName?: string;
  /** Further lines under the name. */
  productExtendList?: string[];
  packageValue?: string | number;
  packageValueList?: string | string[];
  smallUnitName?: string;
  /** Stands above the name. */
  billNo?: string;
  picture?: string;
  price?: number | string;
  /** The price after discounts. */
  disPrice?: number | string;
  quantity?: number | string;
  quantityLabel?: string;
  /** The state of this line: it may differ from its siblings'. */
  statusText?: string;
  taxRate?: number | string;
  /** Labels of the policies that apply. */
  policy?: string[];
  unitPriceDecimal?: number;
  /** A press on the value shows the whole text `all`, or what `Tips` draws. */
  expandList?: { label: string; value?: React.ReactNode; all?: string; Tips?: () => React.ReactNode }[];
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

/** The facts that tell similar products apart. */
function specification(line: ProductLine): string {
  const { brandName, stardName, sizeName, regularSizeValue, modelName, materialName, gradeName, colorName } = line;
  return [brandName, stardName, sizeName || regularSizeValue, modelName, materialName, gradeName, colorName].filter(Boolean).join(' ');
}

const packing = ({ packageValueList, packageValue, smallUnitName }: ProductLine): string => {
  const values = [packageValueList ?? []].flat().filter((value) => value !== '');
  return values.length ? values.join(' / ') : packageValue ? `${packageValue}${smallUnitName ?? ''}` : '';
};

/** A tax rate as a text. It may have its "%" already. */
const percentText = (rate: unknown): string => (String(rate).endsWith('%') ? String(rate) : `${String(rate)}%`);

const priceOf = ({ price, disPrice }: ProductLine): number | string => disPrice ?? price ?? '';

function Price({ line, format }: { line: ProductLine; format: boolean }): React.ReactNode {
  const { price, disPrice, unitPriceDecimal } = line;
  // If the user may not see the price, there is a text in its place.
  const show = (value: number | string): string =>
    format && !Number.isNaN(Number(value)) ? unit.currency(value, { fixed: unitPriceDecimal, format: true }) : String(value);
  const isReduced = disPrice !== undefined && price !== undefined && Number(price) !== Number(disPrice);
  return (
    <>
      <Text style={styles.price}>{show(priceOf(line))}</Text>
      {isReduced && <Text style={styles.oldPrice}>{show(price)}</Text>}
    </>
  );
}

/** Price, quantity and state. Without a price, as in a warehouse, the quantity stands out. */
function Figures({ line, format }: { line: ProductLine; format: boolean }): React.ReactNode {
  const { quantity = '', quantityLabel, statusText } = line;
  const hasPrice = priceOf(line) !== '';
  return (
    <>
      {hasPrice && <Price line={line} format={format} />}
      {quantity !== '' && (
        <Text style={[styles.quantity, !hasPrice && styles.onlyQuantity]}>
          {quantityLabel === undefined ? timesText(quantity) : `${quantityLabel}${quantity}`}
        </Text>
      )}
      {Boolean(statusText) && <Text style={styles.text}>{statusText}</Text>}
    </>
  );
}

/** One product with its picture, price and quantity. */
export function KtProductItem(props: ProductItemProps): React.ReactNode {
  const { data: line, index = 0, priceFormat = true, showProductName = true, showPolicy = true, numColumns = 2 } = props;
  const { right, ProCenterComponent, ProRightComponent, children, style } = props;
  const facts = [[specification(line), packing(line)].filter(Boolean).join('  '), ...(line.productExtendList ?? [])].filter(Boolean);
  const policies = showPolicy ? (line.policy ?? []) : [];
  return (
    <View style={[styles.item, style]}>
      <KtImage source={line.picture ? { uri: line.picture } : pictures.defaultProduct} style={styles.picture} />
      <View style={styles.texts}>
        {Boolean(line.billNo) && <Text style={styles.text}>{line.billNo}</Text>}
        <View style={styles.columns}>
          <View style={styles.center}>
            {showProductName && <Text style={styles.name}>{line.className || line.productName}</Text>}
            {facts.map((text, place) => (
              <Text key={place} style={styles.text}>
                {text}
              </Text>
            ))}
            {(Boolean(line.taxRate) || policies.length > 0) && (
              <View style={styles.policies}>
                {Boolean(line.taxRate) && <Text style={styles.text}>税率{percentText(line.taxRate)}</Text>}
                {policies.map((label, place) => (
                  <Text key={place} style={styles.policy}>
                    {label}
                  </Text>
                ))}
              </View>
            )}
            {ProCenterComponent?.(line, index)}
          </View>
          <View style={[styles.right, Boolean(right) && styles.control]}>
            {right ?? ProRightComponent?.(line, index) ?? <Figures line={line} format={priceFormat} />}
          </View>
        </View>
        {Boolean(line.expandList?.length) && (
          <View style={[styles.expand, line.expandList?.some(({ all, Tips }) => all || Tips) && styles.withMore]}>
            {line.expandList?.map(({ label, value, all, Tips }, place) => {
              const style: TextStyle = { minWidth: `${100 / numColumns}%`, paddingRight: 8 };
              const text = (
                <Text key={place} numberOfLines={2} style={[styles.text, style]}>
                  {label}：{all || Tips ? <Text style={styles.more}>{value}</Text> : value}
                </Text>
              );
              const tips = Tips
                ? ({ TipsComponent: Tips, placement: 'top-end' } as const)
                : ({ placement: 'bottom-start', offset: 10 } as const);
              return all || Tips ? <TextTips key={place} value={all} {...tips} ValueComponent={() => text} style={style} /> : text;
            })}
          </View>
        )}
        {children}
      </View>
    </View>
  );
}

// The item has no background, so that the background of a pressed card shows through.
const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
  picture: { width: 56, height: 56, borderRadius: 6, backgroundColor: role.page },
  texts: { flex: 1 },
  columns: { flexDirection: 'row', gap: 8 },
  center: { flex: 1 },
  name: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
  policies: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  policy: { fontSize: 12, lineHeight: 16, paddingHorizontal: 4, borderRadius: 6, color: role.quiet, backgroundColor: role.page },
  right: { alignItems: 'flex-end', maxWidth: '50%' },
  /** An input with a unit and a delete button needs more room than figures. */
  control: { maxWidth: '66%' },
  price: { fontSize: 14, lineHeight: 20, color: role.ink },
  oldPrice: { fontSize: 12, lineHeight: 16, color: role.quiet, textDecorationLine: 'line-through' },
  quantity: { fontSize: 14, lineHeight: 18, fontWeight: '600', color: role.ink },
  onlyQuantity: { fontSize: 16, lineHeight: 20 },
  more: { color: role.action },
  /** A value that can be pressed is higher than a plain text. */
  withMore: { alignItems: 'center' },
  expand: { flexDirection: 'row', flexWrap: 'wrap' },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TradedProduct } from '@/api/records/ordering/trade';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { KtProductItem } from '@/components/card/KtProductItem';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { type Amount, knownCurrency } from '@/core/unit/money';
import { policyMap } from '@/vocabulary/orders';
import { getShowLine } from '@/orders/goods/orderLines';
import { getPackingUnit } from '@/orders/goods/packing';

/** "13%" stays as it is. The number 13 means percent. */
const taxText = (taxRate: unknown = ''): string => {
  const text = String(taxRate ?? '');
  return !text || text.includes('%') ? text : unit.percent(Number(text) / 100);
};

const money = (price: Amount): string => knownCurrency(price, { fixed: 4, format: true }) ?? '-';

/** The texts of a product, wherever the mall shows it. */
export function mallProductTexts(product: TradedProduct): { name: string; details: string; policies: string[] } {
  const { brandName, className, stardName, modelName, gradeName, colorName, baseUnitName, packingUnitDTO, taxRate } = product;
  const labels = (product.basePolicyDTOS ?? []).map(({ policyType = '' }) => policyMap[policyType]);
  return {
    name: getShowLine([brandName, className, stardName, modelName]),
    details: getShowLine([gradeName, colorName, baseUnitName, getPackingUnit(packingUnitDTO), taxText(taxRate)]),
    policies: labels.filter((label) => label !== undefined),
  };
}

export function MallPrice({ product }: { product: TradedProduct }): React.ReactNode {
  const { price, discountedPrices = price } = product;
  return (
    <View style={styles.prices}>
      <Text style={styles.price}>{money(discountedPrices)}</Text>
      {Number(discountedPrices) !== Number(price) && <Text style={styles.facePrice}>{money(price)}</Text>}
    </View>
  );
}

interface Props {
  product: TradedProduct;
  /** Whether products can be bought. Before that, a payment kind has to be agreed. */
  canBuy?: boolean;
  onPress: () => void;
  onAdd: () => void;
}

/** A product on the shelf, with the button that puts it into the cart. */
export function MallProductItem({ product, canBuy = false, onPress, onAdd }: Props): React.ReactNode {
  const { name, details, policies } = mallProductTexts(product);
  const line = { picture: unit.getUploadUrl(product.pic1), className: name, productExtendList: [details], policy: policies };
  return (
    <Touch accessibilityRole="button" accessibilityLabel={name} onPress={onPress} style={styles.item}>
      <KtProductItem
        data={line}
        ProCenterComponent={() => <MallPrice product={product} />}
        right={
          <Touch
            accessibilityRole="button"
            accessibilityLabel={`${name} 加入购物车`}
            disabled={!canBuy}
            onPress={onAdd}
            style={styles.cart}
          >
            <Icon name="cart" style={[styles.cartIcon, !canBuy && styles.disabled]} />
          </Touch>
        }
      />
    </Touch>
  );
}

const styles = StyleSheet.create({
  item: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line, backgroundColor: role.surface },
  prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', gap: 6, marginTop: 4 },
  price: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  facePrice: { fontSize: 12, color: role.quiet, textDecorationLine: 'line-through' },
  cart: { width: 44, height: 64, alignItems: 'center', justifyContent: 'center' },
  cartIcon: { fontSize: 24, color: role.action },
  disabled: { color: role.edge },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { product } from '@/api/product';
import { vodidiSale } from '@/api/vodidiSale';
import { Input } from '@/components/base/Input';
import type { ControlProps, FormField } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { role } from '@/components/theme';
import { getDistinctProductName } from '@/core/productTexts';
import { type DiscountForm, getNumberLabel, type Ladder, type Tier, tiersOf, unitOf } from './ladder';

const suppliers = choices(vodidiSale.getCompanyInfoSupplierByClass, 'companyName', 'companyId');
const products = choices(product.pageQueryAuthorizedProduct, getDistinctProductName, 'productId', { orderType: 'Purchase' });

/** The rows for a supplier's discounts: from which quantities, on which products, and for how long. */
export const discountFields = ({ customer, productName }: DiscountForm): FormField<DiscountForm>[] => [
  { ...choiceField('供应商名称', 'customer', 'companyName', suppliers, { placeholder: '请选择供应商名称' }), required: true },
  {
    ...choiceField('商品名称', 'productName', 'condition', products, {
      placeholder: '请选择商品名称',
      multiple: true,
      refusal: () => (customer?.value ? undefined : '请先选择供应商名称'),
    }),
    required: true,
    within: { row: 'customer', as: 'supplierId' },
    unitFor: 'tiers',
  },
  {
    type: 'control',
    name: 'tiers',
    LeftComponent: () => <></>,
    isMarked: true,
    attr: { Control: Tiers, isTyped: true, suffix: unitOf(productName?.value) },
  },
  { type: 'daterange', title: '政策有效期', name: 'date', required: true, attr: { placeholder: '请选择政策有效期' } },
];

function Tiers({ field, entry, onAnswer }: ControlProps<Ladder>): React.ReactNode {
  const tiers = entry?.value ?? tiersOf();
  const type = (place: number, typed: Partial<Tier>): void =>
    onAnswer({ value: tiers.map((tier, index) => (index === place ? { ...tier, ...typed } : tier)) });
  return (
    <View style={styles.tiers}>
      {tiers.map(({ number, discount }, place) => {
        const label = getNumberLabel(place);
        return (
          <View key={place} style={styles.tier}>
            <Text style={styles.star}>{place ? '' : '*'}</Text>
            <Text style={styles.text}>{label}满</Text>
            <Input
              isBoxed
              accessibilityLabel={`${label}数量`}
              placeholder="数量"
              keyboardType="decimal-pad"
              style={styles.number}
              value={number}
              onChangeText={(text) => type(place, { number: text })}
            />
            <Text style={styles.text}>{field.attr?.suffix as string}</Text>
            <Text style={styles.text}>折扣</Text>
            <Input
              isBoxed
              accessibilityLabel={`${label}折扣率`}
              placeholder="折扣率"
              keyboardType="decimal-pad"
              maxLength={3}
              style={styles.discount}
              value={discount}
              onChangeText={(text) => type(place, { discount: text })}
            />
            <Text style={styles.text}>%</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  // The stars stand below each other.
  tiers: { marginLeft: -8, gap: 8 },
  tier: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  star: { width: 6, marginRight: -6, fontSize: 14, color: role.danger },
  text: { fontSize: 14, color: role.ink },
  number: { flex: 3 },
  discount: { flex: 2 },
});

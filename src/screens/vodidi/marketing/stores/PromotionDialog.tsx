import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Input, type InputProps } from '@/components/base/Input';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { type EnteredPromotion, type GivenPromotion, isOpen, type PromotionForm, type Tier, tiersOf } from './promotionEntry';
import { storeField, storeProducts } from './storeLookups';

interface Props extends Asked<EnteredPromotion> {
  title: '新增' | '修改';
  /** The title of the store's product, and the fields below it. */
  productTitle: string;
  fields: FormField<PromotionForm>[];
  /** The discount grows with the amount of the order, in steps. */
  hasTiers: boolean;
  given?: GivenPromotion;
}

/** Asks for a store's offer on one of its products, and for the period. */
export function PromotionDialog({ title, productTitle, fields, hasTiers, given, onSubmit, close }: Props): React.ReactNode {
  const [tiers, setTiers] = React.useState(given?.tiers ?? tiersOf());
  const list = ({ storeName }: Partial<PromotionForm>): FormField<PromotionForm>[] => [
    storeField('storeName'),
    {
      type: 'select',
      title: productTitle,
      name: 'product',
      required: true,
      disabled: !storeName?.value,
      within: { row: 'storeName', as: 'storeId' },
      empties: ['main'],
      attr: { ...storeProducts(), placeholder: storeName?.value ? `请选择${productTitle}` : '请先选择门店名称' },
    },
    ...fields,
    { type: 'daterange', title: '活动有效期', name: 'date', required: true, attr: { placeholder: '请选择活动有效期' } },
  ];
  return (
    <KtDialog<PromotionForm>
      title={title}
      holds={() => !unit.isEqual(tiers, given?.tiers ?? tiersOf())}
      list={list}
      values={given?.values}
      onSubmit={(values) => onSubmit({ values, tiers })}
      close={close}
    >
      {hasTiers && <Tiers tiers={tiers} onChange={setTiers} />}
    </KtDialog>
  );
}

/** The three steps, each with an amount, and the discount from that amount on. */
function Tiers({ tiers, onChange }: { tiers: Tier[]; onChange: (tiers: Tier[]) => void }): React.ReactNode {
  const type = (place: number, typed: Partial<Tier>): void =>
    onChange(tiers.map((tier, index) => (index === place ? { ...tier, ...typed } : tier)));
  return (
    <View style={styles.rules}>
      <Text style={styles.title}>活动规则</Text>
      {tiers.map(({ full, reduce }, place) => {
        const disabled = !isOpen(tiers, place);
        const field: InputProps = {
          isBoxed: true,
          keyboardType: 'decimal-pad',
          disabled,
          style: [styles.field, disabled && styles.closed],
        };
        return (
          <View key={place} style={styles.tier}>
            <Text style={styles.text}>满</Text>
            <Input
              {...field}
              accessibilityLabel={`第${place + 1}档金额`}
              value={full}
              onChangeText={(text) => type(place, { full: text })}
            />
            <Text style={styles.text}>元</Text>
            <Text style={styles.line}>|</Text>
            <Text style={styles.text}>减</Text>
            <Input
              {...field}
              accessibilityLabel={`第${place + 1}档减免`}
              maxLength={12}
              value={reduce}
              onChangeText={(text) => type(place, { reduce: text })}
            />
            <Text style={styles.text}>元</Text>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  rules: { marginTop: 8, padding: 12, gap: 8, backgroundColor: role.surface },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.ink },
  tier: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1 },
  closed: { backgroundColor: role.page, borderColor: role.line },
  text: { fontSize: 14, color: role.ink },
  line: { fontSize: 14, color: role.quiet },
});

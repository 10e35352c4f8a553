import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { QuantityDiscount } from '@/api/records/purchasing/quantityDiscounts';
import { product } from '@/api/product';
import { vodidiSale } from '@/api/vodidiSale';
import { Input } from '@/components/base/Input';
import { DialogFormList } from '@/components/form/DialogFormList';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import type { FormChange } from '@/components/form/KtDialogPageList';
import { choiceField, choices } from '@/components/form/lookup';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { type DiscountForm, getNumberLabel, type Tier, tiersOf, toForm, unitOf } from './ladder';

export interface EnteredDiscount {
  values: DiscountForm;
  tiers: Tier[];
}

interface Props extends Asked<EnteredDiscount> {
  /** The policy that is changed. */
  given?: QuantityDiscount;
}

const fields = (supplierId: unknown): FormField<DiscountForm>[] => {
  const suppliers = choices(vodidiSale.getCompanyInfoSupplierByClass, 'companyName', 'companyId');
  const products = choices(product.pageQueryAuthorizedProduct, getDistinctProductName, 'productId', { orderType: 'Purchase' });
  const refusal = () => (supplierId ? undefined : '请先选择供应商名称');
  return [
    { ...choiceField('供应商名称', 'customer', 'companyName', suppliers, { placeholder: '请选择供应商名称' }), required: true },
    {
      ...choiceField('商品名称', 'productName', 'condition', products, { placeholder: '请选择商品名称', multiple: true, refusal }),
      required: true,
      within: { row: 'customer', as: 'supplierId' },
    },
  ];
};

const periodFields: FormField<DiscountForm>[] = [
  { type: 'daterange', title: '政策有效期', name: 'date', required: true, attr: { placeholder: '请选择政策有效期' } },
];

/** Asks for a supplier's discounts: from which quantities, on which products, and for how long. */
export function QuantityDiscountDialog({ given, onSubmit, close }: Props): React.ReactNode {
  const [values] = React.useState(() => given && toForm(given));
  const [tiers, setTiers] = React.useState(() => tiersOf(given));
  const [supplierId, setSupplierId] = React.useState<unknown>(given?.supplierId);
  const [products, setProducts] = React.useState(given?.productSelectDTOList ?? []);
  const period = React.useRef<DialogFormList<DiscountForm>>(null);

  /** Empties the tiers: their quantities were meant for the former products. */
  const change = ({ itemValues }: FormChange<DiscountForm>): void => {
    setSupplierId(itemValues.customer?.value);
    setProducts(itemValues.productName?.value ?? []);
    setTiers(tiers.map(() => ({ number: '', discount: '' })));
  };

  return (
    <KtDialog<DiscountForm>
      title={given ? '修改' : '新增'}
      holds={() => !unit.isEqual(tiers, tiersOf(given))}
      list={fields(supplierId)}
      values={values}
      onChange={change}
      onSubmit={(entered) => period.current?.onSubmit(({ date }) => onSubmit({ values: { ...entered, date }, tiers }))}
      close={close}
    >
      <Tiers tiers={tiers} unitName={unitOf(products)} onChange={setTiers} />
      <DialogFormList<DiscountForm> ref={period} list={periodFields} itemValue={values} />
    </KtDialog>
  );
}

interface TiersProps {
  tiers: Tier[];
  unitName: string;
  onChange: (tiers: Tier[]) => void;
}

function Tiers({ tiers, unitName, onChange }: TiersProps): React.ReactNode {
  const type = (place: number, typed: Partial<Tier>): void =>
    onChange(tiers.map((tier, index) => (index === place ? { ...tier, ...typed } : tier)));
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
            <Text style={styles.text}>{unitName}</Text>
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
  tiers: { marginVertical: 8, paddingVertical: 12, paddingLeft: 4, paddingRight: 12, gap: 8, backgroundColor: role.surface },
  tier: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  star: { width: 6, marginRight: -6, fontSize: 14, color: role.danger },
  text: { fontSize: 14, color: role.ink },
  number: { flex: 3 },
  discount: { flex: 2 },
});

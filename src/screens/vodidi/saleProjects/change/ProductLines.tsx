import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ChangeableLine, StateQuantity } from '@/api/records/saleProjects/orderChanges';
import { Lines } from '@/components/base/Lines';
import { TextButton } from '@/components/base/TextButton';
import { KtProductItem } from '@/components/card/KtProductItem';
import { KtTextList } from '@/components/card/KtTextList';
import { Select } from '@/components/picker/Select';
import { role } from '@/components/theme';
import { Layer } from '@/core/overlay/Layer';
import { getBaseUnitName } from '@/core/productTexts';
import { unit } from '@/core/unit';
import { type Amount, isKnown, knownCurrency } from '@/core/unit/money';
import { formatItem } from '@/orders/goods/orderLines';
import { shownQuantity } from '@/vocabulary/quantities';
import { stateText } from './changeVocabulary';
import { isAdded, isCancelled } from './productChange';
import { StateCell } from './StateCell';

interface Props {
  lines: ChangeableLine[];
  /** Shows what the order costs, or hides it from whom that is secret. */
  money: (text: string) => string;
  /** Replaces a line, or removes it if `changed` is missing. */
  onChange: (line: ChangeableLine, changed?: ChangeableLine) => void;
}

/** Asks which quantities of a line are to be cancelled. The whole quantity in a state is cancelled, or none of it. */
function modalListCancel(quantities: StateQuantity[], onSubmit: (quantities: StateQuantity[]) => void): void {
  const entries = quantities.map((quantity, value) => ({
    quantity,
    value,
    label: stateText(quantity.orderStatus, quantity.businessQuantity || 0, getBaseUnitName(quantity)),
  }));
  const submit = (chosen: { value: number }[]): void => {
    const isChosen = (index: number): boolean => chosen.some(({ value }) => value === index);
    layer.close();
    onSubmit(quantities.map((quantity, index) => ({ ...quantity, operateStatus: isChosen(index) ? 'DELETE' : 'UNKNOWN' })));
  };
  const layer = Layer.show(() => (
    <Select
      title="取消数量"
      multiple
      showSearchBar={false}
      list={entries}
      defaultValue={entries.filter(({ quantity }) => isCancelled(quantity))}
      onPress={submit}
      onClose={() => layer.close()}
    />
  ));
}

const priceText = (value: Amount): string => knownCurrency(value, { fixed: 4 }) ?? '-';
const totalText = (value: Amount): string => knownCurrency(value, { format: true }) ?? '-';

/** The delivery date, which tells apart several lines with the same product. */
const dayOf = ({ planDate }: ChangeableLine) => (planDate ? [{ label: '订单交期', value: unit.formatDate(planDate) }] : []);

/** The costs of a line. The surcharge of another warehouse is listed separately. */
function costs({ warehouseType, makeUpPrice, dealTotalPrice, totalMakeUpPrice }: ChangeableLine, money: Props['money']) {
  const goodsPrice = isKnown(dealTotalPrice) ? unit.math.subtract(dealTotalPrice, totalMakeUpPrice) : undefined;
  const total = { label: '总额', value: money(totalText(goodsPrice)) };
  if (warehouseType !== 'DIFFERENT_WAREHOUSE') return [total];
  return [
    { label: '异地仓加价', value: money(priceText(makeUpPrice)) },
    total,
    { label: '加价总额', value: money(totalText(totalMakeUpPrice)) },
  ];
}

function renderQuantity({ itemStatusList, businessQuantity, smallestUnitName }: ChangeableLine): React.ReactNode {
  const quantities = itemStatusList ?? [];
  const [first] = quantities;
  if (!first) return <Text style={styles.text}>{shownQuantity(businessQuantity, ` ${smallestUnitName ?? ''}`)}</Text>;
  const states = quantities.map((quantity) => stateText(quantity.orderStatus, quantity.businessQuantity, getBaseUnitName(quantity)));
  return <StateCell states={states} text={shownQuantity(first.businessQuantity, ` ${getBaseUnitName(first)}`)} style={styles.quantity} />;
}

/** A line of the order, whose quantities can be cancelled, or a new line, which can be removed. */
function ProductLine({ line, money, onChange }: { line: ChangeableLine } & Omit<Props, 'lines'>): React.ReactNode {
  const quantities = line.itemStatusList ?? [];
  const cancelled = quantities.filter(isCancelled);
  const isNew = isAdded(line);
  // The price of a new line was typed here.
  const show = isNew ? String : money;
  const verb = isNew ? '删除' : '取消';
  const press = (): void =>
    isNew ? onChange(line) : modalListCancel(quantities, (itemStatusList) => onChange(line, { ...line, itemStatusList }));
  return (
    <View style={styles.line}>
      <KtProductItem
        data={{
          ...formatItem(line),
          productExtendList: [line.diameterRangeStr ?? '', line.lengthRangeStr ?? ''],
          expandList: [...dayOf(line), ...costs(line, show)],
        }}
        right={
          <>
            <Text style={styles.price}>{show(priceText(line.unitPrice))}</Text>
            {renderQuantity(line)}
          </>
        }
      />
      <View style={styles.below}>
        <Text style={[styles.mark, cancelled.length > 0 && styles.cancelled]}>
          {isNew ? '新增' : cancelled.map((part) => `取消${shownQuantity(part.businessQuantity, getBaseUnitName(part))}`).join('、')}
        </Text>
        {(isNew || quantities.length > 0) && (
          <TextButton title={verb} accessibilityLabel={`${verb}${line.productName ?? ''}`} onPress={press} />
        )}
      </View>
    </View>
  );
}

/** The lines of an order, and the new ones. */
export const ProductLines = React.memo(function ProductLines({ lines, money, onChange }: Props): React.ReactNode {
  const draw = React.useCallback(
    (line: ChangeableLine) => <ProductLine line={line} money={money} onChange={onChange} />,
    [money, onChange],
  );
  return (
    lines.length > 0 && (
      <KtTextList title="商品信息">
        <Lines lines={lines} draw={draw} />
      </KtTextList>
    )
  );
});

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1, borderColor: role.line },
  price: { fontSize: 14, lineHeight: 20, color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  quantity: { alignItems: 'flex-end' },
  below: { flexDirection: 'row', alignItems: 'center', paddingLeft: 12 },
  mark: { flex: 1, fontSize: 14, lineHeight: 20, color: role.ink },
  cancelled: { color: role.danger },
});

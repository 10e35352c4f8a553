import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { OrderLine } from '@/api/records/ordering/orders';
import { Touch } from '@/components/base/Touch';
import { KtProductItem, type ProductLine } from '@/components/card/KtProductItem';
import { KtStepper } from '@/components/card/KtStepper';
import { Lines } from '@/components/base/Lines';
import { Tick } from '@/components/base/Tick';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { numberOf, shownQuantity, timesText } from '@/vocabulary/quantities';
import { formatItem } from '../goods/orderLines';
import { isShipped, type OrderToShip } from './shipmentBody';
import { sumOf } from './volumes';

interface LineProps {
  /** Lines can be left out of the shipment. */
  showCheck?: boolean;
  /** Money as the user may see it. */
  money?: (text: string) => string;
  factsOf: (line: OrderLine) => { label: string; value: string }[];
  onCheck: (line: OrderLine) => void;
  /** A quantity is being typed. */
  onType: (line: OrderLine, quantity: number) => void;
  onQuantity: (line: OrderLine, quantity: number) => void;
}

interface Props extends LineProps {
  order: OrderToShip;
}

/** What changes of a line while its dialog is open. The line stays the same record: these tell that it is to be drawn again. */
type Changing = Pick<OrderLine, 'businessQuantity' | 'check' | 'shipVolume' | 'shipWeight' | 'shipmentsQuantity'>;

/** How goods are made for a customer: two lines of an order may differ in that alone. */
const madeAs = ({ customDriftSizeTwo, customBaseSize, customMateriaName, materialName }: OrderLine): ProductLine => ({
  sizeName: customDriftSizeTwo || customBaseSize,
  materialName: customMateriaName || materialName,
});

const ShipmentLine = React.memo(function ShipmentLine(props: LineProps & Changing & { line: OrderLine }): React.ReactNode {
  const { line, businessQuantity, check, shipVolume, shipWeight, shipmentsQuantity } = props;
  const { showCheck, money = String, factsOf, onCheck, onType, onQuantity } = props;
  const { productName, dealPrice, smallestUnitName } = line;
  const expandList = [...factsOf(line), { label: '体积', value: `${shipVolume || 0}m³` }, { label: '重量', value: `${shipWeight || 0}kg` }];
  return (
    <View style={[styles.line, styles.border]}>
      {showCheck && (
        <Touch
          accessibilityRole="checkbox"
          accessibilityState={{ checked: check }}
          accessibilityLabel={`发货 ${productName ?? ''}`}
          onPress={() => onCheck(line)}
          style={styles.tick}
        >
          <Tick isChosen={check} />
        </Touch>
      )}
      <KtProductItem
        data={{ ...formatItem(line), ...madeAs(line), expandList }}
        style={[styles.product, showCheck && styles.ticked]}
        right={
          <View style={styles.terms}>
            {dealPrice !== undefined && <Text style={styles.price}>{money(unit.currency(dealPrice))}</Text>}
            <Text style={styles.text}>{timesText(shownQuantity(businessQuantity, smallestUnitName))}</Text>
          </View>
        }
      >
        <KtStepper
          value={shipmentsQuantity ?? 0}
          min={0}
          max={Number(businessQuantity) || 0}
          onTextChange={(text) => onType(line, numberOf(text.trim(), { from0: true }) ?? 0)}
          onChange={(quantity) => onQuantity(line, quantity)}
          style={styles.quantity}
        />
      </KtProductItem>
    </View>
  );
});

const measure = (value: number): string => unit.currency(value, { prefix: '', fixed: 4 });

/** The lines of one order that is being shipped: how much of each, and what it weighs. */
export function ShipmentLines({ order, ...drawing }: Props): React.ReactNode {
  const { supplierName, createDate, orderNo, productList } = order;
  const shipped = productList.filter(isShipped);
  const draw = (line: OrderLine): React.ReactNode => {
    const { businessQuantity, check, shipVolume, shipWeight, shipmentsQuantity } = line;
    return (
      <ShipmentLine
        {...drawing}
        line={line}
        businessQuantity={businessQuantity}
        check={check}
        shipVolume={shipVolume}
        shipWeight={shipWeight}
        shipmentsQuantity={shipmentsQuantity}
      />
    );
  };
  return (
    <View style={styles.order}>
      <View style={[styles.row, styles.border]}>
        <Text style={styles.name}>{supplierName}</Text>
        <Text style={styles.text}>{unit.formatDate(createDate, 'MM-DD HH:mm')}</Text>
      </View>
      <Text style={styles.sums}>
        总体积：{measure(sumOf(shipped, 'shipVolume'))}m³{'　'}总重量：{measure(sumOf(shipped, 'shipWeight'))}kg
      </Text>
      <Text style={styles.number}>订单号：{orderNo}</Text>
      <Lines lines={productList} draw={draw} />
    </View>
  );
}

const styles = StyleSheet.create({
  order: { marginTop: 8, backgroundColor: role.surface },
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 12 },
  border: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  name: { flex: 1, fontSize: 16, fontWeight: '600', color: role.ink },
  text: { fontSize: 12, color: role.quiet },
  sums: { paddingHorizontal: 12, paddingTop: 10, fontSize: 14, lineHeight: 20, color: role.ink },
  number: { paddingHorizontal: 12, paddingBottom: 8, fontSize: 14, lineHeight: 20, color: role.quiet },
  line: { flexDirection: 'row', alignItems: 'center' },
  tick: { alignItems: 'center' },
  product: { flex: 1 },
  ticked: { paddingLeft: 0 },
  terms: { alignItems: 'flex-end' },
  quantity: { alignSelf: 'flex-end', marginTop: 6 },
  price: { fontSize: 14, fontWeight: '600', color: role.ink },
});

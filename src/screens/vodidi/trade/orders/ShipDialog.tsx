import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { ImportOrder } from '@/api/records/trade/foreignTrade';
import { QuantityLines } from '@/components/business/QuantityLines';
import { KtProductListBottomOrder } from '@/components/card/KtProductListBottom';
import type { FormField } from '@/components/form/formField';
import { KtDialog } from '@/components/form/KtDialog';
import { choiceField } from '@/components/form/lookup';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { ReadLeft } from '@/documents/changes';
import { baseUnitOf } from '../entry/tradeLines';
import { amountField, openCosts } from '../kit/costs';
import { currencies, feeUnits } from '../kit/tradeLookups';
import { leftToMove, withQuantity } from '../kit/typedQuantity';
import { OrderNumber } from './OrderNumber';
import { paidByBuyer, type Shipment, type ShipmentValues, shippedFault, shippedLines, shippedTotal } from './shipping';

interface Props extends Asked<Shipment> {
  order: ImportOrder;
  /** The same as colleagues have left it. */
  readOrder: () => Promise<ImportOrder>;
}

/** The fields for the costs of a shipment. There are none for costs that the supplier pays. */
function fieldsOf(order: ImportOrder): FormField<ShipmentValues>[] {
  const { freight, insurance } = paidByBuyer(order.transactionTerms);
  const company = <Name extends string>(title: string, name: Name, list = feeUnits()) => choiceField(title, name, 'unitName', list);
  const money = currencies(order);
  return [
    { type: 'input', title: '提单号', name: 'sn', required: order.paymentType === '见单付款 D/P', attr: { maxLen: 64 } },
    { type: 'date', title: '船期', name: 'date', disabled: !freight },
    { ...company('船公司', 'shipCompany'), disabled: !freight },
    amountField('海运费', 'freight', money, { disabled: !freight }),
    company('货代公司', 'forwarder'),
    amountField('货代费', 'forwarding', money),
    { ...company('保险公司', 'safeCompany', feeUnits('insurers')), required: insurance, disabled: !insurance },
    amountField('保险费', 'insurance', money, { required: insurance, disabled: !insurance }),
  ];
}

/** Asks how ordered goods are shipped: the companies, the costs beside the price, and the quantities. */
export function ShipDialog({ order, readOrder, onSubmit, close }: Props): React.ReactNode {
  const [{ lines, total }, change] = React.useState(() => {
    const left = shippedLines(order);
    const isWhole = left.length === order.items?.length;
    return { lines: left, total: (isWhole ? order.foreignAmount : undefined) ?? shippedTotal(left) };
  });
  const update = (now: ImportOrder): void =>
    change((held) => {
      const left = leftToMove(held.lines, shippedLines(now), 'orderItemId');
      return { lines: left, total: shippedTotal(left) };
    });
  return (
    <KtDialog<ShipmentValues>
      title="确认发货"
      holds={false}
      list={fieldsOf(order)}
      values={{ sn: order.billOfLadingNumber, date: order.schedule ? unit.formatDate(order.schedule) : undefined, ...openCosts(order) }}
      onSubmit={(values) => onSubmit({ values, lines })}
      close={close}
    >
      <ReadLeft read={readOrder} onRead={update} />
      <OrderNumber billNo={order.billNo} />
      <QuantityLines
        lines={lines}
        noun="发货量"
        canRemove={false}
        show={({ productName, product }) => ({ productName, picture: unit.getUploadUrl(product.pic1) })}
        unitOf={({ product }) => baseUnitOf(product)}
        textOf={({ inputCount }) => inputCount}
        renderAbove={({ countPrice }) => (
          <Text style={styles.price}>{unit.currency(countPrice, { prefix: order.currencyMark ?? '', fixed: 4 })}</Text>
        )}
        enter={(line, text) => withQuantity(line, text.trim(), shippedFault(line, text.trim()))}
        onChange={(changed) => {
          const isAccepted = changed.some(({ quantity }, index) => quantity !== lines[index]?.quantity);
          change({ lines: changed, total: isAccepted ? shippedTotal(changed) : total });
        }}
      />
      <KtProductListBottomOrder total={`${order.currencyMark ?? ''} ${unit.math.round(total, 2)}`} totalFormat={false} />
    </KtDialog>
  );
}

const styles = StyleSheet.create({ price: { fontSize: 14, lineHeight: 20, color: role.ink } });

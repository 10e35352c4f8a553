import { knownCurrency, yuan } from '@/core/unit/money';
import React from 'react';
import { View } from 'react-native';
import type { DemandState, PurchaseDemand, PurchaseLine } from '@/api/records/purchasing/demands';
import { KtTextList } from '@/components/card/KtTextList';
import { LinesTable } from '@/components/form/LinesTable';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { unit } from '@/core/unit';
import { getDistinctProductName } from '@/core/productTexts';
import type { Fact } from '@/documents/kind';
import { toRow } from '@/documents/facts';
import { PaymentTerm } from '@/orders/OrderCells';
import { quantityText } from './productDemand';

/** Whether nothing has been bought yet. */
const isOpen = (state?: DemandState): boolean => state === 'Approval_Wait' || state === 'Approval_Agree' || state === 'Already_Fail';

/** What is bought for a demand, from whom and on which terms. */
export const purchaseFacts = (line: PurchaseLine, { demandType, state }: PurchaseDemand): Fact[] => {
  const isProduct = demandType === 'Sure_Product';
  const { supplierEnterpriseName, unitPrice, deliveryDate, demandDeliveryTime, paymentTerms } = line;
  const price = knownCurrency(unitPrice, { format: true, fixed: isProduct ? 4 : knownPriceDecimals() });
  const payTerm = paymentTerms?.payTerm;
  return [
    ['供应商名称', supplierEnterpriseName],
    ['商品信息', getDistinctProductName(line)],
    ['单价', price],
    // While prices are compared, the quantity isn't decided yet.
    ...(isProduct || state !== 'TRANSFER_PRICE' ? [['数量', quantityText(line)] as Fact] : []),
    isProduct
      ? ['到货时间', demandDeliveryTime && unit.formatDate(demandDeliveryTime, 'YYYY-MM-DD')]
      : ['供货周期', `${deliveryDate ?? ''}天`],
    {
      label: '付款条件',
      render: () => (
        <PaymentTerm order={{ payTerm, maxPayDayAfterReceipt: paymentTerms?.maxPayDayAfterReceipt, paymentTerms }} money={yuan} />
      ),
    },
  ];
};

/** The demanded goods, and purchases that were made for them. */
export function PurchaseInfo({ doc }: { doc: PurchaseDemand }): React.ReactNode {
  const lines = isOpen(doc.state) ? [] : (doc.orderDemandMerchandiseDTOS ?? []);
  return (
    <View>
      <LinesTable
        columns={[
          { name: '商品信息', key: 'productName', width: 0.6 },
          { name: '数量', width: 0.4, render: ({ row }) => quantityText(row) },
        ]}
        lines={doc.orderDemandItemDTOS ?? []}
      />
      {lines.map((line, index) => (
        <KtTextList key={index} title={`采购信息${String(index + 1).padStart(2, '0')}`} list={purchaseFacts(line, doc).map(toRow)} />
      ))}
    </View>
  );
}

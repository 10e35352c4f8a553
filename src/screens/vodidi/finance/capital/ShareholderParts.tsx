import React from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { call } from '@/api/endpoint';
import type { CapitalDocument, DistributedSums, ShareholderPart } from '@/api/records/finance/capital';
import { vodidiFinance } from '@/api/vodidiFinance';
import { KtTable } from '@/components/card/KtTable';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import type { Page } from '@/documents/operation';
import { moneyFact } from '../kit/amountForms';

export type WithShareholders<Doc> = Doc & { shareholders?: ShareholderPart[] };

/** Adds the shareholders to documents. If they cannot be read, the documents are shown without them. */
export async function withShareholders<Doc extends CapitalDocument>(docs: Doc[], page: Page): Promise<WithShareholders<Doc>[]> {
  const partsOf = ({ billNo }: Doc) => page.read(call(vodidiFinance.getShareholderInfoByBillNo, { billNo }));
  try {
    return await Promise.all(docs.map(async (doc) => ({ ...doc, shareholders: (await partsOf(doc)) ?? [] })));
  } catch (message) {
    tellUnread(message);
    // oxlint-disable-next-line local/unknown-is-not-none -- the shareholders are only shown.
    return docs;
  }
}

const Part = ({ title, rows, amount }: { title: string; rows: ShareholderPart[]; amount: keyof ShareholderPart }): React.ReactNode => (
  <View style={styles.part}>
    <Text style={styles.title}>{title}</Text>
    <ScrollView keyboardShouldPersistTaps="handled" nestedScrollEnabled style={styles.table}>
      <KtTable
        data={rows}
        columns={[
          { name: '股东名称', key: 'shareholderName', width: 0.6, align: 'left' },
          { name: '金额', width: 0.4, align: 'right', render: ({ row }) => moneyFact(row[amount]) || '-' },
        ]}
      />
    </ScrollView>
  </View>
);

/** The shareholders of a distribution, with the tax and the amount that each gets. */
export const ShareholderParts = ({
  doc: { taxationSum, actualMoney, shareholders = [] },
}: {
  doc: WithShareholders<DistributedSums>;
}): React.ReactNode => (
  <>
    <Part title={`代扣代缴所得税：${moneyFact(taxationSum) || '-'}`} rows={shareholders} amount="companyTaxation" />
    <Part title={`实分金额：${moneyFact(actualMoney) || '-'}`} rows={shareholders} amount="shareholderMoney" />
  </>
);

const styles = StyleSheet.create({
  part: { marginBottom: 8, backgroundColor: role.surface },
  title: { padding: 12, fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  table: { maxHeight: 200, marginHorizontal: 6 },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PastDeal, Quotation } from '@/api/records/saleProjects/quotations';
import { vodidiOrder } from '@/api/vodidiOrder';
import { Header } from '@/components/base/Header';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import { knownPriceDecimals } from '@/components/page/companySettings';
import { type PermissionRecord, withRel } from '@/components/page/permissions';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { getDistinctProductName } from '@/core/productTexts';
import type { Asked } from '@/documents/ask';
import { pagedAs } from '@/api/endpoint';
import { shownQuantity, timesText } from '@/vocabulary/quantities';

interface Props extends Asked<void> {
  quotation: Quotation;
  /** The page's permission to search. */
  rel: PermissionRecord;
}

function Deal({ deal }: { deal: PastDeal }): React.ReactNode {
  const { customerName, createDate, unitPrice, orderQuantity, unitName } = deal;
  return (
    <View style={styles.deal}>
      <View style={styles.customer}>
        <Text numberOfLines={2} style={styles.name}>
          {customerName || '-'}
        </Text>
        <Text style={styles.quiet}>{unit.formatDate(createDate) || '-'}</Text>
      </View>
      <View style={styles.figures}>
        <Text style={styles.name}>
          {knownCurrency(unitPrice, { fixed: knownPriceDecimals(), format: true }) ?? '--'}/{unitName}
        </Text>
        <Text style={styles.quiet}>{timesText(shownQuantity(orderQuantity, unitName))}</Text>
      </View>
    </View>
  );
}

/** The former prices of a product, for whoever quotes a new one. */
export class PriceHistory extends React.Component<Props> {
  private deals = new ListLoader<PastDeal>(
    {
      load: pagedAs(vodidiOrder.saleOrderDemandPriceHistory, (params) =>
        vodidiOrder.saleOrderDemandPriceHistory(withRel({ ...params, materialId: this.props.quotation.materialId }, this.props.rel)),
      ),
      onError: tellUnread,
    },
    () => this.forceUpdate(),
  );

  override componentDidMount(): void {
    void this.deals.reload();
  }

  override componentWillUnmount(): void {
    this.deals.stop();
  }

  override render(): React.ReactNode {
    const { quotation, close } = this.props;
    const { rows, paging } = this.deals;
    return (
      <View style={styles.page}>
        <Header title="历史成交价格" onBack={close} />
        <KtDataList
          data={rows}
          headerTotal={getDistinctProductName(quotation)}
          renderItem={({ item }) => <Deal deal={item} />}
          onRefresh={() => void this.deals.reload()}
          {...paging}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: role.page },
  deal: {
    flexDirection: 'row',
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
    borderBottomWidth: 1,
    borderColor: role.line,
  },
  customer: { flex: 1 },
  figures: { alignItems: 'flex-end' },
  name: { fontSize: 14, lineHeight: 20, color: role.ink },
  quiet: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

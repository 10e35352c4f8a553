import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import { type CommercialQuery, type CommercialRow, vodidiCommercial } from '@/api/vodidiCommercial';
import { Touch } from '@/components/base/Touch';
import type { DateRange, FormField } from '@/components/form/formField';
import type { Choice } from '@/components/picker/choice';
import { choices } from '@/components/form/lookup';
import { ListPage } from '@/components/list/ListPage';
import { ungranted } from '@/components/page/permissions';
import { color, role } from '@/components/theme';
import { unit } from '@/core/unit';
import { knownCurrency } from '@/core/unit/money';
import { orderedGoods } from '@/orders/orderSearch';
import { getDateTime } from '@/orders/periods';

interface Props {
  /** The subject whose business is shown. Undefined for all subjects. */
  subjectItem?: Choice;
}

interface Stats {
  title: string;
  load: typeof vodidiCommercial.queryCustomerOrderList;
  /** The query fields for a chosen customer, and for a typed name. */
  customer: (id?: string) => CommercialQuery;
  searchName: string;
}

const customerIds = (id?: string): CommercialQuery => ({ customerIds: id ? [id] : [] });

/** The list and the search fields of each tab. */
const stats: Record<string, Stats> = {
  '0': { title: '订单', load: vodidiCommercial.queryCustomerOrderList, customer: customerIds, searchName: 'customerName' },
  '1': { title: '发货', load: vodidiCommercial.queryCustomerSendList, customer: customerIds, searchName: 'condition' },
  客户收款: {
    title: '收款',
    load: vodidiCommercial.queryCustomerPaymentList,
    customer: (customerId) => ({ customerId }),
    searchName: 'condition',
  },
};

type SearchValues = { customerName?: Choice; product?: Choice; date?: DateRange };

/** The customers' orders, shipments or payments of a period, with their sum. */
export class CommercialStatsList extends ListPage<CommercialRow, Props, { subIndex: number; totalMoney?: number }> {
  override state = { subIndex: 0, totalMoney: 0 };
  private periods = getDateTime();
  /** The period that the user has chosen. While they search, another one may be shown. */
  private ownPeriod = 0;
  private stats = stats[this.props.tabValue] ?? stats['0']!;
  /** Counts the requests: an earlier one may be answered last, and its sum isn't that of the rows. */
  private request = 0;

  override searchList: FormField[] = [
    {
      type: 'select',
      title: '客户名称',
      name: 'customerName',
      attr: {
        placeholder: '请选择客户名称',
        list: choices(vodidiCommercial.queryCustomerList, 'customerName', 'customerId'),
        searchName: this.stats.searchName,
        permission: ungranted,
      },
    },
    {
      type: 'select',
      title: '商品',
      name: 'product',
      attr: { list: orderedGoods('Sale'), searchName: 'productName', permission: ungranted },
    },
    { type: 'daterange', title: '日期', name: 'date', showTime: true },
  ];

  list = this.createList({
    load: async (params) => {
      const request = ++this.request;
      const isWanted = (): boolean => request === this.request;
      try {
        const answer = await this.stats.load(params);
        if (isWanted()) this.setState({ totalMoney: answer?.totalMoney ?? 0 });
        return answer;
      } catch (message) {
        // The last sum stays. If there was none, it is shown as unknown.
        if (isWanted()) this.setState(({ totalMoney }) => ({ totalMoney: totalMoney || undefined }));
        throw message;
      }
    },
    method: () => this.stats.load,
    params: () => {
      // The tab may stay open for days, so the periods are calculated again.
      if (this.list.reloading) this.periods = getDateTime();
      const { startTime, endTime } = this.periods[this.state.subIndex]!;
      return { startTime, endTime, subjectId: this.props.subjectItem?.value };
    },
  });

  /** The period that goes back furthest: the month, or the week in which it has begun. */
  private get longest(): number {
    const starts = this.periods.map(({ startTime }) => startTime);
    return starts.indexOf(starts.reduce((first, start) => (start < first ? start : first)));
  }

  /** A searched range of days replaces the period. Without one, the longest is searched: customers ask about what was some days ago. */
  override getSearch({ customerName, product, date }: SearchValues): void {
    const range = { ...(date?.startTime && { startTime: date.startTime }), ...(date?.endTime && { endTime: date.endTime }) };
    const productIds = product && { productIds: product.value ? [product.value] : [] };
    const isLookedFor = Boolean(customerName?.value || product?.value);
    const hasDays = Object.keys(range).length > 0;
    this.showPeriod(isLookedFor && !hasDays ? this.longest : this.ownPeriod, {
      ...(customerName && this.stats.customer(customerName.value)),
      ...productIds,
      ...range,
    });
  }

  /** The end of a search leads back to the user's own period. */
  protected override showAll(): void {
    if (!this.list.isSearched) return super.showAll();
    this.searchDialogRef?.clearSearch();
    this.showPeriod(this.ownPeriod, {});
  }

  /** Changes the period. The searched customer and goods stay, so that their periods can be compared. */
  private choosePeriod = (subIndex: number): void => {
    const { startTime: _start, endTime: _end, ...searched } = this.list.searchParams;
    this.searchDialogRef?.set({ date: undefined });
    this.ownPeriod = subIndex;
    this.showPeriod(subIndex, searched);
  };

  private showPeriod(subIndex: number, searched: Params): void {
    this.setState({ subIndex, totalMoney: 0 }, () => {
      // The figures of one period must not stand under another, even if the answer doesn't come.
      this.list.clear();
      void this.list.search(searched);
    });
  }

  private renderSubMenu(): React.ReactNode {
    const { startTime, endTime } = this.list.searchParams;
    // While days are searched for, the figures are those of no period.
    const chosen = startTime || endTime ? undefined : this.state.subIndex;
    return (
      <View style={styles.periods}>
        {this.periods.map(({ title }, index) => (
          <Touch
            key={title}
            accessibilityRole="tab"
            aria-selected={index === chosen}
            onPress={() => this.choosePeriod(index)}
            style={[styles.period, index === chosen && styles.chosen]}
          >
            <Text style={[styles.periodText, index === chosen && styles.chosenText]}>{title}</Text>
          </Touch>
        ))}
      </View>
    );
  }

  renderItem({ item }: { item: CommercialRow }): React.ReactElement {
    const { billNo, customerName, date, money, status } = item;
    return (
      <View style={styles.row}>
        <View style={styles.texts}>
          <Text style={styles.customer}>{customerName}</Text>
          <Text style={styles.note}>{[billNo, date && unit.formatDate(date, 'YYYY-MM-DD')].filter(Boolean).join('  ')}</Text>
        </View>
        <View style={styles.right}>
          <Text style={styles.money}>{knownCurrency(money, { format: true }) ?? '--'}</Text>
          <Text style={styles.note}>{status}</Text>
        </View>
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    const { totalMoney } = this.state;
    return (
      <>
        {this.renderSubMenu()}
        {super.renderContent()}
        <View style={styles.total}>
          <Text style={styles.note}>{this.stats.title}总额</Text>
          <Text style={styles.sum}>{knownCurrency(totalMoney, { format: true }) ?? '--'}</Text>
        </View>
      </>
    );
  }
}

const styles = StyleSheet.create({
  periods: { flexDirection: 'row', gap: 8, padding: 8 },
  period: { flex: 1, borderRadius: 22, alignItems: 'center', backgroundColor: role.surface },
  chosen: { backgroundColor: role.action },
  periodText: { fontSize: 14, color: role.quiet },
  chosenText: { fontWeight: '600', color: color.white },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 12, paddingVertical: 12, marginBottom: 1, backgroundColor: role.surface },
  texts: { flex: 1 },
  customer: { fontSize: 16, lineHeight: 22, color: role.ink },
  note: { fontSize: 12, lineHeight: 19, color: role.quiet },
  right: { alignItems: 'flex-end' },
  money: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.amount },
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    paddingHorizontal: 12,
    backgroundColor: role.surface,
    borderTopWidth: 1,
    borderColor: role.line,
  },
  sum: { fontSize: 18, fontWeight: '600', color: role.amount },
});

import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Payable, PayableQuery, PayableSum } from '@/api/records/finance/figures';
import { vodidiFinance } from '@/api/vodidiFinance';
import { Header, HeaderIcon } from '@/components/base/Header';
import { TextTips } from '@/components/base/TextTips';
import type { FormField, FormValues } from '@/components/form/formField';
import { choiceField, choices } from '@/components/form/lookup';
import { periodField } from '@/components/form/periodField';
import type { KtDataListProps } from '@/components/list/KtDataList';
import { ListPage } from '@/components/list/ListPage';
import { searchParams } from '@/components/list/searchParams';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import { pagedAs } from '@/api/endpoint';
import { getHiddenBillNo, moneyText, numbersIn } from './payableRows';

const noSupplier = '请先选择供应商';

interface State {
  sum: PayableSum;
}

/** The first number of several documents. A press shows all of them. */
const Numbers = ({ joined }: { joined?: string }): React.ReactNode => {
  const numbers = numbersIn(joined);
  const [first] = numbers;
  if (!first) return null;
  return (
    <TextTips
      value={numbers.join('\n')}
      tipsColor={role.notice}
      ValueComponent={() => (
        <Text numberOfLines={1} style={styles.number}>
          {getHiddenBillNo(first)}
        </Text>
      )}
    />
  );
};

/** The company's debts to one of its suppliers. */
export default class VodidiFinancePayableReconciliation extends ListPage<Payable, object, State> {
  override state = { sum: {} };
  override searchNames = { supplierName: 'customerId' };
  override searchList: FormField[] = [
    choiceField('供应商名称', 'supplierName', 'supplierName', choices(vodidiFinance.getSupplierList, 'contactsName', 'contactsId'), {
      placeholder: '请选择',
    }),
    periodField,
  ];
  list = this.createList({
    load: pagedAs(vodidiFinance.selectPaymentVerification, async (params) => {
      const sum = this.list.reloading ? this.loadSum(params) : undefined;
      const [payables] = await Promise.all([vodidiFinance.selectPaymentVerification(params), sum]);
      return payables;
    }),
  });
  /** The chosen search values. */
  private asked: PayableQuery = {};
  /** Whose debts are shown, and of which days. */
  private subject = '';

  private async loadSum(query: PayableQuery): Promise<void> {
    const { asked } = this;
    this.setState({ sum: {} });
    // oxlint-disable-next-line local/unknown-is-not-none -- an unknown sum is shown as "--".
    const sum = await vodidiFinance.paymentVerificationSum(query).catch(tellUnread);
    if (asked === this.asked) this.setState({ sum: sum ?? {} });
  }

  override async getList(again = true): Promise<void> {
    if (this.asked.customerId) await super.getList(again);
    else tellUnread(noSupplier);
  }

  override getSearch(values: FormValues): void {
    this.asked = searchParams(values, this.searchList, this.searchNames);
    if (!this.asked.customerId) {
      tellUnread(noSupplier);
      return;
    }
    this.subject = [values.supplierName?.label, values.date?.label].filter(Boolean).join(' ');
    // The totals of one supplier must never stand above the documents of another.
    this.list.clear();
    void this.list.search({ ...this.asked });
  }

  override onRefresh = (): void => {
    // After a failure, the page asks the user to pull it down and try again.
    if (this.list.phase !== 'error') {
      this.searchDialogRef?.clearSearch();
      this.asked = {};
    }
    void this.getList();
  };

  override headerTotal = (): string => '';

  /** Without a supplier there is nothing to show. */
  protected override get isNarrowed(): boolean {
    return false;
  }

  override listProps(): KtDataListProps<Payable> {
    const { phase } = this.list;
    // Nothing is loaded before a supplier is chosen.
    const isIdle = phase === 'before' && !this.asked.customerId;
    return { ...super.listProps(), ...(isIdle && { phase: 'after', emptyText: noSupplier, onEndReached: undefined }) };
  }

  renderItem({ item, index }: { item: Payable; index: number }): React.ReactElement {
    const { createDate, billNo, relaBillInfoNo, money, pendingMoney } = item;
    return (
      <View style={[styles.row, index % 2 === 1 && styles.odd]}>
        <Text style={[styles.text, styles.date]}>{unit.formatDate(createDate, 'YYYY.MM.DD')}</Text>
        <View style={styles.numbers}>
          <Numbers joined={billNo} />
          <Numbers joined={relaBillInfoNo} />
        </View>
        <Text style={[styles.text, styles.money]}>{moneyText(money)}</Text>
        <Text style={[styles.text, styles.money]}>{moneyText(pendingMoney)}</Text>
      </View>
    );
  }

  override renderContent(): React.ReactNode {
    const { money, pendingMoney } = this.state.sum as PayableSum;
    return (
      <>
        <Header
          title="应付账款核对"
          onBack={this.props.navigation.goBack}
          right={<HeaderIcon name="search" label="搜索" onPress={() => this.showSearch()} />}
        />
        <View style={styles.totals}>
          {Boolean(this.subject) && <Text style={[styles.text, styles.subject]}>{this.subject}</Text>}
          <Text style={styles.total}>金额：{moneyText(money)}</Text>
          <Text style={styles.total}>待付款金额：{moneyText(pendingMoney)}</Text>
          <Text style={styles.text}>单位：元</Text>
        </View>
        <View style={[styles.row, styles.head]}>
          <Text style={[styles.text, styles.date]}>时间</Text>
          <Text style={[styles.text, styles.numbers]}>单据号</Text>
          <Text style={[styles.text, styles.money]}>金额</Text>
          <Text style={[styles.text, styles.money]}>待付款金额</Text>
        </View>
        {super.renderContent()}
      </>
    );
  }
}

const styles = StyleSheet.create({
  totals: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: 16,
    paddingHorizontal: 12,
    paddingVertical: 8,
    backgroundColor: role.surface,
  },
  subject: { width: '100%' },
  total: { fontSize: 14, lineHeight: 22, fontWeight: '600', color: role.ink },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12, paddingVertical: 4, backgroundColor: role.surface },
  odd: { backgroundColor: role.page },
  head: { paddingVertical: 8, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  text: { fontSize: 14, lineHeight: 22, color: role.ink },
  date: { width: 72, fontSize: 12 },
  numbers: { flex: 1, fontSize: 12 },
  number: { fontSize: 12, lineHeight: 22, color: role.action },
  money: { width: 84, textAlign: 'right' },
});

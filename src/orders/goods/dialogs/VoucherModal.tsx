import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Params } from '@/api/endpoint';
import type { Order, Voucher } from '@/api/records/ordering/orders';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageAnswer } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { KtPageDialogFlatList } from './KtPageDialogFlatList';

export interface VoucherModalProps {
  data?: { rel?: string };
  /** Gets the chosen ones; an empty list gives up the earlier choice. */
  onSubmit?: (choice: Voucher[]) => void;
  close?: () => void;
  headerBgColor?: string;
  /** What they are called here, where that is not their usual name. */
  title?: string;
}

/** Lets the user choose among what an order can be paid with. */
export abstract class VoucherModal extends React.Component<VoucherModalProps, { chosen: Voucher[] }> {
  override state = { chosen: [] as Voucher[] };
  protected abstract title: string;
  protected abstract load(order: Order, params: Params): Promise<PageAnswer<Voucher>>;

  private dialog: KtPageDialogFlatList | null = null;
  private order: Order = {};
  private list = new ListLoader<Voucher>(
    {
      load: (params) => this.load(this.order, params),
      pageNames: ['currentPage', 'pageSize'],
      params: () => (this.props.data?.rel ? { rel: this.props.data.rel } : {}),
      onError: (message) => unit.Toast.show(message),
    },
    () => this.forceUpdate(),
  );

  override componentWillUnmount(): void {
    this.list.stop();
  }

  /** Opens the dialog for a priced order, with what it is paid with already. */
  show = (order: Order, chosen: Voucher[] = []): void => {
    this.order = order;
    this.setState({ chosen });
    this.dialog?.show();
    void this.list.reload();
  };

  close = (): void => this.dialog?.close();

  private isChosen = ({ id }: Voucher): boolean => this.state.chosen.some((voucher) => voucher.id === id);

  private toggle = (voucher: Voucher): void => {
    const { chosen } = this.state;
    this.setState({ chosen: this.isChosen(voucher) ? chosen.filter(({ id }) => id !== voucher.id) : [...chosen, voucher] });
  };

  private renderVoucher = ({ item }: { item: Voucher }): React.ReactElement => {
    const { name, money, description, endDate } = item;
    const checked = this.isChosen(item);
    return (
      <Touch accessibilityRole="checkbox" accessibilityState={{ checked }} onPress={() => this.toggle(item)} style={styles.voucher}>
        <Text style={styles.money}>{unit.currency(money ?? 0)}</Text>
        <View style={styles.center}>
          <Text style={styles.name}>{name}</Text>
          {Boolean(description) && <Text style={styles.text}>{description}</Text>}
          {Boolean(endDate) && <Text style={styles.text}>有效期至{unit.formatDate(endDate ?? '', 'YYYY-MM-DD')}</Text>}
        </View>
        <Tick isChosen={checked} />
      </Touch>
    );
  };

  override render(): React.ReactNode {
    const { onSubmit, close, headerBgColor, title = this.title } = this.props;
    const { rows, phase, paging, reload } = this.list;
    return (
      <KtPageDialogFlatList
        ref={(dialog) => void (this.dialog = dialog)}
        title={title}
        headerBgColor={headerBgColor}
        showButton
        onSubmit={() => onSubmit?.(this.state.chosen)}
        close={close}
      >
        <KtDataList
          data={rows}
          extraData={this.state.chosen}
          renderItem={this.renderVoucher}
          {...paging}
          emptyText={unit.emptyData(phase)}
          onRefresh={() => void reload()}
        />
      </KtPageDialogFlatList>
    );
  }
}

const styles = StyleSheet.create({
  voucher: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 12,
    marginTop: 8,
    padding: 14,
    borderRadius: 10,
    backgroundColor: role.surface,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  money: { minWidth: 76, fontSize: 18, fontWeight: '600', color: role.amount, textAlign: 'center' },
  center: { flex: 1 },
  name: { fontSize: 16, lineHeight: 21, color: role.ink },
  text: { fontSize: 12, lineHeight: 18, color: role.quiet },
});

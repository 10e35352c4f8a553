import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Paged, Params } from '@/api/endpoint';
import type { Voucher } from '@/api/records/ordering/orders';
import { Tick } from '@/components/base/Tick';
import { Touch } from '@/components/base/Touch';
import { KtDataList } from '@/components/list/KtDataList';
import { ListLoader } from '@/components/list/ListLoader';
import type { PageAnswer } from '@/components/list/readPage';
import { role } from '@/components/theme';
import { tellUnread } from '@/core/overlay/unread';
import { unit } from '@/core/unit';
import type { Asked } from '@/documents/ask';
import { KtPageDialogFlatList } from './KtPageDialogFlatList';

interface Props extends Asked<Voucher[]> {
  title: string;
  load: ((params: Params) => Promise<PageAnswer<Voucher>>) & Paged;
  /** What the order is paid with already. */
  chosen: Voucher[];
}

/** Lets the user choose among what an order can be paid with. An empty choice gives up the earlier one. */
export class VoucherDialog extends React.Component<Props, { chosen: Voucher[] }> {
  override state = { chosen: this.props.chosen };
  private list = new ListLoader<Voucher>(
    { load: (params) => this.props.load(params), method: () => this.props.load, onError: tellUnread },
    () => this.forceUpdate(),
  );

  override componentDidMount(): void {
    void this.list.reload();
  }

  override componentWillUnmount(): void {
    this.list.stop();
  }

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
    const { title, onSubmit, close } = this.props;
    const { rows, phase, paging, reload } = this.list;
    return (
      <KtPageDialogFlatList
        title={title}
        holds={this.state.chosen !== this.props.chosen}
        showButton
        onSubmit={() => onSubmit(this.state.chosen)}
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

import React from 'react';
import { StyleSheet } from 'react-native';
import type { ButtonProps } from '@/components/base/Button';
import { KtApprovalLine } from '@/components/card/KtApprovalLine';
import { KtDetailHeader } from '@/components/card/KtDetailHeader';
import { KtProductList } from '@/components/card/KtProductList';
import { KtTextList } from '@/components/card/KtTextList';
import { DetailView } from '@/components/page/DetailView';
import { UserCardSkeleton } from '@/components/card/UserCardSkeleton';
import type { ApprovalStep } from '@/api/vodidiControl';
import type { PermissionRecord } from '@/components/page/permissions';
import { unit } from '@/core/unit';
import { getPayTerm, getSastus, logisticsCompanyMap } from '@/vocabulary/orders';
import { applyFigures, calculateVolumeAndWeight, sumOf, volumeEntry } from '../shipping/volumes';
import { billNoOf, orderProductLine } from './OrderCard';
import { allLinesOf, type OrderRowRecord } from './orderRow';

interface Props {
  order?: OrderRowRecord;
  partner?: { label: string; name?: string };
  buttons: ButtonProps[];
  decimals: number;
  steps: ApprovalStep[];
  rel: PermissionRecord;
  /** Lines were ticked. */
  onChange: (order: OrderRowRecord) => void;
  onRefresh: () => Promise<void>;
  onBack: () => void;
}

/** One order: whose it is, its lines, its terms, and how far its approval has come. */
export class OrderDetail extends React.Component<Props, { refreshing: boolean; volume?: number; weight?: number }> {
  override state: { refreshing: boolean; volume?: number; weight?: number } = { refreshing: false };

  override componentDidUpdate(previous: Props): void {
    if (this.props.order?.orderNo !== previous.order?.orderNo) void this.getVolumeWeight();
  }

  private getVolumeWeight = async (): Promise<void> => {
    const { order, rel } = this.props;
    const lines = order ? allLinesOf(order) : [];
    if (!lines.length) return;
    try {
      const figures = await calculateVolumeAndWeight(
        lines.map((line) => volumeEntry(line, line.businessQuantity ?? 0, 0)),
        rel.check ? rel.rel : undefined,
      );
      applyFigures(lines, figures);
      this.setState({ volume: sumOf(lines, 'shipVolume'), weight: sumOf(lines, 'shipWeight') });
    } catch (message) {
      unit.Toast.show(message);
    }
  };

  private refresh = async (): Promise<void> => {
    this.setState({ refreshing: true });
    await this.props.onRefresh();
    this.setState({ refreshing: false });
  };

  private renderOrder(order: OrderRowRecord): React.ReactNode {
    const { partner, steps, decimals, onChange } = this.props;
    const { volume, weight } = this.state;
    const tabValue = order.tabValue ?? '';
    const measure = (value: number): string => unit.currency(value, { prefix: '', fixed: 4 });
    const { label, value } = billNoOf(order, tabValue);
    const isShippable = tabValue === 'IN_THE_WAREHOUSE_ORDER_STATUS' || tabValue === 'In_Local_Warehouse';
    const terms = [
      { label, value, type: 'orderName' },
      { label: '订单状态', value: getSastus(tabValue) },
      { label: '付款条件', value: getPayTerm(order.payTerm) },
      ...(order.logisticsCompanyType ? [{ label: '物流类别', value: logisticsCompanyMap[order.logisticsCompanyType] }] : []),
      ...(order['numberPlate']
        ? [{ label: '车辆', value: [order['numberPlate'], order['driverName'], order['driverPhone']].filter(Boolean).join(' ') }]
        : []),
      { label: '体积', value: volume === undefined ? '' : `${measure(volume)}m³` },
      { label: '重量', value: weight === undefined ? '' : `${measure(weight)}kg` },
      { label: '订金', value: order['earnestMoney'] ? unit.currency(order['earnestMoney']) : '' },
      { label: '备注', value: order['orderRemarks'] },
    ];
    return (
      <>
        <KtDetailHeader
          type="company"
          staff={{ com: { name: partner?.name, date: order.createDate ? unit.formatDate(order.createDate, 'YYYY-MM-DD HH:mm') : '' } }}
        />
        <KtProductList
          list={(order.orderMerchandiseDTO ?? order.orderMerchandiseDTOS ?? []).map((line) => ({
            ...orderProductLine(line, tabValue, decimals),
            expandList: [{ label: '仓库', value: line.warehouseName || '本地仓' }],
          }))}
          showCheck={isShippable}
          onChange={(lines) =>
            onChange({
              ...order,
              orderMerchandiseDTO: order.orderMerchandiseDTO?.map((line, index) => ({ ...line, check: lines[index]?.check })),
            })
          }
          showTotal
          total={order.orderDealTotalPrice}
        />
        <KtTextList title="业务信息" list={terms} style={styles.block} />
        <KtApprovalLine list={steps} row={order} />
      </>
    );
  }

  override render(): React.ReactNode {
    const { order, buttons, onBack } = this.props;
    return (
      <DetailView buttons={buttons} refreshing={this.state.refreshing} onRefresh={() => void this.refresh()} onBack={onBack}>
        {order ? this.renderOrder(order) : <UserCardSkeleton />}
      </DetailView>
    );
  }
}

const styles = StyleSheet.create({ block: { marginTop: 10 } });

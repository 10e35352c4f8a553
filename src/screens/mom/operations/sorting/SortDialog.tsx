import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SortedOrder } from '@/api/records/mom/lineSorting';
import { Icon } from '@/components/base/Icon';
import { Lines, type Place } from '@/components/base/Lines';
import { Touch } from '@/components/base/Touch';
import { KtDialog } from '@/components/form/KtDialog';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { catchSecondTap } from '@/core/overlay/OverlayHost';
import type { Asked } from '@/documents/ask';
import { changed } from '@/documents/OpenedDocument';
import { orderCaption } from '../../kit/caption';
import { RequiredStar } from '../../kit/RequiredStar';
import { type Branches, changesOver, isOutdated, moved } from './orderSort';

const urgency: Record<string, number | undefined> = { ONE: 1, TWO: 2, THREE: 3 };

interface ArrowProps {
  name: 'up' | 'down';
  order: SortedOrder;
  /** Undefined if the order cannot move further. The arrow's place then stays free, so that all other arrows stand in one column. */
  onPress?: () => void;
}

const Arrow = ({ name, order, onPress }: ArrowProps): React.ReactNode =>
  onPress ? (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`${name === 'up' ? '上移' : '下移'}${order.manufactureSn ?? ''}`}
      onPress={onPress}
      style={styles.arrow}
    >
      <Icon name={name} style={styles.arrowIcon} />
    </Touch>
  ) : (
    <View style={styles.arrow} />
  );

function OrderText({ order }: { order: SortedOrder }): React.ReactNode {
  const level = urgency[order.urgentLeve ?? ''];
  return (
    <View style={styles.order}>
      {level && (
        <View accessible accessibilityLabel={`紧急程度${level}`} style={styles.stars}>
          {Array.from({ length: level }, (_, index) => (
            <RequiredStar key={index} />
          ))}
        </View>
      )}
      <Text style={styles.text}>
        {orderCaption()}：{order.manufactureSn || '-'}
      </Text>
      <Text style={styles.text}>订单号：{order.orderSn || '-'}</Text>
      <Text style={styles.product}>{order.productName || '-'}</Text>
      {order.switchStatus === 'PRODUCTION' && <Text style={styles.made}>生产中</Text>}
    </View>
  );
}

interface BranchProps {
  title: string;
  orders: readonly SortedOrder[];
  /** Moves an order. Without it, the orders can only be looked at. */
  onMove?: (place: number, by: 1 | -1) => void;
}

/** A run of orders. Only those that have changed places are drawn again. */
const Branch = React.memo(function Branch({ title, orders, onMove }: BranchProps): React.ReactNode {
  const last = orders.length - 1;
  const draw = React.useCallback(
    (order: SortedOrder, place: Place) => (
      <View style={styles.row}>
        <OrderText order={order} />
        {onMove && (
          <View style={styles.arrows}>
            <Arrow name="down" order={order} onPress={place.index < last ? () => onMove(place.index, 1) : undefined} />
            <Arrow name="up" order={order} onPress={place.index > 0 ? () => onMove(place.index, -1) : undefined} />
          </View>
        )}
      </View>
    ),
    [last, onMove],
  );
  return (
    <View style={styles.branch}>
      <View style={styles.head}>
        <Text style={styles.heading}>{title}</Text>
        {onMove && <Text style={styles.sortHeading}>排序</Text>}
      </View>
      {orders.length ? <Lines lines={orders} draw={draw} /> : <Text style={styles.none}>暂无数据</Text>}
    </View>
  );
});

interface Props extends Asked<Branches> {
  branches: Branches;
  /** The same as they stand now. */
  readNow: () => Promise<Branches>;
  /** The orders are only looked at, not sorted. */
  isView: boolean;
}

const question = '当前生产中的订单顺序不在第一位，会触发自动换型操作，请确认是否保存？';

/** The orders of a line. The user changes their sequence. */
export function SortDialog({ branches: first, readNow, isView, onSubmit, close }: Props): React.ReactNode {
  const [given, setGiven] = React.useState(first);
  const [branches, setBranches] = React.useState(given);
  const count = given.length;
  const moves = React.useMemo(
    () =>
      Array.from({ length: count }, (_, branch) => (place: number, by: 1 | -1) => {
        setBranches((now) => moved(now, branch, place, by));
        // The neighbour's arrow has come to this place: a quick second tap would take the move back.
        catchSecondTap();
      }),
    [count],
  );
  const send = (): void => {
    if (!changesOver(branches)) return onSubmit(branches);
    ktOperateBtn.confirm(question, [{ text: '取消' }, { text: '确认', onPress: () => onSubmit(branches) }]);
  };
  /** The whole order is sent: it must not undo what a colleague has sorted meanwhile. */
  const submit = (): void =>
    void waitFor('正在加载中...', async () => {
      const now = await readNow();
      if (!isOutdated(given, now)) return send;
      setGiven(now);
      setBranches(now);
      throw changed;
    });
  return (
    <KtDialog title={isView ? '查看' : '排序'} holds={branches !== given} showButton={!isView} onSubmit={submit} close={close}>
      {branches.map((orders, index) => (
        <Branch key={index} title={count > 1 ? `支线${index + 1}` : '制令单'} orders={orders} onMove={isView ? undefined : moves[index]} />
      ))}
    </KtDialog>
  );
}

const styles = StyleSheet.create({
  branch: { marginTop: 8, backgroundColor: role.surface },
  head: {
    flexDirection: 'row',
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  heading: { flex: 1, fontSize: 14, lineHeight: 20, fontWeight: '600', color: role.quiet },
  sortHeading: { width: 92, fontSize: 14, lineHeight: 20, fontWeight: '600', textAlign: 'center', color: role.quiet },
  none: { padding: 12, fontSize: 14, lineHeight: 20, color: role.quiet },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 12,
    paddingRight: 8,
    paddingVertical: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  order: { flex: 1, gap: 2 },
  stars: { flexDirection: 'row', gap: 2 },
  text: { fontSize: 14, lineHeight: 20, color: role.quiet },
  product: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: role.ink },
  made: { fontSize: 12, lineHeight: 18, color: role.action },
  arrows: { flexDirection: 'row', gap: 4 },
  arrow: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  arrowIcon: { fontSize: 22, color: role.danger },
});

import React from 'react';
import { StyleSheet } from 'react-native';
import type { TransferLine } from '@/api/records/issuing/offSiteOrders';
import { TextTips } from '@/components/base/TextTips';
import { KtPolicyTable } from '@/components/card/KtPolicyTable';
import { role } from '@/components/theme';
import type { StockLocation } from '@/stock/outbound/stock';
import { shownQuantity } from '@/vocabulary/quantities';
import { unitOf } from './movedGoods';

/** The lowest locations, each called by the whole way to it. */
const namedPlaces = (places: StockLocation[], above: string[] = []): StockLocation[] =>
  places.flatMap((place) => {
    const way = [...above, place.label ?? ''];
    return place.children?.length ? namedPlaces(place.children, way) : [{ ...place, label: way.join(' ') }];
  });

/** A press shows how much of a line each location holds. */
export const StockTip = ({ places, line }: { places: StockLocation[]; line: TransferLine }): React.ReactNode => (
  <TextTips
    value="在库量"
    placement="bottom-end"
    textStyle={styles.link}
    TipsComponent={() => (
      <KtPolicyTable
        columns={[
          { name: '库位信息', key: 'label' },
          { name: '批号', width: 72, render: () => line.batch || '-' },
          { name: '在库量', width: 64, render: ({ row }) => shownQuantity(row.stock, unitOf(line)) },
        ]}
        data={namedPlaces(places)}
      />
    )}
  />
);

const styles = StyleSheet.create({ link: { color: role.action } });

/*
 * Draws each entry of a review's box as a few facts with a tick box beside them. It keeps no
 * state: the ticks come from the caller and are shared across the list, so each tick box is given
 * both its entry and the review it belongs to. A review without entries draws no rows.
 */
import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Review, ReviewedItem } from '@/api/records/mom/reviews';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { type OneTick, TickBox } from '@/components/list/oneTick';
import { role } from '@/components/theme';
import { toRow } from '@/documents/facts';
import { NumberedQuantity } from '../../kit/NumberedQuantity';
import { procedureOf } from '../../kit/rows';

/** The content of a box. One entry in the whole list can be ticked, to be reviewed next. */
export const BoxItems = ({ review, ticks }: { review: Review; ticks: OneTick<ReviewedItem> }): React.ReactNode =>
  (review.qualityRejectsApprovalCollectItemDtoList ?? []).map((item, index) => (
    <View key={item.id ?? index} style={[styles.item, index > 0 && styles.next]}>
      <KtTextItemList
        style={styles.texts}
        textStyle={styles.text}
        list={[
          toRow(['生产班组', item.groupName]),
          toRow(['工序名称', procedureOf(item)]),
          toRow(['员工姓名', item.collectStaffName]),
          {
            label: '数量/序列号',
            // Entries without serial numbers pass an empty list, so NumberedQuantity gets an array
            // in either case.
            render: () => (
              <NumberedQuantity quantity={item.collectQuantity} unitName={review.baseUnitName} numbers={item.sortNoList ?? []} />
            ),
          },
        ]}
      />
      <TickBox ticks={ticks} item={item} row={review} label={`选择${procedureOf(item)} ${item.collectStaffName ?? ''}`} />
    </View>
  ));

/**
 * The style next applies from the second entry on, so its line stands between entries and not
 * above the first.
 */
const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 12, paddingBottom: 8 },
  next: { paddingTop: 8, borderTopWidth: StyleSheet.hairlineWidth, borderColor: role.line },
  texts: { flex: 1 },
  text: { fontSize: 14, lineHeight: 20 },
});

import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, View } from 'react-native';
import type { Booking } from '@/api/records/administration/rooms';
import { Button } from '@/components/base/Button';
import { KtTextItemList } from '@/components/card/KtTextItemList';
import { KtDialog } from '@/components/form/KtDialog';
import { ktOperateBtn } from '@/components/overlay/ktOperateBtn';
import { toRow } from '@/documents/facts';
import type { Fact } from '@/documents/kind';
import { staffLabel } from '@/vocabulary/staff';

export const bookingFacts = ({ theme, startDate, endDate, hostStaffName, hostStaffNo, staffEntityList }: Booking): Fact[] => [
  ['会议主题', theme],
  ['会议时间', `${startDate ?? ''}~${endDate ?? ''}`],
  ['主持人', staffLabel({ staffName: hostStaffName, staffNo: hostStaffNo })],
  ['参会人', (staffEntityList ?? []).map(staffLabel).join('、')],
];

export const cancelQuestion = '您确认要取消预订吗?';

interface Props {
  booking: Booking;
  onCancel: () => void;
  close: () => void;
}

/** One of the user's own meetings. If they have booked it, they can cancel it. */
export const BookingDetail = ({ booking, onCancel, close }: Props): React.ReactNode => {
  const ask = (): void => ktOperateBtn.confirm(cancelQuestion, [{ text: '取消' }, { text: '确认', onPress: onCancel }]);
  return (
    <KtDialog title="预订详情" holds={false} modalType="modal" showButton={false} close={close}>
      <View style={styles.body}>
        <KtTextItemList list={bookingFacts(booking).map(toRow)} />
        {isYes(booking.isCreateUserFlag) && <Button title="取消预订" type="white" onPress={ask} />}
      </View>
    </KtDialog>
  );
};

const styles = StyleSheet.create({ body: { padding: 16, gap: 16 } });

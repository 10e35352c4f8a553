import { dateText } from '@/core/unit/dates';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Tracking } from '@/api/records/crm/customers';
import { KtTextItems } from '@/components/card/KtTextItem';
import { KtUserCard } from '@/components/card/KtUserCard';
import { pathsIn } from '@/components/form/uploads';
import { UploadPicker } from '@/components/form/UploadPicker';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { toRow } from '@/documents/facts';

/** One tracking: who was in touch, how, and with what result. */
export function TrackingCard({ tracking }: { tracking: Tracking }): React.ReactNode {
  const { saleSupervisor, staffUrl, staff, createDate, clueMethod, nextClueTime, clueResult, uploadUrl } = tracking;
  const pictures = pathsIn(uploadUrl);
  return (
    <View style={styles.card}>
      <KtUserCard
        user={{ staffName: saleSupervisor || '-', avatar: staffUrl || staff?.avatar, date: unit.formatDate(createDate, 'YYYY.MM.DD') }}
      />
      <KtTextItems
        rows={[
          { label: '跟踪方式', value: clueMethod },
          { label: '下次跟踪时间', value: dateText(nextClueTime) },
          { label: '跟踪内容', value: clueResult },
          ...(pictures.length ? [{ label: '图片', render: () => <UploadPicker disabled list={pictures} previewWidth={56} /> }] : []),
        ].map(toRow)}
      />
    </View>
  );
}

/** All trackings of a customer or a lead under their number. */
export const TrackingList = ({ trackings }: { trackings?: Tracking[] }): React.ReactNode => (
  <>
    <Text style={styles.count}>{`共有${trackings?.length ?? 0}条来往信息`}</Text>
    {trackings?.map((tracking, index) => (
      <TrackingCard key={index} tracking={tracking} />
    ))}
  </>
);

const styles = StyleSheet.create({
  card: { marginBottom: 8, backgroundColor: role.surface },
  count: { paddingHorizontal: 12, paddingVertical: 8, fontSize: 14, lineHeight: 20, color: role.quiet },
});

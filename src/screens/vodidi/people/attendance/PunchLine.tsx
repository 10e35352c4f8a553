import { isYes } from '@/core/flags';
import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { KtImage } from '@/components/base/KtImage';
import { TextButton } from '@/components/base/TextButton';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { unit } from '@/core/unit';
import { type ShiftRow, statusTexts, workName } from './clockRules';

interface Props {
  row: ShiftRow;
  /** Changes the punch to the present time. Undefined if that isn't possible. */
  onMove?: () => void;
}

/** A punch of a shift: the planned time, and when and where it was made. */
export function PunchLine({ row, onMove }: Props): React.ReactNode {
  const { time, punchCardTime, status, address, photoUrl, updateFlag } = row;
  const fault = status && statusTexts[status];
  const picture = photoUrl && unit.getUploadUrl(photoUrl);
  return (
    <View style={styles.line}>
      <View style={styles.sign}>{punchCardTime ? <Icon name="choose" style={styles.done} /> : <View style={styles.dot} />}</View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.plan}>
          {`${workName(row)}时间 ${time ?? ''}`}
        </Text>
        {Boolean(punchCardTime ?? fault) && (
          <Text style={styles.text}>
            {punchCardTime ? `打卡时间 ${unit.formatDate(punchCardTime, 'HH:mm')}` : ''}
            {Boolean(fault) && <Text style={styles.fault}>{` ${fault}`}</Text>}
          </Text>
        )}
        {Boolean(punchCardTime && (address || picture)) && (
          <View style={styles.place}>
            <Icon name="crm-locate" style={styles.pin} />
            {picture && (
              <Touch accessibilityRole="imagebutton" accessibilityLabel="查看打卡照片" onPress={() => ImageZoomViewer.show(picture)}>
                <KtImage source={{ uri: picture }} style={styles.picture} />
              </Touch>
            )}
            <Text style={styles.address}>{address}</Text>
          </View>
        )}
        {punchCardTime && isYes(updateFlag) && onMove && (
          <View style={styles.move}>
            <TextButton title="更新打卡>" onPress={onMove} style={styles.link} />
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 8 },
  sign: { width: 20, height: 24, alignItems: 'center', justifyContent: 'center' },
  done: { fontSize: 18, color: role.action },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: role.edge },
  texts: { flex: 1, gap: 4 },
  plan: { fontSize: 16, lineHeight: 24, fontWeight: '600', color: role.ink },
  text: { fontSize: 14, lineHeight: 20, color: role.ink },
  fault: { fontWeight: '600', color: role.danger },
  place: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  pin: { fontSize: 16, color: role.quiet },
  picture: { width: 44, height: 44, borderRadius: 6 },
  address: { flex: 1, fontSize: 14, lineHeight: 20, color: role.quiet },
  move: { flexDirection: 'row', marginLeft: -12 },
  link: { fontSize: 14 },
});

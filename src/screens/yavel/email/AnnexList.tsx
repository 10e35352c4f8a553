import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Annex } from '@/api/yavelEmail';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { role } from '@/components/theme';
import { isPicture } from '@/components/viewer/attachments';
import { fileViewer } from '@/components/viewer/fileViewer';
import { ImageZoomViewer } from '@/components/viewer/ImageZoomViewer';
import { openFile } from '@/components/viewer/openFile';
import { getFileType } from '@/core/fileKinds';
import { removing } from '@/core/overlay/OverlayHost';
import { unit } from '@/core/unit';
import { MailImageTile } from './MailImageTile';

async function openAnnex({ annexName = '', linkAddress }: Annex): Promise<void> {
  const url = unit.getUploadUrl(linkAddress);
  if (isPicture(annexName)) ImageZoomViewer.show(url);
  else if (getFileType(url) !== 'unkown') fileViewer.show({ url });
  else await openFile([{ url, fileNameOptional: annexName }]).catch(unit.Toast.show);
}

interface Props {
  list: Annex[];
  onDelete?: (annex: Annex) => void;
}

/** The attachments of a mail. A press opens one. */
export const AnnexList = ({ list, onDelete }: Props): React.ReactNode =>
  list.length > 0 && (
    <View style={styles.block}>
      <Text style={styles.title}>附件({list.length})</Text>
      {list.map((annex, index) => {
        const { annexName = '', linkAddress = '' } = annex;
        const open = (): void => void openAnnex(annex);
        return (
          <View key={index} style={styles.row}>
            {isPicture(annexName) ? (
              <MailImageTile image={unit.getUploadUrl(linkAddress)} fileName={annexName} sendPress={open} />
            ) : (
              <Icon name="email-annex" style={styles.icon} />
            )}
            <Touch accessibilityRole="button" onPress={open} style={styles.name}>
              <Text numberOfLines={2} style={styles.text}>
                {annexName}
              </Text>
            </Touch>
            {onDelete && (
              <Touch accessibilityRole="button" accessibilityLabel={`删除附件${annexName}`} onPress={removing(() => onDelete(annex))}>
                <Icon name="delete" style={styles.icon} />
              </Touch>
            )}
          </View>
        );
      })}
    </View>
  );

const styles = StyleSheet.create({
  block: { marginTop: 12, padding: 16, backgroundColor: role.surface },
  title: { fontSize: 14, lineHeight: 22, color: role.quiet },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: role.line,
  },
  icon: { fontSize: 18, color: role.quiet },
  name: { flex: 1, paddingVertical: 8 },
  text: { fontSize: 14, lineHeight: 20, color: role.action },
});

import React from 'react';
import { StyleSheet, Text } from 'react-native';
import type { SupplierFile } from '@/api/supplierFiles';
import { call } from '@/api/endpoint';
import { vodidiInspection } from '@/api/vodidiInspection';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';
import { PreviewOrDownloadFile } from '../../ordering/kit/attachments';

const isPaper = ({ sourceType }: SupplierFile): boolean =>
  sourceType === 'QUALITY_FILE_CERTIFICATE' || sourceType === 'QUALITY_FILE_INSPECTION_REPORT';

async function open(file: SupplierFile, page: Page): Promise<void> {
  const path = isPaper(file)
    ? await page.read(call(vodidiInspection.getFactoryIPString, { certificateId: file.sourceId ?? '' }))
    : file.fileUrl;
  if (path) await PreviewOrDownloadFile(unit.getUploadUrl(path));
  else if (isPaper(file)) throw '预览质量文件不存在！';
}

/** Opens the file in the viewer for its kind. */
export function FilePreview({ doc, page }: { doc: SupplierFile; page: Page }): React.ReactNode {
  if (!isPaper(doc) && !doc.fileUrl) return null;
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`预览${doc.name ?? ''}`}
      onPress={() => void unlessBusy(page, () => waitFor('正在加载中...', () => open(doc, page)))}
      style={styles.row}
    >
      <Icon name="detail-preview" style={styles.icon} />
      <Text style={styles.text}>预览</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12 },
  icon: { fontSize: 18, color: role.action },
  text: { fontSize: 14, color: role.action },
});

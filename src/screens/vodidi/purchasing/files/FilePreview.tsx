import React from 'react';
import { StyleSheet, Text } from 'react-native';
import { call } from '@/api/endpoint';
import { vodidiInspection } from '@/api/vodidiInspection';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import { waitFor } from '@/components/overlay/waitFor';
import { role } from '@/components/theme';
import { unit } from '@/core/unit';
import { unlessBusy } from '@/core/unlessBusy';
import type { Page } from '@/documents/operation';
import { PreviewOrDownloadFile } from '@/components/viewer/attachments';

/** The stored path of a quality certificate or report. The inspectors know it by its number. */
export const findPaper = (certificateId: string | undefined, page: Page): Promise<string | undefined> =>
  page.read(call(vodidiInspection.getFactoryIPString, { certificateId: certificateId ?? '' }));

interface Props {
  name?: string;
  page: Page;
  /** The stored path of the file, or a function that finds it. */
  path?: string | (() => Promise<string | undefined>);
  /** The message if there is no file. */
  missing: string;
}

/** Opens a file in the viewer for its kind. */
export function FilePreview({ name, page, path, missing }: Props): React.ReactNode {
  const find = async (): Promise<() => unknown> => {
    const found = typeof path === 'function' ? await path() : path;
    if (!found) throw missing;
    return () => PreviewOrDownloadFile(unit.getUploadUrl(found));
  };
  return (
    <Touch
      accessibilityRole="button"
      accessibilityLabel={`预览${name ?? ''}`}
      onPress={() => void unlessBusy(page, () => waitFor('正在加载中...', find))}
      style={styles.row}
    >
      <Icon name="detail-preview" style={[styles.icon, !path && styles.pale]} />
      <Text style={[styles.text, !path && styles.pale]}>预览</Text>
    </Touch>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12 },
  icon: { fontSize: 18, color: role.action },
  text: { fontSize: 14, color: role.action },
  pale: { color: role.quiet },
});

import React from 'react';
import { StyleSheet } from 'react-native';
import { fileDownload } from '@/core/services/fileDownload';
import type { PdfViewProps } from '@/platform/PdfView';
import { Touch } from '../base/Touch';
import { KtListFailedView } from '../list/KtListFailedView';
import { PdfView } from './lazyViewers';

/** A PDF, or a message if it could not be loaded. */
export function PdfFile({ url, ...options }: PdfViewProps): React.ReactNode {
  const [hasFailed, setFailed] = React.useState(false);
  if (!hasFailed) return <PdfView {...options} url={fileDownload.formatUrl(url)} onFail={() => setFailed(true)} />;
  return (
    <Touch accessibilityRole="button" onPress={() => setFailed(false)} style={styles.failure}>
      <KtListFailedView desc="加载失败，点击重试" />
    </Touch>
  );
}

const styles = StyleSheet.create({ failure: { flex: 1 } });

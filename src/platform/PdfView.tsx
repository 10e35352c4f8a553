import React from 'react';
import { StyleSheet } from 'react-native';
import Pdf from 'react-native-pdf';
import { uploadReferer } from '@/core/unit/files';

export interface PdfViewProps {
  url: string;
  /** 0 fits the page's width, 1 its height, 2 the whole page. */
  fitPolicy?: 0 | 1 | 2;
  onPage?: (page: number, total: number) => void;
  /** Called if the document can't be fetched or drawn. In browsers it isn't called: they tell the user themselves. */
  onFail?: () => void;
}

export const PdfView = ({ url, fitPolicy = 0, onPage, onFail }: PdfViewProps): React.ReactNode => (
  <Pdf
    // Fetched anew each time: a technical drawing may be replaced under the same address, and people produce by it.
    source={{ uri: url, method: 'GET', headers: { referer: uploadReferer() } }}
    trustAllCerts={false}
    fitPolicy={fitPolicy}
    page={1}
    scale={1}
    minScale={1}
    maxScale={3}
    spacing={10}
    enableAntialiasing
    enableAnnotationRendering
    enableRTL={false}
    renderActivityIndicator={() => <></>}
    onPageChanged={onPage}
    onError={onFail}
    style={styles.pdf}
  />
);

const styles = StyleSheet.create({ pdf: { flex: 1 } });

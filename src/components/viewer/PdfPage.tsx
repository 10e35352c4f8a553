import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SafeBottom } from '../base/SafeBottom';
import { KtDetailButton } from '../card/KtDetailButton';
import { role } from '../theme';
import { getFileName } from '@/core/fileKinds';
import { PdfFile } from './PdfFile';
import { ViewerPage } from './ViewerPage';

export interface PdfPageProps {
  url?: string;
  title?: string;
  fitPolicy?: 0 | 1 | 2;
  /** Buttons under the document. */
  list?: { name: string; color?: string; type?: 'white'; onPress?: () => void }[];
  onClose?: () => void;
}

interface State {
  /** The page last reported; 0 until the first report. */
  page: number;
  /** A drawing may be turned to lie across the screen. */
  isHorizontal: boolean;
}

/** A PDF on a page of its own. */
export class PdfPage<Props extends PdfPageProps = PdfPageProps> extends React.Component<Props, State> {
  override state: State = { page: 0, isHorizontal: false };
  showHeader = true;

  /** A subclass can draw something over the PDF here. */
  renderGestures(): React.ReactNode {
    return null;
  }

  override render(): React.ReactNode {
    const { url = '', title = getFileName(url), fitPolicy, list = [], onClose } = this.props;
    const document = (
      <>
        <View style={styles.document}>
          {Boolean(url) && <PdfFile url={url} fitPolicy={fitPolicy} onPage={(page) => this.setState({ page })} />}
          {this.renderGestures()}
        </View>
        <Text style={styles.page}>- {this.state.page} -</Text>
      </>
    );
    const bar = list.length ? <KtDetailButton list={list.map(({ name, ...button }) => ({ ...button, title: name }))} /> : <SafeBottom />;
    if (!this.showHeader)
      return (
        <View style={styles.bare}>
          {document}
          {bar}
        </View>
      );
    return (
      <ViewerPage title={title} onClose={onClose} bar={bar}>
        {document}
      </ViewerPage>
    );
  }
}

const styles = StyleSheet.create({
  document: { flex: 1 },
  bare: { flex: 1, backgroundColor: role.surface },
  page: { fontSize: 14, lineHeight: 28, color: role.quiet, textAlign: 'center' },
});
